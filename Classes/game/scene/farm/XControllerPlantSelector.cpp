/*
 * Turns taps on a plot of the player's own farm into requests and shows how they end. Sowing and
 * digging go through work, which holds _busy until serviceFinished; harvesting is sent with
 * sendCounted and is guarded by isRequestInFlight at the hand. A success clears the plot and
 * reloads the farm, so the new state comes from the server and isn't worked out here. Where the
 * state hasn't changed, showRecord draws the plot again from the record that it still has.
 */
#include "game/scene/farm/XControllerPlantSelector.h"

#include "engine/action/Actions.h"
#include "game/request/farm/FarmRequests.h"
#include "game/scene/farm/FarmScenes.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/XNodePlant_Left.h"
#include "game/ui/farm/XUIPlantSelectCtrl.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XControllerPlantSelector)

void XControllerPlantSelector::ready() {
    XControllerFarmPlot::ready();
    getNodeSpritePro()->setCustomName(XLLocal::text_f("田地_%d", getNodeSpritePro()->getParameter(0)));
}

void XControllerPlantSelector::notifyClicked() {
    // There is no record until the first answer, and a second tap must not send the same work
    // twice.
    if (_busy || !getPlant()) return;
    if (!getPlant()->getIsOpen()) return offerTopUp();
    const std::string mode = farmMode();
    // Comes before the look at the status, so in digging mode a growing or ripe crop is dug up,
    // not harvested.
    if (mode == diggingMode) return dig();
    switch (getPlant()->getStatus()) {
        // Without a mode the panel of the land opens. Another text than the digging mode is handed
        // on to make the sowing request; work ignores it if none comes back.
        case PlantStatus::Empty: return mode.empty() ? showLandPanel() : work(createSowingRequest(mode, getindex()));
        case PlantStatus::Sown:
        case PlantStatus::Growing: return addQiPao("作物暂时不可收获");
        case PlantStatus::Ripe: return harvest();
    }
}

void XControllerPlantSelector::offerTopUp() {
    const char* question =
        getPlant()->getIsOpenBefore()
            ? "您的月卡周卡或者VIP已经过期，该田地已被收回，只要您再充值任意一笔金额，即可恢复对该田地使用哦！是否进入充值界面？"
            : "购买周卡月卡或者达到一定等级的VIP，可以获得该土地的使用权，是否进入充值界面？";
    XLPostConfirm(XLLocal::localized(question), {this, &XControllerPlantSelector::bindConfirm}, -1);
}

void XControllerPlantSelector::bindConfirm(bool yes) {
    if (yes) XGamePayUtil::sharedUtil()->showPayPanel();
}

void XControllerPlantSelector::showLandPanel() {
    XUIPlantSelectCtrl* panel = XUIPlantSelectCtrl::create(getPlant());
    panel->setSelector(this);
    panel->showByDefaultAnim();
}

// ---------------------------------------------------------------- sowing and digging

void XControllerPlantSelector::dig() {
    XLSpritePro* shovel = XLSpritePro::createWithAnimName("plant_shovel");
    shovel->setScale(0.7f);
    shovel->setPosition(15, 10);
    shovel->startAnimation();
    shovel->runAction(Sequence::create(Delay::create(0.4f), RemoveSelf::create()));
    // Quick taps would otherwise pile up shovels, each of which stays for 0.4 seconds.
    getNode()->removeChildByTag(Shovel);
    getNode()->addChild(shovel, 0, Shovel);
    // On an empty plot the shovel still moves, but there is nothing to ask of the server.
    if (getPlant()->getStatus() == PlantStatus::Empty) return;

    auto* action = XActionDefault::create<XCRPlantDelete>();
    action->request()->setPlantId(getindex());
    work(action);
    // The crop disappears before the answer is there. If the request fails, serviceFinished brings
    // it back with showRecord.
    showBare();
}

void XControllerPlantSelector::work(XActionDefault* action) {
    // Must leave before _busy is set: without a request no answer would come to clear it, and the
    // plot would ignore taps from then on.
    if (!action) return;
    _busy = true;
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, &XControllerPlantSelector::serviceFinished);
}

void XControllerPlantSelector::serviceFinished(XActionDefault* answer) {
    // Cleared before the branches, so a failed request frees the plot as well.
    _busy = false;
    if (!answer->isSuccessed()) return showRecord();
    const std::string message = answer->getData()->getPropertyStdStr("msg");
    // Digging is recognised first, and a message that comes with it is passed over.
    if (answer->getData()->getPropertyStdStr("delete") == "true") return as<Scene_Plant>(getFarm())->checkPlantDelete();
    // The message has three meanings: empty is a plain success, the herb's id says that the plant
    // has turned into it, and other text is spoken by the plot while its record stays as it was.
    if (!message.empty() && message != immortalHerb) {
        showRecord();
        return addQiPao(message);
    }
    if (message == immortalHerb) XWq3PopUpLabel::showReward(XLLocal::localized("恭喜您种植的植物进化成仙草成功!"));
    showBare();
    getFarm()->checkPlant();
}

// ---------------------------------------------------------------- the harvest

void XControllerPlantSelector::handClicked(Ref*) {
    if (!isRequestInFlight()) harvest();
}

void XControllerPlantSelector::harvest() {
    auto* action = XActionDefault::create<XCRPlantHarvestfruit>();
    action->request()->setPlantId(getindex());
    action->request()->setSeedId(getPlant()->getCropId());
    sendCounted(action, this, &XControllerPlantSelector::harvestServiceFinished, &XControllerPlantSelector::showRecord);
    // Takes away the hand so that it can't be tapped again while the answer is awaited. showRecord
    // puts it back if the crop is still ripe.
    getNode()->removeChildByTag(Hand);
}

void XControllerPlantSelector::harvestServiceFinished(XActionDefault* answer) {
    const XCAsObject* data = answer->getData();
    const std::string message = data->getPropertyStdStr("message");
    const int plotCount = data->getPropertyInt("plantCount");
    if (!message.empty()) {
        addQiPao(message);
        return getFarm()->checkPlant();
    }
    // The count goes to hidePlotsFrom below, where 0 would hide the whole farm.
    if (plotCount == 0) return showRecord();

    floatText(XLLocal::localized_f("获得%d个%s", data->getPropertyInt("count"), data->getPropertyStdStr("fruitName").c_str()), 5,
              50);
    showBare();
    if (isFarmHeroNeeded())
        XUILogicManager::sharedManger()->getXNodePlant_Left()->getExp()->setString(shortAmountText(data->getPropertyInt("exp")));
    // The cast relies on this kind of plot standing in a Scene_Plant, the player's own farm.
    as<Scene_Plant>(getFarm())->hidePlotsFrom(plotCount);
    getFarm()->checkPlant();
}
