/*
 * Shows the name and description of the city it is given, and keeps that city so that the later
 * answer of a gathering request can name it.
 */
#include "game/ui/siege/XNodeEnterJTBattle.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/siege/Gathering.h"

XL_REGISTER(XNodeEnterJTBattle)

void XNodeEnterJTBattle::loadData(XCAsObject* city) {
    setDataObj(city);
    if (!city) return;
    showIfPresent(getLabelCityName(), city, "名字");
    showIfPresent(getLabelCityDes(), city, "描述");
}

void XNodeEnterJTBattle::btnEnterClick(Ref*) {}

void XNodeEnterJTBattle::handelS(XActionDefault* action) {
    enterGathering(getDataObj() ? getDataObj()->getPropertyCCStr("id") : nullptr, action->getData());
}
