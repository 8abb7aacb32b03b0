#include "game/ui/market/CropTrade.h"

#include <algorithm>
#include <limits>

// In double, which holds the difference of any two ints and the quotient of any price.
static int wholeAmount(double amount) { return static_cast<int>(std::clamp<double>(amount, 0, std::numeric_limits<int>::max())); }

int CropTrade::mostToSell() const { return wholeAmount(std::min<double>(double(limit) - traded, crop)); }

int CropTrade::mostToBuy(float price) const { return std::min(wholeAmount(double(limit) - traded), mostOnBlackMarket(price)); }

int CropTrade::mostOnBlackMarket(float price) const {
    if (!(price > 0)) return 0;
    return wholeAmount(std::min<double>(static_cast<float>(coin) / price, double(maxCrop) - crop));
}
