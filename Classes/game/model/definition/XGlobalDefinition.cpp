/*
 * Keeps one shared settings object and merges the server's JSON into it. The text goes from
 * readText to parseFromObject, whose parse walks the source and copies it by key, creating nested
 * parts from the return type of the target's getter. createMissingParts fills the gaps, in init as
 * well as after a merge. The object is made by the first sharedInstance call, and again by the
 * first one after a purge.
 */
#include "game/model/definition/XGlobalDefinition.h"

#include "service/object/XCReflection.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/util/XLJson.h"

XL_REGISTER(XGlobalDefinition)

// Never destroyed: panels that end with the process may still read it.
static RefPtr<XGlobalDefinition>& instance() {
    // The static is a reference to a RefPtr on the heap, so no destructor runs at exit; a purge
    // empties the RefPtr but leaves it in place.
    static auto& holder = *new RefPtr<XGlobalDefinition>;
    return holder;
}

XGlobalDefinition* XGlobalDefinition::sharedInstance() {
    if (!instance()) instance() = create();
    return instance();
}

void XGlobalDefinition::purgeSharedCache() { instance() = nullptr; }

bool XGlobalDefinition::readText(const std::string& text, bool startAnew) {
    Json::Value parts;
    if (!parseJson(text, parts) || !parts.isObject()) return false;
    // The purge has to wait until the text has parsed, or a bad answer would cost the settings in
    // use.
    if (startAnew) purgeSharedCache();
    sharedInstance()->parseFromObject(XCAsObject::createWithJsonValue(parts), startAnew);
    return true;
}

bool XGlobalDefinition::init() {
    if (!XCGGlobalDefinition::init()) return false;
    createMissingParts();
    return true;
}

void XGlobalDefinition::parseFromObject(XCAsObject* source, bool replace) {
    parse(this, source, replace);
    createMissingParts();
}

void XGlobalDefinition::parse(XCAsObject* target, XCAsObject* source, bool replace) {
    if (!target || !source) return;
    for (const auto& [key, value] : *XCReflection::getPropertiesFromObject(source)) {
        auto* part = as<XCAsObject>(value);
        if (!part) {
            target->setProperty(key, value);
            continue;
        }
        // Take a part with a = 1 and b = 2, and a source that gives a = 5. Merged, the same object
        // then holds 5 and 2; replaced, a new object holds 5 and 0.
        XCAsObject* own = target->getPropertyAsObj(key);
        if (replace || !own) {
            own = newInstanceFromName(target, key);
            target->setProperty(key, own);
        }
        // If the target declares no class for the key, own is null here and the call returns at
        // once, so that branch of the source is dropped.
        parse(own, part, replace);
    }
}

XCAsObject* XGlobalDefinition::newInstanceFromName(XCAsObject* target, std::string_view key) {
    const RTTIMethodDescriptor* getter = XLReflection::findMethodWithSubName(target, key, RTTIMethodDescriptor::getter);
    if (!getter) return nullptr;
    // The getter of a part returns a pointer. For a plain type such as int the cast gives null,
    // and so does this method.
    auto* type = dynamic_cast<const RTTIPtrType*>(getter->getType()->getReturnType());
    return type ? XLReflection::create<XCAsObject>(type->getTarget()->getName()) : nullptr;
}

void XGlobalDefinition::createMissingParts() {
    for (const RTTIMethodDescriptor* getter :
         XLReflection::getFuncsWithFlag(&XCGGlobalDefinition::RTTIDescriptor, RTTIMethodDescriptor::getter)) {
        std::string key = XLReflection::funcNameToSub(getter->getName());
        // Parts that exist are passed over, so running this after a merge does not swap objects
        // that screens point to.
        if (key != "noticeBase64Definition" && !getProperty(key)) setProperty(key, newInstanceFromName(this, key));
    }
}

int XGlobalInt(std::string_view path) { return XGlobalDefinition::sharedInstance()->getPropertyInt(path); }

float XGlobalFloat(std::string_view path) { return XGlobalDefinition::sharedInstance()->getPropertyFloat(path); }
