#include "game/scene/battle/XToolbarBattle.h"

#include "game/model/battle/XCGBattleDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XIconCreator.h"
#include "game/scene/battle/XSceneBattle.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/VipBadge.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XToolbarBattle)

namespace {

constexpr int leftBarPicture = 354, rightBarPicture = 353;
constexpr int centerButtonsTag = 10000, clipTag = 0;
constexpr float slideSeconds = 0.4f;
constexpr VipBadgeLook badgeLook{.badge = {1.6f, 1.2f},
                                 .ownBadge = 0.8f,
                                 .oneDigit = {0.8f, 0.8f},
                                 .twoDigits = {0.8f, 0.8f},
                                 .twoDigitsShift = 2,
                                 .trial = 0.7f,
                                 .trialShift = 5};

bool holdsResultBack() { return XGlobalDefinition::sharedInstance()->getBattleDefinition()->getFastBattleResult(); }

// The colour lies on the darkened bar, in a node that cuts it off.
void fillBar(XLGraph* bar, int pictureNumber, bool mirrored) {
    XLGraph* picture = commonPicture(pictureNumber);
    XLNode* clip = XLNode::create();
    picture->setAnchorPoint(clip->getAnchorPoint());
    clip->setClipSize(true);
    clip->setContentSize(picture->getContentSize());
    clip->addChild(picture);
    if (mirrored) {
        clip->setScaleX(-1);
        clip->setPositionX(picture->getContentSize().width);
    }
    bar->setColor({0, 0, 0});
    bar->addChild(clip, 0, clipTag);
}

// Gives the share that is lost.
float showStrength(XToolbarBattle::Strength side, XLLabelTTF* label, Node* bar, Node* marker) {
    const float share = side.most > 0 ? static_cast<float>(side.soldiers) / static_cast<float>(side.most) : 1;
    label->setString(XLLocal::localized_f("总兵力：  %d", static_cast<int>(std::min<long long>(side.soldiers, INT_MAX))));
    Node* clip = bar->getChildByTag(clipTag);
    clip->setContentSize({clip->getChildren().back()->getContentSize().width * share, clip->getContentSize().height});
    clip->setVisible(share > 0);
    const float glow = (1 - share) * 255;
    marker->setOpacity(glow > 170 ? static_cast<uint8_t>(glow) : 128);
    return 1 - share;
}

void showHead(Node* holder, const std::string& icon, Vec2 shift) {
    XLGraph* head = XIconCreator::getDefault()->getGraph(XSceneBattle::getHeadIconName(icon));
    head->setAnchorPoint(XL_LEFT_BOTTOM);
    holder->addChild(head);
    holder->setPosition(holder->getPosition() + shift);
}

void slideIn(Node* panel, float edge, float outwards) {
    const float way = 2 * panel->getBoundingBox().size.height * outwards;
    panel->stopAllActions();
    panel->setVisible(true);
    panel->setPosition(_screenHalfSize.width, edge + way);
    panel->runAction(MoveBy::create(slideSeconds, {0, -way}));
}

}  // namespace

bool XToolbarBattle::init() {
    if (!XLToolbar::init()) return false;
    if (_top) return true;
    XLXUIReader* reader = XLXUIReader::sharedReader();
    _top = reader->createNodeFromName("battle_top", this);
    _bottom = reader->createNodeFromName("battle_bottom", this);
    XLNode* buttons = reader->createNodeFromName("battle_center_btn", this);
    if (!_top || !_bottom || !buttons) return false;

    _top->setAnchorPoint(XL_HCENTER_TOP);
    _bottom->setAnchorPoint(XL_HCENTER_BOTTOM);
    for (XLNode* panel : {_top.get(), _bottom.get()}) {
        panel->setVisible(false);
        addChild(panel, true);
    }
    fillBar(getBingliBarL(), leftBarPicture, true);
    fillBar(getBingliBarR(), rightBarPicture, false);
    buttons->setAnchorPoint(XL_HCENTER_VCENTER);
    buttons->setPosition(_screenHalfPos);
    addChild(buttons, INT_MAX, centerButtonsTag, true);
    getBtnResult()->setEnabled(!holdsResultBack());
    return true;
}

void XToolbarBattle::onExit() {
    XLToolbar::onExit();
    Scheduler::get().setTimeScale(1);
}

XSceneBattle* XToolbarBattle::getBattle() const { return as<XSceneBattle>(getScene1()); }

// ---------------------------------------------------------------- what the scene tells it

void XToolbarBattle::showCommanders(const XCAsObject* left, const XCAsObject* right) {
    const auto show = [this](const XCAsObject* header, XLLabelTTF* name, XLLabelTTF* level, int badgeTag) {
        showIfPresent(name, header, "name");
        level->setString(std::to_string(header->getPropertyInt("level")));
        showVipBadge(_top, header->getPropertyInt("vipType"), badgeTag, badgeTag + 1, badgeLook);
    };
    show(left, getNameLabelLeft(), getLvLabelL(), 100);
    show(right, getNameLabelRight(), getLvLabelR(), 200);
    showHeads(left, right);
}

void XToolbarBattle::showHeads(const XCAsObject* left, const XCAsObject* right) {
    if (!left->hasProperty("icon")) return;
    showHead(getHeadNodeLeft(), left->getPropertyStdStr("icon"), {-2, -1});
    if (!right->hasProperty("icon")) return;
    const std::string icon = right->getPropertyStdStr("icon");
    showHead(getHeadNodeRight(), icon, icon.size() == 1 ? Vec2{-3, -2} : Vec2{-5, -5});
}

void XToolbarBattle::showStrengths(Strength left, Strength right) {
    const float width = getBingliBarL()->getContentSize().width;
    getLHpPoint()->setPositionX(120 + width * showStrength(left, getBingliLabelLeft(), getBingliBarL(), getLHpPoint()));
    getRHpPoint()->setPositionX(650 - width * showStrength(right, getBingliLabelRight(), getBingliBarR(), getRHpPoint()));
}

void XToolbarBattle::showTop() {
    slideIn(_top, _screenSize.height, 1);
    slideIn(_bottom, 0, -1);
    if (holdsResultBack()) getBtnResult()->setEnabled(false);
}

void XToolbarBattle::showRound(int round) {
    getRoundLabel()->setString(std::to_string(round));
    getRoundLabel()->setScale(1.2f);
    getRoundLabel()->runAction(Sequence::create(ScaleTo::create(0.2f, 0.8f), ScaleTo::create(0.1f, 1)));
}

void XToolbarBattle::btnBattleResultEnable() {
    if (holdsResultBack()) getBtnResult()->setEnabled(true);
}

void XToolbarBattle::setCenterButtonsVisible(bool visible) { getChildByTag(centerButtonsTag)->setVisible(visible); }

// ---------------------------------------------------------------- buttons

void XToolbarBattle::btnShowBattleResultClick(Ref*) {
    if (XSceneBattle* battle = getBattle()) battle->endBattle();
}

void XToolbarBattle::btnSetBattleNormalSpeedClick(Ref*) { Scheduler::get().setTimeScale(1); }
void XToolbarBattle::btnSetBattleFastSpeedClick(Ref*) { Scheduler::get().setTimeScale(2); }

void XToolbarBattle::btnShowMpClick(Ref*) {
    XSceneBattle* battle = getBattle();
    if (!battle) return;
    for (XBattleGroup* group : battle->getGroups()) group->setTopBarVisible();
}

void XToolbarBattle::btnCloseClick(Ref*) {}
