#pragma once

#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/hero/XNodeHeroBase.h"

// The second page of the hero window: exploits buy a hero experience. It shows what he is worth now and after his next
// advancement.
class XNodeHeroTrain : public XNodeHeroBase {
    XL_LAYOUT(XNodeHeroTrain, XNodeHeroBase, "hero_train")

    XL_NODE(XLMenuItem, ButtonFastTrain)
    XL_NODE(XLMenuItem, ButtonFastTrainOneKey)
    XL_NODE(XWq3LabelCDTime, LabelFastTrainCDTime)
    XL_HANDLER(buttonFastTrainClicked)
    XL_HANDLER(buttonFastTrainOneKeyClicked)

    void onEnter() override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;
    void heroRealizationHide(Ref* panel) override;

private:
    void tick(float elapsed);
    void refreshTrainTime() { refreshHeroInfo(); }
    // The buttons, and all of the page's own figures.
    void refreshButtonTrainAutoUp();
    void showCombatValues(const XCPHero& hero);
    void showAdvancements(const XCPHero& hero);
    void showSkill(const XCPHero& hero);

    void train(Ref* button, bool isOneKey);
    void fastTrainSuccessed();
};
