#pragma once

#include <string>

// What animals are worth. The totals of the running hunt stand in the stored settings until its reward has been shown.
struct HuntTotals {
    int grain = 0, tokens = 0, experience = 0, exploits = 0;
    std::string gemId{};  // of the one that a mythical animal has dropped

    static HuntTotals stored();
    void store() const;
    // Stores nothing won, on the disk too.
    static void clear();

    HuntTotals times(int multiple) const;
    HuntTotals& operator+=(const HuntTotals& more);
    // Empty without a gem that the game knows.
    std::string gemName() const;
};
