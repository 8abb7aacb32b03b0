#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// The server's settings for tasks.
class XCGTaskDefinition : public XCAsObject {
    XL_RECORD(XCGTaskDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, CollectPaySoldier)
    XL_FIELD(int, LuoyangWin)
    XL_FIELD(int, FindHero)
    XL_FIELD(int, AllianceFight)
    XL_FIELD(int, ExchangeBaoshi)
    XL_FIELD(int, HechengBaoshi)
    XL_FIELD(int, XiangqianBaoshi)
    XL_FIELD(int, MainTaskStatusActivate)
    XL_FIELD(int, MainTaskStatusFinish)
    XL_FIELD(Array*, InitMainTaskList)
};

// A task of the list that is worked through beside the main task.
class XCITask : public XCItemSpec {
    XL_RECORD(XCITask, XCItemSpec, specPackage)
    XL_FIELD(int, TypeId)           // 1 raise a building, 2 raise the title, 3 defeat somebody
    XL_FIELD(std::string, Cnname)   // the tutorial finds the task by it
    XL_FIELD(Array*, CompleteCond)  // texts: building and level, or nothing and the title or opponent
    XL_FIELD(Array*, NextTasks)
    XL_FIELD(int, Bonus)
    XL_FIELD(int, Token)
};

// How far the player is with a task of the list.
class XCPTask : public XCOwnedItem {
    XL_OWNED(XCPTask, XCOwnedItem, playerPackage, "pTasks")
    XL_FIELD(int, Status)  // mainTaskStatusActivate or, while the reward waits, mainTaskStatusFinish
    XL_FIELD(bool, IsShow)
    XL_FIELD(Array*, CompleteCond)
};

// The one main task that leads a player through the game.
class XCIMainTask : public XCItemSpec {
    XL_RECORD(XCIMainTask, XCItemSpec, specPackage)
    XL_FIELD(int, TypeId)
    XL_FIELD(Array*, CompleteCond)
    XL_FIELD(std::string, NextTask)
    XL_FIELD(int, BonusCoin)
    XL_FIELD(int, BonusGold)
    XL_FIELD(std::string, ActionName)  // where its button leads
};

// A task of the day that gives vitality points.
class XCIVitality : public XCItemSpec {
    XL_RECORD(XCIVitality, XCItemSpec, specPackage)
    XL_FIELD(std::string, Label)
    XL_FIELD(int, Level)  // that the player needs to see it
    XL_FIELD(int, Max)    // times to do it
    XL_FIELD(int, Point)
    XL_FIELD(std::string, ActionName)
};

// How far the player is with a task of the day.
class XCPVitality : public XCOwnedItem {
    XL_OWNED(XCPVitality, XCOwnedItem, playerPackage, "pVitalitys")
    XL_FIELD(bool, Status)  // done
    XL_FIELD(int, Times)
    XL_FIELD(std::string, Address)  // where its button leads
};

// An achievement of master and apprentice, with its rewards.
class XCIAchievement : public XCItemSpec {
    XL_RECORD(XCIAchievement, XCItemSpec, specPackage)
    XL_FIELD(std::string, Category)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(int, Num)
    XL_FIELD(int, Gold)
    XL_FIELD(int, Coin)
    XL_FIELD(int, Crop)
    XL_FIELD(int, Expolit)
    XL_FIELD(int, Inlay)
    XL_FIELD(int, Prestige)
    XL_FIELD(int, Token)
    XL_FIELD(int, PurpleCrystal)
    XL_FIELD(int, Intimacy)
    XL_FIELD(int, OrangeCrystal)
    XL_FIELD(int, Type)
};

// A task of a holiday.
class XCIHolidy : public XCItemSpec {
    XL_RECORD(XCIHolidy, XCItemSpec, specPackage)
    XL_FIELD(std::string, Icon)
    XL_FIELD(Array*, CompleteCond)
    XL_FIELD(int, Level)
    XL_FIELD(int, HavePrize)
    XL_FIELD(Array*, Prizes)
    XL_FIELD(std::string, ActionName)
};
