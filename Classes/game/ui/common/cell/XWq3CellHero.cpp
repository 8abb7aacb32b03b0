#include "game/ui/common/cell/XWq3CellHero.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLLayerColor.h"

XL_REGISTER(XWq3CellHero)

static constexpr Size cellSize{58, 58};
static constexpr int selectedPicture = 527;

// By the status of his record; an idle one has none.
static const char* occupation(int status) {
    static constexpr const char* names[] = {nullptr, "采矿中", "种植中", "狩猎中", "上阵中"};
    return status >= 0 && status < static_cast<int>(std::size(names)) ? names[status] : nullptr;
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

    const char* busyWith = hero->getPHero() ? occupation(hero->getPHero()->getStatus()) : nullptr;
    if (!busyWith) return true;
    // Red letters would be lost on a face.
    XLLayerColor* strip = XLLayerColor::create(static_cast<int>(0xCC000000), Size(cellSize.width, 21));
    strip->clearLayerProperties();
    strip->setPosition(0, cellSize.height - 23);
    addChild(strip);
    XLLabelTTF* label = addText(busyWith, 18, getPoint({0.5f, 0.95f}), XL_HCENTER_TOP, {255, 0, 0});
    label->setScale(std::min(1.0f, cellSize.width / label->getContentSize().width));
    return true;
}

void XWq3CellHero::setCheckVisible(bool visible) {
    if (!_check) {
        _check = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("ui_shangzhen.png");
        if (!_check) return;
        _check->setPosition(Vec2(getContentSize()) - Vec2(5, 5));
        addChild(_check);
    }
    _check->setVisible(visible);
}
