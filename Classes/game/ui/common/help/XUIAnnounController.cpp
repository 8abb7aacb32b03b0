/*
 * Opens scrolling panels with texts that the global definition holds in Base64. The static methods
 * check that the definition is there, then createWith decodes the text and sets it on a new panel.
 * The text is read in viewDidLoad, so it must be set before the panel is shown. For an
 * announcement the panel also holds a trigger, paused on opening and resumed on closing.
 */
#include "game/ui/common/help/XUIAnnounController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"

XL_REGISTER(XUIAnnounController)
XL_WINDOW(XUIAnnounController, std::string, std::string, std::string)

// ---------------------------------------------------------------- the texts

static const XCGNoticeBase64Definition* texts() { return XGlobalDefinition::sharedInstance()->getNoticeBase64Definition(); }

XUIAnnounController* XUIAnnounController::createWith(const std::string& layout, const std::string& base64) {
    XUIAnnounController* panel = create(layout);
    std::string text;
    XLBase64::decodeAndFixUTF8(base64, text);
    panel->setText(text);
    return panel;
}

void XUIAnnounController::showAnnoun(XLKd7Trigger* trigger) {
    const XCUserProfile* player = XUILogicManager::getUserFast();
    // With a notice time of 100, a player whose getLastLastLoginTime is 90 sees the announcement,
    // and one with 100 does not. On this return the trigger is left alone and goes on without a
    // pause.
    if (!texts() || !player || player->getLastLastLoginTime() >= texts()->getNoticeTimeBase64()) return;
    XUIAnnounController* panel = createWith("xui_announcement", texts()->getContentBase64());
    panel->setTrigger(trigger);
    // The hold needs its trigger before it can pause it.
    panel->_hold.pause();
    panel->showByDefaultAnim();
}

void XUIAnnounController::showHelp() {
    if (texts()) createWith("xui_help", texts()->getRaidersBase64())->showByDefaultAnim();
}

void XUIAnnounController::showHelpAllianceWar() {
    if (!texts()) return;
    XUIAnnounController* panel = createWith("jt_help_war", texts()->getJtContentBase64());
    panel->setTitle(XLLocal::localized("军团争霸帮助"));
    panel->showByDefaultAnim();
}

// ---------------------------------------------------------------- the panel

bool XUIAnnounController::init(const std::string& layout, const std::string& title, const std::string& text) {
    if (!init(layout)) return false;
    setTitle(title);
    setText(text);
    return true;
}

void XUIAnnounController::viewDidLoad() { showScrollingText(getContainer(), getText(), 20); }

void XUIAnnounController::buttonClosedClicked(Ref* sender) {
    // Closing by this button is what lets the trigger go on; without this line it would keep
    // waiting.
    _hold.resume();
    XLUIViewController::buttonClosedClicked(sender);
}
