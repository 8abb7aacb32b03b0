#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/script/XLTriggerHold.h"

// A long rich text to scroll through: announcements and help, which come with the server's settings.
//
//     XWindows::open("XUIAnnounController", "xui_help", title, text);
class XUIAnnounController : public XLUIViewController {
    XL_CLASS(XUIAnnounController, XLUIViewController)
    using XLUIViewController::init;
    virtual bool init(const std::string& layout) { return init(layout, XLBundleDir::Xui, dimmed); }
    bool init(const std::string& layout, const std::string& title, const std::string& text);
    XL_NODE(XLNode, Container)
    XL_FIELD(Array*, ScriptButtons)
    XL_VALUE(std::string, Text)  // to be set before the panel is shown

    // Each does nothing as long as the server has sent no such texts.
    // The announcement opens only when the player has not been here since it was made. The trigger, which may be null,
    // waits until he has closed it.
    static void showAnnoun(XLKd7Trigger* trigger);
    static void showHelp();
    static void showHelpAllianceWar();

    virtual XLKd7Trigger* getTrigger() const { return _hold.getTrigger(); }
    virtual void setTrigger(XLKd7Trigger* trigger) { _hold.setTrigger(trigger); }

    void viewDidLoad() override;
    void buttonClosedClicked(Ref* sender) override;

private:
    static XUIAnnounController* createWith(const std::string& layout, const std::string& base64);

    XLTriggerHold _hold;
};
