/*
 * Helpers that the talent panels use to look up a talent, prepare requests and draw pictures,
 * grades and rule tips. The two request makers fill an action but do not send it, so the caller
 * still chooses the callback and calls send. Lookups go through the current user and give null
 * when there is none, which callers have to test.
 */
#include "game/ui/talent/TalentParts.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/popup/XWq3TipNode.h"
#include "service/profile/XCItemsCollection.h"
#include "xlib/text/XLLocal.h"

XCPTalent* findOwnedTalent(const std::string& uid) {
    const XCUserProfile* player = XUILogicManager::getUserFast();
    return player ? as<XCPTalent>(player->getPTalents()->getItemByUID(uid)) : nullptr;
}

// ---------------------------------------------------------------- requests

XAction<XCRTalent>* createTalentChange(TalentChange change, const std::string& heroId, const std::string& talentUid, int hole) {
    auto* action = XActionDefault::create<XCRTalent>();
    // The enum starts at 1 and its values go to the server as they are, from Fit as 1 to
    // TakeAllOut as 5, so reordering it changes what is asked.
    action->request()->setType(static_cast<int>(change));
    action->request()->setPHeroId(heroId);
    action->request()->setPTalentId(talentUid);
    action->request()->setHole(hole);
    return action;
}

XAction<XCRTalentRightShow>* createDetailRequest(const std::string& heroId, const std::string& talentUid) {
    auto* action = XActionDefault::create<XCRTalentRightShow>();
    action->request()->setCheckTalent(true);
    action->request()->setPheroId(heroId);
    action->request()->setPTalentId(talentUid);
    return action;
}

// ---------------------------------------------------------------- pictures

XLGraph* createListedTalent(const XCAsObject* talent) {
    static constexpr std::string_view qualities[] = {"白", "绿", "黄", "紫"};
    const int picture = talent->getPropertyInt("天赋图片"), quality = talent->getPropertyInt("颜色图片");
    if (picture < 1) return nullptr;
    // The quality is an index into the colour names: 2 gives "黄", while -1 or 4 falls outside the
    // four and passes an empty colour. The lower bound is tested first because a negative index
    // would read before the array.
    return createTalentPicture(picture, quality >= 0 && quality < std::ssize(qualities) ? qualities[quality] : "",
                               talent->getPropertyInt("type"));
}

XLLabelTTF* createGradeLabel(int grade) {
    XLLabelTTF* label = XLLabelTTF::create(XLLocal::localized_f("+%d", grade), 16.0f);
    label->setShadowVisible(true);
    label->setColor(Color3B{0, 255, 0});
    return label;
}

void showTalentHero(const std::string& heroId, Node* holder, XLLabelTTF* name) {
    XPHero* hero = ownedHero(heroId);
    if (!hero) return;
    XLGraph* head = createHeroHead(hero);
    head->setAnchorPoint(XL_LEFT_BOTTOM);
    head->scaleToSize({holder->getContentSize().width - 2, holder->getContentSize().height - 2}, true);
    // The old head goes after the hero has been found, so an early return leaves holder and name
    // as they were.
    holder->removeAllChildren();
    holder->addChild(head);
    name->setString(hero->getName());
    name->setColor(hero->getColor());
}

void showRules(Ref* button, const Size& size, std::initializer_list<const char*> lines) {
    std::string text;
    // The break is put before a line once there is text, so two lines get one break between them
    // and none at the end.
    for (const char* line : lines) text += (text.empty() ? "" : "\n") + XLLocal::localized(line);
    XWq3TipNode::showm(button, text, size, 0, 0);
}
