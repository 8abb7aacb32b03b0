/*
 * Carries the data of one recharge group: its leader and members, its password, and the times that
 * belong to it. It is a plain record without logic, so whoever reads it has to compare the times.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// Players whose recharges count together for a better reward.
class XCGroupInfo : public XCOwnedItem {
    // XL_RECORD names no property of an owner, unlike the XL_OWNED used for records such as
    // XCPMail.
    XL_RECORD(XCGroupInfo, XCOwnedItem, groupPackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, Id)
    XL_FIELD(Array*, GroupIds)
    XL_FIELD(int, Type)
    XL_FIELD(std::string, Password)  // that others need to join
    XL_FIELD(int, Num)
    XL_FIELD(std::string, Name)
    XL_FIELD(int, Country)
    XL_FIELD(std::string, AllianceName)
    XL_FIELD(long long, StartTime)
    XL_FIELD(long long, StopTime)
    XL_FIELD(long long, DeleteTime)
    XL_FIELD(std::string, LeaderId)
    XL_FIELD(long long, FreeTime)
    XL_FIELD(long long, LockTime)
    XL_FIELD(std::string, Descript)
    XL_FIELD(int, TimeType)
};
