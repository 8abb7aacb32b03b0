/*
 * Shows the player's VIP level and progress, a list of VIP kinds, and the description and daily
 * reward of the selected one. refresh() sends a query that is answered in handles();
 * buttonGetClicked() sends the same request as a claim, answered in handle(). Both answers pass
 * through showAnswer(), which stores the data of the kinds, refills the list and redraws the
 * figures. A tap on a row is served from that stored data, and asks the server again just for the
 * beginners' kind. _selectedKind ties the details on show to the claim.
 */
#include "game/ui/vip/XUIVipBackgroundController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/recharge/XCGShortVipDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/vip/Benefits.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XUIVipBackgroundController)
XL_REGISTER(XNodeVipLeftCell)

static constexpr int beginnerKind = 0, lastKind = 15;
static constexpr int badgePicture = 851, beginnerPicture = 847, privilegesPicture = 846;

// A null row reads as 0 and so counts as the beginners' kind.
static int kindOf(const XCAsObject* row) { return row ? row->getPropertyInt("序号") : 0; }
static bool hasPictures(int kind) { return kind >= beginnerKind && kind <= lastKind; }

// The picture of a great level, or else its number.
static Node* createLevelMark(int level, int digitHeight) {
    Node* picture = createGreatVipPicture(level);
    // The height applies to digits alone; a great picture gets its fixed scale whatever the caller
    // passes.
    if (!picture) return createVipNumber(level, digitHeight);
    picture->setScale(0.7f);
    return picture;
}

bool XUIVipBackgroundController::init() {
    if (!XUIPanelContoller::init()) return false;
    XGroupManager::sharedManager()->setVipBackgroundController(this);
    return true;
}

void XUIVipBackgroundController::viewDidLoad() {
    _table = XLTableView::createIn(getLeftContainer(), this, "暂无VIP信息");
    _table->getLabelEmpty()->setFontSize(20);
    // Taken before the point first moves. showProgress() works from this value, so repeated
    // answers do not push the point further along.
    _barBeginning = getPoint()->getPositionX();
    getBar()->setVisible(false);
    showActive(true);
    refresh();
}

// ---------------------------------------------------------------- his standing

void XUIVipBackgroundController::refresh() {
    // The table exists only from viewDidLoad() on, and showKinds() uses it unchecked.
    if (!_table || isHiding()) return;
    // The button starts no claim while the query runs; refreshData() enables it again if the kind
    // allows it.
    getButtonGet()->setEnabled(false);
    // showAnswer() only turns this label on, so it has to be turned off here.
    getLabelLeftShow()->setVisible(false);
    auto* action = XActionDefault::create<XCRVipShow>();
    // Kinds begin at 0, so -1 names none and this is a plain query.
    action->request()->setVipType(-1);
    action->setOnlyOnStage(this);
    action->send(this, &XUIVipBackgroundController::handles);
}

bool XUIVipBackgroundController::isBeginner() const {
    return getProfile()->getIsNewHandVip() || getProfile()->getIsNewHandExtend();
}

void XUIVipBackgroundController::handles(XActionDefault* query) {
    const XCAsObject* answer = query->getData();
    showAnswer(*answer);
    // This follows showAnswer(), because the inactive state overwrites the figures written to
    // LabelAlive there. A player of level 0 has nothing to activate and is shown as active.
    showActive(answer->getPropertyInt("玩家当前的vip等级") <= 0 || answer->getPropertyBool("vip是否激活状态激活"));
}

void XUIVipBackgroundController::showAnswer(const XCAsObject& answer) {
    const int recharged = answer.getPropertyInt("玩家目前的充值玄币"), next = answer.getPropertyInt("玩家下一档vip所需玄币");
    const int level = answer.getPropertyInt("玩家当前的vip等级"), preselected = answer.getPropertyInt("selsectNum");
    const bool isBeginner = answer.getPropertyBool("玩家是否是新手vip");

    setDataObj(answer.getPropertyArray("vip数据"));
    showKinds(answer.getPropertyArray("vip种类"), preselected);
    getLabelVip()->setString(level > 0 ? XLLocal::localized_f("VIP%d", level)
                                       : XLLocal::localized(isBeginner ? "新手VIP" : "无"));
    getLabelAlive()->setString(XLLocal::localized_f("%d/%d", recharged, next));
    getLabelNextNeed()->setVisible(!answer.getPropertyBool("玩家是否是顶级vip"));
    // With 300 paid and 500 needed, 200 are missing, and at level 3 the text names VIP4. A
    // negative figure counts as 0.
    const int missing = std::max(next, 0) - std::max(recharged, 0);
    getLabelNextNeed()->setString(XLLocal::localized_f("再充值%d玄币达到VIP%d", missing, std::min(level, lastKind) + 1));
    if (isBeginner && preselected == beginnerKind) {
        getLabelLeftShow()->setVisible(true);
        getLabelLeftShow()->setString(XLLocal::localized("玩家角色在55级前可获得新手VIP特权"));
    }
    showProgress(recharged, answer.getPropertyInt("这一档需要充值玄币"), next);
}

void XUIVipBackgroundController::showProgress(double recharged, double floor, double next) {
    // From 100 to 500, a sum of 300 gives 200 / 400 = 0.5. The doubles keep the fraction, and a
    // next that is not above the floor gives a full bar instead of a division by zero.
    const auto fraction = static_cast<float>(next > floor ? std::clamp((recharged - floor) / (next - floor), 0.0, 1.0) : 1);
    getBar()->setVisible(fraction > 0);
    getBar()->setScaleX(fraction);
    // The content size is the unscaled width: with 200 and a fraction of 0.5 the point stands 100
    // from its beginning.
    getPoint()->setPositionX(_barBeginning + getBar()->getContentSize().width * fraction);
}

void XUIVipBackgroundController::showActive(bool isActive) {
    getButtonAlive()->setVisible(!isActive);
    for (XLGraph* line : {getLine1(), getLine2()}) isActive ? line->setNormalProgram() : line->setGrayProgram();
    if (!isActive) getLabelAlive()->setString(XLLocal::localized("未激活状态"));
}

void XUIVipBackgroundController::buttonAliveClicked(Ref* sender) {
    const int days = XGlobalDefinition::sharedInstance()->getShortVipDefinition()->getVipActivityDays();
    const std::string text =
        XLLocal::localized_f("1、VIP的激活状态：从玩家最后一次充值开始计时，持续%d天内玩家都属于激活状态，"
                             "在持续时间内未充值过，则玩家VIP状态变成未激活状态。",
                             days) +
        "\n" +
        XLLocal::localized(
            "2、在未激活状态，玩家将无法继续享受玩家vip福利。玩家可以充值任意金额，让VIP重新恢复到原来的激活状态。");
    XWq3TipNode::showm(sender, text, {370, 145}, -140, -195);
}

void XUIVipBackgroundController::buttonRechargeClicked(Ref*) {
    XGamePayUtil::sharedUtil()->showPayPanel();
    hideByDefaultAnim();
}

// ---------------------------------------------------------------- the kinds

void XUIVipBackgroundController::showKinds(const Array* kinds, int preselected) {
    // The list would keep the place of its selection, and the button then claim another kind than is shown.
    _table->clearSelection();
    _table->setItems(kinds, true);
    if (preselected != beginnerKind) _table->selectedItem(objectAt<Ref>(kinds, preselected), false, false);
    // Set here too, so that the button claims the kind on show before any row has been tapped.
    _selectedKind = preselected;
    refreshData(preselected);
}

void XUIVipBackgroundController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XNodeVipLeftCell* row = XNodeVipLeftCell::create();
    if (row) row->loadData(as<XCAsObject>(cell->getItem()));
    cell->setContent(row);
}

void XUIVipBackgroundController::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    _selectedKind = kindOf(as<XCAsObject>(cell->getItem()));
    // The exchange returns the kind tapped before, at first -1. For a beginner, tapping 0 asks the
    // server, tapping it again does not, and tapping 3 and then 0 asks once more.
    const bool isAnother = std::exchange(_clickedKind, _selectedKind) != _selectedKind;
    refreshData(_selectedKind);
    if (_selectedKind == beginnerKind && isBeginner() && isAnother) refresh();
}

void XUIVipBackgroundController::refreshData(int kind) {
    const auto* data = objectAt<XCAsObject>(getDataObj(), kind);
    // A kind without an entry gets an empty description and a disabled button.
    showBenefits(getDescriptContainer(), data ? data->getPropertyStdStr("vip描述") : "");
    getButtonGet()->setEnabled(data && data->getPropertyBool("今天的普通vip奖励是否可以领取"));
    showHeader(kind);
}

void XUIVipBackgroundController::showHeader(int kind) {
    // The layout's own pictures leave the window but keep their places, so that the offsets never add up.
    const auto show = [this](XLGraph* place, Node* picture, Vec2 offset) {
        // A substitute takes over the tag of its place, so this removes whichever of the two
        // stands there. Without a picture the layout's own one returns.
        getXuiNode()->removeChildByTag(place->getTag());
        if (!picture) return getXuiNode()->addChild(place);
        picture->setAnchorPoint(place->getAnchorPoint());
        picture->setPosition(place->getPosition() + offset);
        getXuiNode()->addChild(picture, 1, place->getTag());
    };
    show(getIcon1(), hasPictures(kind) ? commonPicture(badgePicture) : nullptr, {});
    if (kind == beginnerKind) return show(getIcon2(), commonPicture(beginnerPicture), {-9, 0});
    show(getIcon2(), hasPictures(kind) ? createLevelMark(kind, 20) : nullptr, {0, isGreatVip(kind) ? 8.0f : 0});
}

// ---------------------------------------------------------------- the reward of the day

void XUIVipBackgroundController::buttonGetClicked(Ref*) {
    auto* action = XActionDefault::create<XCRVipShow>();
    action->request()->setVipType(_selectedKind);
    action->request()->setIsGetReward(true);
    action->setOnlyOnStage(this);
    action->send(this, &XUIVipBackgroundController::handle);
}

void XUIVipBackgroundController::handle(XActionDefault* claim) {
    static constexpr struct {
        const char *key, *line;
    } gains[] = {{"领取银币", "获得%d银币"}, {"领取粮草", "获得%d粮草"}, {"领取军令", "获得%d军令"}, {"领取元宝", "获得%d元宝"}};

    const XCAsObject* answer = claim->getData();
    // The answer to a claim carries the standing as well; redrawing from it also sets the claim
    // button anew.
    showAnswer(*answer);
    std::string text = XLLocal::localized("领取VIP奖励成功!");
    for (const auto& [key, line] : gains) {
        // Amounts of 0 get no line: 500 silver and nothing else adds just one.
        if (const int amount = answer->getPropertyInt(key); amount > 0) text += "\n" + XLLocal::localized_f(line, amount);
    }
    XWq3PopUpLabel::showReward(text);
}

// ---------------------------------------------------------------- one row

void XNodeVipLeftCell::loadData(const XCAsObject* row) {
    static constexpr int selectedPicture = 677;
    if (XLGraph* mark = commonPicture(selectedPicture)) {
        mark->scaleToSize(getContentSize(), false);
        setSelectedNode(mark);
    }

    const int kind = kindOf(row);
    // A kind out of range, such as 16, keeps the layout's placeholders, though its row already has
    // its selection mark.
    if (!hasPictures(kind)) return;
    if (kind == beginnerKind) {
        // No level mark is drawn for the beginners, so the other two places are shifted before the
        // pictures take them over.
        getIcon1()->setPositionX(getIcon1()->getPositionX() + 13);
        getIcon3()->setPositionX(getIcon3()->getPositionX() - 22);
    } else {
        XLNodeUtil::replacePlaceholder<Node>(getIcon2(), createLevelMark(kind, 22));
    }
    XLNodeUtil::replacePlaceholder(getIcon1(), commonPicture(badgePicture));
    XLNodeUtil::replacePlaceholder(getIcon3(), commonPicture(kind == beginnerKind ? beginnerPicture : privilegesPicture));
}
