// A hero's command, force and intelligence, in this order, as three rows of labels. Each column names the tag in the first row
// and the step to the next:
//
//     showAttributeRows(layout, *hero, {.base = {2, 2}, .potential = {20, 20}, .growth = {3, 2}});
#pragma once

#include "game/model/hero/HeroRecords.h"
#include "xlib/node/XLNode.h"

#include <optional>

std::string withOneDecimal(float value);

struct AttributeRows {
    struct Column {
        int firstTag = 0, step = 0;  // without a step there is no such column
    };
    Column base{};       // cut to a whole number
    Column potential{};  // what all his advancements have added
    Column growth{};     // what each of them adds, with one decimal
    std::string (*formatPotential)(float) = withOneDecimal;
    std::optional<int> advancements{};  // in place of those that he has had
};

void showAttributeRows(XLNode* labels, const XCPHero& hero, const AttributeRows& rows);
