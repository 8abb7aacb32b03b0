#pragma once

#include "game/world/CoverScene.h"
#include "xlib/scene/XLScene.h"
#include "xlib/widget/XLMenuItem.h"

class XCZazaCloudEvent;
class XGetNameBindingService;
class XUICoverCtrl;

// The title. Every way out of the game leads here: it forgets who has played, fetches the list of servers, and then shows the
// panel on which the player logs in.
class XSceneCover : public XLScene, public CoverScene {
    XL_CLASS(XSceneCover, XLScene)
    bool init() override;
    void ready() override;
    void onEnterFinished() override;
    void showOldForm() override;
    void accountChanged() override;
    void loginFailed() override;
    void regionChanged() override;

    // Leads to the other region while the login server of this one is silent.
    XL_NODE(XLMenuItem, RegionBtn)
    XL_HANDLER(btnRegionClick)

    virtual void requestServerList();
    virtual void requestServerListRepeat(float);
    virtual void serverRequestSuccessed(XCZazaCloudEvent* event);
    virtual void serverRequestFailed(XCZazaCloudEvent* event);
    virtual void requestGetNameBind();
    virtual void requestGetNameSuccessed(XCZazaCloudEvent* event);
    virtual void requestGetNameFailed(XCZazaCloudEvent* event);

protected:
    // An answer may come when the player has another scene before him, even another cover. It is ignored.
    bool isCurrent() const;
    void removeWaiting();
    // The delegate, which may be null, takes the place of the panel's own login.
    void showGameLoginNode(Ref* target, ObjectSelector member);
    XUICoverCtrl* getCover() const { return _cover; }

private:
    void offerOtherRegion(float);

    RefPtr<Node> _waiting, _regionOffer;
    RefPtr<XGetNameBindingService> _nameRequest;
    WeakPtr<XUICoverCtrl> _cover;  // null until the servers are known
};
