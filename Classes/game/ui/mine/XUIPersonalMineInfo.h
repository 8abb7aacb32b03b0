// The start windows of the three kinds of private mines.
#pragma once

#include "game/ui/mine/XUIMineStartPanel.h"

// Silver, for one of four durations.
class XUIPersonalMineInfo : public XUIMineStartPanel {
    XL_PANEL(XUIPersonalMineInfo, XUIMineStartPanel, "mine_personal_info", dimmed)
    XL_HANDLER(oneHoursClicked)
    XL_HANDLER(twoHoursClicked)
    XL_HANDLER(fourHoursClicked)
    XL_HANDLER(eightHoursClicked)

    void viewDidLoad() override;

protected:
    Texts getTexts() const override;
    void fillRequest(XCRStartPersonalMine* request) const override;
    virtual int getFirstMarkerTag() const { return 20; }

    static constexpr int durations = 4;
    int getChosenHours() const { return _hours[_chosen]; }

private:
    void choose(int duration);

    std::array<int, durations> _hours{};
    int _chosen = 0;
};

// The same with tokens and gold.
class XUIPersonalMineInfoRainbow : public XUIPersonalMineInfo {
    XL_PANEL(XUIPersonalMineInfoRainbow, XUIPersonalMineInfo, "mine_personal_info2", dimmed)
    void viewDidLoad() override;

protected:
    Texts getTexts() const override;
    void fillRequest(XCRStartPersonalMine* request) const override;
    int getFirstMarkerTag() const override { return 60; }
};

// One gem, in a fixed time.
class XUIPersonalMineInfoInlay : public XUIMineStartPanel {
    XL_PANEL(XUIPersonalMineInfoInlay, XUIMineStartPanel, "mine_personal_info3", dimmed)
    XL_NODE(XLLabelTTF, LabelTime)

    void viewDidLoad() override;

protected:
    Texts getTexts() const override;
};
