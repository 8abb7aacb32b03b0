/*
 * Lays out the names of six stages, of 32, 16, 8, 4, 2 and 1 places, and puts a marker on the
 * player's own legion.
 */
#include "game/ui/siege/XUIJTWorldCityAttGroupInfo.h"

#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIJTWorldCityAttGroupInfo)

static constexpr int titleTag = 10000, markerTag = 11111, placesOfFirstStage = 32;

void XUIJTWorldCityAttGroupInfo::viewDidLoad() {
    if (battleStage == 0) getXuiNode()->tsetString(titleTag, "报名列表");
    Node* marker = getXuiNode()->getChildByTag(markerTag);
    marker->setVisible(false);

    const std::vector<std::string> stages = XLStringUtil::split(battleStage == 0 ? signUpList : rankGroups, '|');
    for (int stage = 0, places = placesOfFirstStage; places > 0; ++stage, places /= 2) {
        const std::vector<std::string> names = XLStringUtil::split(textAt(stages, stage), '@');
        for (int place = 0; place < places; ++place) {
            // Place 0 of stage 1 has the tag 101, and the single place of the last stage 501.
            XLLabelTTF* label = getXuiNode()->tgetXLLabelTTF(100 * stage + place + 1);
            const std::string name = textAt(names, place);
            label->setString(name);
            // The empty test keeps the marker off vacant places when no own legion is known. Later
            // stages move the marker on, so it ends at the furthest one reached.
            if (name.empty() || name != ownLegionName) continue;
            marker->setPosition(label->getPosition());
            marker->setVisible(true);
        }
    }
}

void XUIJTWorldCityAttGroupInfo::btnCloseClick(Ref*) { hideByDefaultAnim(); }
