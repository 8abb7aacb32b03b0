/*
 * Tests what is laid over a scene: questions, the waiting overlay, tips and rising texts, and the
 * list of changes that a reward shows. The cases open one of them, step through its animation, and
 * then read its place from the tree of nodes, or tap to learn whether a touch still gets through.
 * The toolbar, the notify layer and the user profile are shared, so loops clear away what one pass
 * has opened before the next begins. The last part feeds long texts to the same pop-ups and
 * measures boxes in screen coordinates.
 */
#include "game/model/item/XCIItem.h"
#include "game/model/item/XCPItem.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeWaiting.h"
#include "game/world/popup/XWq3PopUpAttsCreator.h"
#include "game/world/popup/XWq3TipNode.h"
#include "game/world/popup/XWq3TipNode2.h"
#include "tests/game/GameFixture.h"
#include "xlib/widget/XLMenu.h"

namespace {

struct PopUpTest : GameTest {
    void TearDown() override {
        // The manager is shared, and a profile left in it would reach the next test.
        XUserProfileManager::sharedManager()->setUserProfile(nullptr);
        GameTest::TearDown();
    }
    // Hears the taps that nothing above it takes.
    int tapsBelow(Vec2 point) {
        int taps = 0;
        TouchListener* listener = TouchListener::create(true);
        listener->began = [&taps](Touch*) { return ++taps; };
        Node* ground = Node::create();
        world->getCurScene()->addChild(ground);
        Touches::get().addListener(listener, ground);
        tap(point);
        step();
        // The listener writes to a local variable, so the ground that it belongs to has to go
        // before the method returns.
        ground->removeFromParent();
        return taps;
    }
};

// Takes the answers of a dialog. They are appended, so a question that is answered twice would
// show as "no 7no 7". It is counted by reference, so that a test can see who keeps it alive.
struct Asker : Ref {
    std::string heard;
    void answered(bool yes, int tag) { heard += (yes ? "yes " : "no ") + std::to_string(tag); }
};

// On a screen of 800 x 480.
constexpr Vec2 noButton{510, 150}, beside{20, 460};

TEST_F(PopUpTest, DialogIsAnsweredOverAWaitingScreen) {
    WeakPtr<Asker> asker;
    {
        // Adopting takes over the reference that new has made. At the end of this block the test
        // lets go of it, and only the dialog can still keep the asker alive.
        auto kept = RefPtr<Asker>::adopt(new Asker);
        asker = kept.get();
        XLPostConfirm("？", {kept.get(), &Asker::answered}, 7);
    }
    step(10);
    EXPECT_EQ(tapsBelow(screen::at(beside)), 0);
    ASSERT_TRUE(asker);
    // Comes after the dialog, yet must not lie between the player and its buttons, or the question
    // could not be answered.
    XLPostWaiting();
    step();
    EXPECT_EQ(tapsBelow(screen::at(beside)), 0);

    // The dialog lets go of the asker once it is answered, so the test has to hold it to read what
    // it heard.
    RefPtr<Asker> heard(asker.get());
    tap(screen::at(noButton));
    step();
    EXPECT_EQ(heard->heard, "no 7");
    EXPECT_TRUE(shown<XNodeConfirm>().empty());
    heard = nullptr;
    // References that wait in the pool would still keep the asker alive. With them gone, the empty
    // weak pointer proves that the dialog has kept nothing.
    drainPool();
    EXPECT_FALSE(asker);

    // The dialog is gone, but the waiting overlay still takes the tap. Only after it is hidden
    // does one get through.
    EXPECT_EQ(tapsBelow(screen::at(beside)), 0);
    XLHideWaiting();
    EXPECT_EQ(tapsBelow(screen::at(beside)), 1);
}

TEST_F(PopUpTest, DialogKeepsOneMessage) {
    XNodeConfirm* dialog = XNodeConfirm::create();
    dialog->setMessage("a");
    dialog->setMessage("b");
    // The second message has to replace the first; two labels in the container would lie over each
    // other.
    ASSERT_EQ(dialog->getMessageContainer()->getChildrenCount(), 1);
    EXPECT_EQ(as<XLLabelTTF>(dialog->getMessageContainer()->getChildren()[0])->getString(), "b");
    dialog->setButtonType(XNodeConfirm::Confirm);
    // The single Confirm button takes the place of Yes, so the two must not show together.
    EXPECT_FALSE(dialog->getButtonYes()->isVisible());
    EXPECT_TRUE(dialog->getButtonConfirm()->isVisible());
}

TEST_F(PopUpTest, RewardsTellWhatHasChanged) {
    XCUserProfile* profile = XCUserProfile::create();
    XUserProfileManager::sharedManager()->setUserProfile(profile);
    XCItemsCollection* items = XCItemsCollection::create();
    profile->setProperty("pItems", items);
    items->addItem(XCPItem::create());
    profile->setProperty("gold", 500);
    profile->setProperty("xuanBi", 1.5f);
    profile->setProperty("crop", 10);
    profile->setProperty("token", 2);
    // Remembers the profile as it is now. Each later call of getChanges() compares the present
    // profile with this state.
    XWq3PopUpAttsCreator* before = XWq3PopUpAttsCreator::create();
    EXPECT_EQ(before->getChanges(), "");
    // Without a change there is no label at all, so callers have to expect null.
    EXPECT_EQ(before->createPopUpLabel(), nullptr);

    profile->setProperty("token", 5);
    profile->setProperty("gold", 400);
    profile->setProperty("xuanBi", 2.25f);
    // Gold went from 500 to 400, xuanBi from 1.5 to 2.25 and token from 2 to 5. Crop stayed at 10
    // and is left out. The lines keep a fixed order, though token was changed first here.
    EXPECT_EQ(before->getChanges(), "元宝-100\n玄币+0.75\n军令+3");
    ASSERT_NE(before->createPopUpLabel(), nullptr);

    // Another profile object must not be compared with the remembered one, or a change of player
    // would read as a loss.
    XUserProfileManager::sharedManager()->setUserProfile(XCUserProfile::create());
    EXPECT_EQ(before->getChanges(), "");
}

TEST_F(PopUpTest, RewardRisesAndGoes) {
    EXPECT_EQ(XWq3PopUpLabel::create(""), nullptr);
    Node* toolbar = world->getCurToolbar();
    // Eight characters stay for two seconds, nine for three. At 30 steps a second the first text
    // must still be there after 57 steps and be gone after 63, the second after 87 and 93.
    for (auto [text, seconds] : {std::pair("一二三四五六七八", 2), std::pair("一二三四五六七八九", 3)}) {
        EXPECT_TRUE(XWq3PopUpLabel::create(text)->startHideAnimation(nullptr, XL_HCENTER_VCENTER));
        EXPECT_EQ(toolbar->getChildren()[0]->getPosition(), _screenHalfPos);
        step(30 * seconds - 3);
        EXPECT_EQ(toolbar->getChildrenCount(), 1) << text;
        step(6);
        EXPECT_EQ(toolbar->getChildrenCount(), 0) << text;
    }
    // Without a toolbar there is nothing to hang the text on, and the call has to say so instead
    // of failing.
    XLRefrence::sharedRefrence()->setCurToolbar(nullptr);
    EXPECT_FALSE(XWq3PopUpLabel::create("a")->startHideAnimation(nullptr, {}));
}

TEST_F(PopUpTest, RisingTextLiesAboveAWindowThatOpensAfterIt) {
    XWq3PopUpLabel::rise("银币+8000", nullptr);
    XLUIViewController::create()->showByDefaultAnim();
    const auto& children = world->getCurToolbar()->getChildren();
    ASSERT_EQ(children.size(), 2u);
    // The last child is drawn on top. The window was added later, but the text must still come
    // after it.
    EXPECT_TRUE(as<XWq3PopUpLabel>(children.back()));
}

TEST_F(PopUpTest, RisingTextsNeverCoverEachOther) {
    const Node* toolbar = world->getCurToolbar();
    for (int i = 0; i < 12; ++i) {
        XWq3PopUpLabel::create(i % 2 ? "获得4300银币" : "“黄忠”什么也没领悟到")->startHideAnimation(nullptr, XL_HCENTER_VCENTER);
        EXPECT_EQ(toolbar->getChildren().back()->getPosition(), _screenHalfPos);
        // The first check runs before any step, so the older texts have to make room at once, not
        // in the course of the next frames.
        for (int frame = 0; frame < 13; ++frame, step()) {
            const auto& labels = toolbar->getChildren();
            for (size_t older = 0; older + 1 < labels.size(); ++older) {
                // Children run from the oldest to the newest, so each text is compared with the
                // one that came right after it. The small tolerance is for rounding.
                const Rect box = labels[older]->getBoundingBox(), next = labels[older + 1]->getBoundingBox();
                ASSERT_LT(box.intersection(next).size.height, 0.01f) << i << ", " << frame;
                // A text may be pushed across the upper edge, but one that lies wholly above it
                // should have been removed.
                ASSERT_LE(box.getMinY(), _screenSize.height);
            }
        }
    }
    // Makes sure that the loop had neighbours to compare, and did not pass because the texts
    // vanished early.
    EXPECT_GT(toolbar->getChildrenCount(), 2);
}

TEST_F(PopUpTest, RisingTextHasADarkBorderForBrightGround) {
    XWq3PopUpLabel* label = XWq3PopUpLabel::create("国");
    label->setPosition(30, 30);
    RenderTarget* target = RenderTarget::create(60, 60);
    // White ground, on which light letters could not be read without their border.
    target->clear({1, 1, 1, 1});
    target->draw(label);
    const Image image = target->readImage();
    int border = 0, letters = 0;
    for (size_t i = 0; i < image.pixels.size(); i += 4) {
        // Four bytes make a pixel, with red first. A dark red value can only come from the border.
        // Letters are strong in red and weaker in blue, so the white ground, at 255 in both,
        // counts as neither.
        border += image.pixels[i] < 100;
        letters += image.pixels[i] > 200 && image.pixels[i + 2] < 200;
    }
    EXPECT_GT(border, 100);
    EXPECT_GT(letters, 50);
}

TEST_F(PopUpTest, EachTipClosesItselfAlone) {
    Node* ground = world->getCurToolbar();
    Node* place = Node::create();
    place->setPosition(300, 200);
    ground->addChild(place);
    Node* button = Node::create();
    place->addChild(button);
    // Without a button there is no place to show the tip at, so this must add nothing: the count
    // of 3 below is the place and two tips.
    XWq3TipNode::show(nullptr, "nobody asks", {100, 50});
    XWq3TipNode::show(button, "first", {334, 84});
    XWq3TipNode::showm(button, "second", {200, 100}, -300, 0);
    tap(screen::at(beside));  // too early
    step(10);
    ASSERT_EQ(ground->getChildrenCount(), 3);
    // The place is at 300, 200. The first tip stands 20 above it, at 300, 220. The second stands
    // 10 above and is moved by -300, which gives 0, 210.
    EXPECT_EQ(ground->getChildren()[1]->getPosition(), (Vec2{300, 220}));
    EXPECT_EQ(ground->getChildren()[2]->getPosition(), (Vec2{0, 210}));
    tap(screen::at(beside));
    step(10);
    ASSERT_EQ(ground->getChildrenCount(), 2);
    // One tap closes one tip, the newest. The size tells that the first is the one left.
    EXPECT_EQ(ground->getChildren()[1]->getContentSize(), (Size{334, 84}));
    tap(screen::at(beside));
    step(10);
    EXPECT_EQ(ground->getChildrenCount(), 1);
}

TEST_F(PopUpTest, TipOfARowIsNotCutOffByItsList) {
    XLNode* list = XLNode::create();
    // The list cuts off what reaches beyond its 100 x 60, and the tip is 334 x 84. So the box has
    // to hang outside the list, while its place still follows the button.
    list->setClipSize(true);
    list->setContentSize({100, 60});
    list->setPosition(200, 100);
    Node *row = Node::create(), *place = Node::create(), *button = Node::create();
    world->getCurToolbar()->addChild(list);
    list->addChild(row);
    row->addChild(place);
    place->addChild(button);
    place->setPosition(20, 10);
    XWq3TipNode::show(button, "说明", {334, 84});
    step(20);
    const Node* box = world->getCurToolbar()->getChildren().back();
    ASSERT_NE(box, list);
    // 200 of the list and 20 of the place give 220; 100 and 10, and the 20 that a tip stands above
    // its button, give 130.
    EXPECT_EQ(box->getBoundingBox(), (Rect{220, 130, 334, 84}));
}

TEST_F(PopUpTest, RichTipStaysOnTheScreen) {
    Node* toolbar = world->getCurToolbar();
    Node* node = Node::create();
    node->setContentSize({50, 30});
    node->setPosition(_screenSize.width - 50, 100);
    toolbar->addChild(node, false);
    // A text of nothing but line breaks has nothing to show, so there is no tip.
    EXPECT_EQ(XWq3TipNode2::create("<br/>"), nullptr);
    XWq3TipNode2* tip = XWq3TipNode2::create("国");
    tip->show(node);
    step(10);
    const Rect picture = tip->getChildren()[0]->getBoundingBox();
    // The node touches the right edge, so the tip is pushed to the left until 10 are free beside
    // it.
    EXPECT_FLOAT_EQ(picture.getMaxX(), _screenSize.width - 10);
    // The node reaches from 100 to 130, and the tip begins 2 above it.
    EXPECT_FLOAT_EQ(picture.getMinY(), 132);
    tap(screen::at(beside));
    step(10);
    EXPECT_EQ(toolbar->getChildrenCount(), 1);

    // Now the node sticks out on the left and lies near the top, and forty lines are too tall for
    // the room above it. The tip has to stay inside on every side all the same.
    node->setPosition(-20, 440);
    std::string lines;
    for (int i = 0; i < 40; ++i) lines += "<font color='#FF0000'>国</font><br/>";
    tip = XWq3TipNode2::create(lines);
    tip->show(node);
    step(10);
    const Rect tall = tip->getChildren()[0]->getBoundingBox();
    EXPECT_GE(std::min(tall.getMinX(), tall.getMinY()), 0);
    EXPECT_LE(tall.getMaxY(), _screenSize.height);
}

TEST_F(PopUpTest, OverlayAndDialogEndTheTouchesBelow) {
    constexpr Vec2 buttonPlace{100, 400}, tabPlace{200, 400};
    // The plus turns each lambda into a plain function pointer. Without it the two would have
    // different types, and the list could not be formed.
    for (void (*block)() : {+[] { XLPostWaiting(); }, +[] { XLPostConfirm("？", {}); }}) {
        int fired = 0;
        auto add = [&](Vec2 place, const std::string& group) {
            auto* button = XLMenuItem::createWithNormalSprite(ColorLayer::create(Color4B(), {40, 40}));
            button->setPosition(place);
            button->setButtonGroupName(group);
            button->setHandler([&](MenuItem*) {
                // Holds references to variables of this pass, so the menus have to be gone before
                // it ends.
                ++fired;
                block();
            });
            XLMenu* menu = XLMenu::create();
            menu->addChild(button);
            world->getCurToolbar()->addChild(menu);
            return button;
        };
        XLMenuItem* button = add(buttonPlace, {});
        XLMenuItem* tab = add(tabPlace, "tabs");
        press(buttonPlace);
        press(tabPlace, 1);
        // The tab fires as soon as it is pressed, and what it opens has to end the touch of the
        // first finger, which still rests on the button.
        EXPECT_FALSE(button->isSelected());
        lift(buttonPlace);
        lift(tabPlace, 1);
        // Only the tab has fired. Lifting the first finger must not set off the button under the
        // overlay.
        EXPECT_EQ(fired, 1);
        EXPECT_TRUE(tab->isSelected());
        // One body serves both overlays, so it clears the waiting screen and the dialog alike
        // before the next pass.
        XLHideWaiting();
        world->getCurNotify()->removeAllChildren();
        for (Node* item : {button, tab}) item->getParent()->removeFromParent();
    }
}

TEST_F(PopUpTest, DialogClosesTheKeyboardOfTheFieldThatItCovers) {
    TextField* field = TextField::create("", Label::systemFont, 20);
    world->getCurToolbar()->addChild(field);
    field->attach();
    XLPostConfirm("？", {});
    // No step lies between, so posting the question has to close the keyboard by itself.
    EXPECT_FALSE(field->isAttached());
}

// ---------------------------------------------------------------- long texts

std::string repeated(const std::string& text, int times) {
    std::string all;
    while (times--) all += text;
    return all;
}

// Converts two opposite corners instead of adding the size to the origin, so the scale of the
// parents counts: a box 334 wide under a scale of 1.25 is 417.5 wide here. It holds for nodes that
// are not rotated.
Rect onScreen(const Node* node) {
    const Vec2 origin = node->convertToWorldSpace({}), span = node->convertToWorldSpace(Vec2(node->getContentSize())) - origin;
    return {origin, Size{span.x, span.y}};
}

// A positive margin shrinks the room: with 8, a box in a room from 0 to 800 has to lie between 8
// and 792. The negative default lets it stick out by a hundredth, for rounding.
bool liesIn(const Rect& box, const Rect& room, float margin = -0.01f) {
    return box.getMinX() >= room.getMinX() + margin && box.getMaxX() <= room.getMaxX() - margin &&
           box.getMinY() >= room.getMinY() + margin && box.getMaxY() <= room.getMaxY() - margin;
}

// The label among the children is read to its end, inside its box.
void expectWholeText(const Node* parent, const std::string& text, float margin) {
    const auto found = std::ranges::find_if(parent->getChildren(), [](Node* each) { return as<XLLabelTTF>(each) != nullptr; });
    // Ends only this function, not the test that calls it, which goes on with its next check.
    ASSERT_NE(found, parent->getChildren().end());
    auto* label = as<XLLabelTTF>(*found);
    // The shown string is what is left after any shortening, so it must equal the whole text.
    EXPECT_EQ(label->getShownString(), text);
    // Long texts may be fitted with smaller letters, but not below 14.
    EXPECT_GE(label->getFontSize(), 14);
    EXPECT_LE(static_cast<float>(label->getLineCount()) * label->getLineHeight(), label->getContentSize().height);
    EXPECT_TRUE(liesIn(onScreen(label), onScreen(parent), margin));
}

TEST_F(PopUpTest, LongTipLiesWhollyOnTheScreen) {
    const std::string workshop =
        "作坊可以生产瓷器、铜器、丝绸、铁器、书法、绘画和科技等十九种商品，生产的商品可以选择卖出得到银币，也可以选择通过丝绸之路"
        "交换西域的奇珍异石。这些宝石有些可以镶嵌在装备上提升装备的属性，有些可以抵挡眩晕、睡眠、混乱、减怒效果，有些可以辅助战斗。";
    // The ground lies at 40, 20, so the first tip would begin at 740 and reach to 1074 if it were
    // not moved. The second begins at 40 - 100 * 1.25 = -85, beyond the left edge. The third has
    // fifteen short lines, and the fourth far more text than its size would hold.
    const struct {
        std::string text;
        Size size;
        Vec2 place;
        float scale;
    } cases[] = {
        {workshop, {334, 84}, {700, 420}, 1},
        {workshop, {334, 84}, {-100, -60}, 1.25f},
        {repeated("天才天赋主属性是输出型属性\n", 14) + "完", {380, 400}, {600, 400}, 1},
        {repeated(workshop, 6), {245, 170}, {300, 200}, 1},
    };
    for (const auto& each : cases) {
        Node *ground = Node::create(), *place = Node::create(), *button = Node::create();
        world->getCurScene()->addChild(ground);
        ground->setPosition(40, 20);
        ground->setScale(each.scale);
        ground->addChild(place);
        place->setPosition(each.place);
        place->addChild(button);
        XWq3TipNode::show(button, each.text, each.size);
        step(10);
        // The tip is added last to the ground, beside the place of its button, and so shares the
        // ground's scale.
        const Node* box = ground->getChildren().back();
        EXPECT_TRUE(liesIn(onScreen(box), _screenRect)) << each.text;
        expectWholeText(box, each.text, 8);
        ground->removeFromParent();
    }
}

TEST_F(PopUpTest, LongQuestionLeavesTitleAndButtonsFree) {
    const std::string question =
        "是否使用20元宝进行一键攻击？\n\n一键攻击最多可以连续攻击10次副本，战斗过程中会自动扣除粮草和元宝补充兵力和消除战斗冷却时间。";
    for (const std::string& text : {question, repeated(question, 4)}) {
        // A new asker for each pass, so that "no 7" below can only be the answer to this question.
        auto asker = RefPtr<Asker>::adopt(new Asker);
        XLPostConfirm(text, {asker.get(), &Asker::answered}, 7, "提示");
        step(10);
        XNodeConfirm* dialog = shown<XNodeConfirm>().at(0);
        expectWholeText(dialog->getMessageContainer(), text, -0.01f);
        EXPECT_TRUE(liesIn(onScreen(dialog->getMessageContainer()->getParent()), _screenRect));
        EXPECT_EQ(dialog->getLableTitle()->getString(), "提示");
        // A question with an answer to give shows Yes and No, not the single Confirm button.
        EXPECT_FALSE(dialog->getButtonConfirm()->isVisible());
        // Taps 10 inside the button's corner, wherever the text has moved it. The answer also
        // closes the dialog, so that the next pass finds its own one first.
        tap(dialog->getButtonNo()->convertToWorldSpace({10, 10}));
        step();
        EXPECT_EQ(asker->heard, "no 7");
    }
}

TEST_F(PopUpTest, LongRewardStaysOnTheScreenWhileItRises) {
    // Sixteen lines are too tall, forty characters in one line too wide, and the short text starts
    // right in the corner.
    for (const std::string& text :
         {repeated("获得“青龙偃月刀”\n", 15) + "银币+12000", repeated("背包已满，", 8), std::string("元宝+5")}) {
        XWq3PopUpLabel* label = XWq3PopUpLabel::create(text);
        label->startHideAnimation(nullptr, XL_RIGHT_TOP);
        // The text leaves its parent when it is done, which ends the loop. The reference keeps it
        // alive until then, so that its parent can still be asked for after it was removed.
        for (RefPtr<Node> kept = label; label->getParent(); step(5)) ASSERT_TRUE(liesIn(onScreen(label), _screenRect)) << text;
    }
}

}  // namespace
