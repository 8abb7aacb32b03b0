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
    // Whether the game can go on with what is stored, however the fetching has ended.
    virtual bool isUsable() const { return true; }

protected:
    XCRemoting* executor() override;
    // A file that is no XML, or not the one that the status call spoke of, is a failure; the event's message says so.
    void handleSuccessed(XCZazaCloudEvent* event) override;
    // False when the file cannot be stored.
    virtual bool applyService(const std::string&) { return true; }

private:
    void reject(XCZazaCloudEvent* event, const char* reason);
};
