/*
 * Checks the bundle loader, mostly against a content server in memory: what it downloads and in
 * which order, what it keeps on the device and in memory, and how it recovers from damage, updates
 * and failed requests. A typical test offers bundles, starts the loader with their manifest, loads
 * by name and compares texts, errors and recorded downloads. Between loads, tests change the
 * served or the cached files, or pretend that memory is full, so that unused bundles are closed
 * and have to be read again. Tests that provoke errors take or clear them before they go on.
 */
#include <fstream>
#include "assets/AssetsWorld.h"
#include "assets/Fetch.h"
#include "assets/bundle/Download.h"
#include "core/ui/CommonUIManager.h"
#include "engine/app/Options.h"
#include "engine/content/HeavyAssets.h"
#include "engine/device/Files.h"
#include "engine/draw/Levels.h"
#include "engine/draw/Texture.h"
#include "engine/http/Latency.h"
#include "engine/http/TestServer.h"

using namespace Orbwell;
using Zelkor::AssetBundles::BundleCache;
using Names = std::vector<std::string>;
using namespace std::string_literals;

namespace {

class AssetBundleLoaderTest : public AssetsWorld {
protected:
    // A common UI, through which the loader talks to the player.
    CommonUIManager& ShowUI() { return Instantiate<CommonUIManager>(scene); }

    // Presses the same button in every open dialog. The frames before give a dialog time to open,
    // those after let the answer take effect.
    void Answer(CommonUIManager& ui, Dialog::Result result) {
        Frames(30);
        for (const auto& dialog : ui.Object().FindComponents<Dialog>())
            if (dialog->IsOpen()) dialog->OnButton(result);
        Frames(30);
    }

    // One byte short, the cached file already fails when it is opened, so the very load that meets
    // it can download it again. Compare Spoil, whose damage shows later.
    void Damage(const std::string& name) {
        auto bytes = *Files::Read(BundleCache::CreateCachePath(name));
        bytes.resize(bytes.size() - 1);
        Files::Write(BundleCache::CreateCachePath(name), bytes);
    }

    // It still opens, but what it holds last can't be read.
    void Spoil(const std::string& name) {
        auto bytes = *Files::Read(BundleCache::CreateCachePath(name));
        // One flipped bit keeps the length as it was.
        bytes.back() ^= 1;
        Files::Write(BundleCache::CreateCachePath(name), bytes);
    }

    // In place of what is offered first.
    void Replace(std::vector<BundleEntry> entries, const std::vector<Bytes>& contents) {
        // Needs an earlier Offer, and a Publish afterwards: the version is the hash of the new
        // file, so its address changes too, and the loader learns of it through the manifest. The
        // former file stays on the server under its old address.
        const Bytes file = WriteBundle({bundles[0].m_Name, {}, std::move(entries)}, contents);
        bundles[0].m_Version = Md5({reinterpret_cast<const char*>(file.data()), file.size()});
        files[AddressOf(bundles[0].m_Name)] = {.status = 200, .body = file};
    }
};

TEST_F(AssetBundleLoaderTest, OpensABundleAfterAllThatItNeedsAndKeepsItOnTheDevice) {
    Offer("town/house.ab", "house", {"brick.ab", "door.ab"});
    Offer("brick.ab", "brick", {"clay.ab"});
    Offer("door.ab", "door", {"clay.ab"});
    Offer("clay.ab", "clay");
    Start();
    EXPECT_EQ(Load("town/house"), "house");
    // Downloads don't follow the order of need: brick.ab comes before the clay.ab that it depends
    // on. Two bundles need clay.ab, yet it is fetched once.
    EXPECT_EQ(downloads, (Names{"brick.ab", "clay.ab", "door.ab", "town/house.ab"}));
    EXPECT_TRUE(loader.IsCacheByFixedAssetBundleName("door"));

    // Open: answered at once, with what it needs.
    BundleHolder house;
    loader.Load("town/house.ab", [&](BundleHolder holder) { house = holder; });
    ASSERT_TRUE(house);
    EXPECT_EQ(house->LoadAsset<Text>("house")->text, "house");

    // Closed and opened again: from the file.
    house = nullptr;
    // Memory that is used up entirely makes the loader close what nobody holds, which is why the
    // holder is given up first.
    Device::I().usedMemoryMegabytes = Device::I().memoryMegabytes;
    EXPECT_TRUE(loader.CheckMemState());
    Frames(1);
    EXPECT_EQ(Load("town/house"), "house");
    // Still the four downloads from the start, so the second opening read the cached files.
    EXPECT_EQ(downloads.size(), 4u);
}

TEST_F(AssetBundleLoaderTest, WhatIsOnTheDeviceCanBeHadAtOnce) {
    Offer("house.ab", "house", {"door.ab"});
    Offer("door.ab", "door");
    Start();
    // Nothing is on the device yet, so there is nothing to give without waiting.
    EXPECT_FALSE(loader.YbLoadHolderNoSync("house"));
    loader.Load<Text>("house", [](Ref<Text>) {});
    Finish();
    Device::I().usedMemoryMegabytes = Device::I().memoryMegabytes;
    EXPECT_TRUE(loader.CheckMemState());
    Frames(1);
    const BundleHolder house = loader.YbLoadHolderNoSync("house");
    ASSERT_TRUE(house);
    EXPECT_EQ(house->LoadAsset<Text>("house")->text, "house");
    EXPECT_EQ(loader.YbLoadHolderNoSync("house"), house);
}

// A scene needs a hundred, and a frame is long.
TEST_F(AssetBundleLoaderTest, OpensInOneFrameWhatIsOnTheDevice) {
    Offer("common.ab", "common");
    for (char name = 'a'; name <= 't'; ++name) Offer(std::string(1, name) + ".ab", "", {"common.ab"});
    Start();
    // These loads bring the files to the device without opening them. The second round then has to
    // open all twenty, from a to t, and the bundle that they share.
    for (char name = 'a'; name <= 't'; ++name) loader.Load(std::string(1, name), {}, {}, {.isShowLoading = false});
    Finish();
    int open = 0;
    for (char name = 'a'; name <= 't'; ++name) loader.Load(std::string(1, name), [&](BundleHolder) { ++open; });
    Frames(1);
    EXPECT_EQ(open, 20);
}

TEST_F(AssetBundleLoaderTest, WhatWasFetchedIsGivenAtOnce) {
    Offer("a.ab", "a");
    Start();
    // Shared with the routine, which fills it. As long as the holders in it live, the bundle stays
    // open, so the load below is answered within the call, without any frames.
    const auto fetched = std::make_shared<std::vector<BundleHolder>>();
    loader.StartRoutine(Fetch({"a", "unknown"}, fetched));
    Finish();
    Frames(2);
    // The unknown name adds no holder, not even an empty one.
    EXPECT_EQ(fetched->size(), 1u);
    std::string text;
    loader.Load<Text>("a", [&](Ref<Text> loaded) { text = loaded->text; });
    EXPECT_EQ(text, "a");
}

TEST_F(AssetBundleLoaderTest, ClosesWhatNobodyNeedsWhenMemoryIsShort) {
    Offer("a.ab", "a", {"common.ab"});
    Offer("b.ab", "b");
    Offer("common.ab", "common");
    Start();
    BundleHolder a, b;
    loader.Load(Names{"a", "b"}, [&](std::vector<BundleHolder> holders) { a = holders[0], b = holders[1]; });
    Finish();
    ASSERT_TRUE(a && b);
    b = nullptr;
    // Names the bundles that are open: a load of one is answered within the call, the others have
    // to wait. Their callbacks refer to the local text, so no waiting load may be answered after
    // this returns.
    const auto openNow = [&] {
        std::string open;
        for (const char* name : {"a", "b", "common"})
            loader.Load(name, [&](BundleHolder) { open += std::string(name) + " "; });
        loader.SetEnableAssetBundleLoad(true, true);
        return open;
    };
    // With 4096 megabytes in all, the limit lies between 1948, which is still enough room, and
    // 1949, which is not.
    Device::I().memoryMegabytes = 4096;
    Device::I().usedMemoryMegabytes = 1948;
    EXPECT_FALSE(loader.CheckMemState());
    Frames(1);
    EXPECT_EQ(openNow(), "a b common ");
    Device::I().usedMemoryMegabytes = 1949;
    EXPECT_TRUE(loader.CheckMemState());
    Frames(1);
    // Only b is closed. Nobody holds common directly, but a is held and needs it.
    EXPECT_EQ(openNow(), "a common ");
}

// The house may show the old door, whose file is gone.
TEST_F(AssetBundleLoaderTest, WhatNeedsAnUpdatedOrDamagedBundleIsOpenedAnew) {
    Offer("house.ab", "house", {"door.ab"});
    Offer("door.ab", "door");
    Start();
    const auto loadHouse = [&] {
        Ref<Text> house;
        loader.Load<Text>("house", [&](Ref<Text> loaded) { house = loaded; });
        Finish();
        return house;
    };
    // The first turn updates the door while the house is still open, the second after a lack of
    // memory had the loader close bundles. Both must lead to a new house.
    for (const bool isMemoryShort : {false, true}) {
        const Ref<Text> before = loadHouse();
        Device::I().usedMemoryMegabytes = isMemoryShort ? Device::I().memoryMegabytes : 0;
        EXPECT_EQ(loader.CheckMemState(), isMemoryShort);
        Frames(1);
        // The second offer is the door. Another text gives another hash, and so a new version,
        // while house.ab itself stays unchanged.
        bundles[1].m_Version = Serve("door.ab", {{"TextAsset", "door", "{}", {}}}, isMemoryShort ? "red" : "blue");
        loader.RequestLoadingManifest(Publish());
        Finish();
        // The old text is still alive here, so the comparison below is between two living objects
        // and can't succeed by a mere null.
        ASSERT_TRUE(before);
        EXPECT_NE(loadHouse(), before);
    }

    const Ref<Text> before = loadHouse();
    Spoil("door.ab");
    // The damage shows when the text is read. That must also make the house stale, though its own
    // file is whole.
    EXPECT_EQ(Load("door"), "");
    TakeError();
    EXPECT_NE(loadHouse(), before);
}

TEST_F(AssetBundleLoaderTest, WorksOnFiveAtATimeTheMostUrgentFirst) {
    for (const char* name : {"0", "1", "2", "3", "4", "5", "low", "high"}) Offer(std::string(name) + ".ab", name);
    Start();
    // Asked for first but served last, while "high" is asked for last and served first. Between
    // them the order of the requests counts.
    loader.Load("low", {}, {}, {.priority = PRIORITY::LOW});
    for (const char* name : {"0", "1", "2", "3", "4", "5"}) loader.Load(name);
    loader.Load("high", {}, {}, {.priority = PRIORITY::HIGH});
    Frames(3);
    // Exactly five after three frames: "4" has to wait until one of them is done.
    EXPECT_EQ(downloads, (Names{"high.ab", "0.ab", "1.ab", "2.ab", "3.ab"}));
    Finish();
    EXPECT_EQ(downloads.back(), "low.ab");
    EXPECT_EQ(downloads.size(), 8u);
}

TEST_F(AssetBundleLoaderTest, SharesOneDownloadAndItsError) {
    Offer("shared.ab", "shared");
    Start();
    std::vector<BundleHolder> holders;
    for (int i = 0; i < 2; ++i) loader.Load("shared", [&](BundleHolder holder) { holders.push_back(holder); });
    Finish();
    ASSERT_EQ(holders.size(), 2u);
    EXPECT_EQ(holders[0], holders[1]);
    EXPECT_EQ(downloads, Names{"shared.ab"});

    int errors = 0;
    keptConnections = 0;
    for (int i = 0; i < 2; ++i) loader.Load("missing", {}, [&](const ErrorInfo&) { ++errors; });
    Finish();
    EXPECT_EQ(errors, 2);
    // One download for shared.ab and five attempts for the missing one make 6. Without sharing,
    // the two failing loads would make ten attempts of their own.
    EXPECT_EQ(downloads.size(), 6u);
    EXPECT_EQ(keptConnections, 1);  // all may be dead
    TakeError();
}

TEST_F(AssetBundleLoaderTest, TellsWhatWentWrong) {
    Offer("broken.ab", "broken");
    Offer("ok.ab", "ok");
    Offer("needy.ab", "needy", {"gone.ab", "broken.ab"});
    Offer("gone.ab", "gone");
    Offer("../stolen.ab", "stolen");
    Start();
    // Both changes come after Start, so the manifest still lists the bundles with the versions
    // that they had. A file that is a byte short no longer matches its version.
    files.at(AddressOf("broken.ab")).body.pop_back();
    files.erase(AddressOf("gone.ab"));

    EXPECT_EQ(Load("broken"), "DOWNLOAD_BUNDLE_INVALID");
    EXPECT_FALSE(loader.IsCacheByFixedAssetBundleName("broken"));
    EXPECT_EQ(Load("gone"), "FAILED_WWW_REQUEST");
    EXPECT_EQ(Load("needy"), "DOWNLOAD_BUNDLE_INVALID");  // no attempt would mend that
    EXPECT_EQ(std::exchange(errors, {}).size(), 4u);
    // A name that leads out of the cache folder is refused, and nothing may be written at the
    // place it points to.
    EXPECT_EQ(Load("../stolen"), "UNKNOWN");
    EXPECT_FALSE(std::filesystem::exists(folder.path + "/stolen.ab"));

    // The data path now names a plain file. No folder can be made beneath it, whatever rights the
    // test runs with, so writing is sure to fail.
    Device::I().dataPath = folder.path + "/file";
    std::ofstream(Device::I().dataPath) << "no folder";
    EXPECT_EQ(Load("ok"), "FAILED_WRITE_CACHEFILE");
}

TEST_F(AssetBundleLoaderTest, DownloadsAgainWhatIsDamagedOrOld) {
    Offer("a.ab", "old");
    Start();
    loader.Load("a", {}, {}, {.isShowLoading = false});  // downloads only
    Finish();
    Damage("a.ab");
    // The damage is found on opening, so this same load fetches the file again and still gets its
    // text. That is the second download.
    EXPECT_EQ(Load("a"), "old");
    TakeError();
    EXPECT_EQ(downloads.size(), 2u);
}

TEST_F(AssetBundleLoaderTest, DownloadsAgainWhatTurnsOutToBeDamagedWhenItIsShown) {
    Offer("a.ab", "whole");
    Start();
    loader.Load("a", {}, {}, {.isShowLoading = false});
    Finish();
    Spoil("a.ab");
    // Here the bundle opens well and the damage shows only on reading the text, too late for this
    // load. It marks the file as bad, so that the next load downloads it anew.
    EXPECT_EQ(Load("a"), "");
    TakeError();
    EXPECT_EQ(Load("a"), "whole");
    EXPECT_EQ(downloads.size(), 2u);
}

TEST_F(AssetBundleLoaderTest, WhatIsDamagedTakesNothingElseOfItsBundleAlong) {
    Offer("a.ab", "");
    const Bytes first = Squeeze({'1'}), second = Squeeze({'2'});
    // Two texts in one bundle, so that one can be damaged without the other.
    Replace({{"TextAsset", "a", "{}", {}}, {"TextAsset", "b", "{}", {}}}, {first, second});
    Start();
    loader.Load("a", {}, {}, {.isShowLoading = false});
    Finish();
    const std::string path = BundleCache::CreateCachePath("a.ab");
    Bytes bytes = *Files::Read(path);
    // Hits the last byte of the first text, since the contents lie in order at the end of the
    // file. With 100 bytes in all and 10 for the second text, this is byte 89.
    bytes[bytes.size() - second.size() - 1] ^= 1;
    Files::Write(path, bytes);
    BundleHolder open;
    loader.Load("a", [&](BundleHolder holder) { open = holder; });
    Finish();
    EXPECT_EQ(open->LoadAsset<Text>("a")->text, "");
    TakeError();
    // Read through the same open bundle in which the first text has just failed.
    EXPECT_EQ(open->LoadAsset<Text>("b")->text, "2");
    EXPECT_EQ(Load("a"), "1");
}

TEST_F(AssetBundleLoaderTest, WhatIsShownOutlivesTheNextOpeningOfItsBundle) {
    Offer("a.ab", "a");
    Start();
    Ref<Text> shown;
    loader.Load<Text>("a", [&](Ref<Text> loaded) { shown = loaded; });
    Finish();
    // In the first turn the bundle is closed and opened again from its whole file, in the second
    // its file has to be downloaded again as well. Either way the text that is still in use must
    // be found again, not loaded a second time.
    for (const bool isDamaged : {false, true}) {
        Device::I().usedMemoryMegabytes = Device::I().memoryMegabytes;
        EXPECT_TRUE(loader.CheckMemState());
        Frames(1);
        if (isDamaged) Damage("a.ab");
        loader.Load("a", {}, {}, {.isShowLoading = false});  // only to have it on the device
        Finish();
        EXPECT_TRUE(shown);
        loader.Load<Text>("a", [&](Ref<Text> loaded) { EXPECT_EQ(loaded, shown); });
        Finish();
    }
    TakeError();
}

// It goes from memory while nobody looks, and comes back from its own file.
TEST_F(AssetBundleLoaderTest, APictureStaysTheSameOverAnUpdate) {
    Offer("sky.ab", "");
    const auto paint = [&](int side) {
        // Four bytes for each pixel, so 256 for a side of 8. The side serves as a mark of the
        // version: 8 is the old picture, 16 the new one.
        Replace({{"Texture", "sky", "{}", {}}},
                {Squeeze(Levels({side, side, Bytes(std::size_t(side * side * 4))}, 1).Pack())});
    };
    paint(8);
    Start();
    Ref<Texture> kept;
    loader.Load<Texture>("sky", [&](Ref<Texture> sky) { kept = sky; });
    Finish();
    paint(16);
    loader.RequestLoadingManifest(Publish());
    Finish();
    loader.Load<Texture>("sky", [&](Ref<Texture> sky) { EXPECT_EQ(sky->Width(), 16); });
    Finish();
    Frames(500);
    // After 500 frames in which nobody looked at it, the picture may go when no room is left for
    // heavy assets.
    HeavyAssets::I().MakeRoom(0);
    EXPECT_TRUE(HeavyAssets::I().HasGone(*kept));
    // Reading brings the content back. It must come from the file that this picture was loaded
    // from, so the width is 8, although the manifest now names the picture of 16.
    kept->Read();
    EXPECT_EQ(kept->Width(), 8);
}

// Each case has a damaged file on the device and a server that can't replace it. The bundle itself
// then gives an empty text, while its parent, which depends on it, still gives its own.
TEST_F(AssetBundleLoaderTest, ShowsAPlaceholderUntilSomebodyHasAnythingBetter) {
    const struct {
        std::string name, parent;
        HttpAnswer served;
        std::size_t errors;
        std::string later;
    } CASES[] = {{"lamp", "park", {.status = 200, .body = {1}}, 2, ""},  // the damage, and one download
                 {"tree", "wood", {.status = 404}, 4, "tree"}};          // the player may only be offline
    for (const auto& one : CASES) {
        Offer(one.name + ".ab", one.name);
        Offer(one.parent + ".ab", one.parent, {one.name + ".ab"});
    }
    Start();
    for (const auto& [name, parent, served, count, later] : CASES) {
        loader.Load(name, {}, {}, {.isShowLoading = false});
        Finish();
        Spoil(name + ".ab");
        // Puts the bad answer in place and keeps the good one, which is served again at the end.
        const HttpAnswer whole = std::exchange(files.at(AddressOf(name + ".ab")), served);
        // Each is loaded twice, and the errors are counted over all four loads, so a repetition
        // that tried too often would show.
        for (const std::string& wanted : {name, name, parent, parent})
            EXPECT_EQ(Load(wanted), wanted == name ? "" : parent);
        EXPECT_EQ(std::exchange(errors, {}).size(), count) << name;
        files.at(AddressOf(name + ".ab")) = whole;
        // A download that came but was invalid isn't tried again, so the lamp stays empty. One
        // that didn't come at all is, so the tree appears.
        EXPECT_EQ(Load(name), later);
    }
}

TEST_F(AssetBundleLoaderTest, AFolderInThePlaceOfAFileIsNoHindrance) {
    Offer("a.ab", "a");
    Start();
    // The folder has another one inside, so it can't be removed as an empty folder could, nor can
    // a file simply be renamed over it.
    std::filesystem::create_directories(BundleCache::CreateCachePath("a.ab") + "/full");
    EXPECT_EQ(Load("a"), "a");
    EXPECT_TRUE(loader.IsCacheByFixedAssetBundleName("a"));
}

TEST_F(AssetBundleLoaderTest, KeepsNothingButTheVersionThatItAskedFor) {
    Offer("a.ab", "a");
    Offer("b.ab", "b");
    Start();
    // Lets each address serve the other's file, both of them whole bundles. Only a comparison with
    // the version can tell that they are the wrong ones.
    const auto mixUp = [this] { std::swap(files.at(AddressOf("a.ab")), files.at(AddressOf("b.ab"))); };
    mixUp();
    std::string loaded;
    loader.Load<Text>("a", [&](Ref<Text> text) { loaded = text ? text->text : "another"; });
    while (downloads.empty()) Frames(1);
    // The first request has already been answered with the wrong file, so changing back affects
    // the next attempt alone. That makes two downloads.
    mixUp();
    Finish();
    EXPECT_EQ(loaded, "a");
    EXPECT_EQ(downloads.size(), 2u);
}

TEST_F(AssetBundleLoaderTest, OfAnotherServersContentOnlyTheSizeCounts) {
    for (const char* name : {"a.ab", "b.ab", "c.ab"}) Offer(name, name);
    // The file has to be fetched before the version changes, because the address is made from the
    // version. The size becomes that of the file, as it is what gets compared later.
    const auto rename = [&](Zelkor::AssetBundles::BundleData& bundle, const std::string& version) {
        const HttpAnswer file = files.at(AddressOf(bundle.m_Name));
        bundle.m_Version = version;
        bundle.m_Size = int(file.body.size());
        files[AddressOf(bundle.m_Name)] = file;
    };
    // The same hash in capitals must still count as equal.
    std::string capitals = VersionOf("a.ab");
    for (char& letter : capitals) letter = char(std::toupper(letter));
    rename(bundles[0], capitals);
    rename(bundles[1], std::string(32, 'f'));
    rename(bundles[2], std::string(32, 'e'));
    // One more than the file really has, so this bundle fails even where the version is ignored.
    ++bundles[2].m_Size;
    Start();
    EXPECT_EQ(Load("a"), "a.ab");
    EXPECT_EQ(Load("b"), "DOWNLOAD_BUNDLE_INVALID");
    // From here on the content counts as another server's: b, refused a moment ago for its
    // version, is now accepted for its size.
    Options::I().server = SERVER;
    EXPECT_EQ(Load("b"), "b.ab");
    EXPECT_EQ(Load("c"), "DOWNLOAD_BUNDLE_INVALID");
    EXPECT_EQ(std::exchange(errors, {}).size(), 2u);
}

TEST_F(AssetBundleLoaderTest, DownloadsOnceWhatCameDamagedWithTheProgram) {
    Offer("a.ab", "good");
    Start();
    Device::I().packagePath = folder.path + "/package";
    // Stands where the program's own copy would be, but can't be opened as a bundle.
    Files::Write(BundleCache::CreatStreamingAssetsPath("a.ab"), "no bundle");
    const auto startAnew = [this] {
        // Acts like a new start of the program: the cache forgets what it knew and is told that
        // a.ab came with the program in the right version, and open bundles are closed.
        BundleCache::I() = BundleCache();
        BundleCache::I().localStreamingAssetDic["a.ab"] = VersionOf("a.ab");
        Device::I().usedMemoryMegabytes = Device::I().memoryMegabytes;
        loader.CheckMemState();
        Frames(1);
    };
    // The first start downloads the bundle in place of the bad copy. The second must find that
    // download instead of fetching it again.
    for (int i = 0; i < 2; ++i) {
        startAnew();
        EXPECT_EQ(Load("a"), "good");
        TakeError();
    }
    startAnew();
    // The way without waiting has to get past the bad copy too.
    EXPECT_TRUE(loader.YbLoadHolderNoSync("a"));
    TakeError();
    EXPECT_EQ(downloads, Names{"a.ab"});
}

TEST_F(AssetBundleLoaderTest, GivesUpAfterFiveAttemptsOfThirtySeconds) {
    Offer("slow.ab", "slow");
    Start();
    // Far more frames than the loop below plays, so no answer ever comes.
    Latency::I().frames = 10'000;
    std::string result;
    loader.Load("slow", {}, [&](const ErrorInfo& error) { result = NameOf(error.type); });
    float seconds = 0;
    // Steps of a tenth of a second. The bound of 200 seconds ends the loop if the loader never
    // gives up. Five attempts of 30 seconds make 150.
    for (; result.empty() && seconds < 200; seconds += 0.1f) world.Frame(0.1f);
    EXPECT_EQ(result, "TIME_OUT");
    EXPECT_NEAR(seconds, 5 * 30, 2);
    TakeError();
}

TEST_F(AssetBundleLoaderTest, HasPatienceWhileSomethingComes) {
    Offer("slow.ab", "slow");
    Start();
    // The file takes about 60 seconds at this rate, twice the time after which a silent attempt is
    // given up.
    Latency::I().bytesPerSecond = int(files[AddressOf("slow.ab")].body.size()) / 60;
    std::string loaded;
    loader.Load<Text>("slow", [&](Ref<Text> text) { loaded = text->text; });
    // 40 seconds: past the limit of 30, but bytes have kept coming, so the download must still be
    // running. The 100 seconds after that are enough for the rest.
    for (int i = 0; i < 400; ++i) world.Frame(0.1f);
    EXPECT_TRUE(loader.HasLoading());
    for (int i = 0; i < 1000; ++i) world.Frame(0.1f);
    Finish();
    EXPECT_EQ(loaded, "slow");
    EXPECT_EQ(downloads.size(), 1u);
}

TEST_F(AssetBundleLoaderTest, GoesOnFromWhereTheLineBroke) {
    Offer("a.ab", "a");
    Start();
    const Bytes whole = files[AddressOf("a.ab")].body;
    Http::I().SetServer(SERVER, [&](const HttpRequest& request) {
        // A request without headers is the first attempt. It gets nine bytes and an error, and the
        // next one must ask for the rest from byte 9 on, counted from 0.
        if (request.headers.empty()) return HttpAnswer{.error = "broken", .body = {whole.begin(), whole.begin() + 9}};
        EXPECT_EQ(request.headers[0], std::pair("Range"s, "bytes=9-"s));
        return HttpAnswer{
            .status = 206, .headers = {{"content-range", "bytes 9-"}}, .body = {whole.begin() + 9, whole.end()}};
    });
    EXPECT_EQ(Load("a"), "a");
}

TEST_F(AssetBundleLoaderTest, TheProgressGoesOnFromThere) {
    const Bytes body(1 << 20);
    TestServer server([&](const HttpRequest&) { return HttpAnswer{.status = 200, .body = body}; });
    Http::I().SetAuthorities(server.authority);
    server.Spoil(TestServer::Fault::CutBody);
    server.Spoil(TestServer::Fault::Stall);
    Zelkor::AssetBundles::Download download(server.Url("/movie"));
    while (!download.Update()) {
        // This server works in real time, unlike the one in memory, so frames alone would not give
        // it time to answer.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Frames(1);
    }
    // The second turn looks right after TryAgain: what has already arrived still counts, so the
    // progress doesn't fall back to 0.
    for (int attempt = 1; attempt <= 2; ++attempt) {
        EXPECT_GT(download.Progress(), 0.9f);
        EXPECT_LT(download.Progress(), 1);
        download.TryAgain();
    }
}

TEST_F(AssetBundleLoaderTest, ADownloadOutlivesTheTimeThatThePlayerIsAway) {
    Offer("a.ab", "a");
    Start();
    std::string loaded;
    loader.Load<Text>("a", [&](Ref<Text> text) { loaded = text->text; });
    Latency::I().frames = 3;
    Frames(1);
    // One frame of ten minutes, as after a long pause. It is far longer than the limit for an
    // attempt, yet it must not count as silence of the server, so one download is enough.
    world.Frame(600);
    Finish();
    EXPECT_EQ(loaded, "a");
    EXPECT_EQ(downloads.size(), 1u);
}

TEST_F(AssetBundleLoaderTest, AsksForAManifestAgainThatCouldNotBeHad) {
    Offer("a.ab", "a");
    const std::string hash = Publish();
    // Taken out of the map with its address, so that the server answers 404 until it is put back
    // below.
    const auto manifest = files.extract("/assets/03/a/" + std::string(MANIFEST) + "?v=" + hash);
    loader.RequestLoadingManifest(hash);
    Finish();
    EXPECT_FALSE(loader.Initialized());
    loader.Load("a", [](BundleHolder) { FAIL(); });
    EXPECT_EQ(std::exchange(errors, {}).size(), 3u);  // the download, what the player would read, and the load

    files[manifest.key()] = manifest.mapped();
    loader.RequestLoadingManifest(hash);
    Finish();
    EXPECT_TRUE(loader.Initialized());
    EXPECT_EQ(Load("a"), "a");
}

TEST_F(AssetBundleLoaderTest, GathersWhatIsToBeDownloadedWhileItIsStopped) {
    Offer("a.ab", "12345", {"b.ab"});
    Offer("b.ab", "123");
    Start();
    loader.SetEnableAssetBundleLoad(false);
    bool isLoaded = false;
    loader.Load("a", [&](BundleHolder) { isLoaded = true; });
    Frames(10);
    // The sizes in the manifest are those of the texts: 5 for a.ab and 3 for b.ab, which is needed
    // by it and counts too.
    EXPECT_EQ(loader.GetAssetBundleSizeForWaitingLoad(), 8);
    EXPECT_TRUE(downloads.empty());
    loader.SetEnableAssetBundleLoad(true);
    Finish();
    EXPECT_TRUE(isLoaded);
    // What is on the device needs no more downloading, so it counts as 0 unless its full size is
    // asked for.
    EXPECT_EQ(loader.GetAssetBundleSize("b"), 0);
    EXPECT_EQ(loader.GetAssetBundleSize("b", false), 3);
}

// ---- With the player

TEST_F(AssetBundleLoaderTest, AsksThePlayerOnceForAllThatFailedAndTriesThemAgain) {
    Offer("a.ab", "a");
    Offer("b.ab", "b");
    Start();
    const auto online = std::exchange(files, {});
    CommonUIManager& ui = ShowUI();
    std::string loaded;
    // The name is captured by value, because the callback runs long after the loop has moved on.
    for (const char* name : {"a", "b"}) loader.Load(name, [&, name](BundleHolder) { loaded += name; });
    Finish();
    errors.clear();
    ASSERT_TRUE(ui.IsOpenNetworkErrorDialog());
    // The server has to be whole again before the answer, since Yes starts the new attempts. One
    // answer serves both bundles.
    files = online;
    Answer(ui, Dialog::Result::Yes);
    EXPECT_EQ(loaded, "ab");
    EXPECT_FALSE(ui.IsOpenNetworkErrorDialog());
}

TEST_F(AssetBundleLoaderTest, AsksNobodyAboutWhatThereNeedntBe) {
    Offer("picture.ab", "a");
    Start();
    files.clear();
    CommonUIManager& ui = ShowUI();
    // Tells whether the load came to an end by itself. One that waits for the player's answer to a
    // dialog isn't ready yet.
    const auto fails = [&](const std::string& name, LoadOptions options) {
        Ask<BundleHolder> loading = loader.LoadSync(name, options);
        Finish();
        errors.clear();
        return loading.await_ready();
    };
    EXPECT_TRUE(fails("picture", {.isQuiet = true}));
    EXPECT_TRUE(fails("unknown", {.isOptional = true}));
    EXPECT_TRUE(fails("", {.isOptional = true}));
    EXPECT_TRUE(fails("picture", {.isOptional = true}));  // the server has none
    EXPECT_FALSE(ui.IsOpenNetworkErrorDialog());
    files[AddressOf("picture.ab")] = {.error = "no network"};
    // Without a network nobody knows whether the server has the picture, so even an optional load
    // asks the player. A 404 above was a clear answer.
    EXPECT_FALSE(fails("picture", {.isOptional = true}));
    EXPECT_TRUE(ui.IsOpenNetworkErrorDialog());
}

TEST_F(AssetBundleLoaderTest, ARoutineThatWaitsGoesOnWhateverHappens) {
    Offer("a.ab", "a");
    Start();
    // Both loads start right here, before anybody awaits them. Their results are picked up after
    // Finish.
    Ask<Ref<Text>> loaded = loader.LoadSync<Text>("a");
    Ask<BundleHolder> failed = loader.LoadSync("none", {.isQuiet = true});
    Finish();
    EXPECT_EQ(loaded.await_resume().value->text, "a");
    EXPECT_FALSE(failed.await_resume());
    TakeError();

    Ask<BundleHolder> aborted = loader.LoadSync("other");
    EXPECT_FALSE(aborted.await_ready());
    // Aborting has to complete the waiting load, or a routine that awaits it would never go on.
    loader.AbortAllLoadingRequest();
    EXPECT_TRUE(aborted.await_ready());
}

}
