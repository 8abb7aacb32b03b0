#pragma once

#include "service/object/XCAsObject.h"

class XCDbAssitant;

// The two ways of a specification: from the server's XML file into a row, and from the row to an object.
class XCItemsParser {
public:
    // False when the file is broken; what stood before that place is stored. The caller has the transaction.
    static bool parseWithString(XCDbAssitant& database, std::string_view document);
    // The attributes are those of a row. Null when their class is unknown here.
    static XCAsObject* createModelFromAtts(std::string_view attributes);
};
