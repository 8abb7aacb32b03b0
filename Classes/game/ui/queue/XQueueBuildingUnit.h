#pragma once

#include "game/ui/queue/BuildingQueue.h"
#include "game/ui/queue/XQueueTopUnit.h"

// The cell of one of the builders' queues.
class XQueueBuildingUnit : public XQueueTopUnit {
public:
    static XQueueBuildingUnit* create() { return make<XQueueBuildingUnit>(); }
    // The labels and the first button show while the player owns the queue at this place, the other two buttons while he does
    // not. When it fails the nodes stay as they are.
    bool ready(int place, XLLabelTTF* title, XLLabelTTF* label, XLMenuItem* button, XLMenuItem* firstOpener,
               XLMenuItem* secondOpener);

    void buttonClicked(Ref* sender) override;
    void refreshUI(float elapsed) override;

private:
    bool fillType(int place);
    void confirmFinished(bool yes, int tag);

    BuildingQueue _queue;
    std::vector<RefPtr<Node>> _whileOwned, _whileMissing;
};
