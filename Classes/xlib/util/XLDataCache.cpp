#include "xlib/util/XLDataCache.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLRead.h"

XLData* XLDataCache::getDataForName(const std::string& name, XLBundleDir dir) {
    return as<XLData>(objectForKey(name + "~" + std::to_string(static_cast<int>(dir))));
}

Ref* XLDataCache::createObjectForKey(const std::string& key) {
    const size_t nameLength = key.rfind('~');  // the name may hold one too
    auto dir = static_cast<XLBundleDir>(intAt(key.substr(nameLength + 1), '~', 0));
    return XLBundle::sharedBundleForDir(dir)->createData(key.substr(0, nameLength));
}
