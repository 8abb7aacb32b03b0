/*
 * Feeds damaged server answers to the profile manager and then lets the client run a step with the
 * result. The seeds come from a practice server: the player's own fields, and the records it
 * reports when items are added, changed and removed. Unlike the seeds, the player is not fresh for
 * each input, so an answer also meets what earlier ones did to him.
 */
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "service/event/XCMessagingEvent.h"
#include "tests/fuzz/game/ClientFuzz.h"

#include <set>

using namespace practice;

// The data of an answer change the player, while his city watches. The damage adds up until he logs in again.
struct AnswerFuzz : ClientFuzz<> {
    AnswerFuzz() : ClientFuzz(Form::Json, 200) {
        addProfileSeeds();
        addRecordSeeds();
        addSeed(object({{"items", object({{"clearCollections", list({"pChats", "pItems"})}})}}));
        addSeed(object({{"synchronization", fromJsonText(R"({"shopEquips": {"added": [
            {"className": "ShopEquip", "uid": "offer-1", "itemId": "Equip-1", "price": 100}]}})")}}));
    }

    void addSeed(const Json::Value& data) { seeds.push_back(toJsonText(data)); }

    void addProfileSeeds() {
        Json::Value all, some;
        server.edit([&](Player& player) { all = player.json(); });
        for (const std::string& name : all.getMemberNames()) {
            some[name] = all[name];
            // Four fields share a seed, and the exchange leaves an empty group for the next four.
            if (some.size() == 4) addSeed(object({{"user", std::exchange(some, {})}}));
        }
    }

    // What the server says when a record of each class comes, changes and goes.
    void addRecordSeeds() {
        std::vector<std::pair<std::string, std::string>> twins;
        addSeedsOf([&](Player& player) {
            std::set<std::string> classes;
            // Goes through a copy, because addItem changes the player's items during the loop.
            for (const Record& item : std::vector(player.allItems())) {
                const std::string name = item.text("className");
                Json::Value fields = item.json();
                fields["uid"] = "twin-" + name;
                // Only the first item of a class gets a twin, and its own uid keeps it apart from
                // the original. The later rounds change and remove these twins, so the order of
                // the three matters.
                if (classes.insert(name).second) twins.emplace_back(name, player.addItem(name, fields).uid());
            }
        });
        addSeedsOf([&](Player& player) {
            for (const auto& [name, twin] : twins) player.item(name, twin).add("level", 1);
        });
        addSeedsOf([&](Player& player) {
            for (const auto& [name, twin] : twins) player.removeItem(player.item(name, twin));
        });
    }

    void addSeedsOf(const std::function<void(Player&)>& change) {
        server.edit(change);
        const RefPtr<XActionDefault> heartbeat = XActionDefault::create("HeartbeatAction");
        heartbeat->send();
        // The answer must have arrived before its data are read.
        settle();
        const Json::Value lists = fromJsonText(heartbeat->getData()->toJsonString())["items"];
        promise(!lists.empty(), "the server tells of its changes");
        for (const std::string& name : lists.getMemberNames()) {
            // Each record becomes a seed of its own, which keeps the seeds small and the damage
            // close to one class.
            for (const Json::Value& record : lists[name]) addSeed(object({{"items", object({{name.c_str(), list({record})}})}}));
        }
    }

    bool read(const std::string& input) override {
        if (++answers % 25000 == 0) logIn();
        auto* event = XCMessagingEvent::createWithAsObj(nullptr);
        event->setData(XCAsObject::createWithJsonStr(input));
        XUserProfileManager::sharedManager()->handleActionResult(event);
        // Tested only after the event is handled, so one without data goes through the manager
        // too.
        return event->getData();
    }

    void play(const std::string&) override { step(1, 0.11f); }

    long answers = 0;
};
FUZZ_TARGET(AnswerFuzz)
