/*
 * Builds the controls that lie over a farm. The shared part creates a left and a right half and
 * the status menu; the player's own farm adds a strip that tells whether sowing or digging is on,
 * and a robbed farm adds a title naming its owner. The base init has to succeed first, because the
 * derived ones reach into _left and _right, which are null until then. The strip's changes go
 * through showMode, which clears what the mode before has left.
 */
#include "game/scene/farm/FarmToolbars.h"

#include "engine/action/Actions.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/XNodePlant_Left.h"
#include "game/ui/farm/XNodePlant_Right.h"
#include "game/ui/status/XMenuStatus.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XToolbarFarm)
XL_REGISTER(XtoolBarPlant)
XL_REGISTER(XtoolBarPlant_Stolen)

bool XToolbarFarm::init() {
    if (!XToolbarPlots::init()) return false;
    _left = XNodePlant_Left::create();
    _right = XNodePlant_Right::create();
    if (!_left || !_right) return false;
    addStatusMenu();
    setAllVisible({_menu->getMenuLeftBottom()}, false);
    _left->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    addChild(_left);
    addBar(_right);
    return true;
}

// ---------------------------------------------------------------- the player's own

bool XtoolBarPlant::init() {
    if (!XToolbarFarm::init()) return false;
    setAllVisible({_left->getText2(), _right->getNext(), _right->getHome()}, false);
    XUILogicManager::sharedManger()->setXtoolBarPlant(this);
    return true;
}

void XtoolBarPlant::showMode(const std::string& text) {
    // The strip and its text share one condition, so ending a mode with an empty text needs no
    // call of its own.
    setAllVisible({_left->getStatuBar(), _left->getStatu()}, !text.empty());
    _left->getStatu()->setString(text);
    // Without this, choosing a second seed would lay its picture over the first one.
    _left->getIcon()->removeAllChildren();
    _left->getSowClick()->setVisible(false);
}

void XtoolBarPlant::addSow(const std::string& seedPicture) {
    constexpr int pictureTag = 101;
    showMode("播种中");
    // Has to follow showMode, which has just hidden this button.
    _left->getSowClick()->setVisible(true);

    XLGraph* picture = XIconCreator::getDefault()->getGraph(seedPicture);
    if (XLGraph* glow = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("u6_jiemian_faguang.png")) {
        glow->setPosition(XLNodeUtil::getPointCenter(picture));
        // Swells to 0.9 and shrinks to 0.7 in turn, 0.8 seconds each way, until the icon's
        // children are removed.
        glow->runAction(RepeatForever::create(Sequence::create(ScaleTo::create(0.8f, 0.9f), ScaleTo::create(0.8f, 0.7f))));
        // Added before the picture at the same depth, so the glow is drawn behind it.
        _left->getIcon()->addChild(glow);
    }
    // Makes the picture three times as high as the strip: a strip of 40 and a picture of 80 give a
    // scale of 1.5.
    picture->setScale(3 * _left->getStatuBar()->getContentSize().height / picture->getContentSize().height);
    picture->setAnchorPoint(XL_LEFT_BOTTOM);
    _left->getIcon()->addChild(picture, 0, pictureTag);
}

void XtoolBarPlant::deleteSow() { showMode(""); }

void XtoolBarPlant::addDelete() { showMode("铲除中"); }

void XtoolBarPlant::removeDelete() { showMode(""); }

void XtoolBarPlant::sow(Ref* sender) { _left->sowClicked(sender); }

// ---------------------------------------------------------------- another player's

bool XtoolBarPlant_Stolen::init() {
    if (!XToolbarFarm::init()) return false;
    hideTopRightMenu();
    setAllVisible({_left->getText4(), _left->getIntegral(), _right->getSowClick(), _right->getDeleteClick()}, false);
    _left->getText3()->setString(XLLocal::localized("暂无武将"));
    addOwnerTitle("%s的农场", XUILogicManager::sharedManger()->getXNodePlant_userNode());
    return true;
}
