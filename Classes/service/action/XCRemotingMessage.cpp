/*
 * Provides a message's name and passes on its result. The message handles it first, so its
 * delegate already finds the effects in place.
 */
#include "service/action/XCRemotingMessage.h"

#include "service/object/XCAsObject.h"

std::string XCRemotingMessage::getName() const {
    if (!_name.empty()) return _name;
    std::string name = getClassName();
    return name.size() > 1 && name[0] == 'X' ? name.substr(1) : name;
}

void XCRemotingMessage::handleDataBack(XCZazaCloudEvent* event) {
    if (event->isSuccess()) handleSuccessed(event);
    else handleFailed(event);
    tellDelegate(event);
}
