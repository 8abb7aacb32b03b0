#pragma once

#include "game/model/player/XCPSlave.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLGraph.h"

// A player as rankings and player cards show him: a view of what the server says about him.
//
//     XModelTopUnit::create()->fillSource(row)->getName();
class XModelTopUnit : public XCAsObject {
public:
    static XModelTopUnit* create() { return make<XModelTopUnit>(); }
    virtual bool init() { return true; }
    virtual XModelTopUnit* fillSource(XCAsObject* row);

    // --- Who he is
    virtual std::string getName() const;
    virtual std::string getContryName() const;
    virtual XLGraph* getContryGraph() const;
    virtual int getContry() const { return number("国家", -1); }
    virtual int getState() const { return number("征战状态", -1); }
    virtual std::string getStateName() const;
    virtual Color3B getColor() const;  // of his state
    virtual int getLevel() const { return number("等级"); }
    virtual std::string getLevelString() const;
    virtual int getVipType() const { return number("玩家的vip状态"); }  // below 0 none, 0 on trial, else his level
    virtual XLGraph* getIconGraph() const;
    virtual int getIconID() const { return number("icon"); }
    virtual std::string getTitleName() const { return text("爵位", "none"); }
    virtual std::string getLegionName() const { return text("军团", "none"); }
    virtual std::string getUid() const { return text("uid"); }
    virtual std::string getLordName() const { return text("主公"); }
    virtual std::string getDescription() const { return text("描述"); }
    virtual float getProtectionTime() const;  // seconds left

    // --- What he has reached
    virtual int getIndex() const { return number("排名"); }
    virtual int getPrestige() const { return number("威望"); }
    virtual int getWinTimes() const { return number("胜利战绩"); }
    virtual int getLossTimes() const { return number("失败战绩"); }
    virtual std::string getWinLossTimesStr() const;
    virtual float getPvppoint() const;
    virtual float getPvpPoint() const { return getPvppoint(); }
    virtual int getPlantIntegral() const { return number("农场积分"); }
    virtual std::string getHuntingIntegral() const { return text("狩猎积分", "0"); }
    // First strike comes under one name in rankings and another on the card, each with the part that VIP adds to it.
    virtual std::string getFirst() const { return text("先攻", "0"); }
    virtual int getFirstStrikeVipAddNum() const { return number("先攻值的vip加成值"); }
    virtual int getFirstStrikeVipAddnum() const { return getFirstStrikeVipAddNum(); }
    virtual std::string getFirstStrike() const { return text("先攻值", "0"); }
    virtual int getFirstStrikeVipAdd() const { return number("先攻值的vip加成"); }

protected:
    int number(const char* key, int fallback = 0) const;
    std::string text(const char* key, const char* fallback = "") const;

private:
    RefPtr<XCAsObject> _row;
};

// One who has climbed the tower.
class XModelTopBaizhanUnit : public XModelTopUnit {
public:
    static XModelTopBaizhanUnit* create() { return make<XModelTopBaizhanUnit>(); }
    int getBaizhanLevel() const { return number("层数"); }  // the highest floor that he has cleared
};

// The player himself, as he is at the moment.
class XModelTopUnitUser : public XModelTopUnit {
public:
    static XModelTopUnitUser* create() { return make<XModelTopUnitUser>(); }
    bool init() override;

    std::string getName() const override;
    int getContry() const override;
    int getState() const override;
    int getLevel() const override;
    int getFirstStrikeVipAddNum() const override;
    std::string getTitleName() const override;
    std::string getLegionName() const override;
    int getWinTimes() const override;
    int getLossTimes() const override;
    float getPvppoint() const override;
    int getPlantIntegral() const override;

    virtual int getVipLevel() const;
    virtual bool getIsNewHandVip() const;
    virtual bool getIsNewHandExtend() const;
    virtual bool getIsVipAlive() const;

private:
    RefPtr<class XCUserProfile> _profile;
};

// A captive of the player.
class XModelSlaveUnit : public XModelTopUnit {
public:
    static XModelSlaveUnit* create() { return make<XModelSlaveUnit>(); }
    XL_VALUE(XCPSlave*, PSlave)

    int getState() const override { return getPSlave() ? getPSlave()->getPkValue() : 0; }
    std::string getTitleName() const override;
    int getIconID() const override;
};
