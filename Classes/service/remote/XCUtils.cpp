#include "service/remote/XCUtils.h"

#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLJson.h"
#include "xlib/util/XLMD5.h"

std::string XCUtils::generaterPassword(const std::string& text) {
    // The accounts on the server were made with this value; another one belongs to servers of their own.
    std::string salt = asText(jsonAt(XGameConfig::sharedConfig()->getConfig(), "passwordSalt"), "&PLOFTAMER");
    return XLMD5::md5(text + salt);
}
