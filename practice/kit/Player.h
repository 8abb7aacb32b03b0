#pragma once
#include "practice/kit/Data.h"

#include <vector>

namespace practice {

// The uids of the two whom the client can play. The data files call them "known" and "new".
inline constexpr const char* knownPlayer = "practice_1";
inline constexpr const char* newPlayer = "practice_2";

// A player is his profile, player["gold"], with the records that he owns. Whatever changes in either reaches his client
// with the next answer.
class Player : public Record {
public:
    explicit Player(const std::string& uid);

    // From a number of the profile, such as "gold", "coin", "crop" or "token". Refuses when he has less. The hidden
    // "goldPaid" sums up what he pays in gold.
    void pay(const std::string& what, Number amount);
    void give(const std::string& what, Number amount) { add(what, amount); }

    // Refuses when he owns none with this uid, or one of another class.
    Record item(const std::string& className, const std::string& uid) const;
    // The first of a class that has this value, or none: findItem("PBuilding", "location", 1).
    Record findItem(const std::string& className, const std::string& key, const Json::Value& value) const;
    // Oldest first.
    std::vector<Record> items(const std::string& className) const;
    const std::vector<Record>& allItems() const { return *_items; }
    // It gets a uid unless it brings one.
    Record addItem(const std::string& className, Json::Value fields = object());
    void removeItem(const Record& item);

    // What the server remembers of him and never sends.
    const Record& hidden() const { return _hidden; }
    // False for those who only live in the server.
    bool isPlayable() const { return uid() == knownPlayer || uid() == newPlayer; }

private:
    friend class Snapshot;

    std::shared_ptr<std::vector<Record>> _items = std::make_shared<std::vector<Record>>();
    Record _hidden{object()};
};

}  // namespace practice
