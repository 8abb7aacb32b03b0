/*
 * Puts a player into the shared managers and lets tests feed him with short JSON: play() sets his
 * attributes, answer() passes an event to the manager as if a server had replied, and own() makes
 * single records. The managers outlive a test, so SetUp purges what they cached before a fresh
 * profile is set.
 */
#pragma once

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/HeroRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "service/XCZazaCloud.h"
#include "service/event/XCMessagingEvent.h"
#include "service/item/XCItemSpecManager.h"
#include "tests/game/GameFixture.h"

// Somebody plays. JSON is written with ' for ".
struct PlayerTest : GameTest {
    void SetUp() override {
        // What an earlier player was told by his server.
        XCItemSpecManager::purgeSharedTextureCache();
        XGlobalDefinition::purgeSharedCache();
        GameTest::SetUp();
        play("{}");
    }
    void TearDown() override {
        // Leaves the main game while the base fixture is still up; the time difference is put back
        // because the manager is shared.
        manager->leaveMainGame();
        manager->setTimeDifference(0);
        GameTest::TearDown();
    }
    static XCAsObject* object(std::string json) {
        // Replaces every ', so no text in such JSON can contain an apostrophe.
        std::ranges::replace(json, '\'', '"');
        return XCAsObject::createWithJsonStr(json);
    }
    static XCItemSpec* spec(const char* id) { return XCItemSpecManager::sharedManager()->getItemForID(id); }
    // Something that a player owns, of this specification.
    template <class T>
    static T* own(const char* id, const std::string& fields = "{}") {
        // The record is in no collection until a test adds it, and the id may lack a
        // specification. The fields are read last and can therefore override the id.
        T* record = T::create();
        record->setItemId(id);
        record->parseFromObject(object(fields));
        return record;
    }
    void play(const std::string& attributes) {
        // The profile becomes the current one before its attributes are read, so whatever looks it
        // up meanwhile finds the new player.
        manager->setUserProfile(as<XCUserProfile>(XCZazaCloud::createUserProfile()));
        manager->getUserProfile()->parseFromObject(object(attributes));
    }
    static XCMessagingEvent* event(const std::string& data, int code = XCZazaCloudEvent::success) {
        XCMessagingEvent* event = XCMessagingEvent::createWithAsObj(nullptr);
        event->setCode(code);
        event->setData(object(data));
        return event;
    }
    XCZazaCloudEvent* answer(const std::string& data) {
        XCZazaCloudEvent* answer = event(data);
        // Handled at once, without network or frames.
        manager->handleActionResult(answer);
        return answer;
    }
    XCUserProfile* profile() const { return manager->getUserProfile(); }

    XUserProfileManager* manager = XUserProfileManager::sharedManager();
    XUserProfileNotifCenter* center = XUserProfileNotifCenter::sharedCenter();
};
