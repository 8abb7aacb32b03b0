#pragma once

#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLGraph.h"

// Pieces of which the cells of lists and the details of things are made.

// Lets a picture of a layout show what another one shows. Nothing happens when either is null.
void copyPicture(Sprite* shown, const Sprite* picture);

// In the middle of a place, and as large as fits there. Nothing happens for a null picture.
void addFitted(Node* place, XLGraph* picture);

// Null ones are left out.
void setAllVisible(std::initializer_list<Node*> nodes, bool visible);

// Puts a dark ground behind the text that a label has now, for one that stands on a picture.
void addTextGround(Node* label);

// A name on a dark strip along the bottom of a picture.
void addNameStrip(Node* picture, const std::string& name, Color3B color, const Size& strip, float fontSize);

// Marks equipment whose main property could not be better, in the corner of its icon.
void addBestBadge(Node* icon);

// The frame of an item, for an icon of 58 points that has none yet.
void addItemFrame(Node* icon);

// "3级" in the top left corner of a gem's picture. Grades count from 0, and the player reads one more.
void addGemLevel(Node* picture, int grade);

// Talents of this type are larger than the others, and have a ring in the place of a frame.
inline constexpr int greatTalentType = 4;
// Shows the quality ("紫") on the picture of a talent. An unknown one is white for a great talent, and otherwise not shown.
void addTalentFrame(Node* icon, std::string_view quality, int type);
