#include "engine/base/Containers.h"

#include <algorithm>
#include <cerrno>
#include <climits>
#include <cstdlib>

namespace eng {

int String::intValue() const {
    long long value = std::strtoll(_text.c_str(), nullptr, 10);
    return static_cast<int>(std::clamp<long long>(value, INT_MIN, INT_MAX));
}

float String::floatValue() const { return std::strtof(_text.c_str(), nullptr); }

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

size_t Dictionary::find(std::string_view key) const {
    if (_entries.size() >= indexedFrom) {
        if (_index.empty()) buildIndex();
        auto place = _index.find(key);
        return place == _index.end() ? _entries.size() : place->second;
    }
    size_t i = 0;
    while (i < _entries.size() && _entries[i].key != key) ++i;
    return i;
}

void Dictionary::buildIndex() const {
    _index.reserve(_entries.size() * 2);
    for (size_t i = 0; i < _entries.size(); ++i) _index.emplace(_entries[i].key, i);
}

Ref* Dictionary::objectForKey(std::string_view key) const {
    size_t i = find(key);
    return i < _entries.size() ? _entries[i].object.get() : nullptr;
}

void Dictionary::setObject(Ref* object, std::string_view key) {
    if (!object) return removeObjectForKey(key);
    size_t i = find(key);
    if (i < _entries.size()) {
        RefPtr<Ref> old = std::exchange(_entries[i].object, RefPtr<Ref>(object));
        return;
    }
    if (!_index.empty()) _index.emplace(std::string(key), i);
    _entries.push_back({std::string(key), object});
}

void Dictionary::removeObjectForKey(std::string_view key) {
    size_t i = find(key);
    if (i >= _entries.size()) return;
    RefPtr<Ref> old = _entries[i].object;
    _index.clear();
    _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(i));
}

void Dictionary::removeAllObjects() {
    std::vector<Entry> entries;
    _index.clear();
    entries.swap(_entries);
}

}  // namespace eng
