/*
 * Copies the properties of one record into another by handing the work to XCReflection.
 */
#include "service/model/XCModelBase.h"

#include "service/object/XCReflection.h"

XL_REGISTER(XCModelBase)

void XCModelBase::parseFromObject(Ref* source, const std::set<std::string>* exclude) {
    XCReflection::clonePropertiesFromObject(as<XCAsObject>(source), this, exclude);
}
