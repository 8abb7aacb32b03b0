/*
 * Registers the records of tasks, vitality, achievements and holidays, with the task settings.
 */
#include "game/model/task/TaskRecords.h"

XL_REGISTER(XCGTaskDefinition)
XL_REGISTER(XCITask)
XL_REGISTER(XCPTask)
XL_REGISTER(XCIMainTask)
XL_REGISTER(XCIVitality)
XL_REGISTER(XCPVitality)
XL_REGISTER(XCIAchievement)
XL_REGISTER(XCIHolidy)
