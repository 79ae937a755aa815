#include "LoadedStageWorld.h"
#include "ingame/dialog/UIPause.h"
#include "ingame/hud/party/MultiUserClearConditionProgress.h"
#include "ingame/hud/party/PartyMemberProgress.h"
#include "ingame/mission/MissionManager.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/puzzle/PartyProgress.h"
#include "ui/shape/SlicedImageFill.h"

using namespace Orbwell;

namespace {

using PartyHudTest = LoadedStageWorld;

TEST_F(PartyHudTest, ThreeMembersShareTheBarUntilTheTimeIsUp) {
    Net::PartyEventPrepare& party = Make(Event(Net::InGameType::PartyEvent).partyEventPrepare);
    party.UpdateIntervalSec = 1;
    Net::PartyLobbyInfo& lobby = Make(party.PartyLobbyInfo);
    // This order counts for the display: both the bar and the final list follow it, although the
    // server answers in the reverse order.
    lobby.PartyEventUsers = {{.UserId = 1, .Name = "小美", .CharaId = 1005},
                             {.UserId = PLAYER, .CharaId = 1001},
                             {.UserId = 2, .Name = "阿杰", .CharaId = 1004}};
    Make(lobby.PartyEventMission) = {.TargetValue = 300,
                                     .MissionSteps = {{.TargetValue = 100}, {.TargetValue = 200}, {.TargetValue = 300}},
                                     .Time = 8};
    Make(lobby.PartyEventMission->StageMission) = {.Type = Net::PuzzleTargetType::Chara, .UnitText = "只"};
    // Echoes what the player's game has sent, so the player's share changes just when the recorded
    // value does.
    StandIn::I().On<Net::InGameUpdateProgressApi>([](const auto& request, auto& response) {
        Make(response.PartyProgress).InGameMissionProgresses = {
            {.UserId = 2, .MissionValue = 30},
            {.UserId = PLAYER, .MissionValue = request.MissionValue, .IsFinish = request.IsFinish},
            {.UserId = 1, .MissionValue = 60, .IsFinish = true}};
    });
    for (const char* name : {"resttime", "timealert", "missionclear"}) AddDirection(name);
    Play();
    const auto progress = UIManager::I()->Object().FindComponent<MultiUserClearConditionProgress>();
    Frames(90);
    // The others bring 60 + 30 = 90, which is short of the first step at 100.
    EXPECT_EQ(progress->PerformancedMissionCount(), 0);

    // The player's 30 lift the sum to 120, past the first step.
    MissionManager::I()->ProgressRecorder().SetMissionValue(30);
    Frames(120);
    const auto parts = progress->Object().FindComponents<SlicedImageFillHorizon>();  // the last one first
    // Each part reaches from the start of the bar to the end of its member's share. The first step
    // fills half and 120 is a fifth of the way to the second, so the whole is 0.5 + 0.25 / 5 =
    // 0.55. Of that, 60 of 120 gives 0.275 and 90 of 120 gives 0.4125. The part at 0 has no
    // member.
    for (int i = 0; const float end : {0.f, 0.55f, 0.4125f, 0.275f})
        EXPECT_NEAR(parts.at(i++)->FillAmount(), end, 0.001f);
    EXPECT_EQ(progress->PerformancedMissionCount(), 1);
    EXPECT_EQ(TextsOf(progress->Object()), "120 你 30 下一目标 200 只 合计 120 你 30");
    EXPECT_EQ(TextsOf(Direction(0)->Object()), "4");
    EXPECT_EQ(TextsOf(Direction(2)->Object()), "任务达成！");

    // Opened on purpose before the end, since the results must close this menu themselves when the
    // time is up.
    UIManager::I()->OnClickPause();  // the clock goes on
    const auto members = UIManager::I()->Object().FindComponent<PartyMemberProgress>();
    ASSERT_TRUE(PlayUntil([&] { return members->IsOpened(); }));
    Frames(30);
    EXPECT_TRUE(UIManager::I()->Pause()->IsClosed());
    EXPECT_EQ(TextsOf(members->Object()), "大家的成绩 小美 完成 60只 完成 30只 阿杰 努力中… 30只");
    // The countdown and the alert may not stay behind the results.
    EXPECT_FALSE(Direction(0)->Object().IsActive() || Direction(1)->Object().IsActive());
}

}
