#include "xlib/util/XLDevice.h"

#include "engine/platform/JavaShell.h"
#include "engine/platform/Settings.h"
#include "xlib/util/XLUUID.h"

using namespace eng;

static std::string askShell(const char* method) {
    return JavaShell::call("com/velmora/wq3/wq3", method, "()Ljava/lang/String;").text;
}

std::string XLMacAddress::getMacAddress2() { return askShell("getMac"); }

std::string XLMacAddress::getMacAddress() {
    // Phones that hide their address all report the same one.
    std::string address = getMacAddress2();
    if (!address.empty() && address != "02:00:00:00:00:00") return address;

    Settings& settings = Settings::get();
    if (settings.getText("mymac").empty()) {
        settings.setText("mymac", XLUUID::generateV4());
        settings.flush();
    }
    return settings.getText("mymac");
}

std::string XLCountry::getIsChinese() { return askShell("isChinese"); }
