/*
 * Packs small bundles in memory, opens them and checks what their assets become, also when loading
 * runs in the background, the bundle is closed early or the data is damaged. Pack writes the
 * entries with their contents, and Kitchen builds on it with a chain: a scene needs a template,
 * which needs a recipe, which needs a text. Asynchronous loads do their work in the background and
 * reply during a later frame, so these tests let frames pass before they look at an Ask. Faults
 * within an asset are logged and read with TakeError, while a bundle that can't be opened throws.
 */
#include <filesystem>
#include <fstream>
#include "PictureWorld.h"
#include "TestFolder.h"
#include "engine/content/Bundle.h"
#include "engine/content/BundleFile.h"
#include "engine/content/HeavyAssets.h"
#include "engine/device/Device.h"
#include "engine/draw/Levels.h"
#include "engine/flow/Background.h"

using namespace Engine;

namespace {

// An asset that refers to another one.
class Recipe : public Asset {
public:
    // The two references let tests build needs across classes and bundles, and side also allows
    // chains and circles of recipes.
    int portions = 0;
    Ref<TextAsset> steps;
    Ref<Recipe> side;
    bool isPlaceholder = false;
    void BecomePlaceholder() override { isPlaceholder = true; }
    REFLECT(Recipe, Asset, portions, steps, side)
};

// Abstract, so nothing can be made of it although it is an asset by class.
class Idea : public Asset {
public:
    virtual void Sketch() = 0;
    REFLECT(Idea, Asset)
};

// A component and not an asset: it may sit on a template in a bundle but can't be an entry itself.
class Table : public Behaviour {
public:
    Ref<Recipe> dinner;
    REFLECT(Table, Behaviour, Optional(dinner))
};

class BundleTest : public TestWorld {
protected:
    // The entry holds class, name, fields as JSON and the names of what it needs; the content is
    // its raw data before packing.
    struct Item {
        BundleEntry entry;
        std::string content;
    };

    // Contents go by position, the first to the first entry and so on, so each entry adds one,
    // even an empty one. Empty content is left as no bytes instead of being squeezed. The name
    // kitchen.ab returns in the error messages.
    static Bytes Pack(std::vector<Item> items) {
        BundleDirectory directory{"kitchen.ab", {}, {}};
        std::vector<Bytes> contents;
        for (const auto& [entry, content] : items) {
            directory.entries.push_back(entry);
            contents.push_back(content.empty() ? Bytes() : Squeeze({content.begin(), content.end()}));
        }
        return WriteBundle(directory, contents);
    }

    // Two entries are called soup, told apart by their class alone. The parameter changes the text
    // that the recipe needs and leaves the recipe's own entry the same.
    static Bytes Kitchen(const std::string& steps = "cook") {
        return Pack({
            {{"TextAsset", "soup", "{}", {}}, steps},
            {{"Recipe", "soup", R"({"portions": 4, "steps": "soup"})", {"soup"}}, ""},
            {{"GameObject", "table", R"({"Table": {"dinner": "soup"}})", {"soup"}}, ""},
            {{"Scene", "kitchen", R"({"children": [{"template": "table", "name": "first"}]})", {"table"}}, ""},
        });
    }

    const TestFolder folder;
};

TEST_F(BundleTest, GivesItsAssetsByNameAndClass) {
    const auto bundle = Bundle::OpenMemory(Kitchen());
    EXPECT_EQ(bundle->Names().size(), 4u);
    const Ref<Recipe> soup = bundle->Load<Recipe>("soup");
    ASSERT_TRUE(soup);
    EXPECT_EQ(soup->portions, 4);
    EXPECT_EQ(soup->steps, bundle->Load<TextAsset>("soup"));
    EXPECT_EQ(soup->steps->text, "cook");
    // Asking for a component gives the one on the template object of that name.
    EXPECT_EQ(bundle->Load<Table>("table")->dinner, soup);
    // The name exists, but not with this class, so the result is empty.
    EXPECT_FALSE(bundle->Load<Table>("soup"));
    EXPECT_FALSE(bundle->Load<Recipe>("cake"));
}

TEST_F(BundleTest, HoldsScenesThatTheWorldLoadsWhileItIsOpen) {
    const auto bundle = Bundle::OpenMemory(Kitchen());
    world.LoadScene("kitchen");
    EXPECT_TRUE(world.FindActive("kitchen/first")->GetComponent<Table>()->dinner);

    // The last part of the path is enough to find the scene. Loading it again makes another scene
    // beside the first.
    const Ask<Ref<GameObject>> loading([&](auto reply) { world.LoadSceneAsync("Rooms/kitchen", reply); });
    Frames(1);
    EXPECT_NE(loading.await_resume().value, world.Scene("kitchen"));
}

TEST_F(BundleTest, DoesTheWorkInTheBackground) {
    const std::string path = folder.path + "/kitchen.ab";
    const Bytes bytes = Kitchen();
    // Five bytes stand before the bundle, matching the offset of 5 given to OpenFileAsync, so
    // positions in the file have to be counted from there.
    std::ofstream(path, std::ios::binary) << "stamp" << std::string(bytes.begin(), bytes.end());
    const Ask<std::shared_ptr<Bundle>> opening([&](auto reply) { Bundle::OpenFileAsync(path, 5, reply); });
    Frames(1);
    const std::shared_ptr<Bundle> bundle = opening.await_resume().value;
    ASSERT_TRUE(bundle);
    const Ask<RefBase> loading([&](auto reply) { bundle->LoadAsync(Table::StaticClass(), "table", reply); });
    // The reply must not come within the call, even if the work were done already.
    EXPECT_FALSE(loading.await_resume());
    Frames(1);
    EXPECT_EQ(Ref<Table>::From(loading.await_resume().value)->dinner->steps->text, "cook");
}

// The game has a thousand open, and many a system lets a program have as many files.
TEST_F(BundleTest, HoldsNoFile) {
    const std::string path = folder.path + "/kitchen.ab";
    const Bytes bytes = Kitchen();
    std::ofstream(path, std::ios::binary) << std::string(bytes.begin(), bytes.end());
    // Counts the open files of this process as Linux lists them. Listing opens one itself, but it
    // does so both times, and the comparison cancels it out.
    const auto countFiles = [] {
        const std::filesystem::directory_iterator files("/proc/self/fd");
        return std::distance(begin(files), end(files));
    };
    const auto before = countFiles();
    const auto bundle = Bundle::OpenFile(path);
    // Loading has to read the file once more after opening, and must have closed it again by the
    // next line.
    EXPECT_EQ(bundle->Load<TextAsset>("soup")->text, "cook");
    EXPECT_EQ(countFiles(), before);
}

// The pantry's file is emptied as soon as the background is done: whatever the main thread still had to read would
// fail.
TEST_F(BundleTest, AlsoUnpacksInTheBackgroundWhatOtherBundlesHold) {
    const std::string path = folder.path + "/pantry.ab";
    const Bytes bytes = Kitchen();
    std::ofstream(path, std::ios::binary) << std::string(bytes.begin(), bytes.end());
    const auto pantry = Bundle::OpenFile(path);
    // The lunch is in this bundle, but its side dish, and the text that one needs, are in the
    // pantry.
    const auto menu = Bundle::OpenMemory(Pack({{{"Recipe", "lunch", R"({"side": "soup"})", {"soup"}}, ""}}));
    const Ask<RefBase> loading([&](auto reply) { menu->LoadAsync(Recipe::StaticClass(), "lunch", reply); });
    // Finish waits for the background, so the file is emptied after that work and before the frame
    // that hands over the result.
    Background::I().Finish();
    std::filesystem::resize_file(path, 0);
    Frames(1);
    EXPECT_EQ(Ref<Recipe>::From(loading.await_resume().value)->side->steps->text, "cook");
}

// Whoever shows them at once would make that frame upload them all. The load also ends when nothing is drawn any more.
TEST_F(BundleTest, HasUploadedManyLargePicturesWhenTheyCountAsLoaded) {
    // Each picture is 1100 * 1100 * 4 = 4,840,000 bytes, so three of them are too much for the one
    // frame after which the load must still be open.
    const Bytes picture = Levels({1100, 1100, Bytes(1100 * 1100 * 4)}, 1).Pack();
    const std::string content(picture.begin(), picture.end());
    for (const bool isSeenToTheEnd : {true, false}) {
        // Optional, so that the second round can end the graphics in the middle of the load.
        std::optional<Graphics> graphics(std::in_place);
        Drawing::I();
        const auto album = Bundle::OpenMemory(Pack({{{"Texture", "beach", "{}", {}}, content},
                                                    {{"Texture", "forest", "{}", {}}, content},
                                                    {{"Texture", "harbour", "{}", {}}, content},
                                                    {{"Recipe", "album", "{}", {"beach", "forest", "harbour"}}, ""}}));
        const Ask<RefBase> loading([&](auto reply) { album->LoadAsync(Recipe::StaticClass(), "album", reply); });
        Frames(1);
        EXPECT_FALSE(loading.await_resume());
        if (!isSeenToTheEnd) graphics.reset();
        // Waits as many frames as are needed, up to 9, because the number depends on how the
        // uploads are spread.
        for (int frame = 0; frame < 9 && !loading.await_resume(); ++frame) Frames(1);
        EXPECT_TRUE(loading.await_resume());
    }
}

// Also after their bundle has been closed: somebody may still show them.
TEST_F(BundleTest, PicturesGoWhileNobodyShowsThemAndComeBack) {
    const Graphics graphics;
    const Bytes picture = Levels({1, 1, {1, 2, 3, 255}}, 1).Pack();
    const auto album = Bundle::OpenMemory(Pack({{{"Texture", "beach", "{}", {}}, {picture.begin(), picture.end()}}}));
    const Ref<Texture> beach = album->Load<Texture>("beach");
    album->Unload(false);
    // Asks for room down to 0 bytes, so whatever remains is what HeavyAssets refuses to drop at
    // that moment.
    const auto bytesAfter = [&](int frames) {
        Frames(frames);
        HeavyAssets::I().MakeRoom(0);
        return HeavyAssets::I().Bytes();
    };
    // The one pixel takes 4 bytes. It has not been used yet, and so it stays even after 100
    // frames.
    EXPECT_EQ(bytesAfter(100), 4u) << "a scene has brought it for later";
    // Counts as a use: the picture stays for the next frame but may go once 100 frames have passed
    // without another.
    beach->Read();
    EXPECT_EQ(bytesAfter(1), 4u);
    EXPECT_EQ(bytesAfter(100), 0u);
    // The pixels are fetched again on demand, although the bundle was unloaded before.
    EXPECT_EQ(beach->Read().pixels, (Bytes{1, 2, 3, 255}));
}

TEST_F(BundleTest, LeavesItsAssetsToTheNextOneWhenAskedTo) {
    auto bundle = Bundle::OpenMemory(Kitchen());
    const Ref<Recipe> soup = bundle->Load<Recipe>("soup");
    // With false the assets live on, but the closed bundle gives none any more.
    bundle->Unload(false);
    EXPECT_TRUE(soup);
    EXPECT_FALSE(bundle->Load<Recipe>("soup"));
    const auto other = Bundle::OpenMemory(Kitchen("serve"));
    // The recipe's own entry is the same in both; the text it needs differs. That is enough for a
    // recipe of its own, or the old one would end up with a text that doesn't belong to it.
    EXPECT_NE(other->Load<Recipe>("soup"), soup);
    const auto same = Bundle::OpenMemory(Kitchen());
    EXPECT_EQ(same->Load<Recipe>("soup"), soup);
    EXPECT_EQ(other->Load<Recipe>("soup")->steps->text, "serve");
    // With true the assets go along with the bundle, also the one it took over, and references to
    // them become empty.
    same->Unload(true);
    EXPECT_FALSE(soup);
}

TEST_F(BundleTest, RefusesEveryDamagedFile) {
    const Bytes whole = Kitchen();
    int refused = 0;
    // Tries two kinds of damage for each byte: some of its bits flipped, and the file cut off
    // right before it.
    for (std::size_t i = 0; i < whole.size(); ++i) {
        Bytes damaged = whole;
        damaged[i] ^= 0x21;
        for (const Bytes& bytes : {damaged, Bytes(whole.begin(), whole.begin() + std::ptrdiff_t(i))}) try {
                const auto bundle = Bundle::OpenMemory(bytes);
                for (const std::string& name : bundle->Names()) bundle->Load<Asset>(name);
                // Damage may also show as late as loading, as a logged error. Taking the errors
                // out keeps them from counting again in the next round.
                refused += !std::exchange(errors, {}).empty();
            } catch (const std::exception&) {
                ++refused;
            }
    }
    // One refusal for each damaged file, so a single change that went unnoticed would make the sum
    // too small.
    EXPECT_EQ(refused, int(whole.size()) * 2);
}

// A few bytes that ask for all memory.
TEST_F(BundleTest, TakesNoMoreThanAFileOfItsSizeCanBeWorth) {
    constexpr std::size_t HEAD_SIZE = 24;
    // Builds a file around a directory of the test's choice. It keeps the 24 bytes at the head of
    // an empty bundle and writes two 64-bit sizes from byte 8 on, the whole file and the packed
    // directory, so that the sizes agree and the directory itself gets read.
    const auto withDirectory = [](const Bytes& directory) {
        const Bytes packed = Squeeze(directory);
        Bytes file = WriteBundle({}, {});
        file.resize(HEAD_SIZE);
        const std::uint64_t sizes[] = {HEAD_SIZE + packed.size(), packed.size()};
        std::memcpy(&file[8], sizes, sizeof(sizes));
        file.insert(file.end(), packed.begin(), packed.end());
        return file;
    };
    // Zeros squeeze to very little, so a small file claims millions of bytes.
    Bytes manyEntries(4'000'000);
    // The third byte of a little-endian number counts 65,536.
    manyEntries[8 + 2] = 1;  // 65,536 of them, behind an empty name and no dependencies
    for (const Bytes& directory : {manyEntries, Bytes(17 << 20)})
        EXPECT_THROW(Bundle::OpenMemory(withDirectory(directory)), std::runtime_error);

    // Opening succeeds here, as the content is not unpacked before it is loaded. The 65 MiB of
    // spaces are then refused, and the asset stays with an empty text.
    const auto bundle = Bundle::OpenMemory(Pack({{{"TextAsset", "x", "{}", {}}, std::string(65 << 20, ' ')}}));
    EXPECT_EQ(bundle->Load<TextAsset>("x")->text, "");
    EXPECT_EQ(TakeError(), "kitchen.ab: x: a part of it has no sensible size");
}

TEST_F(BundleTest, TheProgramCannotBeginWithoutItsOwn) {
    // Other bundles may fail and be reported, but without the package folder Resources has nothing
    // to start from and throws.
    Device::I().packagePath = "nowhere";
    EXPECT_THROW(Resources::I(), std::runtime_error);
}

TEST_F(BundleTest, SaysWhatIsWrongWithAnAssetAndGoesOn) {
    const struct {
        Item item;
        const char* error;
    } CASES[] = {
        {{{"Recipe", "x", "{}", {}}, "content"}, "kitchen.ab: x: takes nothing but fields"},
        {{{"Recipe", "x", R"({"steps": "none"})", {}}, ""}, "there is no TextAsset none"},
        {{{"Recipe", "x", R"({"portions")", {}}, ""}, "x: [json.exception.parse_error.101]"},
        {{{"Ghost", "x", "{}", {}}, ""}, "kitchen.ab: x can't be a Ghost"},
        {{{"Table", "x", "{}", {}}, ""}, "kitchen.ab: x can't be a Table"},
        {{{"GameObject", "x", R"({"template": "x"})", {}}, ""}, "x: x: contains itself through x"},
    };
    for (const auto& [item, error] : CASES) {
        const auto bundle = Bundle::OpenMemory(Pack({item}));
        // Loads by the most general class, so that the entry's own class decides what is made. The
        // cast gives an empty reference for whatever isn't a Recipe.
        const Ref<Recipe> recipe = Ref<Recipe>::From(bundle->Load(Referable::StaticClass(), "x"));
        EXPECT_TRUE(TakeError().starts_with(error)) << error;
        // The one case with content is a Recipe, which can't take any, and it is marked as a
        // placeholder instead of being dropped.
        if (!item.content.empty()) EXPECT_TRUE(recipe->isPlaceholder);
    }
}

TEST_F(BundleTest, MakesNothingButAssets) {
    // An unknown class, a component and an abstract asset. The bad entry is merely needed by soup,
    // which still has to arrive.
    for (const std::string type : {"Ghost", "Table", "Idea"}) {
        const auto bundle =
            Bundle::OpenMemory(Pack({{{"Recipe", "soup", "{}", {"x"}}, ""}, {{type, "x", "{}", {}}, "content"}}));
        const Ask<RefBase> loading([&](auto reply) { bundle->LoadAsync(Recipe::StaticClass(), "soup", reply); });
        Frames(1);
        EXPECT_TRUE(loading.await_resume().value);
        EXPECT_EQ(TakeError(), "kitchen.ab: x can't be a " + type);
    }
}

// A chain of assets as long as nobody would make it must not end the program.
TEST_F(BundleTest, LimitsHowDeeplyAssetsNeedEachOther) {
    std::vector<Item> chain;
    // Each recipe has the next one as its side, and the last leads back to the first because of
    // the remainder, so following them has no natural end.
    for (std::uint32_t i = 0; i < 20'000; ++i) {
        const std::string next = std::to_string((i + 1) % 20'000);
        chain.push_back({{"Recipe", std::to_string(i), R"({"side": ")" + next + "\"}", {next}}, ""});
    }
    const auto bundle = Bundle::OpenMemory(Pack(chain));
    const Ask<RefBase> loading([&](auto reply) { bundle->LoadAsync(Recipe::StaticClass(), "0", reply); });
    Frames(1);
    // The first recipe is still given; the chain is cut at some depth and that is logged.
    EXPECT_TRUE(loading.await_resume().value);
    EXPECT_TRUE(TakeError().ends_with("nested too deeply"));
}

}
