/*
 * Builds the cell of a formation from its icon as the button, a shared picture for the selected
 * state and, if the formation is enabled, a label at the foot.
 */
#include "game/ui/common/cell/XWq3CellFormation.h"

#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPFormation.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XWq3CellFormation)

static constexpr int selectedPicture = 103;

bool XWq3CellFormation::init(Ref* model) {
    auto* formation = as<XPFormation>(model);
    if (!formation || !XLNode::init()) return false;
    // The icon comes first because it gives the cell the width by which the label is centred.
    setIcon(XIconCreator::getDefault()->getGraph(formation->getIconName()),
            "阵法_" + (formation->getIFormation() ? formation->getIFormation()->getCnname() : ""));
    setSelectedNode(commonPicture(selectedPicture));
    if (formation->getPFormation() && formation->getPFormation()->getIsEnable())
        addText(XLLocal::localized("启用"), 13, {getContentSize().width / 2, 5}, XL_HCENTER_BOTTOM);
    return true;
}
