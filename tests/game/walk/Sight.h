#pragma once

#include "tests/game/Screen.h"

// Something that a finger can do on a screen.
struct Control {
    // In the order in which the walk tries them: what fills a form first, what hides the rest last.
    enum class Kind { Field, Slider, List, Button, Spot, Toggle, InnerTab, Tab, Exit };

    Kind kind = Kind::Button;
    std::string id;      // the same whenever this screen is shown
    WeakPtr<Node> node;  // none for a spot
    Vec2 spot;
    bool isSpot = false;
    std::string name = id;  // without the screen, so the same on every screen that has it

    // Where to touch it now; none when it is covered or gone.
    std::optional<Vec2> reach() const;
};

// The foremost window, question, tip or scene, with all that can be done on it.
struct Sight {
    static Sight look();
    const Control* find(const std::string& id) const;

    std::string place;   // its name with the tabs that are chosen
    WeakPtr<Node> root;  // leaves the stage with it
    bool isScene = false, isQuestion = false;
    std::vector<Control> controls;
};
