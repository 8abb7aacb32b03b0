/*
 * Asks the file gateway for a file and accepts it only when it has content, has the expected sum
 * and could be stored. Each of these failures takes the same way out as a failed call.
 */
#include "service/direct/XCFileService.h"

#include "service/XCZazaCloud.h"
#include "service/remote/XCConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLMD5.h"

bool XCFileService::init() {
    if (!XCService::init()) return false;
    setType(XC_FILE);
    return true;
}

XCRemoting* XCFileService::executor() {
    XCAsObject* data = XCAsObject::create();
    data->setProperty("lang", XCConfig::getLanguageType());
    data->setProperty("timestamp", getTimestamp());
    getParams()->setProperty("data", data);
    XCRemoting* remoting = XCService::executor();
    remoting->setGateway(XCConfig::getFileGateway());
    remoting->setExpectsFile(true);
    return remoting;
}

void XCFileService::handleSuccessed(XCZazaCloudEvent* event) {
    const std::string content = event->getTarget()->getResponse()->getContent();
    bool checked = XCZazaCloud::sharedInstance()->getCheckFileValidity();
    // An empty file is refused even when sums are not checked.
    if (content.empty() || (checked && XLMD5::md5(content) != getMD5())) return reject(event, "游戏数据下载出错，请重试");
    if (!applyService(content)) return reject(event, "游戏数据无法保存，请检查存储空间");
    // Success is passed on only after the file has been stored.
    XCService::handleSuccessed(event);
}

void XCFileService::reject(XCZazaCloudEvent* event, const char* reason) {
    // The reason has to be in the event before handleFailed gets it.
    event->setMessage(XLLocal::localized(reason));
    handleFailed(event);
}
