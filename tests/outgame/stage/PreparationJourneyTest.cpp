#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/ui/Canvas.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/chara/CharaSkill.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/player/UserUpdateResource.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/shop/UserSupportItem.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapWorld.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/stage/support/SupportItemIcon.h"
#include "standin/ingame/Plan.h"
#include "standin/ingame/Strength.h"
#include "standin/world/Player.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

class PreparationJourneyTest : public MapWorld {
protected:
    // With a finger, so that whatever lies over it would be found out.
    void TapOn(const GameObject& object) {
        // Corners 0 and 2 lie diagonally opposite, so half their sum is the middle of the
        // rectangle. The camera turns it into the screen position that a finger needs.
        const auto corners = object.GetComponent<RectTransform>()->WorldCorners();
        Tap(OutGameUI::I()->UiCamera()->WorldToScreen((corners[0] + corners[2]) / 2.f));
    }
};

TEST_F(PreparationJourneyTest, ThePartnerAndTheItemsThatThePlayerChoosesGoIntoTheStage) {
    ASSERT_TRUE(EnterMap());
    TapAttraction(11);
    TapStage(11001);
    const GameObject& screen = Map().MapStageSelect()->Object();
    const GameObject& list = OutGameUI::I()->DeckOrganize()->Object();

    TapOn(*OutGameUI::I()->Footer()->Object().Find("Bar/Partner"));
    ASSERT_TRUE(Within(5, [] { return OutGameUI::I()->DeckOrganize()->IsOpened(); }));
    for (const auto& cell : list.FindComponents<UIListCharaOrganize>())
        if (cell->Id == 1002) TapOn(cell->Object());
    // The button can be used only once a partner has been picked, so this also shows that the tap
    // on the cell arrived.
    ASSERT_TRUE(Within(5, [&] { return list.Find("Root/Safe/Take")->GetComponent<Button>()->isInteractable; }));
    TapOn(*list.Find("Root/Safe/Take"));
    ASSERT_TRUE(Answer("正在支援", Dialog::Result::Yes));
    TapOn(*list.Find("Root/Safe/Leave"));
    // These taps land on whatever is on top. The list must be gone before the screen beneath it is
    // touched.
    ASSERT_TRUE(Within(5, [] { return OutGameUI::I()->DeckOrganize()->IsClosed(); }));
    TapOn(*screen.Find("Safe/Page/Items/Slot1"));
    TapOn(*screen.Find("Safe/Play/Start"));
    EXPECT_EQ(GlobalDataManager::I()->TicketCount(), 2);
    ASSERT_TRUE(Reaches(SceneType::InGame));

    const auto stage = SceneManager::I()->CurrentScene()->ParamAs<InGameParam>();
    const Net::InGameCharaInfo& leader = stage->inGameData->CharaInfos[0];
    EXPECT_EQ(leader.Id, 1002);
    // Expected here, with a tenth more.
    EXPECT_EQ(leader.Score, StandInPlay::ScoreOfLeader(*ThePlayer().Owned(1002)) * 11 / 10);
    // Compared with the plan itself, so the test still holds when the plan's own number of shots
    // changes.
    EXPECT_EQ(stage->puzzle->Data->ShotCount, StandInPlay::PlanOf(101).Data->ShotCount + 5);
    const auto& directions = stage->inGameData->PuzzleStartDirections;
    EXPECT_EQ(directions[directions.size() - 1].Attribute, "8") << "these five come with the three of the stage";
}

// The question comes before each of his stages, and neither answer keeps him from playing.
TEST_F(PreparationJourneyTest, WhoeverHasAnOldGameForHisPartnersSkillIsAsked) {
    ASSERT_TRUE(EnterMap());
    TapAttraction(11);
    TapStage(11001);
    const auto all = GlobalDataManager::I();
    // Asking for version 9.0 makes the running game too old for this partner's skill.
    all->Data.UserChara.Get(all->User().CharaId)->Skill->PlayableVersion =
        std::make_shared<Net::PlayableVersion>(Net::PlayableVersion{.AndroidVersion = "9.0"});
    const GameObject& start = *Map().MapStageSelect()->Object().Find("Safe/Play/Start");
    TapOn(start);
    ASSERT_TRUE(Answer("更新游戏后", Dialog::Result::No));
    // Time enough for a stage to begin by mistake. After No the selection stays open, and the next
    // tap asks again instead of remembering the answer.
    Frames(60);
    EXPECT_TRUE(Map().MapStageSelect()->IsOpened());
    TapOn(start);
    ASSERT_TRUE(Answer("更新游戏后", Dialog::Result::Yes));
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(PreparationJourneyTest, APlayThatIsRefusedForWantOfATicketCanBeStartedWhenOneHasComeBack) {
    ASSERT_TRUE(EnterMap());
    TapAttraction(11);
    TapStage(11001);
    Net::User& user = *ThePlayer().User;
    user.TicketRemaining = 0;  // spent on another phone
    const GameObject& start = *Map().MapStageSelect()->Object().Find("Safe/Play/Start");
    TapOn(start);
    ASSERT_TRUE(Answer("门票不足"));

    // Recovery began exactly one interval ago, so one ticket is due although the stored count is
    // still 0. The play spends it, which is why the count is 0 again at the end.
    user.TicketRecoveryStartedAt = DateTime::UtcNow() - TimeSpan::FromSeconds(user.TicketRecoverInterval);
    TapOn(start);
    ASSERT_TRUE(Reaches(SceneType::InGame));
    // The scene can be current before its manager exists, hence the check for null first.
    EXPECT_TRUE(Within(10, [] { return GameManager::I() && GameManager::I()->IsPlayingMode(); }));
    EXPECT_EQ(user.TicketRemaining, 0);
}

TEST_F(PreparationJourneyTest, ItemsThatComeFromAWindowAboveItHaveTheirLessonNextTime) {
    constexpr int LESSON = 1 << 27;
    ASSERT_TRUE(EnterMap());
    // Sets all bits but number 27, so that of these lessons only the one about items is still to
    // come.
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[0], ~LESSON);
    Data().UserSupportItemData.Clear();
    TapAttraction(11);
    TapStage(11001);
    const auto isUsable = [] {
        return Map()
            .MapStageSelect()
            ->Object()
            .FindComponent<UIMapStageSelectSupportItem>()
            ->Object()
            .FindComponent<Button>()
            ->isInteractable;
    };
    EXPECT_FALSE(isUsable());
    // Brings the items in the way an update from the server does, while the screen is already
    // open. The slot becomes usable at once, but the lesson waits until the stage is opened again.
    Net::UserUpdateResource{.UserSupportItems = ThePlayer().UserSupportItems}.Save();
    Frames(60);
    EXPECT_TRUE(isUsable());
    EXPECT_FALSE(TutorialManager::I()->IsTutorialPlaying);
    PressBack();
    // The stage can be tapped again only when the map is back in this state.
    ASSERT_TRUE(Within(5, [] { return Map().State() == MapState::STAGE_TOP; }));
    TapStage(11001);
    EXPECT_TRUE(Says("出发前可以带上道具"));
}

}
