/*
 * Fills the panel of a building and starts the raising of its level. Once the view has loaded, the
 * building is taken as it was set or looked up by its location, and the labels, description and
 * pictures follow from it. A change of the profile runs refreshUI again, which renews the numbers
 * but not the description or the pictures. The button for the next level looks through the
 * builders' queues of the profile, then either opens the cooling-time window or lets the figure on
 * the map go ahead.
 */
#include "game/ui/building/XUIBuildingController.h"

#include "game/model/building/XBuildingModelUtil.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/world/BuildingFigure.h"

XL_REGISTER(XUIBuildingController)

bool XUIBuildingController::init() {
    if (!XUIPanelContoller::init()) return false;
    // This marks the place as not set, and viewDidLoad then looks nothing up. Derived panels that
    // know their place set it after this init.
    setLocation(Array::invalidIndex);
    // A layer behind the panel would catch the tap beside it, so the screen darkens by itself.
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

// ---------------------------------------------------------------- what it shows

void XUIBuildingController::viewDidLoad() {
    // Windows of the city open the farm and the granary too, where nothing could send the request.
    if (getButtonLevelUp() && !getCtrlBuilding()) getButtonLevelUp()->setVisible(false);
    // A building that was set beforehand wins over the location. The lookup has to come before
    // refreshUI, which needs the building for its labels.
    if (!getPBuilding() && getLocation() != Array::invalidIndex)
        setPBuilding(XBuildingModelUtil::getPlayerBuilding(getLocation()));
    refreshUI();
    // showPictures reads the building without a test, so nothing below may run without one.
    if (!getPBuilding()) return;
    if (const XCItemSpec* spec = getPBuilding()->getItemSpec()) {
        if (getLabelTitle()) getLabelTitle()->setString(spec->getName());
        showDescription(spec->getDescription());
    }
    showPictures();
}

void XUIBuildingController::refreshUI() {
    XUIPanelContoller::refreshUI();
    const XCPBuilding* building = getPBuilding();
    if (!building) return;
    // The derived panels name layouts of their own, and the tests let a layout do without any of
    // these labels.
    if (getLevelLabel()) getLevelLabel()->setNumber(building->getLevel());
    if (getLabelCoin()) getLabelCoin()->setNumber(building->getLevelUpCoin());
    // The division comes before the label gets the value: 90000 is shown as a time of 90.
    if (getLabelTime()) getLabelTime()->setTime(static_cast<float>(building->getLevelUpTime() / 1000));
}

void XUIBuildingController::showDescription(const std::string& text) {
    if (!getNodeDesContainer()) return;
    auto* label = XLLabelTTF::create(text);
    label->fitInto(getNodeDesContainer()->getContentSize());
    label->setShadowVisible(true);
    // With its anchor at the lower left corner and no position set, the label starts at the
    // container's origin and covers the size it was fitted to.
    label->setAnchorPoint({});
    // The label is added and never replaced, so a second call would lay another text over the
    // first. That is why viewDidLoad calls this and refreshUI does not.
    getNodeDesContainer()->addChild(label);
}

void XUIBuildingController::showPictures() {
    const char* file = getNodeGraphBuilding(getPBuilding()->getLocation());
    Texture* texture = file ? XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createTexture(file) : nullptr;
    if (getGraphBuilding() && texture) {
        getGraphBuilding()->setTexture(texture);
        // The rectangle has to follow the new texture, or the graph would keep the cut and size of
        // the old one.
        getGraphBuilding()->setTextureRect(Rect({}, texture->getContentSize()));
    }
    copyPicture(getGraphTitleBuilding(), getNodeTitleBuilding(getPBuilding()->getLocation()));
}

namespace {

using Places = XCGBuildingDefinition;
// Each row joins a place to its picture file and its name plate, so a new building needs a row
// here to have either.
constexpr struct Look {
    int (Places::*location)() const;
    const char* picture;
    int plate;  // of the common resource
} looks[] = {
    {&Places::getBuildingLocalBaizhanta, "ui_xjz_baizhanta.png", 266},
    {&Places::getBuildingLocalBarrack, "ui_xjz_bingying.png", 123},
    {&Places::getBuildingLocalFarm, "ui_xjz_nongchang.png", 124},
    {&Places::getBuildingLocalFarmhouse1, "ui_xjz_minju.png", 49},
    {&Places::getBuildingLocalGranary, "ui_xjz_liangcang.png", 47},
    {&Places::getBuildingLocalMarket, "ui_xjz_shichang.png", 122},
    {&Places::getBuildingLocalRemins, "ui_xjz_guanfu.png", 45},
    {&Places::getBuildingLocalShop, "ui_xjz_shangpu.png", 46},
    {&Places::getBuildingLocalTavern, "ui_xjz_jiaochang.png", 154},
    {&Places::getBuildingLocalTreasury, "ui_xjz_yinku.png", 48},
    {&Places::getBuildingLocalWorkshop, "ui_xjz_zuofang.png", 125},
};

const Look* lookOf(int location) {
    const Places* places = XGlobalDefinition::sharedInstance()->getBuildingDefinition();
    const auto* found = std::ranges::find_if(looks, [&](const Look& look) { return (places->*look.location)() == location; });
    // The pointer leads into the constant table, so it stays valid and nobody has to free it.
    return found == std::end(looks) ? nullptr : found;
}

}  // namespace

const char* XUIBuildingController::getNodeGraphBuilding(int location) {
    const Look* look = lookOf(location);
    return look ? look->picture : nullptr;
}

XLGraph* XUIBuildingController::getNodeTitleBuilding(int location) {
    const Look* look = lookOf(location);
    return look ? commonPicture(look->plate) : nullptr;
}

// ---------------------------------------------------------------- the next level

namespace {

// The builders' queue that the player would have to wait for; none when one is free.
struct BusyQueue {
    int kind = CoolDown::FreeQueue, index = Array::invalidIndex;
};

// An empty result means that a builder is free. Otherwise it is the first busy queue in the order
// free, paid, VIP: with free {true, true} and paid {true} it is FreeQueue at index 0, but if the
// paid one were false there would be nothing to wait for. When no list holds a flag, the defaults
// come back, and the caller still takes them for busy.
std::optional<BusyQueue> findBusyQueue(const XCUserProfile& profile) {
    const std::pair<int, const Array*> queues[] = {
        {CoolDown::FreeQueue, profile.getBuildingFreeQueuesLocked()},
        {CoolDown::PaidQueue, profile.getBuildingPayedQueuesLocked()},
        {CoolDown::VipQueue, profile.getBuildingVipQueuesLocked()},
    };
    BusyQueue busy;
    for (const auto& [kind, locks] : queues) {
        int index = 0;
        for (int i = 0; locks && i < locks->count(); ++i) {
            const auto* isBusy = locks->at<NumberBox<bool>>(i);
            // Entries without a flag are skipped and not counted, so the index is the place among
            // the flags: in {null, true} the busy queue has index 0.
            if (!isBusy) continue;
            // One free queue settles it, even when busy ones were met before.
            if (!isBusy->getValue()) return std::nullopt;
            if (busy.index == Array::invalidIndex) busy = {kind, index};
            ++index;
        }
    }
    return busy;
}

}  // namespace

void XUIBuildingController::buttonLevelUpClicked(Ref*) {
    const auto* manager = XUserProfileManager::sharedManager();
    // The local reference keeps the figure alive until the handler ends, whatever the calls below
    // set off.
    const RefPtr<XLController> controller = getCtrlBuilding();
    auto* figure = dynamic_cast<BuildingFigure*>(controller.get());
    if (!figure || !manager->getUserProfile()) return;
    const std::optional<BusyQueue> busy = findBusyQueue(*manager->getUserProfile());
    // True only when every queue is busy and the player has chosen to skip the confirmation. With
    // a free builder doLevelUp gets false, whatever that choice is.
    const bool pays = busy && manager->getCustomProfile()->getClearCoolingTimeIgnorConfirm();
    if (busy && !pays) {
        XUICoolingTimeController::createWithClearNeedButton(busy->kind, busy->index)->showByDefaultAnim();
        // The panel stays open behind the cooling-time window, and no level is raised by this
        // click.
        return;
    }
    figure->doLevelUp(pays);
    hide();
}
