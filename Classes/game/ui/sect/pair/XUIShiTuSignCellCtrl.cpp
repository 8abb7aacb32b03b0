/*
 * Fills one calendar cell from a day's data by stacking children: reward picture, amount strip,
 * state mark and frame. Later children lie over earlier ones, so the order of the calls in
 * loadData is the order of the layers.
 */
#include "game/ui/sect/pair/XUIShiTuSignCellCtrl.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/node/XLLayerColor.h"

XL_REGISTER(XUIShiTuSignCellCtrl)

static constexpr int collectedPicture = 914, collectPicture = 915, brightFramePicture = 103, framePicture = 525;

bool XUIShiTuSignCellCtrl::init() {
    if (!XLXUINode::init()) return false;
    setContentSize({getContentSize().width - 2, getContentSize().height - 4});
    return true;
}

void XUIShiTuSignCellCtrl::loadData(XCAsObject* day, bool isOwn) {
    setDataObj(day);
    const int picture = day->getPropertyInt("今天的奖励物品"), amount = day->getPropertyInt("今天的奖励数量");
    // A picture number other than 0 names a common picture, and its amount is shortened; 0 falls
    // back to the graph named by inlay, drawn at 0.82 with the amount in full.
    if (picture != 0) addPicture(commonPicture(picture));
    else addPicture(XIconCreator::getDefault()->getGraph(day->getPropertyStdStr("inlay")), 0.82f);
    addAmount(picture != 0 ? shortAmountText(amount) : std::to_string(amount));

    // A mark needs a day that can be collected at all. The collected one shows in both months, the
    // one for collecting only in the own month.
    if (day->getPropertyBool("今天是否可以领取")) {
        if (day->getPropertyBool("今天是否已经领取")) addPicture(commonPicture(collectedPicture), 0.6f, {7, -9});
        else if (isOwn) addPicture(commonPicture(collectPicture), 1.5f, {15, 15});
    }
    addPicture(commonPicture(day->getPropertyBool("是否今天显示亮框") ? brightFramePicture : framePicture));
}

void XUIShiTuSignCellCtrl::addPicture(Node* picture, float scale, Vec2 offset) {
    // A missing picture leaves its layer out, and the rest of the cell is still built.
    if (!picture) return;
    picture->setScale(scale);
    picture->setPosition(getPointCenter() + offset);
    addChild(picture);
}

void XUIShiTuSignCellCtrl::addAmount(const std::string& amount) {
    const Size size{getContentSize().width, 16};
    XLLayerColor* strip = XLLayerColor::create(static_cast<int>(0xFF000000), size);
    strip->clearLayerProperties();
    // 102 of 255 is 40 percent.
    strip->setOpacity(102);
    // Over a silver coin the strip alone is too bright for white digits.
    XLLayerColor* shade = XLLayerColor::create(static_cast<int>(0xB0000000), Size(size.width, 18));
    shade->clearLayerProperties();
    strip->addChild(shade);
    XLLabelTTF* label = XLLabelTTF::create(amount);
    label->setAlignment(AlignX::Center, AlignY::Center);
    label->fitInto({size.width, 20});  // the frame covers the lowest 4 points
    label->setAnchorPoint(XL_HCENTER_BOTTOM);
    label->setPosition(size.width / 2, 0);
    strip->addChild(label);
    addChild(strip);
}
