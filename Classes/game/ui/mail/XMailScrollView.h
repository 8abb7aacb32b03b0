#pragma once

#include "engine/text/Label.h"
#include "xlib/node/XLNode.h"

// The text of one mail, to be scrolled from its top. Each new one takes the place of the last.
class XMailScrollView : public XLNode {
public:
    static XMailScrollView* create(const Size& size) { return make<XMailScrollView>(size); }
    // Covers a node of a layout.
    static XMailScrollView* createIn(Node* container);
    using XLNode::init;
    virtual bool init(const Size& size);

    // Rich text, in Base64. One that is not well-formed shows as it is written.
    void setContentStr(const std::string& base64);
    // A plain text, character by character.
    void setContentStr1(const std::string& text);
    // A plain text in Base64, as one label.
    void setContentStr2(const std::string& base64);

private:
    // A null letter is a line break.
    void showLetters(const std::vector<Label*>& letters);
    // It hangs down from its position.
    void showBlock(Node* block, float height);
};
