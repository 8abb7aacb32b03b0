#pragma once

#include "game/ui/common/ranking/RankingParts.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// A ranking by points whose first fifteen are rewarded when its week or month is over, in five bands: the hunt's and the farm's.
// Its layout uses the template "lastreward", that of its rows "bandrow".
class XUIBandRanking : public XUIPanelContoller, public XLTableViewDelegate {
    XL_CLASS(XUIBandRanking, XUIPanelContoller)
    XL_HANDLER(helpClicked)

    static constexpr int lastRewardedRank = 15;
    // What each band gets, every line behind a line feed and the indent.
    static std::string rewardLines(const std::string& rewards, const char* indent);

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    struct Contest {
        int topType = 0;
        const char *listKey = "", *rowLayout = "";
        const char* unranked = "";  // in the place of the own rank
        const char* rules = "";     // what the help says before the bands
        Size helpSize;
        std::string rewards;  // "…:tokens:gold,…", one for each band
        int lastRank = 0;     // the player's, when it was last settled
        bool isRewardTaken = false;
    };
    // For viewDidLoad: shows the last reward, and asks for the list and the own rank.
    void showContest(const Contest& contest, Node* listContainer, XLMenuItem* claimButton);
    // Sends the request for the last reward.
    void claim(XActionDefault* action);
    void refreshMe(int rank, const std::string& legion);
    // At the place that has this tag in the own line, instead of the one before.
    void showOwnFlag(int placeTag, XLGraph* flag);

    // Points, name, flag and level.
    virtual void showOwnStanding(XModelTopUnitUser* /*own*/) {}
    // Points and name of a row.
    static constexpr int pointsTag = 2, nameTag = 3;
    virtual void showStanding(XLNode* /*row*/, XModelTopUnit* /*entry*/) {}

private:
    void showLastReward();
    void closeClaim(const char* caption);
    void requestSuccessed(XActionDefault* action);

    Contest _contest;
    // Parts of the layout.
    XLTableView* _table = nullptr;
    XLMenuItem* _claimButton = nullptr;
    WeakPtr<Node> _ownFlag;
};
