/*
 * Turns the seven box buttons into colour numbers for colorClicked and writes the owned counts
 * under the same numbers. Both orders have to match boxColors.
 */
#include "game/ui/roulette/BoxCountsPage.h"

#include "game/ui/roulette/BoxColors.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(BoxCountsPage)

void BoxCountsPage::buttonClickedBai(Ref*) { colorClicked(1); }
void BoxCountsPage::buttonClickedLu(Ref*) { colorClicked(2); }
void BoxCountsPage::buttonClickedLan(Ref*) { colorClicked(3); }
void BoxCountsPage::buttonClickedHuang(Ref*) { colorClicked(4); }
void BoxCountsPage::buttonClickedHong(Ref*) { colorClicked(5); }
void BoxCountsPage::buttonClickedZi(Ref*) { colorClicked(6); }
void BoxCountsPage::buttonClickedCheng(Ref*) { colorClicked(7); }

// Reads the count through the getter stored for the colour.
int BoxCountsPage::countOf(int color) const { return (getProfile()->*boxColor(color).count)(); }

void BoxCountsPage::showCounts() {
    int color = 0;
    for (XLLabelTTF* label :
         {getLabelBai(), getLabelLu(), getLabelLan(), getLabelHuang(), getLabelHong(), getLabelZi(), getLabelCheng()}) {
        // The number is raised before use, so the first label shows colour 1.
        label->setString(XLLocal::localized_f("%d个", countOf(++color)));
    }
}
