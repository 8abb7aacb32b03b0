#pragma once

#include "service/direct/XCFileService.h"

// Fetches the file of all specifications when there is no readable database of it.
class XCItemsService : public XCFileService {
public:
    static XCItemsService* create() { return make<XCItemsService>(); }
    bool init() override;

    // The setting that holds the sum of the file whose database is current.
    static std::string getUserInfoKey();

    // The sum becomes part of a file name, so one that is more than letters and digits counts as none.
    void setMD5(const std::string& md5) override;
    bool sendable() override;
    bool isUsable() const override;

protected:
    bool applyService(const std::string& content) override;

private:
    void updateUserInfoOldFileName();
    void removeOldFileIfNeed();
};
