/*
 * Runs the window in which a hero tries to raise one of three growth values. A row of the types
 * table holds all that differs between the three, and _type points to the chosen row. A click
 * leads to a free attempt or to a confirmation in gold, and both end in startRealizationAction.
 * Its answer is measured as the change of the hero's record, then played as an effect in
 * _effectLayer, and only after that told and shown. While that layer has children, profile changes
 * do not redraw the window.
 */
#include "game/ui/hero/XUIHeroRealizationController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/XCGHeroDefinition.h"
#include "game/model/recharge/XCGShortVipDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/Effect.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/hero/AttributeRows.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIHeroRealizationController)

struct RealizationType {
    // The tag of the button that picks this row. The two member pointers below let one request
    // path serve every type: code gives the number sent to the server, growth reads the value that
    // is compared before and after.
    int buttonTag;
    int (XCGHeroDefinition::*code)() const;
    float (XCPHero::*growth)() const;
    const char *description, *sound, *effectFigure, *gainFormat;
};

static constexpr RealizationType types[] = {
    {101, &XCGHeroDefinition::getRealizationTypeCommand, &XCPHero::getCommandGrow, "研习兵法可提高统帅力", "yx_bingfa.mp3",
     "ui_texiao_bingfa", "统帅潜力提升%.1f"},
    {102, &XCGHeroDefinition::getRealizationTypeForce, &XCPHero::getForceGrow, "苦练武艺可提高武力", "yx_wushu.mp3",
     "ui_texiao_wuyi", "武力潜力提升%.1f"},
    {103, &XCGHeroDefinition::getRealizationTypeIntel, &XCPHero::getIntelGrow, "参禅悟道可提高智力", "yx_canchan.mp3",
     "ui_texiao_canchan", "智力潜力提升%.1f"},
};

namespace {
enum Tag { Portrait = 1, Command, CommandGrowth, Description = 8, Attempts, Name = 11, CommandPotential = 20 };
}

static const XCGHeroDefinition* heroDefinition() { return XGlobalDefinition::sharedInstance()->getHeroDefinition(); }

bool XUIHeroRealizationController::init() {
    if (!XUIPanelContoller::init()) return false;
    // A type is chosen from the start, because refreshUI and the request dereference _type without
    // a check.
    _type = &types[0];
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

bool XUIHeroRealizationController::init(XPHero* hero) {
    setHero(hero);
    return init();
}

// ---------------------------------------------------------------- what it shows

void XUIHeroRealizationController::viewDidLoad() {
    // The layer is made before the first refresh, since profileChanged asks for its children.
    _effectLayer = XLNode::create();
    getXuiNode()->addChild(_effectLayer);
    _effectLayer->setPositionRelativeParent({}, XL_HCENTER_VCENTER);
    showHeroHead(getXuiNode()->tgetXLGraph(Portrait), getHero());
    if (getHero()) getXuiNode()->tsetString(Name, getHero()->getName(), getHero()->getColor());
    refreshUI();
}

void XUIHeroRealizationController::refreshUI() {
    XLNode* labels = getXuiNode();
    // Without a record the attribute labels stay as they are, while the description and the
    // attempts are still written.
    if (const XCPHero* record = getHero() ? getHero()->getPHero() : nullptr)
        showAttributeRows(labels, *record,
                          {.base = {Command, 2}, .potential = {CommandPotential, 20}, .growth = {CommandGrowth, 2}});
    labels->tsetString(Description, XLLocal::localized(_type->description));
    labels->tsetString(Attempts, XLStringUtil::format("%d/%d", getProfile()->getHeroRealizationTimes(),
                                                      freeAttempts(getProfile()->getIsVipAlive())));
}

// What an attempt has brought is seen when its effect is over.
void XUIHeroRealizationController::profileChanged() {
    if (_effectLayer->getChildren().empty()) refreshUI();
}

void XUIHeroRealizationController::buttonTypeClicked(Ref* sender) {
    const auto* button = as<Node>(sender);
    for (const RealizationType& type : types) {
        // A sender with an unknown tag leaves the former choice in place.
        if (button && button->getTag() == type.buttonTag) _type = &type;
    }
    refreshUI();
}

// ---------------------------------------------------------------- free and paid attempts

static int attemptsOfVipCard(int days) {
    constexpr int week = 7, month = 30, attemptsPlace = 8;
    // Only 7 days, or 30 and more, count as a card: 10 days give no attempts.
    if (days != week && days < month) return 0;
    const std::string cards = XGlobalDefinition::sharedInstance()->getShortVipDefinition()->getVipData();
    // Cards are parted by '@' and their fields by '&'. A value of 7 reads entry 1, and one of 45
    // reads entry 0; the attempts are at place 8 of that entry.
    return intAt(textAt(cards, '@', days == week ? 1 : 0), '&', attemptsPlace);
}

int XUIHeroRealizationController::freeAttempts(bool withVipLevel) const {
    // Starting from 0LL makes the whole sum 64 bits wide, so that large settings cannot overflow
    // an int before the clamp. With 3 basic attempts, 2 from a card and level 4 the result is 9,
    // or 5 without the level.
    const long long attempts = 0LL + heroDefinition()->getHeroRealizationFreeTimes() +
                               attemptsOfVipCard(getProfile()->getShortVipType()) +
                               (withVipLevel ? getProfile()->getVipLevel() : 0);
    return static_cast<int>(std::clamp<long long>(attempts, 0, INT_MAX));
}

void XUIHeroRealizationController::buttonRealizationClicked(Ref*) {
    // Unlike the label, this counts the level of a membership that has run out.
    if (getProfile()->getHeroRealizationTimes() < freeAttempts(true)) return startRealizationAction(false);
    XLPostConfirm(XLLocal::localized_f("是否使用%d元宝进行强制领悟？", getProfile()->getHeroRealizationGold()),
                  {this, &XUIHeroRealizationController::realizationGoldComfirm});
}

void XUIHeroRealizationController::realizationGoldComfirm(bool yes) {
    // The price is read again here, since the profile may have changed while the question was
    // open.
    if (yes && XGamePayUtil::sharedUtil()->isGoldEnough(getProfile()->getHeroRealizationGold(), true))
        startRealizationAction(false);
}

void XUIHeroRealizationController::buttonTenRealizationClicked(Ref*) {
    // Ten attempts in a row are always put as a purchase; free attempts left over are not looked
    // at.
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝连续领悟十次？", getProfile()->getHeroRealizationTenGold()),
                  {this, &XUIHeroRealizationController::tenRealizationConfirm});
}

void XUIHeroRealizationController::tenRealizationConfirm(bool yes) {
    if (yes && XGamePayUtil::sharedUtil()->isGoldEnough(getProfile()->getHeroRealizationTenGold(), true))
        startRealizationAction(true);
}

// ---------------------------------------------------------------- the attempt

// The server knows by its own count whether a single one is free.
void XUIHeroRealizationController::startRealizationAction(bool ten) {
    // The reference is captured by the answer below, which keeps the record alive until then even
    // if the window's hero is replaced.
    const RefPtr<XCPHero> record = getHero() ? getHero()->getPHero() : nullptr;
    if (!record) return;
    auto* action = XActionDefault::create<XCRHeroRealization>();
    action->request()->setHeroUid(record->getUid());
    action->request()->setEalizationType(std::invoke(_type->code, heroDefinition()));
    action->request()->setIsTenRealization(ten);
    // The type and its growth are taken at sending, because _type may point elsewhere when the
    // answer comes. The gain is the difference on the same record: 2.0 before and 2.5 after give
    // 0.5.
    action->send(this, [this, record, type = _type, before = std::invoke(_type->growth, *record)] {
        startRealizationActionSuccessed(*type, std::invoke(type->growth, *record) - before);
    });
}

static void tellGain(const char* format, float gain, const std::string& markedName, Node* place) {
    // A gain of zero or less is told as nothing learned, in grey and with the hero's name instead
    // of a figure.
    XWq3PopUpLabel* label = XWq3PopUpLabel::create(gain > 0 ? XLLocal::localized_f(format, gain)
                                                            : XLLocal::localized_f("“%s”什么也没领悟到", markedName.c_str()));
    if (!label) return;
    if (gain <= 0) label->setGrayProgram();
    label->startHideAnimation(place, XL_HCENTER_VCENTER);
    XSoundEngine::playEffect("yx_jiangli.mp3");
}

// While the effect plays the player may choose another type, and even try again.
void XUIHeroRealizationController::startRealizationActionSuccessed(const RealizationType& type, float gain) {
    // The effect is put into _effectLayer, whose children hold back profileChanged. The refresh at
    // its end makes up for what was held back, so it must stay in the callback.
    playEffect({.animation = type.effectFigure, .sound = type.sound, .parent = _effectLayer}, _effectLayer,
               [this, format = type.gainFormat, gain] {
                   tellGain(format, gain, getHero()->getMarkedName(), _effectLayer);
                   refreshUI();
               });
}
