/*
 * Shows one city from the answer of a view request and sends the player's orders about it. Opening
 * a panel stores the city's id first, since both the texts and the later requests depend on it,
 * and then spreads the answer over labels, buttons and fields. The fields wait until the bracket
 * or the log of collections is opened. Signing up for the attack asks for the city again, and the
 * answer opens a fresh panel in place of this one; entering the battle hands over to the gathering
 * map.
 */
#include "game/ui/siege/XUICityFromWorld.h"

#include "engine/platform/Settings.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/world/WorldCityRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/siege/Gathering.h"
#include "game/ui/siege/UIWorldCityEvent.h"
#include "game/ui/siege/XUIJTWorldCityAttGroupInfo.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XUICityFromWorld)

// The four figures have the tags 0 to 3.
enum Tag : int { FirstCaption = 100, FinalRound = 200, BracketHint = 210, Level = 500, LevelCaption = 501, BracketMark = 1000 };
// Set once the player has opened the bracket; until then a swaying hint is shown.
static constexpr const char* hasSeenBracket = "firstCity";

void XUICityFromWorld::open(String* cityId, const XActionDefault* answered) {
    XUICityFromWorld* panel = create();
    panel->setCityID(cityId);
    panel->showByDefaultAnim();
    panel->loadData(objectIn(answered, "城市信息"));
}

// ---------------------------------------------------------------- what it shows

void XUICityFromWorld::loadData(const XCAsObject* city) {
    if (const XCItemSpec* spec = XCItemSpecManager::sharedManager()->getItemForID(asText(getCityID()))) {
        getLabelCity()->setString(spec->getName());
        getLabelCityDescript()->setString(spec->getDescription());
    }
    // Goes before the collection, which writes to the same tags 0 to 3 and, when collecting is
    // limited, must have the last word.
    showYields(city);
    const bool isLimited = XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getCitylimitTimesOpen();
    getBtnCoinEvent()->setVisible(isLimited);
    showTagged(Level, isLimited);
    showTagged(LevelCaption, isLimited);
    if (isLimited) showCollection(city);

    getBtnCoin()->setEnabled(city->getPropertyBool("征银"));
    getBtnAtk()->setEnabled(city->getPropertyBool("攻打"));
    getBtnAtkNow()->setEnabled(city->getPropertyBool("是否能进入战场"));
    showContest(city);
    showBracketMarks();
}

void XUICityFromWorld::showTagged(int tag, bool visible) {
    if (Node* node = getXuiNode()->getChildByTag(tag)) node->setVisible(visible);
}

void XUICityFromWorld::showYields(const XCAsObject* city) {
    static constexpr const char* keys[] = {"revenueCity", "waterCity", "smeltCity", "businessCity"};
    for (int tag = 0; tag < std::ssize(keys); ++tag) {
        // A yield that is not in the answer leaves its label as the layout made it.
        if (city->hasProperty(keys[tag])) getXuiNode()->tsetString(tag, std::to_string(city->getPropertyInt(keys[tag])));
    }
}

void XUICityFromWorld::showCollection(const XCAsObject* city) {
    const auto text = [city](const char* key) { return city->getPropertyStdStr(key); };
    const std::pair<std::string, std::string> lines[] = {
        {XLLocal::localized("剩余征收次数:"), text("征收次数")},
        {XLLocal::localized("银币:"), text("征收可以领取的奖励")},
        {XLLocal::localized("特殊征收次数:"), text("特殊征收次数")},
        {XLLocal::localized_f("元宝:%s", text("特殊征收元宝奖励").c_str()), XLLocal::localized("珍珠:1")},
    };
    // Caption and figure share an index: the third line has its caption at tag 102 and its figure
    // at tag 2.
    for (int tag = 0; tag < std::ssize(lines); ++tag) {
        getXuiNode()->tsetString(FirstCaption + tag, lines[tag].first);
        getXuiNode()->tsetString(tag, lines[tag].second);
    }
    getXuiNode()->tsetString(Level, text("cityLevel"));

    const bool mayRead = city->getPropertyBool("能否查看记录");
    getBtnCoinEvent()->setEnabled(mayRead);
    // Adds to the list without clearing it, so a second load of the same panel would show the
    // records twice.
    if (const Array* records = city->getPropertyArray("征收记录"); records && mayRead)
        _collectRecords->addObjectsFromArray(records);
}

void XUICityFromWorld::showContest(const XCAsObject* city) {
    showIfPresent(getLabelLName(), city, "报名军团1");
    showIfPresent(getLabelRName(), city, "报名军团2");
    showIfPresent(getLabelJTName(), city, "拥有者名字");
    _signUpList = city->getPropertyStdStr("32个报名");
    _rankGroups = city->getPropertyStdStr("排位分组");
    _battleStage = city->getPropertyInt("场次");
    _ownLegionName = city->getPropertyStdStr("自己军团");
    // Must follow the name of the first legion above: while sign-up is open, a player whose legion
    // has signed up sees his own legion there instead.
    if (_battleStage == 0 && city->getPropertyBool("是否报名")) showIfPresent(getLabelLName(), city, "自己军团");

    const bool isFinal = city->getPropertyInt("最后剩余的战斗军团个数") == 2;
    if (isFinal) getXuiNode()->tsetString(FinalRound, XLLocal::localized("最终战"));
    showTagged(FinalRound, isFinal);
}

void XUICityFromWorld::showBracketMarks() {
    if (Node* mark = getXuiNode()->getChildByTag(BracketMark)) {
        // There is something to show once the fights have begun or a legion has signed up.
        mark->setVisible(_battleStage > 0 || !_signUpList.empty());
        if (mark->isVisible())
            mark->runAction(RepeatForever::create(Sequence::create(ScaleTo::create(1, 1), ScaleTo::create(1, 0.9f))));
    }
    Node* hint = getXuiNode()->getChildByTag(BracketHint);
    if (!hint) return;
    hint->setVisible(!Settings::get().getBool(hasSeenBracket));
    if (!hint->isVisible()) return;
    // The resting place is read before the action moves the node: a hint at x 100 sways between 97
    // and 103.
    const Vec2 place = hint->getPosition(), sway{3, 0};
    hint->runAction(
        RepeatForever::create(Sequence::create(MoveTo::create(0.8f, place - sway), MoveTo::create(0.8f, place + sway))));
}

// ---------------------------------------------------------------- what it asks

template <class Request>
XActionDefault* XUICityFromWorld::createRequest() const {
    // Gives the request the id of this city and binds it to this panel, so the callers need to add
    // little more than a handler.
    auto* action = XActionDefault::create<Request>();
    action->request()->setCityId(asText(getCityID()));
    action->setOnlyOnStage(this);
    return action;
}

void XUICityFromWorld::btnCoinClick(Ref*) {
    XActionDefault* action = createRequest<XCRCityGainsCoin>();
    action->setPopUpAtts(nullptr);
    // The answer only disables the button; the figures stay as they were loaded.
    action->send(this, [this] { getBtnCoin()->setEnabled(false); });
}

void XUICityFromWorld::btnAtkClick(Ref*) { createRequest<XCRCityApplyAttack>()->send(this, &XUICityFromWorld::handleAtkS); }

void XUICityFromWorld::handleAtkS() {
    getBtnAtk()->setEnabled(false);
    // The answer to signing up is not used for the display; the city is asked for anew, with its
    // stage and names.
    createRequest<XCRCityView>()->send(this, &XUICityFromWorld::handelCityS);
}

void XUICityFromWorld::handelCityS(XActionDefault* action) {
    hideByDefaultAnim();
    open(getCityID(), action);
}

void XUICityFromWorld::btnAtkNowClick(Ref*) { createRequest<XCRAllianceTogether>()->send(this, &XUICityFromWorld::handelS); }

void XUICityFromWorld::handelS(XActionDefault* action) { enterGathering(getCityID(), action->getData()); }

// ---------------------------------------------------------------- what it opens

void XUICityFromWorld::btnCoinClickEvent(Ref*) {
    UIWorldCityEvent* log = UIWorldCityEvent::create();
    log->setOwnerPanel(this);
    log->showByDefaultAnim();
}

void XUICityFromWorld::btnshowAttClick(Ref*) {
    XUIJTWorldCityAttGroupInfo* bracket = XUIJTWorldCityAttGroupInfo::create();
    // Handed over before the bracket is shown, as it reads them while it loads.
    bracket->signUpList = _signUpList;
    bracket->rankGroups = _rankGroups;
    bracket->battleStage = _battleStage;
    bracket->ownLegionName = _ownLegionName;
    bracket->showByDefaultAnim();
    // Writes the setting only the first time.
    if (Settings::get().getBool(hasSeenBracket)) return;
    Settings::get().setBool(hasSeenBracket, true);
    Settings::get().flush();
}

void XUICityFromWorld::btnCloseClick(Ref*) { hideByDefaultAnim(); }
