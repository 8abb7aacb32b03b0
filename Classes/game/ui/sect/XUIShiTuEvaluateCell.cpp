/*
 * Turns a text of grade, fame and gold into a row with the word for the grade and the master's
 * reward.
 */
#include "game/ui/sect/XUIShiTuEvaluateCell.h"

#include "game/ui/sect/SectParts.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuEvaluateCell)

static constexpr int worstGrade = -2;
static constexpr std::pair<int, const char*> gradeWords[] = {{2, "极好"}, {1, "好"}, {-1, "一般"}, {worstGrade, "极差"}};

void XUIShiTuEvaluateCell::loadData(std::string_view text) {
    const Evaluation evaluation = Evaluation::read(text);
    for (const auto& [grade, word] : gradeWords) {
        if (grade == evaluation.grade) getLabel1()->setString(XLLocal::localized(word));
    }
    // The worst grade prints its fame without a plus and names no gold: fame -5 gives
    // "师父名望-5,无奖励".
    getLabel2()->setString(evaluation.grade == worstGrade
                               ? XLLocal::localized_f("师父名望%d,无奖励", evaluation.fame)
                               : XLLocal::localized_f("师父名望+%d,元宝+%d", evaluation.fame, evaluation.gold));
}
