#pragma once

#include "engine/engine.h"

// A specification names an animation by its file, "figure.xam". Empty for a text that is too short for that.
inline std::string animationName(const std::string& file) {
    return file.substr(0, file.size() - std::min<size_t>(file.size(), 4));
}

// The moving figures of armies, by the names that their specifications give.
class XSpriteCreator : public Ref {
public:
    static XSpriteCreator* getDefault() { return shared<XSpriteCreator>(); }
    bool init() { return true; }

    // An XLSprite that plays this action of "figure.xam"; the name as a text where there is no such figure.
    Node* getSprite(const std::string& name, int action);
};
