#pragma once

#include "game/model/user/XUserProfileNotif.h"
#include "game/ui/common/control/StatusMenu.h"
#include "game/ui/common/control/XWq3MainButton.h"
#include "game/ui/common/time/XCountdown.h"
#include "xlib/node/XLNode.h"
#include "xlib/widget/XLGraph.h"

class XChatLayer;

// What lies over every map: who the player is, what waits for him, and the way into every feature. A toolbar adds it;
// other screens reach it through XUILogicManager::getMenuStatus().
class XMenuStatus : public XLNode, public StatusMenu {
    XL_CLASS(XMenuStatus, XLNode)
    bool init() override;

    // The mail button on the screen, whose light tells of new mail. Null when there is none.
    static XWq3MainButton* getSMail() { return _mailOnScreen.get(); }

    // The lord's head in the corner.
    void showHead(int icon) override;

    // --- For the toolbars of the maps
    // Whether there is a way back to the city in place of that to the world (top) or to the campaign (bottom).
    virtual void setEnableCityTop(bool enable);
    virtual void setEnableCityBottom(bool enable);
    // For the maps of the legions, which bring their own buttons: only the chat's last lines stay.
    void reduce();
    // For a map on which there is nothing to be done about it.
    void hideMainTask();
    // For a map that has something of its own there. From its usual place, with y upwards.
    void shiftTicker(Vec2 offset);
    // For a map whose first row reaches up to the ticker's usual place. At the upper edge, if the menu on the right leaves it
    // room there, it lies between these, in points of the menus.
    static constexpr float tickerStart = 312, tickerEnd = 736;
    void raiseTicker();
    // For a map that has something of its own beside the chat's last lines. In points of the menus.
    void endChatAt(float right);
    // The same for one that has no menus below, where the lines may stand on the lower edge.
    void moveChatIntoCorner(Size corner);
    // At a corner or the middle of an edge, such as XL_HCENTER_TOP, and sized for the screen. The piece may be null.
    template <class Piece>
    Piece* addOverlay(Piece* piece, Vec2 place) {
        if (addInCorner(piece, place)) piece->setScale(getOverlayScale());
        return piece;
    }
    // The corners, each of which a map may hide. In the left ones the menu that flies out has the tag 1; the bottom one has the
    // tag 2 at its edge.
    XLNode* getMenuLeftTop() const { return _menuLeftTop; }
    XLNode* getMenuLeftBottom() const { return _menuLeftBottom; }
    XLNode* getMenuRightBottom() const { return _menuRightBottom; }
    XLNode* getMenuRightTop() const override { return _menuRightTop; }
    XL_VALUE(XLNode*, BattleNotice)
    XL_VALUE(XLNode*, HelpNotice)
    XL_VALUE(XLMenuItem*, AllianceWar)

    // --- Menus that fly out of their corner. Each stays as the player left it.
    virtual void setMenuLeftTopOpened(bool open, bool animated);
    virtual void setMenuLeftOpened(bool open, bool animated);
    virtual void setMenuRightBottomOpened(bool open, bool animated);
    virtual void resetMenuFlyState();
    XL_NODE(XLMenuItem, ButtonSwitchLeftTop)  // selected while its menu is closed
    XL_NODE(XLMenuItem, ButtonSwitchLeft)
    XL_NODE(XLMenuItem, ButtonSwitchRightBottom)
    XL_HANDLER(buttonLeftTopClicked)
    XL_HANDLER(buttonLeftBottomClicked)
    XL_HANDLER(buttonRightBottomClicked)

    // --- The player
    XL_NODE(XLMenuItem, KingHeadIcon)
    XL_NODE(XLLabelTTF, LabelTitle)
    XL_OPTIONAL_NODE(XLGraph, IconVip)
    XL_OPTIONAL_NODE(XLGraph, IconVipNum)
    XL_NODE(XLMenuItem, ButtonCertification)
    virtual void titleChange();
    virtual void contryChange();
    virtual void vipObserverNotif();
    XL_HANDLER(btnHeadClick)
    XL_HANDLER(buttonCertificationClick)

    // --- Double gold for new players
    XL_NODE(XLGraph, BtnNewRecharge1)
    XL_NODE(XLGraph, BtnNewRecharge2)
    XL_NODE(XLLabelTTF, LabelDl)

    // --- What waits
    XL_NODE(XWq3MainButton, MailNode)
    XL_NODE(XLGraph, GrahExclamation)
    XL_NODE(XLGraph, BtnMainTask)
    XL_NODE(XLGraph, GrahCharge)
    XL_NODE(XLGraph, RechargeRed)
    XL_NODE(XLGraph, ShopRed)
    void handleExclamation() override;
    virtual void handleCharge();
    virtual void mailsObserverNotif();
    void shopObserverNotif() override;
    virtual void rechargeObserverNotif();

    // --- The last lines of the chat. They go when nothing new comes for a while.
    XL_NODE(XLNode, ChatSmallNode)
    XL_NODE(Node, ChatNodeBgLayer)
    XL_NODE(XLMenuItem, ChatBtnLong)
    virtual void chatsObserverNotif(XUserProfileNotif* notif);
    virtual void updateChat(float);
    virtual void hideChatSmallNode(float);

    // --- The ways
    XL_NODE(XLMenuItem, ButtonCityTop)
    XL_NODE(XLMenuItem, ButtonCityBottom)
    XL_NODE(XLMenuItem, ButtonInstance)
    XL_NODE(XLMenuItem, ButtonWorld)
    XL_NODE(XLMenuItem, BtnFirstCharge)
    XL_NODE(XLMenuItem, BtnLogin)
    XL_NODE(XLMenuItem, BtnOnline)
    XL_NODE(XLMenuItem, BtnOnlineNew)
    XL_OPTIONAL_NODE(XLMenuItem, BtnEveryDay)
    XL_HANDLER(buttonCityClicked)
    XL_HANDLER(buttonInstanceClicked)
    XL_HANDLER(buttonWorldClick)
    virtual void btnAllianceWar(Ref* sender);
    XL_HANDLER(buttonHeroClicked)
    XL_HANDLER(buttonFormationClicked)
    XL_HANDLER(buttonStrengthenClicked)
    XL_HANDLER(buttonBackpackClicked)
    XL_HANDLER(buttonTaskClicked)
    XL_HANDLER(btnTaskClick)
    XL_HANDLER(buttonJTClick)
    XL_HANDLER(buttonTopClicked)
    XL_HANDLER(buttonShopClicked)
    XL_HANDLER(buttonPayClicked)
    XL_HANDLER(buttonFirstRechangeClick)
    XL_HANDLER(buttonLoginRewardClick)
    XL_HANDLER(buttonOnlineRewardClick)
    XL_HANDLER(buttonOnlineRewardNewClick)
    XL_HANDLER(buttonConfigClick)
    XL_HANDLER(btnChatClick)
    XL_HANDLER(btnOpenChatClick)
    XL_HANDLER(btnMailClick)
    virtual void showMail(Ref* sender);

    // --- Only layouts of the UC channel have these
    XL_OPTIONAL_NODE(XLGraph, GraphChannelUC)
    XL_OPTIONAL_NODE(XLMenuItem, ButtonExchangeUC)
    XL_OPTIONAL_HANDLER(buttonExchangeUCClicked)
    virtual void exchangeControllerHide(Ref* sender);

private:
    static void show(Node* node, bool visible);
    // Grows and shrinks, once however often it is asked for.
    static void pulse(Node* node, float scale);

    void addRightBottomButton();
    void addLeftBottomButton();
    void addLeftTopButton();
    void addRightTopButton();
    XLNode* addInCorner(XLNode* piece, Vec2 corner);
    static float getOverlayScale();
    XLNode* getPlayerPanel() const;
    void addChatLayer();
    void placeChatLines();
    void observeProfile();
    void showCertification();
    void hideChannelItems();

    void showOffer();
    void tickOffer(float);
    void showOfferTime();

    inline static WeakPtr<XWq3MainButton> _mailOnScreen;

    // Children of this node.
    XLNode *_menuLeftTop = nullptr, *_menuLeftBottom = nullptr, *_menuRightBottom = nullptr, *_menuRightTop = nullptr;
    XChatLayer* _chatLayer = nullptr;
    RefPtr<Array> _pendingChats;  // since the lines were last brought up to date
    XCountdown _offerRest;
    XLNode* _ticker = nullptr;
    bool _hidesMainTask = false;
};
