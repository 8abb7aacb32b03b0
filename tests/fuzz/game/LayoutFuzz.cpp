/*
 * Builds a node tree from a damaged layout file and shows some of the trees. The constructor draws
 * small seeds from the game's own layouts, then puts a temporary folder in front of the assets.
 * read() writes the input to the file that is linked there and builds "a"; play() shows the node
 * that read() has kept.
 */
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/fuzz/kit/FuzzFile.h"
#include "tests/fuzz/kit/StageFuzz.h"
#include "xlib/asset/XLJsonValueCache.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/util/XLJson.h"

#include <json/writer.h>

#include <set>

// The input is the file of all layouts, of which "a.xui" is built.
struct LayoutFuzz : StageFuzz {
    LayoutFuzz() : StageFuzz(Form::Json, 500) {
        Json::Value layouts;
        parseJson(Files::get().readText("assets/xui.json").value(), layouts);
        // One entry of each shape that the game's layouts have.
        std::set<std::vector<std::string>> shapes;
        for (const Json::Value& layout : layouts) {
            for (const Json::Value& entry : layout["nodes"]) {
                if (entry["customClass"] == "XMenuQueue") continue;  // it needs a layout of its own
                // The member names come sorted, so entries with the same members and the same
                // class have equal shapes, whatever their values.
                std::vector<std::string> shape = entry.getMemberNames();
                shape.push_back(entry["customClass"].asString());
                if (shapes.insert(shape).second) addSeed(layout["resName"], entry, layouts);
            }
        }
        // What none of them has at present.
        seeds.push_back(R"({"a.xui": {"resName": "res_common", "nodes": [)"
                        R"({"@type": "CCLayer", "width": 30, "height": 20, "fillingModuleID": "1013", "fillingType": 0}]}})");
        // This has to follow the reading of the game's layouts, since the linked file has the same
        // name and is still empty.
        Files::get().setSearchFolders({folder.path, WQ3_ASSET_ROOT});
    }

    void addSeed(const Json::Value& pictures, Json::Value entry, const Json::Value& layouts) {
        Json::Value all;
        if (entry.isMember("fileName")) {
            all["b.xui"]["resName"] = pictures;
            // One node of the layout it refers to is enough, and the reference is turned to
            // "b.xui" to match.
            all["b.xui"]["nodes"].append(layouts[entry["fileName"].asString()]["nodes"][0]);
            entry["fileName"] = "b.xui";
        }
        all["a.xui"]["resName"] = pictures;
        all["a.xui"]["nodes"].append(entry);
        seeds.push_back(Json::FastWriter().write(all));
        if (!entry.isMember("fileName")) return;
        entry["fileName"] = "a.xui";  // and one that lies within itself
        // Now "a.xui" leads to "b.xui", whose second node leads back to "a.xui".
        all["b.xui"]["nodes"].append(entry);
        seeds.push_back(Json::FastWriter().write(all));
    }

    bool read(const std::string& input) override {
        file.fill(input);
        // The file has changed under the same name, so the cache is set up anew before the node is
        // built.
        XLJsonValueCache::sharedCache()->init();
        root = XLXUIReader::sharedReader()->createNodeFromName("a");
        return root && !root->getChildren().empty();
    }

    void play(const std::string&) override { show(root); }

    // It has to stand before the file, whose link is made from its path.
    TemporaryFolder folder;
    FuzzFile file{folder.path + "assets/xui.json"};
    RefPtr<XLNode> root;
};
FUZZ_TARGET(LayoutFuzz)
