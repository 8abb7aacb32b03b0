#pragma once

#include <bitset>
#include <string>

// Which of a talent's lesser attributes keep their values in a refining.
class TalentLocks {
public:
    static constexpr int most = 4;

    bool isLocked(int position) const { return position >= 0 && position < most && _locked[position]; }
    int count() const { return static_cast<int>(_locked.count()); }
    // False, without a change, when this would lock the last free one of so many attributes.
    bool toggle(int position, int attributes);
    // As the server reads them: "false_false_false_false" at first, and with a last "_" from the first change on.
    std::string text() const;

private:
    std::bitset<most> _locked;
    bool _wasToggled = false;
};
