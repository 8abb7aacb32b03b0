#pragma once

#include "xlib/util/XLDataInputStream.h"

// What the scenes have in common, read from the file "a.kd7": they name an animation by its number in this list.
class XLConfigKd7 : public Ref {
public:
    static XLConfigKd7* sharedConfig() { return shared<XLConfigKd7>(); }
    // Without the file the list is empty.
    virtual bool init();
    void readAnimTable(XLDataInputStream* stream);

    int getSpriteDataCount() const { return static_cast<int>(_animations.size()); }
    // Empty for a number that is not in the list.
    std::string getNameFromIndex(int index) const;

    // How many backgrounds, and how many scenes, stand in one file.
    int getBackSplitCount() const { return 1; }
    int getSceneSplitCount() const { return 1; }

private:
    std::vector<std::string> _animations;
};
