/*
 * Works out, without the server or any node, which grade the ticked materials reach and which rows
 * the one-key button would tick.
 */
#include "game/ui/talent/strengthen/Forecast.h"

#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

std::optional<int> forecastGrade(const TalentGrowth& growth, int materials) {
    if (growth.grade >= growth.maxGrade) return {};
    if (materials > growth.materialsToMax) return growth.maxGrade;
    const std::vector<std::string> steps = XLStringUtil::split(growth.materialsPerGrade, '@');
    if (growth.materialsPerGrade.empty() || growth.grade < 1 || growth.grade > std::ssize(steps)) return {};

    // With "3@5@8", grade 1, 1 material used and 7 more, 8 are left: 8-3=5 gives grade 2, 5-5=0
    // gives grade 3, and 0-8 falls below zero and stops there.
    long long left = static_cast<long long>(materials) + growth.usedMaterials;
    int grade = growth.grade;
    while (grade <= std::ssize(steps) && (left -= intAt(steps, grade - 1)) >= 0) ++grade;
    return grade;
}

OneKeyChoice chooseByOneKey(const std::vector<TalentMaterial>& materials) {
    constexpr size_t atOnce = 12;
    const auto lastTicked = std::ranges::find_if(materials.rbegin(), materials.rend(), &TalentMaterial::isTicked);
    OneKeyChoice choice;
    // The base of the reverse iterator is the row just behind the last ticked one, or the first
    // row if none is ticked.
    for (auto each = lastTicked.base(); each != materials.end() && choice.rows.size() < atOnce; ++each) {
        choice.end = static_cast<int>(each - materials.begin());
        if (each->isLow) choice.rows.push_back(choice.end);
    }
    return choice;
}
