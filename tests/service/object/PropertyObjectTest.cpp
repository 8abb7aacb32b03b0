/*
 * Checks the property object that carries JSON data: reading, writing, typed fields, dotted names
 * and event dispatch. A value goes to a declared field if the class has one and otherwise into the
 * dictionary, and toJsonString writes the dictionary alone. Reflection joins the two when
 * properties are cloned or when texts must become a field's type. Most objects belong to the pool,
 * which the fixture drains after each test.
 */
#include "service/event/XCZazaCloudEvent.h"
#include "service/model/XCItemSpec.h"
#include "service/model/XCModelBase.h"
#include "service/object/XCReflection.h"

#include <gtest/gtest.h>

namespace {

// Declares one field for each kind of value that reflection has to tell apart; none has a value
// until it is set.
class Nested : public XCAsObject {
    XL_CLASS(Nested, XCAsObject)
    XL_FIELD(std::string, Uid)
    XL_FIELD(int, Level)
    XL_FIELD(Array*, List)
    XL_FIELD(XCAsObject*, Child)
    XL_FIELD(XCModelBase*, Model)
};
XL_REGISTER(Nested)

struct PropertyObject : testing::Test {
    ~PropertyObject() override { drainPool(); }
};

constexpr const char* everyKind =
    R"({"uid":"7","n":3,"f":1.5,"whole":3.0,"b":true,"z":null,"o":{"k":1},"a":[1,"x",{"m":2},null,[5]],"big":4294967296})";

TEST_F(PropertyObject, ReadsEveryKind) {
    auto* object = XCAsObject::createWithJsonStr(everyKind);
    ASSERT_NE(object, nullptr);
    EXPECT_EQ(object->getPropertyStdStr("uid"), "7");
    EXPECT_EQ(object->getPropertyInt("n"), 3);
    // Getters do not convert between whole and fractional numbers: 3 read as a float gives 0,
    // while 3.0 was stored as a float and gives 3.
    EXPECT_EQ(object->getPropertyFloat("n"), 0);
    EXPECT_EQ(object->getPropertyFloat("f"), 1.5f);
    EXPECT_EQ(object->getPropertyFloat("whole"), 3);
    EXPECT_TRUE(object->getPropertyBool("b"));
    // A JSON null counts as absent, although the dictionary holds a NullBox under that key.
    EXPECT_FALSE(object->hasProperty("z"));
    EXPECT_EQ(object->getDict()->objectForKey("z"), NullBox::null());
    EXPECT_EQ(object->getPropertyAsObj("o")->getPropertyInt("k"), 1);
    // 4294967296 is 2 to the power of 32 and does not fit an int, so the int getter gives 0
    // instead of a truncated value. The wide getter also reads small numbers.
    EXPECT_EQ(object->getPropertyInt("big"), 0);
    EXPECT_EQ(object->getPropertyLongLong("big"), 4294967296);
    EXPECT_EQ(object->getPropertyLongLong("n"), 3);
    Array* array = object->getPropertyArray("a");
    ASSERT_EQ(array->count(), 5);
    EXPECT_EQ(array->at<XCAsObject>(2)->getPropertyInt("m"), 2);
    // A null inside an array turns into an empty object, which is why it is written back as {}.
    EXPECT_NE(array->at<XCAsObject>(3), nullptr);
}

TEST_F(PropertyObject, ANullNameIsAbsent) {
    auto* object = XCAsObject::createWithJsonStr(R"({"":1})");
    // The missing property yields a null pointer, which is then used as a name. It must not be
    // mistaken for the empty key that does exist, and setting under it changes nothing.
    const char* name = object->getPropertyStr("missing");
    EXPECT_FALSE(object->hasProperty(name));
    EXPECT_EQ(object->getPropertyStdStr(name), "");
    object->setProperty(name, 2);
    EXPECT_EQ(object->toJsonString(), "{\"\":1}\n");
}

TEST_F(PropertyObject, WritesWhatTheServerReads) {
    // Keys in byte order; a nested array has no place in an array.
    EXPECT_EQ(XCAsObject::createWithJsonStr(everyKind)->toJsonString(),
              R"({"a":[1,"x",{"m":2},{}],"b":true,"big":4294967296,"f":1.5,"n":3,"o":{"k":1},"uid":"7","whole":3.0,"z":null})"
              "\n");
    auto* object = XCAsObject::create();
    // An object without properties is written as null, not as {}.
    EXPECT_EQ(object->toJsonString(), "null\n");
    // The float is widened to a double before it is written, so 0.1f shows its rounding error.
    object->setProperty("f", 0.1f);
    object->setProperty("t", "刘备\n");
    EXPECT_EQ(object->toJsonString(), "{\"f\":0.1000000014901161,\"t\":\"刘备\\n\"}\n");
}

TEST_F(PropertyObject, RefusesWhatIsNoJson) {
    EXPECT_EQ(XCAsObject::createWithJsonStr("{\"a\":"), nullptr);
    // Deep nesting has to end in null like any other bad text, not in a stack overflow or an
    // exception.
    EXPECT_EQ(XCAsObject::createWithJsonStr(std::string(5000, '[')), nullptr);
    EXPECT_NE(XCAsObject::createWithJsonStr("[1]"), nullptr);
    EXPECT_EQ(as<Array>(XCAsObject::createObjectWithJsonStr("[1,2]"))->count(), 2);
    // A JSON null gives an empty list here, while a bare number gives null.
    EXPECT_EQ(as<Array>(XCAsObject::createObjectWithJsonStr("null"))->count(), 0);
    EXPECT_EQ(XCAsObject::createObjectWithJsonStr("3"), nullptr);
}

TEST_F(PropertyObject, FieldsComeBeforeTheDictionary) {
    auto* record =
        makeWith<Nested>(&Nested::initWithJsonStr, std::string(R"({"uid":"u","level":2.9,"list":[1],"extra":"e","model":{}})"));
    EXPECT_EQ(record->getUid(), "u");
    // The fraction is cut off, not rounded: 2.9 becomes 2.
    EXPECT_EQ(record->getLevel(), 2);
    EXPECT_EQ(record->getDict()->count(), 1);
    EXPECT_EQ(record->getModel(), nullptr);  // a plain object is no model
    EXPECT_EQ(record->toJsonString(), "{\"extra\":\"e\"}\n");

    auto* plain = XCAsObject::create();
    std::set<std::string> exclude{"uid"};
    // Cloning takes fields and dictionary together. The excluded uid is left out, and so are the
    // child and the model, which are null.
    XCReflection::clonePropertiesFromObject(record, plain, &exclude);
    EXPECT_EQ(plain->toJsonString(), "{\"extra\":\"e\",\"level\":2,\"list\":[1]}\n");
}

TEST_F(PropertyObject, DotsLeadIntoFieldsOnly) {
    Nested* record = Nested::create();
    record->setChild(XCAsObject::create());
    // The first part names a field that holds an object, so the value goes into that object.
    // "other" is no field, so "other.b" is stored whole as a key of the record. "child.missing.c"
    // enters the field but finds nothing to continue in and is dropped.
    record->setProperty("child.b", 1);
    record->setProperty("other.b", 2);
    record->setProperty("child.missing.c", 3);
    EXPECT_EQ(record->getChild()->getPropertyInt("b"), 1);
    EXPECT_EQ(record->getPropertyInt("child.b"), 1);
    EXPECT_EQ(record->getPropertyInt("other.b"), 2);
    EXPECT_EQ(record->getDict()->count(), 1);
    EXPECT_EQ(record->getProperty("child.missing.c"), nullptr);
}

TEST_F(PropertyObject, TextsBecomeWhatTheFieldTakes) {
    Nested* record = Nested::create();
    auto value = [&](const char* text, const char* key) {
        return XCReflection::createValueFromStringAndGetterFunName(record, text, key);
    };
    EXPECT_EQ(as<NumberBox<int>>(value("12", "level"))->getValue(), 12);
    EXPECT_EQ(as<Array>(value("['a',{'b':1}]", "list"))->count(), 2);
    // Text that is valid but no list, and text that is broken, both give a null pointer for a list
    // field. A model field gives a NullBox instead, and an unknown name keeps the text as a
    // string.
    EXPECT_EQ(value("{'b':1}", "list"), nullptr);
    EXPECT_EQ(value("['a'", "list"), nullptr);
    EXPECT_EQ(as<String>(value("12", "nothing"))->getText(), "12");
    EXPECT_EQ(value("12", "model"), NullBox::null());
}

TEST_F(PropertyObject, ModelTakesOverProperties) {
    auto* item = XCModelBase::create();
    auto* source = XCAsObject::createWithJsonStr(R"({"uid":"1","color":"red"})");
    std::set<std::string> exclude{"uid"};
    item->parseFromObject(source, &exclude);
    // A list has no properties to take over and is ignored.
    item->parseFromObject(Array::create());
    EXPECT_EQ(item->getUid(), "");
    item->parseFromObject(source);
    EXPECT_EQ(item->getUid(), "1");
    EXPECT_EQ(item->getPropertyStdStr("color"), "red");
    EXPECT_STREQ(XCItemBase::create()->javaClass(), "ItemBase");
}

// Removes itself while its own event is being dispatched, the case in which a dispatcher could
// lose its place in the list.
struct Listener : Ref {
    std::string log;
    XCEventDispatcher* source = nullptr;
    void before(XCZazaCloudEvent*) { log += "b"; }
    void perform(XCZazaCloudEvent* event) {
        log += "p";
        source->removeEventListener(event->getType(), this);
    }
    void after(XCZazaCloudEvent*) { log += "a"; }
};

TEST_F(PropertyObject, EventsRunInRounds) {
    auto* object = XCAsObject::create();
    auto listener = RefPtr<Listener>::adopt(new Listener);
    listener->source = object;
    // The same listener is registered twice, so each round calls it twice.
    for (int i = 0; i < 2; ++i)
        object->addEventListener("done", listener.get(), &Listener::perform, &Listener::before, &Listener::after);
    object->dispatchEvent(XCZazaCloudEvent::createWithType("done"));
    object->dispatchEvent(XCZazaCloudEvent::createWithType("done"));
    // All "before" calls come first, then all "perform", then all "after". The first perform
    // removes both registrations, yet the running dispatch completes with both; the second
    // dispatch adds nothing.
    EXPECT_EQ(listener->log, "bbppaa");
    EXPECT_EQ(listener->getReferenceCount(), 1u);
}

}  // namespace
