/*
 * Checks that JSON can be read without exceptions, whatever its shape. Broken input gives false
 * and a null value, and a wrong index or key gives null too, so lookups can be chained. The
 * conversions take a fallback for values that have no sensible reading.
 */
#include "xlib/util/XLJson.h"

#include <gtest/gtest.h>

#include <climits>

TEST(Json, ReadsWithoutThrowing) {
    Json::Value value;
    // The 5000 brackets stand for input nested too deeply to be parsed.
    for (const std::string& broken : std::vector<std::string>{"", "{\"a\":", "{\"a\" 1}", std::string(5000, '[')}) {
        value = 1;
        EXPECT_FALSE(parseJson(broken, value));
        EXPECT_TRUE(value.isNull());
    }
    ASSERT_TRUE(parseJson("/* layouts */ {\"list\": [3, \"4\"], \"name\": \"x\"}", value));
    EXPECT_EQ(asInt(jsonAt(jsonAt(value, "list"), 1)), 4);
    for (int index : {-1, 2}) EXPECT_TRUE(jsonAt(jsonAt(value, "list"), index).isNull());
    EXPECT_TRUE(jsonAt(value, 0).isNull());
    EXPECT_TRUE(jsonAt(jsonAt(value, "list"), "name").isNull());
    // "name" is a text, so each further step down must go on giving null.
    EXPECT_TRUE(jsonAt(jsonAt(jsonAt(value, "name"), "x"), 0).isNull());
    int count = 0;
    // Counts the rounds whatever the child is; a text must give none.
    for (const Json::Value& child : jsonAt(value, "name")) count += child.isNull() || true;
    EXPECT_EQ(count, 0);
}

TEST(Json, ConvertsEveryKind) {
    // The fallbacks are 7, true and "none". Numbers too large for an int are held at INT_MAX, and
    // fractions are cut towards zero, -2.9 to -2. A real beyond long long is held at
    // 9200000000000000000, a little below LLONG_MAX.
    struct {
        const char* json;
        int number;
        long long large;
        float real;
        bool truth;
        const char* text;
    } cases[] = {
        {"3", 3, 3, 3, true, "3"},
        {"3000000000", INT_MAX, 3000000000, 3e9f, true, "3000000000"},
        {"18446744073709551615", INT_MAX, LLONG_MAX, 18446744073709551615.0f, true, "18446744073709551615"},
        {"-2.9", -2, -2, -2.9f, true, "-2.9"},
        {"0.1", 0, 0, 0.1f, true, "0.1"},
        {"1e300", INT_MAX, 9200000000000000000, INFINITY, true, "1e+300"},
        {"\"12.5\"", 12, 12, 12.5f, true, "12.5"},
        {"\"0\"", 0, 0, 0, false, "0"},
        {"\"x\"", 7, 7, 7, true, "x"},
        {"true", 1, 1, 1, true, "true"},
        {"null", 7, 7, 7, true, "none"},
        {"[1]", 7, 7, 7, true, "none"},
        {"{\"a\":1}", 7, 7, 7, true, "none"},
    };
    for (auto& [json, number, large, real, truth, text] : cases) {
        SCOPED_TRACE(json);
        Json::Value value;
        ASSERT_TRUE(parseJson(json, value));
        EXPECT_EQ(asInt(value, 7), number);
        EXPECT_EQ(asLong(value, 7), large);
        EXPECT_EQ(asFloat(value, 7), real);
        EXPECT_EQ(asBool(value, true), truth);
        EXPECT_EQ(asText(value, "none"), text);
    }
}
