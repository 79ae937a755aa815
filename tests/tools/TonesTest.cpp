/*
 * Renders short scores with Tones, plays them through the real AudioSource and SoundDevice, and
 * judges the samples that come out. Pitch is measured by counting waves, a click by the largest
 * step between two samples. The last test looks at the messages for faulty scores instead.
 */
#include "TestWorld.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"
#include "tones/Tones.h"

using namespace Engine;

class TonesTest : public TestWorld {
protected:
    static constexpr const char* INSTRUMENTS = "instrument hum\n    sine release=0.1\n";

    // What can be heard of it, from one side.
    std::vector<float> Listen(const std::string& text, const std::string& name, float from, float seconds) {
        // A negative start counts back from the clip's end, and since the source loops, listening
        // may run past the end into the beginning. The samples of both sides alternate, so every
        // second one is taken.
        AudioClip clip;
        clip.Unpack(Tones::Render(text, name, INSTRUMENTS));
        auto& source = scene.AddComponent<AudioSource>();
        source.clip = clip;
        source.loops = true;
        source.SetTime(from < 0 ? clip.Length() + from : from);
        source.Play();
        std::vector<float> heard;
        for (float time = 0; time < seconds; time += STEP) {
            Frames(1);
            const auto& both = SoundDevice::I().Heard();
            for (std::size_t i = 0; i < both.size(); i += 2) heard.push_back(both[i]);
        }
        source.Stop();
        Frames(1);  // in which it fades
        return heard;
    }

    // A plain tone rises through zero once in each wave, so 440 Hz heard for half a second gives
    // about 220. The tests allow one more or less for waves cut off at the ends.
    static int Rises(const std::vector<float>& heard) {
        int rises = 0;
        for (std::size_t i = 1; i < heard.size(); ++i) rises += heard[i - 1] < 0 && heard[i] >= 0;
        return rises;
    }

    static float Loudest(const std::vector<float>& heard) { return *std::max_element(heard.begin(), heard.end()); }
};

TEST_F(TonesTest, PlaysNotesAtTheirPitch) {
    // HIGH takes over LOW's notes twelve semitones up, an octave, which doubles 440 Hz to 880.
    const std::string text = "sound low LOW room=0\n    hum A4 length=1\nsound high HIGH like=LOW up=12\n";
    EXPECT_EQ(Tones::List(text).size(), 2);
    for (const auto& [name, hz] : {std::pair("low", 440), {"high", 880}}) {
        const std::vector<float> heard = Listen(text, name, 0.2f, 0.5f);
        EXPECT_NEAR(Rises(heard), hz / 2, 1);
    }
}

TEST_F(TonesTest, MusicGoesRoundWithoutAClick) {
    const std::string text = R"(music tune TUNE tempo=120
track voice hum level=0 around=C4
part A
    chords C  | F
    voice  1 3 5 3 | 1 5 - .
play A loop A)";
    // Half a second before the end and half a second after it, so the seam lies in the middle.
    const std::vector<float> heard = Listen(text, "tune", -0.5f, 1);
    float jump = 0;
    for (std::size_t i = 1; i < heard.size(); ++i) jump = std::max(jump, std::abs(heard[i] - heard[i - 1]));
    EXPECT_GT(Loudest(heard), 0.05f);
    // Measured against the loudest sample, so the limit does not depend on how loud the tune is.
    EXPECT_LT(jump, Loudest(heard) * 0.1f);
}

TEST_F(TonesTest, AFileHoldsSeveralTunesAndVariations) {
    const std::string text = R"(music one ONE tempo=120 room=0
track voice hum around=A4
part A
    chords A
    voice  1
play loop A
music two TWO like=ONE
track voice hum around=A5
music three THREE like=ONE
part A
    chords E
    voice  1
)";
    EXPECT_EQ(Tones::List(text).size(), 3);
    // Two replaces only the track and keeps the part, so its note moves from A4 to A5. Three keeps
    // the track and replaces the part: the E closest to A4 is the one below it, about 330 Hz.
    for (const auto& [name, hz] : {std::pair("one", 440), {"two", 880}, {"three", 330}}) {
        const std::vector<float> heard = Listen(text, name, 0.2f, 0.5f);
        EXPECT_NEAR(Rises(heard), hz / 2, 1) << name;
        // What is said of another tune or instrument changes nothing.
        const std::string essence = Tones::Essence(text, name, INSTRUMENTS);
        EXPECT_EQ(Tones::Essence(text + "music four FOUR\n", name, INSTRUMENTS + std::string("instrument drum\n")),
                  essence);
        EXPECT_NE(Tones::Essence(text, name, "instrument hum\n    sine release=0.2\n"), essence);
    }
}

TEST_F(TonesTest, FaultsNameTheirLine) {
    // A score that renders without an exception yields "none", which then fails the comparison.
    // Lines are counted from 1 over the whole text.
    const auto problemOf = [](const std::string& text) -> std::string {
        try {
            Tones::Render(text, "a", INSTRUMENTS);
        } catch (const std::exception& exception) {
            return exception.what();
        }
        return "none";
    };
    EXPECT_EQ(problemOf("sound a A\n    drum C4\n"), "line 2: there is no instrument drum");
    EXPECT_EQ(problemOf("sound a A\n    hum H4\n"), "line 2: H4 is no note");
    EXPECT_EQ(problemOf("music a A\ntrack t hum\npart A\n    t C4 [D4 E4\nplay A"), "line 4: a bracket is missing");
}
