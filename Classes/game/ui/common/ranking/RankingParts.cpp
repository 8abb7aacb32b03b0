/*
 * Small helpers that the ranking windows share: they choose a medal, fill the player's own line,
 * put a picture in place of a placeholder and find the key under which an answer holds a value.
 */
#include "game/ui/common/ranking/RankingParts.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XLGraph* createRankMedal(int rank) {
    static constexpr int medalPictures[] = {587, 588, 586}, plainPicture = 398;
    // Ranks 1, 2 and 3 get 587, 588 and 586; any other, 0 and unknownRank included, gets the plain
    // one.
    return commonPicture(rank >= 1 && rank <= std::ssize(medalPictures) ? medalPictures[rank - 1] : plainPicture);
}

void showOwnRank(XLNode* line, int rank, const XLGraph* medal, const std::string& unranked, const std::string& legion) {
    constexpr int rankTag = 7, legionTag = 12, medalTag = 13;
    XLGraph* shownMedal = line->tgetXLGraph(medalTag);
    // unknownRank is above 0 too, so its medal is shown, with "-" as the text.
    shownMedal->setVisible(rank > 0);
    copyPicture(shownMedal, medal);
    line->tsetString(rankTag, rank <= 0 ? unranked : rank == unknownRank ? "-" : std::to_string(rank));
    line->tsetString(legionTag, legion);
}

void showOverPlaceholder(Node* placeholder, Node* picture) {
    if (!placeholder || !picture) return;
    placeholder->setVisible(false);
    picture->setAnchorPoint(placeholder->getAnchorPoint());
    picture->setPosition(placeholder->getPosition());
    // It joins the placeholder's own parent, as the copied position counts from there.
    placeholder->getParent()->addChild(picture);
}

std::string translatedKey(const XCAsObject* data, const std::string& key) {
    const std::string translated = XLLocal::localized(key);
    return data && data->hasProperty(translated) ? translated : key;
}
