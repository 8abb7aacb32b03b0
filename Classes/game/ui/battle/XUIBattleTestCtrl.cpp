/*
 * Adds a text field to the panel and starts a battle against the troop typed into it. Typing 12
 * sends "Troop-12" under the key TroopID.
 */
#include "game/ui/battle/XUIBattleTestCtrl.h"

#include "game/ui/common/battle/XBattleEntry.h"
#include "xlib/scene/XLScene.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIBattleTestCtrl)

void XUIBattleTestCtrl::viewDidLoad() {
    _field = XLTextFieldTTF::create(XLLocal::localized("输入TroopID"), {111, 20}, AlignX::Left, 16);
    _field->setAnchorPoint(XL_LEFT_BOTTOM);
    _field->setPosition(111, 111);
    getXuiNode()->addChild(_field.get());
}

void XUIBattleTestCtrl::enterBattle(Ref*) {
    Dictionary* data = Dictionary::create();
    data->setObject(String::create("Troop-" + _field->getString()), "TroopID");
    // The map to which he returns is asked for as this one was.
    const XLScene* map = XLRefrence::sharedRefrence()->getCurScene();
    const Dictionary* mapData = map ? map->getPreSceneData() : nullptr;
    // Passed on from the data with which the current scene was opened. Without a scene, its data
    // or this entry, the key is simply left out.
    if (Ref* instance = mapData ? mapData->objectForKey("loadIInstance") : nullptr) data->setObject(instance, "loadIInstance");
    XBattleEntry::enterBattleFromInstance(data, true);
}
