#include "game/ui/pvp/XUIKingTopInfoCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/ranking/FirstStrike.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIKingBottom)
XL_REGISTER(XUIKingTopInfoCtrl)
XL_WINDOW(XUIKingTopInfoCtrl, XCAsObject*)

namespace {

// clang-format off
enum Tag : int {
    Name, Country, Title, Lord, State, Description, Coin, Crop, Soldiers, Prestige, Exploits, Gold,
    DescriptionField = 20, FirstStrike = 30,
};
// clang-format on
constexpr const char* noDescription = "这个家伙很懒，什么也没留下";

std::string nameAndLevel(const std::string& name, int level) { return XLLocal::localized_f("%s(%d级)", name.c_str(), level); }

std::string stock(int amount, int limit) {
    return XUILogicManager::getNumString(amount) + "/" + XUILogicManager::getNumString(limit);
}

void hideTagged(Node* card, Tag tag) {
    if (Node* label = card->getChildByTag(tag)) label->setVisible(false);
}

}  // namespace

bool XUIKingTopInfoCtrl::init(XCAsObject* answer) {
    if (!XLUIViewController::init()) return false;
    // An answer that names nobody gives an empty card, not the player's own.
    if (answer) setDataObj(answer->getPropertyAsObj("userInfo") ? answer->getPropertyAsObj("userInfo") : XCAsObject::create());
    setTitle(XLLocal::localized("玩家信息"));
    return true;
}

XUIKingTopInfoCtrl::~XUIKingTopInfoCtrl() {
    if (_descriptionField) _descriptionField->setDelegate(nullptr);
}

void XUIKingTopInfoCtrl::viewDidLoad() {
    XLUIViewController::viewDidLoad();
    if (!getXuiNode()) return;
    hideTagged(getXuiNode(), Country);
    if (getDataObj()) return showOther(*getDataObj());
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    showSelf(*profile);
    addDescriptionField(profile->getDescription());
    askForRecords();
}

// ---------------------------------------------------------------- who he is

void XUIKingTopInfoCtrl::showOther(const XCAsObject& lord) {
    const auto textOf = [&](const char* key, const char* fallback) {
        return lord.getPropertyStr(key) ? lord.getPropertyStdStr(key) : XLLocal::localized(fallback);
    };
    XLNode* card = getXuiNode();
    card->tsetString(Name, nameAndLevel(textOf("name", "无"), lord.getPropertyInt("level")));
    card->tsetString(Title, textOf("title", "无"));
    card->tsetString(Lord, textOf("lordName", "无"));
    card->tsetString(Description, textOf("description", noDescription));
    card->tsetString(Coin, stock(lord.getPropertyInt("coin"), lord.getPropertyInt("attrMaxCoin")));
    card->tsetString(Crop, stock(lord.getPropertyInt("crop"), lord.getPropertyInt("attrMaxCrop")));
    if (Ref* first = lord.getProperty("first")) showFirstStrike(card, asFloat(first), lord.getPropertyInt("firstStrikeVipAdd"));
    else card->tsetString(FirstStrike, "0");
    showVipBadge(card, lord.getPropertyInt("玩家的vip状态"));
    showState(asInt(lord.getProperty("status")));
    showHead(lord.getPropertyInt("icon"));
}

void XUIKingTopInfoCtrl::showSelf(const XCUserProfile& profile) {
    static constexpr int trialVip = 0;
    XLNode* card = getXuiNode();
    const XCItemSpec* title = XCItemSpecManager::sharedManager()->getItemForID(profile.getTitleId());
    card->tsetString(Name, nameAndLevel(profile.getName(), profile.getLevel()));
    card->tsetString(Title, title ? title->getName() : XLLocal::localized("无"));
    card->tsetString(Lord, profile.getLordName().empty() ? XLLocal::localized("无") : profile.getLordName());
    card->tsetString(Coin, stock(profile.getCoin(), profile.getAttrMaxCoin()));
    card->tsetString(Crop, stock(profile.getCrop(), profile.getAttrMaxCrop()));
    card->tsetString(Soldiers, stock(profile.getSoldier(), profile.getSoldierMax()));
    card->tsetString(Prestige, XUILogicManager::getNumString(profile.getPrestige()));
    card->tsetString(Exploits, XUILogicManager::getNumString(profile.getExploits()));
    card->tsetString(Gold, XUILogicManager::getNumString(profile.getGold()));
    showFirstStrike(card, profile.getFirstStrike(), profile.getFirstStrikeVipAdd());
    if (profile.getVipLevel() == 0) {
        if (profile.getIsNewHandVip() || profile.getIsNewHandExtend()) showVipBadge(card, trialVip);
    } else if (profile.getIsVipAlive()) {
        showVipLevel(card, profile.getVipShowLevel() % 100);
    }
    showState(profile.getPkValue());
    showHead(profile.getIcon());
}

void XUIKingTopInfoCtrl::showState(int status) {
    getXuiNode()->tsetString(State, XUILogicManager::getStateName(status), XUILogicManager::getColor(status));
}

void XUIKingTopInfoCtrl::showHead(int icon) {
    XLGraph* head = XUILogicManager::getKingGraph(icon);
    head->setPosition(203, 343);
    getXuiNode()->addChild(head);
}

// ---------------------------------------------------------------- what he says of himself

void XUIKingTopInfoCtrl::addDescriptionField(const std::string& description) {
    hideTagged(getXuiNode(), Description);
    _descriptionField =
        XUILogicManager::getTextFieldFast(getXuiNode()->getChildByTag(DescriptionField), XLLocal::localized(noDescription), 20);
    if (!_descriptionField) return;
    _descriptionField->setString(description);
    _descriptionField->setDelegate(this);
}

bool XUIKingTopInfoCtrl::onTextFieldDetachWithIME(TextField* field) {
    const std::string text = field->getString();
    if (XUILogicManager::containsInvalidStr(text)) {
        field->setString(XUILogicManager::getReplacedInvalidStr(text));
    } else if (XUILogicManager::getUserFast()) {  // the keyboard also goes when he is led back to the cover
        auto* action = XActionDefault::create<XCRUpdateDescription>();
        action->request()->setDescription(text);
        action->send();
    }
    return false;
}

// ---------------------------------------------------------------- his fights

void XUIKingTopInfoCtrl::askForRecords() {
    _conquestBar = XUIKingBottom::create();
    if (!_conquestBar) return;
    getXuiNode()->addChild(_conquestBar.get());
    XActionDefault* action = XActionDefault::create("UpdatePVPRecordAction");
    action->startWaiting(_conquestBar.get());
    action->send(this, &XUIKingTopInfoCtrl::handleS2);
}

void XUIKingTopInfoCtrl::handleS2(XActionDefault* records) {
    if (_conquestBar && records->getData()) _conquestBar->showRecords(records->getData()->getPropertyArray("天下战斗记录"));
}

void XUIKingBottom::showRecords(Array* records) {
    static constexpr Size line{560, 20};
    static constexpr int won = 1;
    Vec2 corner{165, 216};
    for (const auto* record : objectsOf<XCAsObject>(records)) {
        if (corner.y < line.height) return;
        XLLabelTTF* label = XLLabelTTF::create(record->getPropertyStdStr("描述"), line, 20.0f, AlignX::Left, AlignY::Center);
        label->fitInto(line);
        label->setColor(record->getPropertyInt("结果") == won ? 0x00FF00 : 0xFF0000);
        label->setAnchorPoint(XL_LEFT_TOP);
        label->setPosition(corner);
        addChild(label);
        corner.y -= line.height;
    }
}
