/*
 * Prepares SQL, binds values, reads columns and runs whole queries in one call. At most one
 * prepared statement is held, in _handle: Prepare() frees the one before, and the one-call helpers
 * free theirs before they return, so results are copied out first. Columns can be asked for by
 * number or by name, with a table of names that is built on first use. A transaction gathers its
 * texts in _queue and runs them at the commit. Errors are not reported: a text that cannot be
 * prepared leaves a null handle.
 */
#include "xlib/sqlite/SQLiteStatement.h"

#include <algorithm>
#include <iomanip>
#include <iostream>

namespace XLSqlite {

namespace {

const char* orEmpty(const char* text) { return text ? text : ""; }

template <class Char>
std::unique_ptr<Char[]> copyText(const Char* text) {
    std::basic_string_view<Char> characters;
    if (text) characters = text;
    // The new array is filled with zeros and copy() writes no terminator, so the extra character
    // ends the text: "ab" takes 3. Null gives an empty text, not null.
    auto copy = std::make_unique<Char[]>(characters.size() + 1);
    characters.copy(copy.get(), characters.size());
    return copy;
}

}  // namespace

void SQLiteStatement::Prepare(SqlText sqlText) {
    FreeQuery();
    // The numbers belong to the columns of the previous query.
    _columnNumbers.clear();
    if (sqlText.utf16) {
        sqlite3_prepare16_v2(connection(), sqlText.utf16, -1, &_handle, nullptr);
    } else {
        // -1 means that the text runs to its terminating zero. The end of the compiled part is not
        // asked for, so only the first statement of a text with several is run.
        sqlite3_prepare_v2(connection(), sqlText.utf8, -1, &_handle, nullptr);
    }
}

bool SQLiteStatement::ExecuteAndFree() {
    // For a statement that was prepared and bound beforehand. The answer is taken before the
    // statement is freed.
    bool hasRow = Step();
    FreeQuery();
    return hasRow;
}

bool SQLiteStatement::SqlStatement(SqlText sqlText) {
    Prepare(sqlText);
    int result = sqlite3_step(_handle);
    FreeQuery();
    // Unlike ExecuteAndFree(), this tells success, not whether a row came: an INSERT ends in
    // SQLITE_DONE and gives true. A text that could not be prepared gives false.
    return result == SQLITE_DONE || result == SQLITE_ROW;
}

void SQLiteStatement::FreeQuery() {
    // SQLite ignores a null statement here. Setting the handle to null afterwards lets this be
    // called again at any time.
    sqlite3_finalize(_handle);
    _handle = nullptr;
}

void SQLiteStatement::ClearBindings() {
    if (_handle) sqlite3_clear_bindings(_handle);
}

// Counts by fetching the rows, so it costs a run through the result. The reset lets the caller
// read them from the start afterwards.
int SQLiteStatement::GetNumberOfRows() {
    int count = 0;
    while (FetchRow()) ++count;
    Reset();
    return count;
}

void SQLiteStatement::BindString(int index, const std::string& text) {
    // SQLITE_TRANSIENT makes SQLite take its own copy, so the caller's text may go before the
    // statement runs. The size is passed, so zeros inside the text are kept. Indexes of parameters
    // start at 1.
    sqlite3_bind_text(_handle, index, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT);
}

void SQLiteStatement::BindString16(int index, const char16_t* text) {
    // Here the text ends at its first zero, and a null pointer binds NULL.
    sqlite3_bind_text16(_handle, index, text, -1, SQLITE_TRANSIENT);
}

void SQLiteStatement::BindBlob(int index, const void* data, int length) {
    sqlite3_bind_blob(_handle, index, data, length, SQLITE_TRANSIENT);
}

std::string SQLiteStatement::GetColumnString(Column column) {
    int number = numberOf(column);
    // The text must be fetched before its length: the fetch may convert the value to UTF-8, and
    // GetColumnBytes() then counts the converted bytes. NULL becomes an empty string.
    const char* text = GetColumnCString(number);
    return text ? std::string(text, static_cast<size_t>(GetColumnBytes(number))) : std::string();
}

// The pointer is SQLite's own and lasts only until the next step, the end of the statement or a
// conversion of the same column. Copy what must live longer.
const char* SQLiteStatement::GetColumnCString(Column column) {
    return reinterpret_cast<const char*>(sqlite3_column_text(_handle, numberOf(column)));
}

const char16_t* SQLiteStatement::GetColumnString16(Column column) {
    return static_cast<const char16_t*>(sqlite3_column_text16(_handle, numberOf(column)));
}

int SQLiteStatement::numberOf(const Column& column) {
    // A name without data marks a column given by number. An empty name that does point to text is
    // still looked up as a name.
    if (!column.name.data()) return column.number;
    if (_columnNumbers.empty()) AssignColumnNumberToColumnName();
    return GetAssignedColumnNumber(column.name);
}

void SQLiteStatement::AssignColumnNumberToColumnName() {
    // When columns share a name, the last one wins: with "id" at 0 and at 2, the name gives 2.
    for (int number = 0; number < GetColumnCount(); ++number) _columnNumbers[orEmpty(GetColumnName(number))] = number;
}

int SQLiteStatement::GetAssignedColumnNumber(std::string_view name) const {
    auto found = _columnNumbers.find(name);
    // -1 is a number that no column has.
    return found == _columnNumbers.end() ? -1 : found->second;
}

template <class Value>
Value SQLiteStatement::GetColumnValue(SqlText sqlText, Value (SQLiteStatement::*getter)(Column), Value fallback) {
    Sql(sqlText);
    // The fallback stands in for a missing row only. A row whose value is NULL gives what the
    // getter makes of it, such as 0 or an empty string.
    Value value = FetchRow() ? (this->*getter)(0) : std::move(fallback);
    FreeQuery();
    return value;
}

std::string SQLiteStatement::GetSqlResultString(SqlText sqlText, const std::string& fallback) {
    return GetColumnValue(sqlText, &SQLiteStatement::GetColumnString, fallback);
}

int SQLiteStatement::GetSqlResultInt(SqlText sqlText, int fallback) {
    return GetColumnValue(sqlText, &SQLiteStatement::GetColumnInt, fallback);
}

sqlite3_int64 SQLiteStatement::GetSqlResultInt64(SqlText sqlText, sqlite3_int64 fallback) {
    return GetColumnValue(sqlText, &SQLiteStatement::GetColumnInt64, fallback);
}

double SQLiteStatement::GetSqlResultDouble(SqlText sqlText, double fallback) {
    return GetColumnValue(sqlText, &SQLiteStatement::GetColumnDouble, fallback);
}

std::unique_ptr<char[]> SQLiteStatement::GetSqlResultCString(SqlText sqlText, const char* fallback) {
    Sql(sqlText);
    // Copied before FreeQuery(), which ends the life of the column's text. The result is never
    // null: NULL in the row, or a null fallback, gives an empty text.
    auto text = copyText(FetchRow() ? GetColumnCString(0) : fallback);
    FreeQuery();
    return text;
}

std::unique_ptr<char16_t[]> SQLiteStatement::GetSqlResultString16(SqlText sqlText, const char16_t* fallback) {
    Sql(sqlText);
    auto text = copyText(FetchRow() ? GetColumnString16(0) : fallback);
    FreeQuery();
    return text;
}

std::vector<char> SQLiteStatement::GetSqlResultBlob(SqlText sqlText, const std::vector<char>& fallback) {
    std::vector<char> blob = fallback;
    Sql(sqlText);
    if (FetchRow()) {
        auto* bytes = static_cast<const char*>(GetColumnBlob(0));
        // An empty blob comes as a null pointer with 0 bytes, which makes the result empty instead
        // of leaving the fallback in it.
        blob.assign(bytes, bytes + GetColumnBytes(0));
    }
    FreeQuery();
    return blob;
}

// Gives the first column of the last row, or 0 without rows. The value passes through float, so
// large whole numbers are rounded: 16777217 comes back as 16777216.
float SQLiteStatement::SqlAggregateFuncResult(SqlText sqlText) {
    double value = 0;
    Sql(sqlText);
    while (FetchRow()) value = GetColumnDouble(0);
    FreeQuery();
    return static_cast<float>(value);
}

void SQLiteStatement::BeginTransaction() {
    SqlStatement("BEGIN;");
    CleanUpTransaction();
}

// Runs nothing yet. The text is copied into the queue in its own encoding, so the caller's buffer
// need not last until the commit.
void SQLiteStatement::SecureTransaction(SqlText sqlText) {
    if (sqlText.utf16) {
        _queue.emplace_back(std::u16string(sqlText.utf16));
    } else {
        _queue.emplace_back(std::string(orEmpty(sqlText.utf8)));
    }
}

bool SQLiteStatement::CommitTransaction() {
    for (const QueuedText& queued : _queue) {
        // The texts run in the order in which they were queued, each prepared and freed on its
        // own. Their results are not looked at, so the answer below is that of COMMIT alone.
        std::visit([this](const auto& sqlText) { SqlStatement(sqlText); }, queued);
    }
    CleanUpTransaction();
    return SqlStatement("COMMIT;");
}

void SQLiteStatement::GetTable(const std::string& sqlText, int columnWidth) {
    char** cells = nullptr;
    int rowCount = 0;
    int columnCount = 0;
    sqlite3_get_table(connection(), sqlText.c_str(), &cells, &rowCount, &columnCount, nullptr);
    // The lower bound of 0 keeps a negative width from turning into a huge size. A width of 20
    // with 3 columns gives 60 dashes.
    std::string rule(static_cast<size_t>(std::max(0, columnWidth * columnCount)), '-');
    // rowCount leaves out the row of names, hence <=. After a failed query cells is null and
    // nothing is printed.
    for (int row = 0; cells && row <= rowCount; ++row) {  // the names are row 0
        for (int column = 0; column < columnCount; ++column) {
            // The cells lie row after row in one array: with 3 columns, row 2 and column 1 is
            // cells[7].
            const char* cell = cells[row * columnCount + column];
            // The 3 taken off the width make room for the separator. Longer cells are not cut,
            // they push the rest of the line to the right.
            std::cout << (column ? " | " : "") << std::left << std::setw(columnWidth - 3) << (cell ? cell : "NULL");
        }
        std::cout << "\n";
        if (row == 0) std::cout << rule << "\n";
    }
    sqlite3_free_table(cells);
}

void SQLiteStatement::GetTableColumnMetadata(const std::string& tableName, const std::string& columnName) {
    if (!connection()) return;
    const char* dataType = nullptr;
    const char* collation = nullptr;
    int notNull = 0;
    int primaryKey = 0;
    int autoIncrement = 0;
    // With null as the database name SQLite searches the attached databases too. A table that is
    // not found prints empty texts and zeros.
    sqlite3_table_column_metadata(connection(), nullptr, tableName.c_str(), columnName.c_str(), &dataType, &collation, &notNull,
                                  &primaryKey, &autoIncrement);
    std::cout << "TableColumnMetadata:\n"
              << "data type: " << orEmpty(dataType) << "\n"
              << "collation sequence: " << orEmpty(collation) << "\n"
              << "not null: " << notNull << "\n"
              << "primary key: " << primaryKey << "\n"
              << "auto increment: " << autoIncrement << "\n";
}

// Takes the formats of SQLite's own printf, so %q and %Q can quote values for use in SQL.
std::string SQLiteStatement::Mprintf(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    std::string text = Vmprintf(format, arguments);
    va_end(arguments);
    return text;
}

std::string SQLiteStatement::Vmprintf(const char* format, va_list arguments) {
    char* formatted = sqlite3_vmprintf(format, arguments);
    // Null, which SQLite returns when memory runs out, becomes an empty string. The copy is made
    // before the buffer is freed.
    std::string text = orEmpty(formatted);
    sqlite3_free(formatted);
    return text;
}

}  // namespace XLSqlite
