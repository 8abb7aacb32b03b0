#pragma once

#include "xlib/widget/XLGraph.h"

// The pictures of heroes, items and all else that has an icon. Where one is missing its name stands in the place.
class XIconCreator : public Ref {
public:
    static XIconCreator* getDefault() { return shared<XIconCreator>(); }
    bool init() { return true; }

    Texture* getTexture(const std::string& name);
    // The head of a troop, given by its specification.
    Texture* getTexture(Ref* troop);
    XLGraph* getGraph(const std::string& name) { return XLGraph::createWithTexture(getTexture(name)); }
};
