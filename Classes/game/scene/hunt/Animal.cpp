/*
 * Keeps one walking figure with its direction, speed and remaining hits. The owner calls step() at
 * its own pace, asks covers() whether an arrow's point lies on the figure, and has to remove the
 * animal itself once takeHit() returns true.
 */
#include "game/scene/hunt/Animal.h"

#include "game/ui/hunt/HuntModes.h"

Animal::Animal(AnimalKind::Index kind)
    : _kind(AnimalKind::of(kind)),
      _figure(XLSpritePro::createWithAnimName(_kind.figure)),
      _hitPoints(_kind.hitPoints),
      _speed(std::clamp(huntSettings().getAnimalSpeed(), 0, 1000)) {
    if (drawBelow(2) == 1) turn();
}

void Animal::turn() {
    _direction = -_direction;
    _figure->setScaleX(-_figure->getScaleX());
}

void Animal::step(float leftEdge, float rightEdge) {
    const auto next = [this] { return _figure->getPositionX() + static_cast<float>(_direction * _speed); };
    // The test looks one step ahead. With the right edge at 960, a half width of 40 and a speed of
    // 10, an animal at 995 would reach 1005, beyond 1000, so it turns and goes to 985.
    if (_direction > 0 ? next() > rightEdge + halfWidth() : next() < leftEdge - halfWidth()) turn();
    _figure->setPositionX(next());
}

bool Animal::covers(Vec2 point) const {
    // The figure's position is taken as the middle of its lower edge: the rectangle reaches half a
    // width to either side and upwards from there.
    return Rect(_figure->getPosition() - Vec2(halfWidth(), 0), _figure->getContentRect().size).containsPoint(point);
}

bool Animal::takeHit() {
    constexpr int speedOfAWound = 5;
    // With 3 hit points the first two hits leave 2 and then 1, adding 5 to the speed each time,
    // and the third one kills.
    if (_hitPoints < 2) return true;
    --_hitPoints;
    _speed += speedOfAWound;
    return false;
}
