#pragma once

#include "engine/action/Actions.h"

using namespace eng;

// Fades every picture of a whole tree. Other nodes keep their opacity. It begins with the opacity of the first picture along the
// first children, and with none when there is no picture there.
class XLFadeToChildren : public FadeTo {
public:
    static XLFadeToChildren* create(float seconds, uint8_t opacity) { return make<XLFadeToChildren>(seconds, opacity); }
    void startWithTarget(Node* target) override;
    void update(float progress) override;
};
