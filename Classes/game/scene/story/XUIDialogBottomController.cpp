/*
 * Slides a speech panel up from the bottom of the screen, pages its text through two lines tap by
 * tap, then slides down again and lets the held trigger go on. On loading, the placeholders in
 * name, text and picture are filled in first; the text is then turned into a queue of nodes, from
 * which each page takes its share from the front. The strings and the trigger must therefore be
 * set before the view loads.
 */
#include "game/scene/story/XUIDialogBottomController.h"

#include "game/model/hero/HeroRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserUtil.h"
#include "game/model/view/XIconCreator.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIDialogBottomController)
XL_REGISTER(XUIDialogBottomNoHeadController)

static constexpr int nameTag = 1, lineTags[] = {2, 3};
static constexpr float slideSeconds = 0.05f;

void XUIDialogBottomController::viewDidLoad() {
    // The trigger is held before anything can end the panel, because a missing layout goes
    // straight to animFinished, which resumes it.
    _hold.pause();
    nameReady();
    refreshHead();
    getNode()->setZOrder(0);
    XLNode* layout = getXuiNode();
    if (!layout) return animFinished();

    XLCoverNode* cover = XLCoverNode::create();
    cover->setIsBeganNotify(false);
    cover->setTarget(static_cast<XLUIViewController*>(this), &XLUIViewController::buttonClosedClicked);
    layout->addChild(cover);

    layout->tsetString(nameTag, getName());
    layout->setAnchorPoint(XL_HCENTER_BOTTOM);
    layout->setPosition(getPlace(true));
    layout->runAction(MoveTo::create(slideSeconds, getPlace(false)));
    fillTextures();
    // False keeps a panel with an empty text open until the first tap.
    nextLabel(false);
}

// Where it rests, or just below the screen.
Vec2 XUIDialogBottomController::getPlace(bool isLowered) const {
    const Vec2 resting{_screenHalfPos.x, 20 * XLMultiResolutionManager::sharedManager()->scaleXLToolbar()};
    return isLowered ? resting - Vec2{0, getXuiNode()->getContentSize().height * getXuiNode()->getScaleY()} : resting;
}

// ---------------------------------------------------------------- who speaks

static XCIHero* guideHero() {
    // Null without a profile, without a hero of the guide's uid or without a fitting
    // specification, so callers must check.
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    auto* hero = profile ? as<XCPHero>(profile->getPHeros()->getItemByUID(profile->getGuidePHeroUid())) : nullptr;
    return hero ? as<XCIHero>(hero->getItemSpec()) : nullptr;
}

static void fill(std::string& text, const char* placeholder, const std::string& value) {
    text = XLStringUtil::replace(text, XLLocal::text(placeholder), value);
}

void XUIDialogBottomController::nameReady() {
    const XCIHero* hero = guideHero();
    const std::string heroName = hero ? hero->getName() : XLLocal::text("\"找不到武将名字\"");
    std::string name = XUserUtil::fillName(getName()), text = XUserUtil::fillNameInRichText(getText()), head = getHead();
    fill(name, "${初始武将}", heroName);
    // Only the text is parsed as rich text, so the name is escaped here and left plain above.
    fill(text, "${初始武将}", XLCoreTextParser::escape(heroName));

    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    // Icon 3 gives "rtou_03" and, with the ending added below, "rtou_03.png". An empty head gets
    // no ending, since refreshHead hides the picture by that emptiness.
    fill(head, "${我的头像}", XLStringUtil::format("rtou_0%d", profile ? profile->getIcon() : 0));
    if (hero) fill(head, "${初始武将头像}", hero->getIcon());
    if (!head.empty() && !head.ends_with(".png")) head += ".png";
    setName(name);
    setText(text);
    setHead(head);
}

void XUIDialogBottomController::refreshHead() {
    XLGraph* graph = getGraphHead();
    if (!graph) return;
    graph->setVisible(!getHead().empty());
    Texture* texture = getHead().empty() ? nullptr : XIconCreator::getDefault()->getTexture(getHead());
    if (!texture) return;
    graph->setTexture(texture);
    graph->setTextureRect(Rect({}, texture->getContentSize()));
}

// ---------------------------------------------------------------- what he says

void XUIDialogBottomController::fillTextures() {
    // The labels of the layout serve as templates for place, width and font size. Without a text
    // or a first label nothing is queued, and the first tap closes the panel.
    const auto* first = getXuiNode()->tgetXLLabelTTF(lineTags[0]);
    if (getText().empty() || !first) return;
    _lineWidth = first->getContentSize().width;
    for (size_t i = 0; i < std::size(_lines); ++i) {
        auto* label = getXuiNode()->tgetXLLabelTTF(lineTags[i]);
        if (!label) continue;
        XLNode* line = XLNode::create();
        line->setPosition(label->getPosition());
        getXuiNode()->addChild(line);
        label->setVisible(false);
        _lines[i] = line;
    }
    for (Ref* item : *XLCoreNodesSupport::sharedSupport()->createNodes(getText(), first->getFontSize()))
        _pendingItems.emplace_back(item);
}

void XUIDialogBottomController::nextLabel(bool closeWhenDone) {
    // Read before the lines are filled, so that the tap which shows the last characters does not
    // also close the panel. With 50 characters and 20 to a line, loading shows 40, the first tap
    // 10, and the second hides.
    const bool isOver = _pendingItems.empty();
    for (XLNode* line : _lines) {
        if (line) fillOneLabel(line);
    }
    if (isOver && closeWhenDone) realHide();
}

// The last character may stand out a little.
void XUIDialogBottomController::fillOneLabel(XLNode* line) {
    line->removeAllChildren();
    float width = 0;
    auto next = _pendingItems.begin();
    // The width is tested before a character is added: at a line width of 100 and characters of
    // 30, the fourth still goes in at 90 and the line becomes 120 wide.
    while (next != _pendingItems.end() && width < _lineWidth) {
        auto* character = as<Node>(next++->get());
        // An item that is not a node ends the line. The iterator has already passed it, so it is
        // erased with the rest; left in the queue, it would stop every later line at once.
        if (!character) break;
        line->addChild(character);
        width += character->getContentSize().width;
    }
    _pendingItems.erase(_pendingItems.begin(), next);
    line->alignItemsHorizontallyWithPadding(0, true);
    line->setAnchorPoint(XL_LEFT_VCENTER);
}

void XUIDialogBottomController::realHide() {
    // Further taps during the slide must not start a second one, which would call animFinished
    // again.
    if (std::exchange(_hiding, true)) return;
    getXuiNode()->runAction(Sequence::create(MoveTo::create(slideSeconds, getPlace(true)),
                                             Call::create(this, &XUIDialogBottomController::animFinished)));
}

void XUIDialogBottomController::animFinished() {
    _hold.resume();
    hide();
}
