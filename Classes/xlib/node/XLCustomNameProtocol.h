#pragma once

#include <string>

// A name by which layouts and screens find a node again.
class XLCustomNameProtocol {
public:
    virtual ~XLCustomNameProtocol() = default;
    virtual const std::string& getCustomName() const { return _customName; }
    virtual void setCustomName(const std::string& name) { _customName = name; }

private:
    std::string _customName;
};
