#pragma once

#include "engine/base/Ref.h"

#include <cstdint>
#include <string>
#include <vector>

using namespace eng;

class XLKd7Script;

// A running trigger: a place in its words, from which the actions read what they need. It keeps that place while it waits.
//
// A trigger is a condition, the number of its actions, and the actions, which may open blocks of further ones.
class XLKd7Trigger : public Ref {
public:
    using Words = std::vector<int16_t>;

    // The words belong to the script.
    static XLKd7Trigger* create(XLKd7Script* script, const Words* words) { return make<XLKd7Trigger>(script, words); }
    virtual bool init(XLKd7Script* script, const Words* words);
    // Starts at the first word, and evaluates the condition there. Null changes nothing.
    void setTriggerData(const Words* words);
    bool getFirstCondition() const { return _firstCondition; }

    XLKd7Script* getScript() const { return _script; }
    virtual int getEventID() const { return _eventId; }
    virtual void setEventID(int eventId) { _eventId = eventId; }
    // While it is paused the script leaves it where it is.
    virtual bool getIsPause() const { return _paused; }
    virtual void setIsPause(bool paused) { _paused = paused; }
    // Shows the error, stops the script and pauses the trigger.
    virtual void postError(const std::string& text);

    // --- Reading. Behind the last word everything is -1.
    int nextShort() { return isAtEnd() ? -1 : (*_words)[static_cast<size_t>(_cursor++)]; }
    // A number, a game value or a variable.
    int nextParameter();
    int getParameterValue(int kind, int value) const;
    // -1 when no variable is named.
    int nextVarIndex();
    std::string nextText();
    bool nextCondition();
    void skip(int words);
    void save() { _savedCursors.push_back(_cursor); }
    void restore();
    void reset() { _cursor = 0; }
    static int computeVariable(int a, int operation, int b);

    // --- Actions and blocks
    // The id, -1 at the end of the trigger.
    int nextAction();
    void excuteAction(int id);
    // Opens the block that begins here. With the flag, the one behind it is skipped when this one ends.
    void pushAction(bool skipNext);
    void popAction();
    // Passes over the block that begins here.
    void skipAction();
    // Of the innermost block.
    int getActionCount() const { return _blocks.empty() ? 0 : _blocks.back().count; }

private:
    struct Block {
        int count = 0, started = 0;
        bool skipNext = false;
    };
    // The words end with the script, though who waits for the player may still hold the trigger.
    bool isAtEnd() const { return !_script || !_words || _cursor >= static_cast<int>(_words->size()); }

    int _eventId = -1;
    int _cursor = 0;
    std::vector<int> _savedCursors;
    const Words* _words = nullptr;
    WeakPtr<XLKd7Script> _script;
    std::vector<Block> _blocks;
    bool _firstCondition = true;
    bool _paused = false;
};
