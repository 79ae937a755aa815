#include "ServedStage.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "engine/sound/Sound.h"

using namespace Orbwell;

using StageSoundTest = ServedStage;

TEST_F(StageSoundTest, AStageHasItsMusicAndItsSounds) {
    ASSERT_TRUE(Begin(101));
    std::vector<std::string> music;
    for (const auto& source : SoundManager::I()->Object().FindComponents<AudioSource>())
        if (source->IsPlaying() && source->loops) music.push_back(source->clip->name);
    EXPECT_EQ(music, std::vector<std::string>{"bgm_0200"});
    EXPECT_TRUE(SoundManager::I()->GetAudioData(SE_ID::SHOOT));
}
