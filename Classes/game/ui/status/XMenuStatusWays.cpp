// The menus that fly out, and where their buttons lead.
#include "engine/platform/Settings.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/mail/MailRequests.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/status/XMenuStatus.h"
#include "game/world/XWindows.h"
#include "game/world/XWorld.h"
#include "xlib/action/XLFadeToChildren.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLRefrence.h"

// ---------------------------------------------------------------- menus that fly out

// From wherever it is now. A closed one is hidden once it has left.
static void flyTo(Node* menu, Vec2 place, bool open, bool animated) {
    const float seconds = animated ? 0.2f : 0;
    // Ends a flight still under way, along with the Hide at its end. Otherwise a menu reopened
    // while closing would vanish after it had arrived.
    menu->stopAllActions();
    // The fade takes half the time of the flight: 0.1 of 0.2 seconds.
    menu->runAction(XLFadeToChildren::create(seconds / 2, open ? 255 : 0));
    if (!animated) {
        menu->setPosition(place);
        menu->setVisible(open);
    } else if (open) {
        // A closed menu is hidden, so it must be made visible before it moves in.
        menu->setVisible(true);
        menu->runAction(MoveTo::create(seconds, place));
    } else {
        menu->runAction(Sequence::create(MoveTo::create(seconds, place), Hide::create()));
    }
}

// Stores the state even when the layout lacks the button, so the choice holds for the next menu
// that is built. Selected means closed, hence the negation.
static void keepState(XLMenuItem* button, const char* key, bool open) {
    Settings::get().setBool(key, open);
    if (button) button->setSelected(!open);
}

// The click handlers take a selected button as the wish to close and any other as the wish to
// open. A sender that is not a menu item counts as not selected and so opens.
static bool isPressed(Ref* sender) {
    auto* button = as<XLMenuItem>(sender);
    return button && button->isSelected();
}

void XMenuStatus::setMenuLeftTopOpened(bool open, bool animated) {
    keepState(getButtonSwitchLeftTop(), XGameConfig::UD_KEY_BUTTONOPEN_LEFTTOP, open);
    XLNode* menu = _menuLeftTop ? _menuLeftTop->tgetXLNode(1) : nullptr;
    // Open, the menu's y equals its own height; closed, it goes to a fixed place beyond the left
    // edge.
    if (menu) flyTo(menu, open ? Vec2{0, menu->getContentSize().height} : Vec2{-206, 276}, open, animated);
}

// Slides only sideways and keeps its height. The setting is stored before the nodes are checked,
// so it is kept even if the layout lacks them.
void XMenuStatus::setMenuLeftOpened(bool open, bool animated) {
    keepState(getButtonSwitchLeft(), XGameConfig::UD_KEY_BUTTONOPEN_LEFT, open);
    Node* menu = _menuLeftBottom ? _menuLeftBottom->getChildByTag(1) : nullptr;
    const Node* edge = _menuLeftBottom ? _menuLeftBottom->getChildByTag(2) : nullptr;
    if (!menu || !edge) return;
    // Open, the menu begins where the edge piece ends: at x 10 and 50 wide, that gives 60. Closed,
    // it stands a whole corner's width to the left of it.
    const float x = open ? edge->getPositionX() + edge->getContentSize().width : -_menuLeftBottom->getContentSize().width;
    flyTo(menu, {x, menu->getPositionY()}, open, animated);
}

// Two parts leave in different directions: the row to the right by its own width, the column
// downwards by its own height. A row 400 wide goes from x 0 to 400. Either may be missing without
// stopping the other.
void XMenuStatus::setMenuRightBottomOpened(bool open, bool animated) {
    keepState(getButtonSwitchRightBottom(), XGameConfig::UD_KEY_BUTTONOPEN_RIGHTBOTTOM, open);
    Node* row = _menuRightBottom ? _menuRightBottom->getChildByTag(2) : nullptr;
    Node* column = _menuRightBottom ? _menuRightBottom->getChildByTag(3) : nullptr;
    if (row) flyTo(row, {open ? 0 : row->getContentSize().width, row->getPositionY()}, open, animated);
    if (column) flyTo(column, {column->getPositionX(), open ? 0 : -column->getContentSize().height}, open, animated);
}

// Puts the menus where the player left them, at once and without a flight. A key that was never
// stored counts as open. The setters write the same value back, so after the first run each key
// exists.
void XMenuStatus::resetMenuFlyState() {
    const Settings& settings = Settings::get();
    setMenuLeftOpened(settings.getBool(XGameConfig::UD_KEY_BUTTONOPEN_LEFT, true), false);
    setMenuLeftTopOpened(settings.getBool(XGameConfig::UD_KEY_BUTTONOPEN_LEFTTOP, true), false);
    setMenuRightBottomOpened(settings.getBool(XGameConfig::UD_KEY_BUTTONOPEN_RIGHTBOTTOM, true), false);
}

void XMenuStatus::buttonLeftTopClicked(Ref* sender) { setMenuLeftTopOpened(!isPressed(sender), true); }
void XMenuStatus::buttonLeftBottomClicked(Ref* sender) { setMenuLeftOpened(!isPressed(sender), true); }
void XMenuStatus::buttonRightBottomClicked(Ref* sender) { setMenuRightBottomOpened(!isPressed(sender), true); }

// ---------------------------------------------------------------- scenes

void XMenuStatus::buttonCityClicked(Ref*) { XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Home); }
void XMenuStatus::buttonInstanceClicked(Ref*) { XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Instance); }

// ---------------------------------------------------------------- features that open with the player's level

using Feature = XUIControllerCreator;
// The feature's type alone chooses what opens; the handlers below differ in nothing else.
static void showFeature(Feature::Type type) { Feature::sharedCreator()->show(type, nullptr); }

void XMenuStatus::buttonStrengthenClicked(Ref*) { showFeature(Feature::Strengthen); }
void XMenuStatus::buttonTopClicked(Ref*) { showFeature(Feature::Top); }
void XMenuStatus::buttonWorldClick(Ref*) { showFeature(Feature::World); }
void XMenuStatus::btnAllianceWar(Ref*) { showFeature(Feature::LegionWar); }
void XMenuStatus::buttonPayClicked(Ref*) { showFeature(Feature::Pay); }

void XMenuStatus::buttonJTClick(Ref*) {
    // The legion's window opens only when the check lets the click through.
    if (XUILogicManager::checkCanClick(XUILogicManager::Legion, true)) XWindows::open("XUIJTCtrl");
}

// The shop depends on a switch in its definition and not on the player. While it is closed, the
// player gets a message in place of the window.
void XMenuStatus::buttonShopClicked(Ref*) {
    if (XGlobalDefinition::sharedInstance()->getShopDefinition()->getGroupIsOpen()) XWindows::open("XUIShopMallController");
    else XLPostMessage(XLLocal::localized("商城功能未开启"));
}

// ---------------------------------------------------------------- windows

void XMenuStatus::btnHeadClick(Ref*) { XWindows::open("XUIKingTopInfoCtrl"); }
// The windows are named by strings, which the compiler does not check. Whoever renames a window
// must change its name here too.
void XMenuStatus::buttonCertificationClick(Ref*) { XWindows::open("XUICertificationLoginCtrl"); }
void XMenuStatus::buttonHeroClicked(Ref*) { XWindows::open("XUIHeroController"); }
void XMenuStatus::buttonFormationClicked(Ref*) { XWindows::open("XUIHeroSelectCtrl"); }
void XMenuStatus::buttonBackpackClicked(Ref*) { XWindows::open("XUIPackageController"); }
void XMenuStatus::buttonTaskClicked(Ref*) { XWindows::open("XUITaskController"); }
void XMenuStatus::btnTaskClick(Ref*) { XWindows::open("XUITaskFast"); }
void XMenuStatus::buttonFirstRechangeClick(Ref*) { XWindows::open("XUIRewardFirstRewardCtrl"); }
void XMenuStatus::buttonLoginRewardClick(Ref*) { XWindows::open("XUIRewardLoginCtrl"); }
void XMenuStatus::buttonOnlineRewardClick(Ref*) { XWindows::open("XUIRewardOnlineCtrl"); }
void XMenuStatus::buttonOnlineRewardNewClick(Ref*) { XWindows::open("XUIRewardOnlineNewCtrl"); }
void XMenuStatus::buttonConfigClick(Ref*) { XWindows::open("XUIConfigCtrl"); }
void XMenuStatus::btnChatClick(Ref*) { XWindows::open("XUIChatController"); }
// A second button of the chat; it goes through btnChatClick(), so both open the same window.
void XMenuStatus::btnOpenChatClick(Ref*) { btnChatClick(nullptr); }
void XMenuStatus::showMail(Ref*) { XWindows::open("XUIMailController"); }

// The mailbox opens at once and fills when the answer is there.
void XMenuStatus::btnMailClick(Ref* sender) {
    auto* action = XActionDefault::create<XCRMailList>();
    // The open mailbox should not be covered by a waiting message. Messages about errors are left
    // as they are, unlike in the menu's silent polls.
    action->setPostWaitingMessage(false);
    // Sent without a handler, so nothing here takes the answer.
    action->send();
    showMail(sender);
}

void XMenuStatus::buttonExchangeUCClicked(Ref*) {
    // The button does nothing on any other channel, even if a layout has it.
    if (!XChannelUCUtil::sharedUtil()->isThisChannel()) return;
    XLUIViewController* window = XWindows::create("XUIExchangeUCController");
    if (!window) return;
    // Set before the window is shown, so that its closing is sure to reach
    // exchangeControllerHide().
    window->setDelegateAnimHide<XMenuStatus>(this, nullptr, &XMenuStatus::exchangeControllerHide);
    window->showByDefaultAnim();
}

// Hides the way to the exchange once its window has closed, without asking what the player did
// there.
void XMenuStatus::exchangeControllerHide(Ref*) { hideChannelItems(); }
