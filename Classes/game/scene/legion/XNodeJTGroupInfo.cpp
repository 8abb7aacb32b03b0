/*
 * Switches one layout between a free seat, which shows its number alone, and a taken one, which
 * shows all the other parts. Showing a player ends in showName, which sets name and flag against
 * each other.
 */
#include "game/scene/legion/XNodeJTGroupInfo.h"

#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeJTGroupInfo)

void XNodeJTGroupInfo::showFree() {
    for (const auto& part : getXuiNode()->getChildren()) part->setVisible(part == getLabelNum());
    getLabelName()->setString("");
}

void XNodeJTGroupInfo::showPlayer(const std::string& name, int country, bool isMe) {
    // Turns on both name plate and flag at first, so the calls below have to follow this loop and
    // take back what does not apply.
    for (const auto& part : getXuiNode()->getChildren()) part->setVisible(part != getLabelNum());
    getGraphIsMe()->setVisible(isMe);
    getLabelName()->setString(name);
    if (const XLGraph* flag = XUILogicManager::getContryGraphEmpty(country)) {
        getGraphCountry()->setTexture(flag->getTexture());
        getGraphCountry()->setTextureRect(flag->getTextureRect());
        // "Anna" gives "A", and an empty name gives "e".
        getLabelCountry()->setString(name.empty() ? "e" : textAt(XLStringUtil::splitToOneWord(name), 0));
    }
    showName(false);
}

void XNodeJTGroupInfo::showBonus(int bonus) {
    for (XLLabelTTF* label : {getLabelAtk(), getLabelDef()}) label->setString(XLStringUtil::format("+%d", bonus));
}

void XNodeJTGroupInfo::showName(bool show) {
    getNamePlate()->setVisible(show);
    getLabelName()->setVisible(show);
    getGraphCountry()->setVisible(!show);
    getLabelCountry()->setVisible(!show);
}
