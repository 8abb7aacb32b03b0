#include "service/item/XCItemsService.h"

#include "engine/platform/Settings.h"
#include "service/item/XCDbAssitant.h"
#include "service/item/XCItemsParser.h"
#include "service/remote/XCConfig.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLStringUtil.h"

#include <SDL_log.h>

#include <cctype>
#include <filesystem>

static std::string pathOf(const std::string& fileName) {
    return XLBundle::sharedBundleForDir(XLBundleDir::Writable)->fullPathWithName(fileName);
}

bool XCItemsService::init() {
    if (!XCFileService::init()) return false;
    setType(XC_ITEMS);
    setCommand(XC_ITEMSDB_SERVICE);
    return true;
}

std::string XCItemsService::getUserInfoKey() { return "zorv_item" + XCConfig::getLanguageType(); }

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

bool XCItemsService::isUsable() const { return XCDbAssitant::canRead(Settings::get().getText(getUserInfoKey())); }

void XCItemsService::updateUserInfoOldFileName() {
    Settings::get().setText(getUserInfoKey(), getMD5());
    Settings::get().flush();
}

void XCItemsService::removeOldFileIfNeed() {
    std::string old = Settings::get().getText(getUserInfoKey());
    if (!old.empty() && old != getMD5()) removeDatabase(old);
}

// ---------------------------------------------------------------- a new file

static bool build(const std::string& path, std::string_view document) {
    std::error_code ignored;
    std::filesystem::remove(path, ignored);
    if (XLStringUtil::hasBom(document.data(), document.size())) document.remove_prefix(XLStringUtil::BOM_LENGTH);

    XCDbAssitant database;
    database.openNew(path);
    database.BeginTransaction();
    database.updateDataBase();
    // Of a broken file the part before that place is better than nothing.
    if (!XCItemsParser::parseWithString(database, document)) SDL_Log("[error] the item file breaks off");
    return database.CommitTransaction();
}

bool XCItemsService::applyService(const std::string& content) {
    // It gets its name when it is complete: a database that the end of the game cut off would pass for a good one.
    std::string unfinished = pathOf("item.new"), finished = pathOf(XCDbAssitant::fileNameForMD5(getMD5()));
    std::error_code error;
    if (build(unfinished, content)) std::filesystem::rename(unfinished, finished, error);
    else error = std::make_error_code(std::errc::io_error);
    if (error) SDL_Log("[error] the item file cannot be stored");
    else updateUserInfoOldFileName();
    return !error;
}
