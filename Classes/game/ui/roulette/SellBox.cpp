/*
 * Shows the closed boxes of one chosen colour and opens the one that is clicked. colorClicked sets
 * _color, and loadInit derives from it, the counts and the stored state which nodes are visible.
 * btnOpenBox shows the opened box before the server has answered, and handleS then redraws the
 * page and announces the content. Buying is left to BuyNewBox.
 */
#include "game/ui/roulette/SellBox.h"

#include "game/request/XActionDefault.h"
#include "game/request/roulette/RouletteRequests.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "game/ui/roulette/BoxColors.h"
#include "game/ui/roulette/BuyNewBox.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(SellBox)

namespace {

constexpr int boxesShown = 3;
constexpr int noBoxSignTag = 800, buyChosenTag = 801, hintTag = 802;
constexpr int buyButtonTags = 900;  // plus the colour
// Colour 2 has its closed boxes at 101 to 103 and its open box at 200. Places start at 1, which
// keeps 100 free for the open box of colour 1. An eighth colour would give 800, the tag of
// noBoxSignTag.
constexpr int closedBoxTag(int color, int place) { return (color - 1) * 100 + place; }
constexpr int openBoxTag(int color) { return color * 100; }

}  // namespace

bool SellBox::init() {
    if (!BoxCountsPage::init()) return false;
    refreshUI();
    return true;
}

void SellBox::show(int tag, bool isShown) { getXuiNode()->getChildByTag(tag)->setVisible(isShown); }

void SellBox::colorClicked(int color) {
    _color = color;
    getLableDetail()->setString(XLLocal::localized(boxColor(color).title));
    getLableDetail()->setColor(boxColor(color).rgb);
    loadInit();
}

void SellBox::loadInit() {
    showCounts();
    for (int each = 1; each <= boxColorCount; ++each) show(openBoxTag(each), false);
    getLableCon()->setString(BoxAndRouletteManager::description("boxdec" + std::to_string(_color)));
    getLableCon()->setColor(boxColor(_color).rgb);

    // Any count but 0 brings back all three closed boxes, even when a single one is left.
    const bool hasBoxes = countOf(_color) != 0, canBuy = BoxAndRouletteManager::state()->getPropertyBool("isOpenBox");
    show(noBoxSignTag, !hasBoxes);
    show(buyChosenTag, !hasBoxes && canBuy);
    show(hintTag, hasBoxes);
    for (int color = 1; color <= boxColorCount; ++color) {
        show(buyButtonTags + color, canBuy);
        for (int place = 1; place <= boxesShown; ++place) show(closedBoxTag(color, place), hasBoxes && color == _color);
    }
}

void SellBox::btnOpenBox(Ref* sender) {
    if (countOf(_color) <= 0) return XLPostMessage(XLLocal::localized("没有足够的宝箱"));
    Node* closedBox = as<Node>(sender)->getParent();  // the menu, which has the place and is found by its tag
    closedBox->setVisible(false);
    // There is one open picture for a colour, so it is moved to the place of the box that was
    // clicked.
    getXuiNode()->getChildByTag(openBoxTag(_color))->setPosition(closedBox->getPosition());
    show(openBoxTag(_color), true);

    auto* action = XActionDefault::create<XCRLuoPanBox>();
    action->request()->setSellBox(true);
    action->request()->setColorBox(_color);
    action->request()->setBoxNum(1);
    action->sendForOutcome(this, &SellBox::handleS);
}

void SellBox::handleS(XActionDefault* action) {
    // Comes before the check of the outcome, so that after a failure too the open box vanishes and
    // the closed one returns.
    loadInit();
    if (!action->isSuccessed()) return;
    const XCAsObject* data = action->getData();
    XWq3PopUpLabel::rise(data->getPropertyStdStr("openBoxString"), nullptr);
    BoxAndRouletteManager::storeFrom(data);
}

void SellBox::clickBuyBox(Ref*) { BuyNewBox::offer(_color, this); }

// The button with tag 902 offers colour 2, whichever colour is chosen on the page.
void SellBox::btnHDBuy(Ref* sender) { BuyNewBox::offer(as<Node>(sender)->getTag() - buyButtonTags, this); }
