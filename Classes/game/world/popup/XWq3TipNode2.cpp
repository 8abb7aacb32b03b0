#include "game/world/popup/XWq3TipNode2.h"

#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/world/XLRefrence.h"

static constexpr int backgroundPicture = 569;
static constexpr float margin = 5, fontSize = 19, slideSeconds = 0.2f;

// Fills the lines from the top left corner of the text down, and returns the text's height.
static float layOut(const Array* nodes, float width, Node* text) {
    Vec2 place;
    float lineHeight = 0;
    for (Ref* node : *nodes) {
        auto* label = as<XLLabelTTF>(node);
        if (!label) continue;
        const Size size = label->getContentSize();
        if (place.x + size.width > width) place = {0, place.y - size.height};
        label->setAnchorPoint(XL_LEFT_TOP);
        label->setPosition(place);
        text->addChild(label);
        place.x += size.width;
        lineHeight = size.height;
    }
    return lineHeight - place.y;
}

bool XWq3TipNode2::init(const std::string& text) {
    XLGraph* background = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(backgroundPicture);
    if (!background || !XLNode::init()) return false;
    const float width = background->getContentSize().width;
    XLNode* content = XLNode::create();
    const Array* nodes = XLCoreNodesSupport::sharedSupport()->createNodes(text, fontSize);
    const float textHeight = layOut(nodes, width - 2 * margin, content);
    if (content->getChildrenCount() == 0) return false;
    const Size size{width, textHeight + 2 * margin};
    content->setPosition(margin, textHeight + margin);
    background->setAnchorPoint(XL_LEFT_BOTTOM);
    background->scaleToSize(size, false);

    // One picture, which can fade as a whole.
    RenderTarget* target = RenderTarget::create(static_cast<int>(size.width), static_cast<int>(size.height));
    target->draw(background);
    target->draw(content);
    Sprite* picture = Sprite::create(target->getTexture());
    picture->setAnchorPoint(XL_LEFT_BOTTOM);
    picture->setFlippedY(true);
    addChild(picture);
    _tipSprite = picture;
    setContentSize(picture->getContentSize());

    XLCoverNode* cover = XLCoverNode::create();
    cover->setTarget(this, &XWq3TipNode2::closed);
    cover->setIsBeganNotify(false);
    cover->setRemoveSelfAfterNotifyTarget(true);
    addChild(cover);
    return true;
}

void XWq3TipNode2::show(Node* node) {
    XLToolbar* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    if (!toolbar || !node) return;
    toolbar->addChild(this, false);
    const float scale = XLMultiResolutionManager::sharedManager()->scaleXLToolbar();
    Vec2 target = node->convertToWorldSpace({0, node->getContentSize().height + 2});
    const float beyond = target.x + getContentSize().width * scale - _screenSize.width;
    if (beyond > 0) target.x -= beyond + 10;

    _tipSprite->setPosition(target - Vec2{0, 10});
    _tipSprite->setOpacity(0);
    _tipSprite->setScale(scale);
    _tipSprite->runAction(Parallel::create(MoveTo::create(slideSeconds, target), FadeIn::create(slideSeconds)));
}

void XWq3TipNode2::closed(Ref*) {
    _tipSprite->stopAllActions();
    _tipSprite->runAction(FadeOut::create(slideSeconds));
    runAction(Sequence::create(Delay::create(slideSeconds), RemoveSelf::create()));
}
