#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

// What the walk remembers: which controls each place has, which of them are done, and where each has led the last time.
class Routes {
public:
    // True for a place that is met for the first time.
    bool see(const std::string& place, std::vector<std::string> controls);
    void learn(const std::string& from, const std::string& control, const std::string& to) { _ways[from][control] = to; }
    void forget(const std::string& from, const std::string& control) { _ways[from].erase(control); }

    bool isDone(const std::string& control) const { return _done.contains(control) || _putOff.contains(control); }
    void finish(const std::string& control) { _done.insert(control); }
    void giveUp(const std::string& place);
    // It counts as done until it is taken up again. False when none was put off.
    void putOff(const std::string& control) { _putOff.insert(control); }
    bool takeUpAgain() { return !std::exchange(_putOff, {}).empty(); }

    // The first step towards the nearest other place with something left to do.
    struct Step {
        std::string control, goal;
    };
    std::optional<Step> findWork(const std::string& from);

    // In the order in which they were met.
    const std::vector<std::string>& places() const { return _places; }
    size_t countLeft(const std::string& place) const;

private:
    std::vector<std::string> _places;
    std::map<std::string, std::vector<std::string>> _controls;
    std::map<std::string, std::map<std::string, std::string>> _ways;
    std::set<std::string> _done, _putOff;
};
