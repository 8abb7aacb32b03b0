// What lies over the player's own farm, and over one that he robs.
#pragma once

#include "game/scene/plots/XToolbarPlots.h"
#include "game/ui/farm/Farm.h"

class XNodePlant_Left;
class XNodePlant_Right;

class XToolbarFarm : public XToolbarPlots {
    XL_CLASS(XToolbarFarm, XToolbarPlots)
    bool init() override;

protected:
    // Children.
    XNodePlant_Left* _left = nullptr;
    XNodePlant_Right* _right = nullptr;
};

class XtoolBarPlant : public XToolbarFarm, public FarmToolbar {
    XL_CLASS(XtoolBarPlant, XToolbarFarm)
    bool init() override;

    void addSow(const std::string& seedPicture) override;
    void deleteSow() override;
    void addDelete() override;
    void removeDelete() override;
    virtual void sow(Ref* sender);

private:
    // Without a picture and the button for another seed. An empty text hides the strip.
    void showMode(const std::string& text);
};

class XtoolBarPlant_Stolen : public XToolbarFarm {
    XL_CLASS(XtoolBarPlant_Stolen, XToolbarFarm)
    bool init() override;
};
