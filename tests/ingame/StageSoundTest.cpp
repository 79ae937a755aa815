#include "core/scene/GameWorld.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Options.h"
#include "engine/sound/Sound.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/stage/StageRequest.h"

using namespace Orbwell;

using StageSoundTest = GameWorld;

TEST_F(StageSoundTest, AStageHasItsMusicAndItsSounds) {
    Options::I().scene = "InGame";
    SceneInGame::StageOtherwise = [] { return RequestStage(101); };
    world.LoadScene("Common");
    ASSERT_TRUE(Reaches(SceneType::InGame));
    Frames(120);
    std::vector<std::string> music;
    for (const auto& source : SoundManager::I()->Object().FindComponents<AudioSource>())
        if (source->IsPlaying() && source->loops) music.push_back(source->clip->name);
    EXPECT_EQ(music, std::vector<std::string>{"bgm_0200"});
    EXPECT_TRUE(SoundManager::I()->GetAudioData(SE_ID::SHOOT));
    SceneInGame::StageOtherwise = nullptr;
}
