#pragma once

#include <optional>
#include <string>
#include <vector>

// A sub-category of the mall.
struct Shelf {
    int mainType = 0, secondType = 0;
    bool operator==(const Shelf&) const = default;
};

// What the player has not looked at yet. The server tells it once, so it is kept in the settings, for the last player of the
// mall.
class RedDots {
public:
    // In the server's forms, "3_0@5_1" and "Hero-8|3_0@Equip-606|5_1". Without shelves both lists stay as they are.
    static void store(const std::string& shelves, const std::string& goods);
    static bool isAnyLeft();
    // A shelf stands there once for each of its unseen goods.
    static std::vector<Shelf> shelves();
    static bool marksGoods(const std::string& id);
    // Gives the shelf on which it was marked.
    static std::optional<Shelf> forgetGoods(const std::string& id);
    static void forgetShelfOnce(Shelf shelf);

    // "luckeyDraw@hotSpring". An empty list leaves the stored one.
    static void storeActivities(const std::string& names);
    static bool marksActivity(const std::string& name);
    static void forgetActivity(const std::string& name);
};
