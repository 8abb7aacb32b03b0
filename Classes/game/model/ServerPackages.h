/*
 * Names the server packages as constants that record classes pass to XL_RECORD, as
 * XCGShiTuDefinition does with definitionPackage. Each constant holds a complete path, so changing
 * one leaves the others as they are.
 */
#pragma once

// Where the server keeps the classes that our records mirror.
inline constexpr const char* requestPackage = "game.service.item.cn.tolvek.ro.model";
// Definitions and limits have "go" in their path where requestPackage has "ro"; the one letter
// matters.
inline constexpr const char* definitionPackage = "game.service.item.cn.tolvek.go.definition.model";
inline constexpr const char* limitPackage = "game.service.item.cn.tolvek.go.limit.model";
inline constexpr const char* specPackage = "game.service.item.itemspec.cn.tolvek.spec";
inline constexpr const char* playerPackage = "game.service.item.cn.tolvek.player";
inline constexpr const char* alliancePackage = "game.service.item.cn.tolvek.alliance";
inline constexpr const char* battlePackage = "game.service.item.cn.tolvek.battle";
inline constexpr const char* cityPackage = "game.service.item.cn.tolvek.city";
inline constexpr const char* groupPackage = "game.service.item.cn.tolvek.group";
inline constexpr const char* minePackage = "game.service.item.cn.tolvek.mine";
inline constexpr const char* shituPackage = "game.service.item.cn.tolvek.shitu";
inline constexpr const char* shopGoodPackage = "game.service.item.cn.tolvek.shopgood";
// From here on the paths are short and have no "item" part. This one is separate from minePackage.
inline constexpr const char* personMinePackage = "game.service.personMine";
inline constexpr const char* plantPackage = "game.service.plant";
inline constexpr const char* shopPackage = "game.service.shop";
inline constexpr const char* userPackage = "game.service.user";
