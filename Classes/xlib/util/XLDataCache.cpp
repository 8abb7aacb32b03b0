#include "xlib/util/XLDataCache.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLRead.h"

XLData* XLDataCache::getDataForName(const std::string& name, XLBundleDir dir) {
    return as<XLData>(objectForKey(name + "~" + std::to_string(static_cast<int>(dir))));
}

Ref* XLDataCache::createObjectForKey(const std::string& key) {
    auto dir = static_cast<XLBundleDir>(intAt(key, '~', 1));
    return XLBundle::sharedBundleForDir(dir)->createData(textAt(key, '~', 0));
}
