/*
 * Fixes in one place the texts that name server commands, kinds of services and events. XCService
 * splits a command at its last dot, while a service type is only a label in the service's Type.
 * Event types are compared as text by XCEventDispatcher, so the sender and the listener have to
 * use the same constant. The constants are inline, so all sources that include them share one
 * definition of each.
 */
#pragma once

// What the server, the client and the game call things.

// Commands of the server. The part after the last dot is the function, the rest the interface that has it.
inline constexpr const char* XC_ACTION_SERVICE = "action.action.execute";  // a batch of actions
// Split into the interface "change.change" and the function "apply".
inline constexpr const char* XC_AUDIT_CHANGE_SERVICE = "change.change.apply";
// XCItemsService::init sets this as its command, and the content that its applyService receives is
// parsed as XML.
inline constexpr const char* XC_ITEMSDB_SERVICE = "item.itemSpec.xml";
inline constexpr const char* XC_ITEMSLOAD_SERVICE = "user.user.getItems";
inline constexpr const char* XC_LANGUAGE_SERVICE = "locale.text.getAll";
// Several commands here share the interface "user.user"; only the part after the last dot tells
// them apart.
inline constexpr const char* XC_LOGIN_SERVICE = "user.user.login";
inline constexpr const char* XC_REGISTER_SERVICE = "user.user.register";
inline constexpr const char* XC_PLATFORM_LOGIN_SERVICE = "user.user.platformLogin";
inline constexpr const char* XC_PLARFOMR_REGISTER_SERVICE = "user.user.platformRegister";
inline constexpr const char* XC_BIND_PLATFORM_SERVICE = "user.user.bindPlatform";
inline constexpr const char* XC_USERPROFILE_SERVICE = "user.user.get";
// Only the last dot counts: the interface is "service.macAddressLogin" and the function
// "macAddressLogin".
inline constexpr const char* XC_MACADDRESSLOGIN_SERVICE = "service.macAddressLogin.macAddressLogin";
inline constexpr const char* XC_BINDMAC_SERVICE = "service.bindMac.bindMac";
inline constexpr const char* XC_GETBINDMAC_SERVICE = "service.getNameBinding.getNameBinding";

// Types of services.
inline constexpr const char* XC_CUSTOM_SERVICE = "custom_service";
inline constexpr const char* XC_FILE = "file";
// XCItemsService::init sets this after the init of its base, so it replaces whatever type was set
// there.
inline constexpr const char* XC_ITEMS = "item";
inline constexpr const char* XC_LANGUAGE = "lang";
// Not to be confused with the command "user.user.platformLogin": type and command are separate
// fields of a service, and only the command is handed to the remoting.
inline constexpr const char* XC_PLATFORM_LOGIN = "platform_login";
inline constexpr const char* XC_USER_LOGIN = "user_login";
inline constexpr const char* XC_USER_REGISTER = "user_register";
inline constexpr const char* XC_BIND_PLATFORM = "bind_platform";
inline constexpr const char* XC_USER_GET_PROFILE = "user_get_profile";
inline constexpr const char* XC_USER_MACLOGIN = "user_mac_login";
inline constexpr const char* XC_MAC_BIND = "mac_bind";
inline constexpr const char* XC_GETMAC_BIND = "get_mac_bind";

// Types of events.
inline constexpr const char* XC_MESSAGING_EVENT = "MessagingEvent";
// A dispatch compares the whole text, so two events with equal texts would reach the same
// listeners.
inline constexpr const char* XC_TASK_ERROR = "task_error";
inline constexpr const char* XC_TASK_COMPLETE = "task_complete";
inline constexpr const char* XC_TASK_ABORT = "task_abort";
inline constexpr const char* XC_TASK_PROGRESS = "task_progress";
inline constexpr const char* XC_ENGINE_INITED = "engine_inited";
inline constexpr const char* XC_ENGINE_INITERROR = "engine_initerror";
inline constexpr const char* XC_RESOURCE_LOADED = "resource_loaded";
inline constexpr const char* XC_RESOURCE_LOAD_ERROR = "resource_load_error";
inline constexpr const char* XC_ENGINE_REDAY = "engine_ready";
// Success and failure are two types, so whoever wants to hear of both needs a listener for each.
inline constexpr const char* XC_ITEMS_LOADED = "items_loaded";
inline constexpr const char* XC_ITEMS_LOADED_ERROR = "items_loaded_error";
inline constexpr const char* XC_LOGIN_ERROR = "login_error";
inline constexpr const char* XC_PROFILE_LOAD_ERROR = "profile_load_error";
inline constexpr const char* XC_PROFILE_LOADED = "profile_loaded";
inline constexpr const char* XC_SERVICE_STATUS_READY = "service_status_ready";
inline constexpr const char* XC_SERVICE_STATUS_ERROR = "service_status_error";
inline constexpr const char* XC_SOCIAL_INITED = "social_inited";
inline constexpr const char* XC_USER_REGISTERED = "user_registered";
