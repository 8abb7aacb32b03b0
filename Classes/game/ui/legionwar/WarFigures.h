// What several screens of the legions' war read and show alike. Whatever is missing is empty or 0.
#pragma once

#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/common/list/AnswerRows.h"

inline XCAsObject* storedWar() { return asObject(XJTManager_War::sharedManager()->getJTBattleObjWar()); }

struct LabelKey {
    XLLabelTTF* label;
    const char* key;
};

inline void showNumbers(const XCAsObject* data, std::initializer_list<LabelKey> labels) {
    for (const auto& [label, key] : labels) label->setNumber(data->getPropertyInt(key));
}

inline void showTexts(const XCAsObject* data, std::initializer_list<LabelKey> labels) {
    for (const auto& [label, key] : labels) label->setString(data->getPropertyStdStr(key));
}

// Both sides have the same number of attacks to make.
void showAttacks(const XCAsObject* war, const auto* screen) {
    showNumbers(war, {{screen->getAtkNumSumLeft(), "攻击总数"},
                      {screen->getAtkNumSumRight(), "攻击总数"},
                      {screen->getAtkNumLeft(), "我方已攻击次数"},
                      {screen->getAtkNumRight(), "敌方已攻击次数"}});
}

void showScore(const XCAsObject* war, const auto* screen) {
    showAttacks(war, screen);
    showNumbers(war, {{screen->getStarNumLeft(), "我方旗数"}, {screen->getStarNumRight(), "敌方旗数"}});
}
