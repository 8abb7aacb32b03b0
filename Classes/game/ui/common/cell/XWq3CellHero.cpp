/*
 * Shows a hero as a button of 58 by 58 with a name strip, a border and, while he is busy, a ribbon
 * at the top. init builds the lasting parts and registers showOccupation as observer of the
 * "pHeros" list. From then on showOccupation compares his status with what the ribbon says, and
 * replaces the ribbon only when the two differ.
 */
#include "game/ui/common/cell/XWq3CellHero.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XWq3CellHero)

static constexpr Size cellSize{58, 58};
static constexpr int selectedPicture = 527;

// By the status of his record; an idle one has none.
static const char* occupation(int status) {
    // Status 0 and numbers outside 0 to 4 give null, which means no ribbon; 2 gives 种植中.
    static constexpr const char* names[] = {nullptr, "采矿中", "种植中", "狩猎中", "上阵中"};
    return status >= 0 && status < static_cast<int>(std::size(names)) ? names[status] : nullptr;
}

// Red letters would be lost on a face or on black. The ribbon is low enough to end above his eyes.
static Node* createRibbon(const std::string& text) {
    constexpr Size size{48, 17};
    // This comes to (29, 49.5), so the ribbon reaches from 5 to 53 across and from 41 to 58
    // upwards.
    const Vec2 middle{cellSize.width / 2, cellSize.height - size.height / 2};
    XLLayerColor* ribbon = XLLayerColor::create(static_cast<int>(0xFFFFF8E6), size);
    ribbon->clearLayerProperties();
    ribbon->setPosition(middle - Vec2(size) / 2);
    XLNode* both = XLNode::create();
    both->addChild(ribbon);

    XLLabelTTF* label = XLLabelTTF::create(XLLocal::localized(text), 14.0f);
    label->setColor({255, 0, 0});
    label->setShadowVisible(false);
    label->setAlignment(AlignX::Center, AlignY::Center);
    label->fitInto({size.width, 22});  // a line is higher than its letters
    label->setPosition(middle - Vec2(1, 0));
    both->addChild(label);
    return both;
}

bool XWq3CellHero::init(Ref* model) {
    auto* hero = as<XPHero>(model);
    if (!hero || !XLNode::init()) return false;
    setPHero(hero);
    setIcon(XIconCreator::getDefault()->getGraph(hero->getIconName()),
            "武将_" + (hero->getIHero() ? hero->getIHero()->getCnname() : ""), cellSize);
    if (!hero->getName().empty()) addNameStrip(this, hero->getName(), hero->getColor(), {cellSize.width, 21}, 13);
    addCentred(hero->getBorderGraphNormal58());
    setSelectedNode(commonPicture(selectedPicture));

    showOccupation();
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XWq3CellHero::showOccupation, {"pHeros"});
    return true;
}

void XWq3CellHero::showOccupation() {
    const char* busyWith = getPHero()->getPHero() ? occupation(getPHero()->getPHero()->getStatus()) : nullptr;
    // Comparing pointers is enough, because a status leads to the same entry of the static table
    // every time. An unchanged one leaves the ribbon alone.
    if (std::exchange(_busyWith, busyWith) == busyWith) return;
    if (_ribbon) removeChild(_ribbon);
    _ribbon = busyWith ? createRibbon(busyWith) : nullptr;
    if (_ribbon) addChild(_ribbon);
}

void XWq3CellHero::setCheckVisible(bool visible) {
    // Made at the first call and afterwards just shown or hidden. While the picture can't be had,
    // the pointer stays null and the next call tries again.
    if (!_check) {
        _check = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("ui_shangzhen.png");
        if (!_check) return;
        _check->setPosition(cellSize.width - 8, 31);  // between the ribbon and the name
        addChild(_check);
    }
    _check->setVisible(visible);
}
