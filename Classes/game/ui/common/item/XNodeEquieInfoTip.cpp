/*
 * Builds a small box with the figures of a piece and removes it again on a tap. A null piece fails
 * init before the layout is loaded. Otherwise the labels are filled from EquipFigures, and the
 * touch area of the close button is spread over the screen, so that btnClocseClick ends the box
 * wherever the tap lands.
 */
#include "game/ui/common/item/XNodeEquieInfoTip.h"

#include "game/ui/common/item/EquipFigures.h"
#include "xlib/action/XLRemoveAction.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XNodeEquieInfoTip)

enum { nameTag, limitTag, mainTag, soldiersTag, critTag, beatbackTag, decreaseTag, closeTag = 10 };

bool XNodeEquieInfoTip::init(XPEquip* equip) {
    if (!equip || !XLXUINode::init()) return false;
    showFigures(*equip);
    // The button is out of sight, and can be pressed all over the screen.
    XLMenuItem* button = getXuiNode()->tgetXLMenuItem(closeTag, true);
    button->setPosition(-999, -999);
    // Reaches from -11111 to 11111 on both axes, so wide that the button's own offset of -999
    // makes no difference.
    button->setTouchRect({-11111, -11111, 22222, 22222});
    ignoreSecondTap();
    return true;
}

void XNodeEquieInfoTip::showFigures(XPEquip& equip) {
    const EquipFigures figures(equip);
    XLNode* layout = getXuiNode();
    // An owned piece is named by its specification and level, such as "name+5", and its main
    // figure has a fixed caption. One that is not owned has no level to show, so it takes the name
    // and the caption of its main property from the figures.
    if (const XCPEquip* owned = equip.getPEquip()) {
        const std::string kind = equip.getIEquip() ? equip.getIEquip()->getName() : "";
        layout->tsetString(nameTag, XLLocal::localized_f("%s+%d", kind.c_str(), owned->getLevel()), figures.color);
        layout->tsetString(mainTag, XLLocal::localized_f("主属性   %d", figures.main));
    } else {
        layout->tsetString(nameTag, figures.name, figures.color);
        layout->tsetString(mainTag, XLLocal::localized_f("%s   %d", figures.mainName.c_str(), figures.main));
    }
    layout->tsetString(limitTag, XLLocal::localized_f("装备等级   %d", figures.limit));
    layout->tsetString(soldiersTag, XLLocal::localized_f("兵力   %d", figures.soldiers));
    layout->tsetString(critTag, XLLocal::localized_f("暴击   %d", figures.crit));
    layout->tsetString(beatbackTag, XLLocal::localized_f("反击   %d", figures.beatback));
    layout->tsetString(decreaseTag, XLLocal::localized_f("伤减   %d", figures.decrease));
}

void XNodeEquieInfoTip::btnClocseClick(Ref*) { runAction(XLRemoveAction::create()); }
