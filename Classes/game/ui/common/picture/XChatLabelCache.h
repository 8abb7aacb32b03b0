#pragma once

#include "engine/render/Sprite.h"
#include "xlib/util/XLCache.h"

// The characters that the chat has shown, each drawn once: a texture by the character. Whoever takes lines away may have it
// drop what no line shows any more (removeUnusedObject).
class XChatLabelCache : public XLCache {
public:
    static constexpr float fontSize = 20;
    static XChatLabelCache* sharedCache() { return shared<XChatLabelCache>(); }
    // The character as a new sprite.
    Sprite* getCatchLabel(const std::string& character);

protected:
    Ref* createObjectForKey(const std::string& character) override;
    Ref* createObjectForKey(int) override { return nullptr; }
    const char* getCacheName() override { return "XChatLabelCache"; }
    bool isIntKey() override { return false; }
};
