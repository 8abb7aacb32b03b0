#pragma once

#include "service/event/XCZazaCloudEvent.h"

// What the server said: a JSON object, or a whole XML file.
class XCResponse : public Ref {
public:
    static XCResponse* create() { return make<XCResponse>(); }
    // Always gives a response; one that cannot be read has code -1 and says so in its message.
    static XCResponse* createWithJsonString(const std::string& body);
    // For a call that asks for a file. The server may answer it with an object too, such as a refusal.
    static XCResponse* createWithFile(const std::string& body);
    virtual bool init();

    bool isSuccess() const { return getCode() == XCZazaCloudEvent::success; }

    XL_VALUE(std::string, ID)  // of the request
    XL_VALUE(int, Code)
    XL_VALUE(std::string, Message)
    XL_VALUE(Ref*, ActionData)  // "data" of any kind; a batch has an array there
    XL_VALUE(XCAsObject*, Mapping)
    XL_VALUE(std::string, Content)  // the XML file

    // Null unless "data" is an object.
    XCAsObject* getData() const;

private:
    void read(const XCAsObject* answer);
};
