/*
 * Checks reading of single values by index from texts, split parts and arrays. The text readers
 * are measured against split, atoi and atof, so they must agree with the slower way. Whatever is
 * missing or of the wrong kind reads as 0 or an empty text.
 */
#include "xlib/util/XLRead.h"

#include "xlib/reflect/ValueBox.h"
#include "xlib/util/XLJson.h"
#include "xlib/util/XLStringUtil.h"

#include <gtest/gtest.h>

#include <climits>

TEST(Read, PartsOfATextAreThoseOfItsSplit) {
    for (const char* text : {"12@a@@-3.5@", "", "@", "7", "@@x"}) {
        std::vector<std::string> parts = XLStringUtil::split(text, '@');
        // Runs from before the first part to beyond the last; "12@a@@-3.5@" has four.
        for (int i = -1; i < 7; ++i) {
            SCOPED_TRACE(std::string(text) + " part " + std::to_string(i));
            std::string part = i >= 0 && i < static_cast<int>(parts.size()) ? parts[static_cast<size_t>(i)] : "";
            EXPECT_EQ(textAt(text, '@', i), part);
            EXPECT_EQ(textAt(parts, i), part);
            // atoi sets the rule for odd parts: "a" gives 0 and "-3.5" gives -3.
            EXPECT_EQ(intAt(text, '@', i), std::atoi(part.c_str()));
            EXPECT_EQ(longAt(parts, i), std::atoi(part.c_str()));
            EXPECT_EQ(floatAt(text, '@', i), static_cast<float>(std::atof(part.c_str())));
        }
    }
}

TEST(Read, ArrayEntriesOfEveryKind) {
    // Texts are read as far as they are numbers. Null and a nested array have no value.
    struct {
        Ref* entry;
        long long number;
        float real;
        const char* text;
    } cases[] = {
        {String::create("12.5x"), 12, 12.5f, "12.5x"},
        {box(-7), -7, -7, "-7"},
        {box(3000000000LL), 3000000000, 3e9f, "3000000000"},
        {box(0.1f), 0, 0.1f, "0.1"},
        {box(true), 1, 1, "true"},
        {NullBox::null(), 0, 0, ""},
        {Array::create(), 0, 0, ""},
    };
    Array* array = Array::create();
    for (auto& item : cases) array->addObject(item.entry);
    for (int i = 0; i < array->count(); ++i) {
        SCOPED_TRACE(i);
        EXPECT_EQ(longAt(array, i), cases[i].number);
        EXPECT_EQ(floatAt(array, i), cases[i].real);
        EXPECT_EQ(textAt(array, i), cases[i].text);
    }
    // 3000000000 does not fit an int and is held at the largest one.
    EXPECT_EQ(intAt(array, 2), INT_MAX);
    EXPECT_EQ(intAt(array, 99), 0);
    EXPECT_EQ(textAt(static_cast<Array*>(nullptr), 0), "");
    // Entry 1 is a boxed number, so asking for a String gives null.
    EXPECT_EQ(objectAt<String>(array, 1), nullptr);
    EXPECT_EQ(objectAt<String>(array, 0), cases[0].entry);
}
