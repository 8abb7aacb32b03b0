#pragma once
#include <json/value.h>

#include <map>
#include <set>
#include <string>

// Reads the answer files, fills in their placeholders and keeps what the player has. The files are read at every
// request, so that an answer can be written while the game runs.
class Answers {
public:
    Answers();
    void setUrl(const std::string& url);
    void replace(const std::string& name, const std::string& content);

    Json::Value answer(const std::string& gateway, const std::string& name, const Json::Value& info, const Json::Value& data);
    // The content of a file that the client downloads; empty when there is none.
    std::string file(const std::string& name) const;

    // False when the text is no JSON object.
    static bool parse(const std::string& text, Json::Value& value, std::string* errors = nullptr);
    static std::string write(const Json::Value& value);

private:
    bool read(const std::string& name, std::string& content) const;
    bool spend(const Json::Value& prices);
    bool add(const Json::Value& increases);
    void addFileStamps(Json::Value& data) const;

    Json::Value _state;  // everything that ${name} finds
    std::map<std::string, std::string> _replaced;
    std::set<std::string> _missing;
};
