/*
 * Reads a property list from text and checks lookup by number and by name, array elements, and
 * that unusable input yields a null result.
 */
#include "xlib/util/XLRead.h"
#include "xlib/xml/XLPropertyList.h"

#include <gtest/gtest.h>

TEST(PropertyList, KeysFindTheirValuesAfterNestedOnes) {
    const Dictionary* list = readPropertyList(R"(<?xml version="1.0"?>
        <!DOCTYPE plist SYSTEM "PropertyList-1.0.dtd">
        <plist><dict>
          <key>10</key> <dict><key>name</key> <string>a &amp; b</string></dict>
          <key>steps</key> <array><integer>3</integer> <dict/> <true/></array>
          <key>name</key> <string/>
        </dict></plist>)");
    ASSERT_TRUE(list);
    // The inner "name" must not count here or replace the outer one, which is empty but present.
    EXPECT_EQ(list->count(), 3);
    EXPECT_EQ(asText(list->at<Dictionary>(10)->objectForKey("name")), "a & b");
    EXPECT_EQ(intAt(list->at<Array>("steps"), 0), 3);
    // The empty dict keeps its place at index 1, and the true element is stored as text.
    EXPECT_EQ(textAt(list->at<Array>("steps"), 2), "true");
    EXPECT_EQ(list->at<String>("name")->getText(), "");

    for (const char* other : {"", "<plist><dict><key>a</key>", "<plist><array/></plist>"})
        EXPECT_FALSE(readPropertyList(other)) << other;
}
