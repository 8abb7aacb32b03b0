/*
 * Keeps groups and item specifications as rows of an SQLite database. To store, a caller goes
 * through openNew, BeginTransaction, updateDataBase, the inserts and CommitTransaction, and then
 * takes the bytes from getFileContent. To read, init opens the database named by the MD5 in the
 * settings, and XCItemsParser turns each row into an object. The reading methods share one
 * statement, so each frees it before it returns.
 */
#include "service/item/XCDbAssitant.h"

#include "engine/platform/Settings.h"
#include "service/item/XCItemsParser.h"
#include "service/item/XCItemsService.h"
#include "xlib/asset/XLBundle.h"

using XLSqlite::SQLiteStatement;

// Opens read-only, so a missing file is not created by the check. The count takes only rows in
// which none of the three columns is null, because joining with a null gives null and count leaves
// nulls out.
static bool isReadable(const std::string& path) {
    XLSqlite::SQLiteDatabase database(path, SQLITE_OPEN_READONLY);
    SQLiteStatement query(&database);
    // One without the table was only opened, never filled.
    return query.GetSqlResultString("PRAGMA quick_check(ItemTable)", "") == "ok" &&
           query.GetSqlResultInt("SELECT count(itemId || groupId || itemAttrs) FROM ItemTable", 0) > 0;
}

// The one that came with the game, if it is of any use, or else the one that was fetched.
static std::string pathForMD5(const std::string& md5) {
    const std::string name = XCDbAssitant::fileNameForMD5(md5);
    const XLBundle* packaged = XLBundle::sharedBundleForDir(XLBundleDir::Zaza);
    if (packaged->fileExistsWithName(name) && isReadable(packaged->fullPathWithName(name)))
        return packaged->fullPathWithName(name);
    // This path is not checked: the file may be missing or damaged, which canRead finds out.
    return XLBundle::sharedBundleForDir(XLBundleDir::Writable)->fullPathWithName(name);
}

bool XCDbAssitant::canRead(const std::string& md5) { return isReadable(pathForMD5(md5)); }

void XCDbAssitant::init() {
    // With an empty MD5 the name is "item.db", and only in that case may opening create the file.
    const std::string md5 = Settings::get().getText(XCItemsService::getUserInfoKey());
    // A missing database must not come into being here: it would pass for that of the file.
    _database.Open(pathForMD5(md5), SQLITE_OPEN_READWRITE | (md5.empty() ? SQLITE_OPEN_CREATE : 0));
}

void XCDbAssitant::openNew(const std::string& path) { _database.Open(path, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE); }

std::string XCDbAssitant::getFileContent() const {
    sqlite3_int64 size = 0;
    // With flags 0 SQLite hands out its own copy, which has to go back through sqlite3_free. On
    // failure it is null, and the content stays empty.
    unsigned char* bytes = sqlite3_serialize(_database.GetDatabaseHandle(), "main", &size, 0);
    std::string content(reinterpret_cast<const char*>(bytes), bytes ? static_cast<size_t>(size) : 0);
    sqlite3_free(bytes);
    return content;
}

void XCDbAssitant::updateDataBase() {
    // The old inserts are freed before their tables are dropped and prepared again once the new
    // tables exist. insertGroup and insertItem depend on that.
    _newGroup.FreeQuery();
    _newItem.FreeQuery();
    _query.SqlStatement("DROP TABLE IF EXISTS ItemTable");
    _query.SqlStatement("DROP TABLE IF EXISTS GroupTable");
    _query.SqlStatement("CREATE TABLE ItemTable (id INTEGER PRIMARY KEY NOT NULL, itemId TEXT, groupId TEXT, itemAttrs TEXT)");
    _query.SqlStatement("CREATE TABLE GroupTable (id INTEGER PRIMARY KEY NOT NULL, groupId TEXT, parentId TEXT, child TEXT)");
    _newGroup.Prepare("INSERT INTO GroupTable (groupId, parentId, child) VALUES (?, ?, ?)");
    _newItem.Prepare("INSERT INTO ItemTable (itemId, groupId, itemAttrs) VALUES (?, ?, ?)");
}

static void insert(SQLiteStatement& row, const std::string& first, const std::string& second, const std::string& third) {
    row.BindString(1, first);
    row.BindString(2, second);
    row.BindString(3, third);
    row.Execute();
    // SQLite refuses new bindings on a statement that has run and was not reset, so the next row
    // would fail.
    row.Reset();
}

void XCDbAssitant::insertGroup(const std::string& groupId, const std::string& parentId, const std::string& child) {
    insert(_newGroup, groupId, parentId, child);
}

void XCDbAssitant::insertItem(const std::string& itemId, const std::string& groupId, const std::string& itemAttrs) {
    insert(_newItem, itemId, groupId, itemAttrs);
}

std::string XCDbAssitant::getChildGroupsByID(const std::string& groupId) {
    // Of several rows with this id, the one inserted last counts.
    _query.Sql("SELECT child FROM GroupTable WHERE groupId = ? ORDER BY id DESC LIMIT 1");
    _query.BindString(1, groupId);
    std::string child = _query.FetchRow() ? _query.GetColumnString(0) : "";
    _query.FreeQuery();
    return child;
}

// A null pointer means no filter. Its parameter stays unbound, which SQLite treats as null, so the
// condition becomes itemId = itemId and holds for every row with a value there.
Array* XCDbAssitant::readItems(const std::string* itemId, const std::string* groupId) {
    _query.Sql("SELECT itemAttrs, groupId FROM ItemTable WHERE itemId = ifnull(?, itemId) AND groupId = ifnull(?, groupId) "
               "ORDER BY id");
    if (itemId) _query.BindString(1, *itemId);
    if (groupId) _query.BindString(2, *groupId);
    Array* items = Array::create();
    while (_query.FetchRow()) {
        auto* item = as<XCItemSpec>(XCItemsParser::createModelFromAtts(_query.GetColumnString(0)));
        if (!item) continue;
        // The group is kept in a column of its own, since the attribute text holds just what stood
        // in the item's element.
        item->setGroupID(_query.GetColumnString(1));
        items->addObject(item);
    }
    _query.FreeQuery();
    return items;
}

// An empty groupId lifts the filter on the group. The rows come in ascending order of id, so the
// last object is the match that was inserted last.
XCItemSpec* XCDbAssitant::getItemSpecForItemID(const std::string& itemId, const std::string& groupId) {
    return as<XCItemSpec>(readItems(&itemId, groupId.empty() ? nullptr : &groupId)->lastObject());
}
