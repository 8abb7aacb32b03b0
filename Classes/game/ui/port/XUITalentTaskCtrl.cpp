/*
 * Lists the commissions, shows the selected one in detail, and starts it, collects it or counts
 * down its time. Requests are made in createRequest and carry the row they ask about. Answers to a
 * question or a start come to handleEnd, those to a collection to handle; both pass a refusal to
 * tellRefusal and otherwise redraw through showCommissions. That sets the state, which decides
 * what the button says and whether a countdown runs, and the countdown's end asks the server
 * again. _selected is the row last asked about and _shown the one on display.
 */
#include "game/ui/port/XUITalentTaskCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/talent/TalentRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/purchase/XUIBuyEdictCtrl.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/port/CommissionRewards.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUITalentTaskCtrl)
XL_REGISTER(XUITalentTaskCell)

static void showPicture(Node* holder, int number) {
    XLGraph* picture = commonPicture(number);
    // Leaves before the holder is emptied, so the former picture stays when there is no new one.
    if (!picture) return;
    picture->setAnchorPoint(XL_LEFT_BOTTOM);
    holder->removeAllChildren();
    holder->addChild(picture);
}

bool XUITalentTaskCtrl::init() {
    if (!XUIPanelContoller::init()) return false;
    XTalentManager::sharedManager()->setTalentTaskCtrl(this);
    return true;
}

void XUITalentTaskCtrl::viewDidLoad() {
    _table = createAnswerList(getItemsContainer1(), this, "暂无任务", 40);
    _table->setItems(nullptr, false);  // until the answer it says that there are none
    // Hides the terms, the time and the button, so nothing can be started before the first answer.
    showState(Unknown);
    refresh();
}

// ---------------------------------------------------------------- requests

XActionDefault* XUITalentTaskCtrl::createRequest(bool start) const {
    auto* action = XActionDefault::create<XCRTalentTask>();
    action->request()->setStart(start);
    action->request()->setSelectNum(_selected);
    // _selected may have moved on by the time the answer comes, so the request itself remembers
    // its row for handleEnd.
    action->setTag(_selected);
    return action;
}

void XUITalentTaskCtrl::refresh() {
    XActionDefault* action = createRequest(false);
    action->setOnlyOnStage(this);
    // The last argument handles a failed request: the selection goes back to the commission still
    // on display.
    action->send(this, &XUITalentTaskCtrl::handleEnd, &XUITalentTaskCtrl::returnToShown);
}

// Or the button would speak of one commission and act on another.
void XUITalentTaskCtrl::returnToShown() {
    // With 0 shown and 2 selected, exchange sets _selected to 0 and yields 2, so row 0 is selected
    // again; when both agree nothing happens. As _selected is already back, a click reported by
    // the reselection asks the server nothing.
    if (std::exchange(_selected, _shown) != _shown) _table->selectedItem(objectAt<Ref>(_table->getItems(), _shown), true, true);
}

void XUITalentTaskCtrl::buttonClicked(Ref*) {
    if (_state == Failed)
        XLPostMessage(XLLocal::localized("您的部队战斗失败任务失败，无法获得任务奖励!(战斗记录已发送邮件战报)"), true);
    // The same request goes out in every state, and only the handler differs: a finished
    // commission brings rewards to show, while a waiting or failed one just gets its new state
    // drawn. A failed one is sent too, after its message.
    createRequest(true)->send(this, _state == Done ? &XUITalentTaskCtrl::handle : &XUITalentTaskCtrl::handleEnd);
}

void XUITalentTaskCtrl::handleEnd(XActionDefault* action) {
    XCAsObject* data = action->getData();
    // Stands before tellRefusal, so a closing window neither posts a message nor opens another
    // one.
    if (isHiding()) return;
    if (tellRefusal(data)) return returnToShown();
    _selected = _shown = action->getTag();  // an answer about another one may have been refused meanwhile
    getItemsContainer2()->removeAllChildren();
    getItemsContainer2()->addChild(XNodeTalentTaskShowRewardCtrl::create(data));
    showCommissions(data);
    // Works only after _selected has been set: a click reported for this row then finds its own
    // position there and moves the mark without another request. Otherwise answers and requests
    // could follow each other endlessly.
    _table->selectedItem(objectAt<Ref>(_table->getItems(), _selected), true, true);
}

void XUITalentTaskCtrl::handle(XActionDefault* action) {
    XCAsObject* data = action->getData();
    if (tellRefusal(data)) return;
    // Only this window's own content depends on its being open. The rewards are shown even while
    // it closes.
    if (!isHiding()) showCommissions(data);
    XUITalentTaskRewardCtrl::create(data)->showByDefaultAnim();
    if (const std::string warning = data->getPropertyStdStr("天赋超过警告上限"); !warning.empty()) XLPostMessage(warning, true);
}

// These come as successes, and lead to where the player gets what he lacks.
bool XUITalentTaskCtrl::tellRefusal(const XCAsObject* data) const {
    enum Lack { Level = 1, Tries, Edicts };
    // 1 brings just the message, 2 and 3 also open a window, and any other value, 0 included, lets
    // the caller go on with the answer.
    const int lack = data->getPropertyInt("报错");
    if (lack < Level || lack > Edicts) return false;
    if (lack == Tries) XWindows::open("XUIShortVipController");
    if (lack == Edicts) XUIBuyEdictCtrl::create()->showByDefaultAnim();
    XLPostMessage(data->getPropertyStdStr("message"), true);
    return true;
}

// ---------------------------------------------------------------- what it shows

void XUITalentTaskCtrl::showCommissions(const XCAsObject* data) {
    _table->setItems(rowsOf(data, "天赋任务", "天赋任务属性"), true);
    showPicture(getIcon(), data->getPropertyInt("大图"));
    getLabelDescript()->setString(data->getPropertyStdStr("任务描述"));
    getLabelNum()->setString(XLLocal::localized_f("%d", data->getPropertyInt("任务奖励个数")));
    getEdict()->setString(XLLocal::localized_f("%d", data->getPropertyInt("诏书数")));
    showTerms(data);
    // A number outside the enum matches no case in showState and so looks like Unknown: no terms,
    // no time, no button.
    showState(static_cast<State>(data->getPropertyInt("type")));
    // Reads the state set on the line above. Once a commission no longer runs, the overdue flag is
    // cleared, so the next overdue one is again asked about at once.
    if (_state == Running) startCountdown(data->getPropertyInt("剩余时间"));
    else _isOverdue = false;
}

void XUITalentTaskCtrl::showTerms(const XCAsObject* data) {
    getLabelTime()->setString(XLLocal::localized_f("所需时间：%d小时", data->getPropertyInt("所需时间")));
    getLabelLevel()->setString(XLLocal::localized_f("等级限制：%d级", data->getPropertyInt("等级限制")));
    getLabelTimes()->setString(XLLocal::localized_f("今日还可以执行%d次任务", data->getPropertyInt("天赋委托次数")));
    getLabelMoney()->setString(XLLocal::localized_f("*%d", data->getPropertyInt("每次消耗诏书数")));
}

void XUITalentTaskCtrl::showState(State state) {
    _state = state;
    const std::initializer_list<Node*> terms{getLabelTime(), getLabelLevel(), getLabelTimes(), getLabelMoney(), getIconEdict()};
    for (Node* term : terms) term->setVisible(state == Waiting);
    getLabelLeftTime()->setVisible(state == Running);
    // Running and Unknown have no caption, and the null pointer then hides the button.
    const char* caption = state == Waiting ? "执行任务" : state == Done ? "完成" : state == Failed ? "失败" : nullptr;
    getButton()->setVisible(caption);
    if (caption) getButton()->setString(XLLocal::localized(caption));
}

void XUITalentTaskCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillCell<XUITalentTaskCell>(cell); }

void XUITalentTaskCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    constexpr int markPicture = 823, markTag = 1111;
    _mark.moveTo(cell, commonPicture(markPicture), {1.2f, 1.8f}, markTag);
    const int position = static_cast<int>(cell->getIndex().index);
    // The mark moves with every tap, but only a change of row asks the server: going from 0 to 2
    // does, tapping 2 again does not. _shown waits for the answer.
    if (std::exchange(_selected, position) != position) refresh();
}

// ---------------------------------------------------------------- the countdown

void XUITalentTaskCtrl::startCountdown(int seconds) {
    _countdown = XTickedCountdown(seconds);
    showCountdown();
    // The old timer has to stop first, as the branch that asks at once starts no new one.
    unschedule(&XUITalentTaskCtrl::updateCD);
    // A server that stays behind the clock is asked again at once only the first time, and then with the ticks.
    const bool wasOverdue = std::exchange(_isOverdue, seconds < 1);
    // With 0 seconds left in two answers running, the first finds wasOverdue false and asks
    // immediately; the second finds it true and waits for the timer, which keeps the two sides
    // from asking and answering without pause.
    if (_isOverdue && !wasOverdue) refresh();
    else schedule(&XUITalentTaskCtrl::updateCD, 1);
}

void XUITalentTaskCtrl::showCountdown() {
    constexpr int day = 86400;
    getLabelLeftTime()->setString(localizedTime("任务执行中：剩余时间%02d小时%02d分%02d妙", _countdown.getSeconds() % day));
}

void XUITalentTaskCtrl::updateCD(float) {
    if (_countdown.tick()) return showCountdown();
    // Stopped before asking; if the answer says that the commission still runs, startCountdown
    // schedules it again.
    unschedule(&XUITalentTaskCtrl::updateCD);
    refresh();
}

// ---------------------------------------------------------------- the other buttons

void XUITalentTaskCtrl::buttonAddClicked(Ref*) { XUIBuyEdictCtrl::create()->showByDefaultAnim(); }

void XUITalentTaskCtrl::buttonHelpClicked(Ref* sender) {
    const std::string text =
        XLLocal::localized("1、普通玩家每天可以执行3次天赋委托任务，月卡、周卡玩家每日次数增加2次") + "\n" +
        XLLocal::localized("2、每次执行任务需要消耗道具“诏书”，诏书可用军令兑换，点击页面右上角的+号即可进行兑换");
    XWq3TipNode::showm(sender, text, {350, 150}, -300, 0);
}

void XUITalentTaskCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- a row

void XUITalentTaskCell::loadData(const XCAsObject* row) {
    // Indexed by the server's state number, so the order must stay that of State from Waiting to
    // Failed.
    static constexpr struct {
        const char* text;
        Color3B color;
    } states[] = {{"", {}}, {"进行中", {255, 0, 0}}, {"完成", {0, 255, 0}}, {"失败", {255, 0, 0}}};

    getLabelName()->setString(row->getPropertyStdStr("任务名称"));
    getLabelLevel()->setString(XLLocal::localized_f("%d级", row->getPropertyInt("等级限制")));
    showPicture(getIcon(), row->getPropertyInt("小图"));
    const int state = row->getPropertyInt("任务状态");
    // A number beyond the table leaves the label's text and color untouched.
    if (state < 0 || state >= std::ssize(states)) return;
    getLabelType()->setString(XLLocal::localized(states[state].text));
    getLabelType()->setColor(states[state].color);
}
