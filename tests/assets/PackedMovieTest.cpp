/*
 * Drives the loader's packed movies against a content server made of the `files` map, with
 * `downloads` recording the requests. OfferMovie puts a movie at the address of its version; Load
 * asks for it, lets frames pass and sums up the outcome in a word. That word, the number of
 * requests and IsCachedCPK together tell whether a file was fetched, reused or refused. Steps of a
 * test share one cache, so their order matters.
 */
#include "assets/AssetsWorld.h"
#include "assets/DownloadList.h"
#include "assets/movie/CPKRequestInfo.h"
#include "engine/device/Files.h"

using namespace Orbwell;

namespace {

class PackedMovieTest : public AssetsWorld {
protected:
    void OfferMovie(int version) {
        files[fmt::format("/assets/movie/opening.cpk?v={}", version)] = {
            .status = 200,
            .body = WriteBundle({"opening.cpk", {}, {{"TextAsset", "first", "{}", {}}}}, {Squeeze(Bytes(99, 'm'))})};
    }

    // Keeps the latest binding alive, so that a test can play from it by its id.
    Shared<CPKBindInfo> last;

    // "bound", the kind of the error, or nothing yet.
    std::string Load(int version, int frames = 20) {
        // Shared with both callbacks, since a load may outlast this call when it gets too few
        // frames.
        const auto result = std::make_shared<std::string>();
        loader.LoadCPK(
            "cri/opening.cpk", version,
            [=, this](Shared<CPKBindInfo> bound) {
                last = bound;
                *result = PackedFiles::I().StatusOf(bound->id) == PackedFiles::Status::Complete ? "bound" : "lost";
            },
            [=](InstallError error) { *result = error == InstallError::Connection ? "connection" : "internal"; });
        Frames(frames);
        return *result;
    }
};

TEST_F(PackedMovieTest, AreDownloadedOnceForEachVersion) {
    OfferMovie(3);
    OfferMovie(4);
    EXPECT_FALSE(loader.IsCachedCPK("opening", 3));
    EXPECT_EQ(Load(3), "bound");
    EXPECT_TRUE(loader.IsCachedCPK("opening", 3));
    EXPECT_EQ(Load(3), "bound");
    EXPECT_EQ(downloads.size(), 1u);
    EXPECT_EQ(Load(4), "bound");
    // CachePath takes no version, so the file of version 4 has replaced that of version 3.
    EXPECT_FALSE(loader.IsCachedCPK("opening", 3));
    EXPECT_EQ(downloads.size(), 2u);
}

TEST_F(PackedMovieTest, AreDownloadedAgainWhenTheirBytesHaveChanged) {
    OfferMovie(3);
    EXPECT_EQ(Load(3), "bound");
    const std::string path = CPKRequestInfo::CachePath("opening");
    Bytes bytes = *Files::Read(path);
    bytes.back() ^= 1;
    Files::Write(path, bytes);
    EXPECT_EQ(Load(3), "bound");  // nobody has looked into it
    auto& player = scene.AddComponent<MoviePlayer>();
    player.SetFile(last->id, "first");
    player.Play();
    Frames(10);
    EXPECT_EQ(TakeError(), "first: a part of it is damaged");

    // Gives up this test's hold on the damaged file before it is asked for again.
    last = nullptr;
    EXPECT_FALSE(loader.IsCachedCPK("opening", 3));
    EXPECT_EQ(Load(3), "bound");
    EXPECT_EQ(downloads.size(), 2u);
}

TEST_F(PackedMovieTest, FailWithoutLeavingHalfAFile) {
    EXPECT_EQ(Load(3), "connection");
    // With nothing offered, this one load has made five requests before giving up.
    EXPECT_EQ(downloads.size(), 5u);
    OfferMovie(3);
    files.begin()->second.body.pop_back();
    EXPECT_EQ(Load(3), "internal");
    EXPECT_FALSE(loader.IsCachedCPK("opening", 3));
    OfferMovie(3);
    EXPECT_EQ(Load(3), "bound");
    EXPECT_EQ(std::exchange(errors, {}).size(), 3u);  // two for the file that can't be opened
}

TEST_F(PackedMovieTest, AreAsLongAsTheListSays) {
    OfferMovie(3);
    Bytes& body = files.begin()->second.body;
    loader.CpkInfos = {{"opening.cpk", std::int64_t(body.size())}};
    const Bytes right = std::exchange(body, WriteBundle({"another.cpk", {}, {}}, {}));
    // A file of the wrong length neither binds nor fails within 4 frames. The next load binds once
    // the right bytes are offered.
    EXPECT_EQ(Load(3, 4), "");
    body = right;
    EXPECT_EQ(Load(3), "bound");
}

TEST_F(PackedMovieTest, AreThoseThatTheListMeans) {
    OfferMovie(3);
    Bytes& body = files.begin()->second.body;
    // The length agrees here, which leaves the hash alone to tell the files apart.
    loader.CpkInfos = {{"opening.cpk", std::int64_t(body.size()), std::string(32, '0')}};
    EXPECT_EQ(Load(3, 60), "connection");
    EXPECT_FALSE(loader.IsCachedCPK("opening", 3));
    EXPECT_TRUE(TakeError().ends_with("another file"));
    loader.CpkInfos[0].hash = Md5({reinterpret_cast<const char*>(body.data()), body.size()});
    EXPECT_EQ(Load(3), "bound");
}

TEST_F(PackedMovieTest, CantLieOutsideTheirFolder) {
    EXPECT_TRUE(DownloadList({}, {".."}).IsEmpty());
    EXPECT_FALSE(loader.IsCachedCPK("..", 0));
    errors.clear();
}

TEST_F(PackedMovieTest, AreNotMissingInAnotherVersion) {
    OfferMovie(3);
    loader.CpkInfos = {{"opening.cpk", std::int64_t(files.begin()->second.body.size())}};
    // The list names no version, so having any one of them is enough: version 3 empties it below.
    EXPECT_FALSE(DownloadList({}, {"opening.cpk"}).IsEmpty());
    EXPECT_EQ(Load(3), "bound");
    EXPECT_TRUE(DownloadList({}, {"opening.cpk"}).IsEmpty());
}

TEST_F(PackedMovieTest, HoldUpNothingWhenTheirCallerThrows) {
    OfferMovie(3);
    Offer("a.ab", "a");
    Start();
    int calls = 0;
    loader.LoadCPK("opening", 3, [&](Shared<CPKBindInfo>) {
        ++calls;
        throw std::runtime_error("thrown by the caller");
    });
    Frames(20);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(TakeError(), "a packed movie: thrown by the caller");
    // Qualified because the fixture's own Load hides it. It shows that the loader still serves
    // bundles after the throw.
    EXPECT_EQ(AssetsWorld::Load("a"), "a");
}

}
