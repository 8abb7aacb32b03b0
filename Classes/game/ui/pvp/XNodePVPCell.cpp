/*
 * Fills a layout with a lord's data and offers what the cells built on it share: reading a state,
 * showing a name and entering a battle. A derived cell creates its layout and passes it to
 * initWithLayout, which keeps it together with the data. The other helpers rely on both, so they
 * may be called only after it has succeeded.
 */
#include "game/ui/pvp/XNodePVPCell.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/pvp/XUIKingTopSpyCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XNodePVPCell)

static constexpr int attackTag = 10;
static constexpr Vec2 headPosition{45, 80};

bool XNodePVPCell::initWithLayout(XLNode* layout, XCAsObject* target) {
    // Refuses a missing layout or target before anything is stored or added.
    if (!XLNode::init() || !layout || !target) return false;
    _cellNode = layout;
    _targetData = target;
    addChild(layout);
    setContentSize(layout->getContentSize());
    setAnchorPoint(XL_HCENTER_VCENTER);

    if (const char* name = target->getPropertyStr("name"))
        layout->tsetString(Name, XLLocal::localized_f("%s(%d级)", name, target->getPropertyInt("level")));
    if (Node* title = layout->getChildByTag(Title)) title->setVisible(false);
    if (const char* legion = target->getPropertyStr("allianceName")) layout->tsetString(Legion, legion);
    showName(Lord, "lordName");

    const XCUserProfile* profile = XUILogicManager::getUserFast();
    XLMenuItem* attack = layout->tgetXLMenuItem(attackTag, true);
    // Only a target from another country changes the caption; otherwise, or without a profile, the
    // layout's own stays.
    if (attack && profile && getTargetCountry() != profile->getCountry()) attack->setString(XLLocal::localized("征讨"));

    XLGraph* head = XUILogicManager::getKingGraph(target->getPropertyInt("icon"));
    head->setPosition(headPosition);
    layout->addChild(head);
    showVipBadge(layout, target->getPropertyInt("玩家的vip状态"));
    return true;
}

// Gives -1 for a missing state, so that it differs from a state of 0.
int XNodePVPCell::getStatus(const char* key) const {
    Ref* status = _targetData->getProperty(key);
    return status ? asInt(status) : -1;
}

void XNodePVPCell::showName(Label label, const char* key) {
    const char* name = _targetData->getPropertyStr(key);
    // A missing name is written out as none, whereas a missing legion above leaves the layout's
    // text.
    _cellNode->tsetString(label, name ? name : XLLocal::localized("无"));
}

void XNodePVPCell::enterBattle() const { XBattleEntry::enterBattleFromWorld(getTargetUid(), getTargetCountry(), true); }

void XNodePVPCell::startHandleCheckS(XCAsObject* answer) {
    // If the card cannot be created from the answer, nothing is shown.
    if (auto* card = XUIKingTopSpyCtrl::create(answer)) card->showByDefaultAnim();
}
