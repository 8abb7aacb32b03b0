/*
 * Describes heroes on two levels: the specification that all heroes of a kind share, and the state
 * of a single hero, with his level, soldiers, equipment, training and battle values. The state is
 * written once as a macro list of fields and expanded in two classes, so the hero and the server's
 * copy of him cannot drift apart. There is no logic here, only data that other code reads and
 * fills. The macro is undefined at the end, so it does not leak into files that include this one.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A kind of hero.
class XCIHero : public XCItemSpec {
    // These are the values of the kind, not of a single hero: what changes as he advances or
    // trains belongs in XCPHero, which has its own Command, Force, Intel and growth fields. The
    // three attributes and their growth are floats, so a cast to int drops the fraction: 62.5
    // would become 62. Color knows four qualities here, while that of XCIItem knows seven, so code
    // that maps colours for heroes does not cover items. Skill holds a reference to a
    // specification, not the name to show.
    XL_RECORD(XCIHero, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Country)           // a number of the country definition
    XL_FIELD(std::string, Vocation)  // 弓将, 步将, 文官 …; he leads the armies of this type
    XL_FIELD(std::string, Color)     // the quality: 白, 绿, 黄 or 紫
    XL_FIELD(int, Sgrow)
    XL_FIELD(float, Command)
    XL_FIELD(float, Force)
    XL_FIELD(float, Intel)
    XL_FIELD(float, CommandGrow)
    XL_FIELD(float, ForceGrow)
    XL_FIELD(float, IntelGrow)
    XL_FIELD(std::string, Skill)  // of its specification
    XL_FIELD(std::string, SkillLinkArmy)
    XL_FIELD(int, ActiveType)
    XL_FIELD(std::string, Place)
    XL_FIELD(int, Cond)
    XL_FIELD(int, EmployPrice)
    XL_FIELD(std::string, Dialog)
    XL_FIELD(int, Price)
    XL_FIELD(int, CanBuy)
};

// The list is one logical line: each row but the last needs its backslash, and notes must be block
// comments, because a line comment would swallow all the rows after it. "None" is not written the
// same way everywhere: the two next levels use a negative number, the army ids an empty text. With
// UpgradeTimes at 5 a hero has two stars and is halfway to the third. Equips and PTalentIds are
// read by index, so an empty place must stay in the array; the holes run from 0 to 10. Training
// times are in milliseconds but TrainTimeSpace is in seconds, so 60 there means 60000 here.
#define XL_PLAYER_HERO_FIELDS                                                                      \
    XL_FIELD(std::string, Name)                                                                    \
    XL_FIELD(std::string, Icon)                                                                    \
    XL_FIELD(std::string, HeroId)                                                                  \
    XL_FIELD(float, Command)                                                                       \
    XL_FIELD(float, Force)                                                                         \
    XL_FIELD(float, Intel)                                                                         \
    XL_FIELD(float, BaseCommand)                                                                   \
    XL_FIELD(float, BaseForce)                                                                     \
    XL_FIELD(float, BaseIntel)                                                                     \
    XL_FIELD(float, CommandGrow) /* what each advancement adds */                                  \
    XL_FIELD(float, ForceGrow)                                                                     \
    XL_FIELD(float, IntelGrow)                                                                     \
    XL_FIELD(int, Level)                                                                           \
    XL_FIELD(int, UpgradeTimes)     /* advancements done; two make a star */                       \
    XL_FIELD(int, NextUpgradeLevel) /* for the next advancement, negative for none */              \
    XL_FIELD(int, ExpMax)                                                                          \
    XL_FIELD(int, Exp)                                                                             \
    XL_FIELD(int, Soldier)                                                                         \
    XL_FIELD(int, SoldierMax)                                                                      \
    XL_FIELD(int, TeachSoldierMaxAdd)                                                              \
    XL_FIELD(std::string, ArmyId)     /* of the specification, empty for none */                   \
    XL_FIELD(std::string, ArmyTempId) /* offered by the last rebuilding, empty for none */         \
    XL_FIELD(int, NextTransferLevel)  /* negative for none */                                      \
    XL_FIELD(int, ArmyTierMax)        /* above 0 his army can be rebuilt */                        \
    XL_FIELD(std::string, Skill)      /* of its specification */                                   \
    XL_FIELD(int, Normalatk)                                                                       \
    XL_FIELD(int, Normaldef)                                                                       \
    XL_FIELD(int, Tacatk)                                                                          \
    XL_FIELD(int, Tacdef)                                                                          \
    XL_FIELD(int, Magicatk)                                                                        \
    XL_FIELD(int, Magicdef)                                                                        \
    XL_FIELD(int, Crit)                                                                            \
    XL_FIELD(int, Beatback)                                                                        \
    XL_FIELD(int, Decrease)                                                                        \
    XL_FIELD(bool, IsTraining)                                                                     \
    XL_FIELD(int, TrainLevel)                                                                      \
    XL_FIELD(long long, TrainBeginTime)  /* milliseconds, the server's clock */                    \
    XL_FIELD(long long, TrainFinishTime) /* the same */                                            \
    XL_FIELD(bool, IsEmploied)           /* false: he can be hired */                              \
    XL_FIELD(bool, IsAutoAdvanced)                                                                 \
    XL_FIELD(Array*, Equips) /* texts, the uid of what he wears at the index of its part's code */ \
    XL_FIELD(std::string, FreeDizzi)                                                               \
    XL_FIELD(std::string, FreeDisordered)                                                          \
    XL_FIELD(std::string, FreeSleep)                                                               \
    XL_FIELD(std::string, FreeEduceanger)                                                          \
    XL_FIELD(std::string, Disordered)                                                              \
    XL_FIELD(std::string, Dizzi)                                                                   \
    XL_FIELD(std::string, Sleep)                                                                   \
    XL_FIELD(std::string, ReduceAnger)                                                             \
    XL_FIELD(std::string, ReduceInvincible)                                                        \
    XL_FIELD(std::string, ReduceNormalAtk)                                                         \
    XL_FIELD(std::string, ReduceTacAtk)                                                            \
    XL_FIELD(std::string, ReduceTacDef)                                                            \
    XL_FIELD(std::string, ReduceMagicAtk)                                                          \
    XL_FIELD(std::string, ReduceMagicDef)                                                          \
    XL_FIELD(std::string, Atk)                                                                     \
    XL_FIELD(std::string, AddHp)                                                                   \
    XL_FIELD(int, Status) /* 0 idle, 1 mining, 2 farming, 3 hunting, 4 in a formation */           \
    XL_FIELD(int, HeroColor)                                                                       \
    XL_FIELD(float, AddFirst)                                                                      \
    XL_FIELD(float, AddFirstPercent)                                                               \
    XL_FIELD(float, AddExploitsPercent)                                                            \
    XL_FIELD(float, AddDropPercent)                                                                \
    XL_FIELD(float, AddPrestigePercent)                                                            \
    XL_FIELD(float, AddRobPercent)                                                                 \
    XL_FIELD(float, AddBuffBackPercent)                                                            \
    XL_FIELD(float, AddShareDamagePercent)                                                         \
    XL_FIELD(int, DeadAddAllRage)                                                                  \
    XL_FIELD(float, AddBeatAgamePercent)                                                           \
    XL_FIELD(float, AddCurePercent)                                                                \
    XL_FIELD(float, AddDamageBackPercent)                                                          \
    XL_FIELD(float, DeadAddDamagePercent)                                                          \
    XL_FIELD(float, AddOneSoldierPercent)                                                          \
    XL_FIELD(float, AddDamageDownPercent)                                                          \
    XL_FIELD(Array*, PTalentIds) /* texts, the uid in each of the 11 holes or empty */             \
    XL_FIELD(float, AddCritDamagePercent)                                                          \
    XL_FIELD(float, AddDecreasePercent)

// A hero in the player's service, or one whom he may hire.
class XCPHero : public XCOwnedItem {
    // A record of this class does not prove that the hero serves the player: IsEmploied has to be
    // true, so code that counts or lists his heroes must test it. Status tells what keeps the hero
    // busy, and only 0 means that he is free. Status 4 has a counterpart in XCPFormation, whose
    // Heros holds the uid of the hero on each position, so the two records describe the same fact
    // and have to agree. The codes that hire and dismiss a hero are in XCGHeroDefinition.
    XL_OWNED(XCPHero, XCOwnedItem, playerPackage, "pHeros")
    XL_PLAYER_HERO_FIELDS
};

// The server's copy of a hero. The profile keeps none.
class XCPHeroBak : public XCOwnedItem {
    // The fields are the same as in XCPHero, but the two classes are siblings under XCOwnedItem: a
    // pointer to this one cannot be passed where an XCPHero is expected, and a cast between them
    // would be wrong. A field added to the shared list reaches both classes at once, while one
    // added to a class body reaches that class alone. The collection has a name of its own,
    // "pHeroBaks", which keeps the copies apart from "pHeros". This is the last use of the list,
    // so the #undef has to stay below it.
    XL_OWNED(XCPHeroBak, XCOwnedItem, playerPackage, "pHeroBaks")
    XL_PLAYER_HERO_FIELDS
};

#undef XL_PLAYER_HERO_FIELDS
