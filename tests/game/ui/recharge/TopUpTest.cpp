/*
 * Takes payments through three generations of the top-up window, chosen by two settings of the
 * shop: the newest mall, the older mall with its group purchase and the plain list. A tap on a
 * price brings a question; agreeing to it sends an order to the payment path of the practice
 * server, or hands it to the shell on some channels. The profile's gold, xuanbi and charge total
 * then show what was credited. Many tests disturb this path with faults, held answers, double taps
 * or a return to the cover, where an order must count exactly once.
 */
#include "game/model/user/NewPlayerOffer.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/recharge/XUIAppStoreRechargeController.h"
#include "game/ui/recharge/XUINewAppStoreRechargeController.h"
#include "game/ui/recharge/XUINewNewAppStoreRechargeController.h"
#include "game/world/popup/XNodeWaiting.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpriteRes.h"

using practice::object;
using Fault = PracticeServer::Fault;

namespace {

using NewestMall = XUINewNewAppStoreRechargeController;
const std::string notifyPath = "/pay/baoruanNotifyServlte";

struct TopUpTest : CityTest {
    void openTopUp() { tap("buttonPayClicked"); }
    // Covers the whole way from the tap to the credited order, including the agreement to the
    // question. Tests that stop in between make these steps themselves.
    void pay(const Target& product) {
        tap(product);
        answer(true);
        pass(1);
        settle();
    }
    void useOlderMall() { set("definitions.shopDefinition.isNewGame", false); }
    // This setting outweighs the one of the older mall: with both switched off the plain list
    // opens.
    void usePlainList() { set("definitions.shopDefinition.groupIsOpen", false); }
    // The data is wrapped as the server would send it, and the answer stays in force until another
    // one is set.
    void answerSummary(const Json::Value& data) {
        server.setAnswer("GroupToolAction", practice::toJsonText(object({{"data", data}})));
    }
};

TEST_F(TopUpTest, TooLittleGoldLeadsToAPaymentAndItsFruits) {
    set("user.gold", 1);
    // One gold is there and two are needed, so a question comes up that leads to the mall.
    XGamePayUtil::sharedUtil()->isGoldEnough(2, true);
    answer(true);
    ASSERT_TRUE(window<NewestMall>());
    EXPECT_EQ(question(), "");
    EXPECT_EQ(text("labelCumulativeRecharge"), "您已累计充值(含团购):1500玄币");
    // 680 stands there twice, once as xuanbi and once as the gold given with a first charge; hence
    // the comparison without order.
    EXPECT_THAT(texts(row(4)), testing::UnorderedElementsAre("680", "玄币", "首充送", "680", "元宝", "￥68"));
    picture("top-up newest");

    tap("￥68");
    picture("top-up question");
    EXPECT_THAT(answer(true), HasSubstr("68元"));
    pass(1);
    settle();
    EXPECT_EQ(question(), "");
    // 1500 from before and 680 now make 2180.
    EXPECT_EQ(text("labelCumulativeRecharge"), "您已累计充值(含团购):2180玄币");
    EXPECT_EQ(profile()->getXuanBi(), 800 + 680);
    EXPECT_EQ(profile()->getGold(), 1 + 680);
    EXPECT_EQ(profile()->getVipShowLevel(), 4);
    EXPECT_FALSE(sees("首充送"));
    picture("top-up newest after a payment");

    tap("￥648");
    answer(false);
    // The tap has brought this price into view. The payment that follows refreshes the list, which
    // must keep its scroll position.
    const Vec2 place = screen::middleOf(node("￥648"));
    recharge(68);
    EXPECT_EQ(screen::middleOf(node("￥648")), place) << "the list has jumped";
    EXPECT_EQ(profile()->getXuanBi(), 800 + 2 * 680);
    // The xuanbi grow with the second payment but the gold does not, as the gift belongs to the
    // first charge of this price.
    EXPECT_EQ(profile()->getGold(), 1 + 680);
    closeWindow();
    picture("top-up badge");
}

TEST_F(TopUpTest, LostAnswerIsNoSecondPayment) {
    openTopUp();
    for (int payments = 1; payments <= 2; ++payments) {
        // The first order is stopped by a status of 502 before it is recorded, the second one
        // arrives but loses its answer. The client repeats both.
        server.setFault(notifyPath, {.kind = payments == 1 ? Fault::Kind::HttpStatus : Fault::Kind::CutOff, .code = 502});
        pay("￥30");
        EXPECT_EQ(told(), "支付服务器没有应答，正在重连");
        waitUntil([this] { return !isWaiting(); });
        settle();
        // The total is 1800 after the first round and 2100 after the second, so no repeat is
        // credited twice.
        EXPECT_EQ(profile()->getChargeGoldSum(), 1500 + payments * 300);
    }
    const auto orders = server.requests(notifyPath);
    ASSERT_EQ(orders.size(), 3U);  // the gateway has kept one for itself
    // Entry 0 is the repeat of the first payment; 1 and 2 are the second payment and its repeat.
    // The shared order number is what lets the server tell a repeat from a new purchase.
    EXPECT_EQ(orders[1]["orderId"], orders[2]["orderId"]);
}

TEST_F(TopUpTest, OrderIsCreditedAlthoughHeHasLeftForTheCover) {
    openTopUp();
    server.setFault(notifyPath, {.kind = Fault::Kind::HttpStatus, .code = 502});
    tap("￥30");
    answer(true);
    // Leaving comes before the order has got through. It has to survive the change of scene and be
    // repeated there, so that the next login shows 1800.
    goToCover();
    pass(4);
    logIn();
    EXPECT_EQ(profile()->getChargeGoldSum(), 1500 + 300);
}

TEST_F(TopUpTest, PaymentThatIsDeclinedOrClosedChangesNothing) {
    openTopUp();
    tap("￥30");
    answer(false);
    // Declining the question must end the matter before any order is sent.
    EXPECT_THAT(server.requests(notifyPath), IsEmpty());

    server.set("definitions.serverDefinition.canPay", false);
    pay("￥30");
    EXPECT_EQ(told(), "支付失败：支付渠道关闭中");
    catchUp();
    EXPECT_EQ(profile()->getChargeGoldSum(), 1500);
    EXPECT_EQ(profile()->getXuanBi(), 800);
    EXPECT_TRUE(sees("首充送"));
}

TEST_F(TopUpTest, OnlyATapStartsAPaymentAndEveryTapDoes) {
    // On this channel a payment goes to the shell, so the number of shell calls is the number of
    // payments started.
    useChannel("WanDouJia");
    for (const bool isNewest : {true, false}) {
        set("definitions.shopDefinition.isNewGame", isNewest);
        shellCalls.clear();
        openTopUp();
        tapHastily("￥30");
        tapBlindly("￥30");
        EXPECT_EQ(shellCalls.size(), 1u) << "a double tap";
        tap("￥30");
        EXPECT_EQ(shellCalls.size(), 2u);
        // Refreshing rebuilds the list but must not start a payment, while a tap afterwards has to
        // work again. That is why the count goes from 2 to 3 only at the tap.
        RechargeMall::getOpen()->refreshAll();
        RechargeMall::getOpen()->refreshAll();
        settle();
        EXPECT_EQ(shellCalls.size(), 2u);
        RechargeMall::getOpen()->refresh();
        settle();
        tap("￥30");
        EXPECT_EQ(shellCalls.size(), 3u);
        closeWindow();
        EXPECT_FALSE(RechargeMall::getOpen());
    }
}

TEST_F(TopUpTest, UncertifiedPlayerMeetsTheCertification) {
    set("definitions.userProfileDefinition.isOpenCertificate", true);
    set("user.isChinese", true);
    set("user.isCertificate", false);
    openTopUp();
    tap("￥30");
    EXPECT_TRUE(sees("XUICertificationLoginCtrl"));
    // The certification comes before the question about the payment, and not on top of it.
    EXPECT_EQ(question(), "");
    tap("buttonCloseClicked");
    set("user.isCertificate", true);
    tap("￥30");
    EXPECT_THAT(answer(false), HasSubstr("30元"));
}

TEST_F(TopUpTest, ChannelChoosesTheListAndOddFilesLeaveWhatIsUsable) {
    const auto serve = [this](const std::string& file) {
        server.setAnswer("ClientFileAction",
                         practice::toJsonText(object({{"data", object({{"file", practice::toBase64(file)}})}})));
    };
    serve(R"({"Android": [7, {"payment": 1}, "x", {"payment": 2}], "YiDong": [{"payment": 3}], "GooglePlay": [{"payment": 4}],
              "Amazon": [{"payment": 5}], "AppStore": [{"payment": 6}]})");
    // Opens the window, puts the prices together and closes it again. A row without a price adds
    // "-", and the first two rows are of this kind, so a list with 1 and 2 yuan gives "--￥1￥2".
    const auto prices = [this] {
        openTopUp();
        std::string all;
        for (Node* each : rows()) all += sees(Target("labelMoney").in(each)) ? text(Target("labelMoney").in(each)) : "-";
        if (sees("暂无信息")) all += "none";
        closeWindow();
        return all;
    };
    // HiApk has no list of its own and takes the one for Android, from which 7 and "x" are
    // dropped. GooglePlayQuenlorHn and AmazonQz get the lists of GooglePlay and Amazon.
    for (const auto& [channel, expected] :
         {std::pair{"HiApk", "--￥1￥2"}, {"YiDong", "--￥3"}, {"GooglePlayQuenlorHn", "--￥4"}, {"AmazonQz", "--￥5"}}) {
        useChannel(channel);
        EXPECT_EQ(prices(), expected) << channel;
    }
    serve("no json");
    // An unreadable file still leaves the two rows without a price; a refused one leaves no rows
    // at all.
    EXPECT_EQ(prices(), "--");
    refuseNext("ClientFileAction", "文件不存在");
    EXPECT_EQ(prices(), "none");
    EXPECT_EQ(told(), "文件不存在");
}

TEST_F(TopUpTest, AnswersAfterTheWindowHasGoneHarmNothing) {
    // The count runs downwards because the settings are switched off one after the other and not
    // restored between the rounds.
    for (const int generation : {3, 2, 1}) {
        if (generation == 2) useOlderMall();
        if (generation == 1) usePlainList();
        hold("ClientFileAction");
        hold("GroupToolAction");
        openTopUp();
        EXPECT_FALSE(find<XNodeWaiting>()) << "its wheel beside that of the list";
        window()->hideByDefaultAnim();
        pass(1);
        // Both answers arrive after the window has finished hiding, and neither may open it again
        // or touch what is gone.
        release("GroupToolAction");
        release("ClientFileAction");
        EXPECT_FALSE(window());
    }
}

TEST_F(TopUpTest, SecondTapAndReturnToTheCoverDoNotPayTwice) {
    openTopUp();
    tapHastily("￥30");
    // The second tap hits another price while the first is still being dealt with. The question
    // must remain that for 30 yuan, and there must be just one.
    tapBlindly("￥6");
    settle();
    server.hold(notifyPath);
    EXPECT_THAT(answer(true), HasSubstr("30元"));
    EXPECT_EQ(question(), "");
    goToCover();
    // The answer to the order comes when the city has already been left. The total of 1800 shows
    // that the order was neither lost nor repeated as a new one.
    server.release(notifyPath);
    logIn();
    EXPECT_EQ(profile()->getChargeGoldSum(), 1500 + 300);
}

TEST_F(TopUpTest, NewestMallCountsItsTimesDownAndAsksOnceForEach) {
    // 90061 seconds are 25 hours, 1 minute and 1 second. Two seconds later that is 25:00:59, which
    // contains ":25:0"; this window counts on in hours and shows no days.
    const Json::Value running[] = {object({{"hasMyGroupInfo", true}, {"是否锁定期", true}, {"团购状态剩余时间", 90061}}),
                                   object({{"充值有效期倒计时", 90061}}),
                                   object({{"下次创建团购提示", true}, {"下次创建团购开启剩余时间", 90061}})};
    const char* labels[] = {"labelMyGroup6", "labelLeftTime", "labelNextStartTime"};
    openTopUp();
    for (int i = 0; i < 3; ++i) {
        answerSummary(running[i]);
        RechargeMall::getOpen()->refresh();
        pass(2);
        EXPECT_THAT(text(labels[i]), HasSubstr(":25:0"));
        picture(std::string("top-up ") + labels[i]);
        const size_t before = sent("GroupToolAction").size();
        // The empty summary is set before the clock moves, so the request made at the end brings
        // no new countdown. Four seconds then yield one request and not one for each second.
        answerSummary(object());
        moveClock(90061);
        pass(4);
        EXPECT_EQ(sent("GroupToolAction").size(), before + 1) << labels[i];
    }
}

TEST_F(TopUpTest, MallLeadsOn) {
    const std::pair<const char*, const char*> ways[] = {
        {"buttonShopClicked", "XUIShopMallController"},
        {"专属VIP稀有标志", "XUIVipBackgroundController"},
        {"buttonCumulativeRechargeClicked", "XUICumulativeRechargeController"},
        {"每日元宝、军令奖励", "XUIShortVipController"},
        {"buttonMyGroupClicked", "XUINewGroupSetCtrl"},
        {"buttonFirstGroupClicked", "XUINewGroupSelectController"},
    };
    int left = 3;  // the first three take the mall's place
    for (const auto& [button, goal] : ways) {
        // The mall is gone after a goal that took its place, but still there after one that opened
        // above it.
        if (!window()) openTopUp();
        tap(button);
        ASSERT_TRUE(window()) << goal;
        EXPECT_STREQ(window()->getClassName(), goal);
        // True for the first three rounds, as left falls from 3 to 0; the order of the table
        // therefore matters.
        EXPECT_EQ(!window<NewestMall>(), left-- > 0) << goal;
        closeWindow();
    }
    set("definitions.shortVipDefinition.vipIsOpen", false);
    tap("buttonVipClicked");
    EXPECT_EQ(told(), "会员功能暂未开启，敬请期待！");
    EXPECT_TRUE(window<NewestMall>());
}

TEST_F(NewCityTest, OfferOfTheTopUpDoublesUntilItEnds) {
    tap("buttonPayClicked");
    EXPECT_THAT(text("labelNewRecharge"), testing::StartsWith("充值双倍送元宝有效期:6天23:5"));
    EXPECT_FALSE(sees("labelCumulativeRecharge"));
    EXPECT_EQ(text(Target("lableDouble").in(row(2))), "双倍");
    picture("top-up offer");
    const int gold = profile()->getGold();
    tap("￥6");
    answer(true);
    // 60 xuanbi are bought and doubled to 120, while the charge total further down counts 60.
    waitUntil([] { return profile()->getXuanBi() == 120; });
    EXPECT_EQ(profile()->getGold(), gold + 60 + 60);
    settle();
    closeWindow();

    set("definitions.userProfileDefinition.initNewUserDoubleXuanbiOpen", false);
    // One hour of the seven days is left, which is why the label starts with minutes in the
    // fifties.
    moveClock(7 * 86400 - 3600);
    catchUp();
    tap("buttonPayClicked");
    EXPECT_THAT(text("labelNewRecharge"), testing::StartsWith("充值送元宝有效期:00:5"));
    EXPECT_EQ(text(Target("lableDouble").in(row(2))), "送元宝");
    EXPECT_FALSE(sees("labelNewRecharge2"));
    picture("top-up offer of gold");
    moveClock(3600);
    pass(1);
    // The offer runs out with the window open, and its labels have to go without a new opening.
    EXPECT_FALSE(sees("labelNewRecharge") || sees("labelNewRecharge1") || sees("lableDouble"));
    EXPECT_EQ(text("labelCumulativeRecharge"), "您已累计充值(含团购):60玄币");

    set("user.newPlayerRoleStartTime", std::numeric_limits<Json::Int64>::max());
    EXPECT_GT(restOfNewPlayerOffer(), 0);
}

TEST_F(TopUpTest, OfferThatHasEndedIsNotPromised) {
    edit([](practice::Player& player) {
        // Seven days ago plus one hour leaves one hour of the offer; two hours later it is over.
        player["newPlayerRoleStartTime"] = practice::now() - 7 * practice::day + practice::hour;
    });
    openTopUp();
    EXPECT_TRUE(sees("labelNewRecharge"));
    closeWindow();
    moveClock(2 * 3600);
    openTopUp();
    EXPECT_FALSE(sees("labelNewRecharge") || sees("lableDouble"));
}

// ---------------------------------------------------------------- the older windows

TEST_F(TopUpTest, OlderMallShowsTheGroupAndAsksOnceAtItsEnd) {
    useOlderMall();
    answerSummary(object());
    openTopUp();
    EXPECT_TRUE(sees("暂无团购") && sees("labelCreate"));
    EXPECT_FALSE(sees("labelGroupNum"));
    closeWindow();

    // 250000 becomes "25万", and the next step, which names no such reward, is shown with 0. The
    // missing field must not spoil the line.
    Json::Value summary = practice::fromJsonText(R"({"hasMyGroupInfo": true, "hasFirstGroupInfo": true, "已有团购数": 12,
        "我的充值玄币": 300, "团购充值金额": 300, "团购倒计时": 90061, "我的团购信息": {"是否有下一档": true, "达标人数": 3,
        "这一档最低人数": 2, "这一档最高人数": 5, "这一档奖励战功": 250000, "这一档奖励军令": 50,
        "下一档最低人数": 6, "下一档最高人数": 10, "下一档奖励军令": 150}})");
    answerSummary(summary);
    openTopUp();
    ASSERT_TRUE(window<XUINewAppStoreRechargeController>());
    pass(1);
    // The same 90061 seconds are split into a day and the rest here, unlike in the newest mall.
    EXPECT_THAT(text("labelLeftTime"), testing::StartsWith("结束倒计时:1天 01:0"));
    EXPECT_EQ(text("labelMyGroup2"), "奖励:25万战功或50个军令");
    EXPECT_EQ(text("labelMyGroup5"), "0战功或150个军令)");
    for (const char* ofTheNewest : {"buttonShortVipClicked", "showBottomHelpClicked", "labelNewRecharge1", "btnNewRecharge2"})
        EXPECT_FALSE(sees(ofTheNewest)) << ofTheNewest;
    EXPECT_NE(node<XLGraph>(Target("graph").in(row(1)))->getTextureRect(), commonPicture(843)->getTextureRect()) << "no card";
    picture("top-up older");
    tap("showHelpClicked");
    EXPECT_TRUE(sees("5.每个团购活动持续时间为3天。"));
    picture("top-up older help");
    tap({400, 240});

    summary["团购倒计时"] = 0;
    answerSummary(summary);
    moveClock(90061);
    pass(6);
    // Two openings and one request at the end of the countdown. The answer still names a group,
    // now with 0 seconds, and must not set off further requests.
    EXPECT_EQ(sent("GroupToolAction").size(), 3u);

    // Once this flag is set, the label changes from the end of the group to the time left for
    // collecting.
    summary["是否显示领取倒计时"] = true;
    summary["领取倒计时"] = 3600;
    answerSummary(summary);
    RechargeMall::getOpen()->refresh();
    pass(2);
    EXPECT_THAT(text("labelLeftTime"), testing::StartsWith("领取倒计时:0天 00:59:"));

    EXPECT_TRUE(sees("labelDescript"));
    pay("￥6");
    EXPECT_FALSE(sees("labelDescript") || sees("首充送"));
}

TEST_F(TopUpTest, PlainListSellsGold) {
    usePlainList();
    openTopUp();
    EXPECT_STREQ(window()->getClassName(), "XUIAppStoreRechargeController");
    EXPECT_TRUE(sees("graphHasFirst"));
    picture("top-up plain");
    const int gold = profile()->getGold();
    pay("6480元宝（648元）");
    EXPECT_EQ(text("labelCumulativeRecharge"), "您已累计充值7980元宝");
    // The first charge doubles the gold, so 6480 become 12960, while the charge total rises by the
    // plain 6480 to 7980.
    EXPECT_EQ(profile()->getGold(), gold + 2 * 6480);
    EXPECT_FALSE(sees("graphHasFirst"));
}

TEST_F(TopUpTest, PlainListOfAnOpenChannelHasItsButton) {
    usePlainList();
    useChannel("Downjoy");
    openTopUp();
    ASSERT_TRUE(window<XUIAndroidRechargeController>());
    EXPECT_EQ(text(Target("labelGold").in(row(0))), "充值6元可得60元宝");
    picture("top-up open amount");
    tap("buttonRechargeClicked");
    ASSERT_EQ(shellCalls.size(), 1u);
    // The button hands the payment over to the shell in a single call, where the player may choose
    // the amount.
    EXPECT_EQ(shellCalls[0].method, "showPayJNI");
}

}  // namespace
