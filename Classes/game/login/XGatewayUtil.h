#pragma once

#include "xlib/reflect/Reflect.h"

// An address of the login server, as the configuration has it: one, or the usual one and another for when it fails ("a|b").
class XGateway : public Ref {
public:
    static XGateway* create(const std::string& name, const std::string& url);
    bool init() { return true; }

    XL_VALUE(std::string, Name)
    XL_VALUE(std::string, URL)
};

struct XGatewayType {
    enum : int {
        Login,  // accounts, devices and the list of servers
        Game,   // the server that the player has chosen
    };
};

// Decides where the calls to the server go.
//
//     XGatewayUtil::sharedUtil()->setGateway(XGatewayType::Login);
class XGatewayUtil : public Ref {
public:
    static XGatewayUtil* sharedUtil() { return shared<XGatewayUtil>(); }
    // Reads the configuration.
    virtual bool init();

    // For all calls that begin from now on. It stays as it was when no such address is known. Each time the login server is asked
    // for, it is the next of its addresses: whoever tries again after a failure reaches another one.
    void setGateway(int type);
    std::string _getStringUrl();
    // Keeps the present address of the login server, if the player's region allows.
    bool urlLocked = false;

    // In place of all configured addresses.
    void useServer(const std::string& url);

    // --- The choice of a tester, which a client in debug mode offers
    bool getCanSelected() const { return _canSelect; }
    Array* getGateways() const { return _gateways; }  // XGateway, by name
    void setSelected(XGateway* gateway);
    XGateway* getSelected() const { return _selected; }
    XGateway* getSelectedLnternational() const { return _selectedInternational; }

private:
    XGateway* find(const std::string& name) const;
    bool isDomestic();

    RefPtr<Array> _gateways;
    RefPtr<XGateway> _selected, _selectedInternational;
    bool _canSelect = false;
    int _tryCount = 0;
    std::string _chosenUrl;
};
