/*
 * Turns a count into the visibility of a row's pictures: 2 shows the first two, while 4 hides all
 * three.
 */
#include "game/ui/common/legion/FlagRow.h"

static void showFirst(const FlagRow& row, int count) {
    for (int i = 0; i < std::ssize(row); ++i) {
        if (row[i]) row[i]->setVisible(i < count);
    }
}

void hideFlags(const FlagRow& row) { showFirst(row, 0); }

void showFlags(const FlagRow& row, int count) {
    if (count != 0) showFirst(row, count <= std::ssize(row) ? count : 0);
}
