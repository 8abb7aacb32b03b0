/*
 * Draws a private mine and leaves the meaning of a tap to the subclass. ready() builds the label,
 * the coin marks and the sparks once; showRecord() then sets them from the record, with a
 * countdown for a mine in work and showState() for the rest. The end of the countdown sends a
 * request through the scene. Subclasses report a harvest or theft with throwCoin() and
 * tellResult(), which reloads the plots.
 */
#include "game/scene/mine/XControllerMinePlot.h"

#include "engine/action/Actions.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "game/scene/plots/XScenePlots.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "xlib/sprite/XLFrameAction.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XControllerMinePlot)

static constexpr int sparksTag = 6, labelTag = 20, lockTag = 10000;

void XControllerMinePlot::ready() {
    XControllerPlot::ready();
    _stateLabel = XLLabelTTF::create("");
    _stateLabel->setExactFontSize(18);
    _stateLabel->setPosition(0, -25);
    getNode()->addChild(_stateLabel, 0, labelTag);
    // For a mine that is closed and idle neither subclass writes a text in showState(), so this
    // one stays from the start.
    showText(XLLocal::localized("未开启"), {76, 34, 14});

    // The marks get the tags 1 to 4 and stand at x = -25, -10, 5 and 20. showMarks() relies on
    // these tags, so the other children need tags outside that range.
    for (int tag = 1; XLGraph * &mark : _marks) {
        mark = commonPicture(silverPicture);
        mark->setPosition(static_cast<float>(15 * tag - 40), 35);
        getNode()->addChild(mark, 0, tag++);
    }
    hideMarks();

    XLSpritePro* sparks = XLSpritePro::createWithAnimName("fb_huoxing");
    sparks->startAnimation();
    sparks->runAction(FadeIn::create(1));
    sparks->setVisible(false);
    getNode()->addChild(sparks, 0, sparksTag);
    _sparks = sparks;
}

void XControllerMinePlot::open() {
    getNodeSprite()->setCurAction(silverLook, false);
    // This also enables the plots of another player, which their ready() has disabled.
    setEnabled(true);
}

void XControllerMinePlot::notifyClicked() {
    if (!isRequestInFlight()) tapped(getMine());
}

// ---------------------------------------------------------------- how it looks

void XControllerMinePlot::showRecord() {
    // Needs a record, so it must not be called before the first answer.
    const XCPersonalMine& mine = *getMine();
    const bool isOpen = mine.getIsShow(), isWorked = isOpen && mine.getStatus() == MineStatus::Mining;
    // A mine marked both inlay and rainbow gets gemLook. While it is closed it looks like silver,
    // whatever its kind.
    const int look = mine.getIsInlaybow() ? gemLook : mine.getIsRainbow() ? rainbowLook : silverLook;
    getNodeSprite()->setCurAction(isOpen ? look : silverLook, false);
    // Marks from an earlier state must go first; showState() brings them back for a finished mine.
    hideMarks();
    showLock(!isOpen);
    _sparks->setVisible(isWorked);
    // The first tick is made by hand, so the label shows the remaining time at once.
    if (isWorked) countdownTicked(startCountdown(mine.getEndTime()));
    else showState(mine);
}

void XControllerMinePlot::showLock(bool isLocked) {
    if (!isLocked) return getNode()->removeChildByTag(lockTag);
    // showRecord() can run again for a mine that is still locked. The lock that is there stays,
    // and its animation does not start over.
    if (getNode()->getChildByTag(lockTag)) return;
    XLSprite* lock = XLSprite::createWithAnimName("tx_suotexiao");
    lock->runAction(XLFrameAction::create());
    lock->setPositionY(16);
    getNode()->addChild(lock, 0, lockTag);
}

void XControllerMinePlot::showText(const std::string& text, Color3B color) {
    _stateLabel->setString(text);
    _stateLabel->setColor(color);
}

void XControllerMinePlot::showMarks(int thefts) {
    for (XLGraph* mark : _marks) {
        // With 2 thefts the marks tagged 1 and 2 turn grey and 3 and 4 stay bright. A count above
        // 4 greys them all.
        const bool isTaken = mark->getTag() <= thefts;
        mark->setVisible(true);
        mark->setOpacity(isTaken ? 90 : 255);  // grey alone does not tell on silver
        if (isTaken) mark->setGrayProgram();
        else mark->setNormalProgram();
    }
}

void XControllerMinePlot::hideMarks() {
    for (XLGraph* mark : _marks) mark->setVisible(false);
}

// ---------------------------------------------------------------- the work

void XControllerMinePlot::countdownTicked(int seconds) { showText(clockText(seconds)); }

void XControllerMinePlot::countdownEnded() {
    auto* action = XActionDefault::create<XCREndPersonalMine>();
    action->request()->setMineId(getindex());
    // The countdown also runs while a visitor looks on, so the request names the owner of the map,
    // not the player.
    action->request()->setUserId(getPlotScene()->getOwnerUid());
    getPlotScene()->sendByClock(action, PlotScene::reloadCurrent);
}

// ---------------------------------------------------------------- what it has yielded

void XControllerMinePlot::throwCoin(int picture, Throw way) {
    static constexpr struct {
        BezierCurve flight;
        Vec2 rest;
    } ways[] = {{{{-15, 240}, {-30, 120}, {-60, -50}}, {-80, -50}},
                {{{-2, 240}, {-4, 120}, {-8, -50}}, {-18, -50}},
                {{{15, 240}, {30, 120}, {60, -50}}, {80, -50}}};
    XLGraph* coin = commonPicture(picture);
    // The coin flies 0.4 s, bounces 0.4 s and fades for 2 s, then removes itself after 2.8 s. Its
    // pointer must not be kept.
    coin->runAction(Sequence::create(BezierTo::create(0.4f, ways[way].flight), JumpTo::create(0.4f, ways[way].rest, 10, 2),
                                     FadeOut::create(2), RemoveSelf::create()));
    getAbove()->addChild(coin);
}

void XControllerMinePlot::tellResult(const std::string& text, float fadeSeconds) {
    floatText(text, fadeSeconds, 50);
    // The record still shows the mine as it was before the harvest or theft; the reload fetches
    // its new state.
    getPlotScene()->reload();
}
