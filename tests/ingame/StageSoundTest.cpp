/*
 * Checks that a begun stage plays one looping track, has the sounds of its objects at hand and
 * gives them up with its resources, and that many effects at once stay below full scale. Each test
 * begins a stage and then asks the SoundManager, while the last one listens to what the
 * SoundDevice puts out.
 */
#include "ServedStage.h"
#include "core/sound/SoundManager.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"
#include "ingame/SE_ID.h"
#include "ingame/resource/InGameResourceManager.h"

using namespace Orbwell;

using StageSoundTest = ServedStage;

TEST_F(StageSoundTest, AStageHasItsMusicAndItsSounds) {
    ASSERT_TRUE(Begin(101));
    std::vector<std::string> music;
    for (const auto& source : SoundManager::I()->Object().FindComponents<AudioSource>())
        if (source->IsPlaying() && source->loops) music.push_back(source->clip->name);
    EXPECT_EQ(music, std::vector<std::string>{"bgm_0200"});
    EXPECT_TRUE(SoundManager::I()->GetAudioData(SE_ID::SHOOT));
    constexpr std::uint32_t SKILL_CALL = 200200;
    EXPECT_TRUE(SoundManager::I()->GetAudioData(SKILL_CALL)) << "it comes with the leader's skill";
}

TEST_F(StageSoundTest, WhatItsObjectsBroughtGoesWithIt) {
    ASSERT_TRUE(Begin(105));
    EXPECT_TRUE(SoundManager::I()->GetAudioData(SE_ID::BREAK_HARD_BUBBLE)) << "it comes with a gimmick's frame";
    InGameResourceManager::I()->Object().DestroyNow();
    EXPECT_FALSE(SoundManager::I()->GetAudioData(SE_ID::BREAK_HARD_BUBBLE));
}

// As when a bomb sets off a row of items.
TEST_F(StageSoundTest, ManyBurstsInOneFrameDontClip) {
    ASSERT_TRUE(Begin(101));
    Frames(120);
    // Thirty effects start with no frame between them, so their samples have to be mixed together.
    for (int i = 0; i < 10; ++i)
        for (const auto id : {SE_ID::BUBBLE_GATHER_BREAK_EFFECT_1, SE_ID::HIT_ARROW_BUBBLE, SE_ID::FILL_BOMB})
            SoundManager::I()->PlaySE(id);
    float peak = 0;
    for (int frame = 0; frame < 30; ++frame) {
        Frames(1);
        for (const float sample : SoundDevice::I().Heard()) peak = std::max(peak, std::abs(sample));
    }
    // Silence would pass the upper bound by itself, so the peak must also show that something was
    // heard.
    EXPECT_GT(peak, 0.3f);
    EXPECT_LT(peak, 1);
}
