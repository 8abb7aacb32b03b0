#pragma once

#include "game/model/definition/XCGGlobalDefinition.h"

// The settings that the client plays by. They arrive with the login and are renewed while the game runs. Every part is
// there from the start, if only with zeros, so that screens read them unchecked; NoticeBase64Definition alone is null
// until there is a notice.
class XGlobalDefinition : public XCGGlobalDefinition {
    XL_CLASS(XGlobalDefinition, XCGGlobalDefinition)

    static XGlobalDefinition* sharedInstance();
    // The next sharedInstance() is a new one. Whoever retained a part of the old one keeps it.
    static void purgeSharedCache();

    // What the server sends, as the text of a JSON object. A login starts anew with it; later answers change only what
    // they carry, and the parts that screens point to stay valid. False for a text that cannot be used: all settings are
    // then as before.
    static bool readText(const std::string& text, bool startAnew);

    bool init() override;

    // Copies what the source holds. With replace, a part that the source has begins with zeros, not its former values.
    virtual void parseFromObject(XCAsObject* source, bool replace);
    virtual void parse(XCAsObject* target, XCAsObject* source, bool replace);
    // An object of the class that the target declares for this key; null when it declares none.
    virtual XCAsObject* newInstanceFromName(XCAsObject* target, std::string_view key);

private:
    void createMissingParts();
};

// A value by a path that comes as data, such as "workShopDefinition.productionTimesMax"; 0 when there is none of this kind. What
// the code knows has a getter, in which a slip does not compile.
int XGlobalInt(std::string_view path);
float XGlobalFloat(std::string_view path);
