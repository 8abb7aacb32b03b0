/*
 * Shows the figures and gems of a piece in a panel on the current toolbar, and removes it at the
 * next touch. The calls have an order: init takes the piece, then the hero may be set, and then
 * show or showToTop adds the panel and looks for a place where it fits. The labels are filled in
 * onEnter, which is why the hero must be known before the panel is shown.
 */
#include "game/ui/common/item/XNodeHeroEquipInfo.h"

#include "game/ui/common/control/WorldBox.h"
#include "game/ui/common/item/EquipFigures.h"
#include "xlib/action/XLRemoveAction.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XNodeHeroEquipInfo)

static constexpr float gap = 7;

bool XNodeHeroEquipInfo::init(Ref* model) {
    auto* equip = as<XPEquip>(model);
    // A piece that can hold gems gets the layout for them, any other piece the one without. A
    // model that is no XPEquip, or null, fails here.
    if (!equip || !XLXUINode::init(equip->canInlay() ? "hero_equip_info" : "hero_equip_info_no_demain")) return false;
    setPEquip(equip);

    TouchListener* listener = TouchListener::create(false);
    listener->began = [this](Touch*) {
        runAction(XLRemoveAction::create());
        // Returning false leaves the touch unclaimed, so what lies under the panel can still react
        // to it.
        return false;
    };
    Touches::get().addListener(listener, this);
    return true;
}

// ---------------------------------------------------------------- what it says

void XNodeHeroEquipInfo::onEnter() {
    XLXUINode::onEnter();
    refreshUI();
}

void XNodeHeroEquipInfo::refreshUI() {
    enum { nameTag = 1, limitTag, mainNameTag, mainTag, soldiersTag, critTag, beatbackTag, decreaseTag };
    const EquipFigures figures(*getPEquip());
    const XCPHero* hero = getPHero() ? getPHero()->getPHero() : nullptr;
    XLNode* labels = getXuiNode();
    labels->tsetString(nameTag, figures.name, figures.color);
    // Red needs a hero below the limit: with a limit of 20, level 19 is red and level 20 is not.
    // Without a hero the number keeps the default colour.
    labels->tsetNumber(limitTag, figures.limit, hero && hero->getLevel() < figures.limit ? Color3B{255, 0, 0} : Color3B{});
    labels->tsetString(mainNameTag, figures.mainName);
    labels->tsetNumber(mainTag, figures.main);

    // The pointer serves as a yes or no. For a piece that is not owned the four secondary figures
    // are written as 0, whatever EquipFigures holds for them.
    const bool isOwned = getPEquip()->getPEquip();
    labels->tsetNumber(soldiersTag, isOwned ? figures.soldiers : 0);
    labels->tsetNumber(critTag, isOwned ? figures.crit : 0);
    labels->tsetNumber(beatbackTag, isOwned ? figures.beatback : 0);
    labels->tsetNumber(decreaseTag, isOwned ? figures.decrease : 0);
    showGems();
}

void XNodeHeroEquipInfo::showGems() {
    static constexpr int holes = 5, firstHoleTag = 20;
    const Array* gems = getPEquip()->getEquipGems();
    for (int hole = 0; hole < holes; ++hole) {
        XLGraph* holder = getXuiNode()->tgetXLGraph(firstHoleTag + hole);
        auto* gem = gems->at<XLGraph>(hole);
        // The holders have the tags 20 to 24, and gem 0 belongs to tag 20. A missing holder or gem
        // skips only that hole, so later gems keep their own places.
        if (!holder || !gem) continue;
        gem->scaleToSize(33, true);
        gem->setPosition(XLNodeUtil::getPointCenter(holder));
        holder->addChild(gem, 100);
    }
}

// ---------------------------------------------------------------- where it stands

static Vec2 above(const Rect& rect) { return {rect.getMidX(), rect.getMaxY() + gap}; }

// The anchor names the point of the panel that is put on the position. For a rectangle from (100,
// 200) to (160, 260) the right side tries (167, 230), then (167, 200) with the panel's bottom
// there, then (130, 267) centred above, and finally (160, 267) with the right edges in line. The
// left side tries only x = 93, at heights 230 and 200.
void XNodeHeroEquipInfo::show(const Rect& rect, bool toLeft) {
    const float left = rect.getMinX() - gap, right = rect.getMaxX() + gap;
    if (toLeft) return showAt({{XL_RIGHT_VCENTER, {left, rect.getMidY()}}, {XL_RIGHT_BOTTOM, {left, rect.getMinY()}}});
    showAt({{XL_LEFT_VCENTER, {right, rect.getMidY()}},
            {XL_LEFT_BOTTOM, {right, rect.getMinY()}},
            {XL_HCENTER_BOTTOM, above(rect)},
            {XL_RIGHT_BOTTOM, {rect.getMaxX(), above(rect).y}}});
}

void XNodeHeroEquipInfo::showToTop(const Rect& rect) { showAt({{XL_HCENTER_BOTTOM, above(rect)}}); }

static bool isWholeOnScreen(const Node& node) {
    const Rect box = boxInWorld(&node);
    // Two opposite corners are enough: if both lie within the screen's rectangle, so does the
    // whole box.
    return _screenRect.containsPoint({box.getMinX(), box.getMinY()}) && _screenRect.containsPoint({box.getMaxX(), box.getMaxY()});
}

void XNodeHeroEquipInfo::showAt(std::initializer_list<Place> places) {
    XLToolbar* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    if (!toolbar) return;
    // Parent and scale have to be set before the loop, because the box in world coordinates that
    // it tests depends on both. Without a toolbar the panel is not added at all.
    toolbar->addChild(this, false);
    setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    for (const Place& place : places) {
        setAnchorPoint(place.anchor);
        setPosition(place.position);
        if (isWholeOnScreen(*this)) return;
    }
}
