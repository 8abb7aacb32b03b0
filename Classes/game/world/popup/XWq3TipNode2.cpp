/*
 * Shows a rich text on a stretched background, drawn once into a single picture. init does all the
 * layout in unscaled units and only then draws it at the toolbar's scale; show adds the node to
 * the toolbar and moves just the picture, while the node itself stays where it is. The cover added
 * in init reports the touch to closed, which fades the picture and then removes the node.
 */
#include "game/world/popup/XWq3TipNode2.h"

#include "game/world/popup/ScreenRoom.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/richtext/XLRichLabel.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/world/XLRefrence.h"

static constexpr int backgroundPicture = 569;
static constexpr float margin = 8, fontSize = 19, slideSeconds = 0.2f;

static float toolbarScale() { return XLMultiResolutionManager::sharedManager()->scaleXLToolbar(); }

bool XWq3TipNode2::init(const std::string& text) {
    XLGraph* background = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(backgroundPicture);
    if (!background || !XLNode::init()) return false;
    // The limit is in unscaled units: a screen 640 high at a scale of 2 leaves 320 - 16 = 304 for
    // the text.
    const float width = background->getContentSize().width - 2 * margin,
                highest = _screenSize.height / toolbarScale() - 2 * margin;
    XLRichLabel* content = XLRichLabel::create(text, Size{width, 0}, fontSize, AlignX::Left, AlignY::Top);
    // Line breaks alone count as no text, and the failure here is what makes create return null.
    if (content->getString().find_first_not_of('\n') == std::string::npos) return false;
    // Only a text that is too high is fitted; the others keep their letter size.
    if (content->getContentSize().height > highest) content->fitInto({width, highest});
    const Size size{width + 2 * margin, content->getContentSize().height + 2 * margin};
    content->setPosition(Vec2(size) / 2);
    background->setAnchorPoint(XL_LEFT_BOTTOM);
    background->scaleToSize(size, false);

    // One picture, which can fade as a whole, in the pixels of the screen.
    XLNode* board = XLNode::create();
    board->setScale(toolbarScale());
    // The background goes in first so that the text is drawn over it.
    board->addChild(background);
    board->addChild(content);
    const Size pixels = size * toolbarScale();
    RenderTarget* target = RenderTarget::create(static_cast<int>(pixels.width), static_cast<int>(pixels.height));
    target->draw(board);
    Sprite* picture = Sprite::create(target->getTexture());
    picture->setAnchorPoint(XL_LEFT_BOTTOM);
    picture->setFlippedY(true);
    addChild(picture);
    _tipSprite = picture;
    // The unscaled size, which is why show multiplies it by the scale.
    setContentSize(size);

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
    const float scale = toolbarScale();
    Vec2 target = node->convertToWorldSpace({0, node->getContentSize().height + 2});
    const float beyond = target.x + getContentSize().width * scale - _screenSize.width;
    // Keeps 10 clear of the right edge: at x 900, 150 wide on a screen of 1000, the tip is 50
    // beyond, moves to 840 and ends at 990.
    if (beyond > 0) target.x -= beyond + 10;
    // Catches the other sides too, such as a node close to the top of the screen.
    target += wayInto(_screenRect, {target, Size{getContentSize().width * scale, getContentSize().height * scale}});

    target = {std::round(target.x), std::round(target.y)};  // between two pixels its letters would be smeared

    _tipSprite->setPosition(target - Vec2{0, 10});
    _tipSprite->setOpacity(0);
    _tipSprite->runAction(Parallel::create(MoveTo::create(slideSeconds, target), FadeIn::create(slideSeconds)));
}

void XWq3TipNode2::closed(Ref*) {
    // A touch may come during the slide, whose fade-in would work against the fade-out.
    _tipSprite->stopAllActions();
    _tipSprite->runAction(FadeOut::create(slideSeconds));
    // The node waits exactly as long as its picture fades.
    runAction(Sequence::create(Delay::create(slideSeconds), RemoveSelf::create()));
}
