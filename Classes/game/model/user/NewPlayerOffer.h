#pragma once

// The milliseconds for which a new player's top-ups still count double. 0 when there is no such offer.
long long restOfNewPlayerOffer();
