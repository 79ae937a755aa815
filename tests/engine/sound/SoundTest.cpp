/*
 * Plays generated sounds through AudioSource and checks when they end and how loud they are, by
 * counting world frames and reading the device's samples. File writes a sound of one constant
 * value, Clip unpacks it and Play starts it on a new source. As the value is constant, a heard
 * sample is that value times the gains on its way. The tests cover ends, pauses, loops, the mixer,
 * damaged files and many sounds at once.
 */
#include <filesystem>
#include <fstream>
#include <sndfile.h>
#include "TestWorld.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"

using namespace Engine;

class SoundTest : public TestWorld {
protected:
    static constexpr int RATE = SoundDevice::RATE;

    // A file that holds one value all through, so that a test can read volumes off what it hears.
    static std::vector<std::uint8_t> File(float seconds, float value = 0.5f,
                                          int format = SF_FORMAT_WAV | SF_FORMAT_PCM_16,
                                          const char* comment = nullptr) {
        // The process id keeps test processes that run side by side from overwriting each other's
        // file.
        const std::string path = testing::TempDir() + "sound" + std::to_string(getpid());
        SF_INFO info{0, RATE, 1, format, 0, 0};
        SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
        // The comment is set before the samples, so that it goes into the header of the file.
        if (comment) sf_set_string(file, SF_STR_COMMENT, comment);
        const std::vector<float> samples(std::size_t(seconds * RATE), value);
        sf_writef_float(file, samples.data(), sf_count_t(samples.size()));
        // Closing writes out what is still buffered, so it has to come before the file is read
        // back.
        sf_close(file);
        std::ifstream stream(path, std::ios::binary);
        std::vector<std::uint8_t> bytes(std::istreambuf_iterator<char>(stream), {});
        std::filesystem::remove(path);
        return bytes;
    }

    static std::unique_ptr<AudioClip> Clip(std::vector<std::uint8_t> file) {
        auto clip = std::make_unique<AudioClip>();
        clip->name = "clip";
        clip->Unpack(std::move(file));
        return clip;
    }

    AudioSource& Play(float seconds) {
        clips.push_back(Clip(File(seconds)));
        auto& source = scene.AddComponent<AudioSource>();
        source.clip = *clips.back();
        source.Play();
        return source;
    }

    // Moves the world on by one frame, which callers have to count in.
    float HeardAtEnd() {
        Frames(1);
        return SoundDevice::I().Heard().back();
    }

    // Holds the clips by pointer, so their addresses stay the same when the list grows.
    std::vector<std::unique_ptr<AudioClip>> clips;
};

TEST_F(SoundTest, EndsByTheWorldsClock) {
    AudioSource& source = Play(0.5f);
    EXPECT_FLOAT_EQ(source.clip->Length(), 0.5f);
    // Half a second is 30 frames: the sound still plays after 29 and has ended after the next,
    // with its time back at 0.
    Frames(29);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(source.Time(), 29 * STEP, 1e-3);
    Frames(1);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(source.Time(), 0);

    source.pitch = 2;
    // A quarter of a second is left, and at double pitch it lasts 0.125 seconds or 7.5 frames, so
    // the sound ends within the eighth.
    source.SetTime(0.25f);
    source.Play();
    Frames(7);
    EXPECT_TRUE(source.IsPlaying());
    Frames(1);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(SoundTest, PausedIsNotEnded) {
    AudioSource& source = Play(0.5f);
    Frames(10);
    source.Pause();
    Frames(60);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_TRUE(source.IsPaused());
    // A paused sound can be moved. From 0.4 seconds, 0.1 remain, which are 6 frames.
    source.SetTime(0.4f);
    source.Resume();
    EXPECT_TRUE(source.IsPlaying());
    Frames(5);
    EXPECT_TRUE(source.IsPlaying());
    Frames(1);
    EXPECT_FALSE(source.IsPlaying() || source.IsPaused());
    source.Pause();
    EXPECT_FALSE(source.IsPaused()) << "an ended sound can't be paused";
}

TEST_F(SoundTest, WithoutItsLoopTheSoundFinishesThePresentPass) {
    AudioSource& source = Play(0.5f);
    source.loops = true;
    // 70 frames are two passes of 30 and 10 frames of a third, so 20 are left once the loop is
    // switched off.
    Frames(70);
    source.loops = false;
    Frames(19);
    EXPECT_TRUE(source.IsPlaying());
    Frames(1);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(SoundTest, MusicLoopsBehindItsIntroduction) {
    const auto clip = Clip(File(1, 0.5f, SF_FORMAT_OGG | SF_FORMAT_VORBIS, "LOOPSTART=22050"));
    auto& source = scene.AddComponent<AudioSource>();
    source.clip = *clip;
    source.loops = true;
    source.Play();
    // 66 frames are 1.1 seconds, 0.1 past the end of the clip. LOOPSTART counts samples, and 22050
    // of them are half a second at 44100 a second, so the time is 0.5 + 0.1.
    Frames(66);
    EXPECT_NEAR(source.Time(), 0.6f, 1e-3);
}

TEST_F(SoundTest, GroupsMultiplyAndSnapshotsBlend) {
    AudioMixer mixer;
    mixer.groups = {"Master", "Master/Music", "Master/Music/Low"};
    mixer.parameters = {{"MusicVolume", "Master/Music"}};
    mixer.snapshots = {{"Loud", {}}, {"Soft", {{"Master", -20}, {"Master/Music", -20}}}};
    AudioSource& source = Play(5);
    EXPECT_NEAR(HeardAtEnd(), 0.5f, 1e-3);
    source.mixer = mixer;
    source.group = "Master/Music/Low";
    source.volume = 0.8f;
    // -6.0206 dB halves the sound. The source's group lies below Master/Music and takes on its
    // gain: 0.5 * 0.8 * 0.5 = 0.2.
    EXPECT_TRUE(mixer.SetFloat("MusicVolume", -6.0206f));
    Frames(2);
    EXPECT_NEAR(HeardAtEnd(), 0.2f, 1e-3);

    // The weights 0 and 1 lead to Soft alone, within one second. After 30 frames Master is at -10
    // dB, a gain of 0.3162.
    mixer.TransitionTo(std::vector<std::string>{"Loud", "Soft"}, std::vector{0.f, 1.f}, 1);
    Frames(30);
    EXPECT_NEAR(mixer.Gain("Master"), 0.3162f, 1e-3) << "half way to -20 dB";
    EXPECT_NEAR(*mixer.GetFloat("MusicVolume"), -6.0206f, 1e-3) << "what is set stays out of the snapshots";
    Frames(30);
    // Master has reached -20 dB, a gain of 0.1, and the music keeps its set half: 0.05. Had the
    // snapshot won, it would be 0.01.
    EXPECT_NEAR(mixer.Gain("Master/Music"), 0.05f, 1e-4);

    EXPECT_FALSE(mixer.SetFloat("Pitch", 0));
    EXPECT_TRUE(mixer.HasGroup("Master/Music"));
    EXPECT_FALSE(mixer.HasGroup("Music"));
    // A volume below zero is silence, not an inverted sound.
    source.volume = -1;
    Frames(2);
    EXPECT_EQ(HeardAtEnd(), 0);
}

TEST_F(SoundTest, DamagedSoundsAreLoggedAndSilent) {
    auto& source = scene.AddComponent<AudioSource>();
    AudioClip noise;
    EXPECT_THROW(noise.Unpack({1, 2, 3, 4}), std::runtime_error);
    source.clip = noise;
    source.Play();
    EXPECT_FALSE(source.IsPlaying());

    auto bytes = File(20, 0.5f, SF_FORMAT_OGG | SF_FORMAT_VORBIS);
    // Blanks the second half but keeps the last 4000 bytes. The clip still lasts its full 20
    // seconds: it plays after 1199 frames and ends with the 1200th, and the damage is logged.
    std::fill(bytes.begin() + std::ptrdiff_t(bytes.size() / 2), bytes.end() - 4000, 0);
    const auto cut = Clip(std::move(bytes));
    source.clip = *cut;
    source.Play();
    Frames(1199);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(TakeError(), "clip: this sound is cut off");
    Frames(1);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(SoundTest, ManyPlayAtOnceAndEndWithTheirObject) {
    GameObject& object = scene.AddChild("Choir");
    std::vector<Ref<AudioSource>> sources;
    clips.push_back(Clip(File(1, 0.001f)));
    for (int i = 0; i < 200; ++i) {
        auto& source = object.AddComponent<AudioSource>();
        source.clip = *clips.back();
        source.Play();
        sources.push_back(source);
    }
    // The clips go while their sounds are playing. In 16 bits 0.001 is stored as 33/32768, so 200
    // of them add up to about 0.2014, within the tolerance.
    clips.clear();
    EXPECT_NEAR(HeardAtEnd(), 0.2f, 0.01f) << "who plays a sound keeps it";
    object.SetActive(false);
    EXPECT_FALSE(sources[0]->IsPlaying());
    // On an inactive object Play does nothing.
    sources[0]->Play();
    EXPECT_FALSE(sources[0]->IsPlaying());
    Frames(1);
    EXPECT_EQ(HeardAtEnd(), 0);
}

TEST_F(SoundTest, ASoundThatIsStoppedEndsWithoutAClick) {
    AudioSource& source = Play(1);
    float last = HeardAtEnd();
    source.Stop();
    Frames(1);
    // Compares each sample with the one before it, starting from the last one heard before the
    // stop. From 0.5 in steps of at most 0.02, the fade needs at least 25 samples.
    for (const float sample : SoundDevice::I().Heard()) ASSERT_NEAR(sample, std::exchange(last, sample), 0.02f);
    EXPECT_EQ(HeardAtEnd(), 0);
}

TEST_F(SoundTest, TheSleepingGameIsSilent) {
    AudioSource& source = Play(0.5f);
    world.onPause(true);
    // None of these 60 frames count for the sound, which still has its whole 30 ahead.
    Frames(60);
    world.onPause(false);
    Frames(29);
    EXPECT_TRUE(source.IsPlaying());
    Frames(1);
    EXPECT_FALSE(source.IsPlaying());
}
