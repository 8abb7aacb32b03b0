// What the battle scene shows before the first command: the ground, the commanders and the banner.
#include "game/model/battle/InstanceRecords.h"
#include "game/scene/battle/XSceneBattle.h"
#include "game/scene/battle/XToolbarBattle.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLLabelGradient.h"

// So that the player need not wait for the answer in the dark.
void XSceneBattle::preLoadBg() {
    const int number = BattleType::of(_entryType).background;
    if (number != BattleType::backgroundOfTroop) return addBgByID(number);
    const std::string troopId = asText(getPreSceneData()->objectForKey("TroopID"));
    if (const auto* troop = as<XCITroop>(XCItemSpecManager::sharedManager()->getItemForID(troopId)))
        addBgByID(troop->getBattleBg());
}

// The first that is found stays.
void XSceneBattle::addBgByID(int number) {
    setScale(XLMultiResolutionManager::sharedManager()->scaleXLSceneKd7());
    if (_background) return;
    const std::string name = XLLocal::text_f("zhandoubeijing_0%d.jpg", number);
    XLGraph* ground = XLBundle::sharedBundleForDir(XLBundleDir::Map)->createGraph(name);
    if (!ground) return XLPostMessage(" " + name + " not exist ");

    const Size size = ground->getContentSize();
    const float ratio = _screenSize.width / _screenSize.height;
    if (ratio > 1.6666666f) ground->setScaleX(size.height * ratio / size.width);
    else ground->setScaleY(size.width / ratio / size.height);
    addChild(ground, -1);
    _background = ground;
}

void XSceneBattle::setupTopInfo(const Array* headers) {
    getBattleToolbar()->showCommanders(headers->at<XCAsObject>(0), headers->at<XCAsObject>(1));
}

std::string XSceneBattle::getHeadIconName(const std::string& icon) {
    return icon.size() == 1 ? XLLocal::text_f("rtou_0%s.png", icon.c_str()) : icon;
}

void XSceneBattle::showStart() {
    showFirstStriker();
    Sprite* banner = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createSprite("ui_zhandou_kaizhan.png");
    if (!banner) return;
    banner->setScale(3);
    banner->runAction(Sequence::create(ScaleTo::create(0.5f, 1), Delay::create(0.6f), RemoveSelf::create()));
    addChild(banner, INT_MAX);
}

void XSceneBattle::showFirstStriker() {
    const std::string first = _battleData->getPropertyStdStr("firstName");
    if (first.empty()) return;
    const auto nameOfSide = [this](int side) {
        return _battleData->getPropertyArray("fightHeaders")->at<XCAsObject>(side)->getPropertyStdStr("name");
    };
    XLLabelGradient* label = XLLabelGradient::create();
    label->setColorGradient(static_cast<int>(0xFF480F00), 2, static_cast<int>(0xFFFF6D00), static_cast<int>(0xFFFFF25E));
    label->setCoreText(XLLocal::localized("先攻"), 32);
    label->drawBorder();
    if (first == nameOfSide(0)) label->setPosition(-130, -50);
    else if (first == nameOfSide(1)) label->setPosition(130, -50);
    label->runAction(Sequence::create(Delay::create(2), Parallel::create(MoveBy::create(1, {0, 40}), FadeOut::create(1)),
                                      RemoveSelf::create()));
    addChild(label, INT_MAX);
}
