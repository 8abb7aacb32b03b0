/*
 * Stores a damaged item file in an in-memory database within one transaction, then reads groups
 * and items back. The same database serves all inputs.
 */
#include "practice/kit/inner/Content.h"
#include "service/item/XCDbAssitant.h"
#include "service/item/XCItemsParser.h"
#include "tests/fuzz/kit/Fuzz.h"
#include "xlib/util/XLStringUtil.h"

#include <set>

// From the server's file into the database, and from there into specifications.
struct ItemXmlFuzz : Fuzz {
    ItemXmlFuzz() : Fuzz(Form::Text) {
        // The first specification of each class.
        std::set<std::string> classes;
        for (const std::string& line : XLStringUtil::split(practice::Content::standard().specsXml, '\n')) {
            // The class is the first quoted value of the line. The test of the line's start comes
            // first, so lines of other kinds are never asked for a quoted value.
            if (!line.starts_with("<ItemSpec ") || !classes.insert(XLStringUtil::split(line, '"').at(1)).second) continue;
            // Two nested groups give the query for the children of "a" something to find.
            seeds.push_back(R"(<items><Group id="a"><Group id="b">)" + line + "</Group></Group></items>");
        }
        database.openNew(":memory:");
    }

    bool read(const std::string& input) override {
        database.BeginTransaction();
        database.updateDataBase();
        XCItemsParser::parseWithString(database, input);
        promise(database.CommitTransaction(), "any file can be stored");
        database.getChildGroupsByID("a");
        return !database.getAllItems()->empty();
    }

    XCDbAssitant database;
};
FUZZ_TARGET(ItemXmlFuzz)
