/*
 * Fills the package's gem panel with icon, name, price, level and description, and leads from its
 * two buttons to the composite and inlay screens.
 */
#include "game/ui/common/item/XNodeInlayInfo.h"

#include "game/ui/common/navigation/XUIControllerCreator.h"

XL_REGISTER(XNodeInlayInfo)

bool XNodeInlayInfo::init(XPInlayItem* gem) {
    constexpr int noteTag = 1, priceTag = 2, descriptionTag = 99;
    if (!gem || !XNodeItemInfo::init()) return false;
    setupIcon(gem);
    setTagNode(nameTag, gem->getName());
    setTagNode(noteTag, "");
    setTagNode(priceTag, gem->getCoin());
    if (const auto* spec = as<XCIInlayItem>(gem->getIItem())) {
        // Grades count from 0 and are shown from 1, so grade 4 reads 5. Capping at INT_MAX - 1
        // first keeps the addition from overflowing.
        setTagNode(levelTag, std::min(spec->getGrade(), INT_MAX - 1) + 1);
        setTagNode(descriptionTag, spec->getDescription());
    }
    getChangePropSprite()->setVisible(false);
    return true;
}

void XNodeInlayInfo::heCheng(Ref*) { XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::GemComposite, nullptr); }

void XNodeInlayInfo::xiangQian(Ref*) { XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Inlay, nullptr); }
