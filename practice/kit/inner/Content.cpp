/*
 * Collects what the data folder and the registered hooks provide into one Content: definitions,
 * players, specifications and the handlers of requests. Files come first and hooks second, and the
 * XML of the specifications is written last, from the groups that both have filled. Slips in the
 * data are gathered in `problems` with the name of their source, so that one run can show several.
 * The functions at the end look up, place and check values by path or key.
 */
#include "practice/kit/inner/Content.h"

#include "practice/kit/Pieces.h"

#include <fstream>
#include <sstream>

namespace practice {
namespace {

namespace fs = std::filesystem;

// The test that a value must pass for each kind. "real" also takes whole numbers, and "int" takes
// 5.0 but not 5.5.
const std::map<std::string, bool (Json::Value::*)() const> kinds = {
    {"text", &Json::Value::isString}, {"int", &Json::Value::isInt64},  {"real", &Json::Value::isNumeric},
    {"bool", &Json::Value::isBool},   {"list", &Json::Value::isArray}, {"object", &Json::Value::isObject}};

std::string readFile(const fs::path& path) {
    std::ostringstream content;
    // A file that cannot be opened gives an empty text.
    content << std::ifstream(path, std::ios::binary).rdbuf();
    return content.str();
}

void encodeTexts(Json::Value& value) {
    // Members go first, so that a "$base64" within a "$json" is already a text when the outer one
    // is written out.
    for (Json::Value& member : value) encodeTexts(member);
    if (!value.isObject()) return;
    if (value.isMember("$base64")) value = toBase64(value["$base64"].asString());
    else if (value.isMember("$json")) value = toJsonText(value["$json"]);
}

std::string escapeXml(const std::string& text) {
    // A raw line break in an attribute would be read back as a space, hence its entity.
    static const std::map<char, const char*> entities = {{'&', "&amp;"}, {'<', "&lt;"}, {'"', "&quot;"}, {'\n', "&#10;"}};
    std::string escaped;
    for (char each : text) {
        if (entities.contains(each)) escaped += entities.at(each);
        else escaped += each;
    }
    return escaped;
}

// `_source` names the file or hook at work and must be set before anything that may call
// complain(), which puts it in front of the message.
class Reader final : public SpecWriter {
public:
    explicit Reader(Content& content) : _content(content) {}

    void readFile(const fs::path& path, const std::string& shownAs) {
        _source = shownAs;
        // The qualified name is needed because this method hides the free function.
        if (path.extension() == ".tsv") return readTable(practice::readFile(path));
        if (path.extension() != ".json") return;
        std::string errors;
        Json::Value value = readDataText(practice::readFile(path), &errors);
        if (value.isNull()) complain("is no JSON object " + errors);
        else if (path.parent_path().filename() == "answers") readAnswer(path.stem().string(), value);
        else if (path.filename() == "definitions.json") merge(*_content.definitions, value, "");
        else if (path.filename() == "players.json") readPlayers(value);
        else complain("is no file that the server reads");
    }

    void readHooks() {
        // Commands and addresses get no keys at all, which differs from an action that declares an
        // empty set.
        for (const Hook* hook : Hook::all()) {
            _source = hook->file;
            if (hook->event == Hook::Specs) hook->body.ofSpecs(*this);
            if (hook->event == Hook::Action) addHandler(hook->name, {hook, {}, readKeys(hook->keys)});
            if (hook->event == Hook::Command || hook->event == Hook::Address) addHandler(hook->name, {hook, {}, {}});
        }
        // A second pass, because a listener's path may sort before that of the action it listens
        // to; only now are all handlers known. An empty name listens to every action and needs no
        // match.
        for (const Hook* hook : Hook::all()) {
            _source = hook->file;
            if (hook->event == Hook::AfterAction && !hook->name.empty() && !_content.handlers.contains(hook->name)) {
                complain("listens to " + hook->name + ", which nobody answers");
            }
        }
    }

    void add(const std::string& group, const std::string& className, Json::Value columns) override {
        columns["class"] = className;
        columns["group"] = group;
        const Data added(std::move(columns));
        if (!added.has("id")) return complain("has a specification without an id");
        // The first specification with an id stays. One that is turned away here reaches neither
        // `specs` nor its group.
        if (!_content.specs.emplace(added.text("id"), added).second) return complain("repeats the id " + added.text("id"));
        _content.groups[group].push_back(added);
    }

private:
    void complain(const std::string& what) { _content.problems.push_back(_source + " " + what); }

    void addHandler(const std::string& name, Content::Handler handler) {
        // emplace keeps the handler that came first; as files are read before hooks, that is the
        // file's answer if both exist.
        if (!_content.handlers.emplace(name, std::move(handler)).second) complain("answers " + name + " a second time");
    }

    Keys readKeys(const std::string& text) {
        Keys keys;
        std::istringstream words(text);
        for (std::string word; words >> word;) {
            const std::vector<std::string> parts = split(word, ':');
            // "count:int" becomes the key "count" of kind "int"; "count", "count:" and "a:b:int"
            // are complained about.
            if (parts.size() == 2 && kinds.contains(parts[1])) keys[parts[0]] = parts[1];
            else complain("declares a key without a known kind: " + word);
        }
        return keys;
    }

    void readAnswer(const std::string& name, Json::Value answer) {
        Json::Value keys;
        // Takes "keys" out, so that it is not sent with the answer. Without one, `keys` stays null
        // and reads as an empty text.
        answer.removeMember("keys", &keys);
        addHandler(name, {nullptr, answer, name.ends_with("Action") ? std::optional(readKeys(keys.asString())) : std::nullopt});
    }

    void readPlayers(const Json::Value& shares) {
        for (const std::string& name : shares.getMemberNames()) {
            // "known" and "new" stand for the two playable uids; any other name is taken as the
            // uid itself.
            Json::Value& whole = _content.players[name == "known" ? knownPlayer : name == "new" ? newPlayer : name];
            for (const std::string& part : shares[name].getMemberNames()) {
                // Several files may add to one player: "user" and "hidden" are joined key by key,
                // while "items" are appended one after another.
                const Json::Value& share = shares[name][part];
                if (part == "user" || part == "hidden") merge(whole[part], share, name + "." + part + ".");
                else if (part != "items") complain("gives " + name + " something that no player has: " + part);
                else
                    std::ranges::for_each(share.begin(), share.end(), [&](const Json::Value& item) { whole[part].append(item); });
            }
        }
    }

    void merge(Json::Value& whole, const Json::Value& share, const std::string& path) {
        for (const std::string& key : share.getMemberNames()) {
            // Only objects are joined: {"a":{"x":1}} and {"a":{"y":2}} give {"a":{"x":1,"y":2}}.
            // Any other key given twice is a problem, even with equal values, and the first stays.
            if (!whole.isMember(key)) whole[key] = share[key];
            else if (whole[key].isObject() && share[key].isObject()) merge(whole[key], share[key], path + key + ".");
            else complain("gives " + path + key + " a second time");
        }
    }

    // "[Group Class]", a line with the names of the columns, and one for each specification.
    void readTable(const std::string& text) {
        std::vector<std::string> heading, columns;
        for (const std::string& line : split(text, '\n')) {
            if (line.empty() || line.starts_with('#')) continue;
            const std::vector<std::string> cells = split(line, '\t');
            if (line.starts_with('[') && line.ends_with(']')) {
                heading = split(line.substr(1, line.size() - 2), ' ');
                // With no columns, the next line that is neither empty nor a remark is taken as
                // their names.
                columns.clear();
            } else if (columns.empty()) {
                columns = cells;
            } else if (heading.size() != 2 || cells.size() > columns.size()) {
                complain("has a row that fits no [Group Class] and its columns: " + line);
            } else {
                Json::Value row;
                for (size_t i = 0; i < cells.size(); ++i) {
                    // An empty cell leaves its key out, so has() is false and no attribute is
                    // written.
                    if (!cells[i].empty()) row[columns[i]] = cells[i];
                }
                add(heading[0], heading[1], row);
            }
        }
    }

    Content& _content;
    std::string _source;
};

std::string writeSpec(const Data& spec) {
    std::string xml = "<ItemSpec class=\"practice." + spec.text("class") + "\"";
    for (const std::string& key : spec.json().getMemberNames()) {
        // The class is already written above, and the group shows in the enclosing elements.
        if (key == "class" || key == "group") continue;
        const Json::Value& value = spec.json()[key];
        xml += " " + key + "=\"" + escapeXml(value.isString() ? value.asString() : toJsonText(value)) + "\"";
    }
    return xml + "/>\n";
}

// The groups whose names begin with this path; "Items/Boxes" lies within "Items".
std::string writeGroups(const std::map<std::string, std::vector<Data>>& groups, const std::string& path) {
    std::set<std::string> names;
    for (const auto& [name, specs] : groups) {
        // Takes the step after the path: "Items/Boxes" gives "Items" for "" and "Boxes" for
        // "Items/". Without a further slash the length is huge and substr stops at the end. The
        // set keeps each step once.
        if (name.starts_with(path)) names.insert(name.substr(path.size(), name.find('/', path.size()) - path.size()));
    }
    std::string xml;
    for (const std::string& name : names) {
        xml += "<ItemSpecGroup id=\"" + escapeXml(name) + "\">\n";
        // A group may exist only as part of a longer name and then has no specifications of its
        // own.
        if (const auto own = groups.find(path + name); own != groups.end()) {
            for (const Data& each : own->second) xml += writeSpec(each);
        }
        xml += writeGroups(groups, path + name + "/") + "</ItemSpecGroup>\n";
    }
    return xml;
}

bool isIndex(const std::string& step) { return !step.empty() && step.find_first_not_of("0123456789") == step.npos; }

}  // namespace

Content::Content(const fs::path& folder) {
    Reader reader(*this);
    // The iterator's order is unspecified. Sorting makes the order of the tables, and which of two
    // duplicates stays, the same on each run.
    const std::set<fs::path> paths(fs::recursive_directory_iterator(folder), {});
    for (const fs::path& path : paths) reader.readFile(path, path.lexically_relative(folder).string());
    reader.readHooks();
    specsXml = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<items>\n" + writeGroups(groups, "") + "</items>\n";
}

const Content& Content::standard() {
    // Built on the first call and shared by all later ones.
    static const Content content(PRACTICE_FOLDER);
    return content;
}

Json::Value readDataText(const std::string& text, std::string* errors) {
    Json::Value value = fromJsonText(text, errors);
    // This runs before the check, so a whole text of the form {"$json": …} has become a string and
    // gives null.
    encodeTexts(value);
    return value.isObject() ? value : Json::Value();
}

const Json::Value& valueAt(const Json::Value& root, const std::string& path) {
    const Json::Value* value = &root;
    for (const std::string& step : split(path, '.')) {
        // A step into a number, a text or a null gives null instead of an exception, and so does
        // an index past the end.
        if (value->isArray() && isIndex(step)) value = &(*value)[std::stoi(step)];
        else value = value->isObject() ? &(*value)[step] : &Json::Value::nullSingleton();
    }
    return *value;
}

Json::Value& placeAt(Json::Value& root, const std::string& path) {
    Json::Value* value = &root;
    for (const std::string& step : split(path, '.')) {
        // Unlike valueAt(), this creates what is missing. A null becomes an object even for a
        // numeric step: "a.0" on an empty root makes {"a":{"0":null}}. Only an existing list takes
        // an index, and it grows to reach it.
        value = value->isArray() && isIndex(step) ? &(*value)[std::stoi(step)] : &(*value)[step];
    }
    return *value;
}

std::string findWrongKey(const Keys& keys, const Json::Value& params) {
    if (!params.isObject()) return params.isNull() ? "" : "params that are no object";
    std::string wrong;
    for (const std::string& key : params.getMemberNames()) {
        const Json::Value& value = params[key];
        const bool isKnown = keys.contains(key);
        // A null passes for any declared key. The inner at() finds its kind because readKeys()
        // lets only known ones in.
        if (isKnown && (value.isNull() || (value.*kinds.at(keys.at(key)))())) continue;
        // For count:int, {"count":"x"} gives: count = "x" (no int). Several wrong keys are joined
        // by commas, and an empty result means that all fit.
        wrong += (wrong.empty() ? "" : ", ") + key + " = " + toJsonText(value);
        wrong += isKnown ? " (no " + keys.at(key) + ")" : " (not declared)";
    }
    return wrong;
}

}  // namespace practice
