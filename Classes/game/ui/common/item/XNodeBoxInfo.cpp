#include "game/ui/common/item/XNodeBoxInfo.h"

#include "game/request/XActionDefault.h"
#include "game/request/item/ItemRequests.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLLabelTTF.h"

XL_REGISTER(XNodeBoxInfo)

bool XNodeBoxInfo::init(XPBox* box) {
    constexpr int priceTag = 2;
    if (!box || !XNodeItemInfo::init()) return false;
    _box = box;
    setupIcon(box);
    setTagNode(nameTag, box->getName());
    setTagNode(levelTag, box->getPItem() ? box->getPItem()->getLevel() : 0);
    setTagNode(priceTag, box->getCoin());
    return true;
}

void XNodeBoxInfo::buttonUseClick(Ref*) {
    if (!_box || !_box->getPItem()) return;
    auto* action = XActionDefault::create<XCROpenBox>();
    action->request()->setPItemUid(_box->getPItem()->getUid());
    action->setWaitingText(XLLocal::localized("开宝箱"));
    action->setOnlyOnStage(this);
    action->send(this, &XNodeBoxInfo::useCallBack);
}

void XNodeBoxInfo::useCallBack(XActionDefault* action) {
    const Array* added = action->getItemsAdd();
    XPItem* found = added ? XPItem::create(objectAt<Ref>(added, added->count() - 1)) : nullptr;
    if (!found) return;

    XLLabelTTF* label = XLLabelTTF::create(found->getName());
    label->setColor(Color3B{0, 0, 0});
    label->setPosition(111, 111);
    addChild(label, std::numeric_limits<int>::max());
    label->runAction(Sequence::create(Parallel::create(FadeOut::create(1), MoveBy::create(1, {0, 50})), RemoveSelf::create()));
}
