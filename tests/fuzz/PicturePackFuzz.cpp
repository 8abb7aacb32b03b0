/*
 * Writes each damaged pack to a temporary folder, loads it by name like a real one, and makes a
 * picture of each of its modules. A pack that fails to load or has no modules ends at read. The
 * rest go to play in one node.
 */
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/fuzz/kit/FuzzFile.h"
#include "tests/fuzz/kit/StageFuzz.h"
#include "xlib/node/XLNode.h"
#include "xlib/sprite/XLSpriteRes.h"

// Every picture of a pack that loads can be made and drawn.
struct PicturePackFuzz : StageFuzz {
    PicturePackFuzz() : StageFuzz(Form::Bytes, 500) {
        // The temporary folder comes first, so the name fuzz leads to the damaged pack, while
        // other assets are still found behind it.
        Files::get().setSearchFolders({folder.path, WQ3_ASSET_ROOT});
        // Those of figures; the common one differs only in its length.
        seeds = assets("anim", "*.bxrs");
        std::erase_if(seeds, [](const std::string& pack) { return pack.size() > 400; });
    }

    bool read(const std::string& input) override {
        file.fill(input);
        const XLSpriteRes* pack = XLSpriteRes::createWithName("fuzz", XLBundleDir::Anim);
        if (!pack) return false;
        pictures = XLNode::create();
        for (const auto& [number, module] : *pack->getModules())
            pictures->addChild(XLSpriteResSupport::sharedSupport()->getGraph(as<XLSpriteModule>(module)->moduleId, pack));
        return !pictures->getChildren().empty();
    }

    void play(const std::string&) override { show(pictures); }

    // Must stay above the file, whose path is built from it. That path needs a slash at its end.
    TemporaryFolder folder;
    FuzzFile file{folder.path + "assets/anim/fuzz.bxrs"};
    RefPtr<XLNode> pictures;
};
FUZZ_TARGET(PicturePackFuzz)
