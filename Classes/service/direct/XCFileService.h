#pragma once

#include "service/direct/XCService.h"

// Fetches a file of the server. What the status call says about the file is set first.
class XCFileService : public XCService {
public:
    static XCFileService* create() { return make<XCFileService>(); }
    bool init() override;

    XL_VALUE(std::string, Timestamp)
    XL_VALUE(std::string, MD5)

    // Whether the file has to be fetched at all.
    virtual bool sendable() { return true; }

protected:
    XCRemoting* executor() override;
    // A file that is no XML, or not the one that the status call spoke of, is a failure.
    void handleSuccessed(XCZazaCloudEvent* event) override;
    virtual void applyService(const std::string&) {}
};
