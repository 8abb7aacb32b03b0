#pragma once

#include "engine/base/Containers.h"

using namespace eng;

// The base of the caches of loaded things: an object is made when its key is first asked for, and stays until a sweep
// finds that only the cache still holds it. A cache uses text keys or numbers, never both, and is never destroyed.
class XLCache : public Ref {
public:
    virtual bool init();
    virtual void removeALLObject();
    virtual void removeUnusedObject();
    virtual void showState();

    // Null when none can be made; the next call tries again.
    Ref* objectForKey(const std::string& key);
    Ref* objectForKey(int key);
    void removeObjectForKey(const std::string& key);
    void removeObjectForKey(int key);

    static void registerSharedCache(XLCache* cache);
    static void removeAllSharedCachesUnusedObject();
    static void showAllSharedCachesState();

protected:
    virtual Ref* createObjectForKey(const std::string& key) = 0;
    virtual Ref* createObjectForKey(int key) = 0;
    virtual const char* getCacheName() = 0;
    virtual bool isIntKey() = 0;

private:
    template <class Key>
    Ref* findOrCreate(const Key& key);

    RefPtr<Dictionary> _objects;
};
