#pragma once

#include "service/model/XCItemSpec.h"
#include "xlib/sqlite/SQLiteStatement.h"

// The specifications as rows of a local database, so that the server's file has to be read only once. It is opened for one
// store or one load.
class XCDbAssitant {
public:
    static constexpr char dbItemAttributeSplit = '`';  // stands between the attributes of a row

    static std::string fileNameForMD5(const std::string& md5) { return "item" + md5 + ".db"; }
    // Whether there is a database of this file with specifications in it, and an undamaged one.
    static bool canRead(const std::string& md5);
    // Opens the database of the file that was stored last.
    void init();
    void openNew(const std::string& path);
    // What its file holds, or would hold.
    std::string getFileContent() const;

    void BeginTransaction() { _query.BeginTransaction(); }
    // False when nothing of the transaction has reached the file.
    bool CommitTransaction() { return _query.CommitTransaction(); }

    // Begins anew, without rows. Only then they can be added.
    void updateDataBase();
    void insertGroup(const std::string& groupId, const std::string& parentId, const std::string& child);
    void insertItem(const std::string& itemId, const std::string& groupId, const std::string& itemAttrs);

    // Joined by commas; empty for a group that has none.
    std::string getChildGroupsByID(const std::string& groupId);
    // In the order of the file, without those whose class is unknown here.
    Array* getAllItems() { return readItems(nullptr, nullptr); }
    Array* getItemsForGroupID(const std::string& groupId) { return readItems(nullptr, &groupId); }
    // The last one of this id; in any group when that is empty.
    XCItemSpec* getItemSpecForItemID(const std::string& itemId, const std::string& groupId);

private:
    Array* readItems(const std::string* itemId, const std::string* groupId);

    XLSqlite::SQLiteDatabase _database;
    XLSqlite::SQLiteStatement _query{&_database}, _newGroup{&_database}, _newItem{&_database};
};
