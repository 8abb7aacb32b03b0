/*
 * Offers the ways to a stronger army after a defeat and hides those that the battle definition
 * closes at the player's level. Everything works by tag: viewDidLoad hides nodes by the tags in
 * the rules, and btnClick looks up the sender's tag to open a feature. The tags in the layout, the
 * rules and the table of ways must therefore agree.
 */
#include "game/ui/battle/XUIBattleLoseCtrl.h"

#include "game/model/battle/XCGBattleDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/world/XWindows.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIBattleLoseCtrl)

namespace {

constexpr int searchTag = 4, cardTagOffset = 200;
constexpr struct Way {
    int tag;
    XUIControllerCreator::Type feature;
} ways[] = {{0, XUIControllerCreator::HeroEquip},
            {1, XUIControllerCreator::Strengthen},
            {2, XUIControllerCreator::HeroTrain},
            {3, XUIControllerCreator::Formation},
            {5, XUIControllerCreator::Formation}};

// The rules read "10_0,1@30_2": up to level 10 the tags 0 and 1, from there up to level 30 the tag 2.
std::vector<std::string> hiddenTags(const std::string& rules, int level) {
    for (const std::string& rule : XLStringUtil::split(rules, '@')) {
        // The first rule that fits wins, so the limits must ascend. With the rules above, level 10
        // hides 0 and 1, level 11 hides only 2, and level 31 hides nothing.
        if (level <= intAt(rule, '_', 0)) return XLStringUtil::split(textAt(rule, '_', 1), ',');
    }
    return {};
}

}  // namespace

void XUIBattleLoseCtrl::viewDidLoad() {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    const std::string rules = XGlobalDefinition::sharedInstance()->getBattleDefinition()->getBattleLossString();
    for (const std::string& text : hiddenTags(rules, profile ? profile->getLevel() : 0)) {
        const int tag = XLStringUtil::str2int(text);
        // Each advice has a second node 200 higher: tag 3 hides 3 and 203. A tag of 200 or more
        // would hit the partner of another advice.
        if (tag < 0 || tag >= cardTagOffset) continue;
        for (const int each : {tag, tag + cardTagOffset}) {
            if (Node* advice = getXuiNode()->getChildByTag(each)) advice->setVisible(false);
        }
    }
}

void XUIBattleLoseCtrl::btnClick(Ref* sender) {
    const int tag = as<Node>(sender)->getTag();
    if (const Way* way = std::ranges::find(ways, tag, &Way::tag); way != std::end(ways)) {
        XUIControllerCreator::sharedCreator()->show(way->feature, this);
    } else if (tag == searchTag) {
        hideByDefaultAnim();
        if (XLUIViewController* package = XWindows::open("XUIPackageController")) package->setTag(PackageTab::Search);
    }
}
