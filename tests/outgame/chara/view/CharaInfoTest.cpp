/*
 * Tests the panel that describes a pomm, along with the dialogs for its skill and its handbook
 * entry. SetUp places the panel in a window of its own, takes the stage for the pomm's model, and
 * initialises the panel before any pomm is shown. The tests then change the client's cached
 * records and call Show, since the panel picks up most changes only when it is set up again.
 */
#include "Screenshot.h"
#include "core/text/MessageManager.h"
#include "data/TimeManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Canvas.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaSkill.h"
#include "model/edition/YbIllustrate.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/view/CharaSkillDetailDialog.h"
#include "outgame/chara/view/PommDetailDialog.h"
#include "outgame/chara/view/UICharaInfo.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/HubWorld.h"
#include "ui/movie/UiSkillMovie.h"

using namespace Orbwell;

namespace {

constexpr int KITTY = 2;  // whose skill has an explanation

// The panel alone, as a window shows it.
class CharaInfoTest : public HubWorld {
protected:
    void SetUp() override {
        MakeVeteran();
        HubWorld::SetUp();
        Header().HideImmediate();
        Footer().HideImmediate();
        // The sorting order and the backdrop give the panel a window to stand in. The stage is
        // then tied to this window's canvas.
        world.templates.Describe("PanelWindow",
                                 R"({"anchor": "Fill", "size": [0, 0], "Canvas": {"sortingOrder": 35}, "children": [
            {"name": "Back", "anchor": "Fill", "size": [0, 0], "Image": {"sprite": "title_sky"}},
            {"name": "Panel", "template": "UICharaInfo", "at": [0, -100]}]})");
        GameObject& window = Instantiate("PanelWindow", Hub().Object());
        // The guard is kept in a field, so the stage stays taken until the fixture is gone.
        stage = Hub().CharaStage()->Take({.screen = window.GetComponent<Canvas>(), .width = 0.49f, .height = 25});
        panel = window.FindComponent<UICharaInfo>();
        panel->Init("pomm_base005");
        // Records each id the panel reports, in order; the test for favourites compares the whole
        // sequence.
        panel->onFavoriteChanged.Add([this](int id) { favorites.push_back(id); });
    }

    static Net::UserChara& Kitty() { return *Data().UserChara.Get(KITTY); }
    void Show(int charaId = KITTY) {
        panel->SetupChara(charaId);
        Frames(60);
    }

    Guard stage;
    Ref<UICharaInfo> panel;
    std::vector<int> favorites;
};

TEST_F(CharaInfoTest, TellsHowFarItIsToTheNextLevels) {
    Net::UserChara& kitty = Kitty();
    // What is missing is ExpNext - Exp: 1,236,067 - 1,500 = 1,234,567. The value is chosen so that
    // the separators show too.
    kitty.Level = 7, kitty.MaxLevel = 50, kitty.Exp = 1500, kitty.ExpPrev = 1000, kitty.ExpNext = 1'236'067;
    // By the same rule the skill still needs 250 - 150 = 100.
    kitty.SkillRank = 2, kitty.MaxSkillLevel = 6, kitty.SkillExp = 150, kitty.SkillExpPrev = 100,
    kitty.SkillExpNext = 250;
    kitty.StackCnt = 3;
    Show();
    TakeScreenshot("pomms/panel");
    EXPECT_EQ(TextAt(*panel, "Level/Track/Next"), "1,234,567");
    EXPECT_EQ(TextAt(*panel, "Skill/Track/Next"), "还差100个");
    EXPECT_EQ(TextAt(*panel, "Level/Stack"), "+3");

    // At the last level there may still be a next one in the record.
    kitty.Level = 50, kitty.SkillRank = 6, kitty.StackCnt = 0;
    Show();
    EXPECT_EQ(TextAt(*panel, "Level/Track/Next"), "MAX");
    EXPECT_EQ(TextAt(*panel, "Skill/Track/Next"), "MAX");
    // A stack of 0 is left blank instead of being shown as "+0".
    EXPECT_EQ(TextAt(*panel, "Level/Stack"), "");
}

TEST_F(CharaInfoTest, AFavouriteIsToldToTheListAndTheLatestStateToTheServer) {
    Show();
    const bool was = Kitty().IsFavorite;
    Tap(*panel, "Favorite");
    // A message comes up only when the pomm becomes a favourite, so PressOk tells the new state.
    // If it wasn't one before, the first tap gives true and the second false.
    EXPECT_EQ(PressOk(), !was);
    Tap(*panel, "Favorite");
    EXPECT_EQ(PressOk(), was);
    // The list is told the pomm's id when it becomes a favourite and -1 when it stops being one.
    EXPECT_EQ(favorites, was ? std::vector({-1, KITTY}) : std::vector({KITTY, -1}));
    const auto log = Hub().GetFavoriteStateChangeLog();
    // Two taps leave a single entry, the latest state, which is the one from the start.
    ASSERT_EQ(log.size(), 1u);
    EXPECT_EQ(log[0].IsFavorite, was);
}

TEST_F(CharaInfoTest, APommThatIsAwayHasItsTimeLeft) {
    const auto quest = std::make_shared<Net::RequestCharaQuest>();
    quest->CharaId = KITTY;
    // The extra time covers the frames that Show runs. With about 90 seconds left, the text counts
    // full minutes and says 1.
    quest->ExpireDate = All().Now() + TimeSpan::FromSeconds(90.5);
    Data().UserRequestCharaQuest.Save(quest);
    Show();
    TakeScreenshot("pomms/panel-away");
    EXPECT_EQ(TextAt(*panel, "Timer/Text"), "还剩1分钟");
    // Passes the 90.5 seconds without waiting for them. The panel isn't set up again, so its own
    // timer has to notice within the next frames.
    All().Time.SetServerTime(All().Now() + TimeSpan::FromSeconds(92));
    Frames(70);
    EXPECT_EQ(TextAt(*panel, "Timer/Text"), TextOf(Message::TOWN_FRIEND_SEND_POMM_BACK));

    panel->ClearRemainTime();
    EXPECT_FALSE(IsShown(*panel, "Timer"));
    // The cache holds this same quest, so the change reaches the panel with the next Show.
    quest->Status = Net::UserRequestCharaQuestStatus::Cancel;
    Show();
    EXPECT_FALSE(IsShown(*panel, "Timer"));
}

TEST_F(CharaInfoTest, ASkillIsExplainedAndThePommThatStandsThereAnswersATap) {
    Show();
    int loaded = 0;
    // The pomm is already on show, so the callback has to come during the call: no frame passes
    // before the check.
    panel->SetupChara(KITTY, [&] { ++loaded; });
    EXPECT_EQ(loaded, 1);

    Tap(*panel, "Skill/Explain");
    const auto dialog = Hub().OutgameDialog()->Find<CharaSkillDetailDialog>();
    ASSERT_TRUE(dialog && dialog->IsOpened());
    TakeScreenshot("pomms/skill");
    EXPECT_EQ(dialog->Object().Find("Box/Page/View/Content")->Children().size(), 3u);
    dialog->OnClickClose();
    Frames(30);
    EXPECT_TRUE(dialog->IsClosed());

    // Without presentations there is nothing to explain, so the button goes away.
    Data().Chara.Get(KITTY)->CharaSkill->SkillPresentations = {};
    Show();
    EXPECT_FALSE(IsShown(*panel, "Skill/Explain"));
}

TEST_F(CharaInfoTest, TheHandbookShowsAPommAndWhatItsSkillDoes) {
    // The handbook dialog is shown without the panel's model, so that is removed first.
    panel->DestroyModel();
    Ref<PommDetailDialog> dialog;
    Hub().OutgameDialog()->Bring("pomm_details", [&] { dialog = Hub().OutgameDialog()->Kept<PommDetailDialog>(); });
    ASSERT_TRUE(Await([&] { return bool(dialog); }));
    // The entry is put together from the master data, so the texts and the movie in the dialog can
    // be compared with the same source.
    const auto deer = std::make_shared<Net::YbIllustrateChara>();
    const auto master = Data().Chara.Get(8);
    deer->Id = master->Id;
    deer->Name = master->Name;
    deer->Skill = master->CharaSkill;
    deer->MovieName = master->CharaSkill->PlayMovieName;
    deer->MovieImage = master->CharaSkill->PlayMovieImage;
    // Setup is a routine that needs frames to finish, and it is started before the dialog opens.
    dialog->StartRoutine(dialog->Setup(deer));
    dialog->OpenDialog();
    Frames(90);
    TakeScreenshot("pomms/handbook");
    EXPECT_EQ(TextAt(*dialog, "Box/Score"), std::to_string(master->MaxLevelScore));
    Tap(*dialog, "Box/Movie");
    const auto movie = dialog->Object().FindComponent<UiSkillMovie>();
    EXPECT_TRUE(Await([&] { return movie->Status() == UiSkillMovie::MovieStatus::Playing; }));
    dialog->OnClickClose();
    Frames(40);
    // Closing has to stop the movie as well. The movie can still be asked here because closing
    // doesn't destroy the dialog.
    EXPECT_EQ(movie->Status(), UiSkillMovie::MovieStatus::Stop);
}

}
