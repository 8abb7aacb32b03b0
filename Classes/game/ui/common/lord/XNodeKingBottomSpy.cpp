/*
 * Shows a spied lord's formation from the data of an answer, which stays in DataObj and is read
 * again at each tap. init names the formation, taps the first seat by itself, puts the portraits
 * on the seats and adds the cursor last. Each tap goes through btnClick, which looks up the hero
 * by station and passes him to showHero. Seats and equipment slots are found by tag in the same
 * layout node.
 */
#include "game/ui/common/lord/XNodeKingBottomSpy.h"

#include "game/model/hero/FormationRecords.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XNodeKingBottomSpy)

static constexpr int stations = 9, firstSlotTag = 10, slots = 7;
static constexpr int portraitSide = 50, portraitFramePicture = 525, cursorPicture = 103;

static void addInCorner(Node* parent, Node* picture) {
    if (!picture) return;
    picture->setAnchorPoint(XL_LEFT_BOTTOM);
    parent->addChild(picture);
}

bool XNodeKingBottomSpy::init(XCAsObject* lord) {
    if (!lord || !XLXUINode::init()) return false;
    setDataObj(lord);
    // Without a formation the node is still valid, but it gets neither heroes nor a cursor.
    if (!lord->hasProperty("formation")) return true;

    // The tap made in here comes while _selectCursor is still null. It shows the first hero's
    // details but no cursor, which appears with the player's first tap.
    showFormation();
    for (const XCAsObject* hero : getHeroes()) seatHero(*hero);
    _selectCursor = commonPicture(cursorPicture);
    if (!_selectCursor) return true;
    _selectCursor->setVisible(false);
    getXuiNode()->addChild(_selectCursor, std::numeric_limits<int>::max());
    return true;
}

std::vector<XCAsObject*> XNodeKingBottomSpy::getHeroes() const {
    return objectsOf<XCAsObject>(getDataObj()->getPropertyArray("heros"));
}

XLMenuItem* XNodeKingBottomSpy::getSeat(int station) const {
    // The limits matter because the tags go on after the seats: 1 to 9 are stations, while 10 to
    // 16 are slots for equipment. A hero without a station gives 0 and so no seat.
    return station >= 1 && station <= stations ? getXuiNode()->tgetXLMenuItem(station, true) : nullptr;
}

void XNodeKingBottomSpy::showFormation() {
    const auto* formation =
        as<XCIFormation>(XCItemSpecManager::sharedManager()->getItemForID(getDataObj()->getPropertyStdStr("formation")));
    if (!formation) return;
    if (getLabelFormName()) getLabelFormName()->setString(formation->getName());
    XLMenuItem* first = getSeat(1);
    // The first seat is chosen only if the formation has an entry for it.
    if (!first || !objectAt<Ref>(formation->getStations(), 0)) return;
    first->selected();
    btnClick(first);
}

void XNodeKingBottomSpy::seatHero(const XCAsObject& hero) {
    XLMenuItem* seat = getSeat(hero.getPropertyInt("station"));
    XLGraph* portrait =
        seat && hero.getPropertyStr("icon") ? XIconCreator::getDefault()->getGraph(hero.getPropertyStdStr("icon")) : nullptr;
    // Covers a hero without a valid seat, one without an icon, and an icon that gives no picture.
    if (!portrait) return;
    portrait->scaleToSize(portraitSide, true);
    addInCorner(seat, portrait);
    // Added after the portrait, so that the frame lies over it.
    addInCorner(seat, commonPicture(portraitFramePicture));
}

void XNodeKingBottomSpy::btnClick(Ref* sender) {
    const auto* seat = as<Node>(sender);
    if (!seat) return;
    const std::vector<XCAsObject*> heroes = getHeroes();
    // Searched from the end: if two heroes claim station 3, the later one is shown, and his
    // portrait also lies on top because seatHero ran for him last.
    const auto seated = std::find_if(heroes.rbegin(), heroes.rend(),
                                     [&](const auto* hero) { return hero->getPropertyInt("station") == seat->getTag(); });
    // A tap on an empty seat moves the cursor but leaves the former hero's details standing.
    if (seated != heroes.rend()) showHero(**seated);
    if (!_selectCursor) return;
    _selectCursor->setVisible(true);
    // The parent's position is used, which fits the cursor only as long as that parent lies
    // directly in getXuiNode().
    _selectCursor->setPosition(seat->getParent()->getPosition());
}

void XNodeKingBottomSpy::showHero(const XCAsObject& hero) {
    const auto slotOf = [this](int part) {
        return part >= 0 && part < slots ? getXuiNode()->getChildByTag(firstSlotTag + part) : nullptr;
    };
    // All slots are emptied first, or pieces of the former hero would remain where this one wears
    // nothing.
    for (int part = 0; part < slots; ++part) {
        if (Node* slot = slotOf(part)) slot->removeAllChildren();
    }
    for (const auto* piece : objectsOf<XCAsObject>(hero.getPropertyArray("equips"))) {
        // An "equipIndex" of 2 leads to tag 12; one of 7 or more, or below 0, finds no slot and
        // the piece is left out.
        Node* slot = slotOf(piece->getPropertyInt("equipIndex"));
        XLGraph* icon = slot ? XIconCreator::getDefault()->getGraph(piece->getPropertyStdStr("equipIcon")) : nullptr;
        if (!icon) continue;
        addItemFrame(icon);
        addInCorner(slot, icon);
    }

    if (!getLabelHeroName() || !getLabelHeroLV()) return;
    getLabelHeroName()->setString(hero.getPropertyStdStr("name"));
    getLabelHeroLV()->setString(XLLocal::localized_f("%d级", hero.getPropertyInt("level")));
    for (XLLabelTTF* label : {getLabelHeroName(), getLabelHeroLV()})
        label->setColor(XUILogicManager::getHeroColor(hero.getPropertyStdStr("color")));
}
