#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

#include <gtest/gtest.h>

TEST(Read, PartsOfATextAreThoseOfItsSplit) {
    for (const char* text : {"12@a@@-3.5@", "", "@", "7", "@@x"}) {
        std::vector<std::string> parts = XLStringUtil::split(text, '@');
        for (int i = -1; i < 7; ++i) {
            SCOPED_TRACE(std::string(text) + " part " + std::to_string(i));
            std::string part = i >= 0 && i < static_cast<int>(parts.size()) ? parts[static_cast<size_t>(i)] : "";
            EXPECT_EQ(textAt(text, '@', i), part);
            EXPECT_EQ(textAt(parts, i), part);
            EXPECT_EQ(intAt(text, '@', i), std::atoi(part.c_str()));
            EXPECT_EQ(longAt(parts, i), std::atoi(part.c_str()));
            EXPECT_EQ(floatAt(text, '@', i), static_cast<float>(std::atof(part.c_str())));
        }
    }
}
