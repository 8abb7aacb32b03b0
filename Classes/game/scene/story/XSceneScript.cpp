#include "game/scene/story/XSceneScript.h"

#include "engine/action/Actions.h"
#include "engine/base/Random.h"
#include "game/scene/story/XScriptRunner.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/util/XLMath.h"

XL_REGISTER(XSceneScript)

void XSceneScript::ready() {
    // A trigger that is active also keeps the player from the menu that the toolbar has built, but not from the panels that it
    // opens itself.
    if (getToolbar()) {
        XLNode* touches = XLNode::create();
        getToolbar()->addChild(touches);
        getScript()->setTouchNode(touches);
    }
    XSceneKd7::ready();
    XScriptRunner* runner = XScriptRunner::create();
    runner->setSceneScript(this);
    addChild(runner);
    getScript()->setDelegate(runner);
}

// ---------------------------------------------------------------- geese

void XSceneScript::setGeeseSprite() {
    static constexpr int aboveAll = std::numeric_limits<int>::max() - 100;
    for (const float side : {1.0f, -1.0f}) {
        XLController* controller = XLController::create();
        XLSpritePro* goose = XLSpritePro::createWithAnimName("dayan", controller);
        goose->setVisible(false);
        goose->setScaleX(side);
        controller->setNode(goose);
        addCtrlChild(controller, aboveAll);
        runNextGeeseAction(goose);
    }
}

void XSceneScript::runNextGeeseAction(Ref* node) {
    auto* goose = as<XLSpritePro>(node);
    if (!goose || !goose->getSpriteData()) return;
    goose->setCurAction(xlRandomInt(0, static_cast<int>(goose->getSpriteData()->getActions().size()) - 1), false);
    goose->runAction(Sequence::create(createGeeseActionForSprite(goose), Call::create(this, &XSceneScript::runNextGeeseAction)));
}

// In at one border and out at another, always at the angle at which the geese are drawn.
static std::pair<Vec2, Vec2> findFlight(const Rect& area, float slope, bool toTheLeft) {
    const float nearX = toTheLeft ? area.getMaxX() : area.getMinX(), farX = toTheLeft ? area.getMinX() : area.getMaxX();
    if (randomUnit() < 0.5f) {
        // From the lower half of the side to the top.
        const Vec2 start{nearX, area.getMinY() + area.size.height / 2 * randomUnit()};
        return {start, {(area.getMaxY() - start.y) / slope + start.x, area.getMaxY()}};
    }
    // From the nearer half of the bottom to the far side.
    const Vec2 start{nearX + (farX - nearX) / 2 * randomUnit(), area.getMinY()};
    return {start, {farX, slope * (farX - start.x) + start.y}};
}

FiniteAction* XSceneScript::createGeeseActionForSprite(XLSpritePro* goose) const {
    static constexpr float slope = 0.53251195f;
    Rect area = getMapViewRect();
    const Size size = goose->getContentRect().size;
    area.origin = area.origin - Vec2{size.width / 2, size.height};
    area.size = {area.size.width + size.width, area.size.height + 2 * size.height};

    const bool toTheLeft = goose->getScaleX() == 1;
    const auto [start, end] = findFlight(area, toTheLeft ? -slope : slope, toTheLeft);
    const float speed = static_cast<float>(xlRandomInt(80, 100));
    return Sequence::create(Delay::create(xlRandomFloat(2, 10)), Show::create(), Place::create(start),
                            MoveTo::create((end - start).length() / speed, end), Hide::create());
}

Rect XSceneScript::getMapCorner(const Size& size) const {
    if (!getBackground()) return {};
    return {{0, getBackground()->getMapSize().height - size.height}, size};
}
