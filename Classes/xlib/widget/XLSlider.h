#pragma once

#include "xlib/node/XLNode.h"

// A whole number that the player chooses by dragging a thumb along a track. The thumb follows the finger exactly;
// setting a value puts it where that value stands.
class XLSlider : public XLNode {
public:
    enum class Orientation { Horizontal, Vertical };

    static XLSlider* create() { return make<XLSlider>(); }
    bool init() override;

    // Other pictures for the grey boxes. The slider takes the size of the larger one.
    virtual void setSliderUI(Node* thumb, Node* track);

    int getMin() const { return _min; }
    int getMax() const { return _max; }
    int getValue() const { return _value; }
    // Nothing changes when the maximum lies below the minimum. Without a value it is the one in the middle.
    virtual void setMinMax(int min, int max);
    virtual void setMinMaxValue(int min, int max, int value);
    // Within the limits. The listener is not told.
    virtual void setValue(int value);
    void setValueToMin() { setValue(_min); }
    void setValueToMax() { setValue(_max); }

    // Is called with the slider whenever the finger comes, moves or leaves. The target is not retained.
    template <class T>
    void setDelegate(T* target, void (T::*member)(Ref*)) {
        if (!target || !member) return;
        _target = target;
        _member = objectSelector(member);
    }

    virtual Orientation getOrientation() const { return _orientation; }
    virtual void setOrientation(Orientation orientation);

    // After a change of the pictures' sizes, or of the value.
    virtual void refreshUI();
    virtual void refreshSliderUI();

    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch) { touchChange(touch); }
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);

private:
    Rect touchRect() const;
    void touchChange(Touch* touch);
    void releaseThumb();
    void replace(RefPtr<Node>& place, Node* node, int zOrder);
    // The thumb's way, in the direction of the slider.
    float length() const;
    void moveThumb(float way);

    Orientation _orientation = Orientation::Horizontal;
    int _min = 0, _max = 100, _value = 50;
    RefPtr<Node> _thumb, _track;
    std::optional<Color3B> _thumbColor;  // while a finger has hold of it
    WeakPtr<Ref> _target;
    ObjectSelector _member = nullptr;
};
