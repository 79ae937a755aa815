/*
 * Tests the top that every event starts with, fed only with data and a made-up server response.
 * MakeTop copies event_top into the scene and runs Setup, which leaves the UI closed; OpenTop goes
 * on to run Open and lets it settle. After that the tests click parts by name, send messages over
 * UiEventNotificationCenter, and follow the dialogs, the fade and the reloads that result. The
 * response and the data are shared with the top, so a test can change them while it is open. The
 * last tests need no top: they cover the deck dialog, the counting of loaded sounds and what the
 * device remembers.
 */
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "data/cache/StageData.h"
#include "engine/device/Input.h"
#include "events/framework/SE_ID.h"
#include "events/framework/standby/UIEventStandByTeamPommDialog.h"
#include "events/framework/standby/UIEventSubPommListDialog.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiFadeBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/framework/top/parts/UIEventMissionParts.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/EventDeckChara.h"
#include "model/map/StandbyBonus.h"
#include "model/player/Badge.h"
#include "outgame/chara/team/MemberMediationSettingDialog.h"
#include "outgame/chara/team/TeamWorld.h"
#include "outgame/chara/team/UISetTeamPomm.h"

using namespace Orbwell;

namespace {

// An event that has nothing but its data: all else is what every event begins with.
class EventTopTest : public TeamWorld {
protected:
    void SetUp() override {
        TeamWorld::SetUp();
        // The Id ties this text to the parameters made in StandBy: the format 得分{0} with the
        // parameter +20% reads 得分+20%.
        Data().StandbyBonus.Save({Net::StandbyBonus{.Id = 1, .BonusTextFormat = "得分{0}"}});
        response->Event = std::make_shared<Net::GameEvent>(Net::GameEvent{.Id = EVENT});
        response->Badge = std::make_shared<Net::Badge>(Net::Badge{.MissionClearCount = 2});
        response->UserEventTeam = Data().GetLastUpdateTeam();
        // Three are expected: 1001, 1003 and one more from Stranger. The tests below rely on this
        // number and on the order.
        for (const int id : {1001, 1003, Stranger()}) response->StandbyCharas.Add(StandBy(id));
        data.UiLayoutAssetPathArray = {{"Normal", "Event_Top_Layout"}};
        // Help has to stay at index 3, because one test erases it by that position.
        data.UiPartsAssetPathArray = {{"BackToMap", "event_part_back"},       {"GameStart", "event_part_start"},
                                      {"StandByPomms", "event_part_standby"}, {"Help", "event_part_help"},
                                      {"MissionList", "event_part_missions"}, {"Hide", "event_part_hide"},
                                      {"MyPomm", "event_part_team"}};
    }

    static Net::StandbyChara StandBy(int charaId) {
        Net::StandbyChara chara{.CharaId = charaId};
        chara.StandyBonusParams.Add(Net::StandbyBonusParam{.Id = 1, .Params = {"+20%"}});
        return chara;
    }

    void MakeTop() {
        const auto made = [this](Ref<GameObject> pattern) {
            top = Copy(*pattern, scene).GetComponent<EventTopManagerBase>();
        };
        AssetBundleLoader::I()->Load<GameObject>("event_top", made);
        ASSERT_TRUE(Await([&] { return bool(top); }));
        Play(top->Setup(scene, response, data));
    }
    void OpenTop() {
        MakeTop();
        Play(top->Open());
        Frames(60);
    }
    // Runs a routine to its end. Unlike a bare StartRoutine, nothing after it sees the work half
    // done, as long as the wait succeeds.
    void Play(Routine routine) {
        const RoutineHandle playing = Hub().StartRoutine(std::move(routine));
        ASSERT_TRUE(Await([&] { return !playing.IsRunning(); }));
    }

    EventTopUiManagerBase& UI() { return *top->EventTopUiManager(); }
    // Names the part to the layout instead of touching the screen, so it works wherever the part
    // lies. The 60 frames give windows and fades time to move.
    void Click(const std::string& part) { UI().CurrentUiLayout()->OnClick(part), Frames(60); }

    EventTopDataBase& data = Assets::I().Keep(std::make_unique<EventTopDataBase>());
    Shared<Net::EventTopResponse> response = std::make_shared<Net::EventTopResponse>();
    Ref<EventTopManagerBase> top;
};

TEST_F(EventTopTest, AnEventNeedsOnlyItsData) {
    OpenTop();
    EXPECT_TRUE(UI().IsOpened() && top->IsInputEnabled() && top->CanEscape());
    EXPECT_TRUE(Header().IsShow() && Footer().IsShow());
    TakeScreenshot("events/top");

    // The scenery alone, until the next touch.
    Click("Hide");
    EXPECT_TRUE(UI().IsClosed() && !Header().IsShow());
    // The press needs a frame of its own before the release, or the world would never see the
    // finger down.
    Input::I().Press({300, 500});
    Frames(1);
    Input::I().BeginFrame();
    Input::I().Release();
    Frames(60);
    EXPECT_TRUE(UI().IsOpened() && Header().IsShow());

    // A stage begins when the ticket has arrived, and whoever has something to do before that has done it.
    std::string heard;
    // Hands over an action that must run before the start. It is heard at once when the animation
    // begins, while the callback itself comes only when the animation is over.
    UiEventNotificationCenter::I().Dispatch(UIEventStartGameParts::BindGameStartEventName,
                                            {.actionArray = {[&] { heard += "bound "; }}});
    top->EventPlayAnimation([&] { heard += "start"; });
    EXPECT_EQ(heard, "bound ");
    Frames(30);
    TakeScreenshot("events/top-start");
    EXPECT_TRUE(Await([&] { return heard == "bound start"; }));

    top->Close();
    // Closing a second time must change nothing, so that two callers may both ask for it.
    top->Close();
    Frames(60);
    EXPECT_FALSE(EventTopManagerBase::IsValid());
    EXPECT_TRUE(Header().IsShow() && Footer().IsShow());
}

TEST_F(EventTopTest, PartsHearOnlyWhatIsMeantForThemWhileTheTopListens) {
    data.UiPartsAssetPathArray.erase(data.UiPartsAssetPathArray.begin() + 3);  // no help
    MakeTop();
    // A part without a path is reported and left out, and the rest of the layout is still built.
    EXPECT_EQ(TakeError(), "[EventTop - LayoutBase] UI Parts Path is empty.(Parts Name = Help)");
    EXPECT_TRUE(UI().IsClosed());

    auto& bus = UiEventNotificationCenter::I();
    std::string heard;
    bus.AddEventListener("Extra", [&](const UiEventNotification& said) { heard += said.functionName; });
    // A second listener under the same name is not added, or heard would end in "second".
    bus.AddEventListener("Extra", [&](const UiEventNotification&) { heard += "second"; });
    top->SetInputEnabled(false);
    UI().CurrentUiLayout()->OnClick("Extra");
    top->SetInputEnabled(true);
    UI().CurrentUiLayout()->OnClick("Extra");
    // Two clicks but one entry: the first fell into the time when the top took no input, and it is
    // dropped, not kept for later.
    EXPECT_EQ(heard, "OnClick");

    // Searched anew each time, from the layout that is current at that moment.
    const auto badge = [&] { return UI().CurrentUiLayout()->Find<UIEventMissionParts>()->Object().Find("Badge"); };
    EXPECT_TRUE(badge()->IsActive());
    top->UpdateMissionBadge(0);
    EXPECT_FALSE(badge()->IsActive());
    bus.Dispatch(UIEventMissionParts::AddBadgeFuncName, {.args = {2}});
    EXPECT_TRUE(badge()->IsActive());

    // A layout that isn't there changes nothing. The next one begins with nobody listening.
    int changes = 0;
    // There is no layout 5, yet onComplete still runs, and within the call, so nobody waits for a
    // change that never comes.
    UI().ChangeUiLayout(5, true, [&] { ++changes; });
    EXPECT_EQ(changes, 1);
    UI().ReLoadUiLayout([&] { ++changes; });
    // The first reload is still under way, so this one is dropped together with its callback. The
    // wait below needs exactly 1 + 1 = 2, and the extra 10 would overshoot it.
    UI().ReLoadUiLayout([&] { changes += 10; });  // ignored
    EXPECT_TRUE(Await([&] { return changes == 2; }));
    EXPECT_FALSE(bus.Dispatch("Extra", {}));
    // The error comes again because the reload builds every part anew from the same data.
    EXPECT_EQ(TakeError(), "[EventTop - LayoutBase] UI Parts Path is empty.(Parts Name = Help)");
    EXPECT_TRUE(UI().IsOpened() && UI().IsInputEnabled());
}

TEST_F(EventTopTest, AReloadBuildsTheTopAnewBehindTheIris) {
    OpenTop();
    const auto before = UI().CurrentUiLayout();
    response->Badge->MissionClearCount = 0;
    top->ReloadAll(false);
    Frames(18);
    TakeScreenshot("events/iris");
    Frames(6);
    top->ReloadAll(false);  // again, before it is done
    // The reference to the old layout turns empty when it is destroyed, and only then has the top
    // really been rebuilt. The second ReloadAll must not leave the shield closed or the input off.
    EXPECT_TRUE(Await([&] { return !before && top->CanEscape(); }));
    Frames(60);
    EXPECT_TRUE(UI().IsOpened() && top->IsInputEnabled() && !Hub().Shield()->IsFilled());
    TakeScreenshot("events/top-again");

    // One that has only begun to open is covered again.
    int covered = 0;
    EventUtilityBase::ShowFade(0, [&] { ++covered; });
    EXPECT_TRUE(Await([&] { return covered == 1; }));
    EventUtilityBase::HideFade();
    Frames(3);
    // Asked while the last HideFade has run for only 3 frames. The callback still has to come, or
    // whoever waits for the cover would wait forever.
    EventUtilityBase::ShowFade(0, [&] { ++covered; });
    EXPECT_TRUE(Await([&] { return covered == 2; }));
    EventUtilityBase::HideFade();
    EXPECT_TRUE(Await([&] { return !Hub().Shield()->IsFilled(); }));
}

TEST_F(EventTopTest, WhoIsExpectedSparklesAsSoonAsThePlayerOwnsHim) {
    const auto won = Data().UserChara.Get(1003);
    // Without 1003, two of the three expected are owned. The saved entry is put back below, which
    // makes the third sparkle.
    Data().UserChara.Remove(1003);
    OpenTop();
    const auto sparkling = [] {
        return std::ranges::count_if(World::I().Root().FindComponents<UIEventStandByPommItem>(),
                                     [](const auto& face) { return face->Object().Find("Owned")->IsActive(); });
    };
    EXPECT_EQ(sparkling(), 2);
    Data().UserChara.Save(won);
    // The change is announced by hand, and the faces have to follow without the top being opened
    // again.
    Data().onChangeUser();
    EXPECT_EQ(sparkling(), 3);
}

TEST_F(EventTopTest, WhoStandsByBecomesThePartnerOrAMember) {
    OpenTop();
    Click("StandByPomms");
    const auto plain = world.FindComponent<UIEventStandByPommDialog>();
    ASSERT_TRUE(plain && Await([&] { return plain->IsOpened(); }));
    Frames(30);
    TakeScreenshot("events/standby");
    EXPECT_FALSE(Header().IsShow());
    const auto rows = plain->Object().FindComponents<UIEventStandByPommListItem>();
    ASSERT_EQ(rows.size(), 3u);
    // Rows stand in the order of the response, so the second row belongs to the second entry,
    // 1003.
    const int chosen = response->StandbyCharas[1].CharaId;
    Tap(*rows[1], "Take");
    EXPECT_EQ(All().User().CharaId, chosen);
    EXPECT_TRUE(Await([&] { return plain->IsClosed() && Header().IsShow(); }));

    // Switched while the top is open: the same part now leads to the team dialog, where a member's
    // place is chosen instead of the partner's.
    data.IsTeamEvent = true;
    const int stranger = Stranger();
    Team().own.lockedCharaIds = {1001};
    // With 1001 locked and 1003 on a break that ends in an hour (3600 seconds), the stranger in
    // the third row is the one left to take.
    Team().SetBreakTimeParam(fmt::format("1003:{}", All().Now().UnixSeconds() + 3600));
    Click("StandByPomms");
    const auto team = world.FindComponent<UIEventStandByTeamPommDialog>();
    ASSERT_TRUE(team && Await([&] { return team->IsOpened(); }));
    Frames(30);
    TakeScreenshot("events/standby-team");
    const auto places = team->Object().FindComponents<UIEventStandByPommListItem>();
    Tap(*places[2], "Take");
    TakeScreenshot("events/standby-place");
    const auto question = world.FindComponent<MemberMediationSettingDialog>();
    ASSERT_TRUE(question && question->IsOpened());
    // Index 1 is the second place in the team, so the stranger has to turn up at Members().at(1).
    question->Object().FindComponents<MemberMediationListItem>().at(1)->OnClick();
    EXPECT_TRUE(Await([&] { return team->IsClosed(); }));
    EXPECT_EQ(Members().at(1), stranger);
}

TEST_F(EventTopTest, ATeamEventShowsItsTeamInPlaceOfTheFooter) {
    data.IsTeamEvent = true;
    OpenTop();
    EXPECT_TRUE(Header().IsShow() && !Footer().IsShow());
    TakeScreenshot("events/top-team");
    Click("MyPomm");
    const auto window = world.FindComponent<UISetTeamPomm>();
    EXPECT_TRUE(window && Await([&] { return window->IsOpened(); }));
}

TEST_F(EventTopTest, ADeckIsListedWithItsScores) {
    Ref<UIEventSubPommListDialog> dialog;
    // The dialog arrives with its bundle, so it can be fetched only in the callback and is awaited
    // before use.
    Hub().OutgameDialog()->Bring("event_standby",
                                 [&] { dialog = Hub().OutgameDialog()->Kept<UIEventSubPommListDialog>(); });
    ASSERT_TRUE(Await([&] { return bool(dialog); }));
    Net::List<Net::EventDeckChara> deck;
    // Scores differ for each member, from 1001 * 3 = 3003 up to 1005 * 3 = 3015, so a mix-up shows
    // in the picture.
    for (const int id : {1001, 1002, 1003, 1004, 1005}) deck.Add(Net::EventDeckChara{.CharaId = id, .Score = id * 3});
    dialog->SetUp(deck);
    dialog->OpenDialogPopUp();
    Frames(90);
    TakeScreenshot("events/deck");
    EXPECT_EQ(dialog->Object().FindComponents<UIEventSubPommListItem>().size(), 5u);
    dialog->OnClickClose();
    EXPECT_TRUE(Await([&] { return dialog->IsClosed(); }));
}

TEST_F(EventTopTest, SoundsStayUntilTheLastOneLetsThemGo) {
    auto& sounds = scene.AddComponent<EventSoundManager>();
    const std::uint32_t id = SE_ID::EVENT_MASK_FADE;
    const auto isThere = [&] { return bool(SoundManager::I()->GetAudioData(id)); };
    bool isLoaded = false;
    // The same id twice counts as two users. The first UnloadSe leaves 2 - 1 = 1, so the sound
    // stays; the next lets go of that one, and the surplus id must do no harm.
    sounds.LoadSe({id, id}, [&] { isLoaded = true; });
    ASSERT_TRUE(Await([&] { return isLoaded; }));
    sounds.UnloadSe({id});
    EXPECT_TRUE(isThere());
    sounds.UnloadSe({id, id});
    EXPECT_FALSE(isThere());
}

TEST_F(EventTopTest, TheDeviceRemembersWhatWasSeen) {
    EventUtilityBase::SaveOpPlayed(EVENT);
    EventUtilityBase::SaveOpPlayed(-1);
    EXPECT_TRUE(EventUtilityBase::IsPlayedOp(EVENT));
    // The opening and the ending are remembered apart, and -1 is no event, so saving it leaves
    // nothing behind.
    EXPECT_FALSE(EventUtilityBase::IsPlayedEd(EVENT) || EventUtilityBase::IsPlayedOp(-1));
}

}
