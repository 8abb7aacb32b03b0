/*
 * Plays the opening as a chain of pages. show pauses the trigger and starts the first page; each
 * page gets next as its end action, so the caption's sequence decides when the following one
 * begins. After the last page, or when the player skips, startRemoveAction fades to black and
 * removeAction resumes the trigger. Earlier pictures stay below the later ones until the whole
 * node is removed.
 */
#include "game/scene/story/XNodeOpenCG.h"

#include "game/scene/story/StoryLook.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLRefrence.h"

// ---------------------------------------------------------------- one picture

bool XNodeImageCG::init() {
    if (!XLNode::init()) return false;
    const auto* resolution = XLMultiResolutionManager::sharedManager();
    setRemoveLabel(true);
    setContentSize(resolution->getDesignSize());
    setScale(resolution->scaleXLToolbar());
    setAnchorPoint(XL_HCENTER_VCENTER);
    setPosition(_screenHalfPos);
    return true;
}

// Must be called before show, which runs its steps on the caption created here.
void XNodeImageCG::setProp(const std::string& caption, const std::string& imageFile) {
    const float middle = getContentSize().width / 2;
    if (XLGraph* image = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph(imageFile)) {
        image->setAnchorPoint(XL_HCENTER_BOTTOM);
        image->setPosition(middle, 90);
        image->setVisible(false);
        addChild(image);
        _image = image;
    }
    XLLabelGradient* label = XLLabelGradient::create();
    StoryLook::colorTitle(label);
    label->setCoreText(XLLocal::localized(caption), 36);
    label->setPosition(middle, 50);
    label->setVisible(false);
    addChild(label);
    _caption = label;
}

// From nothing to all of it.
static void appear(Node* node) {
    node->setOpacity(0);
    node->setVisible(true);
}

void XNodeImageCG::show(FiniteAction* endAction) {
    if (_image) {
        appear(_image);
        _image->runAction(FadeIn::create(2));
    }
    // The picture fades in for 2 seconds. The caption starts at 3, is full at 4.5 and stays until
    // 5.5; if it goes, the end action runs at 6.2 seconds instead.
    std::vector<FiniteAction*> steps = {Delay::create(3), Call::create([caption = _caption] { appear(caption); }),
                                        FadeIn::create(1.5f), Delay::create(1)};
    if (getRemoveLabel()) steps.insert(steps.end(), {FadeOut::create(0.2f), Delay::create(0.5f)});
    steps.push_back(endAction);
    _caption->runAction(Sequence::create(steps));
}

// ---------------------------------------------------------------- the sequence

void XNodeOpenCG::show() {
    _hold.pause();
    // Set before addSkipButton, which measures the button's place from this width.
    setContentSize(_screenSize);
    XLRefrence::sharedRefrence()->getCurToolbar()->addChild(this);
    addSkipButton();
    next();
}

void XNodeOpenCG::addSkipButton() {
    static constexpr int picture = 606;
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(picture));
    button->setTarget(this, &XNodeOpenCG::buttonSkipClicked);
    button->setAnchorPoint(XL_RIGHT_BOTTOM);
    button->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    button->setPosition(getContentSize().width - 5, 5);
    XLMenu* menu = XLMenu::create();
    menu->clearLayerProperties();
    menu->addChild(button);
    addChild(menu);
}

void XNodeOpenCG::next() {
    static constexpr struct {
        const char *image, *caption;
        bool captionGoes;
    } pages[] = {{"ui_cg5.png", "是他们", true}, {"ui_cg4.png", "他们", true}, {"ui_cg3.png", "还是他们", false}};

    // The caption of the current page goes on during the fade and may still call this; no new page
    // may start then.
    if (_removing) return;
    if (_pageCount >= std::size(pages)) return startRemoveAction(1, 1);
    // With three pages the count reaches 3, and the fourth call ends the opening above.
    const auto& page = pages[_pageCount++];
    XNodeImageCG* image = XNodeImageCG::create();
    image->setProp(page.caption, page.image);
    // Has to stand before show, which reads it when it puts the steps together.
    image->setRemoveLabel(page.captionGoes);
    image->show(Call::create(this, &XNodeOpenCG::next));
    addChild(image);
}

void XNodeOpenCG::startRemoveAction(float fadeSeconds, float holdSeconds) {
    // A second tap on the button, or one after the last page has ended, starts no second fade.
    if (std::exchange(_removing, true)) return;
    StoryLook::fadeToBlack(this, fadeSeconds, holdSeconds, &XNodeOpenCG::removeAction);
}

void XNodeOpenCG::removeAction() {
    _hold.resume();
    removeFromParent();
}
