/*
 * Holds the client's own state for the player and derives the order of the campaign from the item
 * specifications. Each troop or instance names its successor; the links are followed from a fixed
 * first id and kept in a dictionary, from which places and maps are then looked up. A query made
 * while the specifications are still absent gives -1 or null, and the next one builds the chain
 * anew.
 */
#include "game/model/user/XCustomProfile.h"

#include "game/model/battle/InstanceRecords.h"
#include "service/item/XCItemSpecManager.h"

XL_REGISTER(XCustomProfile)

template <class T>
static T* specification(const std::string& id) {
    // An empty id marks the end of a chain; a specification of another class than T gives null as
    // well.
    return id.empty() ? nullptr : as<T>(XCItemSpecManager::sharedManager()->getItemForID(id));
}

// Follows the links to the last one, or to one that leads back.
template <class T>
static Dictionary* chain(T* link, std::string (T::*next)() const) {
    Dictionary* links = Dictionary::create();
    // The test comes before the insertion, so links that run in a circle still end: A, B, C with C
    // leading back to A gives A, B, C.
    while (link && !links->objectForKey(link->getId())) {
        links->setObject(link, link->getId());
        link = specification<T>((link->*next)());
    }
    return links;
}

// Relies on the entries keeping their order of insertion: in a chain A, B, C the id C gives 2.
static int indexOf(const std::string& id, const Dictionary* links) {
    auto found = std::find_if(links->begin(), links->end(), [&](const auto& link) { return link.key == id; });
    return found == links->end() ? -1 : static_cast<int>(std::distance(links->begin(), found));
}

bool XCustomProfile::init() {
    setShopEquips(XCItemsCollection::create());
    setWatchBattle(true);
    return true;
}

XCITroop* XCustomProfile::getFirstTroop() const { return specification<XCITroop>("Troop-1"); }

XCIInstance* XCustomProfile::getFirstInstance() const { return specification<XCIInstance>("Instance-1"); }

XCITroop* XCustomProfile::getNextTroop(const XCITroop* troop) const {
    return troop ? specification<XCITroop>(troop->getNextTroop()) : nullptr;
}

// An empty chain is sought again: the specifications may not have been there yet.
const Dictionary* XCustomProfile::troops() {
    if (!_troops || _troops->empty()) _troops = chain(getFirstTroop(), &XCITroop::getNextTroop);
    return _troops;
}

const Dictionary* XCustomProfile::instances() {
    if (!_instances || _instances->empty()) _instances = chain(getFirstInstance(), &XCIInstance::getNextInstance);
    return _instances;
}

int XCustomProfile::getITroopIndex(const std::string& troopId) { return indexOf(troopId, troops()); }

int XCustomProfile::getITroopIndex(const XCITroop* troop) { return troop ? getITroopIndex(troop->getId()) : -1; }

int XCustomProfile::getIInstanceIndex(const std::string& instanceId) { return indexOf(instanceId, instances()); }

XCIInstance* XCustomProfile::getIInstanceByLevel(int map) {
    for (const auto& link : *instances())
        if (auto* instance = as<XCIInstance>(link.object); instance->getMap() == map) return instance;
    return nullptr;
}

void XCustomProfile::getIInstance(int map, XCIInstance** previous, XCIInstance** current, XCIInstance** next) {
    XCIInstance* instance = getIInstanceByLevel(map);
    // Written even when null, so the caller learns that no instance has the map. The other two are
    // then left untouched and need a value beforehand.
    if (current) *current = instance;
    if (!instance) return;
    // The neighbours come from the instance's own links, not from the chain; an id without a
    // specification writes null.
    if (previous && !instance->getLastInstance().empty()) *previous = specification<XCIInstance>(instance->getLastInstance());
    if (next && !instance->getNextInstance().empty()) *next = specification<XCIInstance>(instance->getNextInstance());
}
