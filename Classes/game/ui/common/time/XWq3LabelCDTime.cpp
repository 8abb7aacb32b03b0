/*
 * Shows a cool-down from the player's profile, coloured by whether it blocks him. Starting stores
 * the property names and sets a timer; each tick reads the profile afresh before the base label
 * does its own update.
 */
#include "game/ui/common/time/XWq3LabelCDTime.h"

#include "game/model/user/XUserProfileManager.h"

XL_REGISTER(XWq3LabelCDTime)

static constexpr Color3B red{255, 0, 0}, green{0, 255, 0};

bool XWq3LabelCDTime::init() {
    if (!XLLabelTime::init()) return false;
    setColor(green);
    return true;
}

void XWq3LabelCDTime::startTimer(const std::string& lockKey, const std::string& endKey, int index) {
    setBoolEndIndex(lockKey, endKey, index);
    schedule(&XWq3LabelCDTime::updateDelegate, 1);
    updateDelegate(0);
    _isStarted = true;
}

void XWq3LabelCDTime::setBoolEndIndex(const std::string& lockKey, const std::string& endKey, int index) {
    _lockKey = lockKey;
    _endKey = endKey;
    _index = index;
}

void XWq3LabelCDTime::updateDelegate(float elapsed) {
    // While hidden, the label reads nothing, and its getters keep the values of the last refresh.
    if (!isVisible()) return;
    doUpdateDelegate();
    XLLabelTime::updateDelegate(elapsed);
}

void XWq3LabelCDTime::setVisible(bool visible) {
    XLLabelTime::setVisible(visible);
    // Catches up on what was skipped while hidden. Without a started timer nothing is read here,
    // since the names may not be set yet.
    if (visible && _isStarted) updateDelegate(0);
}

void XWq3LabelCDTime::doUpdateDelegate() {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile) return;
    if (_index == noIndex) {
        _isOpen = true;
        return updateTime(profile->getProperty(_lockKey), profile->getProperty(_endKey));
    }
    const Array* locks = profile->getPropertyArray(_lockKey);
    const Array* ends = profile->getPropertyArray(_endKey);
    // Both arrays must have the entry. With 3 locks and 2 ends, index 2 is not open, and the lock
    // and rest stay as they were.
    _isOpen = locks && ends && _index >= 0 && _index < std::min(locks->count(), ends->count());
    if (!_isOpen) return;
    // Small numbers of a list come as int.
    Ref* end = ends->objectAtIndex(_index);
    // An int is boxed anew, because updateTime accepts only a long long and would otherwise leave
    // the label unchanged.
    auto* small = as<NumberBox<int>>(end);
    updateTime(locks->objectAtIndex(_index), small ? box<long long>(small->getValue()) : end);
}

void XWq3LabelCDTime::updateTime(Ref* lock, Ref* end) {
    auto* isLocked = as<NumberBox<bool>>(lock);
    auto* endMillis = as<NumberBox<long long>>(end);
    // A property that is absent or of another type changes neither the text nor the colour.
    if (!isLocked || !endMillis) return;
    _isLocked = isLocked->getValue();
    _rest = XUserProfileManager::restTimeWithMills(endMillis->getValue());
    setColor(_isLocked ? red : green);
    setTime(_rest);
}
