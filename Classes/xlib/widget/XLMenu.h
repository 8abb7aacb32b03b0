#pragma once

#include "engine/engine.h"

enum class XLMenuType {
    Ordinary,  // a button fires when the finger is lifted over it
    Radio,     // it fires when the finger comes down, and releases all others
    Group,     // the same, but the button's group releases the others
};

// A menu for the game's buttons. It becomes a group menu by itself when it is given a button that belongs to a group.
class XLMenu : public Menu {
public:
    static XLMenu* create() { return make<XLMenu>(); }

    virtual XLMenuType getType() const { return _type; }
    virtual void setType(XLMenuType type) { _type = type; }

    using Menu::addChild;
    void addChild(Node* child, int zOrder, int tag) override;
    void addChildren(const Array* nodes);
    void clearLayerProperties();

    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;

private:
    // Whether what is tracked has fired when the finger came down.
    bool firesAtOnce() const;
    void releaseOthers();

    XLMenuType _type = XLMenuType::Ordinary;
};
