/*
 * Handles a tap on a building of the world map and shows above a city who holds it and whether the
 * fight mark is on. The first parameter of the sprite decides what a tap opens, while its current
 * action gives the city's id. The marks are made when city data first arrives and are updated in
 * place after that.
 */
#include "game/scene/worldmap/XControllerWorldSelector.h"

#include "game/request/XActionDefault.h"
#include "game/request/world/WorldCityRequests.h"
#include "game/ui/arena/XUIYanWuCtrl.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/pvp/XUIPVPSearchControll.h"
#include "game/ui/siege/XUICityFromWorld.h"
#include "xlib/scene/XLSceneKd7.h"
#include "xlib/sprite/XLFrameAction.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XControllerWorldSelector)

bool XControllerWorldSelector::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}

std::string XControllerWorldSelector::getCityID() const {
    // Actions count from 0 and cities from 1, so action 4 is "City-5".
    return "City-" + std::to_string(getNodeSpritePro()->getCurAction() + 1);
}

bool XControllerWorldSelector::isJtCity() const { return getNodeSpritePro()->getParameter(0) == LegionCity; }

void XControllerWorldSelector::notifyClicked() {
    const int kind = getNodeSpritePro()->getParameter(0);
    if (kind == LegionCity) {
        auto* action = XActionDefault::create<XCRCityView>();
        action->request()->setCityId(getCityID());
        action->setOnlyOnStage(this);
        action->send(this, &XControllerWorldSelector::handelCityS);
    } else if (kind != DrillArena) {
        XUIPVPSearchControll::create(kind)->showByDefaultAnim();
    } else if (XUILogicManager::checkCanClick(XUILogicManager::Luoyang, true)) {
        XUIYanWuCtrl::create()->showByDefaultAnim();
    }
}

void XControllerWorldSelector::handelCityS(XActionDefault* action) {
    XUICityFromWorld::open(String::create(getCityID()), action);
}

// ---------------------------------------------------------------- who holds the city

void XControllerWorldSelector::createMarks() {
    static constexpr int aboveAll = std::numeric_limits<int>::max();
    // The flag stands for all three marks, which are made together; without this check each update
    // would add another set to the scene.
    if (_occupyFlag) return;
    const Vec2 place = getNode()->getPosition();
    _occupyFlag = Sprite::create();
    _occupyLabel = XLLabelTTF::create("");
    _fightMark = XLSprite::createWithAnimName("tx_dadou");
    _fightMark->runAction(XLFrameAction::create());
    _fightMark->setScale(0.7f);
    _fightMark->setVisible(false);
    _occupyFlag->setPosition(place + Vec2{0, 20});
    _occupyLabel->setPosition(place + Vec2{0, 20});
    _fightMark->setPosition(place + Vec2{0, -10});
    for (Node* mark : {static_cast<Node*>(_occupyFlag), static_cast<Node*>(_occupyLabel), static_cast<Node*>(_fightMark)})
        getSceneKd7()->addChild(mark, aboveAll);
}

void XControllerWorldSelector::addFlagFormObj(XCAsObject* city) {
    if (!city || !getSceneKd7()) return;
    createMarks();
    // Without this property the flag and letter stay as they were; an empty one hides both.
    if (city->getPropertyCCStr("占领军团")) {
        const std::vector<std::string> letters = XLStringUtil::splitToOneWord(city->getPropertyStdStr("占领军团"));
        _occupyFlag->setVisible(!letters.empty());
        _occupyLabel->setVisible(!letters.empty());
        if (!letters.empty()) {
            // This graph is not put on show itself: it lends its texture and rectangle to the
            // flag.
            const XLGraph* flag = XUILogicManager::getContryGraphEmpty(city->getPropertyInt("军团国家"));
            _occupyFlag->setTexture(flag->getTexture());
            _occupyFlag->setTextureRect(flag->getTextureRect());
            // There is room for one character, so a legion called "青龙" appears as "青".
            _occupyLabel->setString(letters.front());
        }
    }
    // Set on each update, whether or not a legion holds the city.
    _fightMark->setVisible(city->getPropertyBool("是否显示"));
}
