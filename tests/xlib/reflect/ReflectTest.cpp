/*
 * Checks that classes which describe themselves with the XL_ macros can be looked up, listed and
 * called by name. The small classes below are entered with XL_REGISTER, so the tests find their
 * descriptors in the shared repository without any set-up. Calls through a descriptor take an
 * array of pointers to the arguments, which is why the tests pass the address of a variable and
 * not its value.
 */
#include "xlib/reflect/Reflect.h"

#include <gtest/gtest.h>

namespace {
class ReflectOther;

class ReflectBase : public Ref, public XLReflectable {
    XL_CLASS(ReflectBase, void)
    XL_FIELD(int, Level)
    XL_FIELD(std::string, Name)
    XL_FIELD(ReflectOther*, Other)  // only declared here
    XL_HANDLER(buttonOkClicked)
    int clicks = 0;
    bool init() { return true; }
};

class ReflectOther : public ReflectBase {
    XL_CLASS(ReflectOther, ReflectBase)
    XL_FIELD(long long, Time)
    XL_FIELD(float, Rate)
    XL_FIELD(bool, IsOwner)
    XL_FIELD(Array*, Items)
    XL_FIELD(Ref*, Anything)
    void setLevel(int level) override { ReflectBase::setLevel(level * 2); }
};

class ReflectEmpty : public ReflectBase {
    XL_CLASS(ReflectEmpty, ReflectBase)
};

void ReflectBase::buttonOkClicked(Ref*) { ++clicks; }
XL_REGISTER(ReflectOther)
XL_REGISTER(ReflectEmpty)
XL_REGISTER(ReflectBase)  // after those that derive from it

TEST(Reflect, DescribesMembersOfTheClassAlone) {
    const RTTIClassDescriptor* other = RTTIRepository::getInstance()->findClass("ReflectOther");
    ASSERT_NE(other, nullptr);
    // Five fields give a getter and a setter each, which makes 10. The overridden setLevel adds
    // none, as it is written without a macro.
    EXPECT_EQ(other->getMethods().size(), 10u);
    EXPECT_STREQ(other->getBaseClass()->getName(), "ReflectBase");
    // The base class is listed as a field too, under its own name.
    EXPECT_NE(other->findField("ReflectBase"), nullptr);
    EXPECT_EQ(other->findMethod("getLevel"), nullptr);
    EXPECT_EQ(other->findMethod("get"), nullptr);
    EXPECT_TRUE(ReflectEmpty::RTTIDescriptor.getMethods().empty());
    EXPECT_EQ(ReflectBase::RTTIDescriptor.findMethod("setOther")->getMethodDeclaration(),
              "void ReflectBase::setOther(ReflectOther*);");
    EXPECT_EQ(other->findMethod("getTime")->getMethodDeclaration(), "long long ReflectOther::getTime();");
    EXPECT_EQ(RTTIRepository::getInstance()->findClass(""), nullptr);
}

TEST(Reflect, CallsByName) {
    auto object = RefPtr<Ref>::adopt(ReflectOther::RTTIDescriptor.newInstance());
    auto* other = as<ReflectOther>(object);
    int level = 4;
    void* arguments[] = {&level};
    // The descriptor of the base still reaches the override, which doubles: 4 goes in and 8 is
    // stored.
    ReflectBase::RTTIDescriptor.findMethod("setLevel")->invoke(nullptr, other, arguments);
    EXPECT_EQ(other->getLevel(), 8);

    // A pointer reaches only a member whose class it has.
    const RTTIMethodDescriptor* setOther = ReflectBase::RTTIDescriptor.findMethod("setOther");
    Ref* given = other;
    arguments[0] = &given;
    auto owner = RefPtr<ReflectBase>::adopt(new ReflectBase);
    setOther->invoke(nullptr, owner, arguments);
    EXPECT_EQ(owner->getOther(), other);
    // owner is a ReflectBase but no ReflectOther, so this call must leave the member as it was.
    // Null, tried next, does clear it.
    given = owner;
    setOther->invoke(nullptr, owner, arguments);
    EXPECT_EQ(owner->getOther(), other);
    given = nullptr;
    setOther->invoke(nullptr, owner, arguments);
    EXPECT_EQ(owner->getOther(), nullptr);

    ReflectBase::RTTIDescriptor.findMethod("buttonOkClicked")->invoke(nullptr, owner, arguments);
    EXPECT_EQ(owner->clicks, 1);
}

TEST(Reflect, SecondClassOfANameIsRefused) {
    static RTTIClassDescriptor again("ReflectBase", 1);
    // The name is taken already, so the first descriptor has to stay the one that is found.
    EXPECT_FALSE(RTTIRepository::getInstance()->addClass(&again));
    EXPECT_EQ(RTTIRepository::getInstance()->findClass("ReflectBase"), &ReflectBase::RTTIDescriptor);
}

}  // namespace
