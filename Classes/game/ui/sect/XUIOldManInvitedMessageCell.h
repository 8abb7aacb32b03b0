#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/time/XTickedCountdown.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XCAsObject;

// One invitation. A received one can be accepted or refused; a sent one shows how it stands, and can be withdrawn.
class XUIOldManInvitedMessageCell : public XWq3CellItem {
    XL_LAYOUT(XUIOldManInvitedMessageCell, XWq3CellItem, "shitu_invited_page_cell")
    XL_NODE(XLMenuItem, ButtonAnswer)
    XL_NODE(XLMenuItem, ButtonDelete)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelLv)
    XL_NODE(XLLabelTTF, LabelNum)
    XL_NODE(XLLabelTTF, LabelFame)
    XL_NODE(XLLabelTTF, LabelFirst)
    XL_NODE(XLLabelTTF, LabelTime)  // the other's answer, or the time that is left for it
    XL_HANDLER(buttonAnswerClicked)
    XL_HANDLER(buttonDeleteClicked)
    XL_HANDLER(buttonInfoClicked)

    using XWq3CellItem::init;
    bool init() override;
    virtual void loadData(XCAsObject* invitation);

private:
    void showAnswer(const XCAsObject* invitation);
    void updateCD(float);
    void send(XActionDefault* action, void (XUIOldManInvitedMessageCell::*succeeded)(XActionDefault*));
    void creatDatas(XActionDefault* answer);
    void loadDatas(XActionDefault* answer);
    void handleCheckS(XActionDefault* answer);

    std::string _playerUid;
    int _pageType = 0;
    XTickedCountdown _countdown;
};
