/*
 * Looks up an army by its id and writes its name, factors, figure and exclusive mark into nodes
 * that the caller hands over, so that pages with different layouts can share the drawing.
 */
#include "game/ui/hero/TroopCard.h"

#include "game/model/view/XSpriteCreator.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelGradient.h"

static constexpr int standing = 0, markTag = 1001, aboveEverything = 2147483647;

XCIArmy* armyOfId(const std::string& id) {
    return id.empty() ? nullptr : as<XCIArmy>(XCItemSpecManager::sharedManager()->getItemForID(id));
}

static Node* createExclusiveMark() {
    XLLabelGradient* mark = XLLabelGradient::create();
    mark->setColorGradient(static_cast<int>(0xff480f00), 2, static_cast<int>(0xffff6d00), static_cast<int>(0xfffff25e));
    mark->setCoreTexts(XLLocal::localized("专属"), 20, {31, 80});
    mark->drawBorder();
    return mark;
}

void TroopCard::show(const XCIArmy* army) const {
    static constexpr std::array factors = {&XCIArmy::getNormalatk, &XCIArmy::getNormaldef, &XCIArmy::getTacatk,
                                           &XCIArmy::getTacdef,    &XCIArmy::getMagicatk,  &XCIArmy::getMagicdef};
    int tag = nameTag;
    labels->tsetString(tag, army ? army->getName() : "-");
    // The tag goes up before each write: with nameTag 1 the factors fill tags 2 to 7, in the order
    // of the array above.
    for (const auto factor : factors) labels->tsetString(++tag, army ? XLStringUtil::format("%.2f", (army->*factor)()) : "-");
    if (!army) return;

    figure->removeAllChildren();
    figure->addChild(XSpriteCreator::getDefault()->getSprite(army->getAnim(), standing));
    // Removal goes by tag, so that marks do not pile up and other children of the node stay.
    exclusiveMark->removeChildByTag(markTag);
    if (!army->getExclusiveBottom().empty()) exclusiveMark->addChild(createExclusiveMark(), aboveEverything, markTag);
}
