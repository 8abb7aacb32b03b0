/*
 * Builds the line that tells the player what a task asks for, as a row of white and green labels.
 * The task's type selects the wording, and its completion condition supplies the ids and numbers.
 * Names are looked up in the item specifications, the present level of a building in the user's
 * profile.
 */
#include "game/model/view/XPTask.h"

#include "game/model/building/BuildingRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLLabelTTF.h"

XLNode* XPTask::getTargetNode() {
    enum { RaiseBuilding = 1, RaiseTitle, Defeat };
    static constexpr Color3B white{255, 255, 255}, green{0, 255, 0};

    XLNode* row = XLNode::create();
    auto write = [row](const std::string& text, Color3B color) {
        XLLabelTTF* label = XLLabelTTF::create(text);
        label->setShadowVisible(true);
        label->setColor(color);
        row->addChild(label);
    };
    auto writeName = [&](const std::string& id) { write(XLLocal::localized_f("“%s”", getNameByItemID(id).c_str()), green); };

    Array* condition = getITask() ? getITask()->getCompleteCond() : nullptr;
    // For a building, place 0 is its id and place 1 the level to reach. The other two types use
    // only place 1, as the id of what is named.
    std::string building = textAt(condition, 0), aim = textAt(condition, 1);
    // Type 0 stands in for a missing task and matches no case, so the row stays empty and the
    // cases may use getITask() unchecked.
    switch (getITask() ? getITask()->getTypeId() : 0) {
        case RaiseBuilding:
            write(XLLocal::localized("升级"), white);
            writeName(building);
            write(XLLocal::localized("到"), white);
            write(aim, white);
            write(XLLocal::localized("级。"), white);
            // The present level comes first: level 3 with an aim of 5 gives " (3/5)".
            write(" (" + std::to_string(getBuildingLevel(building)) + "/" + aim + ")", green);
            break;
        case RaiseTitle:
        case Defeat:
            write(XLLocal::localized(getITask()->getTypeId() == Defeat ? "击败" : "升级爵位为"), white);
            writeName(aim);
            write(XLLocal::localized("。"), white);
            break;
    }
    // Has to follow the last write, since it places the labels that the row has by then.
    row->alignItemsHorizontallyWithPadding(1, true);
    return row;
}

std::string XPTask::getNameByItemID(const std::string& id) {
    XCItemSpec* spec = XCItemSpecManager::sharedManager()->getItemForID(id);
    return spec ? spec->getName() : "";
}

int XPTask::getBuildingLevel(const std::string& id) {
    XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile) return 0;
    // A building that is not among the player's counts as level 0, just as a missing profile does.
    for (Ref* owned : *profile->getPBuildings()->getSource()) {
        auto* building = as<XCPBuilding>(owned);
        if (building && building->getItemId() == id) return building->getLevel();
    }
    return 0;
}
