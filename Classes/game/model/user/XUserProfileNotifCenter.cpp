/*
 * Collects changes of the player's state and hands them out from a tick every 0.1 s, which sleeps
 * while there is nothing to tell. Posting only puts a notification into _pending and wakes the
 * tick. The tick calls the ordinary observers for each notification, then the late ones once each,
 * and then drops those whose target has ended. Observers are filed by name with the first letter
 * lowered; posted names are looked up as they are.
 */
#include "game/model/user/XUserProfileNotifCenter.h"

#include "engine/text/Label.h"
#include "engine/time/Scheduler.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelTTF.h"

#include <cctype>

namespace {

constexpr float tickSeconds = 0.1f;

// "PHeros" becomes "pHeros". The cast is needed because tolower is undefined for a negative char,
// such as a byte of UTF-8.
std::string firstLetterLowered(std::string name) {
    if (!name.empty()) name[0] = static_cast<char>(std::tolower(static_cast<unsigned char>(name[0])));
    return name;
}

}  // namespace

// One registration. A late one stands in the lists of several names at once, so its flags and its
// target hold for all of them, and for the copies that a running tick walks through.
struct XUserProfileNotifCenter::Observer : Ref {
    WeakPtr<Ref> target;  // empty when the observer has ended
    RefPtr<Ref> kept;     // the target, if it is kept alive
    WeakPtr<Ref> userData;
    RefPtr<Ref> keptData;  // the user data, unless it is the target itself
    Call call;
    bool isLate = false, isDue = false;

    void tell(XUserProfileNotif* notif) {
        // The call holds a plain pointer to the target, so this reference keeps the target alive
        // even if it is let go during the call.
        if (RefPtr<Ref> alive = target.get()) call(notif);
    }
};

bool XUserProfileNotifCenter::init() {
    Scheduler::get().schedule(this, &XUserProfileNotifCenter::tick, tickSeconds, Scheduler::forever, 0, true);
    return true;
}

// ---------------------------------------------------------------- observers

void XUserProfileNotifCenter::add(Ref* target, bool keep, const std::string& name, Ref* userData, Call call) {
    if (name.empty()) return;
    auto observer = RefPtr<Observer>::adopt(new Observer);
    observer->target = target;
    if (keep) observer->kept = target;
    observer->userData = userData;
    // A reference to the target here would keep alive a node that is meant to end by itself.
    if (userData != target) observer->keptData = userData;
    observer->call = std::move(call);
    _observers[firstLetterLowered(name)].push_back(observer);
}

void XUserProfileNotifCenter::addLate(Ref* target, std::initializer_list<std::string> names, Call call) {
    auto observer = RefPtr<Observer>::adopt(new Observer);
    observer->target = target;
    observer->call = std::move(call);
    observer->isLate = true;
    for (const std::string& name : names) _observers[firstLetterLowered(name)].push_back(observer);
}

// Clears only the weak target, so nothing dies inside the loop, and a running tick passes the
// observer over even where it walks a copy.
void XUserProfileNotifCenter::removeObserver(Ref* target) {
    for (auto& [name, observers] : _observers)
        for (const auto& observer : observers)
            if (observer->target.get() == target) observer->target = nullptr;
    forgetEndedObservers();
}

// Both members are emptied first and what they held dies at the end, so a destructor that calls
// back finds no lists to disturb. Late observers already queued have lost their target and are
// passed over.
void XUserProfileNotifCenter::removeALLObserver() {
    const auto pending = std::exchange(_pending, {});
    const auto all = std::exchange(_observers, {});
    for (const auto& [name, observers] : all)
        for (const auto& observer : observers) observer->target = nullptr;
    Scheduler::get().pauseTarget(this);
}

void XUserProfileNotifCenter::forgetEndedObservers() {
    // They die last: a target that only its observer kept may turn to us again.
    std::vector<RefPtr<Observer>> ended;
    for (auto entry = _observers.begin(); entry != _observers.end();) {
        std::erase_if(entry->second, [&](const auto& observer) {
            if (observer->target.get()) return false;
            ended.push_back(observer);
            return true;
        });
        entry = entry->second.empty() ? _observers.erase(entry) : std::next(entry);
    }
}

// ---------------------------------------------------------------- notifications

void XUserProfileNotifCenter::parseAndPostWithUserProfile(XCUserProfile* profile, XCAsObject* values) {
    for (const auto& [name, value] : *values->getDict()) {
        Ref* old = profile->getProperty(name);
        if (as<XCItemsCollection>(old)) continue;  // they change item by item
        auto* notif = XUserProfileAttNotif::create();
        notif->setValueOld(old);
        notif->setValueNew(value);
        // This only queues: observers run in a later tick and then find all the values written.
        // The old value has to be read before setProperty replaces it.
        post(notif, profile, name);
        profile->setProperty(name, value);
    }
}

void XUserProfileNotifCenter::postItemsCollectionChanged(XCUserProfile* profile, const std::string& name,
                                                         XCItemsCollection* collection, XCOwnedItem* item, int operation) {
    auto* notif = XUserProfileItemsNotif::create();
    notif->setItems(collection);
    notif->setItem(item);
    notif->setOperation(operation);
    post(notif, profile, name);
}

void XUserProfileNotifCenter::postEvent(const std::string& name) {
    // Before the login the notification carries a null profile.
    post(make<XUserProfileNotif>(), XUserProfileManager::sharedManager()->getUserProfile(), name);
}

void XUserProfileNotifCenter::post(XUserProfileNotif* notif, XCUserProfile* profile, const std::string& name) {
    notif->setUserProfile(profile);
    notif->setName(name);
    _pending.emplace_back(notif);
    Scheduler::get().resumeTarget(this);
}

void XUserProfileNotifCenter::postNotif(XUserProfileNotif* notif) {
    tellObserversOf(notif->getName(), notif);
    tellObserversOf(anyChange, notif);
}

void XUserProfileNotifCenter::tellObserversOf(const std::string& name, XUserProfileNotif* notif) {
    auto found = _observers.find(name);
    if (found == _observers.end()) return;
    // A copy: panels open and close while they are told.
    for (const auto& observer : std::vector(found->second)) {
        if (!observer->isLate) {
            // The observers share one notification, so the user data in it holds only for the
            // length of this call.
            notif->setUserData(observer->userData.get());
            observer->tell(notif);
        } else if (!std::exchange(observer->isDue, true)) {
            // With three changed items the first sets isDue and queues the observer; the other two
            // find it set.
            _late.push_back(observer);
        }
    }
}

void XUserProfileNotifCenter::tick(float) {
    // What observers cause to be posted comes with the next tick.
    for (const auto& notif : std::exchange(_pending, {})) postNotif(notif);
    for (const auto& observer : std::exchange(_late, {})) {
        observer->isDue = false;
        // Null, because one call may stand for many changes.
        observer->tell(nullptr);
    }
    forgetEndedObservers();
    // Stays awake if an observer has posted something meanwhile.
    if (_pending.empty()) Scheduler::get().pauseTarget(this);
}

// ---------------------------------------------------------------- layouts

void XUserProfileNotifCenter::bindUserProfileAttToNode(const std::string& key, Node* node) {
    if (key.empty() || !node) return;
    if (key.starts_with("tip.")) {
        // The binder gets the whole key with its prefix; without a binder nothing is bound.
        if (_tipBinder) _tipBinder(key, node);
        return;
    }
    if (key.starts_with("g.")) {
        auto show = [this, node, path = firstLetterLowered(key.substr(2))] {
            defaultBindSetValue(node, XGlobalDefinition::sharedInstance()->getProperty(path), path);
        };
        add(node, false, newSettings, nullptr, [show](XUserProfileNotif*) { show(); });
        return show();
    }
    const std::string name = firstLetterLowered(key.starts_with("u.") ? key.substr(2) : key);
    // The profile's value and not the one that was sent: a fraction may arrive as a whole number.
    auto show = [this, node, name](const XCUserProfile* profile) {
        if (profile) defaultBindSetValue(node, profile->getProperty(name), name);
    };
    add(node, false, name, nullptr, [show](XUserProfileNotif* notif) { show(notif->getUserProfile()); });
    // Shows the present value at once. Before the login there is none, and the label waits for the
    // next change of the attribute.
    show(XUserProfileManager::sharedManager()->getUserProfile());
}

// What the VIP level adds to the first strike is shown apart.
static void showOwnFirstStrike(Label* label, float value) {
    // With a first strike of 12.5 and a bonus of 2 the format gets 10.5 and 2, in yellow, and the
    // value passed in is not used. Without a bonus that value is shown, and white is set again
    // because the label may still be yellow.
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    const int bonus = profile ? profile->getFirstStrikeVipAdd() : 0;
    if (bonus < 1) {
        label->setString(XLStringUtil::format("%.2f", value));
        label->setColor(Color3B{255, 255, 255});
    } else {
        label->setString(XLLocal::localized_f("%.2f+%d↑", profile->getFirstStrike() - static_cast<float>(bonus), bonus));
        label->setColor(Color3B{255, 255, 0});
    }
}

static void showFraction(Label* label, float value, const std::string& name) {
    if (name == "firstStrike") return showOwnFirstStrike(label, value);
    if (name == "xuanBi") return label->setString(XLStringUtil::format("%.0f", value));
    label->setString(XLStringUtil::format("%.2f", value));
    label->setColor(Color3B{255, 255, 255});
}

// A null value leaves the label as it was, while a value of a kind not listed here shows "not
// found.". The name matters for fractions only, where it picks the format.
void XUserProfileNotifCenter::defaultBindSetValue(Node* node, Ref* value, const std::string& name) {
    auto* label = as<Label>(node);
    if (!label || !value) return;
    if (auto* text = as<String>(value)) label->setString(text->getText());
    else if (auto* number = as<NumberBox<int>>(value)) label->setString(XLLabelNumber::int2strPerfect(number->getValue()));
    else if (auto* fraction = as<NumberBox<float>>(value)) showFraction(label, fraction->getValue(), name);
    else if (auto* large = as<NumberBox<long long>>(value)) label->setString(std::to_string(large->getValue()));
    else if (auto* flag = as<NumberBox<bool>>(value)) label->setString(flag->getValue() ? "true" : "false");
    else label->setString("not found.");
}
