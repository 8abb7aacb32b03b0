/*
 * Shows the card of one player, found by uid, in two stages. The outer frame opens at once and
 * sends a request; the inner layout is built and filled only when the answer arrives. From then on
 * a timer refreshes the protection time from the stored unit. Writing a letter depends on that
 * unit, whereas adding an enemy needs just the uid.
 */
#include "game/ui/settings/XUIPlayerInfoController.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/ranking/FirstStrike.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIPlayerInfoController)
XL_WINDOW(XUIPlayerInfoController, std::string)

bool XUIPlayerInfoController::init(const std::string& uid) {
    // The uid is stored after the base has been initialised, so viewDidLoad must not run before
    // this method has returned, or it would find the uid empty.
    if (!init("player_info_small", XLBundleDir::Xui, !dimmed)) return false;
    _uid = uid;
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

void XUIPlayerInfoController::viewDidLoad() {
    // Without a uid no request goes out, so the inner layout is never built and the unit stays
    // null.
    if (_uid.empty()) return postMessage("uid empty?");
    auto* action = XActionDefault::create<XCRViewUserInformation>();
    action->request()->setTargetUid(_uid);
    action->startWaiting(getXuiNode());
    action->setOnlyOnStage(this);
    action->send(this, &XUIPlayerInfoController::showPlayer);
}

// ---------------------------------------------------------------- who it is

void XUIPlayerInfoController::showPlayer(XActionDefault* answer) {
    // These are the tags of the nodes in the inner layout, counted up from 1: Protection is 9 and
    // Description 10. Record is set by hand because 11 is skipped. The order of the names is
    // therefore part of the layout's contract.
    enum { Country = 1, Head, Name, Level, Title, Legion, Lord, State, Protection, Description, Record = 12 };
    const XCAsObject* data = answer->getData();
    _content = XLXUIReader::sharedReader()->createNodeFromName("player_info_small_inside", this);
    if (!_content || !getXuiNode()) return;
    getXuiNode()->addChild(_content.get());
    if (getButtonFriend()) getButtonFriend()->setEnabled(false);
    const XCUserProfile* self = XUILogicManager::getUserFast();
    // Nobody writes to himself, so the button is disabled when the card shows the player's own
    // uid. If his profile isn't there to compare with, it stays enabled.
    if (getButtonLetter()) getButtonLetter()->setEnabled(!self || self->getUid() != _uid);

    XModelTopUnit* unit = XModelTopUnit::create();
    unit->fillSource(data->getPropertyAsObj(XLLocal::text("玩家信息")));
    // Must come before showProtection, which reads the unit and the content without testing either
    // for null.
    setUnit(unit);
    _content->tsetTexture(Country, unit->getContryGraph());
    _content->tsetTexture(Head, unit->getIconGraph());
    _content->tsetString(Name, unit->getName(), unit->getColor());
    _content->tsetString(Level, unit->getLevelString());
    _content->tsetString(Title, unit->getTitleName());
    _content->tsetString(Legion, unit->getLegionName());
    _content->tsetString(Lord, unit->getLordName());
    _content->tsetString(State, unit->getStateName(), unit->getColor());
    _content->tsetString(Description, unit->getDescription());
    _content->tsetString(Record, unit->getWinLossTimesStr());
    if (XLLabelTime* label = _content->tgetXLLabelTime(Protection))
        label->scheduleForDelegate(this, &XUIPlayerInfoController::showProtection, 1);
    // Called once by hand, so that the time is there immediately and not only after the first tick
    // of the timer.
    showProtection(0);
    showFirstStrike(_content.get(), asFloat(String::create(unit->getFirstStrike())), unit->getFirstStrikeVipAdd());
    showVipBadge(_content.get(), unit->getVipType());
}

void XUIPlayerInfoController::showProtection(float) {
    // The same tag as Protection in showPlayer, whose enum is local to that method. Both have to
    // change together.
    static constexpr int protectionTag = 9;
    _content->tsetTime(protectionTag, getUnit()->getProtectionTime());
}

// ---------------------------------------------------------------- what can be done about him

// The server keeps no friends.
void XUIPlayerInfoController::buttonFriendClicked(Ref*) {}

// The mail window is given the name, not the uid, and the name is known only from the answer. A
// click before that does nothing.
void XUIPlayerInfoController::buttonLetterClicked(Ref*) {
    if (getUnit()) XWindows::open("XUIMailController", getUnit()->getName());
}

// Works before the card is filled, since the uid is enough. No callback is given: the text for
// success is handed to the action before it is sent.
void XUIPlayerInfoController::buttonAddBadClicked(Ref*) {
    auto* action = XActionDefault::create<XCRSearchPVPBadTarget>();
    action->request()->setUid(_uid);
    action->request()->setAddBad(1);
    action->setPopUpLabel(XLLocal::localized("添加成功!"), nullptr, XL_HCENTER_VCENTER);
    action->send();
}
