#pragma once

#include "xlib/panel/XLUIViewController.h"

// Leads the player to a feature: opens its window, or goes to its map. A feature that his level does not open yet says so
// instead.
//
//     XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::World, nullptr);
class XUIControllerCreator : public Ref {
public:
    // Tasks, settings and the server name features by these numbers.
    // clang-format off
    enum Type : int {
        Strengthen, Refining, GemComposite, Inlay,                                 // forge
        HeroAdvanced, HeroTrain, HeroEquip, HeroRecruit, Formation, HeroSearch,    // heroes; the last has only a level
        Taxes, Title, Slaves, Top, Remains,                                        // government office, ranking
        Farm, Soldiers, CropTrade, FarmHouse, Workshop,                            // city
        HeroTeach = 21, InstanceMap, World,                                        // the first has only a level
        Pay, HomeCity, BackToCity, Legion, PublicMines, Tower, GoodsExchange, LegionWar,
        OnlineReward, LoginReward, Plant, PersonalMine, ShortVip, Vip,
        ShopMall = 39, UpdateCountry = 41,
    };
    // clang-format on

    static XUIControllerCreator* sharedCreator() { return shared<XUIControllerCreator>(); }
    bool init() { return true; }

    // The window that is open now, in place of the sender's: that is a window, or a page of one. Null when there is none: the
    // feature is locked, not built yet, or a map; the sender's window then stays.
    virtual XLUIViewController* show(Type type, Ref* sender);
    // The same without a look at the player's level, and not shown yet.
    virtual XLUIViewController* createController(Type type);
    virtual XLUIViewController* createHeroController(Type type);
    virtual XLUIViewController* createEquipController(Type type);

    // With the flag the player reads why not.
    virtual bool canOpen(Type type, bool flag);
    // Of the government office; -1 where none is needed.
    virtual int getOpenedLevel(Type type);
};
