#pragma once

#include <sqlite3.h>

#include <string>

// A thin layer over SQLite. It reports nothing: what cannot be opened, prepared or read shows as no rows and as null,
// 0 or empty values, which is what the callers want to see for a database that is not there yet.
namespace XLSqlite {

// One connection. Statements and blobs made over it hold a plain pointer to it.
class SQLiteDatabase {
public:
    SQLiteDatabase() = default;
    // The flags are those of sqlite3_open_v2.
    SQLiteDatabase(const std::string& fileName, int flags, const char* vfsName = nullptr);
    explicit SQLiteDatabase(const char16_t* fileName);
    SQLiteDatabase(const SQLiteDatabase&) = delete;
    SQLiteDatabase& operator=(const SQLiteDatabase&) = delete;
    virtual ~SQLiteDatabase();

    void Open(const std::string& fileName, int flags, const char* vfsName = nullptr);
    void Open(const char16_t* fileName);
    // Does nothing while a statement of the connection is still prepared.
    void Close();

    sqlite3* GetDatabaseHandle() const { return _handle; }
    // Empty when closed, and when opened by a UTF-16 name.
    const std::string& GetFileName() const { return _fileName; }
    bool IsDatabaseReadOnly() const;

    // Goes on working on a copy in memory. When the copy fails, the file stays in use.
    void MoveDatabaseToMemory();
    // Writes the copy in memory to a file: with an empty name, to the one it came from.
    void SaveDatabaseFromMemoryToFile(const std::string& fileName);

    // Callbacks for sqlite3_trace and sqlite3_profile.
    static void TraceOutput(void* context, const char* sqlText);
    static void ProfileOutput(void* context, const char* sqlText, sqlite3_uint64 time);

private:
    void abandon();

    sqlite3* _handle = nullptr;
    std::string _fileName;
    bool _inMemory = false;
};

}  // namespace XLSqlite
