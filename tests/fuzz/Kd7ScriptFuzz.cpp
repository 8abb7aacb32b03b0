/*
 * Loads a damaged script and fires its event 0, with a delegate that answers from the numbers in
 * the script itself.
 */
#include "tests/fuzz/kit/Fuzz.h"
#include "tests/fuzz/kit/FuzzFile.h"
#include "xlib/script/XLKd7Script.h"

// Uses what an action may read in every way.
struct Reader : XLKd7ScriptDelegate {
    int getVarValue(int index) override { return index; }
    void setVarValue(int, int) override {}
    // Negative where variables are positive, so damaged numbers reach the script with both signs.
    int getFunctionValue(int id) override { return -id; }
    void executeAction(int id, XLKd7Trigger* trigger) override {
        trigger->nextText();
        // Action 3 reads a text and then skips, while action 4 only reads it.
        if (id % 2) trigger->skipAction();
    }
};

struct Kd7ScriptFuzz : Fuzz {
    Kd7ScriptFuzz() : Fuzz(Form::Bytes) { seeds = assets("world", "*.kd7"); }

    bool read(const std::string& input) override {
        Reader reader;
        RefPtr<XLKd7Script> script = XLKd7Script::create();
        script->setDelegate(&reader);
        script->read(file.streamOf(input));
        // Fired repeatedly, so that later firings meet the state the first one left.
        for (int firing = 0; firing < 3; ++firing) script->fireEvent(0);
        script->cleanup();
        return true;
    }

    FuzzFile file;
};
FUZZ_TARGET(Kd7ScriptFuzz)
