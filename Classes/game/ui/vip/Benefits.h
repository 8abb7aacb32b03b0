// How the benefits of a VIP level or a card are shown.
#pragma once

#include "xlib/widget/XLGraph.h"

// A card is known by its days. All but this one count as month cards.
inline constexpr int weekCardDays = 7;

// The server's rich text, whose line breaks are "</br>".
void showBenefits(Node* container, const std::string& text);
void showCardBenefits(Node* container, int days);

std::string cardTitle(int days);
XLGraph* createCardPicture(int days);
