/*
 * Finds a visible node by its custom name, puts an arrow and a hint over it and claims every touch
 * until the player has pressed it. init pauses the trigger once the target is found, and
 * updatePosition then follows the target frame by frame. A press that began on the target clicks
 * it in activateTarget. From then on removeTest polls instead of updatePosition and resumes the
 * trigger when no waiting node is visible. If the target is lost before the press, close resumes
 * the trigger at once.
 */
#include "game/scene/story/XNodeLimitButton.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/HeroRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/status/XMenuStatus.h"
#include "game/world/popup/XWq3Waiting.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/scene/XLSceneKd7.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLMenuItem.h"

// ---------------------------------------------------------------- finding the button

// Depth first. Hidden nodes are left out, with all that is on them. Of several children that match the last one counts, which
// lies in front of the others.
template <class Match>
static Node* findVisible(Match matches, bool firstChildCounts = false) {
    // The root itself is never tested, only the nodes below it.
    std::vector<Node*> open;
    if (Node* root = XLRefrence::sharedRefrence()->getCurRoot()) open.push_back(root);
    while (!open.empty()) {
        const auto& children = open.back()->getChildren();
        open.pop_back();
        Node* found = nullptr;
        for (auto child = children.rbegin(); child != children.rend(); ++child) {
            if (!(*child)->isVisible()) continue;
            // The loop runs from the last child to the first. With children A, B, C of which A and
            // C match, C is kept; with firstChildCounts A overwrites it.
            if (matches(*child) && (!found || firstChildCounts)) found = *child;
            // Pushed last, the first child lies on top of the stack, so its branch is searched
            // before those of its siblings.
            open.push_back(*child);
        }
        if (found) return found;
    }
    return nullptr;
}

// A name without "${" comes back unchanged, and so does a placeholder when there is no profile or
// no hero fits. Otherwise the first fitting hero in the profile's order gives "武将_" and the name
// of his item spec.
std::string XNodeLimitButton::convertButtonID(const std::string& name) {
    auto canTransfer = [](const XCPHero* hero, int time) {
        const int level = intAt(XGlobalDefinition::sharedInstance()->getHeroDefinition()->getHeroTransferLevels(), time);
        // The second test leaves out heroes who have this transfer behind them. If the level at
        // this index were 20, a hero of level 25 would fit while his next transfer level is 20,
        // but not once it is 40.
        return hero->getLevel() >= level && hero->getNextTransferLevel() == level;
    };
    auto isMeant = [&](const XCPHero* hero) {
        if (name == XLLocal::text("${可升阶武将}")) return hero->getLevel() >= hero->getNextUpgradeLevel();
        if (name == XLLocal::text("${可一转武将}")) return canTransfer(hero, 0);
        return name == XLLocal::text("${可二转武将}") && canTransfer(hero, 1);
    };
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile || !name.starts_with("${")) return name;
    for (Ref* each : *profile->getPHeros()->getSource()) {
        auto* hero = as<XCPHero>(each);
        if (hero && hero->getItemSpec() && isMeant(hero))
            return XLLocal::text_f("武将_%s", hero->getItemSpec()->getName().c_str());
    }
    return name;
}

Node* XNodeLimitButton::findButton(const std::string& name) {
    // Their lists are long, and what the player is to press stands at the top.
    static constexpr std::string_view firstOnes[] = {"按钮_生产",   "按钮_卖出",   "演武挑战",
                                                     "物品_玉如意", "物品_开天斧", "物品_青云剑"};
    const std::string id = convertButtonID(name);
    XMenuStatus* menu = XUILogicManager::sharedManger()->getMenuStatus();
    // This comes before the search because findVisible passes over hidden nodes.
    if (id.starts_with(XLLocal::localized("界面按钮_")) && menu && menu->isVisibleOnStage())
        menu->setMenuRightBottomOpened(true, true);
    auto hasName = [&](Node* node) {
        auto* named = dynamic_cast<XLCustomNameProtocol*>(node);
        return named && named->getCustomName() == id;
    };
    // The list is compared with the name as the script gave it, not with the converted id.
    return findVisible(hasName, std::ranges::find(firstOnes, name) != std::end(firstOnes));
}

// ---------------------------------------------------------------- pointing at it

bool XNodeLimitButton::init(XLKd7Trigger* trigger) {
    if (!XLNode::init()) return false;
    // The three arguments are read in the script's order, and before the search, so they are used
    // up even if there is no such button.
    _name = trigger->nextText();
    const std::string hint = trigger->nextText();
    const int direction = trigger->nextParameter();
    if (!findTarget()) return false;

    // Only from here on does the story wait; the failed search above returns before anything is
    // paused.
    _hold.setTrigger(trigger);
    _hold.pause();
    setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    createChild(hint, direction);
    listenToTouches(this);
    // Must come before updatePosition(0), which needs the parent to convert the position.
    XLRefrence::sharedRefrence()->getCurToolbar()->addChild(this);
    schedule(&XNodeLimitButton::updatePosition);
    focusMap();
    updatePosition(0);
    return true;
}

// Also drops a press that has begun, because it was meant for the former target.
bool XNodeLimitButton::findTarget() {
    _target = _name.empty() ? nullptr : findButton(_name);
    _pressed = false;
    return _target;
}

void XNodeLimitButton::createChild(const std::string& hint, int direction) {
    static constexpr int arrowPicture = 513, hintPicture = 500;  // the arrow points to the left
    static constexpr struct {
        Vec2 arrow;
        float rotation;
        Vec2 bounce, hint;
    } places[] = {
        {{0, -60}, -270, {0, -10}, {0, -118}},
        {{0, 60}, -90, {0, -10}, {0, 118}},
        {{60, 0}, 0, {-10, 0}, {153, 0}},
        {{-60, 0}, -180, {-10, 0}, {-153, 0}},
        {},
    };
    // A direction outside 0 to 3 takes the fifth, empty entry: with 7 the index is 4, and arrow
    // and hint lie unturned on the target itself.
    const auto& place = places[direction >= 0 && direction < 4 ? direction : 4];

    if (XLGraph* arrow = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(arrowPicture)) {
        arrow->setPosition(place.arrow);
        arrow->setRotation(place.rotation);
        // The two moves cancel each other out, so the arrow comes back to its place every half
        // second and does not drift.
        arrow->runAction(
            RepeatForever::create(Sequence::create(MoveBy::create(0.25f, place.bounce), MoveBy::create(0.25f, -place.bounce))));
        addChild(arrow);
    }
    if (XLGraph* box = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(hintPicture)) {
        box->setString(hint);
        box->setStringFontSize(18);
        box->setStringIsShadow(true);
        box->setColor({255, 227, 130});
        box->setPosition(place.hint);
        addChild(box);
    }
}

Vec2 XNodeLimitButton::getTargetPoint() const {
    // A menu item is pointed at in its middle, with a size of 160 by 60 at (80, 30). Any other
    // node is pointed at in its origin.
    const bool isButton = as<XLMenuItem>(_target);
    return _target->convertToWorldSpace(isButton ? Vec2(_target->getContentSize()) / 2 : Vec2());
}

// Shows the part of the map on which the target stands.
void XNodeLimitButton::focusMap() {
    // Goes up through the ancestors to the nearest map. A target that is on no map, such as a
    // button in the toolbar, changes nothing.
    for (Node* parent = _target->getParent(); parent; parent = parent->getParent()) {
        auto* map = as<XLSceneKd7>(parent);
        if (map) return map->focusToPosition(map->convertToNodeSpace(_target->convertToWorldSpace({})), true);
    }
}

// The map scrolls, menus fly in, and an answer may have built the list anew in which the button stands.
void XNodeLimitButton::updatePosition(float) {
    // The tree is searched again only when the target has left the stage. The name is converted
    // anew then, so a placeholder may now mean another hero.
    if (!_target->isOnStage() && !findTarget()) return close();
    setPosition(getParent()->convertToNodeSpace(getTargetPoint()));
}

// ---------------------------------------------------------------- pressing it

bool XNodeLimitButton::onTouchBegan(Touch* touch) {
    // True is returned on each path, also for a tap beside the target; that is what keeps the
    // touch from the nodes below.
    if (_pressed || _done) return true;
    auto* figure = as<XLSprite>(_target);
    const Rect bounds = figure ? figure->getContentRect() : Rect({}, _target->getContentSize());
    // The bounds are taken to world space at the moment of the touch, so the scale of the target
    // and the scrolling of the map are accounted for.
    _pressed = _target->nodeToWorld().apply(bounds).containsPoint(touch->getLocation());
    if (!_pressed) return true;
    if (figure && figure->getController()) figure->getController()->touchMoveIn();
    if (auto* button = as<XLMenuItem>(_target)) button->selected();
    return true;
}

// Wherever the finger is lifted.
void XNodeLimitButton::onTouchEnded(Touch*) {
    if (_done || !_pressed) return;
    // Never reset, so later touches are still claimed but do nothing.
    _done = true;
    // Only arrow and hint vanish. The node itself stays and goes on claiming touches until the
    // answer is there.
    for (Node* child : getChildren()) child->setVisible(false);
    // Must stop before the click: the click may take the target off the stage, and updatePosition
    // would then close the overlay too early.
    unschedule(&XNodeLimitButton::updatePosition);
    schedule(&XNodeLimitButton::removeTest);
    activateTarget();
}

void XNodeLimitButton::onTouchCancelled(Touch* touch) {
    // A cancelled touch counts as a lifted finger unless it was interrupted. An interrupted one
    // takes the press back, and the player can press again.
    if (!touch->isInterrupted()) return onTouchEnded(touch);
    if (_done || !std::exchange(_pressed, false)) return;
    auto* figure = as<XLSprite>(_target);
    if (figure && figure->getController()) figure->getController()->touchMoveOut();
    if (auto* button = as<XLMenuItem>(_target)) button->unselected();
}

void XNodeLimitButton::activateTarget() {
    auto* figure = as<XLSprite>(_target);
    // The reference keeps the controller alive while clicked() runs, even if the click removes the
    // figure.
    if (RefPtr<XLController> controller = figure ? figure->getController() : nullptr) {
        controller->touchMoveOut();
        controller->clicked();
    }
    if (auto* button = as<XLMenuItem>(_target)) {
        // Toggle buttons and those of a group are not unselected here; they only get activate.
        if (!button->getButtonGroup() && !button->isToggleButton()) button->unselected();
        button->activate();
    }
}

void XNodeLimitButton::removeTest(float) {
    // Asked every frame. While a waiting node is visible, the trigger stays paused and the touches
    // stay claimed.
    if (findVisible([](Node* node) { return as<XWq3Waiting>(node); })) return;
    unschedule(&XNodeLimitButton::removeTest);
    _hold.resume();
    // The story goes on with its next tick. Until then a tap could close the window in which it points at the next button.
    static constexpr float afterNextTick = 0.2f;
    runAction(Sequence::create(Delay::create(afterNextTick), RemoveSelf::create()));
}

void XNodeLimitButton::close() {
    // The way out without a press. It uses no delay, since no click has been made.
    _hold.resume();
    removeFromParent();
}
