/*
 * Draws the talents fitted in one hero's holes and turns taps into a selection, a detail request
 * and a matching catalogue. The path runs from init through refreshUI to the server, and the
 * answer comes back to handleS, which keeps the list of uids and redraws the holes. Taps read that
 * kept list, so they depend on the last answer. The panel reaches the window and the catalogue
 * through the shared talent registry, not through pointers of its own.
 */
#include "game/ui/talent/XNodeTalentLeftMainCtrl.h"

#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "game/ui/talent/catalogue/XNodeTalentRightCtrl.h"
#include "game/ui/talent/detail/XNodeTalentChangeUpShowCtrl.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeTalentLeftMainCtrl)

static constexpr int specialHole = 10, firstTalentTag = 100, firstGradeTag = 1000;

// The hero id has to be stored before refreshUI, which sends it. A new panel begins with no hole
// selected, so rebuilding the left half drops an earlier choice.
bool XNodeTalentLeftMainCtrl::init(const std::string& heroUid) {
    if (!XLXUINode::init(getLayoutName())) return false;
    talentPanels()->setTalentLeftMainCtrl(this);
    setSelectedHole(-1);
    _heroId = heroUid;
    refreshUI();
    return true;
}

// ---------------------------------------------------------------- the holes

void XNodeTalentLeftMainCtrl::refreshUI() {
    auto* action = XActionDefault::create<XCRTalentProperty>();
    action->request()->setPheroId(_heroId);
    action->send(this, &XNodeTalentLeftMainCtrl::handleS);
}

// An answer without the fitted part changes nothing, neither the kept list nor the pictures.
// Otherwise holes 0 to 10 are redrawn, and one whose uid finds no owned talent is passed on as
// null, which clears it.
void XNodeTalentLeftMainCtrl::handleS(XActionDefault* action) {
    const XCAsObject* fitted = action->getData()->getPropertyAsObj("已安装天赋");
    if (!fitted) return;
    _fitted = fitted->getPropertyArray("武将已安装天赋列表");
    for (int hole = 0; hole <= specialHole; ++hole) showTalent(hole, findOwnedTalent(textAt(_fitted.get(), hole)));
}

void XNodeTalentLeftMainCtrl::showTalent(int hole, const XCPTalent* talent) {
    // Removal comes before the null test, so a hole that has become empty loses its old picture.
    getXuiNode()->removeChildByTag(firstTalentTag + hole);
    XLGraph* picture = talent ? createTalentPicture(talent->getIcon(), talent->getColor(), talent->getType()) : nullptr;
    if (!picture) return;
    const bool isGreat = talent->getType() == greatTalentType;
    // The layout's places carry the hole number as tag, and the pictures 100 more: hole 3 has its
    // place at 3 and its picture at 103. The offset keeps this lookup from finding a picture
    // instead of the place.
    const Node* place = getXuiNode()->getChildByTag(hole);
    picture->setAnchorPoint(place->getAnchorPoint());
    picture->setPosition(place->getPosition() + Vec2(0, isGreat ? 10 : 8));
    getXuiNode()->addChild(picture, 1, firstTalentTag + hole);
    if (isGreat) return;

    XLLabelTTF* grade = createGradeLabel(talent->getGrade());
    grade->setExactFontSize(18);
    addTextGround(grade);  // green is lost on the ribbon of the quality
    grade->setPosition(XLNodeUtil::getPoint(picture, {0.7f, 0.2f}));
    // The grade hangs on the picture, so removing the picture takes it along.
    picture->addChild(grade, 2, firstGradeTag + hole);
}

// ---------------------------------------------------------------- taps

void XNodeTalentLeftMainCtrl::buttonClicked(Ref* sender) {
    const int hole = as<Node>(sender)->getTag();
    setSelectedHole(hole);
    // Without an entry the tap ends with the selection. An empty text is still an entry, so a free
    // hole skips the details and goes on to the catalogue.
    if (!objectAt<Ref>(_fitted.get(), hole)) return;
    if (const std::string uid = textAt(_fitted.get(), hole); !uid.empty())
        XNodeTalentChangeUpShowCtrl::request(this, _heroId, uid, 200);
    showCatalogueFor(hole);
}

void XNodeTalentLeftMainCtrl::showCatalogueFor(int hole) {
    constexpr auto mode = XUITalentMainCtrl::Right::Catalogue;
    XUITalentMainCtrl* window = talentPanels()->getTalentMainCtrl();
    if (!window) return;
    XNodeTalentRightCtrl* catalogue = window->getRightMode() == mode ? talentPanels()->getTalentRightCtrl() : nullptr;
    // An open catalogue is refreshed in place if it fits the kind of the hole and both holes agree
    // on being special or not. Going from hole 10 to another hole therefore builds a new one even
    // if the kinds match, because hole 10 starts on the special group. With _lastHole still at -1,
    // a first tap on hole 10 builds one as well.
    if (catalogue && catalogue->getType() == talentKindOfHole(hole) && (hole == specialHole) == (_lastHole == specialHole))
        return catalogue->refresh();

    _lastHole = hole;
    catalogue = XNodeTalentRightCtrl::create(_heroId);
    window->showOnRight(mode, catalogue);
    if (hole == specialHole) catalogue->turnToSpecialGroup();
    else catalogue->turnToKind(talentKindOfHole(hole));
}

void XNodeTalentLeftMainCtrl::buttonHelpClicked(Ref* sender) {
    showRules(sender, {380, 400},
              {"【种类划分】:", "       分为四大类:天才天赋、地才天赋、人才天赋、两仪天赋", "",
               "【属性分类】:", "       天才天赋主属性是输出型属性", "       地才天赋主属性是防御型属性",
               "       人才天赋主属性是兵力、爆伤、减伤型属性", "       两仪天赋主属性是一个战斗中的效果",
               "       除了主属性外，所有天赋都还有副属性，副属性在强化时随机生成，最多生成4个副属性", "",
               "【特殊效果】:", "       两仪天赋可提供战斗效果，镶嵌即可生效", "",
               "【获取途径】:", "       百战塔和天赋委托能随机产出低级天赋，商城可购买高级天赋"});
}
