#pragma once

#include "game/ui/reward/Places.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/util/XLStringUtil.h"

class XActionDefault;

// One prize of a series, a day or a tier: up to four amounts, and a button that gives way to a stamp once it is taken.
class PrizeCell : public XNodeProfilePage {
    XL_CLASS(PrizeCell, XNodeProfilePage)
    XL_HANDLER(takeReward)
    void refreshNode();

    // A cell for each entry of a prize text, at the places that the layout has tagged from 0.
    template <class Cell>
    static void addAll(XLNode* layout, const std::string& prizes, int places) {
        const std::vector<std::string> entries = XLStringUtil::split(prizes, '|');
        for (int i = 0; i < std::min(places, static_cast<int>(entries.size())); ++i)
            addAtPlace(layout, Cell::create(entries[i], i), i);
    }

protected:
    void profileChanged() override;
    // The first `growing` of the amounts, "100@20@0@3", are multiplied by the player's level.
    bool initWithAmounts(const std::string& amounts, int index, int growing);
    int getIndex() const { return _index; }

    virtual const Array* getTakeableFlags() const { return nullptr; }
    virtual const Array* getTakenFlags() const { return nullptr; }
    virtual XActionDefault* createTakeAction() const { return nullptr; }

private:
    void showAmounts();
    void setTaking(bool isTaking);

    std::string _amounts;
    int _index = 0, _growing = 0;
    int _level = -1;         // for which the amounts are shown
    bool _isTaking = false;  // and has not heard yet
};
