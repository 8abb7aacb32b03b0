#pragma once

#include "engine/base/Ref.h"

#include <list>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace eng {

// A text that containers can hold.
class String : public Ref {
public:
    String() = default;
    explicit String(std::string text) : _text(std::move(text)) {}
    static String* create(std::string text = {}) { return autorelease(new String(std::move(text))); }

    const std::string& getText() const { return _text; }
    void setText(std::string text) { _text = std::move(text); }
    const char* getCString() const { return _text.c_str(); }
    size_t length() const { return _text.size(); }

    // The number at the beginning of the text, 0 where there is none; numbers out of range end at its border.
    int intValue() const;
    float floatValue() const;
    // False for an empty text, "0" and "false".
    bool boolValue() const;

private:
    std::string _text;
};

// Objects of any class in order. It retains what it holds, and finds it by identity.
class Array : public Ref {
public:
    static constexpr int invalidIndex = -1;

    Array() = default;
    ~Array() override { removeAllObjects(); }
    static Array* create() { return autorelease(new Array); }
    template <class... Objects>
    static Array* createWith(Objects*... objects) {
        Array* array = create();
        (array->addObject(objects), ...);
        return array;
    }

    int count() const { return static_cast<int>(_objects.size()); }
    bool empty() const { return _objects.empty(); }

    // Null for an index outside the array.
    Ref* objectAtIndex(int index) const { return index >= 0 && index < count() ? _objects[static_cast<size_t>(index)] : nullptr; }
    // Null also when the object there is no T.
    template <class T>
    T* at(int index) const {
        return as<T>(objectAtIndex(index));
    }
    Ref* lastObject() const { return objectAtIndex(count() - 1); }
    int indexOfObject(const Ref* object) const;
    bool containsObject(const Ref* object) const { return indexOfObject(object) != invalidIndex; }

    // A null object is not added.
    void addObject(Ref* object) { insertObject(object, count()); }
    void addObjectsFromArray(const Array* other);
    // An index outside the array means the nearest end.
    void insertObject(Ref* object, int index);
    void replaceObjectAtIndex(int index, Ref* object);
    void exchangeObjectsAtIndexes(int first, int second);
    void removeObject(Ref* object) { removeObjectAtIndex(indexOfObject(object)); }
    void removeObjectAtIndex(int index);
    void removeLastObject() { removeObjectAtIndex(count() - 1); }
    void removeAllObjects();

    // The storage itself, for sorting in place: whoever uses it keeps the same objects in it.
    std::vector<Ref*>& storage() { return _objects; }
    std::vector<Ref*>::const_iterator begin() const { return _objects.begin(); }
    std::vector<Ref*>::const_iterator end() const { return _objects.end(); }

private:
    std::vector<Ref*> _objects;
};

// Objects by text or by number, walked in the order in which their keys were first set.
class Dictionary : public Ref {
public:
    struct Entry {
        std::string key;  // the number as text, where the key is one
        RefPtr<Ref> object;
    };
    using Entries = std::list<Entry>;

    static Dictionary* create() { return autorelease(new Dictionary); }

    int count() const { return static_cast<int>(_entries.size()); }
    bool empty() const { return _entries.empty(); }

    Ref* objectForKey(std::string_view key) const;
    Ref* objectForKey(long long key) const { return objectForKey(std::to_string(key)); }
    // Null also when the object there is no T.
    template <class T, class Key>
    T* at(const Key& key) const {
        return as<T>(objectForKey(key));
    }

    // A key that is there already keeps its place and takes the new object; a null object removes the key.
    void setObject(Ref* object, std::string_view key);
    void setObject(Ref* object, long long key) { setObject(object, std::to_string(key)); }
    void removeObjectForKey(std::string_view key);
    void removeObjectForKey(long long key) { removeObjectForKey(std::to_string(key)); }
    void removeAllObjects();

    // Valid until the dictionary changes.
    Entries::const_iterator begin() const { return _entries.begin(); }
    Entries::const_iterator end() const { return _entries.end(); }

private:
    static constexpr size_t indexedFrom = 12;  // a short walk beats the index below this size

    Entries::const_iterator find(std::string_view key) const;

    Entries _entries;
    std::unordered_map<std::string_view, Entries::iterator> _index;  // by the entries' own keys; empty in a small dictionary
};

}  // namespace eng
