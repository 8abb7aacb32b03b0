// The rankings beside that by level.
#pragma once

#include "game/ui/ranking/XNodeTopBase.h"

// Ranks by prestige, which takes the place of the level while the title column stays. Like the two
// classes after it, it is driven wholly by XNodeTopBase: getTopType is asked for when a request is
// made, getListKey when its answer is read, refreshTitle once in init, and the other two whenever
// the player's line or a row is filled.
class XNodeTopPrestige : public XNodeTopBase {
    XL_CLASS(XNodeTopPrestige, XNodeTopBase)

protected:
    int getTopType() const override;
    // A key into the server's answer, not a text for the screen.
    const char* getListKey() const override { return "威望排行"; }
    void refreshTitle() override;
    void refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me) override;
    void fillTableCell(XLNode* row, XModelTopUnit* entry) override;
};

// By the fights between lords: their points, or on servers without points their wins and losses.
class XNodeTopFighting : public XNodeTopBase {
    XL_CLASS(XNodeTopFighting, XNodeTopBase)

protected:
    int getTopType() const override;
    const char* getListKey() const override { return "征战排行"; }
    void refreshTitle() override;
    void refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me) override;
    void fillTableCell(XLNode* row, XModelTopUnit* entry) override;

private:
    static void showRecord(XLNode* line, Columns columns, const XModelTopUnit* lord);
};

// By first strike.
class XNodeTopFirst : public XNodeTopBase {
    XL_CLASS(XNodeTopFirst, XNodeTopBase)

protected:
    int getTopType() const override;
    const char* getListKey() const override { return "先攻值排行"; }
    void refreshTitle() override;
    void refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me) override;
    void fillTableCell(XLNode* row, XModelTopUnit* entry) override;
};
