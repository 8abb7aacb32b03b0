/*
 * Builds the badges of farm and mine owners and leads to their scenes. A badge made from a server
 * object gets its card from showOwner() and its waiting time from showWait(); one made from a link
 * only keeps the uid and name through readLink(). Either can then run visitOwner(), which hands
 * the badge to XUILogicManager before it replaces the scene, because the new scene learns from it
 * whose plots to show. A tap on a card takes the same path through tapped().
 */
#include "game/ui/common/plots/OwnerBadges.h"

#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeOwnerBadge)
XL_REGISTER(XNodePlant_userNode)
XL_REGISTER(XNodePersonalMine_userNode)

static void putInto(Node* place, XLGraph* picture, float scale) {
    // A picture that could not be had leaves its place empty, and the rest of the card is still
    // filled.
    if (!picture) return;
    picture->setAnchorPoint(XL_LEFT_BOTTOM);
    picture->setScale(scale);
    place->addChild(picture);
}

// False means that there is no card, as the owner, the node or the layout is missing; the init()
// of either heir then fails too.
bool XNodeOwnerBadge::showOwner(const char* layoutName, const XCAsObject* owner, float headScale) {
    static constexpr int countryPictures[] = {492, 493, 495};
    if (!owner || !XLNode::init()) return false;
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName(layoutName, this);
    if (!layout) return false;
    addChild(layout);

    const auto text = [&](const char* key) { return asText(owner->getProperty(key)); };
    setOwnerUid(text("uid"));
    setOwnerName(text("username"));
    putInto(getUserHead(), XUILogicManager::getKingGraph(asInt(owner->getProperty("icon"))), headScale);
    getUserName()->setString(XLLocal::localized_f("%s(%s级)", getOwnerName().c_str(), text("level").c_str()));
    getLegion()->setString(text("allianceName"));
    // Compared as text, so only "0", "1" and "2" give a picture, here 492, 493 and 495; with an
    // empty or other value the place stays bare.
    for (int country = 0; country < std::ssize(countryPictures); ++country) {
        if (text("country") == std::to_string(country)) putInto(getCountry(), commonPicture(countryPictures[country]), 0.5f);
    }
    return true;
}

// Splits at the first comma only: "7,a,b" gives the uid "7" and the name "a,b". Without a comma
// the whole text is the uid and the name is empty.
bool XNodeOwnerBadge::readLink(const std::string& link) {
    const size_t comma = link.find(',');  // a name may have more
    setOwnerUid(link.substr(0, comma));
    setOwnerName(comma == std::string::npos ? "" : link.substr(comma + 1));
    return XLNode::init();
}

void XNodeOwnerBadge::tapped() {
    // While a counted request is out, a tap must not leave the scene that waits for its answer.
    if (isRequestInFlight()) return;
    visitOwner();
    if (getListPanel()) getListPanel()->hideByDefaultAnim();
}

namespace {

// How the milliseconds until there is something to take are told.
struct WaitWords {
    int whenReady;  // the server's figure for it
    const char *ready, *idle;
};

void showWait(XLLabelTTF* label, int milliseconds, const WaitWords& words) {
    constexpr int whenIdle = 999999999;
    const auto show = [&](const std::string& text, Color3B color) {
        label->setString(text);
        label->setColor(color);
    };
    // The two special figures must be tested before the division, or idle would read as 16666
    // minutes. Any other value is cut to whole minutes: 150000 reads as 2.
    if (milliseconds == words.whenReady) show(XLLocal::localized(words.ready), {0, 255, 0});
    else if (milliseconds == whenIdle) show(XLLocal::localized(words.idle), {255, 255, 255});
    else show(XLLocal::localized_f("%d分钟", milliseconds / 60000), {255, 0, 0});
}

}  // namespace

// ---------------------------------------------------------------- of a farm

bool XNodePlant_userNode::init(XCAsObject* owner) {
    if (!showOwner("plant_userNode", owner, 0.8f)) return false;
    showWait(getTime(), asInt(owner->getProperty("minChengshoushijian")), {0, "可收获", "未种植"});
    return true;
}

void XNodePlant_userNode::visitOwner() {
    XUILogicManager::sharedManger()->setXNodePlant_userNode(this);
    XWorld::sharedWorld()->replaceScene(XSceneType::PlantStolen);
}

void XNodePlant_userNode::goToPlantClicked(Ref*) { tapped(); }

// ---------------------------------------------------------------- of mines

bool XNodePersonalMine_userNode::init(XCAsObject* owner) {
    if (!showOwner("mine_personal_userNode", owner, 1)) return false;
    // For mines the figure that means ready is 100, whereas for farms it is 0.
    showWait(getHero(), asInt(owner->getProperty("minkaicaishijian")), {100, "可收取", "未开采"});
    return true;
}

void XNodePersonalMine_userNode::visitOwner() {
    XUILogicManager::sharedManger()->setXNodePersonalMine_userNode(this);
    XWorld::sharedWorld()->replaceScene(XSceneType::PersonalMineStolen);
}

void XNodePersonalMine_userNode::goToMineClicked(Ref*) { tapped(); }
