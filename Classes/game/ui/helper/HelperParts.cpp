/*
 * Puts pictures into the nodes of a layout: a cropped icon, a row of numbered pictures, and a mark
 * for the chosen row.
 */
#include "game/ui/helper/HelperParts.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLStringUtil.h"

void showHelperIcon(Node* frame, const std::string& icon) {
    XLGraph* picture = icon.empty() ? nullptr : XLBundle::sharedBundleForDir(XLBundleDir::Icon)->createGraph(icon);
    if (!picture) return;
    const Size room = frame->getContentSize(), size = picture->getContentSize();
    // Cuts the icon instead of scaling it: of an 80x50 icon in a 60x60 frame, 60x50 is shown.
    picture->setTextureRect({0, 0, std::min(room.width, size.width), std::min(room.height, size.height)});
    picture->setPosition(room.width / 2, room.height / 2);
    frame->addChild(picture);
}

void showPictureRow(Node* place, const std::string& numbers) {
    constexpr float step = 20;
    place->removeAllChildren();
    float x = 0;
    for (const std::string& number : XLStringUtil::split(numbers, '_')) {
        if (XLGraph* picture = commonPicture(XLStringUtil::str2int(number))) {
            picture->setAnchorPoint(XL_HCENTER_VCENTER);
            picture->setPositionX(x);
            place->addChild(picture);
        }
        // Advances for a missing picture too, which leaves a gap.
        x += step;
    }
    // For "286_290" x ends at 40 and length is 30, so a room of 15 halves the row. A row that fits
    // sets the scale back to 1, since the node may still have that of an earlier row.
    const float room = place->getContentSize().width, length = x - step / 2;
    place->setScale(room > 0 && length > room ? room / length : 1);
}

void markWhenChosen(XLXUIRow* row, const char* layoutName) {
    XLNode* mark = XLXUIReader::sharedReader()->createNodeFromName(layoutName);
    if (mark) mark->setAnchorPoint(XL_HCENTER_VCENTER);
    row->setSelectedNode(mark);
}
