#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/script/XLTriggerHold.h"

class XCIHero;

// What somebody says in a story, two lines at a time. A tap shows the next two, and the last one lets the story go on.
//
// The texts may name the player as "${我}" and his first hero as "${初始武将}".
class XUIDialogBottomController : public XLUIViewController {
    XL_PANEL(XUIDialogBottomController, XLUIViewController, "script_dialog")
    XL_OPTIONAL_NODE(XLGraph, GraphHead)

    // --- To be set before it is shown
    XL_VALUE(std::string, Head)  // an icon; "${我的头像}" and "${初始武将头像}" are those of the two
    XL_VALUE(std::string, Name)
    XL_VALUE(std::string, Text)  // rich text
    XLKd7Trigger* getTrigger() const { return _hold.getTrigger(); }
    void setTrigger(XLKd7Trigger* trigger) { _hold.setTrigger(trigger); }

    void viewDidLoad() override;
    void buttonClosedClicked(Ref*) override { nextLabel(true); }
    bool isReadByTapping() const override { return true; }

private:
    void nameReady();
    void refreshHead();
    void fillTextures();
    void nextLabel(bool closeWhenDone);
    void fillOneLabel(XLNode* line);
    Vec2 getPlace(bool isLowered) const;
    void realHide();
    void animFinished();

    XLTriggerHold _hold;
    std::vector<RefPtr<Ref>> _pendingItems;  // characters and line breaks that were not shown yet
    WeakPtr<XLNode> _lines[2];
    float _lineWidth = 0;
    bool _hiding = false;
};

// The same without a speaker.
class XUIDialogBottomNoHeadController : public XUIDialogBottomController {
    XL_PANEL(XUIDialogBottomNoHeadController, XUIDialogBottomController, "script_dialog_no_head")
};
