#pragma once

#include "xlib/widget/XLGraph.h"

// A text that rises over the screen and fades: what the player has gained or lost.
class XWq3PopUpLabel : public XLGraph {
public:
    // Null for a rich text that shows nothing.
    static XWq3PopUpLabel* create(const std::string& text) { return make<XWq3PopUpLabel>(text); }
    // Makes one and starts it. Nothing happens for a text that shows nothing.
    static void rise(const std::string& text, Node* node, Vec2 ratio = {0.5f, 0.5f});
    // In the middle of the screen, with the sound of a reward. Nothing happens for a text that shows nothing.
    static void showReward(const std::string& text);
    using XLGraph::init;
    virtual bool init(const std::string& text);
    const std::string& getText() const { return _text; }

    // Begins at a place of the node, in fractions of its size; without a node on stage, of the whole screen. The label
    // removes itself. False when there is no toolbar to show it.
    virtual bool startHideAnimation(Node* node, Vec2 ratio);

private:
    float getWait() const;
    void liftOlder(Node* toolbar);

    std::string _text;
};
