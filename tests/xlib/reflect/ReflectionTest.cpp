/*
 * Checks how values move between boxed objects and the fields of reflected classes, by short names
 * such as "int" for setInt and getInt. The helper after() fills a record with known values, offers
 * one value to six setters and prints what is left, so each expected text shows the whole rule for
 * that value. The other tests read fields back through getters, create objects by class name and
 * translate between method names and short names.
 */
#include "xlib/reflect/Reflect.h"
#include "xlib/reflect/XLReflection.h"

#include <gtest/gtest.h>

namespace {

class Record : public Ref, public XLReflectable {
    XL_CLASS(Record, void)
    XL_FIELD(int, Int)
    XL_FIELD(long long, Long)
    XL_FIELD(float, Float)
    XL_FIELD(bool, Bool)
    XL_FIELD(std::string, Text)
    XL_FIELD(Array*, Array)
    bool init() { return true; }
};
class SubRecord : public Record {
    XL_CLASS(SubRecord, Record)
    XL_FIELD(int, Int)  // declared again
};
XL_REGISTER(Record)
XL_REGISTER(SubRecord)

// What each field holds after a value was set on a record of 7, 7, 7.0, true, "old" and an array.
std::string after(Ref* value) {
    Record* record = Record::create();
    record->setInt(7);
    record->setLong(7);
    record->setFloat(7);
    record->setBool(true);
    record->setText("old");
    record->setArray(Array::create());
    // The call counts as done even when the value does not fit and the field keeps its old
    // content, as with a Dictionary.
    for (const char* key : {"int", "long", "float", "bool", "text", "array"})
        EXPECT_TRUE(XLReflection::invokeSetterFuncWithSubName(record, key, value));
    char text[200];
    std::snprintf(text, sizeof text, "%d %lld %g %d %s %s", record->getInt(), record->getLong(), record->getFloat(),
                  record->getBool(), record->getText().c_str(), record->getArray() ? "array" : "none");
    return text;
}

TEST(Reflection, SettersTakeWhatFits) {
    EXPECT_EQ(after(box(3)), "3 3 3 1 old array");
    // 2^32 + 1 keeps only its low 32 bits in the int, which gives 1, while the long long holds it
    // whole.
    EXPECT_EQ(after(box((1LL << 32) + 1)), "1 4294967297 4.29497e+09 1 old array");
    // The fraction is cut towards zero, so -2.9 becomes -2 and not -3.
    EXPECT_EQ(after(box(-2.9f)), "-2 -2 -2.9 1 old array");
    // A float beyond the range stops at the largest int and long long instead of wrapping.
    EXPECT_EQ(after(box(1e20f)), "2147483647 9223372036854775807 1e+20 1 old array");
    EXPECT_EQ(after(box(false)), "7 7 7 0 old array");
    EXPECT_EQ(after(String::create("new")), "7 7 7 1 new array");
    EXPECT_EQ(after(Dictionary::create()), "7 7 7 1 old array");
    // Null clears all six fields. The two blanks before "none" enclose the empty text.
    EXPECT_EQ(after(NullBox::null()), "0 0 0 0  none");
    EXPECT_EQ(after(nullptr), "0 0 0 0  none");
    drainPool();
}

TEST(Reflection, ReadsTheLatestDeclaration) {
    auto* record = XLReflection::create<Record>("SubRecord");
    ASSERT_NE(record, nullptr);
    record->setInt(5);
    record->setText("t");
    Dictionary* values = XLReflection::getGetterFuncsDict(record);
    EXPECT_EQ(values->count(), 5);  // the array is null
    // Int is declared in both classes but has one entry here.
    EXPECT_EQ(values->at<NumberBox<int>>("int")->getValue(), 5);
    EXPECT_EQ(values->at<String>("text")->getText(), "t");
    // Here both declarations of Int count: six getters of Record and one of SubRecord.
    EXPECT_EQ(XLReflection::getGetterFuncs(XLReflection::findClass(record)).size(), 7u);

    EXPECT_FALSE(XLReflection::hasGetterFuncWithSubName(values, "count"));
    EXPECT_FALSE(XLReflection::invokeHandler(record, "getInt", nullptr));
    EXPECT_EQ(XLReflection::create<Record>("Nobody"), nullptr);
    // The class exists, but a Record is no SubRecord, so the result is null and not a pointer of
    // the wrong type.
    EXPECT_EQ(XLReflection::create<SubRecord>("Record"), nullptr);
    drainPool();
}

TEST(Reflection, NamesAndTexts) {
    EXPECT_EQ(XLReflection::funcNameToSub("getNum"), "num");
    EXPECT_EQ(XLReflection::funcNameToSub("set"), "set");
    EXPECT_EQ(XLReflection::funcNameSubToName("num", RTTIMethodDescriptor::setter), "setNum");
    EXPECT_EQ(XLReflection::funcNameSubToName("", RTTIMethodDescriptor::getter), "get");
    std::string longName(200, 'n');
    // Kind 0 adds no prefix but still raises the first letter, and a long name is not cut.
    EXPECT_EQ(XLReflection::funcNameSubToName(longName, 0), "N" + longName.substr(1));

    Record* record = Record::create();
    // What the getter returns picks the box. A name without a getter gives plain text, and an
    // array cannot be made from text, so it gives the null box.
    EXPECT_NE(as<NumberBox<int>>(XLReflection::createValueFromStringAndGetterFunName(record, "12", "int")), nullptr);
    EXPECT_NE(as<String>(XLReflection::createValueFromStringAndGetterFunName(record, "12", "none")), nullptr);
    EXPECT_EQ(XLReflection::createValueFromStringAndGetterFunName(record, "12", "array"), NullBox::null());
    drainPool();
}

}  // namespace
