/*
 * Plays a short movie through MoviePlayer and checks its position, pictures and sound against
 * counted frames of the test world. The fixture sets the package folder before it names the file,
 * and the tests then step the world and read back pixels and the loudest sample. Other tests play
 * the same movie out of a packed file or give the player files that it has to reject with a logged
 * error.
 */
#include <fstream>
#include "TestFolder.h"
#include "TestWorld.h"
#include "engine/content/BundleFile.h"
#include "engine/sound/Movie.h"
#include "engine/sound/SoundDevice.h"

using namespace Engine;

// The movie shows red above green for a second, then half transparent blue for another, and hums all the time.
class MovieTest : public TestWorld {
protected:
    using Status = MoviePlayer::Status;
    static constexpr const char* MOVIE = "tests/engine/sound/two-pictures.webm";

    MovieTest() {
        Device::I().packagePath = "tests/engine/sound";
        player.SetFile(MOVIE);
    }

    // Height runs from 0 at the bottom to 1 at the top, as the picture's first row is its lowest.
    // The sixth pixel of the row is read, at four bytes a pixel. The player must already have a
    // picture.
    Color PixelAt(float height) {
        const Picture picture = player.Picture()->Read();
        const auto row = std::size_t(height * float(picture.height - 1));
        const auto* pixel = &picture.pixels[(row * std::size_t(picture.width) + 5) * 4];
        return Color(pixel[0], pixel[1], pixel[2], pixel[3]) / 255.f;
    }

    // Takes the highest sample, not the largest distance from zero, and counts an empty buffer as
    // silence.
    float Loudest() {
        const auto& heard = SoundDevice::I().Heard();
        return heard.empty() ? 0 : *std::max_element(heard.begin(), heard.end());
    }

    MoviePlayer& player = scene.AddComponent<MoviePlayer>();
};

TEST_F(MovieTest, PlaysByTheWorldsClock) {
    int firstFrames = 0;
    player.onFrameAvailable.Add([&] { ++firstFrames; });
    player.Prepare();
    EXPECT_FALSE(player.HasFrame());
    Frames(30);
    EXPECT_EQ(player.State(), Status::Ready);
    // Preparing decodes the first picture but doesn't move the clock.
    EXPECT_EQ(player.Microseconds(), 0);
    EXPECT_NEAR(player.Length(), 2, 0.01f);
    EXPECT_LT(glm::distance(PixelAt(1), Color(1, 0, 0, 1)), 0.1f);
    EXPECT_LT(glm::distance(PixelAt(0), Color(0, 0.5f, 0, 1)), 0.1f);

    player.Play();
    Frames(65);
    EXPECT_EQ(player.State(), Status::Playing);
    // The first frame after Play shows position 0, so 65 frames make 64 steps of 1/60 second,
    // about 1.067 seconds. That is past the change to the blue picture.
    EXPECT_NEAR(double(player.Microseconds()), 64e6 / 60, 1);
    EXPECT_LT(glm::distance(PixelAt(0), Color(0, 0, 1, 0.5f)), 0.1f);
    EXPECT_GT(Loudest(), 0.1f);
    Frames(57);
    EXPECT_EQ(player.State(), Status::PlayEnd);
    // 122 frames would reach 121/60, about 2.017 seconds, so the position is held at the movie's
    // end of 2.003.
    EXPECT_EQ(player.Microseconds(), 2003000);
    EXPECT_TRUE(player.HasFrame()) << "the last picture stays";
    // The event came once, although the picture has changed since.
    EXPECT_EQ(firstFrames, 1);

    player.Play();
    Frames(31);
    // Playing after the end starts over: 31 frames make 30 steps, half a second.
    EXPECT_NEAR(double(player.Microseconds()), 0.5e6, 1);
    player.Stop();
    Frames(1);
    EXPECT_EQ(player.State(), Status::Stop);
    EXPECT_FALSE(player.HasFrame());
    EXPECT_EQ(Loudest(), 0);
}

TEST_F(MovieTest, PausesAndLoops) {
    player.loops = true;
    player.Play();
    Frames(31);
    player.Pause(true);
    Frames(60);
    EXPECT_NEAR(double(player.Microseconds()), 0.5e6, 1);
    EXPECT_EQ(Loudest(), 0);
    player.Pause(false);
    Frames(120);
    EXPECT_EQ(player.State(), Status::Playing);
    // The pause adds nothing. From 0.5 seconds, 120 frames lead to 2.5, and less the length of
    // 2.003 that leaves 0.497, so a loop carries the remainder over instead of starting at 0.
    EXPECT_NEAR(double(player.Microseconds()), 0.497e6, 1);
    EXPECT_LT(glm::distance(PixelAt(1), Color(1, 0, 0, 1)), 0.1f);
    EXPECT_GT(Loudest(), 0.1f);
}

TEST_F(MovieTest, APackedFileHoldsManyMovies) {
    std::ifstream movie(MOVIE, std::ios::binary);
    const Bytes bytes(std::istreambuf_iterator<char>(movie), {});
    const TestFolder folder;
    const std::string path = folder.path + "/movies";
    BundleDirectory directory{"movies", {}, std::vector<BundleEntry>(2)};
    directory.entries[0].name = "first";
    directory.entries[1].name = "second";
    const Bytes packed = WriteBundle(directory, {Squeeze({1, 2, 3}), Squeeze(bytes)});
    // The temporary stream closes at the end of this statement, so the file is complete before
    // Bind opens it.
    std::ofstream(path, std::ios::binary)
        .write(reinterpret_cast<const char*>(packed.data()), std::streamsize(packed.size()));

    auto& files = PackedFiles::I();
    const PackedFiles::Id id = files.Bind(path);
    EXPECT_EQ(files.StatusOf(id), PackedFiles::Status::Complete);
    // The entry is called "second", so the extension doesn't matter in the search. Unbinding
    // straight afterwards must not stop the movie, but naming the file again under the unbound id
    // fails.
    player.SetFile(id, "second.usm");
    files.Unbind(id);
    player.Play();
    Frames(2);
    EXPECT_EQ(player.State(), Status::Playing);
    EXPECT_EQ(files.StatusOf(id), PackedFiles::Status::Unbound);

    player.SetFile(id, "second.usm");
    player.Play();
    Frames(2);
    EXPECT_EQ(TakeError(), "second.usm: its packed file is not bound");
    EXPECT_EQ(files.StatusOf(files.Bind(MOVIE)), PackedFiles::Status::Error);
    EXPECT_EQ(TakeError(), std::string(MOVIE) + ": it is no bundle");
}

TEST_F(MovieTest, WhatCantBePlayedIsLoggedOnce) {
    // The first entry spells out std::pair, which lets the second be a plain brace list.
    for (const auto& [path, problem] : {std::pair("tests/engine/sound/missing.webm", "it can't be opened"),
                                        {"tests/engine/sound/MovieTest.cpp", "it is no movie"}}) {
        player.SetFile(path);
        player.Play();
        // Ten frames give the player time to repeat itself, yet one message is expected.
        Frames(10);
        EXPECT_EQ(player.State(), Status::Error);
        EXPECT_EQ(TakeError(), std::string(path) + ": " + problem);
    }
}

TEST_F(MovieTest, OpensNothingOutsideTheGamesFolders) {
    Device::I().packagePath = "content";
    player.SetFile(MOVIE);
    player.Play();
    Frames(10);
    EXPECT_EQ(player.State(), Status::Error);
    // The refusal of the path is logged first, then the player's own message.
    EXPECT_EQ(TakeError(), std::string("outside the game's folders: ") + MOVIE);
    EXPECT_EQ(TakeError(), std::string(MOVIE) + ": it can't be opened");
}
