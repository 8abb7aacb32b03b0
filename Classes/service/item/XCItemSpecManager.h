#pragma once

#include "service/model/XCItemSpec.h"

// All specifications of the game, read from the local database when the first one is asked for.
class XCItemSpecManager : public Ref {
public:
    static XCItemSpecManager* sharedManager();
    // After a new file was stored: the next call of sharedManager reads again. Only specifications that somebody holds stay
    // alive.
    static void purgeSharedTextureCache();

    bool init();

    // Null for an unknown id.
    XCItemSpec* getItemForID(const std::string& id) const { return _items->at<XCItemSpec>(id); }
    // In the order of the file; null for an unknown group.
    Array* getItemsForGroupID(const std::string& groupId) const { return _groups->at<Array>(groupId); }

private:
    void loadToCache();
    Array* getGroupWithGroupID(const std::string& groupId);

    RefPtr<Dictionary> _items, _groups;
};
