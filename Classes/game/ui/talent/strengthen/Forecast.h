// What the picker of materials works out by itself.
#pragma once

#include <optional>
#include <string>
#include <vector>

// What the server says about the talent that is strengthened.
struct TalentGrowth {
    int grade = 1, maxGrade = 1;
    int usedMaterials = 0;          // fed toward the next grade already
    int materialsToMax = 0;         // still needed
    std::string materialsPerGrade;  // "3@5@8": from the first grade to the second, and so on
    int silverPerMaterial = 0;
};

// The grade that so many materials lead to. None at the highest grade, and where the numbers do not tell.
std::optional<int> forecastGrade(const TalentGrowth& growth, int materials);

struct TalentMaterial {
    std::string uid;
    bool isLow = false;  // of the first grade, and no better than green
    bool isTicked = false;
};

// What the one-key button does: it ticks up to twelve low materials behind the last ticked one.
struct OneKeyChoice {
    std::vector<int> rows;
    int end = -1;  // the row at which it has stopped looking
};
OneKeyChoice chooseByOneKey(const std::vector<TalentMaterial>& materials);
