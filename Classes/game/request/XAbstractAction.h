#pragma once

#include "service/action/XCAction.h"
#include "service/object/XCAsObject.h"

#include <optional>

class XCUserProfile;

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

    // An action belongs to the profile that it was sent for. Once that is dropped, the answer changes nothing, shows nothing
    // and calls nobody, except that a sender that is no screen may ask to hear it.
    bool isProfileDropped() const;
    XL_VALUE(bool, OutlivesProfile)

    void handleDataBack(XCZazaCloudEvent* event) override;
    // The answer changes the player's state before anybody hears of it.
    void handleSuccessed(XCZazaCloudEvent* event) override;

protected:
    // In place of handleSuccessed and handleFailed when the profile is dropped.
    virtual void handleLate(XCZazaCloudEvent*) {}

private:
    std::optional<RefPtr<XCUserProfile>> _sentFor;
};
