/*
 * Starts the sound and, on the next tick, either goes to the cover or shows a table of gateways.
 * There a tapped row becomes the selected gateway, and the start button leads to the cover.
 */
#include "game/scene/start/XSceneLogo.h"

#include "game/login/XGatewayUtil.h"
#include "game/world/XWorld.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/world/XLRefrence.h"

namespace {

class XCellGateway : public XLXUIRow {
    XL_LAYOUT(XCellGateway, XLXUIRow, "logo_row")
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(Node, Mark)
};
XL_REGISTER(XCellGateway)

}  // namespace

XL_REGISTER(XSceneLogo)
XL_REGISTER(XControllerInLogo)

bool XSceneLogo::init() {
    if (!XLScene::init()) return false;
    XSoundEngine::sInit();
    // The change waits for a tick, because this scene is not running yet while it is being
    // initialized.
    schedule(&XSceneLogo::next);
    return true;
}

void XSceneLogo::next(float) {
    // The schedule repeats, so without this line every further tick would open another panel or
    // replace the scene again.
    unschedule(&XSceneLogo::next);
    if (XGatewayUtil::sharedUtil()->getCanSelected()) XControllerInLogo::create()->showByDefaultAnim();
    else replace(0);
}

void XSceneLogo::replace(float) { XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Cover); }

void XControllerInLogo::viewDidLoad() {
    const XGatewayUtil* gateways = XGatewayUtil::sharedUtil();
    XLTableView* table = XLTableView::createIn(getContainer(), this);
    table->setItems(gateways->getGateways(), false);
    // Marks the gateway that is already selected, so the start button works without a tap on a
    // row.
    table->selectedItem(gateways->getSelected(), true, false);
}

void XControllerInLogo::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XCellGateway* row = XCellGateway::create();
    if (const auto* gateway = as<XGateway>(cell->getItem()))
        row->getLabelName()->setString(gateway->getName() + " - " + gateway->getURL());
    cell->setContent(row);
    // Only the selected state has a node, the mark; an unselected row shows nothing in its place.
    cell->setSelectedAndUnselectedNode(row->getMark(), nullptr);
}

void XControllerInLogo::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    XGatewayUtil::sharedUtil()->setSelected(as<XGateway>(cell->getItem()));
}

void XControllerInLogo::buttonStartClicked(Ref*) { XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Cover); }
