/*
 * Checks sorting of object arrays and the stack's behaviour when it runs empty. Arrays are built
 * from short texts and joined again after a sort, so that one string shows the whole order. Nodes
 * are compared by pointer instead.
 */
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLStack.h"

#include "engine/scene/Node.h"

#include <gtest/gtest.h>

namespace {

// Looks at the letter only, so the digit behind it tells where an equal element stood before.
bool byFirstLetter(Ref* a, Ref* b) { return as<String>(a)->getText()[0] < as<String>(b)->getText()[0]; }
bool alwaysTrue(Ref*, Ref*) { return true; }

Array* arrayOf(std::initializer_list<const char*> texts) {
    Array* array = Array::create();
    for (const char* text : texts) array->addObject(String::create(text));
    return array;
}

std::string joined(Array* array) {
    std::string text;
    for (Ref* object : *array) text += as<String>(object)->getText();
    return text;
}

TEST(ArrayUtil, SortsEqualElementsInTheirKnownOrder) {
    Array* array = arrayOf({"a1", "b1", "a2"});
    XLArrayUtil::sort(array, byFirstLetter);
    // Equal elements come out reversed, a2 before a1, when the comparison is strict. One that
    // answers true for equals keeps them in place, as the next case shows.
    EXPECT_EQ(joined(array), "a2a1b1");

    array = arrayOf({"a1", "a2", "a3", "a4", "a5"});
    XLArrayUtil::sort(array, alwaysTrue);
    EXPECT_EQ(joined(array), "a1a2a3a4a5");
    XLArrayUtil::sort(array, byFirstLetter);
    EXPECT_EQ(joined(array), "a5a4a3a2a1");
}

TEST(ArrayUtil, SortsPartsOnly) {
    Array* array = arrayOf({"d", "c", "b", "a"});
    XLArrayUtil::sort(array, byFirstLetter, 1, 2);
    // Only places 1 and 2 are sorted, so "dcba" becomes "dbca".
    EXPECT_EQ(joined(array), "dbca");
    XLArrayUtil::sort(array, byFirstLetter, 2);
    EXPECT_EQ(joined(array), "dbac");
    // A start below zero and a length past the end are cut to the array.
    XLArrayUtil::sort(array, byFirstLetter, -3, 99);
    EXPECT_EQ(joined(array), "abcd");
    XLArrayUtil::sort(Array::create(), byFirstLetter);
}

TEST(ArrayUtil, OrdersNodesByPosition) {
    Node *a = Node::create(), *b = Node::create(), *c = Node::create();
    a->setPosition(1, 2);
    b->setPosition(2, 1);
    c->setPosition(1, 1);
    Array* array = Array::createWith(a, b, c);
    // Goes by y first and then x, while _compareNodesXY goes by x first, which swaps a and b.
    XLArrayUtil::sortNode(array);
    EXPECT_EQ(array->objectAtIndex(0), c);
    EXPECT_EQ(array->objectAtIndex(2), a);
    XLArrayUtil::sort(array, _compareNodesXY);
    EXPECT_EQ(array->objectAtIndex(0), c);
    EXPECT_EQ(array->objectAtIndex(2), b);
}

TEST(Stack, EndsAtTheBottom) {
    XLStack* stack = XLStack::create();
    String* text = String::create("a");
    stack->push_back(text);
    EXPECT_EQ(stack->back(), text);
    stack->pop_back();
    // One pop more than there are elements must do no harm.
    stack->pop_back();
    EXPECT_EQ(stack->back(), nullptr);
    drainPool();
}

}  // namespace
