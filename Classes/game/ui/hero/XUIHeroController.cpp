/*
 * Sets up the tabbed hero window with its background, title and five page classes, and shows a tip
 * about the first strike when asked.
 */
#include "game/ui/hero/XUIHeroController.h"

#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIHeroController)

bool XUIHeroController::init() {
    if (!XUITabPanelController::init("hero_background", XLLocal::localized("武将"), dimmed)) return false;
    // Reached only when the base init has succeeded.
    setNodeClasses({"XNodeHeroHero", "XNodeHeroTrain", "XNodeHeroEquip", "XNodeHeroRecruit", "XNodeHeroFormation"});
    return true;
}

void XUIHeroController::showXG(Ref* sender) {
    XWq3TipNode::showm(sender,
                       "1.当对战双方玩家等级至少有一方≥100级时，先攻值高的一方先手率至少80%，最高无限接近于100%；\n"
                       "2.当双方玩家等级<100级时，根据双方先攻值差值，差值越大，先攻值高的一方先手率越高。",
                       {315, 125}, -112, -150);
}
