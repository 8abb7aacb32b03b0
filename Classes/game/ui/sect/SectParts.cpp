/*
 * Gathers small helpers for the sect windows: access to the definition, the glow on rules buttons,
 * coloured labels and the reading of evaluations. The glow depends on a flag in Settings, which
 * markRulesRead sets and glowUntilRulesAreRead looks up.
 */
#include "game/ui/sect/SectParts.h"

#include "engine/platform/Settings.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/picture/Glow.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

static constexpr int rulesGlowTag = 100;
static constexpr Color3B green{0, 255, 0}, red{255, 0, 0}, grey{166, 166, 166};

const XCGShiTuDefinition* sectDefinition() { return XGlobalDefinition::sharedInstance()->getShiTuDefinition(); }

int fameLostByForce() {
    // If force costs 30 and peace 10, the result is 20. Should force cost less than peace, it is
    // 0.
    const long long more = 1LL * sectDefinition()->getForceOutForChuShiPro() - sectDefinition()->getPeaceOutForChuShiPro();
    return static_cast<int>(std::clamp<long long>(more, 0, std::numeric_limits<int>::max()));
}

void glowUntilRulesAreRead(Node* button, const char* key) {
    if (!Settings::get().getBool(key)) showGlow(button, rulesGlowTag, true);
}

void markRulesRead(Node* button, const char* key) {
    // Once the flag is set, later calls neither touch the glow nor write to Settings.
    if (Settings::get().getBool(key)) return;
    showGlow(button, rulesGlowTag, false);
    Settings::get().setBool(key, true);
    Settings::get().flush();
}

std::string joinLines(std::initializer_list<std::string> lines) {
    std::string text;
    // Compares addresses and not texts, so a later line equal to the first still gets its line
    // break. An empty list gives an empty text.
    for (const std::string& line : lines) text += (&line == lines.begin() ? "" : "\n") + line;
    return text;
}

Color3B fameColor(int fame) { return fame < 0 ? red : green; }

void showFame(XLLabelTTF* label, int fame) {
    label->setString(std::to_string(fame));
    label->setColor(fameColor(fame));
}

void showPartnerOnline(XLLabelTTF* label) {
    // The first index is 1 for a teacher, who reads about his apprentice, and the second is 1 when
    // the partner is in the game.
    static constexpr const char* texts[2][2] = {{"您的师父未上线", "您的师父上线了"}, {"您的徒弟未上线", "您的徒弟上线了"}};
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    label->setString(XLLocal::localized(texts[profile->getIsTeacher()][profile->getIsOtherAlive()]));
    label->setColor(profile->getIsOtherAlive() ? green : grey);
}

// "3@50@20" gives grade 3, fame 50 and gold 20.
Evaluation Evaluation::read(std::string_view text) { return {intAt(text, '@', 0), intAt(text, '@', 1), intAt(text, '@', 2)}; }
// The best rating is read at index 0 and the worst at index 3, so the definition has to keep that
// order.
Evaluation Evaluation::best() { return read(textAt(sectDefinition()->getEvaluateAttrNum(), 0)); }
Evaluation Evaluation::worst() { return read(textAt(sectDefinition()->getEvaluateAttrNum(), 3)); }
