/*
 * Asks the server for a file by name, channel and platform, then unpacks the Base64 JSON answer on
 * request.
 */
#include "game/request/XClientFileAction.h"

#include "game/request/session/SessionRequests.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLBase64.h"

bool XClientFileAction::init(const std::string& fileName) {
    if (!XActionDefault::init("ClientFileAction")) return false;
    auto* request = as<XCRClientFile>(getRequestObject());
    XGameConfig* config = XGameConfig::sharedConfig();
    request->setChannel(config->getChannel());
    request->setPlatform(config->getPlatform());
    request->setFile(fileName);
    return true;
}

// Decodes and parses anew at every call, so callers should keep the result; a failed decode
// returns null before any parsing.
XCAsObject* XClientFileAction::getFileAsObject() const {
    std::string text;
    if (!XLBase64::decodeAndFixUTF8(getData()->getPropertyStdStr("file"), text)) return nullptr;
    return XCAsObject::createWithJsonStr(text);
}
