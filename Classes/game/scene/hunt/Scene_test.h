#pragma once

#include "game/scene/hunt/Animal.h"
#include "game/ui/hunt/HuntGround.h"

class XToolBarTouCai_test;

// The hunt: the player drags a bow along the bottom, and lets go to shoot straight up at the animals that cross the ground. The
// scene only counts; the server pays when the last arrow, the clock or the player has ended it.
class Scene_test : public XLScene, public HuntGround {
    XL_CLASS(Scene_test, XLScene)
    bool init() override;
    void ready() override;
    void willLeave() override;

    void finish() override;
    void setWalkingInterval(float seconds) override;
    int getIntegralTotal() const override { return _integralTotal; }

    static constexpr int arrowTag = 99, bowTag = 100;
    const std::vector<Animal>& getAnimals() const { return _animals; }

    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;

private:
    XToolBarTouCai_test* toolbar() const;
    void addBackground();
    XLSpritePro* addFigure(XLSpritePro* figure, Vec2 place, float secondsToAppear);
    void addBow();
    // Where the grass ends that he sees, which on a long screen is beyond the map.
    float leftEdge() const { return std::min(0.0f, getContentSize().width - rightEdge()); }
    float rightEdge() const;
    void stop();
    void settlementFailed(bool isRefused);

    // --- The animals
    void addAnim(float);
    AnimalKind::Index drawKind();
    void dynamicAnim(float);

    // --- The arrows
    int xOf(const Touch* touch) const;
    void relaxBow();
    void setArrowCount(int count);
    void shoot();
    void fire(float);
    bool hitAnimalAt(Vec2 point);
    void collect(const Animal& prey);

    std::vector<Animal> _animals;  // the oldest first
    // Children; the arrow only while it flies.
    XLSpritePro *_bow = nullptr, *_arrow = nullptr;
    int _arrowCount = 0, _gameMultiple = 1, _integralTotal = 0;
    float _arrowSpeed = 0;
    // With so many arrows left the mythical animal comes, if it is still to come.
    std::optional<int> _mythicalThreshold;
    WeakPtr<Touch> _finger;  // the one that aims, while it is down
    int _touchBeganX = 0;
    int _refusals = 0;  // of the settlement
    bool _isDragging = false, _isOver = false, _isSettled = false;
};
