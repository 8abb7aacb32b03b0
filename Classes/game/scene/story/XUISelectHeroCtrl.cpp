/*
 * Shows up to seven heroes to choose from, with the values, portrait and soldier picture of the
 * selected one, and registers that hero on confirmation. The hero's place in the array ties
 * everything together: it is the tag of the button, the index of the portrait and what a selection
 * remembers. Each selection passes through selectHero, including the first one made on loading.
 */
#include "game/scene/story/XUISelectHeroCtrl.h"

#include "game/model/hero/HeroRecords.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUISelectHeroCtrl)

static constexpr int heroCount = 7, firstChoice = 5;

static XLGraph* createPortrait(int index) {
    static constexpr int pictures[heroCount] = {475, 476, 481, 477, 478, 479, 480};
    // Places outside the table take the picture at its nearer end, so 9 shows the same as 6.
    return commonPicture(pictures[std::clamp(index, 0, heroCount - 1)]);
}

static XLGraph* createSoldier(std::string_view vocation) {
    static constexpr int archer = 483;
    static constexpr struct {
        std::string_view vocation;
        int picture;
    } soldiers[] = {{"步将", 482}, {"骑将", 484}, {"文官", 485}};
    const auto* found = std::ranges::find(soldiers, vocation, [](const auto& soldier) { return soldier.vocation; });
    // A vocation that is not in the table gets the archer.
    return commonPicture(found == std::end(soldiers) ? archer : found->picture);
}

void XUISelectHeroCtrl::viewDidLoad() {
    setHeroArr(Array::create());
    if (const Array* heroes = XCItemSpecManager::sharedManager()->getItemsForGroupID("IHero")) {
        for (int i = 0; i < std::min(heroes->count(), heroCount); ++i) getHeroArr()->addObject(heroes->objectAtIndex(i));
    }
    // The marker and the array must both exist before selectHero, which moves the one and reads
    // the other. The marker's order of 1 keeps it above the portraits, which are added at the
    // default order.
    XLSprite* marker = XLSprite::createWithAnimName("ui_xuanwujiang_kuang");
    marker->setCurAction(0, true);
    marker->startAnimation();
    getXuiNode()->addChild(marker, 1);
    _marker = marker;
    selectHero(firstChoice);
    getXuiNode()->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
}

void XUISelectHeroCtrl::btnSelClick(Ref* sender) { selectHero(as<Node>(sender)->getTag()); }

void XUISelectHeroCtrl::selectHero(int index) {
    // The place is remembered even if it has no hero or no button; btnConfireClick checks for the
    // hero again.
    _selectedHero = index;
    setupHeroInfo(index);
    const Node* menu = getXuiNode()->getChildByTag(index);
    if (!menu) return;
    _marker->setPosition(menu->getPosition());
    // The portrait laid over the previous button goes first, so that one at most is on show.
    if (_chosenPortrait) _chosenPortrait->removeFromParent();
    XLGraph* portrait = createPortrait(index);
    if (!portrait) return;
    portrait->setPosition(menu->getPosition());
    getXuiNode()->addChild(portrait);
    _chosenPortrait = portrait;
}

// A place without a hero keeps the values of the one before.
void XUISelectHeroCtrl::setupHeroInfo(int index) {
    // Tags of the labels in the layout: Force to Vocation follow Command as 11 to 14.
    enum { Command = 10, Force, Intel, Skill, Vocation, Name = 50 };
    const auto* hero = getHeroArr()->at<XCIHero>(index);
    if (!hero) return;
    const XCItemSpec* skill = XCItemSpecManager::sharedManager()->getItemForID(hero->getSkill());
    XLNode* layout = getXuiNode();
    layout->tsetNumber(Command, static_cast<int>(hero->getCommand()));
    layout->tsetNumber(Force, static_cast<int>(hero->getForce()));
    layout->tsetNumber(Intel, static_cast<int>(hero->getIntel()));
    layout->tsetString(Skill, skill ? skill->getName() : "");
    layout->tsetString(Vocation, XLLocal::localized(hero->getVocation()));
    layout->tsetString(Name, hero->getName());

    if (XLGraph* portrait = createPortrait(index)) {
        // The node that comes back is stored, because the next selection has to replace that one
        // in turn.
        setHeadIcon(XLNodeUtil::replacePlaceholder(getHeadIcon(), portrait));
        getHeadIcon()->setAnchorPoint(XL_LEFT_TOP);
    }
    setSoliderIcon(XLNodeUtil::replacePlaceholder(getSoliderIcon(), createSoldier(hero->getVocation())));
}

void XUISelectHeroCtrl::btnConfireClick(Ref*) {
    const auto* hero = getHeroArr()->at<XCIHero>(_selectedHero);
    // An empty place sends nothing and leaves the panel open.
    if (!hero) return;
    auto* action = XActionDefault::create<XCRRegisterAddHero>();
    action->request()->setHeroId(hero->getId());
    action->send(this, &XUISelectHeroCtrl::handleSelectS);
}
