#include "game/ui/common/item/XNodeBoxInfo.h"

#include "game/request/XActionDefault.h"
#include "game/request/item/ItemRequests.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeBoxInfo)

bool XNodeBoxInfo::init(XPBox* box) {
    constexpr int priceTag = 2, descriptionTag = 99;
    if (!box || !XNodeItemInfo::init()) return false;
    _box = box;
    setupIcon(box);
    setTagNode(nameTag, box->getName());
    setTagNode(levelTag, box->getPItem() ? box->getPItem()->getLevel() : 0);
    setTagNode(priceTag, box->getCoin());
    if (const XCIItem* spec = box->getIItem()) setTagNode(descriptionTag, spec->getDescription());
    return true;
}

// The panel may go with the last of its boxes, so what they held is told above all windows.
void XNodeBoxInfo::buttonUseClick(Ref*) {
    if (!_box->getPItem()) return;
    auto* action = XActionDefault::create<XCROpenBox>();
    action->request()->setPItemUid(_box->getPItem()->getUid());
    action->setWaitingText(XLLocal::localized("开宝箱"));
    action->setPopUpAtts(nullptr);
    action->send();
}
