#pragma once

#include "engine/action/Actions.h"

using namespace eng;

// A move that lasts as long as the way asks for.
class XLMoveTo : public MoveTo {
public:
    static XLMoveTo* create(float seconds, Vec2 end) { return make<XLMoveTo>(seconds, end); }
    // In points per second. The way is measured from the first point, wherever the node stands when it begins. Null without a
    // speed.
    static XLMoveTo* createWithSpeed(float speed, Vec2 from, Vec2 to) {
        return makeWith<XLMoveTo>(&XLMoveTo::initWithSpeed, speed, from, to);
    }
    virtual bool initWithSpeed(float speed, Vec2 from, Vec2 to);
    float getSpeed() const { return _speed; }  // 0 for a move that was given a time

private:
    float _speed = 0;
};

// A figure on a map takes the depth of its new place.
class XLPlace : public Place {
public:
    static XLPlace* create(Vec2 position) { return make<XLPlace>(position); }
    void update(float progress) override;
};

// For figures on a map, which pass behind what stands further down.
class XLMoveToWithZOrder : public MoveTo {
public:
    static XLMoveToWithZOrder* create(float seconds, Vec2 end) { return make<XLMoveToWithZOrder>(seconds, end); }
    void startWithTarget(Node* target) override;
    void update(float progress) override;
};

// The same for those that walk: they turn to where they go.
class XLMoveToZOrder : public XLMoveTo {
public:
    // The figure's actions for the four directions.
    enum Facing : int { RightDown, LeftUp, LeftDown, RightUp };

    static XLMoveToZOrder* create(float seconds, Vec2 end) { return make<XLMoveToZOrder>(seconds, end); }
    static XLMoveToZOrder* createWithSpeed(float speed, Vec2 from, Vec2 to) {
        return makeWith<XLMoveToZOrder>(&XLMoveToZOrder::initWithSpeed, speed, from, to);
    }
    void startWithTarget(Node* target) override;
    void update(float progress) override;
};
