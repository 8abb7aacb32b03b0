// Lists whose rows are the objects of an answer.
#pragma once

#include "game/request/XActionDefault.h"
#include "service/object/XCAsObject.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLLabelTTF.h"

// The data of an answer; empty when it has none.
inline XCAsObject* answerOf(const XActionDefault* action) { return action->getData() ? action->getData() : XCAsObject::create(); }

// An object of an answer; empty when it is missing.
inline XCAsObject* objectIn(const XActionDefault* action, const char* key) {
    XCAsObject* object = answerOf(action)->getPropertyAsObj(key);
    return object ? object : XCAsObject::create();
}

// An array within an object of an answer; null when any of the three is missing.
inline Array* rowsOf(const XCAsObject* data, const char* object, const char* array) {
    const XCAsObject* holder = data ? data->getPropertyAsObj(object) : nullptr;
    return holder ? holder->getPropertyArray(array) : nullptr;
}

// Covers a container with a list that selects nothing by itself.
template <class Table = XLTableView>
Table* createAnswerList(Node* container, auto* delegate, const std::string& emptyMessage, float messageSize) {
    Table* table = Table::createIn(container, delegate, emptyMessage);
    table->getLabelEmpty()->setFontSize(messageSize);
    table->setDefaultSelected(false);
    return table;
}

// The object that a cell stands for; an empty one where the answer had something else.
inline XCAsObject* rowOf(const auto* cell) {
    auto* row = as<XCAsObject>(cell->getItem());
    return row ? row : XCAsObject::create();
}

// Gives a cell its content, which hears of the cell's object through loadData.
template <class Content>
Content* fillCell(auto* cell, auto... more) {
    Content* content = Content::create();
    content->loadData(rowOf(cell), more...);
    cell->setContent(content);
    return content;
}
