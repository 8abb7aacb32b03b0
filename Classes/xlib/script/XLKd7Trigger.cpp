#include "xlib/script/XLKd7Trigger.h"

#include "xlib/script/XLKd7Script.h"

bool XLKd7Trigger::init(XLKd7Script* script, const Words* words) {
    _script = script;
    setTriggerData(words);
    return true;
}

void XLKd7Trigger::setTriggerData(const Words* words) {
    if (!words) return;
    _paused = false;
    _words = words;
    _cursor = 0;
    _savedCursors.clear();
    _firstCondition = nextCondition();
    _blocks = {{.count = nextShort()}};
}

void XLKd7Trigger::postError(const std::string& text) {
    if (_script) _script->postError(text);
    setIsPause(true);
}

// ---------------------------------------------------------------- reading

int XLKd7Trigger::nextParameter() {
    const int kind = nextShort();
    return getParameterValue(kind, nextShort());
}

int XLKd7Trigger::getParameterValue(int kind, int value) const {
    if (kind == 1) return _script ? _script->getFunctionValue(value) : 0;
    if (kind == 2) return _script ? _script->getVarValue(value) : 0;
    return value;
}

int XLKd7Trigger::nextVarIndex() {
    const int kind = nextShort(), value = nextShort();
    return kind == 2 ? value : -1;
}

std::string XLKd7Trigger::nextText() {
    const int index = nextParameter();
    return _script ? _script->getText(index) : std::string();
}

static bool compare(int a, int operation, int b) {
    switch (operation) {
        case 0: return a == b;
        case 1: return a != b;
        case 2: return a < b;
        case 3: return a > b;
        case 4: return a <= b;
        case 5: return a >= b;
        default: return false;
    }
}

// Each part is read, also when the result is known already: the actions begin behind the last one.
bool XLKd7Trigger::nextCondition() {
    const int kind = nextShort();
    if (kind == 0) {
        const int a = nextParameter(), operation = nextShort();
        return compare(a, operation, nextParameter());
    }
    const bool all = kind == 1;
    bool result = all;
    for (int count = nextShort(); count > 0; --count) {
        const bool holds = nextCondition();
        result = all ? result && holds : result || holds;
        // Behind the last word nothing holds. Damaged words could have us ask there for hours.
        if (!holds && isAtEnd()) break;
    }
    return result;
}

void XLKd7Trigger::skip(int words) {
    const int64_t size = _words ? static_cast<int64_t>(_words->size()) : 0;
    _cursor = static_cast<int>(std::clamp<int64_t>(int64_t{_cursor} + words, 0, size));
}

void XLKd7Trigger::restore() {
    if (_savedCursors.empty()) return;
    _cursor = _savedCursors.back();
    _savedCursors.pop_back();
}

int XLKd7Trigger::computeVariable(int a, int operation, int b) {
    // Results that an int can't hold wrap around.
    const int64_t wide = a;
    switch (operation) {
        case 1: return static_cast<int>(wide - b);
        case 2: return static_cast<int>(wide * b);
        case 3: return b == 0 ? 0 : static_cast<int>(wide / b);
        default: return static_cast<int>(wide + b);
    }
}

// ---------------------------------------------------------------- actions and blocks

// The length of an action is read before its block may turn out to be over. The scene tool counts on it: what is skipped then
// begins one word behind the block.
int XLKd7Trigger::nextAction() {
    if (nextShort() == -1) {
        popAction();
        return -1;
    }
    if (!_blocks.empty() && _blocks.back().started >= _blocks.back().count) popAction();
    if (!_blocks.empty()) ++_blocks.back().started;
    return nextShort();
}

void XLKd7Trigger::excuteAction(int id) {
    if (_script) _script->executeAction(id, this);
}

void XLKd7Trigger::pushAction(bool skipNext) {
    nextShort();
    _blocks.push_back({.count = nextShort(), .skipNext = skipNext});
}

void XLKd7Trigger::popAction() {
    if (_blocks.empty()) return;
    const bool skipNext = _blocks.back().skipNext;
    _blocks.pop_back();
    if (skipNext) skipAction();
}

void XLKd7Trigger::skipAction() {
    nextShort();
    for (int count = nextShort(); count > 0 && !isAtEnd(); --count) skip(std::max(nextShort(), 0) / 2);
}
