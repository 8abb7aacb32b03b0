/*
 * Opens and closes the SQLite handle through which one blob cell is read and written.
 */
#include "xlib/sqlite/SQLiteBlob.h"

namespace XLSqlite {

SQLiteBlob::SQLiteBlob(SQLiteDatabase* database, const std::string& databaseName, const std::string& tableName,
                       const std::string& columnName, sqlite3_int64 rowId, BLOB_ACCESS_MODE mode) {
    OpenBlob(database, databaseName, tableName, columnName, rowId, mode);
}

SQLiteBlob::~SQLiteBlob() { CloseBlob(); }

void SQLiteBlob::OpenBlob(SQLiteDatabase* database, const std::string& databaseName, const std::string& tableName,
                          const std::string& columnName, sqlite3_int64 rowId, BLOB_ACCESS_MODE mode) {
    // A blob object can be opened again: the handle it held is given up first, even when the new
    // one cannot be opened.
    CloseBlob();
    if (!database || !database->GetDatabaseHandle()) return;
    sqlite3_blob_open(database->GetDatabaseHandle(), databaseName.c_str(), tableName.c_str(), columnName.c_str(), rowId, mode,
                      &_handle);
}

void SQLiteBlob::CloseBlob() {
    // SQLite takes a null handle here and does nothing, so closing twice is allowed.
    sqlite3_blob_close(_handle);
    _handle = nullptr;
}

}  // namespace XLSqlite
