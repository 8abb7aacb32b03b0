#pragma once

#include "engine/base/Containers.h"

#include <functional>

using namespace eng;

// Orders of nodes by their position. For equal x (y) the last two go on with the other one.
bool _compareNodesX(Ref* a, Ref* b);
bool _compareNodesY(Ref* a, Ref* b);
bool _compareNodesXY(Ref* a, Ref* b);
bool _compareNodesYX(Ref* a, Ref* b);

class XLArrayUtil {
public:
    using Less = std::function<bool(Ref*, Ref*)>;

    // A merge sort from start to end, both included. Where less(a, b) is false the later element goes first: equal ones
    // change places, and lists on screen are known in that order. Orders that say true both ways are fine here.
    static void sort(Array* array, const Less& less, int start = 0);
    static void sort(Array* array, const Less& less, int start, int end);
    static void sortNode(Array* array) { sort(array, _compareNodesYX); }
};

// The elements of one class, in their order. The array may be null.
template <class T>
std::vector<T*> objectsOf(const Array* array) {
    std::vector<T*> objects;
    for (int i = 0; array && i < array->count(); ++i) {
        if (T* object = array->at<T>(i)) objects.push_back(object);
    }
    return objects;
}

// By identity, also for null.
int XLArrayIndexOfObjectWithIsEqual(const Array* array, const Ref* object);
bool XLArrayContainsObjectWithIsEqual(const Array* array, const Ref* object);
Ref* XLArrayFindObjectWithIsEqual(const Array* array, const Ref* object);
