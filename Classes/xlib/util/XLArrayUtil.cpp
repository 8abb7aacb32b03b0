/*
 * Sorts arrays in place with a comparison from the caller, and offers comparisons by node position
 * and lookups that accept a null array. The public sort limits the range to the array and lends
 * one scratch buffer to the whole recursion, which sorts both halves before it merges them.
 */
#include "xlib/util/XLArrayUtil.h"

#include "engine/scene/Node.h"

static void divideAndMerge(Ref** objects, Ref** scratch, int low, int high, const XLArrayUtil::Less& less) {
    if (low >= high) return;
    int middle = (low + high) / 2;
    divideAndMerge(objects, scratch, low, middle, less);
    divideAndMerge(objects, scratch, middle + 1, high, less);

    int left = low, right = middle + 1;
    for (int k = low; k <= high; ++k) {
        // The bounds are tested first, so less never sees an element beyond its half. For equal a
        // and b less is false, and they come out as b, a.
        bool takeLeft = right > high || (left <= middle && less(objects[left], objects[right]));
        scratch[k] = objects[takeLeft ? left++ : right++];
    }
    // The caller's own merge reads from objects, so the sorted range has to be back there.
    std::copy(scratch + low, scratch + high + 1, objects + low);
}

void XLArrayUtil::sort(Array* array, const Less& less, int start) {
    if (array) sort(array, less, start, array->count() - 1);
}

void XLArrayUtil::sort(Array* array, const Less& less, int start, int end) {
    if (!array) return;
    std::vector<Ref*>& objects = array->storage();
    std::vector<Ref*> scratch(objects.size());
    // An empty array gives an end of -1, at which the recursion returns at once. The pointers
    // change places in the array's own storage, without touching reference counts.
    divideAndMerge(objects.data(), scratch.data(), std::max(start, 0), std::min(end, array->count() - 1), less);
}

// Whatever is not a node counts as lying at 0, 0.
static Vec2 positionOf(Ref* object) {
    Node* node = as<Node>(object);
    return node ? node->getPosition() : Vec2{};
}

bool _compareNodesX(Ref* a, Ref* b) { return positionOf(a).x < positionOf(b).x; }
bool _compareNodesY(Ref* a, Ref* b) { return positionOf(a).y < positionOf(b).y; }

bool _compareNodesXY(Ref* a, Ref* b) {
    Vec2 first = positionOf(a), second = positionOf(b);
    return first.x != second.x ? first.x < second.x : first.y < second.y;
}

bool _compareNodesYX(Ref* a, Ref* b) {
    Vec2 first = positionOf(a), second = positionOf(b);
    return first.y != second.y ? first.y < second.y : first.x < second.x;
}

int XLArrayIndexOfObjectWithIsEqual(const Array* array, const Ref* object) {
    return array ? array->indexOfObject(object) : Array::invalidIndex;
}

bool XLArrayContainsObjectWithIsEqual(const Array* array, const Ref* object) {
    return XLArrayIndexOfObjectWithIsEqual(array, object) != Array::invalidIndex;
}

Ref* XLArrayFindObjectWithIsEqual(const Array* array, const Ref* object) {
    return array ? array->objectAtIndex(array->indexOfObject(object)) : nullptr;
}
