#pragma once

#include "engine/engine.h"

using namespace eng;

class XCAsObject;

// What fights have brought and cost, line by line:
//
//     Gains gains(XLLocal::localized("战斗胜利"));
//     gains.addItems(action->getItemsAdd());
//     gains.addCount("获得%d个紫水晶", now - before);
//     gains.show();
//
// Formats are translated, and names are escaped. What is empty or 0 gets no line.
class Gains {
public:
    explicit Gains(const std::string& firstLine = {}) : _text(firstLine) {}
    const std::string& getText() const { return _text; }
    // Rises in the middle of the screen with the sound of a reward, unless it is empty. What else there is to say is a message.
    void show(const std::string& message = {}) const;
    // The same for a fight that was lost or drawn, in grey. The result is a code of the battle definition.
    static void showNoWin(int result);

    void addLine(const std::string& line);
    void addCount(const char* format, int count);
    void addName(const char* format, const std::string& name);
    // "获得%s" for each name of a list.
    void addNames(const std::string& names, char separator);
    void addExploits(int count) { addCount("获得%d战功", std::max(count, 0)); }
    // Of these owned records, which may be null, the heroes or the things for the bag.
    void addHeroes(const Array* records);
    void addItems(const Array* records);

    // Writes down the player's treasure boxes before a fight, and tells afterwards which have become more.
    static void noteBoxes(Dictionary* notes);
    void addBoxes(const Dictionary* notes);

    // From the server's report of several fights in a row.
    void addSeries(const XCAsObject* report);
    void addCostsOfSeries(const XCAsObject* report);

private:
    std::string _text;
};
