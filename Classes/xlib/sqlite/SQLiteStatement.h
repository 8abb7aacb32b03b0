#pragma once

#include "xlib/sqlite/SQLiteDatabase.h"

#include <cstdarg>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace XLSqlite {

// An SQL text in any of the forms that callers have it in, looked at only during the call.
struct SqlText {
    SqlText(const char* text) : utf8(text) {}
    SqlText(const std::string& text) : utf8(text.c_str()) {}
    SqlText(const char16_t* text) : utf16(text) {}
    SqlText(const std::u16string& text) : utf16(text.c_str()) {}

    const char* utf8 = nullptr;
    const char16_t* utf16 = nullptr;
};

// A result column, by its number from 0 or by its name.
struct Column {
    Column(int number) : number(number) {}
    Column(const char* name) : name(name) {}
    Column(const std::string& name) : name(name) {}

    int number = -1;
    std::string_view name;
};

// One prepared statement at a time over a database that outlives it, and a queue of texts that run as one transaction.
//
//     statement.Sql("SELECT child FROM GroupTable WHERE groupId = ?");
//     statement.BindString(1, groupId);
//     while (statement.FetchRow()) child = statement.GetColumnString("child");
//     statement.FreeQuery();
class SQLiteStatement {
public:
    explicit SQLiteStatement(SQLiteDatabase* database) : _database(database) {}
    SQLiteStatement(const SQLiteStatement&) = delete;
    SQLiteStatement& operator=(const SQLiteStatement&) = delete;
    virtual ~SQLiteStatement() { FreeQuery(); }

    void Sql(SqlText sqlText) { Prepare(sqlText); }
    // Releases the statement that was prepared before.
    void Prepare(SqlText sqlText);
    // True when there is a row to read; false at the end and after any error.
    bool FetchRow() { return sqlite3_step(_handle) == SQLITE_ROW; }
    bool Step() { return FetchRow(); }
    bool Execute() { return Step(); }
    bool ExecuteAndFree();
    // Runs a text that gives no rows; true when it ran to its end.
    bool SqlStatement(SqlText sqlText);
    void FreeQuery();
    // Back to before the first row. Bound values stay.
    void Reset() { sqlite3_reset(_handle); }
    void ClearBindings();
    // Counts the rows that are left, then goes back to before the first one.
    int GetNumberOfRows();

    // Parameters count from 1. Texts and blobs are copied.
    void BindInt(int index, int value) { sqlite3_bind_int(_handle, index, value); }
    void BindBool(int index, bool value) { BindInt(index, value); }
    void BindInt64(int index, sqlite3_int64 value) { sqlite3_bind_int64(_handle, index, value); }
    void BindDouble(int index, double value) { sqlite3_bind_double(_handle, index, value); }
    void BindString(int index, const std::string& text);
    void BindString16(int index, const char16_t* text);
    void BindBlob(int index, const void* data, int length);
    void BindZeroBlob(int index, int length) { sqlite3_bind_zeroblob(_handle, index, length); }
    void BindNull(int index) { sqlite3_bind_null(_handle, index); }

    // The current row. A column that does not exist reads as NULL: null, 0 or empty. Pointers last until the next step.
    std::string GetColumnString(Column column);
    const char* GetColumnCString(Column column);
    const char16_t* GetColumnString16(Column column);
    int GetColumnInt(Column column) { return sqlite3_column_int(_handle, numberOf(column)); }
    bool GetColumnBool(Column column) { return GetColumnInt(column) != 0; }
    sqlite3_int64 GetColumnInt64(Column column) { return sqlite3_column_int64(_handle, numberOf(column)); }
    double GetColumnDouble(Column column) { return sqlite3_column_double(_handle, numberOf(column)); }
    const void* GetColumnBlob(Column column) { return sqlite3_column_blob(_handle, numberOf(column)); }
    int GetColumnBytes(Column column) { return sqlite3_column_bytes(_handle, numberOf(column)); }
    int GetColumnBytes16(Column column) { return sqlite3_column_bytes16(_handle, numberOf(column)); }
    int GetColumnType(Column column) { return sqlite3_column_type(_handle, numberOf(column)); }

    int GetColumnCount() { return sqlite3_column_count(_handle); }
    const char* GetColumnName(Column c) { return describe(sqlite3_column_name, c); }
    const char16_t* GetColumnName16(Column c) { return describe(sqlite3_column_name16, c); }
    const char* GetColumnDatabaseName(Column c) { return describe(sqlite3_column_database_name, c); }
    const char16_t* GetColumnDatabaseName16(Column c) { return describe(sqlite3_column_database_name16, c); }
    const char* GetColumnTableName(Column c) { return describe(sqlite3_column_table_name, c); }
    const char16_t* GetColumnTableName16(Column c) { return describe(sqlite3_column_table_name16, c); }
    const char* GetColumnOriginName(Column c) { return describe(sqlite3_column_origin_name, c); }
    const char16_t* GetColumnOriginName16(Column c) { return describe(sqlite3_column_origin_name16, c); }
    const char* GetColumnDeclaredDatatype(Column c) { return describe(sqlite3_column_decltype, c); }
    const char16_t* GetColumnDeclaredDatatype16(Column c) { return describe(sqlite3_column_decltype16, c); }

    // The first value of a query's first row, or the fallback when it has no row. They use this object's statement, so
    // no other query may be open on it.
    std::string GetSqlResultString(SqlText sqlText, const std::string& fallback);
    int GetSqlResultInt(SqlText sqlText, int fallback);
    sqlite3_int64 GetSqlResultInt64(SqlText sqlText, sqlite3_int64 fallback);
    double GetSqlResultDouble(SqlText sqlText, double fallback);
    std::unique_ptr<char[]> GetSqlResultCString(SqlText sqlText, const char* fallback);
    std::unique_ptr<char16_t[]> GetSqlResultString16(SqlText sqlText, const char16_t* fallback);
    std::vector<char> GetSqlResultBlob(SqlText sqlText, const std::vector<char>& fallback);
    // The same of the last row, 0 without rows.
    float SqlAggregateFuncResult(SqlText sqlText);

    void BeginTransaction();
    // Queues the text itself, which has to stay until the commit.
    void Transaction(const char* sqlText) { _queue.emplace_back(sqlText); }
    // Queues a copy.
    void SecureTransaction(SqlText sqlText);
    // Runs what is queued, in order. A text that fails is skipped, and the others still count. False when the whole
    // transaction did not reach the file, as on a full disk.
    bool CommitTransaction();
    void CleanUpTransaction() { _queue.clear(); }

    // For looking at a database while developing: they write to the standard output.
    void GetTable(const std::string& sqlText, int columnWidth);
    void GetTableColumnMetadata(const std::string& tableName, const std::string& columnName);

    // SQLite's formatting, with %q, %Q and %w for texts and names.
    static std::string Mprintf(const char* format, ...);
    static std::string Vmprintf(const char* format, va_list arguments);

private:
    using QueuedText = std::variant<const char*, std::string, std::u16string>;

    sqlite3* connection() const { return _database ? _database->GetDatabaseHandle() : nullptr; }
    int numberOf(const Column& column);
    void AssignColumnNumberToColumnName();
    int GetAssignedColumnNumber(std::string_view name) const;

    const char* describe(const char* (*read)(sqlite3_stmt*, int), const Column& column) {
        return _handle ? read(_handle, numberOf(column)) : nullptr;
    }
    const char16_t* describe(const void* (*read)(sqlite3_stmt*, int), const Column& column) {
        return _handle ? static_cast<const char16_t*>(read(_handle, numberOf(column))) : nullptr;
    }
    template <class Value>
    Value GetColumnValue(SqlText sqlText, Value (SQLiteStatement::*getter)(Column), Value fallback);

    sqlite3_stmt* _handle = nullptr;
    SQLiteDatabase* _database;
    std::vector<QueuedText> _queue;
    std::map<std::string, int, std::less<>> _columnNumbers;  // of the prepared statement, made when first asked for
};

}  // namespace XLSqlite
