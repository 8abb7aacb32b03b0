/*
 * Sends a HeartbeatAction after a failure, unless the failed action was refused.
 */
#include "game/request/CatchUp.h"

#include "game/request/XActionDefault.h"

void catchUpAfterError(XActionDefault* failed) {
    if (!failed->isRefused()) XActionDefault::create("HeartbeatAction")->send();
}
