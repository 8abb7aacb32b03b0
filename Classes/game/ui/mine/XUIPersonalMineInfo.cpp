/*
 * Fills the start windows for silver, rainbow and gem mines from the settings. The silver window
 * parses the offers into hours and labels and remembers the chosen duration; the rainbow window
 * builds on that and adds tokens and gold. Labels and markers are found by a first tag plus the
 * index of the duration, so layout tags and settings must keep the same order.
 */
#include "game/ui/mine/XUIPersonalMineInfo.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIPersonalMineInfo)
XL_REGISTER(XUIPersonalMineInfoRainbow)
XL_REGISTER(XUIPersonalMineInfoInlay)

// Each of the first duration; the others follow.
static constexpr int silverTag = 1, goldTag = 11, tokenTag = 21, hoursTag = 50;

static const XCGUserProfileDefinition* settings() { return XGlobalDefinition::sharedInstance()->getUserProfileDefinition(); }

// ---------------------------------------------------------------- silver

XUIMineStartPanel::Texts XUIPersonalMineInfo::getTexts() const {
    return {"私人矿区", "开采的时长不同产出的银币数量也不相同。开采结束需要及时地手动“收获”奖励。"};
}

void XUIPersonalMineInfo::viewDidLoad() {
    XUIMineStartPanel::viewDidLoad();
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const bool isAdvanced = profile && profile->getLevel() > settings()->getPersonalMineSearchLevelUp();
    // The setting holds two lists parted by '|'. The second is for players strictly above the
    // level; a missing profile gets the first.
    const std::string offers = textAt(settings()->getPersonalMineTimeAndReward(), '|', isAdvanced ? 1 : 0);
    for (int i = 0; i < durations; ++i) {
        const std::string offer = textAt(offers, ',', i);
        // An offer reads hours, colon, silver: "4:200000" gives 4 hours and 20 in units of ten
        // thousand. The limit keeps the later conversion to minutes small, while the label shows
        // the text as configured.
        _hours[i] = std::clamp(intAt(offer, ':', 0), 0, 1000);
        getXuiNode()->tsetString(hoursTag + i, textAt(offer, ':', 0) + "小时");
        getXuiNode()->tsetString(silverTag + i, XLLocal::localized_f("%d万", intAt(offer, ':', 1) / 10000));
    }
    // The first duration is chosen from the start, so a request has a valid one even if none is
    // tapped.
    choose(0);
}

void XUIPersonalMineInfo::choose(int duration) {
    _chosen = duration;
    // Exactly one marker is visible, the one at the chosen index.
    for (int i = 0; i < durations; ++i) getXuiNode()->getChildByTag(getFirstMarkerTag() + i)->setVisible(i == duration);
}

void XUIPersonalMineInfo::oneHoursClicked(Ref*) { choose(0); }
void XUIPersonalMineInfo::twoHoursClicked(Ref*) { choose(1); }
void XUIPersonalMineInfo::fourHoursClicked(Ref*) { choose(2); }
void XUIPersonalMineInfo::eightHoursClicked(Ref*) { choose(3); }

// Sends the index of the duration, 0 to 3, not its hours.
void XUIPersonalMineInfo::fillRequest(XCRStartPersonalMine* request) const { request->setMineTime(_chosen); }

// ---------------------------------------------------------------- rainbow

XUIMineStartPanel::Texts XUIPersonalMineInfoRainbow::getTexts() const {
    return {"私人彩虹矿", "每两个矿中出现一个彩虹矿，彩虹矿不仅可以收获银币，还能收获军令和元宝，奖励有几率被偷取。"};
}

void XUIPersonalMineInfoRainbow::viewDidLoad() {
    // Has to run first, since it reads the hours and marks the first duration.
    XUIPersonalMineInfo::viewDidLoad();
    for (int i = 0; i < durations; ++i) {
        // Fields 1 and 2 are used, tokens before gold: "8:2:5" shows 2 tokens and 5 gold.
        const std::string extras = textAt(settings()->getRainbowPersonalMineTimeAndReward(), ',', i);
        getXuiNode()->tsetString(tokenTag + i, textAt(extras, ':', 1));
        getXuiNode()->tsetString(goldTag + i, textAt(extras, ':', 2));
    }
}

void XUIPersonalMineInfoRainbow::fillRequest(XCRStartPersonalMine* request) const {
    // Minutes here, unlike the index that the silver mine sends: 4 hours become 240.
    request->setMineTime(getChosenHours() * 60);
    request->setIsRainbow(true);
}

// ---------------------------------------------------------------- gems

XUIMineStartPanel::Texts XUIPersonalMineInfoInlay::getTexts() const {
    return {"私人宝石矿",
            "玩家积极采矿，就可以经常挖出宝石矿，宝石矿有随机产出一个低级免疫或者辅助宝石，宝石只有一颗，请及时收取，"
            "被别人挖走就没啦！！！"};
}

void XUIPersonalMineInfoInlay::viewDidLoad() {
    // Goes straight to the start window's loading, so no offers are parsed here; the single
    // duration comes from its own setting.
    XUIMineStartPanel::viewDidLoad();
    getLabelTime()->setString(XLLocal::localized_f("%d小时", settings()->getInlaybowPersonalMineTime()));
}
