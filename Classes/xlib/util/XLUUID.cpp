#include "xlib/util/XLUUID.h"

#include "xlib/util/XLStringUtil.h"

#include <cstdlib>

const char* XLUUID::generateV4() {
    // Accounts hang on these: two phones that start in the same second must not get the same one.
    uint16_t r[8];
    arc4random_buf(r, sizeof r);
    r[3] = (r[3] & 0x0fff) | 0x4000;
    r[4] = static_cast<uint16_t>(0x8000 + r[4] % 0x3fff);
    return XLStringUtil::format("%04x%04x-%04x-%04x-%04x-%04x%04x%04x", r[0], r[1], r[2], r[3], r[4], r[5], r[6], r[7]);
}
