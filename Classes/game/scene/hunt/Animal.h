#pragma once

#include "game/ui/hunt/AnimalKind.h"
#include "xlib/sprite/XLSpritePro.h"

// An animal on the hunting ground, which walks from one edge to the other and back. It turns where nobody sees it.
class Animal {
public:
    // It looks to the left or to the right, by chance.
    explicit Animal(AnimalKind::Index kind);

    const AnimalKind& getKind() const { return _kind; }
    XLSpritePro* getanim() const { return _figure; }

    void step(float leftEdge, float rightEdge);
    // The point is in the space of the ground.
    bool covers(Vec2 point) const;
    // True when it dies of the arrow. A wounded one walks faster.
    bool takeHit();

private:
    float halfWidth() const { return _figure->getContentRect().size.width / 2; }
    void turn();

    AnimalKind _kind;
    RefPtr<XLSpritePro> _figure;
    int _hitPoints, _speed;  // in points for each step
    int _direction = 1;      // -1 to the left
};
