/*
 * Besides copying pictures and switching visibility, these helpers hang decorations such as
 * badges, frames, strips and labels on a node as its children. Places are worked out from content
 * sizes at the time of the call and do not follow later changes, so the host needs its final size
 * first. Corner marks and frames go through addPart, which skips a missing node or picture.
 */
#include "game/ui/common/picture/CellParts.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLScreen.h"
#include "xlib/widget/XLLabelTTF.h"

void copyPicture(Sprite* shown, const Sprite* picture) {
    if (!shown || !picture) return;
    shown->setTexture(picture->getTexture());
    // The rect goes along because a texture may be a sheet of which the picture shows only a part.
    shown->setTextureRect(picture->getTextureRect());
}

void addFitted(Node* place, XLGraph* picture) {
    if (!picture) return;
    // Scaling comes from the size of the place, which must exist whenever there is a picture.
    picture->scaleToSize(place->getContentSize(), true);
    picture->setPosition(XLNodeUtil::getPointCenter(place));
    place->addChild(picture);
}

void setAllVisible(std::initializer_list<Node*> nodes, bool visible) {
    for (Node* node : nodes) {
        if (node) node->setVisible(visible);
    }
}

void addTextGround(Node* label) {
    constexpr int groundTag = 1;
    constexpr float margin = 3;
    const Size text = label->getContentSize();
    XLLayerColor* ground = XLLayerColor::create(static_cast<int>(0xE61A0E0B), Size(text.width + 2 * margin, text.height));
    ground->clearLayerProperties();
    ground->setBorderColor(Color3B{110, 78, 46});
    ground->setPosition(-margin, 0);
    // A later call replaces the earlier ground, so call again after the text changes: a text 100
    // wide gets a ground 106 wide that starts at -3.
    label->removeChildByTag(groundTag);
    label->addChild(ground, -1, groundTag);
}

// The anchor is a point of the part; where it stands is a fraction of the size of the whole.
static void addPart(Node* whole, XLGraph* part, Vec2 anchor, Vec2 place) {
    if (!whole || !part) return;
    // The same corner given for both, as for the best badge, lays that corner of the part on that
    // corner of the whole.
    part->setAnchorPoint(anchor);
    part->setPosition(XLNodeUtil::getPoint(whole, place));
    whole->addChild(part);
}

void addNameStrip(Node* picture, const std::string& name, Color3B color, const Size& strip, float fontSize) {
    // All but opaque: a purple or blue name is lost where the picture shows through.
    XLLayerColor* ground = XLLayerColor::create(static_cast<int>(0xF0000000), strip);
    ground->clearLayerProperties();
    picture->addChild(ground);

    XLLabelTTF* label = XLLabelTTF::create(name, fontSize);
    label->setColor(color);
    label->setAlignment(AlignX::Center, AlignY::Center);
    label->fitInto(strip);
    label->setPosition(Vec2(strip) / 2);
    picture->addChild(label);
}

void addBestBadge(Node* icon) {
    addPart(icon, XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("ji.png"), XL_RIGHT_TOP, XL_RIGHT_TOP);
}

void addItemFrame(Node* icon) {
    constexpr int frame = 526;
    addPart(icon, commonPicture(frame), XL_LEFT_BOTTOM, XL_LEFT_BOTTOM);
}

void addGemLevel(Node* picture, int grade) {
    constexpr int corner = 923;
    constexpr int aboveFrames = 1;  // whose corner would hide the first of two digits
    if (!picture) return;
    XLGraph* ground = commonPicture(corner);
    // addPart passes no order, so it is set on the picture beforehand. The label, added later with
    // the same order, lies on top.
    if (ground) ground->setZOrder(aboveFrames);
    addPart(picture, ground, XL_LEFT_TOP, XL_LEFT_TOP);

    XLLabelTTF* label = XLLabelTTF::create(XLLocal::localized_f("%d级", grade + 1), 14.0f);
    label->setShadowVisible(true);
    label->setColor(Color3B{191, 162, 79});
    label->setAnchorPoint(XL_HCENTER_TOP);
    label->setPosition(16, picture->getContentSize().height - 2);
    picture->addChild(label, aboveFrames);
}

void addTalentFrame(Node* icon, std::string_view quality, int type) {
    static constexpr struct Frame {
        std::string_view quality;
        int plain, great;
    } frames[] = {{"白", 958, 1000}, {"绿", 952, 999}, {"黄", 954, 983}, {"紫", 953, 955}};

    // For example, 紫 gives 955 for type 4 and 953 for other types, while an unknown quality gives
    // 1000 for type 4 and nothing otherwise.
    const Frame* frame = std::ranges::find(frames, quality, &Frame::quality);
    const bool isKnown = frame != std::end(frames);
    if (type == greatTalentType) {
        addPart(icon, commonPicture(isKnown ? frame->great : frames[0].great), XL_HCENTER_BOTTOM, {0.5f, 0.072f});
    } else if (isKnown) {
        addPart(icon, commonPicture(frame->plain), XL_HCENTER_BOTTOM, {0.5f, 0.06f});
    }
}
