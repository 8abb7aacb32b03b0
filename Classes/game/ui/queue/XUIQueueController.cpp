/*
 * Builds the cells of the queue window when its view has loaded: the top cells from two arrays of
 * the layout, the building cells from nodes found by tag. The cells become children of the panel's
 * node and afterwards handle their own labels and buttons. Taps that come to this controller
 * instead are turned from a tag into a place and given to BuildingQueue, which gets
 * confirmFinished as the answer to its question.
 */
#include "game/ui/queue/XUIQueueController.h"

#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/queue/XQueueBuildingUnit.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIQueueController)

static constexpr int queueCount = 13;
// The nodes of a queue have these tags plus its place.
static constexpr int tagStep = 100;
// Place 3 has its button at 3, its openers at 103 and 203, its title at 303 and its label at 403.
// Places must stay below tagStep, or two kinds of node would share a tag.
static constexpr int buttonTag = 0, firstOpenerTag = 100, secondOpenerTag = 200, titleTag = 300, labelTag = 400;

bool XUIQueueController::init() {
    if (!XUIPanelContoller::init()) return false;
    // A layer behind the panel would catch the tap beside it, so the screen darkens by itself.
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

void XUIQueueController::viewDidLoad() {
    topReady();
    buildReady();
}

void XUIQueueController::topReady() {
    // The layout's buttons decide how many cells there are; the labels must stand in the same
    // order.
    for (int i = 0; auto* button = objectAt<XLMenuItem>(getButtonsTopGraph(), i); ++i) {
        XQueueTopUnit* cell = XQueueTopUnit::create();
        cell->ready(i, objectAt<XLLabelTTF>(getLabelsTop(), i), button);
        cell->setWindow(this);
        getXuiNode()->addChild(cell);
    }
}

void XUIQueueController::buildReady() {
    XLNode* layout = getXuiNode();
    for (int place = 0; place < queueCount; ++place) {
        const auto label = [&](int tag) { return layout->tgetXLLabelTTF(tag + place); };
        const auto button = [&](int tag) { return layout->tgetXLMenuItem(tag + place, true); };
        XQueueBuildingUnit* cell = XQueueBuildingUnit::create();
        cell->ready(place, label(titleTag), label(labelTag), button(buttonTag), button(firstOpenerTag), button(secondOpenerTag));
        layout->addChild(cell);
    }
}

void XUIQueueController::buttonb(Ref* sender) {
    const XCUserProfile* profile = getProfile();
    BuildingQueue::checkFreeQueues(profile);
    if (!profile || !profile->getBuildingFreeQueuesLocked()) return;  // an empty list still tells where the others begin
    // The remainder drops the kind of node: 204 % 100 gives place 4, as does 4 itself.
    BuildingQueue::atPlace(XUILogicManager::getTagFromObj(sender) % tagStep, *profile)
        .press(*profile, this, &XUIQueueController::confirmFinished);
}

void XUIQueueController::confirmFinished(bool yes, int) {
    if (yes) BuildingQueue::buyNext(*getProfile());
}
