#pragma once

#include "engine/engine.h"

// The moving figures of armies, by the names that their specifications give.
class XSpriteCreator : public Ref {
public:
    static XSpriteCreator* getDefault() { return shared<XSpriteCreator>(); }
    bool init() { return true; }

    // An XLSprite that plays this action of "figure.xam"; the name as a text where there is no such figure.
    Node* getSprite(const std::string& name, int action);
};
