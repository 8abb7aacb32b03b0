/*
 * Holds the settings of both wheels and of the boxes in one flat record without logic. The two
 * wheels have matching sets of fields, told apart by the word Short: PayRouletteGold belongs to
 * the long one and ShortPayRouletteGold to the short one. The boxes have two spans, one for
 * BeginBox to EndBox and one for the exchange, each with its own flag.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for the two prize wheels and the treasure boxes. The screens show what each answer brings instead.
class XCGRouletteDefinition : public XCAsObject {
    // The ten prizes of a wheel are ten separate fields, not an Array, so they cannot be reached
    // by an index, and an eleventh would need a new field for each wheel that has it. The seven
    // box colours work the same way: each has a Box text and a Describe text, LvBox and
    // Describe_lvDes for example, and a new colour needs both. Start and end times are texts, not
    // numbers. CloseRouletteAndBoxs is worded the opposite way to the Open flags, so take care
    // when combining them.
    XL_RECORD(XCGRouletteDefinition, XCAsObject, definitionPackage)
    XL_FIELD(bool, CloseRouletteAndBoxs)

    // The long wheel.
    XL_FIELD(std::string, BeginRouletteTime)
    XL_FIELD(std::string, EndRouletteTime)
    XL_FIELD(bool, OpenRoulette)
    XL_FIELD(std::string, RouletteSweepstakes1)
    XL_FIELD(std::string, RouletteSweepstakes2)
    XL_FIELD(std::string, RouletteSweepstakes3)
    XL_FIELD(std::string, RouletteSweepstakes4)
    XL_FIELD(std::string, RouletteSweepstakes5)
    XL_FIELD(std::string, RouletteSweepstakes6)
    XL_FIELD(std::string, RouletteSweepstakes7)
    XL_FIELD(std::string, RouletteSweepstakes8)
    XL_FIELD(std::string, RouletteSweepstakes9)
    XL_FIELD(std::string, RouletteSweepstakes10)
    XL_FIELD(std::string, ChanceRoulette)
    XL_FIELD(int, PayRouletteGold)
    XL_FIELD(int, FreeExtractTimes)

    // The short wheel.
    XL_FIELD(std::string, ShortBeginRouletteTime)
    XL_FIELD(std::string, ShortEndRouletteTime)
    XL_FIELD(bool, ShortOpenRoulette)
    XL_FIELD(std::string, ShortRouletteSweepstakes1)
    XL_FIELD(std::string, ShortRouletteSweepstakes2)
    XL_FIELD(std::string, ShortRouletteSweepstakes3)
    XL_FIELD(std::string, ShortRouletteSweepstakes4)
    XL_FIELD(std::string, ShortRouletteSweepstakes5)
    XL_FIELD(std::string, ShortRouletteSweepstakes6)
    XL_FIELD(std::string, ShortRouletteSweepstakes7)
    XL_FIELD(std::string, ShortRouletteSweepstakes8)
    XL_FIELD(std::string, ShortRouletteSweepstakes9)
    XL_FIELD(std::string, ShortRouletteSweepstakes10)
    XL_FIELD(std::string, ShortChanceRoulette)
    XL_FIELD(int, ShortPayRouletteGold)
    XL_FIELD(int, ShortFreeExtractTimes)
    XL_FIELD(float, OpenTimesCloseAndOpen)

    // The boxes, one setting for each colour.
    XL_FIELD(std::string, BeginBox)
    XL_FIELD(std::string, EndBox)
    XL_FIELD(bool, OpenBox)
    XL_FIELD(std::string, BoxMoney)
    XL_FIELD(std::string, BoxChance)
    XL_FIELD(std::string, BeginExchangeBox)
    XL_FIELD(std::string, EndExchangeBox)
    XL_FIELD(bool, OpenExchangeBox)
    XL_FIELD(std::string, BaiBox)
    XL_FIELD(std::string, LvBox)
    XL_FIELD(std::string, LanBox)
    XL_FIELD(std::string, HuangBox)
    XL_FIELD(std::string, HongBox)
    XL_FIELD(std::string, ZiBox)
    XL_FIELD(std::string, ChengBox)

    XL_FIELD(std::string, Describe_baiDes)
    XL_FIELD(std::string, Describe_lvDes)
    XL_FIELD(std::string, Describe_lanDes)
    XL_FIELD(std::string, Describe_huangDes)
    XL_FIELD(std::string, Describe_hongDes)
    XL_FIELD(std::string, Describe_ziDes)
    XL_FIELD(std::string, Describe_chengDes)
    XL_FIELD(std::string, Describe_rouletteDes)
    XL_FIELD(std::string, Describe_shortRouletteDes)
};
