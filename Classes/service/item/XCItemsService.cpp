/*
 * Provides the item database for the file that the service's MD5 names. sendable looks for a
 * readable database of that MD5 and, when there is one, just records it and returns false.
 * Otherwise applyService turns the fetched XML into a database in memory and writes its bytes to
 * the writable folder. The MD5 in the settings ties this together: XCDbAssitant::init opens the
 * file it names, and it changes only after a successful check or write.
 */
#include "service/item/XCItemsService.h"

#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "service/item/XCDbAssitant.h"
#include "service/item/XCItemsParser.h"
#include "service/remote/XCConfig.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLStringUtil.h"

#include <SDL_log.h>

#include <cctype>

bool XCItemsService::init() {
    if (!XCFileService::init()) return false;
    setType(XC_ITEMS);
    setCommand(XC_ITEMSDB_SERVICE);
    return true;
}

// The language is part of the key, so each one has its own recorded MD5.
std::string XCItemsService::getUserInfoKey() { return "zorv_item" + XCConfig::getLanguageType(); }

// The MD5 becomes part of a file name, so other characters than letters and digits make it empty:
// "a1b2" is kept, "a/b" is not.
void XCItemsService::setMD5(const std::string& md5) {
    bool usable = std::all_of(md5.begin(), md5.end(), [](unsigned char c) { return std::isalnum(c); });
    XCFileService::setMD5(usable ? md5 : "");
}

// ---------------------------------------------------------------- is it here?

static void removeDatabase(const std::string& md5) {
    XLBundle::sharedBundleForDir(XLBundleDir::Writable)->removeFileWithName(XCDbAssitant::fileNameForMD5(md5));
}

bool XCItemsService::sendable() {
    if (XCDbAssitant::canRead(getMD5())) {
        updateUserInfoOldFileName();
        return false;
    }
    removeDatabase(getMD5());  // a damaged one
    removeOldFileIfNeed();
    return true;
}

// Asks about the recorded MD5, not the one this service was given.
bool XCItemsService::isUsable() const { return XCDbAssitant::canRead(Settings::get().getText(getUserInfoKey())); }

void XCItemsService::updateUserInfoOldFileName() {
    Settings::get().setText(getUserInfoKey(), getMD5());
    Settings::get().flush();
}

void XCItemsService::removeOldFileIfNeed() {
    // The setting still names the previous file here, because applyService records the new MD5
    // only once its database is stored.
    std::string old = Settings::get().getText(getUserInfoKey());
    if (!old.empty() && old != getMD5()) removeDatabase(old);
}

// ---------------------------------------------------------------- a new file

static std::string databaseOf(std::string_view document) {
    if (XLStringUtil::hasBom(document.data(), document.size())) document.remove_prefix(XLStringUtil::BOM_LENGTH);
    XCDbAssitant database;
    // SQLite keeps a database of this name in memory, so no file exists until applyService writes
    // one.
    database.openNew(":memory:");
    // Begun before the tables are made, so that tables and rows are committed together.
    database.BeginTransaction();
    database.updateDataBase();
    // Of a broken file the part before that place is better than nothing.
    if (!XCItemsParser::parseWithString(database, document)) SDL_Log("[error] the item file breaks off");
    // The bytes are taken only after the commit; an empty result tells applyService to write
    // nothing.
    return database.CommitTransaction() ? database.getFileContent() : "";
}

bool XCItemsService::applyService(const std::string& content) {
    // Written as a whole: a database that the end of the game cut off would pass for a good one.
    const std::string database = databaseOf(content);
    const std::string path =
        XLBundle::sharedBundleForDir(XLBundleDir::Writable)->fullPathWithName(XCDbAssitant::fileNameForMD5(getMD5()));
    const bool isStored = !database.empty() && Files::get().write(path, database);
    // Recorded after the write, so a failed one leaves the setting as it was.
    if (isStored) updateUserInfoOldFileName();
    else SDL_Log("[error] the item file cannot be stored");
    return isStored;
}
