#pragma once

#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/forge/XNodeStrengthenBase.h"
#include "game/ui/forge/XNodeStrengthenProgress.h"

// The forge's first page: raises a piece's enhancement, by luck or for gold, and lowers it again for part of the silver.
class XNodeStrengthen : public XNodeStrengthenBase {
    XL_LAYOUT(XNodeStrengthen, XNodeStrengthenBase, "strengthen_strengthen")
    using XNodeStrengthenBase::init;
    bool init() override;

    XL_HANDLER(buttonForceClicked)
    XL_HANDLER(buttonEquipEnhanceDownAction)
    XL_HANDLER(buttonEquipEnhanceDownWithOneKeyAction)
    XL_HANDLER(buttonEquipEnhanceUpAction)
    XL_HANDLER(buttonEquipEnhanceUpTenTimesAction)
    XL_NODE(XWq3LabelCDTime, LabelCDTime)
    XL_NODE(XLGraph, ProgressPositionGraph)

    void refreshRight() override;
    // All of the player's equipment.
    Array* collectionItems(XCUserProfile* profile) override;

private:
    // Tells the player why not.
    bool canEquipEnhance();
    void enhance(bool tenTimes);
    void equipEnhancedUpActionFinished(XActionDefault* action);

    enum Demotion { AllLevels = 1, OneLevel };
    void startEquipEnhanceDownAction(bool oneKey);
    void startEquipEnhanceDownAction2(bool yes, int demotion);
    void startEquipEnhanceDownAction2Successed();

    void showSuccess(const std::string& text);
    void setTagNode(int tag, const std::string& text) { getXuiNode()->tsetString(tag, text); }

    RefPtr<XNodeStrengthenProgress> _progress;
    bool _isForced = false;
};
