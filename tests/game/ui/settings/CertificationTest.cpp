/*
 * Drives the windows in which a player proves his real name and ID number. One test opens the form
 * directly and feeds it refusals made up for the server; the other goes the player's way, from the
 * status menu through the form to the reward. Both fill the form through the fixture, so form has
 * to be set before fill is called.
 */
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/settings/XUICertificationCtrl.h"
#include "game/ui/status/XMenuStatus.h"
#include "practice/gem/Gems.h"
#include "tests/game/CityFixture.h"

namespace {

struct CertificationTest : CityTest {
    void fill(const std::string& name, const std::string& number) {
        type(form->getNameFieldContainer(), name);
        type(form->getIDFieldContainer(), number);
    }
    // Holds a reference of its own, so the form can still be asked for its parent after its window
    // has closed.
    RefPtr<XUICertificationAddCtrl> form;
};

TEST_F(CertificationTest, RefusalIsShownForAMoment) {
    form = open(XUICertificationAddCtrl::create());
    fill("关云长", "");
    tap("buttonAddClicked");
    EXPECT_EQ(told(), "真实姓名和证件号码不能为空！");

    fill("关云长", "123");
    // The server sends a reason code and the form words it. A code it does not know, such as 9,
    // gets the same text as 2.
    const std::pair<const char*, const char*> refusals[] = {
        {"1", "证件信息有误,请重新输入"}, {"2", "您已经实名认证，请不要重复认证"}, {"9", "您已经实名认证，请不要重复认证"}};
    for (auto [reason, text] : refusals) {
        server.setAnswer("CertificateAction", std::string(R"({"data": {"是否认证成功": false, "失败消息": ")") + reason + "\"}}");
        tap("buttonAddClicked");
        waitUntil([&] { return form->getLabelRong()->isVisible(); });
        EXPECT_EQ(form->getLabelRong()->getString(), text);
        // Four seconds, after which the label must be hidden again. Otherwise the wait in the next
        // round would be satisfied by the old refusal.
        step(40, 0.1f);
        EXPECT_FALSE(form->getLabelRong()->isVisible());
    }
    // Name and number are sent encoded, while the field keeps the plain name. It holds the name
    // once although fill ran twice, so typing replaces what was there.
    EXPECT_EQ(sent("CertificateAction")[0]["name"].asString(), "5YWz5LqR6ZW/");
    EXPECT_EQ(sent("CertificateAction")[0]["id"].asString(), "MTIz");
    EXPECT_EQ(sent("CertificateAction")[0]["type"].asInt(), 0);
    EXPECT_EQ(text(form->getNameFieldContainer()), "关云长");
}

TEST_F(CertificationTest, SuccessLeadsToTheReward) {
    set("definitions.userProfileDefinition.isOpenCertificate", true);
    set("user.isChinese", true);
    logIn();
    const XMenuStatus* menu = find<XMenuStatus>();
    ASSERT_TRUE(menu->getButtonCertification()->isVisible());

    tap("buttonCertification");
    tap("buttonCertificationClicked");
    form = window<XUICertificationAddCtrl>();
    ASSERT_TRUE(form);
    EXPECT_FALSE(window<XUICertificationLoginCtrl>());
    // Two kinds of document are tapped one after the other; the last one counts, so type 2 is
    // sent.
    form->buttonSelectClicked(form->getXuiNode()->tgetXLMenuItem(1, true));
    form->buttonSelectClicked(form->getXuiNode()->tgetXLMenuItem(2, true));
    fill("关云长", "123");
    tap("buttonAddClicked");
    // The success window may open before the form has gone, so both are awaited.
    waitUntil([&] { return window<XUICertificationSuccessCtrl>() && !form->getParent(); });
    EXPECT_EQ(sent("CertificateAction").back()["type"].asInt(), 2);
    EXPECT_FALSE(menu->getButtonCertification()->isVisible());
    server.edit([](practice::Player& player) { EXPECT_EQ(practice::countGems(player, practice::gemId(2, 3)), 1); });
    // A second attempt gets reason 2, the one that the form words as already certified.
    EXPECT_EQ(server.act(uid, "CertificateAction")["data"]["失败消息"], "2");
}

}  // namespace
