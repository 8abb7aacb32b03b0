#pragma once

#include "engine/base/Containers.h"

using namespace eng;

// A stack that retains what lies on it.
class XLStack : public Ref {
public:
    static XLStack* create() { return make<XLStack>(); }
    virtual bool init() {
        _objects = Array::create();
        return true;
    }

    void push_back(Ref* object) { _objects->addObject(object); }
    Ref* back() const { return _objects->lastObject(); }
    void pop_back() { _objects->removeLastObject(); }
    // From the bottom to the top.
    const Array* getObjects() const { return _objects; }

private:
    RefPtr<Array> _objects;
};
