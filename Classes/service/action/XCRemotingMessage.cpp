#include "service/action/XCRemotingMessage.h"

#include "service/object/XCAsObject.h"

std::string XCRemotingMessage::getName() const {
    if (!_name.empty()) return _name;
    std::string name = getClassName();
    return name.size() > 1 && name[0] == 'X' ? name.substr(1) : name;
}

void XCRemotingMessage::handleDataBack(XCZazaCloudEvent* event) {
    bool success = event->isSuccess();
    if (success) handleSuccessed(event);
    else handleFailed(event);
    _delegate.tell(success, event);
}
