// The "status" of a plot.
#pragma once

struct PlantStatus {
    enum : int { Empty = 1, Sown, Growing, Ripe };
    static bool isRipening(int status) { return status == Sown || status == Growing; }
};

struct MineStatus {
    enum : int { Idle = 1, Mining, Finished };
};
