#pragma once

#include "game/model/mine/PersonalMineRecords.h"
#include "game/scene/plots/XControllerPlot.h"

// A private mine on its map, as owner and thief both see it: its kind, its lock, the time that its work still takes, and a coin
// for each theft that a finished one allows.
class XControllerMinePlot : public XControllerPlot {
    XL_CLASS(XControllerMinePlot, XControllerPlot)
    void ready() override;
    void open() override;
    void notifyClicked() override;

protected:
    static constexpr int mostThefts = 4;
    static constexpr int silverLook = 4, gemLook = 6, rainbowLook = 7;
    static constexpr int silverPicture = 286, tokenPicture = 289, goldPicture = 292;

    // Null until the first answer.
    XCPersonalMine* getMine() const { return getRecord<XCPersonalMine>(); }
    // What the heirs show of a mine that is not being worked.
    virtual void showState(const XCPersonalMine& /*mine*/) {}
    // While no counted request is out.
    virtual void tapped(XCPersonalMine* /*mine*/) {}

    void showText(const std::string& text, Color3B color = {255, 255, 255});
    // The first ones are grey.
    void showMarks(int thefts);
    void hideMarks();
    enum Throw { Left, Middle, Right };
    void throwCoin(int picture, Throw way);
    void tellResult(const std::string& text, float fadeSeconds);

    void showRecord() override;
    void countdownTicked(int seconds) override;
    void countdownEnded() override;

private:
    void showLock(bool isLocked);

    // Children of the figure.
    XLLabelTTF* _stateLabel = nullptr;
    std::array<XLGraph*, mostThefts> _marks{};
    Node* _sparks = nullptr;
};
