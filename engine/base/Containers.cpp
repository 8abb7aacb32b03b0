/*
 * Reads numbers and flags out of String texts and does the bookkeeping behind Array and
 * Dictionary. Array retains and releases raw pointers by hand, while Dictionary leaves that to
 * RefPtr in a list, which a hash index joins at twelve entries. Both take an object out of their
 * storage before releasing it, since a release can run a destructor that comes back to them.
 */
#include "engine/base/Containers.h"

#include <algorithm>
#include <cerrno>
#include <climits>
#include <cstdlib>

namespace eng {

int String::intValue() const {
    // Text such as 3000000000 fits a long long and is then clamped to 2147483647.
    long long value = std::strtoll(_text.c_str(), nullptr, 10);
    return static_cast<int>(std::clamp<long long>(value, INT_MIN, INT_MAX));
}

float String::floatValue() const { return std::strtof(_text.c_str(), nullptr); }

// Matches exact text, so "False", "00" and "0.0" count as true.
bool String::boolValue() const { return !_text.empty() && _text != "0" && _text != "false"; }

int Array::indexOfObject(const Ref* object) const {
    auto place = std::find(_objects.begin(), _objects.end(), object);
    return place == _objects.end() ? invalidIndex : static_cast<int>(place - _objects.begin());
}

void Array::addObjectsFromArray(const Array* other) {
    if (!other) return;
    const std::vector<Ref*> added = other->_objects;  // the other array may be this one
    for (Ref* object : added) addObject(object);
}

void Array::insertObject(Ref* object, int index) {
    if (!object) return;
    object->retain();
    _objects.insert(_objects.begin() + std::clamp(index, 0, count()), object);
}

void Array::replaceObjectAtIndex(int index, Ref* object) {
    if (!object || !objectAtIndex(index)) return;
    // Retained before the old one goes, so that putting an object in its own place can't destroy
    // it.
    object->retain();
    std::exchange(_objects[static_cast<size_t>(index)], object)->release();
}

void Array::exchangeObjectsAtIndexes(int first, int second) {
    if (!objectAtIndex(first) || !objectAtIndex(second)) return;
    std::swap(_objects[static_cast<size_t>(first)], _objects[static_cast<size_t>(second)]);
}

void Array::removeObjectAtIndex(int index) {
    Ref* object = objectAtIndex(index);
    if (!object) return;
    _objects.erase(_objects.begin() + index);
    object->release();
}

void Array::removeAllObjects() {
    // A destructor may look at this array, which is empty by then.
    std::vector<Ref*> objects;
    objects.swap(_objects);
    for (Ref* object : objects) object->release();
}

Dictionary::Entries::const_iterator Dictionary::find(std::string_view key) const {
    // An empty index means that the list is walked. Once filled, it covers every entry, even when
    // removals bring the count below indexedFrom again.
    if (_index.empty()) return std::ranges::find(_entries, key, &Entry::key);
    const auto known = _index.find(key);
    return known == _index.end() ? _entries.end() : known->second;
}

Ref* Dictionary::objectForKey(std::string_view key) const {
    const auto entry = find(key);
    return entry == end() ? nullptr : entry->object.get();
}

void Dictionary::setObject(Ref* object, std::string_view key) {
    if (!object) return removeObjectForKey(key);
    if (const auto known = find(key); known != end()) {
        const auto entry = _entries.erase(known, known);  // the same place, to be written to
        const RefPtr<Ref> old = std::exchange(entry->object, RefPtr<Ref>(object));
        return;
    }
    _entries.push_back({std::string(key), object});
    if (_entries.size() < indexedFrom && _index.empty()) return;
    // The twelfth entry brings all twelve into the index; from then on only the new last one is
    // added.
    auto entry = _index.empty() ? _entries.begin() : std::prev(_entries.end());
    for (; entry != _entries.end(); ++entry) _index.emplace(entry->key, entry);
}

void Dictionary::removeObjectForKey(std::string_view key) {
    const auto entry = find(key);
    if (entry == end()) return;
    // The index key is a view of the entry's own string, so it has to go while the entry lives.
    _index.erase(entry->key);
    // A destructor may look at this dictionary, which is without it by then.
    Entries removed;
    removed.splice(removed.begin(), _entries, entry);
}

void Dictionary::removeAllObjects() {
    _index.clear();
    Entries removed;
    removed.swap(_entries);
}

}  // namespace eng
