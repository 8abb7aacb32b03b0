#pragma once

#include <string>

// The rules of the feature, in the two forms in which the language table has them: they differ in their colons.
enum class RulesOf { OpeningDialog, InvitationWindow };
std::string sectRules(RulesOf place);
