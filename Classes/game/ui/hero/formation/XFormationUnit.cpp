/*
 * Draws one position of a formation's grid and passes its clicks to the manager. The parts are
 * built on first use, either on entering the stage or on the first refresh, and begin closed.
 * Later calls only change their visibility and the portrait.
 */
#include "game/ui/hero/formation/XFormationUnit.h"

#include "game/ui/common/picture/CellParts.h"
#include "game/ui/hero/formation/XFormationUnitManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenu.h"

XL_REGISTER(XFormationUnit)
XL_REGISTER(XHeroSelectFormationUnit)

static constexpr int placePicture = 203, framePicture = 525, selectedPicture = 103;
static constexpr Size portraitSize{50, 50};

void XFormationUnit::onEnter() {
    XLGraph::onEnter();
    build();
}

// Not in init, since the layout gives it its size and its tag afterwards. A grid may be filled before it comes on stage.
void XFormationUnit::build() {
    // Also ends the recursion: clear below calls refreshHero, which calls build again, and by then
    // _icon is set.
    if (_icon) return;
    _button =
        XLMenuItem::createWithNormalSprite(commonPicture(placePicture), nullptr, nullptr, this, &XFormationUnit::unitClicked);
    _button->setCustomName(XLLocal::text_f("阵法_格子_%d", getPos()));  // for guides
    XLMenu* menu = XLMenu::create();
    menu->clearLayerProperties();
    menu->addChild(_button);
    _icon = XLGraph::create();
    _frame = commonPicture(framePicture);
    _mark = commonPicture(selectedPicture);
    // The order of adding is the order of drawing, so the mark lies over the frame and the
    // portrait.
    for (Node* part : std::initializer_list<Node*>{menu, _icon, _frame, _mark}) {
        part->setPosition(XLNodeUtil::getPointCenter(this));
        addChild(part);
    }
    clear();
}

void XFormationUnit::clear() {
    refreshHero(nullptr);
    // Must follow refreshHero, which shows the button for an open position.
    _button->setVisible(false);
    setSelected(false);
}

void XFormationUnit::refreshHero(XPHero* hero) {
    build();
    setPHero(hero);
    _button->setVisible(true);
    _icon->setVisible(hero);
    _frame->setVisible(hero && framesHero());
    if (!hero) return;
    Texture* portrait = hero->getIconTexture();
    _icon->setTexture(portrait);
    // The size of the new portrait may differ from the last one, so the visible part is reset
    // before scaling.
    _icon->setTextureRect(Rect({}, portrait->getContentSize()));
    _icon->scaleToSize(portraitSize, true);
    copyPicture(_frame, hero->getBorderGraphNormal50());
}

bool XFormationUnit::checkSelected(XPHero* hero) {
    setSelected(holds(hero));
    return isSelected();
}

void XFormationUnit::setSelected(bool selected) {
    // Nothing is marked before the parts are built.
    if (_mark) _mark->setVisible(selected);
}

void XFormationUnit::unitClicked(Ref*) {
    if (getManager()) getManager()->unitClicked(this);
}
