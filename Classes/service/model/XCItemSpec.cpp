/*
 * Enters the two specification classes in the reflection, base class first.
 */
#include "service/model/XCItemSpec.h"

XL_REGISTER(XCItemBase)
XL_REGISTER(XCItemSpec)
