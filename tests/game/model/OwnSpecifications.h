#pragma once

#include "service/item/XCItemsService.h"
#include "tests/service/OwnFolder.h"

// A client that knows the specifications of a test and no others.
struct OwnSpecifications : OwnFolder {
    // Their texts are translated, and the client reads its configuration for that once and for all.
    OwnSpecifications() { Files::get().setSearchFolders({WQ3_ASSET_ROOT}); }

    // A list of <ItemSpec …/>.
    void store(const std::string& specifications) const {
        struct Service : XCItemsService {
            using XCItemsService::applyService;
        };
        Service* service = make<Service>();
        service->setMD5("1");
        service->applyService("<items><ItemSpecGroup id=\"all\">" + specifications + "</ItemSpecGroup></items>");
        restart();
    }
};
