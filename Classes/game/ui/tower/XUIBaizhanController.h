#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/ui/tower/XNodeBaizhanBattle.h"

// The tower of a hundred battles: the challenge, and what its crystals buy. A run goes on while another tab is on show.
class XUIBaizhanController : public XUITabPanelController {
    XL_CLASS(XUIBaizhanController, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;

    void buttonClosedClicked(Ref* sender) override;
    // Closes without a question.
    virtual void doClosed();
    Node* doCreateNode() override;

private:
    WeakPtr<XNodeBaizhanBattle> _challenge;  // once its tab has been seen
};
