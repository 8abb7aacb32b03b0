#pragma once

#include "engine/scene/Node.h"
#include "xlib/util/XLCache.h"

class XLMenuItem;

// Buttons of which at most one is selected. They join when they enter the stage, and leave with it.
class XLButtonGroup : public Ref {
public:
    static XLButtonGroup* create(const std::string& name = {}) { return make<XLButtonGroup>(name); }
    bool init(const std::string& name);

    void add(XLMenuItem* button);
    void remove(XLMenuItem* button);
    // The first that is selected, in the order of joining.
    XLMenuItem* getSelection() const;
    void clearSelection();
    bool isSelected(XLMenuItem* button) const;
    int getButtonCount() const { return _buttons->count(); }
    Array* getButtons() const { return _buttons; }
    const std::string& getName() const { return _name; }

private:
    RefPtr<Array> _buttons;
    std::string _name;
};

// One group for each name that layouts give their buttons, in each window or scene.
class XLButtonGroupCache : public XLCache {
public:
    static XLButtonGroupCache* sharedCache() { return shared<XLButtonGroupCache>(); }
    XLButtonGroup* getButtonGroupForName(const std::string& name, const Node* scope = nullptr);

protected:
    Ref* createObjectForKey(const std::string& key) override;
    Ref* createObjectForKey(int) override { return nullptr; }
    const char* getCacheName() override { return "XLButtonGroupCache"; }
    bool isIntKey() override { return false; }
};
