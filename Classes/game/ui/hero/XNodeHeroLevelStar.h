#pragma once

#include "game/model/view/XPHero.h"
#include "xlib/node/XLNode.h"

// A hero's advancements as a row of stars, half a star for each.
class XNodeHeroLevelStar : public XLNode {
public:
    static XNodeHeroLevelStar* create() { return make<XNodeHeroLevelStar>(); }

    using XLNode::update;
    virtual void update(XPHero* hero);
};
