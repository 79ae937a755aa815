#include "data/DataWorld.h"
#include "model/player/User.h"
#include "model/puzzle/BubbleCharaData.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

using namespace Net;
using StageRecordsTest = DataWorld;

static InGameData MakeStage(InGameType type, int locationId, int stageId) {
    InGameData stage;
    stage.InGameType = type;
    stage.Normal = std::make_shared<InGameNormal>(InGameNormal{.LocationId = locationId, .StageId = stageId});
    return stage;
}

TEST_F(StageRecordsTest, CharactersPlayInTheirRoles) {
    const InGameCharaInfo info{.Id = 7, .Tagids = {3}, .StandbyChara = true, .SkillMovieSize = 12};
    InGameData stage;
    stage.CharaInfos = {info, {.Id = 8}};
    stage.SupportCharaInfos = {info};
    const auto charas = stage.GetCharaData();
    ASSERT_EQ(charas.size(), 3u);
    const CharaType TYPES[] = {CharaType::Main, CharaType::Sub, CharaType::Support};
    // Index runs on over both lists: the first of CharaInfos is Main, the next Sub, and the
    // support list follows.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(charas[i]->Index, i);
        EXPECT_EQ(charas[i]->Type, TYPES[i]);
    }
    EXPECT_EQ(charas[0]->TagIds, std::vector{3});
    EXPECT_TRUE(charas[0]->IsStandbyChara);
    EXPECT_EQ(charas[2]->CharaId, 7);
    // Built from the same info as the first character, the support one still loses its tags and
    // standby mark.
    EXPECT_TRUE(charas[2]->TagIds.empty());
    EXPECT_FALSE(charas[2]->IsStandbyChara);
    EXPECT_EQ(stage.GetDeckCharaIds(), (std::vector{7, 8}));
}

TEST_F(StageRecordsTest, AChallengeStandsForItsStage) {
    const struct {
        int stageId;
        bool isChallenge;
        int stands;
    } CASES[] = {{90999, false, 90999}, {91000, true, 11000}, {200000, true, 120000}, {200001, false, 200001}};
    for (const auto& c : CASES) {
        // Stage ids from 91000 to 200000 are challenges, both ends included, and stand for the id
        // 80000 lower: 91000 - 80000 = 11000. The others stand for themselves.
        const InGameData stage = MakeStage(InGameType::Normal, 91, c.stageId);
        EXPECT_EQ(stage.isChallenge(), c.isChallenge) << c.stageId;
        EXPECT_EQ(stage.StageIDSubChallenge(), c.stands);
    }
    EXPECT_FALSE(InGameData().isChallenge());
}

TEST_F(StageRecordsTest, InstructionsOpenWithTheStageOrThePlayersProgress) {
    LogIn();
    data.CurrentMaxStageID = 3000;
    const int vitality = data.VitalityUnLockStageID();
    const struct {
        InGameType type;
        int locationId, stageId, unlockStageId;
        bool isLocked;
    } CASES[] = {
        {InGameType::Normal, 199, 5000, 5000, false},    {InGameType::Normal, 199, 5000, 5001, true},
        {InGameType::Normal, 200, 5000, 1, true},        {InGameType::ScoreAttack, 11, 5000, 3000, false},
        {InGameType::ScoreAttack, 11, 5000, 3001, true}, {InGameType::PartyEvent, 11, 5000, 1, true},
    };
    // Despite the method's name, true means locked. A Normal stage in location 199 is measured by
    // its own id, 5000, and a ScoreAttack one by the player's 3000; location 200 and PartyEvent
    // stay locked even for 1.
    for (const auto& c : CASES)
        EXPECT_EQ(MakeStage(c.type, c.locationId, c.stageId).GetInstructionItemUnLock(c.unlockStageId), c.isLocked)
            << int(c.type) << " " << c.unlockStageId;
    EXPECT_TRUE(MakeStage(InGameType::Normal, 11, vitality).VitalityState());
    EXPECT_FALSE(MakeStage(InGameType::Normal, 11, vitality - 1).VitalityState());
}

TEST_F(StageRecordsTest, AMissionIsFoundByItsId) {
    InGameData stage;
    stage.Missions = {{.Id = 1}, {.Id = 2, .TargetIds = {10, 20}}};
    const auto mission = stage.GetInGameMission(2);
    EXPECT_TRUE(mission->ContainsTargetId(20));
    EXPECT_FALSE(mission->ContainsTargetId(30));
    // An unknown id gives null and logs an error, which is taken on the next line.
    EXPECT_EQ(stage.GetInGameMission(3), nullptr);
    EXPECT_EQ(TakeError(), "Mission not found. MissionId:3");
}

TEST_F(StageRecordsTest, SupportComesInBatchesAsItBecomesDue) {
    struct Listener : Engine::Referable {
        void OnSupport() { ++calls; }
        int calls = 0;
    } listener;
    PuzzleSupportEffectList support;
    support.List = {{.TriggerCount = 3}, {.TriggerCount = 3}, {.TriggerCount = 6}, {.TriggerCount = 5}};
    for (int i = 0; i < 2; ++i) support.RegisterSupportAction(&listener, &Listener::OnSupport);
    // Effects leave in list order: the one due at 5 stands behind the one due at 6 and waits for
    // it, so both come at 6.
    const std::size_t BATCHES[] = {0, 0, 0, 2, 0, 0, 2, 0};
    for (int progress = 0; progress < 8; ++progress) {
        const bool isDue = support.CheckPlaySupportAction(progress);
        // back() is read only when a batch is due, as the queue is still empty before the first
        // one.
        EXPECT_EQ(isDue ? support.SupportEffectQueue.back().size() : 0, BATCHES[progress]) << progress;
        // Asking again at the same progress finds nothing, since the due effects have already been
        // taken.
        EXPECT_FALSE(support.CheckPlaySupportAction(progress));
    }
    // Two batches make two calls, so registering the same method twice doesn't double them.
    EXPECT_EQ(listener.calls, 2);
}

TEST_F(StageRecordsTest, APartyLearnsHowFarEachIs) {
    LogIn();
    const int me = all.User().Id;
    StandIn::I().On<InGameUpdateProgressApi>([&](const auto& request, InGameUpdateProgressResponse& response) {
        // The id needs more than 32 bits, so a narrower field on the way would change it.
        EXPECT_EQ(request.LobbyId, 5'000'000'000);
        response.PartyProgress = std::make_shared<PartyProgress>();
        response.PartyProgress->InGameMissionProgresses = {{.UserId = me, .MissionValue = request.MissionValue},
                                                           {.UserId = me + 1, .HasLostConnection = true}};
    });
    InGameUpdateProgressApi api;
    api.Param.LobbyId = 5'000'000'000;
    api.Param.MissionValue = 40;
    api.Param.Token = "hush";
    EXPECT_EQ(api.Param.ToJson().find("hush"), std::string::npos);
    Shared<PartyProgress> progress;
    api.onSuccess.Add([&](InGameUpdateProgressResponse& response) { progress = response.PartyProgress; });
    NetworkManager::I()->Request(api);
    // The answer takes some frames to arrive; progress then holds its own share of it after the
    // callback has ended.
    Frames(10);
    ASSERT_TRUE(progress);
    const auto& members = progress->InGameMissionProgresses;
    EXPECT_TRUE(members[0].IsMyProgress());
    EXPECT_EQ(members[0].MissionValue, 40);
    EXPECT_FALSE(members[1].IsMyProgress());
    EXPECT_TRUE(members[1].HasLostConnectionWithNoProgress());
}

}
