// Lists whose rows are the objects of an answer.
#pragma once

#include "game/request/XActionDefault.h"
#include "service/object/XCAsObject.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLLabelTTF.h"

// An empty one for null, and for what is no object.
inline XCAsObject* asObject(Ref* value) {
    auto* object = as<XCAsObject>(value);
    return object ? object : XCAsObject::create();
}

// An object among the data of an answer. It is never null.
inline XCAsObject* objectIn(const XCAsObject* data, const char* key) {
    return asObject(data ? data->getPropertyAsObj(key) : nullptr);
}
inline XCAsObject* objectIn(const XActionDefault* action, const char* key) { return objectIn(action->getData(), key); }

// An array of an object, or within an object of that one; null when any of them is missing.
inline Array* rowsOf(const XCAsObject* data, const char* array) { return data ? data->getPropertyArray(array) : nullptr; }
inline Array* rowsOf(const XCAsObject* data, const char* object, const char* array) {
    return rowsOf(data ? data->getPropertyAsObj(object) : nullptr, array);
}

// A text of such data. Without it the label keeps the one that it has.
inline void showIfPresent(XLLabelTTF* label, const XCAsObject* data, const char* key) {
    if (const char* text = data->getPropertyStr(key)) label->setString(text);
}

// The objects among the elements of an array, which may be null.
Array* objectsIn(const Array* list);

// Covers a container with a list that selects nothing by itself.
template <class Table = XLTableView>
Table* createAnswerList(Node* container, auto* delegate, const std::string& emptyMessage, float messageSize) {
    Table* table = Table::createIn(container, delegate, emptyMessage);
    table->getLabelEmpty()->setFontSize(messageSize);
    table->setDefaultSelected(false);
    return table;
}

// The object that a cell stands for; an empty one where the answer had something else.
inline XCAsObject* rowOf(const auto* cell) { return asObject(cell->getItem()); }

// Gives a cell its content, which hears of the cell's object through loadData.
template <class Content>
Content* fillCell(auto* cell, auto... more) {
    Content* content = Content::create();
    content->loadData(rowOf(cell), more...);
    cell->setContent(content);
    return content;
}

// The same in a row that cannot be selected.
template <class Content>
void fillFixedCell(auto* cell) {
    cell->setCanSelected(false);
    fillCell<Content>(cell);
}
