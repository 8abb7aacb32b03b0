#pragma once

#include "game/model/farm/FarmRecords.h"
#include "xlib/widget/XLLabelTTF.h"

inline constexpr int seedGroundPicture = 898, seedFramePicture = 526;

// The nodes that tell about the selected seed or fruit, in the shop, the sowing window and the warehouse.
struct SeedDetails {
    Node* head;
    XLLabelTTF *name, *level, *description;
    XLLabelTTF *maturingTime = nullptr, *price = nullptr;  // of a seed
    std::vector<Node*> captions{};

    // Those of a window or page that tells about seeds, by the names that its layout gives them.
    static SeedDetails ofSeeds(const auto& panel) {
        return {panel.getSeedHead(),
                panel.getSeedName(),
                panel.getSeedLevel(),
                panel.getShuoMing(),
                panel.getMaturingTime(),
                panel.getPrice(),
                {panel.getText1(), panel.getText2(), panel.getText3()}};
    }

    void showSeed(const XCISeed& seed, int silver) const;
    void showFruit(const XCISeed& seed) const;
    // While nothing is selected, or something unknown.
    void hide() const;

private:
    void show(const XCISeed& seed, const std::string& icon) const;
    void setVisible(bool visible) const;
};
