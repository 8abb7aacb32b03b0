#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;

// A free hero passes a share of his experience to a hired one, for silver or a larger one for gold, and is gone.
class XUIHeroTeachController : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIHeroTeachController, XUIPanelContoller, "hero_teach")
    XL_VALUE(XPHero*, PHero)  // the teacher

    XL_NODE(XLNode, Container)
    XL_NODE(XLLabelTTF, LabelTop)  // the teacher
    XL_NODE(XLGraph, GraphTop)
    XL_NODE(XLLabelTTF, LabelBottom)  // the one who learns
    XL_NODE(XLGraph, GraphBottom)
    XL_HANDLER(buttonTeachClicked)
    XL_HANDLER(buttonTeachProClicked)  // for gold

    void viewDidLoad() override;
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    virtual void buttonTeachConfirm(bool yes);
    virtual void buttonTeachProConfirm(bool yes);
    virtual void startTeachProRequest(bool forGold);
    virtual void teachProRequestSuccessed(XActionDefault* action);

    virtual Array* getEmploiedHeros() const;  // XCPHero, unsorted
    virtual void setLabelWithPHero(XPHero* hero, XLLabelTTF* label);
    virtual void setGraphWithPHero(XPHero* hero, XLGraph* graph);

private:
    struct Offer {
        int price = 0;
        float percent = 0;  // of the teacher's experience
    };
    static Offer offer(bool forGold);
    void profileChanged() override;
    XPHero* pupil() const { return as<XPHero>(_table->getSelectedItem()); }

    XLTableView* _table = nullptr;  // a child of the container
};
