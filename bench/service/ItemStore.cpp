// Storing an item file, against expat's bare parse and the same rows through one prepared statement, of whose processor time it
// may take twice as much; and loading it.
#include "bench/SideBySide.h"
#include "service/item/XCItemSpecManager.h"
#include "service/item/XCItemsService.h"
#include "tests/service/OwnFolder.h"
#include "xlib/sqlite/SQLiteStatement.h"

#include <expat.h>

#include <array>

namespace {

// Generates an item document, stores it through the service and reads the rows back from the
// database, so that the bare insert writes the very same data. The rival of the store is the sum
// of two steps: a parse that only counts elements, and an insert of those rows in one transaction.
// Loading is measured apart, on a document stored once for each size. Both benchmarks create their
// OwnFolder before they store anything.
std::string itemFile(int64_t count) {
    std::string text = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<items>\n<ItemSpecGroup id=\"IEquip\">\n";
    for (int64_t i = 0; i < count; ++i) {
        std::string id = "Equip-" + std::to_string(i);
        text += "<ItemSpec id=\"" + id +
                "\" class=\"game.service.item.itemspec.ItemSpec\" name=\"倚天剑\" description=\"削铁如泥\" icon=\"" + id +
                ".png\" levelMin=\"5\" attack=\"120\" price=\"3000\"/>\n";
    }
    return text + "</ItemSpecGroup>\n</items>\n";
}

// The using declaration makes applyService public here, so that store can call it directly.
struct Service : XCItemsService {
    using XCItemsService::applyService;
};

void store(const std::string& document) {
    Service* service = make<Service>();
    // The value ends up in the name of the database: storeItems reads the rows back from
    // itemabc.db.
    service->setMD5("abc");
    service->applyService(document);
}

void parseBare(const std::string& document) {
    XML_Parser parser = XML_ParserCreate("UTF-8");
    // Expat takes plain function pointers, so the lambda captures nothing and gets its counter
    // through the user data.
    auto begin = [](void* elements, const char*, const char**) { ++*static_cast<int*>(elements); };
    int elements = 0;
    XML_SetUserData(parser, &elements);
    XML_SetElementHandler(parser, begin, [](void*, const char*) {});
    benchmark::DoNotOptimize(XML_Parse(parser, document.data(), static_cast<int>(document.size()), true));
    XML_ParserFree(parser);
}

using Row = std::array<std::string, 3>;

std::vector<Row> rowsOf(const std::string& path) {
    std::vector<Row> rows;
    XLSqlite::SQLiteDatabase database(path, SQLITE_OPEN_READONLY);
    XLSqlite::SQLiteStatement items(&database);
    // The order by id lets insertBare repeat the rows in the order of the stored table.
    items.Sql("SELECT itemId, groupId, itemAttrs FROM ItemTable ORDER BY id");
    while (items.FetchRow()) rows.push_back({items.GetColumnString(0), items.GetColumnString(1), items.GetColumnString(2)});
    return rows;
}

void insertBare(const std::string& path, const std::vector<Row>& rows) {
    // Without this, CREATE TABLE would meet the table of the round before and fail.
    std::filesystem::remove(path);
    sqlite3* database = nullptr;
    sqlite3_stmt* statement = nullptr;
    sqlite3_open(path.c_str(), &database);
    // One transaction spans all rows. If each insert committed by itself, the commits would
    // dominate the time.
    sqlite3_exec(database,
                 "BEGIN; CREATE TABLE ItemTable (id INTEGER PRIMARY KEY NOT NULL, itemId TEXT, groupId TEXT, itemAttrs TEXT)",
                 nullptr, nullptr, nullptr);
    sqlite3_prepare_v2(database, "INSERT INTO ItemTable (itemId, groupId, itemAttrs) VALUES (?, ?, ?)", -1, &statement, nullptr);
    for (const Row& row : rows) {
        // Columns count from 0 but SQL parameters from 1, so row[0], the itemId, goes to parameter
        // 1. SQLITE_STATIC makes no copy: the strings must stay unchanged until the step is done,
        // which the const rows ensure.
        for (int i = 0; i < 3; ++i)
            sqlite3_bind_text(statement, i + 1, row[i].data(), static_cast<int>(row[i].size()), SQLITE_STATIC);
        sqlite3_step(statement);
        // A statement that has been stepped must be reset before it takes new values.
        sqlite3_reset(statement);
    }
    // Comes before the close, as sqlite3_close refuses a connection that still has statements.
    sqlite3_finalize(statement);
    sqlite3_exec(database, "COMMIT", nullptr, nullptr, nullptr);
    sqlite3_close(database);
}

void storeItems(benchmark::State& state) {
    OwnFolder folder;
    const std::string document = itemFile(50000);
    // This store is not timed; it only provides the rows for the bare side.
    store(document);
    const std::vector<Row> rows = rowsOf(folder.path + "itemabc.db");
    if (rows.size() != 50000) return state.SkipWithError("nothing was stored");
    sideBySide(
        state, [&] { store(document); },
        [&] {
            parseBare(document);
            insertBare(folder.path + "bare.db", rows);
        });
}
BENCHMARK(storeItems)->Unit(benchmark::kMillisecond)->MinTime(3);

void loadItems(benchmark::State& state) {
    OwnFolder folder;
    store(itemFile(state.range(0)));
    for (auto _ : state) {
        folder.restart();
        if (!XCItemSpecManager::sharedManager()->getItemForID("Equip-0")) return state.SkipWithError("nothing was loaded");
        drainPool();
    }
    state.SetComplexityN(state.range(0));
}
// Between 12500 and 200000 the library picks powers of two, such as 16384 and 131072, not
// doublings of 12500. The times are then fitted to a straight line over the item count.
BENCHMARK(loadItems)->Unit(benchmark::kMillisecond)->RangeMultiplier(2)->Range(12500, 200000)->Complexity(benchmark::oN);

}  // namespace
