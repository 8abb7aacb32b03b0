/*
 * Builds a panel of four tabs on its base class and, once the base init has accepted the
 * background and title, makes itself known to XGroupManager.
 */
#include "game/ui/forge/XUIStrengthenContoller.h"

#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIStrengthenContoller)

bool XUIStrengthenContoller::init() {
    using Feature = XUIControllerCreator;
    if (!XUITabPanelController::init("strengthen_background", XLLocal::localized("强化"), dimmed)) return false;
    // Keep both lists in the same order.
    setNodeClasses({"XNodeStrengthen", "XNodeRefining", "XNodeGemComposite", "XNodeInlay"});
    setCtrlTypes({Feature::Strengthen, Feature::Refining, Feature::GemComposite, Feature::Inlay});
    XGroupManager::sharedManager()->setStrengthenContoller(this);
    return true;
}
