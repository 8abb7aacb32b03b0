/*
 * Looks for banned words and, on finding one, puts the masked text into the field.
 */
#include "game/ui/common/control/TypedText.h"

#include "game/ui/common/registry/XUILogicManager.h"

bool isTypedTextAllowed(TextField* field, const std::string& text) {
    if (!XUILogicManager::containsInvalidStr(text)) return true;
    field->setString(XUILogicManager::getReplacedInvalidStr(text));
    return false;
}
