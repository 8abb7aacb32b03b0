/*
 * Collects the outcome of fights as lines of one text and shows it in a single label. The adding
 * methods end in addLine, which skips empty lines and puts a line break only between two others,
 * so callers need not test what they add. Treasure boxes are found by difference: noteBoxes has to
 * fill a dictionary before the fight, and addBoxes compares the same dictionary with the profile
 * afterwards.
 */
#include "game/ui/common/battle/Gains.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/HeroRecords.h"
#include "game/model/item/XCIItem.h"
#include "game/model/item/XCPItem.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/world/XLWorld.h"

void Gains::show(const std::string& message) const {
    XWq3PopUpLabel::showReward(_text);
    // The message does not depend on the gains: it is posted even when there is no text to show.
    if (!message.empty()) XLPostMessage(message);
}

void Gains::showNoWin(int result) {
    const XCGBattleDefinition* codes = XGlobalDefinition::sharedInstance()->getBattleDefinition();
    // The codes are read at run time, so they cannot be cases of a switch. A result that is
    // neither leaves the word null, and then only the sound is played.
    const char* word = result == codes->getResultLose() ? "战斗失败" : result == codes->getResultDraw() ? "战斗平局" : nullptr;
    if (XWq3PopUpLabel* label = word ? XWq3PopUpLabel::create(XLLocal::localized(word)) : nullptr) {
        label->setGrayProgram();
        label->startHideAnimation(nullptr, XL_HCENTER_VCENTER);
    }
    XSoundEngine::playEffect("yx_jiangli.mp3");
}

void Gains::addLine(const std::string& line) {
    if (!line.empty()) _text += _text.empty() ? line : "\n" + line;
}

void Gains::addCount(const char* format, int count) {
    // Only 0 is left out; a negative count would get its line. That is why addExploits and
    // addBoxes clamp theirs to 0 first.
    if (count != 0) addLine(XLLocal::localized_f(format, count));
}

void Gains::addName(const char* format, const std::string& name) {
    // The name is escaped because the label's text is parsed as rich text, where characters of a
    // name could be taken for markup. The format is not escaped and may carry markup.
    if (!name.empty()) addLine(XLLocal::localized_f(format, XLCoreTextParser::escape(name).c_str()));
}

void Gains::addNames(const std::string& names, char separator) {
    // Empty parts give no line: with a comma as separator, "a,,b" adds two lines.
    for (const std::string& name : XLStringUtil::split(names, separator)) addName("获得%s", name);
}

// ---------------------------------------------------------------- owned records

template <class Record, class Spec>
static void addRecords(Gains& gains, const char* format, const Array* records) {
    for (int i = 0; records && i < records->count(); ++i) {
        auto* record = records->at<Record>(i);
        // A record whose spec is of another class than the one asked for is passed over.
        if (const auto* spec = record ? as<Spec>(record->getItemSpec()) : nullptr) gains.addName(format, spec->getName());
    }
}

void Gains::addHeroes(const Array* records) { addRecords<XCPHero, XCIHero>(*this, "获得武将“%s”", records); }
void Gains::addItems(const Array* records) { addRecords<XCPItem, XCIItem>(*this, "获得“%s”", records); }

// ---------------------------------------------------------------- treasure boxes

static constexpr struct {
    const char* key;
    // Pointing to the getter lets noteBoxes and addBoxes run over the same table, so a new kind of
    // box needs only a new row.
    int (XCUserProfile::*count)() const;
    const char* format;
} boxes[] = {
    {"BoxBai", &XCUserProfile::getBoxBai, "获得%d个白宝箱"},     {"BoxLv", &XCUserProfile::getBoxLv, "获得%d个绿宝箱"},
    {"BoxLan", &XCUserProfile::getBoxLan, "获得%d个蓝宝箱"},     {"BoxHuang", &XCUserProfile::getBoxHuang, "获得%d个黄宝箱"},
    {"BoxHong", &XCUserProfile::getBoxHong, "获得%d个红宝箱"},   {"BoxZi", &XCUserProfile::getBoxZi, "获得%d个紫宝箱"},
    {"BoxCheng", &XCUserProfile::getBoxCheng, "获得%d个橙宝箱"},
};

void Gains::noteBoxes(Dictionary* notes) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile) return;
    for (const auto& kind : boxes) notes->setObject(String::create(std::to_string((profile->*kind.count)())), kind.key);
}

void Gains::addBoxes(const Dictionary* notes) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile || !notes) return;
    for (const auto& kind : boxes) {
        // A kind that was not noted is skipped, since counting it from 0 would announce the whole
        // stock as won. Noted 3 and now 5 gives 2; noted 3 and now 1 gives -2, which becomes 0 and
        // adds no line.
        if (auto* before = notes->at<String>(kind.key))
            addCount(kind.format, std::max((profile->*kind.count)() - asInt(before), 0));
    }
}

// ---------------------------------------------------------------- several fights in a row

void Gains::addSeries(const XCAsObject* report) {
    // The line of wins and losses has no test for 0 of its own, so it depends on the number of
    // fights.
    if (const int fights = report->getPropertyInt("战斗次数"); fights > 0) {
        addCount("战斗%d次", fights);
        addLine(
            XLLocal::localized_f("胜利%d次、失败%d次", report->getPropertyInt("胜利次数"), report->getPropertyInt("失败次数")));
    }
    addExploits(report->getPropertyInt("获得战功"));
    addCount("获得%d银币", report->getPropertyInt("获得银币"));
    if (const int drops = report->getPropertyInt("装备掉落个数")) {
        // This format takes a count and a name, so addName cannot be used and the name has to be
        // escaped here.
        const std::string equipment = XLCoreTextParser::escape(report->getPropertyStdStr("装备"));
        addLine(XLLocal::localized_f("获得%d个%s", drops, equipment.c_str()));
    }
}

void Gains::addCostsOfSeries(const XCAsObject* report) {
    addCount("消耗%d粮草", report->getPropertyInt("消耗粮草"));
    addCount("消耗%d元宝", report->getPropertyInt("消耗元宝"));
}
