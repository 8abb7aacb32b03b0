#pragma once

#include "engine/scene/Node.h"

// Sets the pieces of a text, such as letters and links, into lines that hang down from the origin of their block. Lines break
// where those of a label do, but a number also keeps its unit: "12000银币".
class XLTextFlow {
public:
    XLTextFlow() = default;
    XLTextFlow(Node* block, float width, float lineStep) : _block(block), _width(width), _lineStep(lineStep) {}

    void add(Node* piece, const std::string& text);
    void startLine(float step);
    float getY() const { return _pen.y; }  // of the last line

private:
    bool mayBreakBefore(const std::string& text);
    void put(Node* piece);

    Node* _block = nullptr;
    float _width = 0, _lineStep = 0;
    Vec2 _pen;
    std::vector<Node*> _word;  // what goes to the next line as a whole
    char32_t _lastLetter = ' ';
    static constexpr int lettersOfUnit = 2;
    int _lettersSinceDigit = lettersOfUnit;
};
