// Whatever is done with the pay is one action, whose flag tells the server what is meant. These are yet to be sent.
#pragma once

#include "game/request/XActionDefault.h"
#include "game/ui/legion/pay/LegionPay.h"

XActionDefault* readPay();
// Both tiers go out, whether they are switched on or not.
XActionDefault* setPay(const LegionPay& pay, const PayAmounts& store);
XActionDefault* supplyPay(const PayAmounts& amounts);
XActionDefault* savePayRemark(const std::string& remark);
XActionDefault* collectPay(PayTier tier);
