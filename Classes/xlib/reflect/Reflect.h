// How a class is made known to the registry. One line for each field, in the class itself:
//
//     class XCPHero : public XCOwnedItem {
//         XL_CLASS(XCPHero, XCOwnedItem)
//         XL_FIELD(int, Level)
//         XL_FIELD(std::string, Skill)
//         XL_FIELD(Array*, Equips)        // retained
//         XL_HANDLER(buttonOkClicked)     // a layout's button calls it
//     };
//
// and one line for the class in its source file: XL_REGISTER(XCPHero). The field "level" can then be read and written by name.
// Each of these lines leaves the class at `public:`.
#pragma once

#include "xlib/reflect/RTTI.h"

#include <type_traits>
#include <utility>

// ---------------------------------------------------------------- kinds of fields

// How a field of type T is kept, handed over and given back.
template <class T>
struct RTTIValue {
    using Stored = T;
    using Parameter = std::conditional_t<std::is_scalar_v<T>, T, const T&>;
};
template <class T>
struct RTTIValue<T*> {
    using Stored = RefPtr<T>;
    using Parameter = T*;
};

template <class C>
const RTTIClassDescriptor* RTTIGetClassDescriptor(C*) {
    return &C::RTTIDescriptor;
}

template <class T>
const RTTIType* RTTITypeOf() {
    if constexpr (std::is_same_v<T, int>) {
        return &RTTIType::intType;
    } else if constexpr (std::is_same_v<T, float>) {
        return &RTTIType::floatType;
    } else if constexpr (std::is_same_v<T, bool>) {
        return &RTTIType::boolType;
    } else if constexpr (std::is_same_v<T, long long>) {
        return &RTTIType::longlongType;
    } else if constexpr (std::is_same_v<T, std::string>) {
        return &RTTIType::strType;
    } else {
        static_assert(std::is_pointer_v<T>, "a field is an int, float, bool, long long, std::string or a pointer to an object");
        using Object = std::remove_pointer_t<T>;
        static_assert(sizeof(Object) > 0, "include the header of this field's class where the record is registered");
        if constexpr (std::is_same_v<Object, Array>) {
            return &RTTIType::engineArrayType;
        } else if constexpr (std::is_same_v<Object, Dictionary>) {
            return &RTTIType::engineDictionaryType;
        } else if constexpr (requires { Object::RTTIDescriptor; }) {
            static const RTTIPtrType type(&Object::RTTIDescriptor);
            return &type;
        } else {
            return &RTTIType::engineObjectType;
        }
    }
}

// ---------------------------------------------------------------- calls by name

template <class C, class T>
class RTTIProcType1 : public RTTIMethodType {
public:
    using Member = void (C::*)(typename RTTIValue<T>::Parameter);
    explicit RTTIProcType1(Member member)
        : RTTIMethodType(&C::RTTIDescriptor, &RTTIType::voidType, RTTITypeOf<T>()), _member(member) {}

    void invoke(void*, Ref* object, void** arguments) const override {
        C* self = dynamic_cast<C*>(object);
        if (!self) return;
        if constexpr (std::is_pointer_v<T>) {
            Ref* given = *static_cast<Ref**>(arguments[0]);
            T fitting = dynamic_cast<T>(given);
            if (given && !fitting) return;
            (self->*_member)(fitting);
        } else {
            (self->*_member)(*static_cast<T*>(arguments[0]));
        }
    }

private:
    Member _member;
};

template <class C, class T>
class RTTIFuncType0 : public RTTIMethodType {
public:
    using Member = T (C::*)() const;
    explicit RTTIFuncType0(Member member) : RTTIMethodType(&C::RTTIDescriptor, RTTITypeOf<T>(), nullptr), _member(member) {}

    void invoke(void* result, Ref* object, void**) const override {
        C* self = dynamic_cast<C*>(object);
        if (!self) return;
        if constexpr (std::is_pointer_v<T>) {
            *static_cast<Ref**>(result) = (self->*_member)();
        } else {
            *static_cast<T*>(result) = (self->*_member)();
        }
    }

private:
    Member _member;
};

// ---------------------------------------------------------------- what the lines below expand to

// Every line of a class declares an overload of rttiMember for the next number; RTTIDescribe calls them until there is none.
// The overloads are templates, so that only the source file that registers the class pays for compiling them.
template <int N>
struct RTTIIndex {};
using RTTIMethods = std::vector<RTTIMethodDescriptor*>;

template <class C, class T>
void RTTIAddProperty(RTTIMethods& methods, const char* setName, void (C::*set)(typename RTTIValue<T>::Parameter),
                     const char* getName, T (C::*get)() const) {
    methods.push_back(new RTTIMethodDescriptor(setName, RTTIMethodDescriptor::setterFlags, new RTTIProcType1<C, T>(set)));
    methods.push_back(new RTTIMethodDescriptor(getName, RTTIMethodDescriptor::getterFlags, new RTTIFuncType0<C, T>(get)));
}
template <class C>
void RTTIAddHandler(RTTIMethods& methods, const char* name, void (C::*handler)(Ref*)) {
    methods.push_back(new RTTIMethodDescriptor(name, 0, new RTTIProcType1<C, Ref*>(handler)));
}

// clang-format off
template <class C, int N>
concept RTTIHasMember = requires(RTTIMethods& methods) { C::rttiMember(methods, RTTIIndex<N>()); };

// Gallops instead of counting one by one, which would nest templates too deeply for classes with hundreds of fields.
template <class C, int Known = 0, int Step = 1>
constexpr int RTTIMemberCount() {
    if constexpr (RTTIHasMember<C, Known + Step - 1>) {
        return RTTIMemberCount<C, Known + Step, Step * 2>();
    } else if constexpr (Step > 1) {
        return RTTIMemberCount<C, Known, 1>();
    } else {
        return Known;
    }
}

template <class C>
RTTIMethods RTTIDescribe() {
    RTTIMethods methods;
    [&]<int... N>(std::integer_sequence<int, N...>) {
        // A list, since a fold over hundreds of fields nests too deeply.
        [[maybe_unused]] const int inOrder[] = {0, (C::rttiMember(methods, RTTIIndex<N>()), 0)...};
    }(std::make_integer_sequence<int, RTTIMemberCount<C>()>());
    return methods;
}

template <class C>
Ref* RTTICreate() {
    if constexpr (std::is_abstract_v<C>) return nullptr;
    else return new C;
}

template <class Base>
constexpr const RTTIClassDescriptor* RTTIBaseOf() {
    if constexpr (std::is_void_v<Base>) {
        return nullptr;
    } else {
        return &Base::RTTIDescriptor;
    }
}

// ---------------------------------------------------------------- the lines

// Begins a class. Base is the registered base, void for none; it need not be a C++ base. The first member function is defined by
// XL_REGISTER, so a class whose registration was forgotten does not link where it is used.
#define XL_CLASS(Self, Base)                                                                       \
public:                                                                                            \
    virtual Ref* RTTIDontForgotRegisterClass##Self();                                              \
    static const RTTIClassDescriptor RTTIDescriptor;                                               \
    const char* getClassName() const override { return #Self; }                                    \
    const RTTIClassDescriptor* getClassDescriptor() const override { return &RTTIDescriptor; }     \
    template <class... Args, class Complete = Self>                                                \
        requires requires(Complete& object, Args&&... args) { object.init(std::forward<Args>(args)...); } \
    static Self* create(Args&&... args) {                                                          \
        return make<Self>(std::forward<Args>(args)...);                                            \
    }                                                                                              \
    using RTTISelf = Self;                                                                         \
    using RTTIBase = Base;                                                                         \
    enum { rttiFirst = __COUNTER__ + 1 };                                                          \
    static void rttiMember(); /* hides those of the base */

// Goes into the class's source file.
#define XL_REGISTER(Self)                                                                          \
    Ref* Self::RTTIDontForgotRegisterClass##Self() { return this; }                                \
    const RTTIClassDescriptor Self::RTTIDescriptor(#Self, sizeof(Self), RTTIBaseOf<Self::RTTIBase>(), &RTTIDescribe<Self>, \
                                                   &RTTICreate<Self>);

// Accessors that the class, or its C++ base, writes itself.
#define XL_PROPERTY(Type, Key)                                                                     \
public:                                                                                            \
    template <class Self = RTTISelf>                                                               \
    static void rttiMember(RTTIMethods& methods, RTTIIndex<__COUNTER__ - rttiFirst>) {             \
        RTTIAddProperty<Self, Type>(methods, "set" #Key, &Self::set##Key, "get" #Key, &Self::get##Key); \
    }

// A value with its virtual accessors, not known to the registry. Objects are retained.
#define XL_VALUE(Type, Key)                                                                        \
private:                                                                                           \
    RTTIValue<Type>::Stored m_##Key{};                                                             \
                                                                                                   \
public:                                                                                            \
    virtual Type get##Key() const { return m_##Key; }                                              \
    virtual void set##Key(RTTIValue<Type>::Parameter value) { m_##Key = value; }

// The same, known to the registry.
#define XL_FIELD(Type, Key) XL_VALUE(Type, Key) XL_PROPERTY(Type, Key)

// Something that may go at any time: a panel, a page, a scene, a controller. It is not retained, and null once it is gone.
#define XL_LIVE(Type, Key)                                                                         \
private:                                                                                           \
    WeakPtr<class Type> m_##Key;                                                                   \
                                                                                                   \
public:                                                                                            \
    virtual class Type* get##Key() const { return m_##Key.get(); }                                 \
    virtual void set##Key(class Type* live) { m_##Key = live; }

// A node that the layout hands over.
#define XL_NODE(Type, Key) XL_FIELD(Type*, Key)

// A function that the class writes and that a layout's button calls with itself as sender.
#define XL_HANDLER(name)                                                                           \
public:                                                                                            \
    virtual void name(Ref* sender);                                                                \
    template <class Self = RTTISelf>                                                               \
    static void rttiMember(RTTIMethods& methods, RTTIIndex<__COUNTER__ - rttiFirst>) {             \
        RTTIAddHandler<Self>(methods, #name, &Self::name);                                         \
    }

// The tests demand every node and handler of a class from its layouts, except for those declared so. Such a node may be null.
#define XL_OPTIONAL_NODE(Type, Key) XL_NODE(Type, Key)
#define XL_OPTIONAL_HANDLER(name) XL_HANDLER(name)
// clang-format on
