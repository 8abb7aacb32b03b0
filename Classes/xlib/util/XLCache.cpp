/*
 * Keeps objects by key, makes them on demand through the subclass, and sweeps out those that
 * nobody else holds. Each cache enters a shared list in init, which also makes its dictionary, so
 * init has to come before use; until then lookups give null and the rest does nothing.
 */
#include "xlib/util/XLCache.h"

#include <cstdio>

static Array* sharedCaches() {
    static Array* caches = new Array;
    return caches;
}

bool XLCache::init() {
    registerSharedCache(this);
    _objects = Dictionary::create();
    return true;
}

template <class Key>
Ref* XLCache::findOrCreate(const Key& key) {
    if (!_objects) return nullptr;
    if (Ref* object = _objects->objectForKey(key)) return object;
    Ref* object = createObjectForKey(key);
    if (object) _objects->setObject(object, key);
    return object;
}

Ref* XLCache::objectForKey(const std::string& key) { return findOrCreate(key); }
Ref* XLCache::objectForKey(int key) { return findOrCreate(key); }

void XLCache::removeObjectForKey(const std::string& key) {
    if (_objects) _objects->removeObjectForKey(key);
}

void XLCache::removeObjectForKey(int key) {
    if (_objects) _objects->removeObjectForKey(key);
}

void XLCache::removeALLObject() {
    if (_objects) _objects->removeAllObjects();
}

void XLCache::removeUnusedObject() {
    if (!_objects) return;
    auto used = RefPtr<Dictionary>::adopt(new Dictionary);
    for (const Dictionary::Entry& entry : *_objects) {
        // The dictionary's own reference is the one; more means that somebody else holds the
        // object.
        if (entry.object->getReferenceCount() > 1) used->setObject(entry.object, entry.key);
    }
    // Replacing the dictionary releases the unused objects, and nothing is removed while the loop
    // runs over it. The kept ones are already held by the new one.
    _objects = used;
}

void XLCache::showState() {
    if (!_objects) return;
    int unused = 0;
    for (const Dictionary::Entry& entry : *_objects) unused += entry.object->getReferenceCount() == 1;
    std::printf("%s: %d objects, %d unused\n", getCacheName(), _objects->count(), unused);
}

void XLCache::registerSharedCache(XLCache* cache) { sharedCaches()->addObject(cache); }

void XLCache::removeAllSharedCachesUnusedObject() {
    // The cast holds because registerSharedCache is the only way into the list and takes nothing
    // but an XLCache.
    for (Ref* cache : *sharedCaches()) static_cast<XLCache*>(cache)->removeUnusedObject();
}

void XLCache::showAllSharedCachesState() {
    for (Ref* cache : *sharedCaches()) static_cast<XLCache*>(cache)->showState();
}
