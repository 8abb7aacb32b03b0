/*
 * Opens, closes and copies an SQLite connection, which may work on a file or on a copy of it in
 * memory. Close() can be refused while statements are open, so opening anew and destruction go
 * through abandon(), which lets go of the handle in any case. _fileName survives the move to
 * memory, because saving with an empty name writes back to it.
 */
#include "xlib/sqlite/SQLiteDatabase.h"

#include <iostream>

namespace XLSqlite {

namespace {

bool copyAllPages(sqlite3* source, sqlite3* target) {
    sqlite3_backup* backup = sqlite3_backup_init(target, "main", source, "main");
    if (!backup) return false;
    // -1 asks for all pages in one step rather than in portions.
    sqlite3_backup_step(backup, -1);
    return sqlite3_backup_finish(backup) == SQLITE_OK;
}

}  // namespace

SQLiteDatabase::SQLiteDatabase(const std::string& fileName, int flags, const char* vfsName) { Open(fileName, flags, vfsName); }

SQLiteDatabase::SQLiteDatabase(const char16_t* fileName) { Open(fileName); }

SQLiteDatabase::~SQLiteDatabase() { abandon(); }

void SQLiteDatabase::Open(const std::string& fileName, int flags, const char* vfsName) {
    std::string name = fileName;  // may be our own, which abandon() empties
    abandon();
    sqlite3_open_v2(name.c_str(), &_handle, flags, vfsName);
    _fileName = std::move(name);
}

void SQLiteDatabase::Open(const char16_t* fileName) {
    abandon();
    // The name is not kept, so _fileName stays empty and MoveDatabaseToMemory() does nothing for
    // such a connection.
    sqlite3_open16(fileName, &_handle);
}

void SQLiteDatabase::Close() {
    if (_inMemory) sqlite3_exec(_handle, "DETACH DATABASE origin", nullptr, nullptr, nullptr);
    // SQLite answers SQLITE_BUSY while statements or blobs are open. The handle and the name are
    // then kept.
    if (sqlite3_close(_handle) != SQLITE_OK) return;
    _handle = nullptr;
    _fileName.clear();
    _inMemory = false;
}

// Closes in any case: a connection that still has statements goes together with the last of them.
void SQLiteDatabase::abandon() {
    Close();
    sqlite3_close_v2(_handle);
    _handle = nullptr;
    _fileName.clear();
    _inMemory = false;
}

// Without a connection the answer is true, as nothing could be written.
bool SQLiteDatabase::IsDatabaseReadOnly() const { return !_handle || sqlite3_db_readonly(_handle, "main") != 0; }

void SQLiteDatabase::MoveDatabaseToMemory() {
    if (_inMemory || _fileName.empty()) return;
    sqlite3* memory = nullptr;
    sqlite3_open(":memory:", &memory);
    // The file is closed only after the copy succeeded. If a statement keeps it open, the copy is
    // thrown away and _handle still points to the file.
    if (!copyAllPages(_handle, memory) || sqlite3_close(_handle) != SQLITE_OK) {
        sqlite3_close(memory);
        return;
    }
    _handle = memory;
    _inMemory = true;
    // %Q puts the name in quotes and doubles those inside it: it's becomes 'it''s'. The text is
    // SQLite's memory, so sqlite3_free must release it.
    char* attach = sqlite3_mprintf("ATTACH DATABASE %Q AS origin", _fileName.c_str());
    sqlite3_exec(_handle, attach, nullptr, nullptr, nullptr);
    sqlite3_free(attach);
}

void SQLiteDatabase::SaveDatabaseFromMemoryToFile(const std::string& fileName) {
    if (!_inMemory) return;
    const std::string& name = fileName.empty() ? _fileName : fileName;
    sqlite3* target = nullptr;
    // A missing file is created. The copy replaces whatever database an existing one holds.
    sqlite3_open_v2(name.c_str(), &target, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    copyAllPages(_handle, target);
    sqlite3_close(target);
}

void SQLiteDatabase::TraceOutput(void*, const char* sqlText) { std::cout << "trace: " << sqlText << std::endl; }

// SQLite gives the time in nanoseconds.
void SQLiteDatabase::ProfileOutput(void*, const char* sqlText, sqlite3_uint64 time) {
    std::cout << "profile: " << sqlText << std::endl << "profile time: " << time << std::endl;
}

}  // namespace XLSqlite
