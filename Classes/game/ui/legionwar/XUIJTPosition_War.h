#pragma once

#include "game/request/XActionDefault.h"
#include "service/object/XCAsObject.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// What the windows of a friend and of an enemy on the war's map have in common: the player at a position, on whom one can spy
// and whose best fight can be watched. The window of an empty position sends nothing.
class XUIJTPosition_War : public XLUIViewController {
    XL_CLASS(XUIJTPosition_War, XLUIViewController)
    using XLUIViewController::init;
    // Of the army group on show: 0 to 9 are friends, 10 to 19 enemies.
    virtual bool init(int index);
    // Who stood there when the window opened.
    XL_VALUE(XCAsObject*, DataObj)

    XL_NODE(XLLabelTTF, NiceName)  // the other party of the best attack
    XL_NODE(XLMenuItem, ShowWar)

    XL_HANDLER(btnCloseClick)
    XL_HANDLER(btnCheckClick)
    XL_HANDLER(btnShowAllianceWarClick)

protected:
    int getIndex() const { return _index; }
    std::string getPlayerUid() const;
    // Shows his name, and asks with this record for the rest, which handlUi gets.
    template <class Request>
    void load(XLLabelTTF* name) {
        findPlayer(name);
        if (getPlayerUid().empty()) return;
        auto* action = XActionDefault::create<Request>();
        action->request()->setUid(getPlayerUid());
        action->setOnlyOnStage(this);
        action->send(this, &XUIJTPosition_War::handlUi);
    }
    virtual void handlUi(XActionDefault*) {}

    // Soldiers cost as much as spying.
    bool isPaidFor(bool yes) const;
    // Tells the player when there is nobody to fight or to watch.
    bool checkPlayer() const;

private:
    void findPlayer(XLLabelTTF* name);
    void searchCallBack(bool yes, int);
    void handleCheckS(XActionDefault* report);
    void startHandleCheckS(XCAsObject* report);

    int _index = 0;
};
