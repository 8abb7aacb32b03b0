#include "game/ui/window/EndedWindow.h"

#include "game/world/popup/XNodeConfirm.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/world/XLNotifyNode.h"

// A message stays: it may be what leads the player back to the cover.
static void dropQuestions(const XLNotifyNode* notify) {
    const auto nodes = notify->getChildren();
    for (const auto& node : nodes) {
        if (auto* dialog = as<XNodeConfirm>(node.get()); dialog && dialog->isQuestion()) dialog->removeFromParent();
    }
}

void closeWithAllAbove(XLUIViewController* window) {
    const auto* toolbar = dynamic_cast<XLToolbar*>(window->getParent());
    if (!toolbar) return;
    const Array* panels = toolbar->getCtrlChildren();
    for (int i = panels->count(); i-- > panels->indexOfObject(window);) {
        if (auto* panel = panels->at<XLUIViewController>(i)) panel->hideByDefaultAnim();
    }
    // A replay may cover the window's scene, with questions of its own.
    for (const auto& node : toolbar->getParent()->getChildren()) {
        if (const auto* notify = as<XLNotifyNode>(node.get())) dropQuestions(notify);
    }
}
