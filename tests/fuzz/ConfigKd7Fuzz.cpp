#include "tests/fuzz/FuzzFile.h"
#include "xlib/sprite/XLConfigKd7.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    FuzzFile file(data, size);
    RefPtr<XLConfigKd7> config = RefPtr<XLConfigKd7>::adopt(new XLConfigKd7);
    config->readAnimTable(file.stream());
    config->getNameFromIndex(config->getSpriteDataCount() - 1);
    return 0;
}
