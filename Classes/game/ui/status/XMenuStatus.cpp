/*
 * Lays the menus of the four corners over a map, with a ticker at the upper edge and notices at
 * the lower one, and keeps what they tell of the player up to date. init() builds the corners
 * first, because the later steps work on nodes that come with their layouts, then sets the first
 * state and starts to observe the profile. After that each change of an observed field calls a
 * method that reads the profile again and redraws its part. The offer for new players also has a
 * timer of its own, which showOffer() starts and tickOffer() ends. Layouts may lack pieces, so
 * most steps pass over a null node.
 */
#include "game/ui/status/XMenuStatus.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/NewPlayerOffer.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/ranking/XModelTopUnit.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/widget/XLLabelTTF.h"

XL_REGISTER(XMenuStatus)

StatusMenu* StatusMenu::getOpen() { return XUILogicManager::sharedManger()->getMenuStatus(); }

// Each tag counts only within its parent, so two of them can be 1: the panel is looked up in the
// left top menu, the flag and the VIP badge in the panel, and the task's button in the left bottom
// menu.
static constexpr int playerPanelTag = 1, flagTag = 1, vipTag = 100, mainTaskButtonTag = 20;

// Takes null, so that callers need not ask whether the layout has the node.
void XMenuStatus::show(Node* node, bool visible) {
    if (node) node->setVisible(visible);
}

// The tag marks the running action, and a second call finds it and leaves the rhythm alone. Each
// round takes two seconds and ends at scale 1, whatever scale the node had before. After
// stopAllActions() the tag is gone and the next call starts anew.
void XMenuStatus::pulse(Node* node, float scale) {
    static constexpr int tag = 1;
    if (!node || node->getActionByTag(tag)) return;
    Action* action = RepeatForever::create(Sequence::create(ScaleTo::create(1, scale), ScaleTo::create(1, 1)));
    action->setTag(tag);
    node->runAction(action);
}

bool XMenuStatus::init() {
    if (!XLNode::init()) return false;
    XUILogicManager::sharedManger()->setMenuStatus(this);
    // The corners are placed by this size, so it must be set before the first piece is added.
    setContentSize(_screenSize);

    addRightBottomButton();
    addLeftBottomButton();
    addLeftTopButton();
    addRightTopButton();
    // Reaches only the children there are by now. A piece added later must be scaled on its own,
    // as addOverlay() does.
    for (const auto& child : getChildren()) child->setScale(getOverlayScale());

    // Shared by all menus and weak: the menu built last sets it, and it does not keep the button
    // alive.
    _mailOnScreen = getMailNode();
    setEnableCityTop(false);
    setEnableCityBottom(false);
    resetMenuFlyState();
    addChatLayer();

    for (XLGraph* dot : {getShopRed(), getRechargeRed()}) {
        if (dot) dot->setScale(0.8f);
    }
    // Observers are called on changes only, so the first state is fetched here. Title, country,
    // VIP badge and offer already got theirs in addLeftTopButton().
    mailsObserverNotif();
    shopObserverNotif();
    rechargeObserverNotif();
    handleExclamation();
    handleCharge();
    observeProfile();
    return true;
}

// They hear of changes also while another scene covers this one.
void XMenuStatus::observeProfile() {
    XUserProfileNotifCenter* center = XUserProfileNotifCenter::sharedCenter();
    // The chat's observer takes the notification itself, because it needs the added item. The
    // others only read the profile again.
    center->addNodeObserver(this, &XMenuStatus::chatsObserverNotif, "pChats");
    center->addListObserver(this, &XMenuStatus::mailsObserverNotif, {"pGMails", "pReceiveMails"});
    center->addListObserver(this, &XMenuStatus::handleExclamation, {"canDrawMainTaskPrize"});
    center->addListObserver(this, &XMenuStatus::shopObserverNotif, {"showShopRed"});
    center->addListObserver(this, &XMenuStatus::rechargeObserverNotif, {"showRechargeRed"});
    center->addListObserver(this, &XMenuStatus::titleChange, {"titleId"});
    center->addListObserver(this, &XMenuStatus::contryChange, {"country"});
    // These are all the fields that vipObserverNotif() reads; one missing here would leave the
    // badge stale when it changes.
    center->addListObserver(this, &XMenuStatus::vipObserverNotif,
                            {"vipLevel", "vipShowLevel", "isVipAlive", "isNewHandVip", "isNewHandExtend"});
    // The start time belongs to the settings object, not to the profile, so that object is named
    // with it.
    center->addListObserver(this, &XMenuStatus::showOffer, {center->newSettings, "newPlayerRoleStartTime"});
}

// ---------------------------------------------------------------- the corners

XLNode* XMenuStatus::addInCorner(XLNode* piece, Vec2 corner) {
    if (!piece) return nullptr;
    piece->setAnchorPoint(corner);
    piece->setPosition(getContentSize().width * corner.x, getContentSize().height * corner.y);
    addChild(piece);
    return piece;
}

float XMenuStatus::getOverlayScale() { return XLMultiResolutionManager::sharedManager()->scaleXLToolbar(); }

void XMenuStatus::reduce() {
    for (XLNode* piece : {_menuLeftTop, _menuRightBottom, _menuRightTop}) show(piece, false);
    // Not only hidden: the next mail or call for help would bring them in sight.
    for (XLNode* notice : {getBattleNotice(), getHelpNotice()}) {
        if (notice) notice->removeFromParent();
    }
    // The fields are plain pointers and would otherwise still point to the removed notices.
    setBattleNotice(nullptr);
    setHelpNotice(nullptr);
    if (!_menuLeftBottom) return;
    // The main task and the queues would cover seats and lanes.
    _hidesMainTask = true;
    for (Node* part : _menuLeftBottom->getChildren()) {
        // Only direct children are compared. The long button lies one level deeper, so its parent
        // is what has to stay.
        const bool isChat = part == getChatNodeBgLayer() || part == getChatSmallNode() || part == getChatBtnLong()->getParent();
        if (!isChat) part->setVisible(false);
    }
}

// The flag makes later profile changes keep the task hidden too; the call applies it at once. No
// method sets it back.
void XMenuStatus::hideMainTask() {
    _hidesMainTask = true;
    handleExclamation();
}

// Counts from the usual place and not from the current one, so repeated calls do not add up and
// {0, 0} brings the ticker back. The offset is in points of the menus and is scaled here.
void XMenuStatus::shiftTicker(Vec2 offset) {
    if (_ticker) _ticker->setPosition(XLNodeUtil::getPoint(this, XL_HCENTER_TOP) + offset * getOverlayScale());
}

// At a width of 960 with the right menu visible, 960 - 178 = 782 leaves room for the end at 736.
// The ticker usually starts at 480 - 94 = 386, so it moves by 312 - 386 = -74 to start at 312. At
// a width of 900 only 722 are left, and it just rises by 32 in the middle.
void XMenuStatus::raiseTicker() {
    static constexpr float usualStart = -94, rightMenuWidth = 178;  // the former from the middle
    const float width = getContentSize().width / getOverlayScale();
    const bool hasRoom = tickerEnd <= width - (_menuRightTop && _menuRightTop->isVisible() ? rightMenuWidth : 0);
    shiftTicker(hasRoom ? Vec2{tickerStart - (width / 2 + usualStart), 82} : Vec2{0, 32});
}

void XMenuStatus::addRightBottomButton() {
    _menuRightBottom = addInCorner(XLXUIReader::sharedReader()->createNodeFromName("menu_right_bottom", this), XL_RIGHT_BOTTOM);
}

void XMenuStatus::addLeftBottomButton() {
    _menuLeftBottom = addInCorner(XLXUIReader::sharedReader()->createNodeFromName("menu_left_bottom", this), XL_LEFT_BOTTOM);
    setBattleNotice(addInCorner(XLReflection::create<XLNode>("XUINodeMailBattle"), XL_HCENTER_BOTTOM));
    setHelpNotice(addInCorner(XLReflection::create<XLNode>("XUIShiTuHelpNoticeCtrl"), XL_LEFT_BOTTOM));

    // Maps hide the picture of the main task, and what opens it goes with it.
    Node* button = _menuLeftBottom ? _menuLeftBottom->getChildByTag(mainTaskButtonTag) : nullptr;
    if (!button || !getBtnMainTask()) return;
    // The parent may hold the last reference, so this one keeps the button alive between the two
    // parents. Removing it without cleanup keeps its actions and callbacks.
    const RefPtr<Node> kept = button;
    button->removeFromParent(false);
    button->setAnchorPoint(XL_LEFT_BOTTOM);
    // Counted from the picture's lower left corner now, no longer from the menu's.
    button->setPosition(0, 0);
    getBtnMainTask()->addChild(button);
}

void XMenuStatus::addRightTopButton() {
    _menuRightTop = addInCorner(XLReflection::create<XLNode>("XMenuRightTop"), XL_RIGHT_TOP);
}

void XMenuStatus::addLeftTopButton() {
    _menuLeftTop = addInCorner(XLXUIReader::sharedReader()->createNodeFromName("menu_left_top", this), XL_LEFT_TOP);
    // This is the same node, with tag 1, that setMenuLeftTopOpened() later moves in and out.
    if (XLNode* panel = getPlayerPanel()) {
        panel->setAnchorPoint(XL_LEFT_TOP);
        panel->setPosition(0, _menuLeftTop->getContentSize().height);
    }
    _ticker = addInCorner(XLReflection::create<XLNode>("XNodeChatTop"), XL_HCENTER_TOP);
    if (const XCUserProfile* profile = XUILogicManager::getUserFast()) showHead(profile->getIcon());
    titleChange();
    contryChange();
    vipObserverNotif();
    showCertification();
    showOffer();
    hideChannelItems();
}

// The two buttons exclude each other: the way to the city replaces the one to the world.
void XMenuStatus::setEnableCityTop(bool enable) {
    show(getButtonCityTop(), enable);
    show(getButtonWorld(), !enable);
}

void XMenuStatus::setEnableCityBottom(bool enable) {
    show(getButtonCityBottom(), enable);
    show(getButtonInstance(), !enable);
}

// ---------------------------------------------------------------- the player

XLNode* XMenuStatus::getPlayerPanel() const { return _menuLeftTop ? _menuLeftTop->tgetXLNode(playerPanelTag) : nullptr; }

void XMenuStatus::showHead(int icon) {
    if (!getKingHeadIcon()) return;
    // Two pictures are made because a node can have only one parent, and the button needs one for
    // each state.
    XLGraph* head = XUILogicManager::getKingGraph(icon);
    XLGraph* pressed = XUILogicManager::getKingGraph(icon);
    getKingHeadIcon()->setNormalImage(head);
    getKingHeadIcon()->setSelectedImage(pressed);
    // The picture is a little larger than the place in its frame. The button has put it at its corner.
    for (Node* picture : {head, pressed}) picture->setPosition(-4, -4);
}

void XMenuStatus::titleChange() {
    if (getLabelTitle() && XUILogicManager::getUserFast())
        getLabelTitle()->setString(XModelTopUnitUser::create()->getTitleName());
}

void XMenuStatus::contryChange() {
    if (getPlayerPanel() && XUILogicManager::getUserFast())
        getPlayerPanel()->tsetTexture(flagTag, XModelTopUnitUser::create()->getContryGraph());
}

// A player with a VIP level gets the shown level's last two digits, so 105 gives 5. Without one, a
// running trial shows badge 0, and otherwise -1 stands for no badge.
void XMenuStatus::vipObserverNotif() {
    static constexpr int trial = 0, none = -1;
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    XLNode* panel = getPlayerPanel();
    if (!panel || !profile) return;
    const bool isTrial = profile->getIsNewHandVip() || profile->getIsNewHandExtend();
    if (profile->getVipLevel()) showVipLevel(panel, profile->getVipShowLevel() % 100);
    else showVipBadge(panel, isTrial ? trial : none);
    XLGraph* badge = panel->tgetXLGraph(vipTag);
    // Turns grey when the player has a level that is not active at present. A trial has level 0
    // and keeps its colour.
    if (badge && profile->getVipLevel() > 0 && !profile->getIsVipAlive()) badge->setGrayProgram();
}

// The button needs all four: a loaded profile, certification opened in the definition, a player
// not yet certified, and one marked as Chinese.
void XMenuStatus::showCertification() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const bool isOpen = XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getIsOpenCertificate();
    show(getButtonCertification(), profile && isOpen && !profile->getIsCertificate() && profile->getIsChinese());
}

void XMenuStatus::hideChannelItems() {
    show(getButtonExchangeUC(), false);
    show(getGraphChannelUC(), false);
}

// ---------------------------------------------------------------- double gold for new players

// It stands on a picture, or on the open map.
static void addGround(Node* label, const Rect& place) {
    label->removeAllChildren();
    XLLayerColor* ground = XLLayerColor::create(static_cast<int>(0xA0160B07), place.size);
    ground->setPosition(place.origin);
    label->addChild(ground, -1);
}

// showOffer() may run many times, so a badge that already has a child is left as it is.
static void addFactor(Node* badge, const char* factor, Vec2 position) {
    if (!badge || badge->getChildrenCount() > 0) return;
    XLLabelTTF* label = XLLabelTTF::create(factor, 16.0f);
    label->setColor(Color3B{244, 232, 195});
    label->setShadowColor({90, 0, 0});
    label->setPosition(position);
    // Digits stand in the lower part of their line.
    addGround(label, {-2, 4, label->getContentSize().width + 4, 20});
    badge->addChild(label);
}

// Called when the menu is built and again whenever the start time changes, so it must handle a
// start, a restart and an end. Without time left it hides everything and stops the timer.
void XMenuStatus::showOffer() {
    const auto* definition = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    const bool isGold = definition->getInitNewUserDoubleGoladOpen(), isXuanBi = definition->getInitNewUserDoubleXuanbiOpen();
    const long long rest = restOfNewPlayerOffer();
    const bool isRunning = rest > 0;
    show(getBtnNewRecharge1(), isRunning && isGold);
    show(getBtnNewRecharge2(), isRunning && isXuanBi);
    show(getLabelDl(), isRunning);
    if (!isRunning) return unschedule(&XMenuStatus::tickOffer);

    addFactor(getBtnNewRecharge1(), "x1", {14, 5});
    addFactor(getBtnNewRecharge2(), "x2", {12, 3});
    pulse(getBtnNewRecharge1(), 1.1f);
    pulse(getBtnNewRecharge2(), 1.1f);
    // The rest comes in milliseconds and is cut to whole seconds: 7250 becomes 7.
    _offerRest = XCountdown(static_cast<double>(rest / 1000));
    showOfferTime();
    schedule(&XMenuStatus::tickOffer, 1);
}

void XMenuStatus::showOfferTime() {
    if (!getLabelDl()) return;
    // The pattern with days is taken from one full day on: 86400 seconds use it, 86399 do not.
    const bool hasDays = _offerRest.getSeconds() >= 86400;
    getLabelDl()->setString(_offerRest.getText(hasDays ? "%d天%02d:%02d:%02d" : "%02d:%02d:%02d"));
    // The ground is made anew because the text's size can change with its digits.
    addGround(getLabelDl(), {{}, getLabelDl()->getContentSize()});
}

// Shows the time each second until the countdown is over, then hides the offer and stops itself,
// without waiting for a change in the profile.
void XMenuStatus::tickOffer(float) {
    if (!_offerRest.isOver()) return showOfferTime();
    show(getBtnNewRecharge1(), false);
    show(getBtnNewRecharge2(), false);
    show(getLabelDl(), false);
    unschedule(&XMenuStatus::tickOffer);
}
