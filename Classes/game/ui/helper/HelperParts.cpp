#include "game/ui/helper/HelperParts.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/util/XLStringUtil.h"

void showHelperIcon(Node* frame, const std::string& icon) {
    XLGraph* picture = icon.empty() ? nullptr : XLBundle::sharedBundleForDir(XLBundleDir::Icon)->createGraph(icon);
    if (!picture) return;
    const Size room = frame->getContentSize(), size = picture->getContentSize();
    picture->setTextureRect({0, 0, std::min(room.width, size.width), std::min(room.height, size.height)});
    picture->setPosition(room.width / 2, room.height / 2);
    frame->addChild(picture);
}

void showPictureRow(Node* place, const std::string& numbers) {
    place->removeAllChildren();
    float x = 0;
    for (const std::string& number : XLStringUtil::split(numbers, '_')) {
        if (XLGraph* picture = commonPicture(XLStringUtil::str2int(number))) {
            picture->setAnchorPoint(XL_HCENTER_VCENTER);
            picture->setPositionX(x);
            place->addChild(picture);
        }
        x += 20;
    }
}

void addChosenShade(XLXUIRow* row, const Size& size, float lift) {
    XLLayerColor* shade = XLLayerColor::create(0x66241111, size);
    shade->clearLayerProperties();
    shade->setAnchorPoint(XL_HCENTER_VCENTER);
    shade->setBorderColor(Color3B{255, 226, 122});  // a shade alone hardly shows on dark wood
    row->setSelectedNode(shade);
    shade->setPositionY(shade->getPositionY() + lift);
}
