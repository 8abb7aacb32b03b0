/*
 * Fills the catalogue's rows from the objects of an answer. Short and long group cells share their
 * texts through the base class and differ in how they place pictures, while the end cell shows a
 * single talent and can carry a tick.
 */
#include "game/ui/talent/catalogue/CatalogueCells.h"

#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/talent/TalentPictures.h"
#include "game/ui/talent/TalentParts.h"

XL_REGISTER(XNodeTalentGroupCell)
XL_REGISTER(XNodeTalentRightShortCell)
XL_REGISTER(XNodeTalentRightLongCell)
XL_REGISTER(XNodeTalentRightEndCell)

void XNodeTalentGroupCell::showTexts(const XCAsObject* group) {
    getLabelName()->setString(group->getPropertyStdStr("名字"));
    getLabelMain()->setString(group->getPropertyStdStr("主属性名称"));
    getLabelNum()->setString(std::to_string(group->getPropertyInt("天赋个数")));
}

void XNodeTalentRightShortCell::loadData(const XCAsObject* group) {
    constexpr int pictureTag = 100, attributeTag = 101;
    showTexts(group);
    setIcon(XLNodeUtil::replacePlaceholder(getIcon(), commonPicture(group->getPropertyInt("图片")), 1, pictureTag));
    // The attribute picture is chosen by the text of LabelMain, so showTexts has to run first.
    // Both icon members take the returned node, as the layout's placeholder is replaced.
    setMainIcon(showTalentAttribute(getMainIcon(), getLabelMain()->getString(), attributeTag, fightingTalentAttributes));
}

void XNodeTalentRightLongCell::loadData(const XCAsObject* group) {
    showTexts(group);
    putTalentInto(getIcon(), commonPicture(group->getPropertyInt("图片")), 1);
}

void XNodeTalentRightEndCell::loadData(const XCAsObject* talent, bool ticked) {
    putTalentInto(getIcon(), createListedTalent(talent), talent->getPropertyInt("type") == greatTalentType ? 0.45f : 0.6f);
    if (talent->getPropertyBool("是否显示等级")) getLabelGrade()->addChild(createGradeLabel(talent->getPropertyInt("品阶")));
    setTicked(ticked);
}

void XNodeTalentRightEndCell::setTicked(bool ticked) {
    constexpr int boxPicture = 933, tickPicture = 932;
    // The children of the tick node are the state itself, with no separate flag. Returning when
    // nothing changes keeps a second box and tick from piling up on the first.
    if (ticked == isTicked()) return;
    if (!ticked) return getTick()->removeAllChildren();
    // The box goes in first so that the tick is drawn over it.
    getTick()->addChild(commonPicture(boxPicture));
    getTick()->addChild(commonPicture(tickPicture));
}
