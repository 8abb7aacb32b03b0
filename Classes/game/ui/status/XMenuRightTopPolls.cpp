// What the menu asks the server regularly. The player sees neither that it waits nor that it has failed.
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/world/WorldCityRequests.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/status/XMenuRightTop.h"
#include "game/ui/status/XNodeEnter_JTZB.h"
#include "game/world/CityPollScene.h"
#include "game/world/XWorld.h"
#include "xlib/scene/XLScene.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLRefrence.h"

// Creates the entrance before the first poll goes out, because handleJtZb() uses it without a null
// check. It stays hidden until an answer announces a stage of the war.
void XMenuRightTop::startPolls() {
    _warEntrance = XNodeEnter_JTZB::create();
    _warEntrance->setAnchorPoint(XL_RIGHT_TOP);
    _warEntrance->setVisible(false);
    getXuiNode()->addChild(_warEntrance);

    // The definition sets the seconds between polls, but never fewer than 3: a value of 0 or 1
    // gives 3, a value of 10 stays 10.
    const int seconds = std::max(3, XGlobalDefinition::sharedInstance()->getClientDefinition()->getCityButtonShowBlank());
    schedule(&XMenuRightTop::tickShowJT, static_cast<float>(seconds));
    schedule(&XMenuRightTop::tickShowJT_ZB, static_cast<float>(seconds));
    // A scheduled method first runs after a full interval, so both polls are also called once by
    // hand.
    tickShowJT(0);
    tickShowJT_ZB(0);
}

// Must be called before send(), since it sets how the request behaves while it runs.
static void keepQuiet(XActionDefault* action) {
    action->setPostWaitingMessage(false);
    action->setPostErrorMessage(false);
}

// ---------------------------------------------------------------- the map, and the time that a minor has played

void XMenuRightTop::tickShowJT(float) {
    auto* action = XActionDefault::create<XCRCityButtonShow>();
    action->request()->setShowNumSum(1);
    keepQuiet(action);
    action->send(this, &XMenuRightTop::handleShowJTS);
}

// Expects at least 1. Hours 1 and 2 put the number into the text, 3 asks for a rest, 4 to 6
// announce half the gains, and from 7 on the text says there are none.
static std::string playTimeNotice(int hours) {
    if (hours < 3) return XLLocal::localized_f("您累计在线已满%d小时,如有疑问，请联系客服。", hours);
    if (hours == 3) return XLLocal::localized("您累计在线时间已满3小时,请您下线休息,做适当身体活动,如有疑问,请联系客服。");
    if (hours <= 6)
        return XLLocal::localized(
            "您已经进入疲劳游戏时间，游戏收益将降为50%，为了您的健康，请尽快下线休息，如有疑问，请联系客服。");
    return XLLocal::localized(
        "您已进入不健康游戏时间，收益已降为零，为了您的健康，请您立即下线休息5小时。如有疑问，请联系客服。");
}

void XMenuRightTop::handleShowJTS(XActionDefault* action) {
    const int hours = action->getData()->getPropertyInt("未成年提示");
    if (hours > 0) XLPostMessage(playTimeNotice(hours));
    // The scene is looked up when the answer arrives, not when the request was sent. One that is
    // no CityPollScene is passed over.
    if (auto* map = dynamic_cast<CityPollScene*>(XLRefrence::sharedRefrence()->getCurScene())) map->handleCityS(action);
}

// ---------------------------------------------------------------- the legion's war

void XMenuRightTop::tickShowJT_ZB(float) {
    XActionDefault* action = XActionDefault::create("AllianceWarZhuJieMianEnter");
    keepQuiet(action);
    action->setOnlyOnStage(this);
    action->send(this, &XMenuRightTop::handleJtZb);
}

// The preparation and then the battle are each announced once, until the next poll.
void XMenuRightTop::handleJtZb(XActionDefault* action) {
    if (!isVisibleOnStage()) return;  // a menu that nobody sees must not use up an announcement
    XJTManager_War* state = XJTManager_War::sharedManager();
    const XCAsObject* war = action->getData()->getPropertyAsObj("主界面争霸");
    const int announced = state->getStatusNum();
    // The count of announced stages doubles as the state expected next. With a count of 1, a war
    // in state 1 is shown and the count becomes 2; the next answer still in state 1 no longer
    // matches and hides the entrance.
    const bool isNews = war && announced < XJTManager_War::Over && war->getPropertyInt("战争状态") == announced;
    _warEntrance->setVisible(isNews);
    if (!isNews) return;
    _warEntrance->loadData(war);
    _warEntrance->setPosition(getNodePos()->getPosition() + Vec2{30, 80 - _warEntrance->getContentSize().width});
    state->setStatusNum(announced + 1);
}
