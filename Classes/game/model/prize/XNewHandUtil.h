#pragma once

#include "engine/base/Ref.h"

using namespace eng;

// How far the player has come with the reward for following the channel's link. It outlives scenes and stays in the background.
class XNewHandUtil : public Ref {
public:
    enum Step { Nothing, LinkOpened, BackInGame, Claimed };

    static XNewHandUtil* sharedXNewHandUtil() { return shared<XNewHandUtil>(); }
    bool init() { return true; }
    // The open panel hears when the reward can be claimed.
    void updateNewHandNum(int step);
    int getNewHandNum() const { return _step; }
    template <class T>
    void setPanel(T* panel, void (T::*refresh)()) {
        _panel = panel;
        _refresh = callSelector(refresh);
    }
    void clearPanel() { _panel = nullptr; }

private:
    int _step = Nothing;
    WeakPtr<Ref> _panel;
    CallSelector _refresh = nullptr;
};
