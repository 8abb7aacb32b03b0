#include "shell/Server.h"

#include "service/remote/XCConfig.h"

void useServer(const std::string& url) { XCConfig::setConfig("gateway", url); }
