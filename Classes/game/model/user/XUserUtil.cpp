#include "game/model/user/XUserUtil.h"

using namespace eng;

Array* XUserUtil::getDiffAdd(const Array* old, const Array* now) {
    Array* added = Array::create();
    if (!old || !now) return added;
    for (Ref* object : *now)
        if (!old->containsObject(object)) added->addObject(object);
    return added;
}
