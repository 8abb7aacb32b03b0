/*
 * Lets a visitor rob a plot of another player's farm. A tap on the plot checks status and
 * objections before it calls stolen; a tap on the hand calls it at once, because the hand is
 * offered only when getObjection finds nothing. The server has the last word: its message decides
 * whether the old record is drawn again or the plot is cleared and the farm reloaded.
 */
#include "game/scene/farm/XControllerPlantSelector_Stolen.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/farm/FarmRequests.h"
#include "game/scene/farm/FarmScenes.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"

XL_REGISTER(XControllerPlantSelector_Stolen)

static constexpr const char* robbedBefore = "偷过了还来！";  // the server says it too

const char* XControllerPlantSelector_Stolen::getObjection() const {
    // The seed must be known. notifyClicked tests it, and showRecord leaves before the hand when
    // there is none.
    const XCISeed* seed = getSeed();
    // Whole-number division: of 100 fruits a third is 33, so the plot refuses once 33 are stolen.
    // The herb has no such limit.
    if (seed->getId() != immortalHerb && getPlant()->getStolenCount() >= seed->getMaturingCount() / 3)
        return "被偷惨了，在来我放狗了！";
    // The marks at both ends make whole ids match: in "@112@7@" the id 12 isn't found, since
    // "@12@" doesn't occur.
    const std::string thieves = "@" + getPlant()->getPlantStolenRecords() + "@";
    return thieves.find("@" + XUILogicManager::getUserFast()->getUid() + "@") != std::string::npos ? robbedBefore : nullptr;
}

void XControllerPlantSelector_Stolen::notifyClicked() {
    if (isRequestInFlight() || !getPlant()) return;
    switch (getPlant()->getStatus()) {
        case PlantStatus::Empty: return addQiPao("还未播种！");
        case PlantStatus::Sown:
        case PlantStatus::Growing: return XLPostMessage("作物暂时不可摸金！");
        case PlantStatus::Ripe:
            if (!getSeed()) return;
            return getObjection() ? addQiPao(getObjection()) : stolen();
    }
}

void XControllerPlantSelector_Stolen::stolen() {
    auto* action = XActionDefault::create<XCRPlantStolenfruit>();
    action->request()->setPlantId(getindex());
    action->request()->setUid(getFarm()->getOwnerUid());
    sendCounted(action, this, &XControllerPlantSelector_Stolen::stolenServiceFinished,
                &XControllerPlantSelector_Stolen::showRecord);
    getNode()->removeChildByTag(Hand);
}

void XControllerPlantSelector_Stolen::stolenServiceFinished(XActionDefault* answer) {
    const std::string message = answer->getData()->getPropertyStdStr("msg");
    // Compared letter by letter, so the constant has to stay the same as the server's text.
    if (message == robbedBefore) {
        addQiPao(message);
        return showRecord();
    }
    showBare();
    floatText(message, 5, 100);
    getFarm()->checkPlant();
}
