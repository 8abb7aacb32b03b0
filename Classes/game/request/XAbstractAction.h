#pragma once

#include "service/action/XCAction.h"
#include "service/object/XCAsObject.h"

// An action with a record of what the server is to know. The record's class follows from the action's name:
// "HuntingGameCheckAction" has an XCRHuntingGameCheck.
class XAbstractAction : public XCAction {
public:
    bool init() override;

    // Null when there is no such class; the action then says nothing but its name.
    XL_VALUE(XCAsObject*, RequestObject)
    virtual XCAsObject* createRequestObject();
    // The last chance to fill in the record.
    virtual void fillingRequestObject(XCAsObject* /*request*/) {}
    bool readyExecute() override;

    // The answer changes the player's state before anybody hears of it.
    void handleSuccessed(XCZazaCloudEvent* event) override;
};
