/*
 * Maps a hero's holes to talent kinds and picks the hole for a talent: the chosen one if its kind
 * matches, else a free one from the list.
 */
#include "game/model/talent/TalentRecords.h"

#include <algorithm>

XL_REGISTER(XCITalent)
XL_REGISTER(XCITalentSkill)
XL_REGISTER(XCPTalent)

namespace {

constexpr int pairedKind = 4;  // its two holes are 9 and 10
constexpr int lastHole = 10;
constexpr int lastHoleMaintype = 10;

bool isFree(const Array* holes, int hole) {
    auto* uid = holes->at<String>(hole);
    return !uid || uid->getText().empty();
}

}  // namespace

// Holes 0 to 2 give 1, 3 to 5 give 2, 6 to 8 give 3, and the pair 9 and 10 gives 4.
int talentKindOfHole(int hole) { return hole < 0 || hole > lastHole ? 0 : std::min(hole / 3 + 1, pairedKind); }

int holeForTalent(const XCPTalent* talent, const Array* holes, int chosen) {
    if (!talent) return -1;
    const int kind = talent->getType();
    const bool fitsLast = talent->getMaintype() == lastHoleMaintype;
    int hole = talentKindOfHole(chosen) == kind ? chosen : -1;
    if (hole < 0) {
        for (int i = 0; holes && i < holes->count(); i++) {
            if (talentKindOfHole(i) != kind || !isFree(holes, i)) continue;
            hole = i;
            // The other kinds stop at their first free hole; this one goes on, so a free 10 wins
            // over a free 9.
            if (kind != pairedKind) break;
        }
    }
    // Kind 4 never ends with -1: with both holes taken, a talent of main type 10 gets hole 10,
    // another gets 9.
    if (hole < 0 && kind == pairedKind) hole = lastHole;
    return hole == lastHole && !fitsLast ? lastHole - 1 : hole;
}
