#include "game/ui/siege/XNodeEnterJTBattle.h"

#include "game/ui/siege/Gathering.h"

XL_REGISTER(XNodeEnterJTBattle)

void XNodeEnterJTBattle::loadData(XCAsObject* city) {
    setDataObj(city);
    if (!city) return;
    if (const char* name = city->getPropertyStr("名字")) getLabelCityName()->setString(name);
    if (const char* description = city->getPropertyStr("描述")) getLabelCityDes()->setString(description);
}

void XNodeEnterJTBattle::btnEnterClick(Ref*) {}

void XNodeEnterJTBattle::handelS(XActionDefault* action) {
    enterGathering(getDataObj() ? getDataObj()->getPropertyCCStr("id") : nullptr, action->getData());
}
