#include "game/ui/common/ranking/RankingParts.h"

#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XLGraph* createRankMedal(int rank) {
    static constexpr int medalPictures[] = {587, 588, 586}, plainPicture = 398;
    return commonPicture(rank >= 1 && rank <= std::ssize(medalPictures) ? medalPictures[rank - 1] : plainPicture);
}

void showOverPlaceholder(Node* placeholder, Node* picture) {
    if (!placeholder || !picture) return;
    placeholder->setVisible(false);
    picture->setAnchorPoint(placeholder->getAnchorPoint());
    picture->setPosition(placeholder->getPosition());
    placeholder->getParent()->addChild(picture);
}

std::string translatedKey(const XCAsObject* data, const std::string& key) {
    const std::string translated = XLLocal::localized(key);
    return data && data->hasProperty(translated) ? translated : key;
}
