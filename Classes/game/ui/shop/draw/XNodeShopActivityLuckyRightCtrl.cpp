/*
 * Shows a ring of prizes and plays a draw on it. A paid draw goes from ask over bindConfirm to
 * sendDraw, a free one straight to sendDraw, and handle takes the answer. handle hides the offers,
 * stores the prizes and the path of the light, and starts runAct and runAct2, which schedule each
 * other to put the light on and off. At the end of the path showResult opens the dialog, whose
 * closing refreshes the tab. Until then the countdown must not replace the panel: _awaitsAnswer
 * holds it back before the answer, and handle stops it for the spin.
 */
#include "game/ui/shop/draw/XNodeShopActivityLuckyRightCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "game/ui/shop/draw/DrawParts.h"
#include "game/ui/shop/draw/DropDialogs.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeShopActivityLuckyRightCtrl)

// The frames of the sectors are tagged from 0.
static constexpr int maxSectors = 16, firstPictureTag = 100, firstTextTag = 200;
// hideOffers hides this whole range of tags, so whatever should stay during the spin needs a tag
// outside it.
static constexpr int singlePriceTag = 1000, fivefoldPriceTag = 1003, lastOfferTag = 1010;
// The slot is added to both: slot 2 has its picture at 2002 and its text at 3002.
static constexpr int firstResultTag = 2000, firstResultTextTag = 3000;
static constexpr int lightPicture = 830, lightTag = 10000;
// A step is shorter than a frame at 60 frames a second, about 0.0167 seconds, so the frame rate
// sets the pace of the running light.
static constexpr float stepSeconds = 0.0029f, stopSeconds = 1;
static constexpr int red = 0xFF0000, green = 0x00FF00;

static int singlePrice() { return XGlobalDefinition::sharedInstance()->getShopDefinition()->getOneLuckeyDrawXuanbi(); }
static int fivefoldPrice() { return XGlobalDefinition::sharedInstance()->getShopDefinition()->getMoreLuckeyDrawXuanbi(); }

static bool canWinHero(const std::string& id) {
    constexpr int everyCountry = 3;
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    const auto* spec = goodsSpec<XCIHero>(id);
    // A hero of country 3 passes for every player, one of country 1 just for players of country 1.
    // An unknown hero or a missing profile counts as not winnable.
    if (!spec || !profile || (spec->getCountry() != profile->getCountry() && spec->getCountry() != everyCountry)) return false;
    for (Ref* item : *profile->getPHeros()->getSource()) {
        auto* hero = as<XCPHero>(item);
        if (hero && hero->getItemSpec() == spec) return false;
    }
    return true;
}

// What a sector shows, written as a prize that was won. A hero's sector names others for the player who cannot win him.
static std::string entryOf(const XCAsObject* prize) {
    const std::string goods = prize->getPropertyStdStr("goods");
    const LuckyPrize::Kind kind = LuckyPrize(goods).getKind();
    if (kind == LuckyPrize::Talent) {
        const std::string show = prize->getPropertyStdStr("talentShow");
        // Puts the parts where LuckyPrize expects quality, type and picture: "紫@2001@x@1" becomes
        // "Talent&&&紫&&1&2001". The name stays empty, since showSector writes it from goodsName.
        return "Talent&&&" + textAt(show, '@', 0) + "&&" + textAt(show, '@', 3) + "&" + textAt(show, '@', 1);
    }
    if (kind != LuckyPrize::Hero) return textAt(goods, '@', 0);
    for (const std::string& candidate : XLStringUtil::split(goods, '@')) {
        // The candidates are tried in their order, and a piece of equipment ends the search even
        // if a winnable hero follows.
        if (LuckyPrize(candidate).getKind() == LuckyPrize::Equip || canWinHero(candidate)) return candidate;
    }
    return "";
}

// "Again" takes a stop of the light but no slot among the results.
static bool isKept(const std::string& entry) { return LuckyPrize(entry).getKind() != LuckyPrize::Again; }

bool XNodeShopActivityLuckyRightCtrl::init(XCAsObject* data) {
    if (!data || !XNodeProfilePage::init()) return false;
    XGroupManager::sharedManager()->setShopActivityLuckyRightCtrl(this);
    profileChanged();
    getLabelTime()->setVisible(false);
    // Sets _countdown, which refreshUI reads to decide whether to start the timer, so it has to
    // come first.
    showFreeDraws(data);
    refreshUI(XNodeShopActivityCtrl::goodsOf(data, "luckeyDraw"));
    return true;
}

void XNodeShopActivityLuckyRightCtrl::profileChanged() {
    getXuiNode()->tgetXLLabelTTF(singlePriceTag)->setString(XLLocal::localized_f("购买%d战功", singlePrice()));
    getXuiNode()->tgetXLLabelTTF(fivefoldPriceTag)->setString(XLLocal::localized_f("购买%d战功", fivefoldPrice()));
}

void XNodeShopActivityLuckyRightCtrl::showFreeDraws(const XCAsObject* answer) {
    const int left = answer->getPropertyInt("剩余免费抽奖次数");
    getLabelTimes()->setString(XLLocal::localized_f("%d次", left));
    getLabelTimes()->setColor(left < 1 ? red : green);
    getButtonFree()->setEnabled(left >= 1);
    _countdown = XNodeShopActivityCtrl::countdownIn(answer, "下次免费抽奖剩余时间");
}

void XNodeShopActivityLuckyRightCtrl::refreshUI(const Array* prizes) {
    for (int sector = 0; sector < maxSectors; ++sector) {
        const auto* prize = objectAt<XCAsObject>(prizes, sector);
        // The first missing prize ends the ring, and the sectors after it stay as the layout has
        // them.
        if (!prize) return;
        showSector(sector, prize);
        if (!_countdown.isOver()) schedule(&XNodeShopActivityLuckyRightCtrl::updateCD, 1);
    }
}

void XNodeShopActivityLuckyRightCtrl::showSector(int sector, const XCAsObject* prize) {
    const LuckyPrize shown(entryOf(prize));
    XLLabelTTF* label = getXuiNode()->tgetXLLabelTTF(firstTextTag + sector);
    shown.show(getXuiNode()->getChildByTag(firstPictureTag + sector), label);
    const std::string name = prize->getPropertyStdStr("goodsName");
    // Follows show, which gets the same label. The name of a resource is localized, that of a
    // talent is taken as it comes.
    if (shown.getKind() == LuckyPrize::Resource) label->setString(XLLocal::localized(name));
    if (shown.getKind() == LuckyPrize::Talent) label->setString(name);
    if (prize->getPropertyInt("show") == 1) addGlow(getXuiNode()->getChildByTag(sector), "ui_texiao_choujiang");
}

void XNodeShopActivityLuckyRightCtrl::updateCD(float) {
    getLabelTime()->setVisible(true);
    getLabelTime()->setColor(_countdown.isOver() ? green : red);
    if (_countdown.tick()) return getLabelTime()->setString(_countdown.getText("%02d:%02d:%02d"));
    if (_awaitsAnswer) return;  // the tab would replace this panel under the question, or in the middle of the spin
    getLabelTime()->setString(XLLocal::localized("00:00"));
    // Reached when no answer is pending. Until then the timer keeps running, and each second tries
    // again.
    unschedule(&XNodeShopActivityLuckyRightCtrl::updateCD);
    refreshActivities();
}

// ---------------------------------------------------------------- drawing

void XNodeShopActivityLuckyRightCtrl::buttonFreeClicked(Ref*) { sendDraw(Free); }

void XNodeShopActivityLuckyRightCtrl::buttonOneClicked(Ref*) { ask(Single); }

void XNodeShopActivityLuckyRightCtrl::buttonMoreClicked(Ref*) { ask(Fivefold); }

// For the paid kinds: the handlers pass just Single and Fivefold to ask.
int XNodeShopActivityLuckyRightCtrl::priceOf(Draw kind) { return kind == Single ? singlePrice() : fivefoldPrice(); }

void XNodeShopActivityLuckyRightCtrl::ask(Draw kind) {
    _asked = kind;
    // The price that the question names, kept so that bindConfirm can compare it with the one
    // valid at the answer.
    _askedPrice = priceOf(kind);
    _awaitsAnswer = true;
    XLPostConfirm(XLLocal::localized_f("是否花费%d玄币,购买%d战功？", _askedPrice, _askedPrice),
                  {this, &XNodeShopActivityLuckyRightCtrl::bindConfirm}, -1);
}

// A panel that has been replaced would show nothing of the draw. He is asked again when the price has changed meanwhile.
void XNodeShopActivityLuckyRightCtrl::bindConfirm(bool yes) {
    _awaitsAnswer = false;
    if (!yes || !isOnStage()) return;
    if (priceOf(_asked) != _askedPrice) ask(_asked);
    else sendDraw(_asked);
}

void XNodeShopActivityLuckyRightCtrl::sendDraw(Draw kind) {
    auto* action = XActionDefault::create<XCRShopLuckey>();
    // The number of the enum is sent: 0 free, 1 single, 2 fivefold.
    action->request()->setType(kind);
    action->setOnlyOnStage(this);
    _awaitsAnswer = true;
    action->sendForOutcome(this, [this, action, kind] {
        // Cleared before the outcome is looked at, or after a refusal the end of the countdown
        // could no longer refresh the tab.
        _awaitsAnswer = false;
        if (action->isRefused()) return;
        // Who comes back after an error, or in the middle of the spin, finds what is still free.
        if (auto* tab = XGroupManager::sharedManager()->getShopActivityCtrl()) tab->forgetAnswer();
        if (action->isSuccessed()) handle(action->getData(), kind);
    });
}

void XNodeShopActivityLuckyRightCtrl::handle(const XCAsObject* answer, Draw kind) {
    hideOffers();
    // The end of the wait would let the tab replace this panel in the middle of the spin.
    unschedule(&XNodeShopActivityLuckyRightCtrl::updateCD);
    showFreeDraws(answer);

    _kind = kind;
    _prizes = XLStringUtil::split(answer->getPropertyStdStr("奖品"), '@');
    _glowText = answer->getPropertyStdStr("有几项奖品要特别发光");
    const int sectors = answer->getPropertyInt("有几项奖品");
    std::vector<int> stops;
    for (const std::string& stop : XLStringUtil::split(answer->getPropertyStdStr("幸运抽奖结果"), '@'))
        stops.push_back(XLStringUtil::str2int(stop));
    // The prizes are won already, so an answer that does not fit the ring still gets its dialog,
    // just without the light.
    if (!canSpin(sectors, stops)) return showResult();
    _path = spinPath(sectors, stops);
    _step = _nextPrize = 0;
    _nextSlot = 0;
    schedule(&XNodeShopActivityLuckyRightCtrl::runAct, stepSeconds);
}

// They share their place with the prizes of the spin.
void XNodeShopActivityLuckyRightCtrl::hideOffers() {
    for (int tag = singlePriceTag; tag <= lastOfferTag; ++tag) setAllVisible({getXuiNode()->getChildByTag(tag)}, false);
    setAllVisible({getButtonFree(), getButtonOne(), getButtonMore()}, false);
}

// ---------------------------------------------------------------- the spin

bool XNodeShopActivityLuckyRightCtrl::canSpin(int sectors, const std::vector<int>& stops) const {
    // Each test protects a later step. With one sector every step would look like a stop to
    // runAct, a stop outside the ring would keep spinPath looping forever, and showNextPrize takes
    // one prize for each stop. The kept prizes have to fit the five slots.
    return sectors >= 2 && sectors <= maxSectors && !stops.empty() && _prizes.size() >= stops.size() &&
           std::ranges::all_of(stops, [&](int stop) { return stop >= 0 && stop < sectors; }) &&
           std::ranges::count_if(_prizes, isKept) <= XUIDropCtrl::slots;
}

std::vector<int> XNodeShopActivityLuckyRightCtrl::spinPath(int sectors, const std::vector<int>& stops) {
    std::vector<int> path;
    // With 4 sectors and the stops 2 and 2 the path is 0 1 2 3 0 1 2 3, then 0 1 2 2, then 3 0 1 2
    // 2.
    for (int step = 0; step < 2 * sectors; ++step) path.push_back(step % sectors);
    for (int stop : stops) {
        // Moves at least once before comparing, so the same stop twice in a row costs a full round
        // instead of standing still.
        do path.push_back((path.back() + 1) % sectors);
        while (path.back() != stop);
        path.push_back(stop);
    }
    return path;
}

void XNodeShopActivityLuckyRightCtrl::runAct(float) {
    // A scheduled method repeats, so each half of a step takes itself off and schedules the other.
    unschedule(&XNodeShopActivityLuckyRightCtrl::runAct);
    Node* frame = getXuiNode()->getChildByTag(_path[_step]);
    XLGraph* light = commonPicture(lightPicture);
    light->setPosition(XLNodeUtil::getPointCenter(frame));
    frame->addChild(light, 1, lightTag);
    _light = light;

    // A sector equal to the one before marks a stop, which spinPath produces by writing it twice.
    // The first step has none before it.
    const bool isStop = _step > 0 && _path[_step] == _path[_step - 1];
    if (isStop) showNextPrize();
    schedule(&XNodeShopActivityLuckyRightCtrl::runAct2, isStop ? stopSeconds : stepSeconds);
}

void XNodeShopActivityLuckyRightCtrl::runAct2(float) {
    unschedule(&XNodeShopActivityLuckyRightCtrl::runAct2);
    // The light is held weakly, so one that has gone with its frame is skipped.
    if (_light) _light->removeFromParent();
    if (++_step < _path.size()) schedule(&XNodeShopActivityLuckyRightCtrl::runAct, stepSeconds);
    else showResult();
}

void XNodeShopActivityLuckyRightCtrl::showNextPrize() {
    // The prize is used up before its kind is tested, so that "again" keeps prizes and stops in
    // step.
    const LuckyPrize prize(_prizes[_nextPrize++]);
    if (prize.getKind() == LuckyPrize::Again) return;
    // Five draws fill the slots from the left without gaps for "again", any other kind uses the
    // middle one.
    const int slot = _kind == Fivefold ? _nextSlot++ : XUIDropCtrl::middleSlot;
    prize.show(getXuiNode()->getChildByTag(firstResultTag + slot), getXuiNode()->tgetXLLabelTTF(firstResultTextTag + slot));
}

void XNodeShopActivityLuckyRightCtrl::showResult() {
    std::vector<std::string> keys, texts;
    for (const std::string& entry : _prizes) {
        // Keys and texts leave out the same entries, so an index means the same prize in both. The
        // dialog compares the glow positions with this shortened list.
        if (!isKept(entry)) continue;
        keys.push_back(LuckyPrize(entry).getKey());
        texts.push_back(LuckyPrize(entry).getText());
    }
    // Opened even when no prize was kept: the offers are hidden by now, and closing the dialog is
    // what brings a new panel.
    if (auto* dialog = XUIShopActivityLuckeyDropCtrl::create(keys, texts, _glowText)) dialog->showByDefaultAnim();
}
