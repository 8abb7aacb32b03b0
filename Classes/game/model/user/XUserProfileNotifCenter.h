#pragma once

#include "game/model/user/XUserProfileNotif.h"
#include "xlib/layout/XLXUIReader.h"

#include <functional>
#include <initializer_list>
#include <unordered_map>
#include <vector>

// Tells screens what an answer has changed, within 0.1 s and after all of it is in the profile. Names are those of the profile's
// attributes and collections, "lordName" or "pHeros".
//
//     center->addNodeObserver(this, &XUIChatController::chatObserverNotif, "pChats");   // for every single change
//     center->addListObserver(this, &XNodeTaskMain::refreshTableView, {"pTasks"});      // once, however much has changed
//     center->addValueObserver(this, groupMoneyOfPlayer, &XUIMyGroupBase::refreshUI);   // when that gives another value
//
// Windows and pages need none of it for what they show of the player: their bases call profileChanged.
class XUserProfileNotifCenter : public Ref, public XLXUIReaderBinderProtocol {
public:
    static XUserProfileNotifCenter* sharedCenter() { return shared<XUserProfileNotifCenter>(); }
    virtual bool init();

    // Further names: new settings from the server, an error after which it may have acted all the same, and anything at all of
    // what there is to hear of.
    static constexpr const char *newSettings = "newSettings", *lostAnswer = "lostAnswer", *anyChange = "*";
    void postEvent(const std::string& name);

    template <class T>
    using Member = void (std::type_identity_t<T>::*)(XUserProfileNotif*);

    // Keeps the target alive until it is removed or the player leaves the game. Who is added twice is called twice.
    template <class T>
    void addObserver(T* target, Member<T> member, const std::string& name, Ref* userData = nullptr) {
        if (target && member) add(target, true, name, userData, [=](XUserProfileNotif* notif) { (target->*member)(notif); });
    }
    // Ends by itself with its node, and does not keep it.
    template <class T>
    void addNodeObserver(T* node, Member<T> member, const std::string& name, Ref* userData = nullptr) {
        if (node && member) add(node, false, name, userData, [=](XUserProfileNotif* notif) { (node->*member)(notif); });
    }
    // The same, but called once after all others, when anything of these names has changed.
    template <class T>
    void addListObserver(T* node, void (std::type_identity_t<T>::*member)(), std::initializer_list<std::string> names) {
        if (node && member) addLate(node, names, [=](XUserProfileNotif*) { (node->*member)(); });
    }
    // The same, but called only when what the function gives is no longer what it was.
    template <class T>
    void addValueObserver(T* node, auto value, void (std::type_identity_t<T>::*member)()) {
        addLate(node, {anyChange}, [=, known = value()](XUserProfileNotif*) mutable {
            const auto now = value();
            if (std::exchange(known, now) != now) (node->*member)();
        });
    }
    void removeObserver(Ref* target);
    // Drops what has not been told yet, too.
    void removeALLObserver();

    // Writes the values into the profile.
    virtual void parseAndPostWithUserProfile(XCUserProfile* profile, XCAsObject* values);
    virtual void postItemsCollectionChanged(XCUserProfile* profile, const std::string& name, XCItemsCollection* collection,
                                            XCOwnedItem* item, int operation);

    // What a layout binds a label to: "u.gold" or "gold" follows an attribute, "g.heroDefinition.trainTimeSpace" a setting.
    // "tip.…" makes a button of it that opens a tip.
    void bindUserProfileAttToNode(const std::string& key, Node* node) override;
    void setTipBinder(std::function<void(const std::string& key, Node* node)> binder) { _tipBinder = std::move(binder); }
    // Only labels show anything.
    virtual void defaultBindSetValue(Node* node, Ref* value, const std::string& name);

private:
    using Call = std::function<void(XUserProfileNotif*)>;
    struct Observer;

    void add(Ref* target, bool keep, const std::string& name, Ref* userData, Call call);
    void addLate(Ref* target, std::initializer_list<std::string> names, Call call);
    void post(XUserProfileNotif* notif, XCUserProfile* profile, const std::string& name);
    void postNotif(XUserProfileNotif* notif);
    void tellObserversOf(const std::string& name, XUserProfileNotif* notif);
    void tick(float);
    void forgetEndedObservers();

    std::unordered_map<std::string, std::vector<RefPtr<Observer>>> _observers;
    std::vector<RefPtr<XUserProfileNotif>> _pending;
    std::vector<RefPtr<Observer>> _late;  // to be called when this tick has told everything else
    std::function<void(const std::string&, Node*)> _tipBinder;
};
