/*
 * Makes buttons open a tip: binding stores the text after the prefix in the button's user object,
 * and a click reads it from there.
 */
#include "game/world/popup/XTipSupport.h"

#include "game/world/popup/XWq3TipNode2.h"
#include "xlib/widget/XLMenuItem.h"

static constexpr std::string_view prefix = "tip.";

void XTipSupport::bindUserProfileAttToNode(const std::string& name, Node* node) {
    auto* button = as<XLMenuItem>(node);
    if (!button || !name.starts_with(prefix)) return;
    // The text travels with the button, so this one shared object can serve many buttons.
    button->setUserObject(String::create(name.substr(prefix.size())));
    button->setTarget(this, &XTipSupport::buttonClicked);
}

void XTipSupport::buttonClicked(Ref* sender) {
    auto* button = as<XLMenuItem>(sender);
    auto* text = button ? as<String>(button->getUserObject()) : nullptr;
    if (!text) return;
    if (XWq3TipNode2* tip = XWq3TipNode2::create(text->getText())) tip->show(button);
}
