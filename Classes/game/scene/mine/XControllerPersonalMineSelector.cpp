/*
 * Decides what a tap on a private mine does, for its owner and for a visitor. In both cases the
 * base hands the record to tapped(), which goes by the mine's status and sends a counted request
 * for a finished one. The answer's handler throws coins, floats a text and has the plots reloaded
 * through tellResult(). Both handlers read amounts or counts from the record held at that moment,
 * so its age matters.
 */
#include "game/scene/mine/XControllerPersonalMineSelector.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "game/scene/plots/XScenePlots.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mine/XUIPersonalMineInMining.h"
#include "game/ui/mine/XUIPersonalMineInfo.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XControllerPersonalMineSelector)
XL_REGISTER(XControllerPersonalMineSelector_Stolen)

static constexpr const char* coinSound = "yx_zhengshou.mp3";

// ---------------------------------------------------------------- the player's own

void XControllerPersonalMineSelector::showState(const XCPersonalMine& mine) {
    // An idle mine that is not open gets no new text here and keeps the one it has.
    if (mine.getStatus() == MineStatus::Idle && mine.getIsShow()) showText(XLLocal::localized("可开采"));
    if (mine.getStatus() != MineStatus::Finished) return;
    showMarks(mine.getStolenCount());
    showText(XLLocal::localized("待收获"));
}

static XLUIViewController* createStartWindow(const XCPersonalMine& mine, int index) {
    if (mine.getIsRainbow()) return XUIPersonalMineInfoRainbow::create(index);
    if (mine.getIsInlaybow()) return XUIPersonalMineInfoInlay::create(index);
    return XUIPersonalMineInfo::create(index);
}

void XControllerPersonalMineSelector::tapped(XCPersonalMine* mine) {
    // Covers both a mine that is not open and one whose record has not come yet, so the switch
    // below can rely on the record.
    if (!mine || !mine->getIsShow()) return XLPostMessage(XLLocal::localized("开通周卡、月卡、VIP可增加个人矿个数噢~"));
    switch (mine->getStatus()) {
        case MineStatus::Idle: return createStartWindow(*mine, getindex())->showByDefaultAnim();
        case MineStatus::Mining: return XUIPersonalMineInMining::create(mine)->showByDefaultAnim();
        case MineStatus::Finished: return harvest();
    }
}

// The answer does not say how much there was, and thieves may have come since the mines were loaded. Their state travels in the
// same call, ahead of it.
void XControllerPersonalMineSelector::harvest() {
    // Has to come before the harvest request. If the loaded record says 500 silver and a thief has
    // since taken 50, the text tells of 450 with this reload and of 500 without it.
    getPlotScene()->reload();
    auto* action = XActionDefault::create<XCRHarvestPersonalMine>();
    action->request()->setMineId(getindex());
    sendCounted(action, this, &XControllerPersonalMineSelector::harvestServiceFinished,
                &XControllerPersonalMineSelector::showRecord);
}

static std::string harvestText(const XCPersonalMine& mine, const std::string& gem) {
    // What thieves took is subtracted: 500 silver with 120 stolen gives 380. Gold and tokens of a
    // rainbow mine are reckoned the same way below.
    const int silver = mine.getMoney() - mine.getStolenMoney();
    if (mine.getIsInlaybow()) return XLLocal::localized_f("恭喜您获得%s", gem.c_str());
    if (!mine.getIsRainbow()) return XLLocal::localized_f("获得%d银币", silver);
    return XLLocal::localized_f("获得%d银币\n       %d元宝\n       %d军令", silver, mine.getGold() - mine.getStolenGold(),
                                mine.getToken() - mine.getStolenToken());
}

void XControllerPersonalMineSelector::harvestServiceFinished(XActionDefault* answer) {
    constexpr float fadeSeconds = 7;
    const XCPersonalMine& mine = *getMine();
    // The gem's name comes from the answer, because fillRecord() puts none into the record.
    const std::string gem = answer->getData()->getPropertyStdStr("宝石矿获得宝石名字");
    hideMarks();
    // An inlay mine without a gem's name has been robbed of it. No coin flies and no sound plays,
    // but the plots are still reloaded.
    if (mine.getIsInlaybow() && gem.empty()) return tellResult(XLLocal::localized("您的宝石矿已经被人挖走啦！"), fadeSeconds);

    throwCoin(silverPicture, Left);
    // A rainbow mine throws silver, a token and gold, the three yields that harvestText() lists;
    // the other kinds throw three silver coins.
    throwCoin(mine.getIsRainbow() ? tokenPicture : silverPicture, Middle);
    throwCoin(mine.getIsRainbow() ? goldPicture : silverPicture, Right);
    XSoundEngine::playEffect(coinSound);
    tellResult(harvestText(mine, gem), fadeSeconds);
}

// ---------------------------------------------------------------- another player's

// Until the answer has said that it is open.
void XControllerPersonalMineSelector_Stolen::ready() {
    XControllerMinePlot::ready();
    // Must follow the base's ready(), so that nothing done there can enable the plot again. open()
    // does that later.
    setEnabled(false);
}

const char* XControllerPersonalMineSelector_Stolen::whyNotRob(const XCPersonalMine& finished) {
    // With 3 thefts a mine can still be robbed, with 4 it can't. The reasons are returned
    // untranslated, and tapped() localizes them.
    if (finished.getStolenCount() >= mostThefts) return "该矿已经被偷光啦~";
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    for (const XCAsObject* theft : objectsOf<XCAsObject>(finished.getStolenRecords())) {
        // A player may rob a mine once: his own id among the thieves rules it out. Without a
        // profile the number of thefts alone decides.
        if (profile && theft->getPropertyStdStr("thiefId") == profile->getUid()) return "您已经偷过该矿啦~";
    }
    return nullptr;
}

void XControllerPersonalMineSelector_Stolen::showState(const XCPersonalMine& mine) {
    if (!mine.getIsShow()) return;
    if (mine.getStatus() == MineStatus::Idle) showText(XLLocal::localized("未开采"));
    if (mine.getStatus() != MineStatus::Finished) return;
    showMarks(mine.getStolenCount());
    // The label uses the same test as tapped(), so for one record it agrees with what a tap will
    // do.
    if (whyNotRob(mine)) showText(XLLocal::localized("不可摸金"), {205, 201, 201});
    else showText(XLLocal::localized("可摸金"));
}

void XControllerPersonalMineSelector_Stolen::tapped(XCPersonalMine* mine) {
    if (!mine || !mine->getIsShow()) return;
    if (mine->getStatus() == MineStatus::Idle) return XLPostMessage(XLLocal::localized("该矿还没有被开采哦~"));
    if (mine->getStatus() == MineStatus::Mining) return XLPostMessage(XLLocal::localized("该矿还在开采中别着急~"));
    // whyNotRob() expects a finished mine, so a status unknown here ends silently.
    if (mine->getStatus() != MineStatus::Finished) return;
    if (const char* reason = whyNotRob(*mine)) return XLPostMessage(XLLocal::localized(reason));

    auto* action = XActionDefault::create<XCRStolenPersonalMine>();
    action->request()->setMineId(getindex());
    action->request()->setVictimId(getPlotScene()->getOwnerUid());
    sendCounted(action, this, &XControllerPersonalMineSelector_Stolen::stolenServiceFinished,
                &XControllerPersonalMineSelector_Stolen::showRecord);
}

static std::string lootText(const XCAsObject& loot) {
    const std::string gem = loot.getPropertyStdStr("inlay");
    // A gem stands alone: when there is one, silver, gold and tokens are not mentioned.
    if (!gem.empty()) return XLLocal::localized_f("恭喜您挖到一个%s", gem.c_str());
    std::string text = "挖到" + std::to_string(loot.getPropertyInt("stolenMoneyCount")) + "银币";
    for (const auto& [key, name] : {std::pair{"stolenGoldCount", "元宝"}, {"stolenTokenCount", "军令"}}) {
        // Silver is named even when it is 0, the others when they are not. 30 silver, no gold and
        // 2 tokens give two lines, "挖到30银币" and "2军令".
        if (const int amount = loot.getPropertyInt(key)) text += "\n      " + std::to_string(amount) + name;
    }
    return text;
}

void XControllerPersonalMineSelector_Stolen::stolenServiceFinished(XActionDefault* answer) {
    // The record dates from before this theft, so one is added: 2 known thefts show 3 grey marks.
    // Capping first keeps a huge count from overflowing, and the highest result, 5, just greys all
    // four.
    showMarks(std::min(getMine()->getStolenCount(), mostThefts) + 1);
    throwCoin(silverPicture, Right);
    XSoundEngine::playEffect(coinSound);
    // This must come last, since it starts the reload that replaces the count used above.
    tellResult(lootText(*answer->getData()), 5);
}
