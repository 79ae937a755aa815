/*
 * Exercises SoundManager from a single sound to the mix: limits and fades of effects, loading in
 * sets, music that fades between pieces, and volumes in the mixer. Tests act on the manager and
 * then let Seconds run frames, with which fades, loads and sounds advance. A Ref to an AudioObject
 * turns false when its sound is over. Music is judged from outside, by the sources in its mixer
 * group, and the mixer's parameters are read through Loudness.
 */
#include "core/ContentWorld.h"
#include "core/sound/AudioData.h"
#include "core/sound/HoldSE.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"
#include "outgame/map/SE_ID.h"
#include "town/SE_ID.h"

using namespace Orbwell;

class SoundManagerTest : public ContentWorld {
protected:
    static constexpr std::uint32_t TEST_SOUND = 999;

    // Sounds like another one, with limits of its own.
    AudioData& AddSound() {
        // Tests set limits on the returned data after AddSE and expect them to count, so the
        // manager has to work with this object and not with a copy.
        AudioData& data = Assets::I().Keep(std::make_unique<AudioData>());
        data.id = TEST_SOUND;
        data.clip = sound.GetAudioData(SE_ID::TAP_CLOSE)->clip;
        sound.AddSE(data);
        return data;
    }

    // Rounded, because a quotient a hair below a whole number would otherwise lose a frame.
    void Seconds(float seconds) { Frames(int(std::lround(seconds / STEP))); }

    // What plays of the music, with its volume.
    std::map<std::string, float> Music() {
        // Two decimals make volumes comparable with ==: 0.39999 at the end of a fade counts as
        // 0.4. The name is the key, so a piece that plays on two sources appears once.
        std::map<std::string, float> playing;
        for (const Ref<AudioSource>& source : scene.FindComponents<AudioSource>())
            if (source->group == "Master/CONFIG_BGM/BGM" && source->IsPlaying())
                playing[source->clip->name] = std::round(source->volume * 100) / 100;
        return playing;
    }
    float TimeOfMusic() {
        for (const Ref<AudioSource>& source : scene.FindComponents<AudioSource>())
            if (source->group == "Master/CONFIG_BGM/BGM" && source->IsPlaying()) return source->Time();
        return -1;
    }
    using Pieces = std::map<std::string, float>;

    float Loudness(const char* parameter) { return *Resources::Load<AudioMixer>("Audio/Mixer")->GetFloat(parameter); }

    SoundManager& sound = scene.AddComponent<SoundManager>();
};

TEST_F(SoundManagerTest, ASoundBeginsWithTheNextFrameAndIsGoneAfterItsEnd) {
    const Ref<AudioObject> tap = sound.PlaySE(SE_ID::TAP_CLOSE);
    ASSERT_TRUE(tap);
    EXPECT_TRUE(tap->IsWaitingForPlay());
    EXPECT_FALSE(tap->CheckPlaying());
    Frames(1);
    EXPECT_TRUE(tap->CheckPlaying());
    tap->Pause();
    Seconds(3);
    ASSERT_TRUE(tap) << "a pause is no end";
    tap->UnPause();
    Seconds(3);
    EXPECT_FALSE(tap);
}

TEST_F(SoundManagerTest, SoundsKeepTheirLimits) {
    AudioData& data = AddSound();
    data.intervalLimit = 0.1f;
    data.cullingType = AudioData::CullingTypes::REJECT;
    data.limitNum = 2;
    // It loops, so it keeps its place until it is stopped and the limit of two can be reached.
    const Ref<AudioObject> first = sound.PlaySE(TEST_SOUND, 1, 1, true);
    ASSERT_TRUE(first);
    EXPECT_FALSE(sound.PlaySE(TEST_SOUND)) << "too soon";
    Seconds(0.2f);
    EXPECT_TRUE(sound.PlaySE(TEST_SOUND, 1, 1, true));
    Seconds(0.2f);
    // 0.2 s is past the interval of 0.1 s, so this refusal comes from the limit alone.
    EXPECT_FALSE(sound.PlaySE(TEST_SOUND)) << "too many";
    first->Stop();
    Frames(1);
    EXPECT_TRUE(sound.PlaySE(TEST_SOUND));

    // A hundred sounds start within one frame, which an interval above zero would refuse.
    data.intervalLimit = 0;
    data.cullingType = AudioData::CullingTypes::OVERWRITE;
    for (int i = 0; i < 100; ++i) EXPECT_TRUE(sound.PlaySE(TEST_SOUND)) << "more than there are sources";
}

TEST_F(SoundManagerTest, ASoundFadesOut) {
    AddSound().volumeScale = 0.5f;
    const Ref<AudioObject> looping = sound.PlaySE(TEST_SOUND, 0.8f, 1, true);
    Frames(1);
    looping->FadeOut(0.5f);
    Seconds(0.25f);
    // Half of the fade leaves half of 0.8, that is 0.4. The scale of 0.5 isn't part of Volume(),
    // or this would be 0.2.
    EXPECT_NEAR(looping->Volume(), 0.4f, 0.03f);
    Seconds(0.3f);
    EXPECT_FALSE(looping);
}

TEST_F(SoundManagerTest, ASoundThatEndsWhileItFadesOutLeavesTheNextOneAlone) {
    const Ref<AudioObject> ending = sound.PlaySE(SE_ID::TAP_CLOSE);
    Frames(1);
    ending->FadeOut(4);
    Seconds(3);
    ASSERT_FALSE(ending);
    const Ref<AudioObject> next = sound.PlaySE(SE_ID::TAP_CLOSE, 0.8f, 1, true);
    // The old fade would have ended 4 s after it began; 3 s and 2 s lead past that, and the new
    // sound must still have its 0.8.
    Seconds(2);
    ASSERT_TRUE(next);
    EXPECT_EQ(next->Volume(), 0.8f);
}

TEST_F(SoundManagerTest, SoundsAreLoadedAndUnloadedAsSets) {
    std::vector<bool> answers;
    const auto answer = [&](bool isLoaded) { answers.push_back(isLoaded); };
    sound.StartRoutine(sound.LoadSEsSync(SE_ID::TOWN_SE_IDS, answer));
    Seconds(1);
    EXPECT_EQ(answers, std::vector{true});
    ASSERT_TRUE(sound.PlaySE(SE_ID::BUILD_TOWN_SHOP));
    sound.LoadSE(SE_ID::BUILD_TOWN_SHOP, answer);
    EXPECT_EQ(answers.size(), 2) << "what is there is there at once";

    sound.StartRoutine(sound.LoadSEsSync(std::array{SE_ID::TAP_FOOTER_MENU, 12345u, SE_ID::GET_SHOP}, answer));
    Seconds(1);
    EXPECT_EQ(answers, (std::vector{true, true, false}));
    EXPECT_NE(TakeError().find("se_012345"), std::string::npos);

    for (const std::uint32_t id : {SE_ID::APPEAR_MENU_WINDOW, SE_ID::TAP_FOOTER_MENU, SE_ID::BUILD_TOWN_SHOP})
        sound.UnloadSE(id);
    EXPECT_TRUE(sound.PlaySE(SE_ID::APPEAR_MENU_WINDOW));
    EXPECT_TRUE(sound.PlaySE(SE_ID::TAP_FOOTER_MENU));
    // Asked for twice above and gone after one UnloadSE: loads are not counted here. The two
    // sounds before it stay playable all the same.
    EXPECT_FALSE(sound.PlaySE(SE_ID::BUILD_TOWN_SHOP));
}

TEST_F(SoundManagerTest, WhoeverLoadsSoundsForHimselfLeavesThoseOfOthers) {
    sound.StartRoutine(sound.LoadSESync(SE_ID::GET_SHOP));
    Seconds(1);
    Guard holder;
    // GET_SHOP is there already and so isn't the holder's to unload; the 0 doesn't keep the shop
    // sound from loading.
    sound.StartRoutine(LoadSEsFor(holder, {SE_ID::GET_SHOP, SE_ID::BUILD_TOWN_SHOP, 0}));
    Seconds(1);
    EXPECT_TRUE(sound.PlaySE(SE_ID::BUILD_TOWN_SHOP));
    Guard second;
    sound.StartRoutine(LoadSEsFor(second, {SE_ID::BUILD_TOWN_SHOP}));
    // By now second has asked for the same sound, which therefore has to stay until second lets go
    // of it.
    holder.GiveBack();
    Seconds(1);
    EXPECT_TRUE(sound.PlaySE(SE_ID::BUILD_TOWN_SHOP));
    second.GiveBack();
    EXPECT_FALSE(sound.PlaySE(SE_ID::BUILD_TOWN_SHOP));
    EXPECT_TRUE(sound.PlaySE(SE_ID::GET_SHOP));
}

TEST_F(SoundManagerTest, MusicFadesFromPieceToPiece) {
    sound.PlayBGM(202);
    sound.PlayBGM(1);
    EXPECT_EQ(sound.CurrentBGMID(), 1);
    Frames(5);
    const float begin = Music()["bgm_0001"];
    EXPECT_GE(begin, 0.5f);
    EXPECT_LT(begin, 0.6f);
    Seconds(1);
    EXPECT_EQ(Music(), (Pieces{{"bgm_0001", 1}}));

    sound.PlayBGM(200);
    Seconds(0.4f);
    EXPECT_EQ(Music().size(), 2);
    Seconds(1);
    EXPECT_EQ(Music(), (Pieces{{"bgm_0200", 1}}));
    sound.StopBGM();
    Seconds(1);
    EXPECT_EQ(Music(), Pieces());
    EXPECT_EQ(sound.CurrentBGMID(), -1);
}

TEST_F(SoundManagerTest, MusicGoesOnWhereTheNextOneCantBeHad) {
    sound.PlayBGM(1);
    Seconds(2);
    sound.PlayBGM(7777);
    Seconds(2);
    EXPECT_NE(TakeError().find("bgm_7777"), std::string::npos);
    EXPECT_EQ(TakeError(), "BGM Error Path = bgm_7777");
    EXPECT_EQ(Music(), (Pieces{{"bgm_0001", 1}}));
    sound.StopBGM();
    Seconds(1);
    EXPECT_EQ(Music(), Pieces());
}

TEST_F(SoundManagerTest, MusicKeepsItsTimeOrBeginsAnew) {
    sound.PlayBGM(1, 0, 0);
    Seconds(3);
    sound.PlayBGM(1);
    Seconds(1);
    // About 4 s have been played by now; a restart would show about 1 s. The next piece then takes
    // over this position and stands at about 4.5 s.
    EXPECT_GT(TimeOfMusic(), 3) << "the same piece just goes on";
    sound.PlayBGMKeepTime(200, 0, 0);
    Seconds(0.5f);
    EXPECT_GT(TimeOfMusic(), 4);
    sound.SetReplayClossFade(true);
    sound.PlayBGM(200, 0, 0);
    Seconds(0.5f);
    EXPECT_LT(TimeOfMusic(), 1);
}

TEST_F(SoundManagerTest, AHurriedRequestShortensTheFadesUnderWay) {
    sound.PlayBGM(1, 4, 4);
    Seconds(2);
    EXPECT_LT(Music()["bgm_0001"], 0.8f);
    sound.PlayBGMKeepTime(1, 4, 4, false, true);
    // The first fade would need 4 s in all; with this request the music is at full volume after
    // 2.6 s.
    Seconds(0.6f);
    EXPECT_EQ(Music()["bgm_0001"], 1);
}

TEST_F(SoundManagerTest, TheSecondTrackIsAsLoudAsAsked) {
    sound.PlayBGM(0);
    sound.SetSubBGMFadeInVolume(0.4f);
    sound.PlaySubBGM(1);
    Seconds(2);
    EXPECT_EQ(Music(), (Pieces{{"bgm_0000", 1}, {"bgm_0001", 0.4f}}));
    sound.SetSystemBGMVolume(0.5f);
    sound.SetSubBGMVolumeFade(0.2f);
    Seconds(1);
    // 0.2 of the system volume 0.5 gives 0.1.
    EXPECT_EQ(Music()["bgm_0001"], 0.1f);
    sound.PlayBGM(200);
    Seconds(2);
    // PlayBGM ends the second track too. The main piece stands at 1 although the system volume is
    // 0.5: for it the setting isn't in the source's volume.
    EXPECT_EQ(Music(), (Pieces{{"bgm_0200", 1}}));
}

TEST_F(SoundManagerTest, TheMusicComesBackAfterVoices) {
    AddSound();
    sound.SetSystemBGMVolume(0.5f);
    sound.BgmWaitVoicePlayedOver(TEST_SOUND);
    Seconds(0.3f);
    // Comes while the music is already lowered. Were the lowered volume taken as the one to return
    // to, the music wouldn't get back to -6 dB, which is 0.5.
    sound.BgmWaitVoicePlayedOver(TEST_SOUND);
    Seconds(0.3f);
    EXPECT_LT(Loudness("ConfigBGMVolume"), -39);
    EXPECT_EQ(sound.SystemBGMVolume(), 0.5f);
    Seconds(5);
    EXPECT_NEAR(Loudness("ConfigBGMVolume"), -6, 0.1f);
}

TEST_F(SoundManagerTest, VolumesAreDecibelsInTheMixer) {
    // The rule is 20 * log10(volume), so 0.1 gives -20. Zero has no logarithm and is put at -80,
    // which as a volume is 0.0001 and within the tolerance below.
    const std::pair<float, float> cases[] = {{0, -80}, {1, 0}, {0.1f, -20}};
    for (const auto [volume, decibel] : cases) {
        EXPECT_FLOAT_EQ(AudioMixerControl::VolumeToDecibel(volume), decibel);
        EXPECT_NEAR(AudioMixerControl::DecibelToVolume(decibel), volume, 0.0002f);
    }
    EXPECT_EQ(AudioMixerControl::DecibelToVolume(6), 1);
    sound.SetSystemSEVolume(0);
    EXPECT_EQ(Loudness("ConfigSEVolume"), -80);
    sound.ChangeMixer(AudioMixerControl::MIXER_TYPE::TOWN);
    Seconds(1.1f);
    // A gain of 0.794 is -2 dB.
    EXPECT_NEAR(Resources::Load<AudioMixer>("Audio/Mixer")->Gain("Master/CONFIG_BGM/BGM"), 0.794f, 0.001f);
}
