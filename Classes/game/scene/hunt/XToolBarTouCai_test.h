#pragma once

#include "game/ui/hunt/HuntTotals.h"
#include "xlib/scene/XLToolbar.h"

class UITest_countTTF;
class XActionDefault;

// Above the hunting ground: the archer, the arrows and totals, the clock that ends the hunt, and the way out.
class XToolBarTouCai_test : public XLToolbar {
    XL_CLASS(XToolBarTouCai_test, XLToolbar)
    bool init() override;

    // Shows the arrows and totals as they are stored.
    void updateCount();
    void showPoints(int points);
    // What one animal has brought rises and fades, instead of the text before.
    static constexpr int gainTag = 33;
    void showGain(const HuntTotals& gain, Vec2 place);
    void stopClock();
    // Asks how many hunts are left today, and shows it.
    void checkCount();

private:
    // The place is a fraction of the screen.
    UITest_countTTF* addCounter(const char* caption, Vec2 place);
    void addHeroHead();
    void heroHeadClick(Ref* sender);
    void showTime();
    void updateTime(float);
    void serviceFinished(XActionDefault* answer);

    int _timeLeft = 180;  // by its ticks: the hunt rests while the game is in the background
    // Children. There are no points while the ranking is closed.
    UITest_countTTF *_arrowCounter = nullptr, *_junlingCounter = nullptr, *_liangcaoCounter = nullptr, *_jingyanCounter = nullptr,
                    *_zhangongCounter = nullptr, *_integralCounter = nullptr, *_todayCounter = nullptr, *_clock = nullptr;
};
