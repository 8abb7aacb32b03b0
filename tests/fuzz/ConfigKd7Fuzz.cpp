/*
 * Reads a damaged animation table and looks up the name of its last entry.
 */
#include "tests/fuzz/kit/Fuzz.h"
#include "tests/fuzz/kit/FuzzFile.h"
#include "xlib/sprite/XLConfigKd7.h"

struct ConfigKd7Fuzz : Fuzz {
    ConfigKd7Fuzz() : Fuzz(Form::Bytes) { seeds = assets("world", "a.kd7"); }

    bool read(const std::string& input) override {
        RefPtr<XLConfigKd7> config = RefPtr<XLConfigKd7>::adopt(new XLConfigKd7);
        config->readAnimTable(file.streamOf(input));
        // Reached even if reading failed. An empty table gives an index just before its start.
        config->getNameFromIndex(config->getSpriteDataCount() - 1);
        return true;
    }

    FuzzFile file;
};
FUZZ_TARGET(ConfigKd7Fuzz)
