// What the plots, bars and windows of the farm have in common.
#pragma once

#include "game/model/definition/XCGUserProfileDefinition.h"
#include "game/model/farm/FarmRecords.h"

class XActionDefault;

const XCGUserProfileDefinition& farmSettings();
// From a level on the player needs a hero to sow; below it the farmer works for him.
bool isFarmHeroNeeded();

// Null for an unknown id.
XCISeed* seedOf(const std::string& id);
// Into which any seed may turn when it is sown. The answer's "msg" is then this id.
inline constexpr std::string_view immortalHerb = "ISeed-9";

// What a tap on an own plot does: nothing special while it is empty, else it sows the seed of this id, or it digs.
std::string farmMode();
void setFarmMode(const std::string& mode);
inline constexpr const char* diggingMode = "delete";

// With the hero who farms, to be sent by the caller. Null when one is needed and there is none; the player is told so.
XActionDefault* createSowingRequest(const std::string& seedId, int plantId);

// The toolbar of the player's own farm, which shows the mode. The caller stores it.
class FarmToolbar {
public:
    // Null on any other scene.
    static FarmToolbar* current();

    virtual void addSow(const std::string& seedPicture) = 0;
    virtual void deleteSow() = 0;
    virtual void addDelete() = 0;
    virtual void removeDelete() = 0;

protected:
    ~FarmToolbar() = default;
};
