/*
 * Gives every gateway in the shared list the same address.
 */
#include "shell/Server.h"

#include "game/login/XGatewayUtil.h"

void useServer(const std::string& url) {
    for (Ref* each : *XGatewayUtil::sharedUtil()->getGateways()) as<XGateway>(each)->setURL(url);
}
