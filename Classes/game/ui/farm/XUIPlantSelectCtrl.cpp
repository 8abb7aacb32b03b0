/*
 * Leads from an empty plot to the seed window, or raises the level of its land. Raising asks for
 * confirmation with the price, compares the price again on a yes, and then sends the request. The
 * panel hides right after that, so the animation and the final effect run on the plot's node,
 * reached through Selector. Without a Selector a yes does nothing.
 */
#include "game/ui/farm/XUIPlantSelectCtrl.h"

#include "engine/action/Actions.h"
#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "game/ui/common/plots/PlotScene.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/seeds/XUIPlant_sow.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIPlantSelectCtrl)

bool XUIPlantSelectCtrl::init(XCPlant* plot) {
    _plot = plot;
    return plot && init();
}

void XUIPlantSelectCtrl::buttonLevyClicked(Ref*) {
    XUIPlant_sow::create(_plot->getPlantId())->showByDefaultAnim();
    hideByDefaultAnim();
}

std::string XUIPlantSelectCtrl::levelUpPrice() const {
    // The prices are separated by '&', the first being for level 1. With "100&200&300", level 2
    // reads index 1 and gets 200, and level 0 is treated as level 1. Level 4 reads past the end
    // and gets the empty text that stands for the highest level.
    return textAt(farmSettings().getLevelUpNeedGold(), '&', std::max(_plot->getPlantLevel(), 1) - 1);
}

void XUIPlantSelectCtrl::buttonLevelUpClicked(Ref*) {
    _askedPrice = levelUpPrice();
    if (_askedPrice.empty()) return XLPostMessage(XLLocal::localized("土地等级已经达到满级"));
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝升级该土地？", intAt(_askedPrice, '&', 0)),
                  {this, &XUIPlantSelectCtrl::bindConfirm}, -1);
}

void XUIPlantSelectCtrl::bindConfirm(bool yes) {
    if (!yes || !getSelector()) return;
    // Asking again keeps the player from paying a price he has not agreed to.
    if (levelUpPrice() != _askedPrice) return buttonLevelUpClicked(nullptr);  // it has changed meanwhile
    auto* action = XActionDefault::create<XCRPlantLevelUp>();
    action->request()->setPlantId(_plot->getPlantId());
    // Tied to the plot and not to this panel, which hides before the answer comes.
    action->setOnlyOnStage(getSelector());
    action->send(this, &XUIPlantSelectCtrl::serviceFinished);
    hideByDefaultAnim();
}

// The panel has gone by now; the work is shown on the plot.
void XUIPlantSelectCtrl::serviceFinished() {
    constexpr int rounds = 3;
    Node* land = getSelector()->getNode();
    XLSpritePro* work = XLSpritePro::createWithAnimName("plant_levelUp");
    // Three rounds of 0.5 seconds make a wait of 1.5, for which the toolbar is covered too. An
    // animation without length skips the wait.
    if (const float seconds = rounds * work->getActionTime(0); seconds > 0) {
        work->setPosition(-45, 0);
        coverToolbar(seconds);
        land->addChild(work);
        work->startAnimationTimes(rounds);
        // The captured reference keeps this panel alive until the wait is over.
        land->runAction(Sequence::create(Delay::create(seconds), Call::create([self = RefPtr(this)] { self->refreshNode(); })));
    } else {
        refreshNode();
    }
}

void XUIPlantSelectCtrl::refreshNode() {
    auto* farm = getSelector() ? dynamic_cast<PlotScene*>(getSelector()->getParent()) : nullptr;
    // The player may have left the farm during the animation; then there is nothing to reload.
    if (!farm || farm != PlotScene::current()) return;
    farm->reload();
    playEffect(
        {.animation = "ui_shengjitexiao", .sound = "yx_shengji.mp3", .parent = getSelector()->getNode(), .position = Vec2()});
}
