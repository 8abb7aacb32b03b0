/*
 * Puts the old man's portrait into the sprite with tag 1 when the view of a derived dialog loads.
 */
#include "game/ui/sect/XUIOldManDialog.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"

XL_REGISTER(XUIOldManDialog)

static constexpr int portraitTag = 1;

void XUIOldManDialog::viewDidLoad() {
    copyPicture(as<Sprite>(getXuiNode()->getChildByTag(portraitTag)), XIconCreator::getDefault()->getGraph("wjtx_zuoci.png"));
}
