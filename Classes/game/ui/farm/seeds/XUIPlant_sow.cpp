/*
 * Lists the seeds that the server reports for the warehouse and puts the chosen one in hand for
 * sowing. Confirming hides the window, then gives the toolbar the seed's icon and XNodePlant_Right
 * its id. If the window was opened for one plot, a sowing request for that plot follows.
 */
#include "game/ui/farm/seeds/XUIPlant_sow.h"

#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/plots/PlotScene.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/XNodePlant_Right.h"
#include "game/ui/farm/seeds/SeedCells.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPlant_sow)

bool XUIPlant_sow::init() {
    setTitle(XLLocal::localized("播种"));
    return XUIPlantSeedPanel::init();
}

bool XUIPlant_sow::init(int plantId) {
    // Plot ids start at 0, so the default of -1 stands for no plot, and yesClicked tests for >= 0.
    _plantId = plantId;
    return init();
}

void XUIPlant_sow::viewDidLoad() {
    // The list is made before the request is sent, because the answer fills _table.
    createList("没有种子了 快去商店购买吧", getYesClick());
    auto* action = XActionDefault::create<XCRPlantInitWarehouse>();
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* answer) { _table->setItems(answer->getData()->getPropertyArray("seeds"), true); });
}

void XUIPlant_sow::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillCell<XNodeCell_warehouseSeed>(cell); }

void XUIPlant_sow::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    selectSeed(seedOf(rowOf(cell)->getPropertyStdStr("seedId")));
}

void XUIPlant_sow::yesClicked(Ref*) {
    hideByDefaultAnim();
    FarmToolbar* toolbar = FarmToolbar::current();
    if (!toolbar) return;
    toolbar->addSow(_seed->getMaturingIcon());
    XUILogicManager::sharedManger()->getXNodePlant_Right()->enterMode(_seed->getId());

    XActionDefault* action = _plantId >= 0 ? createSowingRequest(_seed->getId(), _plantId) : nullptr;
    if (!action) return;
    action->setOnlyOnStage(getRefrence()->getCurScene());  // this window will have gone
    action->send(this, &XUIPlant_sow::serviceFinishedSow);
}

void XUIPlant_sow::serviceFinishedSow(XActionDefault* answer) {
    const std::string message = answer->getData()->getPropertyStdStr("msg");
    // An empty message or immortalHerb counts as sown and reloads the scene; any other text is
    // only shown.
    if (message.empty() || message == immortalHerb) PlotScene::reloadCurrent();
    else XLPostMessage(message);
}
