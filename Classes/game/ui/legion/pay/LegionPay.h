// A legion's weekly pay: four resources in two tiers, drawn from a pool that the leader and the officers fill.
#pragma once

#include <array>
#include <string>

class XCAsObject;

// Names that begin with "d" mean the low tier, and those with "g" the high one.
enum PayTier { LowTier, HighTier };
inline constexpr PayTier payTiers[] = {LowTier, HighTier};

// In the order of the definitions' lists, and of every screen.
enum PayResource { PayCoin, PayToken, PayGold, PayCrop };
inline constexpr PayResource payResources[] = {PayCoin, PayToken, PayGold, PayCrop};
using PayAmounts = std::array<int, 4>;

struct PayResourceKind {
    const char* word;        // with which the keys of the pay end
    const char* ledgerWord;  // and those of the list of givers
    int step;                // of its sliders
    const char* addedLine;
};

inline constexpr PayResourceKind payResourceKinds[] = {
    {"银币", "银币", 1000, "您已成功补充军饷%d银币"},
    {"军令", "军令", 1, "您已成功补充军饷%d军令"},
    {"元宝", "元宝", 1, "您已成功补充军饷%d元宝"},
    {"粮草", "粮食", 1000, "您已成功补充军饷%d粮草"},
};

constexpr int stepOf(PayResource resource) { return payResourceKinds[resource].step; }

// What an answer says under "当前银币", "当前军令", … for the prefix "当前".
PayAmounts payAmountsIn(const XCAsObject* answer, const std::string& prefix);
// Of the alliance definition: "true" if the pay may use the resource, "false" if not. It may be neither.
std::string payUseOf(const std::string& whichTaskOpen, PayResource resource);

// The pay as the server tells it.
struct LegionPay {
    struct Tier {
        int places = 0;
        int contribution = 0;  // that a member must have reached
        PayAmounts amounts{};  // for each of them
        bool isSet() const { return amounts != PayAmounts{}; }
    };

    static LegionPay from(const XCAsObject* answer);
    // For all places of both tiers.
    int need(PayResource resource) const;
    bool canPay(PayTier tier) const;

    std::array<Tier, 2> tiers;
    PayAmounts pool{};
    int myContribution = 0;
    bool isLeader = false;
    std::string remark;
};
