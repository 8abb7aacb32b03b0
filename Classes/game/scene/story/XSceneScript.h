#pragma once

#include "game/scene/map/XSceneKd7.h"

// A map on which the game's story is played: its script knows the player's state and gives the game's commands.
class XSceneScript : public XSceneKd7 {
    XL_CLASS(XSceneScript, XSceneKd7)
    void ready() override;

    // Two wild geese that cross the map now and then, as long as it is there.
    void setGeeseSprite();
    void runNextGeeseAction(Ref* goose);
    // One flight through what can be seen of the map. A mirrored goose flies to the right.
    FiniteAction* createGeeseActionForSprite(XLSpritePro* goose) const;

protected:
    // The part of this size in the map's top left corner, for maps of which no more may be seen.
    Rect getMapCorner(const Size& size) const;
};
