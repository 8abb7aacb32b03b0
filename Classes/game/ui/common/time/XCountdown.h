#pragma once

#include <string>

// Seconds that run out. It keeps the time of its end, so that they go on while the player is away. A screen looks at it
// once a second:
//
//     if (_countdown.isOver()) return refresh();
//     getLabelTime()->setString(_countdown.getText("剩余:%02d:%02d:%02d"));
class XCountdown {
public:
    XCountdown() = default;  // has run out
    explicit XCountdown(double seconds);

    int getSeconds() const;
    bool isOver() const { return getSeconds() == 0; }
    // As localizedTime().
    std::string getText(const char* format) const;

private:
    double _end = 0;
};

// Writes seconds in one of the forms in which the game shows them. The format tells by its number of "%" which it is:
// 4 days, hours, minutes and seconds; 3 all hours, minutes and seconds; 2 minutes of the hour and seconds; 1 days.
std::string localizedTime(const char* format, int seconds);
