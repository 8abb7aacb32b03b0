/*
 * Wraps an SQLite handle for reading and writing a cell piece by piece, without loading it whole.
 * OpenBlob() must come before any transfer, and the blob should be closed before its connection,
 * because SQLite will not fully close a connection that still has open blobs.
 */
#pragma once

#include "xlib/sqlite/SQLiteDatabase.h"

namespace XLSqlite {

// The values go straight to sqlite3_blob_open, where 0 means reading only.
enum BLOB_ACCESS_MODE { BLOB_READ_ONLY = 0, BLOB_READ_WRITE = 1 };

// Reads and writes parts of one blob cell. A blob cannot grow: what reaches beyond its size transfers nothing.
class SQLiteBlob {
public:
    SQLiteBlob() = default;
    SQLiteBlob(SQLiteDatabase* database, const std::string& databaseName, const std::string& tableName,
               const std::string& columnName, sqlite3_int64 rowId, BLOB_ACCESS_MODE mode);
    // Not copied, since two objects would close the same handle.
    SQLiteBlob(const SQLiteBlob&) = delete;
    SQLiteBlob& operator=(const SQLiteBlob&) = delete;
    virtual ~SQLiteBlob();

    void OpenBlob(SQLiteDatabase* database, const std::string& databaseName, const std::string& tableName,
                  const std::string& columnName, sqlite3_int64 rowId, BLOB_ACCESS_MODE mode);
    void CloseBlob();

    int GetBlobSize() const { return sqlite3_blob_bytes(_handle); }
    void ReadBlob(void* buffer, int count, int offset) { sqlite3_blob_read(_handle, buffer, count, offset); }
    void WriteBlob(const void* buffer, int count, int offset) { sqlite3_blob_write(_handle, buffer, count, offset); }

private:
    sqlite3_blob* _handle = nullptr;
};

}  // namespace XLSqlite
