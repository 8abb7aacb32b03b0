#pragma once

#include "xlib/layout/XLXUINode.h"

class XActionDefault;
class XCPTalent;

// A hero's eleven holes with the talents in them. A tap on one opens the catalogue on what fits it.
class XNodeTalentLeftMainCtrl : public XLXUINode {
    XL_LAYOUT(XNodeTalentLeftMainCtrl, XLXUINode, "talent_left_main")
    bool init(const std::string& heroUid) override;

    // Asks the server what lies in the holes.
    void refreshUI();
    // Where the next talent shall go, or -1.
    XL_VALUE(int, SelectedHole)

    XL_HANDLER(buttonClicked)
    XL_HANDLER(buttonHelpClicked)

private:
    void handleS(XActionDefault* action);
    void showTalent(int hole, const XCPTalent* talent);
    void showCatalogueFor(int hole);

    std::string _heroId;
    int _lastHole = -1;     // for which the catalogue was opened
    RefPtr<Array> _fitted;  // a uid or an empty text for each hole
};
