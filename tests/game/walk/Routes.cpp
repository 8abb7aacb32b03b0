/*
 * Remembers which controls each place has and which ways lead on from it, and finds the nearest
 * other place with controls still to be tried. Places are searched in breadth, so the first hit
 * needs the fewest steps.
 */
#include "tests/game/walk/Routes.h"

#include <algorithm>
#include <deque>

bool Routes::see(const std::string& place, std::vector<std::string> controls) {
    const bool isNew = _controls.insert_or_assign(place, std::move(controls)).second;
    if (isNew) _places.push_back(place);
    return isNew;
}

void Routes::giveUp(const std::string& place) { _done.insert(_controls[place].begin(), _controls[place].end()); }

size_t Routes::countLeft(const std::string& place) const {
    const auto found = _controls.find(place);
    if (found == _controls.end()) return 0;
    return static_cast<size_t>(std::ranges::count_if(found->second, [this](const std::string& each) { return !isDone(each); }));
}

std::optional<Routes::Step> Routes::findWork(const std::string& from) {
    std::set<std::string> reached{from};
    for (std::deque<Step> open{{{}, from}}; !open.empty(); open.pop_front()) {
        const Step here = open.front();
        // The starting place itself is never the answer, even if it has work left.
        if (here.goal != from && countLeft(here.goal) > 0) return here;
        for (const auto& [control, to] : _ways[here.goal]) {
            // Carries the first control along: if x leads from A to B and y from B to C, the step
            // to C is x.
            if (reached.insert(to).second) open.push_back({here.control.empty() ? control : here.control, to});
        }
    }
    return {};
}
