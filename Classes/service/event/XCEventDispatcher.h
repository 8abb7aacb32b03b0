#pragma once

#include "engine/base/Ref.h"

#include <string>
#include <type_traits>
#include <vector>

using namespace eng;

class XCZazaCloudEvent;

// Sends named events to member functions of its listeners. It keeps its listeners alive until they are removed.
class XCEventDispatcher : public Ref {
public:
    using Selector = void (Ref::*)(XCZazaCloudEvent*);
    template <class T>
    using Member = void (std::type_identity_t<T>::*)(XCZazaCloudEvent*);

    virtual bool init() { return true; }

    // All listeners of a type are called in three rounds: before, perform, after; each round in the order of adding. A
    // target that is added twice is called twice. Nothing is added without target and perform.
    template <class T>
    void addEventListener(const std::string& type, T* target, Member<T> perform, Member<T> before = nullptr,
                          Member<T> after = nullptr) {
        addRecord({type, target, static_cast<Selector>(perform), static_cast<Selector>(before), static_cast<Selector>(after)});
    }
    // All of this type and target.
    void removeEventListener(const std::string& type, Ref* target);

    // Returns after every listener has run. Those added meanwhile are not called; those removed meanwhile still are.
    void dispatchEvent(XCZazaCloudEvent* event);

private:
    struct XCRecord {
        std::string type;
        RefPtr<Ref> listener;
        Selector perform, prePerform, postPerform;
    };
    void addRecord(XCRecord record);

    std::vector<XCRecord> _records;
};
