#include "xlib/richtext/XLTextFlow.h"

#include "engine/text/TextLines.h"
#include "xlib/util/XLScreen.h"

static float widthOf(const Node* piece) { return piece->getContentSize().width * piece->getScaleX(); }

bool XLTextFlow::mayBreakBefore(const std::string& text) {
    std::vector<char32_t> letters;
    decodeText(text, letters);
    if (letters.empty()) return false;
    const bool may = _lettersSinceDigit >= lettersOfUnit && mayBreak(_lastLetter, letters.front());
    _lastLetter = letters.back();
    _lettersSinceDigit = _lastLetter >= '0' && _lastLetter <= '9' ? 0 : _lettersSinceDigit + 1;
    return may;
}

void XLTextFlow::startLine(float step) {
    _pen = {0, _pen.y - step};
    _word.clear();
}

void XLTextFlow::add(Node* piece, const std::string& text) {
    if (mayBreakBefore(text)) _word.clear();
    const float width = widthOf(piece);
    const bool hangsOver = text == " ";
    if (_pen.x > 0 && _pen.x + width > _width && !hangsOver) {
        const std::vector<Node*> word = _word;
        const float wordWidth = word.empty() ? 0 : _pen.x - word.front()->getPositionX();
        startLine(_lineStep);
        // One that no line holds is cut.
        if (wordWidth + width <= _width) std::ranges::for_each(word, [this](Node* each) { put(each); });
    }
    piece->setAnchorPoint(XL_LEFT_TOP);
    _block->addChild(piece);
    put(piece);
}

void XLTextFlow::put(Node* piece) {
    piece->setPosition(_pen);
    _pen.x += widthOf(piece);
    _word.push_back(piece);
}
