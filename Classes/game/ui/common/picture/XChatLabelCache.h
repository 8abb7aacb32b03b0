#pragma once

#include "engine/text/Label.h"
#include "xlib/util/XLCache.h"

// The characters of the chat and of mails, each a node of its own, so that a line may end with any of them. The pictures are
// those of all labels, so that it has none to keep.
class XChatLabelCache : public XLCache {
public:
    static constexpr float fontSize = 20;
    static XChatLabelCache* sharedCache() { return shared<XChatLabelCache>(); }
    Label* getCatchLabel(const std::string& character) { return Label::create(character, Label::systemFont, fontSize); }

protected:
    Ref* createObjectForKey(const std::string&) override { return nullptr; }
    Ref* createObjectForKey(int) override { return nullptr; }
    const char* getCacheName() override { return "XChatLabelCache"; }
    bool isIntKey() override { return false; }
};
