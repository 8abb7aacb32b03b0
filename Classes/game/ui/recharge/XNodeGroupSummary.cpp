/*
 * Drives the group purchase's block of a mall by the server's answers and three countdowns, each
 * with its own scheduled method. The mall calls hide before it asks and handle with the answer,
 * which fills the lines and starts the countdowns that have time left. One that runs out stops
 * itself and has the mall refresh, so that a new answer replaces the old state. The labels and
 * buttons belong to the mall's layout, and the mall is held weakly, so it is checked before use.
 */
#include "game/ui/recharge/XNodeGroupSummary.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/shop/XCGShopDefinition.h"
#include "game/ui/common/pay/RechargeMall.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

static const XCGShopDefinition* shop() { return XGlobalDefinition::sharedInstance()->getShopDefinition(); }

XNodeGroupSummary* XNodeGroupSummary::createIn(XLUIViewController* mall, const Nodes& nodes) {
    auto* summary = make<XNodeGroupSummary>();
    summary->_mall = mall;
    summary->_nodes = nodes;
    nodes.redIcon->setVisible(false);
    // From here on the mall's node keeps the summary alive, and its schedules end with it.
    mall->getXuiNode()->addChild(summary);
    return summary;
}

void XNodeGroupSummary::hide() {
    _nodes.lines.hide();
    setAllVisible({_nodes.lines.labelGroupNum, _nodes.labelNextStart, _nodes.labelNextStartTime}, false);
    // showCreation may have disabled it for the answer before.
    _nodes.buttonMyGroup->setEnabled(true);
}

// ---------------------------------------------------------------- the answer

void XNodeGroupSummary::handle(const XCAsObject& answer) {
    hide();
    _nodes.lines.show(answer);
    const bool isOver = answer.getPropertyBool("本次团购活动已经结束");
    _nodes.labelGroupD->setString(XLLocal::localized(isOver ? "下次团购活动时间" : "本次团购活动时间"));
    _nodes.labelGroupTime->setString(XLLocal::localized_f("%s ~ %s", answer.getPropertyStdStr("团购活动开始时间").c_str(),
                                                          answer.getPropertyStdStr("团购活动结束时间").c_str()));
    // Only lights the icon. An answer without the flag doesn't put it out here; showCreation does
    // that when the player has no group.
    if (answer.getPropertyBool("我的团购是否亮红点")) _nodes.redIcon->setVisible(true);
    showPeriod(answer);
    showValidity(answer.getPropertyInt("充值有效期倒计时"));
    // Comes last because it takes back part of what show and the lines above have set: the call to
    // create a group and the red icon.
    if (!answer.getPropertyBool("hasMyGroupInfo")) showCreation(answer);
}

void XNodeGroupSummary::showPeriod(const XCAsObject& answer) {
    _period = GroupPeriod::read(answer);
    XLLabelTTF* label = _nodes.labelMyGroup6;
    // Neither time left nor a finished group means that there is nothing to say, so the label
    // goes.
    label->setVisible(!_period.leftTime.isOver() || _period.isFinished);
    if (!_period.leftTime.isOver()) return schedule(&XNodeGroupSummary::updateLeftTimeCD, 1);
    if (!_period.isFinished) return;
    label->setString(XLLocal::localized("团购已完成"));
    // The colour tells whether the player's own recharge reaches the group's sum, not whether the
    // group is finished.
    label->setColor(answer.getPropertyInt("我的充值玄币") >= shop()->getGroupMoney() ? groupGreen : groupRed);
}

void XNodeGroupSummary::showValidity(int seconds) {
    _validity = XTickedCountdown(seconds);
    // Three cases: above 0 the countdown starts, at exactly 0 the label is cleared and the mall
    // refreshed at once, and below 0 the label is only cleared.
    if (seconds > 0) return schedule(&XNodeGroupSummary::updateCD, 1);
    _nodes.labelLeftTime->setString("");
    if (seconds == 0 && _mall) _mall->refreshUI();
}

void XNodeGroupSummary::showCreation(const XCAsObject& answer) {
    _nodes.redIcon->setVisible(false);  // it may have lit up while the window of the group that he has left was open
    const bool isBarred = answer.getPropertyBool("无法创建团购提示"), opensLater = answer.getPropertyBool("下次创建团购提示");
    if (!isBarred && !opensLater) return;
    // Both reasons close the way to a new group, so the button is disabled and the call to create
    // one gives way to an explanation.
    _nodes.buttonMyGroup->setEnabled(false);
    _nodes.lines.labelCreate->setVisible(false);
    _nodes.labelNextStart->setVisible(true);
    const auto explain = [label = _nodes.labelNextStart](const char* text) {
        label->setString(XLLocal::localized(text));
        label->setShadowVisible(false);
        // Fitted after the text is set, since the room needed depends on it.
        label->fitInto({200, 60});
    };
    // If a later opening with time left is announced as well, the second explanation replaces this
    // one.
    if (isBarred) explain("可参与团购，暂时无法创建团购");
    if (!opensLater) return;

    const int seconds = answer.getPropertyInt("下次创建团购开启剩余时间");
    _nextCreation = XTickedCountdown(seconds);
    if (seconds == 0 && _mall) _mall->refreshUI();
    // A negative time starts no countdown and leaves the label as it stands so far; 0 has just
    // refreshed the mall and needs none either.
    if (seconds <= 0) return;
    explain("距离下次团购活动开放");
    _nodes.labelNextStartTime->setVisible(true);
    _nodes.labelNextStartTime->setColor(groupRed);
    _nodes.labelNextStartTime->setShadowVisible(false);
    schedule(&XNodeGroupSummary::updateNextStartTimeCD, 1);
}

// ---------------------------------------------------------------- countdowns

void XNodeGroupSummary::updateLeftTimeCD(float) {
    if (_period.tick(_nodes.labelMyGroup6)) return;
    // Stopped before asking, or it would fire again each second until the answer came, and ask
    // each time.
    stopPeriodCountdown();
    // The window of the player's own group, if there is one, is refreshed along with the mall.
    if (XLUIViewController* myGroup = XGroupManager::sharedManager()->getNewMyGroupController()) myGroup->refreshUI();
    askAgain();
}

void XNodeGroupSummary::updateCD(float) {
    if (!_validity.tick()) {
        stopValidityCountdown();
        return askAgain();
    }
    // 3725 seconds read 01:02:05: 3725 / 3600 is 1, 3725 / 60 is 62 and leaves 2, and 3725 % 60 is
    // 5.
    const int left = _validity.getSeconds();
    _nodes.labelLeftTime->setString(XLLocal::text_f("团购充值有效期:%02d:%02d:%02d", left / 3600, left / 60 % 60, left % 60));
}

void XNodeGroupSummary::updateNextStartTimeCD(float) {
    if (_nextCreation.tick()) return _nodes.labelNextStartTime->setString(_nextCreation.getText("剩余:%02d:%02d:%02d"));
    unschedule(&XNodeGroupSummary::updateNextStartTimeCD);
    askAgain();
}

void XNodeGroupSummary::askAgain() {
    // refresh belongs to RechargeMall, while the mall is kept as a view controller, hence the cast
    // across. If the mall is gone or is no RechargeMall, the result is null and nothing is asked.
    if (auto* mall = dynamic_cast<RechargeMall*>(_mall.get())) mall->refresh();
}

// ---------------------------------------------------------------- help

void XNodeGroupSummary::showHelp(Ref* sender) {
    const int money = shop()->getGroupMoney();
    // Each point is localized by itself, so a translation is looked up line by line. The fifth
    // ends with a break, after which the tiers follow.
    const std::string text =
        XLLocal::localized_f("1.参加团购，每人需要充值%d玄币以上;", money) + "\n" +
        XLLocal::localized("2.人数越多，团购奖励将自动升级;") + "\n" +
        XLLocal::localized_f("3.若参加团购后，充值玄币不足%d玄币，将不计入最终团购人数，且无法领取团购奖励;", money) + "\n" +
        XLLocal::localized("4.团购奖励请于“我的团购”中领取(只有领取团购奖励后，才能开始新团购哦)") + "\n" +
        XLLocal::localized("5.团购奖励详情:") + "\n" + GroupSummary::getRewardsHelp();
    XWq3TipNode::showm(sender, text, {370, 260}, -140, -345);
}

void XNodeGroupSummary::showBottomHelp(Ref* sender) {
    const int hours = shop()->getGroupRechargeLimitTime();
    // The same number of hours stands in both paragraphs, so it is passed to each.
    const std::string text =
        XLLocal::localized_f("参加团购之后，充值任意金额，则激活本人的团购充值有效期，有效期为%d小时。请尽量在有效期内完成团购。",
                             hours) +
        "\n" +
        XLLocal::localized_f("特殊情况:团购充值有效期%d小时刚好到期时，正好处于某团购中，则有效期自动延长至该团购完成。"
                             "若中途退出，则团购充值有效金额与有效期都清零重置。",
                             hours);
    XWq3TipNode::showm(sender, text, {300, 170}, 0, 0);
}
