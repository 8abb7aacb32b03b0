#pragma once

#include "xlib/util/XLCache.h"
#include "xlib/util/XLData.h"

enum class XLBundleDir;

// Whole asset files, kept while somebody uses them.
class XLDataCache : public XLCache {
public:
    static XLDataCache* sharedCache() { return shared<XLDataCache>(); }
    XLData* getDataForName(const std::string& name, XLBundleDir dir);

protected:
    Ref* createObjectForKey(const std::string& key) override;
    Ref* createObjectForKey(int) override { return nullptr; }
    const char* getCacheName() override { return "XLDataCache"; }
    bool isIntKey() override { return false; }
};
