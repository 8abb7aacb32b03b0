/*
 * Dresses a mine of the public map with what XMineManager holds for its index, and opens that
 * mine's window on a tap. ready() calls refreshNode() once, so the index must be set before; after
 * a change of mines or zone it has to be called again. The owner's flag is built anew each time,
 * while the double mark and the debug label are made once and reused.
 */
#include "game/scene/mine/XControllerMineSelector.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/mine/XMineManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mine/XUIMineCtrl.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XControllerMineSelector)

bool XControllerMineSelector::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}

void XControllerMineSelector::ready() {
    XController::ready();
    refreshNode();
}

void XControllerMineSelector::notifyClicked() { XUIMineCtrl::create(getindex())->showByDefaultAnim(); }

void XControllerMineSelector::refreshNode() {
    XLSpritePro* sprite = getNodeSpritePro();
    if (!sprite) return;
    sprite->setCurAction(XMineManager::sharedManager()->getMineAction(getindex()), false);
    XCAsObject* mine = XMineManager::sharedManager()->getMineFast(getindex());
    // Where this zone has none, the marks of the zone before must not stay.
    showOwner(mine);
    // A place without a mine counts as not double, and the check for null must come first.
    showDouble(mine && mine->getPropertyInt(XLLocal::localized("是否双倍")) ==
                           XGlobalDefinition::sharedInstance()->getMineDefinition()->getMineModelDouble());
    if (XGameConfig::sharedConfig()->isDebug()) showIndex();
}

void XControllerMineSelector::showOwner(XCAsObject* mine) {
    static constexpr int flagTag = 1;
    // The old flag goes before the early returns, so a mine that has lost its owner does not keep
    // it.
    getNode()->removeChildByTag(flagTag);
    const std::string owner = mine ? mine->getPropertyStdStr(XLLocal::localized("拥有者")) : "";
    if (owner.empty()) return;
    XLGraph* flag = XUILogicManager::getContryGraphEmpty(mine->getPropertyInt(XLLocal::localized("拥有者国家")));
    if (!flag) return;
    // front() needs at least one element, which is why an empty owner has to be ruled out above.
    XLLabelTTF* initial = XLLabelTTF::create(XLStringUtil::splitToOneWord(owner).front());
    initial->setPosition(flag->getContentSize().width / 2, flag->getContentSize().height / 2);
    flag->addChild(initial);
    flag->setPosition(24, 45);
    getNode()->addChild(flag, 0, flagTag);
}

void XControllerMineSelector::showDouble(bool isDouble) {
    if (!_doubleMark) {
        _doubleMark = XLSpritePro::createWithAnimName("tx_kuang");
        getNode()->addChild(_doubleMark);
    }
    _doubleMark->setVisible(isDouble);
    // Stopping first lets a repeated refresh start the animation afresh, and a hidden mark does
    // not go on playing.
    _doubleMark->stopAnimation();
    if (isDouble) _doubleMark->startAnimation();
}

void XControllerMineSelector::showIndex() {
    // Made at the first refresh in debug mode; otherwise the pointer stays null.
    if (!_debugLabel) {
        _debugLabel = XLLabelTTF::create("", 20.0f);
        _debugLabel->setColor(0xff0000);
        getNode()->addChild(_debugLabel);
    }
    _debugLabel->setString(std::to_string(getindex()));
}
