// The profile's lists of flags, one for each tier or day of a prize. A list may be missing or short, and only a true counts.
#pragma once

#include "xlib/reflect/ValueBox.h"
#include "xlib/util/XLRead.h"

inline bool flagAt(const Array* flags, int index) {
    const auto* flag = objectAt<NumberBox<bool>>(flags, index);
    return flag && flag->getValue();
}

inline int countFlags(const Array* flags) {
    int count = 0;
    for (int i = 0; flags && i < flags->count(); ++i) count += flagAt(flags, i);
    return count;
}
