/*
 * Checks what the request records put on the wire and which types their setters take. message()
 * creates an action by name, copies JSON fields into its record and returns the text of the
 * message it appends, which the test compares with a table of expected texts. The setters are
 * checked at compile time, so a setter that becomes too lenient breaks the build.
 */
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "service/object/XCReflection.h"

#include <gtest/gtest.h>

namespace {

// What the server gets when a screen fills in these fields.
std::string message(const char* name, const char* fields) {
    XActionDefault* action = XActionDefault::create(name);
    // Some actions have no record. Their message then has no "params" at all, while a record
    // without fields, as for HeartbeatAction, gives an empty "params".
    if (action->getRequestObject())
        XCReflection::clonePropertiesFromObject(XCAsObject::createWithJsonStr(fields), action->getRequestObject());
    action->readyExecute();
    XCAsObject* item = XCAsObject::create();
    action->appendMessage(item);
    // The text is copied out before the pool is drained, as the item may not survive that.
    std::string text = item->toJsonString();
    drainPool();
    return text;
}

// True if the setter takes a Value. A requires expression only asks whether the call would compile
// and never runs it, so no request is needed.
template <class Value>
constexpr bool fitsFlag = requires(XCRBuildingLevelUp* request, Value value) {
    request->setIsClearTime(value);
};
template <class Value>
constexpr bool fitsNumber = requires(XCRAddTitle* request, Value value) {
    request->setPrestige(value);
};
template <class Value>
constexpr bool fitsText = requires(XCRAddTitle* request, Value value) {
    request->setPBuildingUid(value);
};

// C++ would turn a pointer into true and a float into a flag without a word. The setter has to
// refuse both.
static_assert(fitsFlag<bool> && !fitsFlag<const char*> && !fitsFlag<Ref*> && !fitsFlag<float>);
// A double would lose its fraction, 80.5 becoming 80, so only whole numbers fit.
static_assert(fitsNumber<int> && fitsNumber<size_t> && !fitsNumber<double> && !fitsNumber<const char*>);
// A string must not be built from a null pointer, hence nullptr is refused although const char* is
// taken.
static_assert(fitsText<std::string> && fitsText<const char*> && !fitsText<std::nullptr_t> && !fitsText<int>);

}  // namespace

// Every field of a record and of its bases is sent, filled in or not, and nothing else.
TEST(Requests, TellTheServerAllTheirFields) {
    // Each case gives the name asked for, the fields filled in and the full message. Keys come in
    // alphabetical order, and fields left out appear with false, 0 or "". The leading X of
    // XCollectPaySoldierAction is gone from the message. Odd spellings such as "ealizationType"
    // are part of the protocol that is checked here.
    const struct {
        const char *name, *fields, *sent;
    } cases[] = {
        {"AllianceTaskListAction", "{}", R"({"name":"AllianceTaskListAction"})"},
        {"HeartbeatAction", "{}", R"({"name":"HeartbeatAction","params":{}})"},
        {"XCollectPaySoldierAction", R"({"num":500})",
         R"({"name":"CollectPaySoldierAction",)"
         R"("params":{"buildingItemId":"","isClearTime":false,"num":500,"pBuildingUid":""}})"},
        {"TowerBattleAction", R"({"towerFloor":7,"troopIndex":2,"targetPVEId":"Troop-31"})",
         R"({"name":"TowerBattleAction",)"
         R"("params":{"isPVEGold":false,"isShow":false,"isTest":false,"luoYangTopIndex":0,"mailUid":"",)"
         R"("refreshTroop":0,"targetPVEId":"Troop-31","targetPVPUid":"","towerFloor":7,"troopIndex":2}})"},
        {"HeroRealizationAction", R"({"heroUid":"h1","ealizationType":2,"isTenRealization":true})",
         R"({"name":"HeroRealizationAction","params":{"ealizationType":2,"heroUid":"h1","isTenRealization":true}})"},
        {"ShopGoodsBuyAction", R"({"goodId":"ShopGood-2","money":80.5,"type":1,"goodsUrl":"3@2","hasDiscount":true})",
         R"({"name":"ShopGoodsBuyAction","params":{"goodId":"ShopGood-2","goodsUrl":"3@2","hasDiscount":true,)"
         R"("isActivity":false,"isPackage":false,"money":80.5,"type":1}})"},
        {"StartPersonalMineAction", R"({"mineTime":240,"iHeroID":"IHero-5","mineID":1,"isRainbow":true})",
         R"({"name":"StartPersonalMineAction",)"
         R"("params":{"iHeroID":"IHero-5","isRainbow":true,"mineID":1,"mineTime":240}})"},
        {"UploadKd7VarsAction", R"({"vars":[0,3]})", R"({"name":"UploadKd7VarsAction","params":{"vars":[0,3]}})"},
    };
    // toJsonString() ends its text with a newline, which the table leaves out.
    for (const auto& [name, fields, sent] : cases) EXPECT_EQ(message(name, fields), std::string(sent) + "\n");
}
