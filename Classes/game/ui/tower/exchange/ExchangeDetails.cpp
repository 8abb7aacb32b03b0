/*
 * Fills the cards that describe a piece of equipment, a gem or a talent together with its price.
 * Each init checks the specification, where the card needs one, loads the layout through
 * XLXUINode::init and only then writes to the tagged nodes, with the price last. The two equipment
 * cards share showEquip and add the name of the main property themselves. An init that returns
 * false makes no card.
 */
#include "game/ui/tower/exchange/ExchangeDetails.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEquip.h"
#include "game/ui/common/picture/CellParts.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeBaiZhanInfo)
XL_REGISTER(XNodeBaiZhanEquipInfo)
XL_REGISTER(XNodeBaiZhanInlayInfo)
XL_REGISTER(XNodeBaiZhanTalentInfo)
XL_REGISTER(XNodeEquipInfo2)

static constexpr int mainValueTag = 4, soldiersTag = 5, mainNameTag = 31;

static const XCGEquipDefinition* equipment() { return XGlobalDefinition::sharedInstance()->getEquipDefinition(); }

static XCItemSpec* specOf(const XCAsObject* goods) {
    return XCItemSpecManager::sharedManager()->getItemForID(goods->getPropertyStdStr("id"));
}

// ---------------------------------------------------------------- the price

void XNodeBaiZhanInfo::showPrice(const XCAsObject* goods) {
    // Type 0 shows the purple price with the purple picture, type 1 the orange price with the
    // orange one.
    const int currency = goods->getPropertyInt("exchangeType");
    showPrice(goods->getPropertyInt(currency == 0 ? "purple" : "orange"), currency == 1);
}

void XNodeBaiZhanInfo::showPrice(int price, bool isOrange) {
    constexpr int priceTag = 9;
    // The strong reference keeps the label alive between leaving the layout and joining the row.
    const RefPtr<XLLabelTTF> label = getXuiNode()->tgetXLLabelTTF(priceTag);
    // Read while the label still stands in the layout, because the row is to take over this point.
    const Vec2 place = label->getPosition();
    label->setNumber(price);
    label->removeFromParent();
    Node* row = getNumberNode(label, isOrange);
    row->setPosition(place);
    // From here on the tag belongs to the row and no longer to a label, so a card can be given its
    // price only once.
    getXuiNode()->addChild(row, 0, priceTag);
}

Node* XNodeBaiZhanInfo::getNumberNode(Node* label, bool isOrange) {
    constexpr int orangePicture = 372, purplePicture = 374;
    XLNode* row = XLNode::create();
    row->addChild(commonPicture(isOrange ? orangePicture : purplePicture));
    row->addChild(label);
    row->alignItemsHorizontallyWithPadding(1, true);
    // The anchor in the middle centres picture and number together on the point handed over by
    // showPrice.
    row->setAnchorPoint(XL_HCENTER_VCENTER);
    return row;
}

// ---------------------------------------------------------------- equipment

void XNodeBaiZhanInfo::showEquip(XPEquip* equip) {
    constexpr int beatbackTag = 6, critTag = 7, decreaseTag = 8, mainPictureTag = 30;
    XLNode* card = getXuiNode();
    const XCIEquip* spec = equip->getIEquip();
    copyPicture(card->tgetXLGraph(iconTag), XIconCreator::getDefault()->getGraph(equip->getIconName()));
    addItemFrame(card->getChildByTag(iconTag));
    copyPicture(card->tgetXLGraph(mainPictureTag), equip->getMainPropertyIcon());
    card->tsetString(nameTag, spec->getName(), equip->getColor());
    card->tsetNumber(levelTag, spec->getLimit());
    card->tsetNumber(mainValueTag, spec->getMainBase());
    card->tsetNumber(soldiersTag, spec->getSoldier());
    // These three properties are lists, of which the card shows the first entry.
    card->tsetNumber(beatbackTag, intAt(spec->getBeatback(), 0));
    card->tsetNumber(critTag, intAt(spec->getCrit(), 0));
    card->tsetNumber(decreaseTag, intAt(spec->getDecrease(), 0));
}

// Gives the range as two percentages taken off the best value. If getReandomEquip2 were 50 and
// getReandomEquip1 25, a best of 200 would read 100~150. The second definition is printed first,
// so it has to be the larger one for the range to rise.
static std::string rangeBelow(int best) {
    const auto lessBy = [best](int percent) {
        return asInt(box(static_cast<float>(best) * static_cast<float>(1 - percent * 0.01)));
    };
    return XLLocal::text_f("%d~%d", lessBy(equipment()->getReandomEquip2()), lessBy(equipment()->getReandomEquip1()));
}

bool XNodeBaiZhanEquipInfo::init(XCAsObject* goods) {
    XPEquip* equip = XPEquip::create(specOf(goods));
    if (!equip || !XLXUINode::init()) return false;
    showEquip(equip);
    getXuiNode()->tsetString(mainNameTag, XLLocal::localized(equip->getMainPropertyName()));
    const XCIEquip* spec = equip->getIEquip();
    // showEquip has already written the plain base values, and the range now replaces one of them:
    // the soldiers for a treasure, the main value for other parts. It must therefore come after
    // showEquip.
    if (spec->getPartId() == equipment()->getEquipTypeTreasure())
        getXuiNode()->tsetString(soldiersTag, rangeBelow(spec->getSoldier()));
    else getXuiNode()->tsetString(mainValueTag, rangeBelow(spec->getMainBase()));
    showPrice(goods);
    return true;
}

bool XNodeEquipInfo2::init(XPEquip* equip) {
    // The specification is checked before the layout is loaded, since showEquip and the price
    // below read it without asking.
    if (!equip || !equip->getIEquip() || !XLXUINode::init()) return false;
    showEquip(equip);
    getXuiNode()->tsetString(mainNameTag, equip->getMainPropertyName() + "：");
    const XCIEquip* spec = equip->getIEquip();
    showPrice(spec->getExchangeNumber(), spec->getExchangeType() == equipment()->getExchangeTypeOrangeC());
    return true;
}

// ---------------------------------------------------------------- gems and talents

bool XNodeBaiZhanInlayInfo::init(XCAsObject* goods) {
    const auto* gem = as<XCIInlayItem>(specOf(goods));
    if (!gem || !XLXUINode::init()) return false;
    XLNode* card = getXuiNode();
    Node* place = card->getChildByTag(iconTag);
    XLGraph* icon = XIconCreator::getDefault()->getGraph(gem->getIcon());
    // The icon is fitted to the size of the place before it becomes its child; the frame follows,
    // on the place itself.
    XLNodeUtil::scaleToSize(icon, place->getContentSize(), true);
    icon->setPosition(XLNodeUtil::getPointCenter(place));
    place->addChild(icon);
    addItemFrame(place);
    card->tsetString(nameTag, gem->getName());
    // Grades count from 0, so a gem of grade 0 is shown as level 1.
    card->tsetNumber(levelTag, gem->getGrade() + 1);
    card->tsetString(descriptionTag, gem->getDescription());
    showPrice(goods);
    return true;
}

XLGraph* XNodeBaiZhanTalentInfo::createIcon(const XCAsObject* goods, float scale, float greatScale) {
    const int number = goods->getPropertyInt("icon"), type = goods->getPropertyInt("type");
    // The number -1 means that the talent has no picture. A picture that cannot be made ends in
    // null as well, so callers have to expect it.
    XLGraph* icon = number == -1 ? nullptr : commonPicture(number);
    if (!icon) return nullptr;
    icon->setScale(type == greatTalentType ? greatScale : scale);
    addTalentFrame(icon, goods->getPropertyStdStr("color"), type);
    return icon;
}

bool XNodeBaiZhanTalentInfo::init(XCAsObject* goods) {
    if (!XLXUINode::init()) return false;
    XLNode* card = getXuiNode();
    XLNodeUtil::replacePlaceholder(card->getChildByTag(iconTag), createIcon(goods, 0.7f, 0.6f));
    card->tsetString(nameTag, goods->getPropertyStdStr("name"));
    // A talent's level is not read from the goods; the card shows 1 for all of them.
    card->tsetNumber(levelTag, 1);
    card->tsetString(descriptionTag, goods->getPropertyStdStr("description"));
    showPrice(goods);
    return true;
}
