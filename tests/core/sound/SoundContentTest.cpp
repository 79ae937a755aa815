/*
 * Opens the packaged bundles of the sounds in the scenes' lists, and looks up some sounds, the
 * mixer and a piece of music among the resources, so that a gap shows here and not in the game.
 */
#include "TestWorld.h"
#include "core/sound/AudioData.h"
#include "core/sound/SE_ID.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "engine/sound/Sound.h"
#include "ingame/SE_ID.h"
#include "outgame/scene/SE_ID.h"
#include "town/SE_ID.h"

using namespace Orbwell;

using SoundContentTest = TestWorld;

// A missing one would greet the player with an error dialog.
TEST_F(SoundContentTest, EverySoundThatScenesLoadIsThere) {
    const std::string folder = Device::I().packagePath + "/a/";
    const auto check = [&](std::span<const std::uint32_t> ids) {
        for (const std::uint32_t id : ids) {
            // Six digits with zeros in front: 13 gives "se_000013".
            const std::string name = fmt::format("se_{:06}", id);
            const auto bundle = Bundle::OpenFile(folder + name + ".ab", 32);
            const Ref<AudioData> data = bundle->Load<AudioData>(name);
            // ASSERT leaves just the lambda: the rest of this list is skipped, the lists after it
            // are still checked.
            ASSERT_TRUE(data) << name;
            EXPECT_EQ(data->id, id);
            EXPECT_GT(data->clip->Length(), 0.05f) << name;
        }
    };
    check(SE_ID::COMMON_SE_IDS);
    check(SE_ID::OUTGAME_SE_IDS);
    check(SE_ID::INGAME_SE_IDS);
    check(SE_ID::INGAME_TOTAL_POINTEVENT_SE_IDS);
    check(SE_ID::TOWN_SE_IDS);
    check(SE_ID::PARADE_SE_IDS);
    // These are looked for among the resources, where the name begins with a capital SE_.
    for (const std::uint32_t id : {13, 18, 45, 46, 47, 48, 50, 51, 52, 88})
        EXPECT_TRUE(Resources::Load<AudioData>(fmt::format("Audio/SE_{:06}", id))) << id;
    EXPECT_TRUE(Resources::Load<AudioMixer>("Audio/Mixer")->HasGroup("Master/CONFIG_BGM/BGM"));
    EXPECT_GT(Resources::Load<AudioClip>("Audio/bgm_0004")->Length(), 30);
}
