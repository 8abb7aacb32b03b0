#pragma once

#include "xlib/widget/XLGraph.h"

// One tier of the rewards for all that the player has recharged.
class XModelCumulative : public Ref {
public:
    // The totals stand between "@" and the tiers' rewards between "|". What has no partner in the other text is dropped.
    static Array* split(const std::string& totals, const std::string& rewards);
    static XModelCumulative* create(const std::string& total, const std::string& rewards) {
        return make<XModelCumulative>(total, rewards);
    }
    bool init(const std::string& total, const std::string& rewards);

    int getGold() const { return _total; }
    int getRewardCount() const { return static_cast<int>(_slots.size()); }
    // Of the rewards that the tier has, from 0; past the last they are null, empty and white.
    XLGraph* getItemGraph(int i) const { return slot(i).picture; }
    std::string getItemDes(int i) const { return slot(i).text; }
    Color3B getColor(int i) const { return slot(i).color; }
    // The specification; null for a resource.
    Ref* getItem(int i) const { return slot(i).item; }

private:
    struct Slot {
        std::string text;
        RefPtr<XLGraph> picture;
        Color3B color;
        RefPtr<Ref> item;
    };
    static Slot itemSlot(const std::string& id);
    Slot slot(int i) const { return i >= 0 && i < std::ssize(_slots) ? _slots[i] : Slot(); }

    int _total = 0;
    std::vector<Slot> _slots;
};
