/*
 * Queues an action with the manager if it is ready. The params are read only when the batch is put
 * together, so later changes still count.
 */
#include "service/action/XCAction.h"

#include "service/action/XCActionManager.h"
#include "service/object/XCAsObject.h"

void XCAction::execute(bool now) {
    if (!readyExecute()) return;
    XCActionManager* manager = XCActionManager::sharedManager();
    manager->addMessage(this);
    if (now) manager->send();
}

void XCAction::appendMessage(XCAsObject* item) {
    item->setProperty("name", getName());
    item->setProperty("params", getParams());
}
