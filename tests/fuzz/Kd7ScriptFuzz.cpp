#include "tests/fuzz/FuzzFile.h"
#include "xlib/script/XLKd7Script.h"

// Uses what an action may read in every way.
struct Reader : XLKd7ScriptDelegate {
    int getVarValue(int index) override { return index; }
    void setVarValue(int, int) override {}
    int getFunctionValue(int id) override { return -id; }
    void executeAction(int id, XLKd7Trigger* trigger) override {
        trigger->nextText();
        if (id % 2) trigger->skipAction();
    }
};

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    FuzzFile file(data, size);
    Reader reader;
    RefPtr<XLKd7Script> script = XLKd7Script::create();
    script->setDelegate(&reader);
    script->read(file.stream());
    for (int firing = 0; firing < 3; ++firing) script->fireEvent(0);
    script->cleanup();
    return 0;
}
