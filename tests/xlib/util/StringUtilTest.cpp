/*
 * Checks the text helpers: formatting, splitting, trimming, number reading, replacing, and repair
 * or conversion to UTF-8. Many of them return plain C strings, so the tests also look at how long
 * such a result stays good. Broken or overlong input must give a defined result.
 */
#include "xlib/util/XLIconv.h"
#include "xlib/util/XLStringUtil.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <climits>

using testing::ElementsAre;

TEST(StringUtil, FormatsAndCuts) {
    const char* first = XLStringUtil::format("%d%s", 12, "天");
    std::string text(200000, 'x');
    // Longer results are cut to 100 * 1024 - 1 characters.
    EXPECT_EQ(std::string(XLStringUtil::format("%s", text.c_str())).size(), 102399u);
    EXPECT_STREQ(first, "12天");  // a later call leaves it alone
}

TEST(StringUtil, Splits) {
    // An empty piece is kept in front and in the middle, but not after the last separator.
    EXPECT_THAT(XLStringUtil::split("1,2,3,", ','), ElementsAre("1", "2", "3"));
    EXPECT_THAT(XLStringUtil::split(",1", ','), ElementsAre("", "1"));
    EXPECT_THAT(XLStringUtil::split("a,,b", ','), ElementsAre("a", "", "b"));
    EXPECT_THAT(XLStringUtil::split("", ','), ElementsAre());
    std::vector<std::string> pieces{"0"};
    // The pieces are added behind what the vector already holds.
    EXPECT_THAT(XLStringUtil::split("a", ',', pieces), ElementsAre("0", "a"));
    EXPECT_THAT(XLStringUtil::splitToOneWord("三国a😀"), ElementsAre("三", "国", "a", "😀"));
    // A byte that starts no whole character becomes a piece of its own.
    EXPECT_THAT(XLStringUtil::splitToOneWord("\x80\xE4"), ElementsAre("\x80", "\xE4"));
}

TEST(StringUtil, Trims) {
    EXPECT_STREQ(XLStringUtil::trim(" \t\r\n 三 国\v\f "), "三 国");
    EXPECT_STREQ(XLStringUtil::trim(" \t "), "");
    EXPECT_STREQ(XLStringUtil::ltrim(" a "), "a ");
    EXPECT_STREQ(XLStringUtil::rtrim(" a "), " a");
}

TEST(StringUtil, ReadsNumbers) {
    // The decimal reader stops at the first foreign character, while the hex reader refuses the
    // whole text with -1. Eight hex digits fill all 32 bits, so FF112233 comes out negative; more
    // than fit give -1.
    struct {
        const char* text;
        long long decimal;
        int hex;
    } cases[] = {
        {"", 0, 0},
        {" 12g", 12, -1},
        {"ff0000", 0, 16711680},
        {"0xFF", 0, 255},
        {"-17", -17, -23},
        {"FF112233", 0, static_cast<int>(0xFF112233)},
        {"x", 0, -1},
        {"123456789012345678", 123456789012345678, -1},
    };
    for (auto& [text, decimal, hex] : cases) {
        SCOPED_TRACE(text);
        EXPECT_EQ(XLStringUtil::str2longlong(text), decimal);
        EXPECT_EQ(XLStringUtil::hexstr2int(text), hex);
    }
    EXPECT_EQ(XLStringUtil::str2int("-12 "), -12);
    EXPECT_EQ(XLStringUtil::str2int("99999999999"), INT_MAX);
}

TEST(StringUtil, Replaces) {
    EXPECT_STREQ(XLStringUtil::replace("aaaa", "aa", "b"), "bb");
    // The inserted text is not searched again, or this would never end.
    EXPECT_STREQ(XLStringUtil::replace("aaaa", "a", "aa"), "aaaaaaaa");
    EXPECT_STREQ(XLStringUtil::replace("傻瓜ab瓜", "瓜", "***"), "傻***ab***");
    // An empty search text changes nothing.
    EXPECT_STREQ(XLStringUtil::replace("ab", "", "c"), "ab");
}

TEST(StringUtil, RepairsUtf8) {
    // A cut sequence gives one question mark however many bytes it has: F0 9F 98 becomes one, and
    // the z behind it stays.
    std::string texts[][2] = {
        {"三国", "三国"}, {"三\xE5\x9B", "三?"}, {"a\xFFz", "a?z"}, {"\xC0\x80z", "?z"}, {"\xF0\x9F\x98z\xE4", "?z?"},
    };
    for (auto& [broken, fixed] : texts) {
        XLStringUtil::fix_utf8_string(broken);
        EXPECT_EQ(broken, fixed);
    }
}

TEST(Iconv, JoinsPairs) {
    // The length is in bytes, two for each UTF-16 unit: five units make 10.
    EXPECT_EQ(XLIconv::java_to_utf8_cc(u"Aé三\xD83D\xDE00", 10)->getText(), "Aé三😀");
    // Half a pair ends the text, and the z behind it is lost.
    EXPECT_EQ(XLIconv::java_to_utf8_cc(u"A\xD83Dz", 6)->getText(), "A");
    EXPECT_EQ(XLIconv::java_to_utf8_cc(u"A\xD83D", 4)->getText(), "A");
    // The third byte is half a unit and is left out.
    EXPECT_EQ(XLIconv::java_to_utf8_cc(u"AB", 3)->getText(), "A");
}
