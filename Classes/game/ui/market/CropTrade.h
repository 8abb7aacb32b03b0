#pragma once

// How much crop a player can trade at most. None of the amounts is negative, and at a price of 0 nothing is for sale.
struct CropTrade {
    int coin = 0, crop = 0, maxCrop = 0;
    int limit = 0, traded = 0;  // the black market knows no limit

    int mostToSell() const;
    int mostToBuy(float price) const;
    int mostOnBlackMarket(float price) const;
};
