/*
 * Shows what a draw has won, as pictures, labels and glows in a row of slots. The base class hides
 * the labels and lights the background, and openSlot then wakes single slots, so its viewDidLoad
 * has to run before a subclass fills the row. Each subclass turns its input into lists in init and
 * reads them in viewDidLoad. Closing runs through buttonOkClicked, which calls the virtual closed
 * after hiding.
 */
#include "game/ui/shop/draw/DropDialogs.h"

#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/shop/draw/DrawParts.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIDropCtrl)
XL_REGISTER(XUIShopActivityInlayDropCtrl)
XL_REGISTER(XUIShopActivityLuckeyDropCtrl)

static constexpr int backgroundTag = 10000, firstGlowTag = 1000;

void XUIDropCtrl::viewDidLoad() {
    for (int slot = 0; slot < slots; ++slot) labelOf(slot)->setVisible(false);
    addGlow(getXuiNode()->getChildByTag(backgroundTag), "ui_texiao_choujiang2");
}

Node* XUIDropCtrl::openSlot(int slot, bool isSpecial) {
    // A special slot plays action 0 of the glow, an ordinary one action 1.
    addGlow(getXuiNode()->getChildByTag(firstGlowTag + slot), "ui_texiao_choujiang1", isSpecial ? 0 : 1);
    labelOf(slot)->setVisible(true);
    return getXuiNode()->getChildByTag(slot);
}

void XUIDropCtrl::buttonOkClicked(Ref*) {
    // A second tap during the hiding must not call closed again.
    if (std::exchange(_isClosed, true)) return;
    hideByDefaultAnim();
    closed();
}

bool XUIShopActivityInlayDropCtrl::init(XCAsObject* answer) {
    if (!answer || !XUIDropCtrl::init()) return false;
    // Any count but 1 reads five gems, under the keys 宝石1 to 宝石5.
    const int count = answer->getPropertyInt("买了几个宝石") == 1 ? 1 : slots;
    for (int number = 1; number <= count; ++number) _gems.push_back(answer->getPropertyStdStr("宝石" + std::to_string(number)));
    return true;
}

void XUIShopActivityInlayDropCtrl::viewDidLoad() {
    XUIDropCtrl::viewDidLoad();
    auto* cover = XLCoverNode::create();
    cover->setTarget<XUIDropCtrl>(this, &XUIDropCtrl::buttonOkClicked);
    cover->setIsBeganNotify(false);
    getXuiNode()->addChild(cover, -1);

    for (int i = 0; i < std::ssize(_gems); ++i) {
        const XCItemSpec* gem = goodsSpec(_gems[i]);
        XLGraph* picture = createGoodsPicture(_gems[i]);
        // An unknown gem leaves its slot dark and its label hidden, and the others keep their
        // places.
        if (!gem || !picture) continue;
        addItemFrame(picture);
        const int slot = _gems.size() == 1 ? middleSlot : i;
        putOnPlace(openSlot(slot, false), picture, 0.85f);
        labelOf(slot)->setString(gem->getName());
    }
}

bool XUIShopActivityLuckeyDropCtrl::init(const std::vector<std::string>& keys, const std::vector<std::string>& texts,
                                         const std::string& glowText) {
    _keys = keys;
    _texts = texts;
    if (!glowText.empty()) _specialPositions = XLStringUtil::split(glowText, '&');
    return XUIDropCtrl::init();
}

void XUIShopActivityLuckeyDropCtrl::viewDidLoad() {
    XUIDropCtrl::viewDidLoad();
    const bool isSingle = _keys.size() == 1;
    for (int i = 0; i < std::min<int>(slots, std::ssize(_keys)); ++i) {
        const int slot = isSingle ? middleSlot : i;
        // With five prizes "1&3" marks slots 1 and 3. A single prize is special as soon as any
        // position is given, whatever its number.
        const bool isSpecial = std::ranges::any_of(
            _specialPositions, [&](const std::string& position) { return isSingle || XLStringUtil::str2int(position) == i; });
        LuckyPrize(_keys[i]).show(openSlot(slot, isSpecial), labelOf(slot));
        // Follows show, which gets the same label, so that the text given to init stands.
        labelOf(slot)->setString(textAt(_texts, i));
    }
}

void XUIShopActivityLuckeyDropCtrl::closed() { refreshActivities(); }
