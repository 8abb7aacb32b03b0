/*
 * Tests observing the people: the page sends a request, plays an effect, then opens the event
 * window, and pearls are announced later still. The helpers choose the event through the server's
 * throw and wait for its window, while single steps let a test look into the middle of the effect
 * or take the page away. The last test checks the texts, colour and icon of an outcome without any
 * page.
 */
#include "game/model/event/EventRecords.h"
#include "game/ui/common/event/EventOutcome.h"
#include "game/ui/common/event/XUIHeroEventController.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "service/item/XCItemSpecManager.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char* observing = "TriggerEventAction";

struct ObservationTest : CityTest {
    void open() {
        tap("民居");
        tap("buttonObserveClicked");
    }
    // The events count in the order of their table.
    void observe(int event) {
        // The throw is the event's index from 0, and it has to be set before the tap that uses it.
        server.fixThrows({event});
        tap("buttonObserveClicked");
        waitFor("XUIHeroEventController");
        settle();
    }
};

TEST_F(ObservationTest, PlaysShowsItsEventAndLaterItsPearls) {
    open();
    picture("observation");
    const auto coin = profile()->getCoin();
    server.fixThrows({0});
    tap("buttonObserveClicked");
    // Shortly after the tap the effect still plays: no event window yet, and neither observing
    // again nor closing is possible.
    pass(0.2f);
    picture("observation under way");
    EXPECT_FALSE(window<XUIHeroEventController>());
    EXPECT_FALSE(canTap("buttonObserveClicked") || canTap("buttonClosedClicked"));
    waitFor("银币+3000");
    EXPECT_EQ(profile()->getCoin(), coin + 3000);
    pass(3);
    EXPECT_THAT(risen(), Not(HasSubstr("珍珠")));
    tap("buttonOKClicked");
    EXPECT_EQ(text("labelTimes"), "1/10");

    set("hidden.observations", 4);
    // With four observations on record this one earns the pearls. Their line is not there when the
    // event shows, but two seconds later.
    observe(8);
    picture("event");
    EXPECT_TRUE(sees("获得“青铜宝箱”"));
    EXPECT_EQ(server.get("items.box-1.number"), 4);
    EXPECT_THAT(risen(), Not(HasSubstr("珍珠")));
    pass(2);
    EXPECT_EQ(risen(), "累计体察民情次数达标\n10颗珍珠已发送到您的邮箱");
    tap("buttonOKClicked");

    set("user.popular", 1);
    // The event lowers popularity, which was 1 and ends at 0. The next tap then brings a text and
    // no request, so the count stays at three.
    observe(7);
    EXPECT_EQ(profile()->getPopular(), 0);
    tap("buttonOKClicked");
    tap("buttonObserveClicked");
    EXPECT_THAT(text("labelDes"), HasSubstr("体察民情"));
    EXPECT_EQ(sent(observing).size(), 3u);
}

TEST_F(ObservationTest, NothingShowsAfterARefusalOrOnceThePageHasGone) {
    set("user.eventTimes", 10);
    open();
    tap("buttonObserveClicked");
    EXPECT_EQ(told(), "今日体察次数已用完");
    // The page stays open over midnight, and its count must go back to 0 by itself.
    passMidnight();
    settle();
    EXPECT_EQ(text("labelTimes"), "0/10");

    hold(observing);
    // First the page goes before the answer comes, later in this test while the effect plays.
    // Neither way may an event window open, and the city must take taps again.
    tap("buttonObserveClicked");
    window()->hideByAnim(XLUIViewController::animNone);
    pass(1);
    release(observing);
    pass(2);
    EXPECT_FALSE(window());

    open();
    tap("buttonObserveClicked");
    window()->hideByAnim(XLUIViewController::animNone);
    pass(2);
    EXPECT_FALSE(window());
    EXPECT_TRUE(canTap("民居"));
}

TEST_F(ObservationTest, OutcomesAreToldByTheirKind) {
    // A row without a result is an error: its text stands in the dialog and there is no icon. The
    // id "%s" must come out as it went in and not be taken for a format.
    const struct {
        const char *id, *dialog, *result;
        bool isLoss = false;
    } cases[] = {
        {"PeopleEvent-2", "老农", "粮草+1200"},           {"PeopleEvent-3", "", "元宝+10"},
        {"PeopleEvent-7", "", "银币-900", true},          {"PeopleEvent-8", "", "民心-2", true},
        {"Hero-1", "", "寻访到“张飞”，成为你的在野武将"}, {"Building-1", "event not def", ""},
        {"%s", "item not found. item ID = %s", ""},       {"", "eventID empty.", ""},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.id);
        const EventOutcome outcome = EventOutcome::of(each.id);
        // An empty expected dialog matches anything, so such rows leave the dialog unchecked.
        EXPECT_THAT(outcome.dialog, HasSubstr(each.dialog));
        EXPECT_EQ(outcome.result, each.result);
        EXPECT_EQ(outcome.color.g, each.isLoss ? 255 : 222);
        EXPECT_EQ(outcome.icon.get() != nullptr, *each.result != 0);
    }
    // A hero is not a valid price, so the result names both ids instead of an amount.
    as<XCIEvent>(XCItemSpecManager::sharedManager()->getItemForID("PeopleEvent-9"))->setPriceItem("Hero-1");
    EXPECT_EQ(EventOutcome::of("PeopleEvent-9").result, "错误物品(id=Hero-1,event=PeopleEvent-9)");
}

}  // namespace
