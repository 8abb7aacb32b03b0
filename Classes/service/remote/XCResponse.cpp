/*
 * Turns the body of an answer into a code, a message and data. JSON goes through read, which
 * copies its fields, while an XML file is kept whole as the content and counts as success. The
 * code starts at -1 and stays so when the body cannot be read.
 */
#include "service/remote/XCResponse.h"

#include "service/object/XCAsObject.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

static bool isXml(std::string_view body) {
    if (body.size() <= 8) return false;
    // Only this local view loses the mark; the content stored later still has it.
    if (XLStringUtil::hasBom(body.data(), body.size())) body.remove_prefix(XLStringUtil::BOM_LENGTH);
    return body.starts_with("<?xml");
}

bool XCResponse::init() {
    setCode(-1);
    return true;
}

XCResponse* XCResponse::createWithFile(const std::string& body) {
    // What is not XML is tried as JSON, so an HTML page ends as an unreadable response.
    if (!isXml(body)) return createWithJsonString(body);
    XCResponse* response = create();
    response->setCode(XCZazaCloudEvent::success);
    response->setContent(body);
    return response;
}

XCResponse* XCResponse::createWithJsonString(const std::string& body) {
    XCResponse* response = create();
    XCAsObject* answer = XCAsObject::createWithJsonStr(body);
    const char* problem = !answer                      ? "服务器错误 (response is not json str)"
                          : answer->getDict()->empty() ? "服务器错误 (properties count == 0)"
                                                       : nullptr;
    if (problem) response->setMessage(XLLocal::localized(problem));
    else response->read(answer);
    return response;
}

void XCResponse::read(const XCAsObject* answer) {
    setID(answer->getPropertyStdStr("id"));
    setCode(answer->getPropertyInt("code"));
    setMessage(answer->getPropertyStdStr("message"));
    setActionData(answer->getProperty("data"));
    setMapping(answer->getPropertyAsObj("mapping"));
}

XCAsObject* XCResponse::getData() const { return as<XCAsObject>(getActionData()); }
