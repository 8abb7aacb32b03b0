// What the draws, their result dialogs and the hot spring share.
#pragma once

#include "xlib/widget/XLGraph.h"

// Lets the activities tab, if it is still there, replace its panel by one with new data.
void refreshActivities();

// When it is not known what a panel would show: lets the next tap on an activity ask the server anew.
void expireActivities();

// An endless effect in the middle of a node.
void addGlow(Node* place, const std::string& animation, int action = 0);
// Shows a picture on a place of a layout, which stays. Nothing happens when either is null.
void putOnPlace(Node* place, XLGraph* picture, float scale = 1);

// A prize of the lucky draw: "Equip-305", "crop&30000", "again", or "Talent-104&1&骁勇&紫&0&1&2001" with count, name, quality, a
// field without use, type and picture.
class LuckyPrize {
public:
    enum Kind { Hero, Equip, Gem, Talent, Resource, Again, AutoSupply, Unknown };
    explicit LuckyPrize(std::string entry);

    Kind getKind() const { return _kind; }
    // By which the result dialog knows it.
    std::string getKey() const;
    std::string getText() const;
    // On the place of a picture and in the label below it.
    void show(Node* place, XLLabelTTF* label) const;

private:
    std::string field(int index) const;
    // The quality of a hero or a piece of equipment.
    std::optional<Color3B> getColor() const;
    void showPictureOn(Node* place) const;

    std::string _entry;
    Kind _kind = Unknown;
    int _resourcePicture = 0;
};
