/*
 * Checks the wrapper around SQLite with real files in a temporary folder. A SQLiteDatabase holds
 * the connection, and a SQLiteStatement made with its address runs queries on whichever file that
 * object has open. SQLiteRows adds a table of five rows for the tests of reading, transactions and
 * blobs. The helper stored looks through a second, read-only connection, so it sees what has
 * reached the file and not what the first one still holds back.
 */
#include "xlib/sqlite/SQLiteBlob.h"
#include "xlib/sqlite/SQLiteStatement.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

using namespace XLSqlite;

namespace {

constexpr int readWriteCreate = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE;

std::u16string widened(std::string_view ascii) { return {ascii.begin(), ascii.end()}; }

class SQLite : public testing::Test {
protected:
    // Base classes are built first and destroyed last, so the folder is there before SQLiteRows
    // opens its database and goes only after that is closed. The process id in its name keeps test
    // runs at the same time apart.
    SQLite() { std::filesystem::create_directories(folder); }
    ~SQLite() override { std::filesystem::remove_all(folder); }

    std::string path(const std::string& name) const { return (folder / name).string(); }
    // What another connection finds in the file.
    static std::string stored(const std::string& file, const std::string& sql) {
        // The temporary statement ends with the return expression, before the database it points
        // to. The fallback text comes back for failing SQL as well as for no row.
        SQLiteDatabase database(file, SQLITE_OPEN_READONLY);
        return SQLiteStatement(&database).GetSqlResultString(sql, "no row");
    }

    // The quote is there on purpose: a player's home folder may have one.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("player's " + std::to_string(getpid()));
};

TEST_F(SQLite, WhatCannotBeOpenedHasNoRows) {
    // SQLite creates a missing file but not a missing folder, so this fails. The object keeps the
    // file name nevertheless.
    SQLiteDatabase database(path("missing/items.db"), readWriteCreate);
    EXPECT_EQ(database.GetFileName(), path("missing/items.db"));
    SQLiteDatabase closed;
    // A failed open, no open at all and no database: in each case the calls must fall back instead
    // of crashing.
    for (SQLiteDatabase* unusable : {&database, &closed, static_cast<SQLiteDatabase*>(nullptr)}) {
        SQLiteStatement statement(unusable);
        EXPECT_EQ(statement.GetSqlResultInt("SELECT 1", -1), -1);
        statement.Sql("SELECT 1");
        EXPECT_FALSE(statement.FetchRow());
        EXPECT_EQ(statement.GetColumnCount(), 0);
        EXPECT_EQ(statement.GetColumnString("id"), "");
        EXPECT_EQ(statement.GetColumnName(0), nullptr);
        statement.BindString(1, "x");
        statement.ClearBindings();
        statement.Reset();
        EXPECT_FALSE(statement.CommitTransaction());
    }
    EXPECT_TRUE(closed.IsDatabaseReadOnly());
}

TEST_F(SQLite, ClosesOnlyWithoutStatements) {
    SQLiteDatabase database(path("a.db"), readWriteCreate);
    EXPECT_FALSE(database.IsDatabaseReadOnly());
    SQLiteStatement statement(&database);
    statement.SqlStatement("CREATE TABLE t(x)");
    statement.Sql("SELECT count(*) FROM t");
    // The prepared query is still there, so the close is refused: the name stays and the row can
    // be fetched.
    database.Close();
    EXPECT_EQ(database.GetFileName(), path("a.db"));
    EXPECT_TRUE(statement.FetchRow());

    // Another file is opened all the same.
    database.Open(path("b.db"), readWriteCreate);
    // Lets go of the last query on a.db. The statement now works on b.db, which has no table t, so
    // the count falls back to -1.
    statement.FreeQuery();
    EXPECT_EQ(statement.GetSqlResultInt("SELECT count(*) FROM t", -1), -1);
    database.Close();
    EXPECT_EQ(database.GetFileName(), "");

    database.Open(path("a.db"), SQLITE_OPEN_READONLY);
    EXPECT_TRUE(database.IsDatabaseReadOnly());
}

TEST_F(SQLite, WorksOnACopyInMemoryUntilSaved) {
    SQLiteDatabase database(path("a.db"), readWriteCreate);
    SQLiteStatement statement(&database);
    // The trigger writes each new item id into log, which later shows whether copying the rows has
    // fired it again. The table name has a space, so a copy must quote it too.
    for (const char* sql : {"CREATE TABLE \"the items\"(id INTEGER PRIMARY KEY AUTOINCREMENT)", "CREATE TABLE log(x)",
                            "CREATE TRIGGER t AFTER INSERT ON \"the items\" BEGIN INSERT INTO log VALUES(new.id); END",
                            "INSERT INTO \"the items\" VALUES(7)"}) {
        EXPECT_TRUE(statement.SqlStatement(sql)) << sql;
    }
    // Nothing has been moved to memory yet, so no file is written.
    database.SaveDatabaseFromMemoryToFile(path("early.db"));
    EXPECT_FALSE(std::filesystem::exists(path("early.db")));

    database.MoveDatabaseToMemory();
    // A result of 2 would mean that filling the copy had fired the trigger. The file itself stays
    // within reach under the name origin.
    EXPECT_EQ(statement.GetSqlResultInt("SELECT count(*) FROM log", 0), 1);
    EXPECT_EQ(statement.GetSqlResultInt("SELECT count(*) FROM origin.log", 0), 1);
    // For NULL SQLite picks the next id, 8, and the trigger logs it. Only the copy in memory has
    // changed, so the file still gives 7.
    statement.SqlStatement("INSERT INTO \"the items\" VALUES(NULL)");
    EXPECT_EQ(stored(path("a.db"), "SELECT group_concat(x) FROM log"), "7");
    database.SaveDatabaseFromMemoryToFile("");
    database.SaveDatabaseFromMemoryToFile(path("b.db"));
    // Saving does not fire the trigger either, or log would hold more than 7 and 8.
    for (const char* name : {"a.db", "b.db"}) {
        EXPECT_EQ(stored(path(name), "SELECT group_concat(x) FROM log"), "7,8") << name;
    }
}

class SQLiteRows : public SQLite {
protected:
    SQLiteRows() {
        statement.SqlStatement("CREATE TABLE GroupTable(id INTEGER PRIMARY KEY, groupId TEXT, child TEXT)");
        statement.Sql("INSERT INTO GroupTable(groupId, child) VALUES(?, ?)");
        for (int group = 1; group <= 5; ++group) {
            // Parameters are counted from 1, columns from 0. Bound text is a value and not SQL, so
            // the quote and the DROP TABLE are stored as they are.
            statement.BindString(1, "it's " + std::to_string(group));
            group == 2 ? statement.BindNull(2) : statement.BindString(2, "'); DROP TABLE GroupTable; --");
            statement.Execute();
            // SQLite takes no new values for a statement that has run until it is reset.
            statement.Reset();
        }
        statement.FreeQuery();
    }

    // Must stay above statement: members are destroyed in reverse order, so the statement is gone
    // before its database closes.
    SQLiteDatabase database{path("rows.db"), readWriteCreate};
    SQLiteStatement statement{&database};
};

TEST_F(SQLiteRows, AreReadByNameAndByNumber) {
    statement.Sql("SELECT id, groupId, child, id * 10 AS id, x'0041' AS bytes FROM GroupTable ORDER BY id LIMIT 2");
    // Counting must not use up rows, as the first one is fetched right after.
    EXPECT_EQ(statement.GetNumberOfRows(), 2);
    ASSERT_TRUE(statement.FetchRow());
    EXPECT_EQ(statement.GetColumnInt(0), 1);
    EXPECT_EQ(statement.GetColumnInt("id"), 10);  // the later of the two
    EXPECT_EQ(statement.GetColumnString("groupId"), "it's 1");
    EXPECT_EQ(statement.GetColumnString("child"), "'); DROP TABLE GroupTable; --");
    EXPECT_EQ(statement.GetColumnString16(1), std::u16string(u"it's 1"));
    // The blob starts with a zero byte, so its length has to come from SQLite and not from a
    // terminator.
    EXPECT_EQ(statement.GetColumnString("bytes"), std::string("\0A", 2));
    ASSERT_TRUE(statement.FetchRow());
    // Child is NULL in row 2. Only the C string tells that from an empty text, by a null pointer.
    EXPECT_EQ(statement.GetColumnString("child"), "");
    EXPECT_EQ(statement.GetColumnCString("child"), nullptr);
    EXPECT_EQ(statement.GetColumnString("parentId"), "");
    EXPECT_EQ(statement.GetColumnInt(99), 0);
    EXPECT_FALSE(statement.FetchRow());

    // The names belong to the new statement.
    statement.Sql("SELECT child, groupId FROM GroupTable");
    ASSERT_TRUE(statement.FetchRow());
    EXPECT_EQ(statement.GetColumnString("groupId"), "it's 1");
}

TEST_F(SQLiteRows, OneShotQueriesFallBackWithoutARow) {
    struct Case {
        const char* sql;
        int number;
        const char* text;
    };
    // Only the first row counts, so the UNION gives 12. NULL is still a row and gives 0 or empty
    // text, while the fallback is for no row and for SQL that fails.
    for (const Case& each : {Case{"SELECT 12 UNION SELECT 13", 12, "12"}, Case{"SELECT NULL", 0, ""},
                             Case{"SELECT 1 WHERE 0", -5, "none"}, Case{"SELECT 1 FROM NoTable", -5, "none"}}) {
        SCOPED_TRACE(each.sql);
        std::u16string wide = widened(each.sql);
        EXPECT_EQ(statement.GetSqlResultInt(each.sql, -5), each.number);
        EXPECT_EQ(statement.GetSqlResultInt64(wide, -5), each.number);
        EXPECT_EQ(statement.GetSqlResultDouble(each.sql, -5), each.number);
        EXPECT_EQ(statement.GetSqlResultString(wide, "none"), each.text);
        EXPECT_STREQ(statement.GetSqlResultCString(each.sql, "none").get(), each.text);
        EXPECT_EQ(statement.GetSqlResultString16(each.sql, u"none").get(), widened(each.text));
    }
    EXPECT_EQ(statement.GetSqlResultBlob("SELECT x'010203'", {}), (std::vector<char>{1, 2, 3}));
    // The rows give 1.5 up to 5.5, and the value of the last one is returned.
    EXPECT_EQ(statement.SqlAggregateFuncResult("SELECT id + 0.5 FROM GroupTable ORDER BY id"), 5.5f);
}

TEST_F(SQLiteRows, TransactionSkipsWhatFails) {
    std::string text = "INSERT INTO GroupTable(groupId) VALUES('6')";
    // The texts run in the order given, each on the result of the one before: '6' becomes '7' and
    // then '8'. The insert into NoTable fails without undoing the others.
    statement.BeginTransaction();
    statement.Transaction(text.c_str());
    statement.Transaction("INSERT INTO NoTable VALUES(1)");
    statement.SecureTransaction(u"UPDATE GroupTable SET groupId = '7' WHERE groupId = '6'");
    // This string is a temporary and gone before the commit, yet its update has to take effect.
    statement.SecureTransaction(std::string("UPDATE GroupTable SET groupId = '8' WHERE groupId = '7'"));
    EXPECT_EQ(stored(path("rows.db"), "SELECT count(*) FROM GroupTable"), "5");
    EXPECT_TRUE(statement.CommitTransaction());
    EXPECT_EQ(stored(path("rows.db"), "SELECT groupId FROM GroupTable WHERE id = 6"), "8");
}

TEST_F(SQLiteRows, TransactionHoldsAnyNumberOfTexts) {
    statement.BeginTransaction();
    statement.Transaction("DELETE FROM GroupTable");
    // The number is beyond 65535, the most that 16 bits can count. The delete goes first, so the
    // sum is 70000 and not 70005.
    for (int i = 0; i < 70000; ++i) statement.Transaction("INSERT INTO GroupTable(groupId) VALUES('x')");
    EXPECT_TRUE(statement.CommitTransaction());
    EXPECT_EQ(statement.GetSqlResultInt("SELECT count(*) FROM GroupTable", -1), 70000);
}

TEST_F(SQLiteRows, CommitTellsWhenTheFileIsLocked) {
    SQLiteDatabase otherDatabase(path("rows.db"), readWriteCreate);
    SQLiteStatement reader(&otherDatabase);
    reader.Sql("SELECT * FROM GroupTable");
    // With one of five rows fetched the query is still open and holds a read lock, which keeps the
    // other connection from committing.
    ASSERT_TRUE(reader.FetchRow());
    statement.BeginTransaction();
    statement.Transaction("DELETE FROM GroupTable");
    EXPECT_FALSE(statement.CommitTransaction());
    reader.FreeQuery();
    // The delete is not given again: a failed commit keeps its work for another try.
    EXPECT_TRUE(statement.CommitTransaction());
    EXPECT_EQ(stored(path("rows.db"), "SELECT count(*) FROM GroupTable"), "0");
}

TEST_F(SQLiteRows, BlobsAreReadAndWrittenInParts) {
    statement.SqlStatement("UPDATE GroupTable SET child = x'6162636465' WHERE id = 3");
    SQLiteBlob blob(&database, "main", "GroupTable", "child", 3, BLOB_READ_WRITE);
    EXPECT_EQ(blob.GetBlobSize(), 5);
    char buffer[4] = "???";
    // The blob is abcde. Two bytes at offset 1 make it aXYde. The next write would end at 3 + 3 =
    // 6, past the size of 5, and changes nothing. Three bytes from offset 2 are then Yde, and the
    // fourth byte of the buffer stays the terminator.
    blob.WriteBlob("XY", 2, 1);
    blob.WriteBlob("far", 3, 3);
    blob.ReadBlob(buffer, 3, 2);
    EXPECT_STREQ(buffer, "Yde");
    // There is no row 99, so the size is 0 and the read leaves the buffer as it was.
    blob.OpenBlob(&database, "main", "GroupTable", "child", 99, BLOB_READ_ONLY);
    EXPECT_EQ(blob.GetBlobSize(), 0);
    blob.ReadBlob(buffer, 3, 0);
    EXPECT_STREQ(buffer, "Yde");
}

TEST_F(SQLiteRows, PrintsTables) {
    testing::internal::CaptureStdout();
    // Two columns of width 8 give a line of 16 dashes. The first text is padded to 6 characters
    // before the bar, the last to 5, and a null value is printed as NULL.
    statement.GetTable("SELECT id, child AS c FROM GroupTable WHERE id = 2", 8);
    EXPECT_EQ(testing::internal::GetCapturedStdout(), "id    | c    \n----------------\n2     | NULL \n");
}

}  // namespace
