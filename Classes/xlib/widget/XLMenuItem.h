#pragma once

#include "xlib/node/XLCustomNameProtocol.h"
#include "xlib/reflect/Reflect.h"
#include "xlib/widget/XLButtonGroup.h"
#include "xlib/widget/XLCaption.h"

enum class XLBundleDir;

// Every button of the game. It belongs in an XLMenu.
class XLMenuItem : public ImageItem, public XLReflectable, public XLCaption, public XLCustomNameProtocol {
    XL_CLASS(XLMenuItem, void)

    // With sprites, a missing pressed picture is the normal one darkened, and a missing disabled one is it in grey.
    static XLMenuItem* createWithNormalSprite(Node* normal, Node* selected = nullptr, Node* disabled = nullptr) {
        return create(normal, selected, disabled, static_cast<Ref*>(nullptr), ObjectSelector(nullptr));
    }
    template <class T>
    static XLMenuItem* createWithNormalSprite(Node* normal, Node* selected, Node* disabled, T* target, void (T::*member)(Ref*)) {
        return create(normal, selected, disabled, target, objectSelector(member));
    }
    // From picture files of an asset folder.
    static XLMenuItem* createWithBundleType(XLBundleDir dir, const std::string& normal, const std::string& selected = {});
    template <class T>
    static XLMenuItem* createWithBundleType(XLBundleDir dir, const std::string& normal, const std::string& selected, T* target,
                                            void (T::*member)(Ref*)) {
        XLMenuItem* item = createWithBundleType(dir, normal, selected);
        item->setTarget(target, member);
        return item;
    }
    using ImageItem::init;
    bool init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) override;

    template <class T>
    void setTarget(T* target, void (T::*member)(Ref*)) {
        setHandler(target, objectSelector(member));
    }

    // Buttons of one group name release each other: within one window, its pages and rows included, or else within one scene.
    XL_VALUE(std::string, ButtonGroupName)
    XL_VALUE(XLButtonGroup*, ButtonGroup)
    // Where it can be pressed, when it has a width and a height; otherwise on its whole content.
    XL_VALUE(Rect, TouchRect)
    Rect rect() const override;
    // A toggle button changes its state and fires when the finger comes down.
    XL_VALUE(bool, ToggleButton)
    bool isToggleButton() const { return getToggleButton(); }

    void activate() override;
    void selected() override;
    virtual void reverseSelectedState();
    // The lit button of a group takes no tap. A tab whose page did not arrive is released, so that the next tap asks again.
    void setSelected(bool isToBe) {
        if (isToBe != isSelected()) reverseSelectedState();
    }

    void setNormalImage(Node* image) override;
    // Also for those of the other pictures that were copies of the normal one.
    virtual void setNormalTexture(Texture* texture, const Rect& rect);
    virtual void setNormalTexture(Sprite* sprite);

    void setOpacity(uint8_t opacity) override;
    uint8_t getOpacity() const override;

    void onEnter() override;
    void onExit() override;

protected:
    Node* captioned() override { return this; }
};
