/*
 * Builds one row of the raiders' list, with the name on the left and the level on the right of a
 * button that gives the row its size.
 */
#include "game/ui/campaign/XRaiderInfo.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/list/XLTableView.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

static constexpr int rowPicture = 231, selectionPicture = 234;
static constexpr float margin = 20, gap = 10, letters = 20;

static XLLabelTTF* createCaption(const std::string& text, Vec2 anchor, Vec2 position) {
    XLLabelTTF* label = XLLabelTTF::create(text, letters);
    label->setAnchorPoint(anchor);
    label->setPosition(position);
    label->setShadowVisible(true);
    return label;
}

bool XRaiderInfoCell::init(const XRaiderInfo* raider) {
    if (!XLNode::init()) return false;
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(commonPicture(rowPicture));
    button->setAnchorPoint(XL_LEFT_BOTTOM);
    // This tag and the one of the selection picture are defined by XLTableViewCell, so they have
    // to stay in step with it.
    button->setTag(XLTableViewCell::buttonTag);
    addChild(button);
    const Size size = button->getContentSize();
    setContentSize(size);

    XLGraph* selection = commonPicture(selectionPicture);
    selection->setAnchorPoint(XL_HCENTER_VCENTER);
    selection->setPosition(size.width / 2, size.height / 2);
    selection->setTag(XLTableViewCell::selectedTag);
    addChild(selection);

    XLLabelTTF* name = createCaption(raider->getName(), XL_LEFT_VCENTER, {margin, size.height / 2});
    XLLabelTTF* level =
        createCaption(XLLocal::localized_f("%d级", raider->getLevel()), XL_RIGHT_VCENTER, {size.width - margin, size.height / 2});
    name->setAlignment(AlignX::Left, AlignY::Center);
    // The name gets what the level leaves over, which is why the level is made first. In a row 400
    // wide with a level 60 wide, 400 - 40 - 10 - 60 leaves 290.
    name->fitInto({size.width - 2 * margin - gap - level->getContentSize().width, size.height});
    addChild(name);
    addChild(level);
    return true;
}
