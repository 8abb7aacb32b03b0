#pragma once

// The old man in the city, as the dialogs of masters and apprentices know him.
class OldManFigure {
public:
    virtual ~OldManFigure() = default;
    virtual void refresh() = 0;
    // Back to his first animation.
    virtual void standStill() = 0;
};
