/*
 * Builds a fresh array on each call, so the answer's own array stays untouched.
 */
#include "game/ui/common/list/AnswerRows.h"

#include "xlib/util/XLArrayUtil.h"

Array* objectsIn(const Array* list) {
    Array* objects = Array::create();
    for (XCAsObject* object : objectsOf<XCAsObject>(list)) objects->addObject(object);
    return objects;
}
