/*
 * Collects small helpers that many screens share: level gates, status names and colours, text
 * fields, word filtering, country pictures and chat order. They keep no state here; levels and
 * statuses are read from the global definitions and the player's profile at each call, so changed
 * settings take effect at once. Gates that fail tell the player through showLvLimitWarning. The
 * visit badges are handed through to the world, which holds them.
 */
#include "game/ui/common/registry/XUILogicManager.h"

#include "game/channel/AndroidChannels.h"
#include "game/model/chat/ChatRecords.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/QualityColor.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/world/XWorld.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLColor.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XUILogicManager* XUILogicManager::sharedManger() {
    // Made at the first call and never deleted, so the pointer stays valid until the program ends.
    static auto* manager = new XUILogicManager;
    return manager;
}

// ---------------------------------------------------------------- levels

static int playerLevel() {
    // Without a profile the level is 0, which fails a gate that needs 1 or more.
    XCUserProfile* profile = XUILogicManager::getUserFast();
    return profile ? profile->getLevel() : 0;
}

// True if the player has reached the level of this feature; with the flag, a refusal is also
// shown. Debug builds of the configuration pass before any level is read.
bool XUILogicManager::checkCanClick(Type type, bool flag) {
    if (XGameConfig::sharedConfig()->isDebug()) return true;
    // Holds getters rather than levels, so that the number is fetched from the definition in force
    // when it is needed.
    static constexpr struct {
        Type type;
        int (XCGPublicDefinition::*level)() const;
    } features[] = {
        {PackageSearch, &XCGPublicDefinition::getType_package_search},
        {WorkshopExchange, &XCGPublicDefinition::getType_workshop_exchanget},
        {World, &XCGPublicDefinition::getType_world},
        {Luoyang, &XCGPublicDefinition::getType_luoyang},
        {SilverMine, &XCGPublicDefinition::getType_yinkuang},
        {Legion, &XCGPublicDefinition::getType_alliance},
    };
    // Stays 0 for a type that is not in the table: it is refused, and the warning names no level.
    int needed = 0;
    for (const auto& feature : features) {
        if (feature.type != type) continue;
        needed = (XGlobalDefinition::sharedInstance()->getPublicDefinition()->*feature.level)();
        if (playerLevel() >= needed) return true;
    }
    if (flag) showLvLimitWarning(needed);
    return false;
}

void XUILogicManager::showLvLimitWarning(int level) {
    XLPostMessage(level ? XLLocal::localized_f("官府等级到达%d级，激活此功能", level)
                        : XLLocal::localized("官府等级不足，功能暂未激活"));
}

void XUILogicManager::showCtrl(XLUIViewController* panel) {
    static constexpr int workshopLevel = 16;
    if (!panel) return;
    // Only the workshop is gated here: at level 15 the warning appears instead of the panel, at 16
    // it opens.
    if (std::string_view(panel->getClassName()) == "XUIWorkshopController" && playerLevel() < workshopLevel)
        return showLvLimitWarning(workshopLevel);
    panel->showByDefaultAnim();
}

// ---------------------------------------------------------------- texts

std::string XUILogicManager::getNumString(int number) { return XLLabelNumber::int2strPerfect(number); }

// Part 0 of a status is its name, part 1 its colour, part 2 its English name.
static std::string statusPart(int status, int part) {
    const Array* all = XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getListFightingStatus();
    return textAt(objectAt<Array>(all, status), part);
}

std::string XUILogicManager::getStateName(int status, bool inEnglish) {
    // An empty part means an unknown status, whose number then goes into the text, as with the -1
    // of a row without a state.
    const std::string name = statusPart(status, inEnglish ? 2 : 0);
    return name.empty() ? XLLocal::localized_f("无此状态%d", status) : name;
}

Color3B XUILogicManager::getColor(int status) {
    const std::string color = statusPart(status, 1);
    // The colour is stored as hexadecimal text: "ff8000" becomes 16744448, which is split into
    // red, green and blue. Without one it is black, the default of Color3B.
    return color.empty() ? Color3B() : colorFromRGB(XLStringUtil::hexstr2int(color));
}

Color3B XUILogicManager::getHeroColor(const std::string& quality) { return qualityColor(quality); }

// Counts whole characters, where size() would count bytes, several for one Chinese character in
// UTF-8.
int XUILogicManager::getStringCount(const std::string& text) {
    return static_cast<int>(XLStringUtil::splitToOneWord(text).size());
}

int XUILogicManager::getStringWidth(const std::string& text) {
    float width = 0;
    // Nodes that are not labels add nothing. The fraction is dropped only from the sum, so two
    // labels of 10.6 give 21, not 20.
    for (Ref* each : *XLCoreNodesSupport::sharedSupport()->createNodes(text, 20)) {
        if (auto* label = as<XLLabelTTF>(each)) width += label->getContentSize().width;
    }
    return static_cast<int>(width);
}

// ---------------------------------------------------------------- input

XLTextFieldTTF* XUILogicManager::getTextFieldFast(Node* node, const std::string& placeholder, float fontSize) {
    if (!node) return nullptr;
    // As large as the node and anchored at its lower left corner, the field covers the node
    // exactly. The node owns it from addChild on.
    auto* field = XLTextFieldTTF::create(placeholder, node->getContentSize(), AlignX::Left, fontSize);
    field->setAlignment(AlignX::Left, AlignY::Center);
    field->setAnchorPoint(XL_LEFT_BOTTOM);
    node->addChild(field);
    return field;
}

static constexpr const char* hiddenWord = "***";

// Runs the replacement and looks for its mask, so that both functions depend on one list of words.
// A hit also tells the player, so callers need not.
bool XUILogicManager::containsInvalidStr(const std::string& text) {
    if (getReplacedInvalidStr(text).find(hiddenWord) == std::string::npos) return false;
    XLPostMessage(XLLocal::localized("输入内容不符合规范"));
    return true;
}

std::string XUILogicManager::getReplacedInvalidStr(const std::string& text) {
    // The filter works on one channel only; on the others the text comes back unchanged.
    if (!XChannelYiDongUtil::sharedUtil()->isThisChannel()) return text;
    std::string clean = text;
    for (const char* word : {"钓鱼岛", "尖阁列岛"}) clean = XLStringUtil::replace(clean, XLLocal::localized(word), hiddenWord);
    return clean;
}

// ---------------------------------------------------------------- pictures

XLGraph* XUILogicManager::getKingGraph(int icon) {
    // The 0 is part of the name, not padding: icon 7 gives "rtou_07.png", icon 12 "rtou_012.png".
    return XIconCreator::getDefault()->getGraph(XLStringUtil::format("rtou_0%d.png", icon));
}

// Picks by the country numbers of the server's definition. The pictures must be passed in the
// order shu, wei, wu.
static XLGraph* countryPicture(int country, int shu, int wei, int wu) {
    const XCGCountryDefinition* numbers = XGlobalDefinition::sharedInstance()->getCountryDefinition();
    const int picture = country == numbers->getCountryShu()   ? shu
                        : country == numbers->getCountryWei() ? wei
                        : country == numbers->getCountryWu()  ? wu
                                                              : 0;
    // Another country, such as the -1 of a row without one, gives an empty graph instead of null,
    // so it can be added without a test.
    return picture ? commonPicture(picture) : XLGraph::create();
}

XLGraph* XUILogicManager::getContryGraph(int country) { return countryPicture(country, 323, 322, 321); }

XLGraph* XUILogicManager::getContryGraphEmpty(int country) { return countryPicture(country, 650, 652, 655); }

XLGraph* XUILogicManager::getContryBadge(int country) { return countryPicture(country, 773, 772, 771); }

CharMapLabel* XUILogicManager::getAtlasLabel(int number) {
    // The picture's characters are 16 by 22 and start at '0', so the number should not be
    // negative.
    return XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createLabelAtlas(std::to_string(number), "ui_shuzi.png", 16, 22, '0');
}

// ---------------------------------------------------------------- visits

XNodePersonalMine_userNode* XUILogicManager::getXNodePersonalMine_userNode() const {
    // Null when there is no badge or it is of another type.
    return as<XNodePersonalMine_userNode>(XWorld::sharedWorld()->getMineOwner());
}

void XUILogicManager::setXNodePersonalMine_userNode(XNodePersonalMine_userNode* badge) {
    XWorld::sharedWorld()->setMineOwner(badge);
}

XNodePlant_userNode* XUILogicManager::getXNodePlant_userNode() const {
    return as<XNodePlant_userNode>(XWorld::sharedWorld()->getFarmOwner());
}

void XUILogicManager::setXNodePlant_userNode(XNodePlant_userNode* badge) { XWorld::sharedWorld()->setFarmOwner(badge); }

// ---------------------------------------------------------------- the rest

void XUILogicManager::getSortChats(Array* chats) {
    if (!chats) return;
    // Anything that is not a chat counts as time 0 and moves to the front, as the order is oldest
    // first.
    auto sendTime = [](Ref* chat) { return as<XCPChat>(chat) ? as<XCPChat>(chat)->getSendTime() : 0; };
    // True for equal times too, which keeps the order of chats that were sent at once.
    XLArrayUtil::sort(chats, [&](Ref* a, Ref* b) { return sendTime(a) <= sendTime(b); });
}

// Can be null, so test it before use.
XCUserProfile* XUILogicManager::getUserFast() { return XUserProfileManager::sharedManager()->getUserProfile(); }

// Null and objects that are not nodes give the invalid tag.
int XUILogicManager::getTagFromObj(Ref* node) { return as<Node>(node) ? as<Node>(node)->getTag() : Node::invalidTag; }
