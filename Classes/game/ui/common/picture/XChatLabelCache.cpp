#include "game/ui/common/picture/XChatLabelCache.h"

#include "xlib/widget/XLLabelTTF.h"

Ref* XChatLabelCache::createObjectForKey(const std::string& character) {
    // Made small, the label uses the system font, and keeps it when it grows.
    XLLabelTTF* label = XLLabelTTF::create(character, 10);
    label->setFontSize(fontSize);
    return label->getSpriteLabel()->getTexture();
}

Sprite* XChatLabelCache::getCatchLabel(const std::string& character) {
    auto* texture = as<Texture>(objectForKey(character));
    return texture ? Sprite::create(texture) : XLLabelTTF::create(character)->getSpriteLabel();
}
