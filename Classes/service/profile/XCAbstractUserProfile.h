#pragma once

#include "service/profile/XCItemsCollection.h"

// A player: his numbers, and the collections of what he owns. It tells its listeners "items_loaded" when the items are there, or
// "items_loaded_error".
class XCAbstractUserProfile : public XCModelBase {
    XL_CLASS(XCAbstractUserProfile, XCModelBase)
    XL_FIELD(int, Level)
    XL_FIELD(int, Coin)
    XL_FIELD(int, Money)
    XL_FIELD(bool, IsOwner)  // whether this is who plays here
    XL_FIELD(int, Experience)
    XL_COLLECTION(OwnedItems)

    bool init() override;

    // Takes over the answer to the login.
    void updateUserData(XCAsObject* data);
    // Loads all collections from the server.
    void updateUserItems();
    // Never touches the collections: they change item by item.
    void parseFromObject(Ref* source, const std::set<std::string>* exclude = nullptr) override;

protected:
    // Called by the init of the game's profile, when all its collections are made. That class adds its own ones.
    virtual void createItemCollection();
    // Takes charge of the collection that this property holds.
    void addCollection(const char* propertyName, const char* itemClass);

private:
    void updateUserItemsSuccessed(XCZazaCloudEvent* event);
    void updateUserItemsFailed(XCZazaCloudEvent* event);
    void tell(const char* type, const std::string& message = {});

    std::vector<RefPtr<XCItemsCollection>> _collections;
    int _loadedCount = 0;
};
