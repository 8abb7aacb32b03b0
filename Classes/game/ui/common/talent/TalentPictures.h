// The pieces of which the screens that show a talent are made.
#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/widget/XLGraph.h"

// The number of the small picture of a talent's attribute ("物攻"); 0 for an unknown one. The first ten are those that count in
// a fight, and all that the catalogue knows.
inline constexpr int allTalentAttributes = 16, fightingTalentAttributes = 10;
int talentAttributePicture(std::string_view attribute, int known = allTalentAttributes);
// Puts that picture in the place of one of a layout, in its size, and gives what stands there now.
XLGraph* showTalentAttribute(XLGraph* placeholder, std::string_view attribute, int tag, int known = allTalentAttributes);

// Of an entry of "副属性": "+39", and how well it has turned out, in percent.
std::string talentValueText(const XCAsObject* attribute);
float talentValuePercentage(const XCAsObject* attribute);

// A bar in its groove, so many times as long as its picture. An empty one still shows a sliver. Null without the picture.
ProgressTimer* addTalentBar(Node* holder, float percentage, float length, Vec2 place = {});

// Shows a talent in the middle of a socket, in place of the one before. Nothing happens for null.
void putTalentInto(Node* socket, XLGraph* talent, float scale);
