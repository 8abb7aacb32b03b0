#pragma once

#include "xlib/widget/XLLabelTTF.h"

// Shows how long one of the player's cool-downs still takes: red while it blocks him, green otherwise.
//
//     label->startTimer("EnhancedLocked", "EnhancedCDTime");
//
// The names are properties of his profile: whether the cool-down blocks, and the server's time in milliseconds at its end.
class XWq3LabelCDTime : public XLLabelTime {
    XL_CLASS(XWq3LabelCDTime, XLLabelTime)
    bool init() override;

    // Follows the profile every second while the label is visible. With an index the names are those of arrays.
    virtual void startTimer(const std::string& lockKey, const std::string& endKey, int index = noIndex);
    // The same without a timer, for those who call doUpdateDelegate themselves.
    virtual void setBoolEndIndex(const std::string& lockKey, const std::string& endKey, int index = noIndex);
    virtual void doUpdateDelegate();

    // As of the last refresh. Open is whether the arrays have such an entry.
    bool getOpen() const { return _isOpen; }
    bool getLock() const { return _isLocked; }
    float getRest() const { return _rest; }

    void updateDelegate(float elapsed) override;
    void setVisible(bool visible) override;

private:
    static constexpr int noIndex = -1;
    void updateTime(Ref* lock, Ref* end);

    std::string _lockKey, _endKey;
    int _index = 0;
    bool _isStarted = false, _isOpen = false, _isLocked = false;
    float _rest = 0;
};
