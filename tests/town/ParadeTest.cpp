#include <set>
#include "Screenshot.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "model/player/UserChara.h"
#include "model/town/StreetParade.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "standin/world/Player.h"
#include "town/StreetWorld.h"
#include "town/parade/ParadeBubbleManager.h"
#include "town/parade/ParadeManager.h"
#include "town/parade/UI_ParadeResult.h"
#include "town/parade/offer/ParadeWindows.h"
#include "town/parade/offer/PartnerAtSign.h"
#include "town/scene/SceneStreet.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/building/StreetSigns.h"
#include "town/ui/StreetUIManager.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

using namespace Orbwell;
using Net::ItemType;
using Net::ParadeSceneType;

namespace {

constexpr int PRICE = 100;

class ParadeTest : public StreetWorld {
protected:
    // He has been on the street before.
    void Enter(int points) {
        // Both lessons are marked as learned before the street loads, so that they don't start
        // there.
        Learn({"outgame_street_parade", "outgame_street_special_parade_enabled"});
        // Each side gets a record of its own. One shared record would show a change on both at
        // once and hide a difference between them.
        for (auto* record : {&ThePlayer().UserParadePoint, &All().Data.UserParadePoint}) {
            *record = std::make_shared<Net::UserParadePoint>();
            (*record)->Point = points;
            (*record)->RequirePoint = PRICE;
        }
        StreetWorld::Enter();
    }

    template<class Condition>
    bool Within(int seconds, Condition condition) {
        // The condition is looked at before each frame and once more at the end, so one that comes
        // true on the last frame still counts. It is called again after it has held, so it must
        // not change anything.
        for (int i = 0; i < seconds * 60 && !condition(); ++i) Frames(1);
        return condition();
    }

    static void Learn(std::initializer_list<const char*> lessons) {
        for (const char* lesson : lessons) LocalTutorials::SaveInstructionFlag(lesson);
    }
    void TapSign() { Street()->Building()->ParadeSign()->TapAction(); }

    // The type changes before the change of scene is over, so the fade and the shield have to be
    // gone as well.
    static bool IsAt(SceneType type) {
        return SceneManager::I()->GetSubSceneType() == type && !SceneManager::I()->IsSubSceneChangeWorking() &&
               !Hub().IsFading() && !Hub().Shield()->IsFilled();
    }

    // Press and release each get a frame of their own, so that both ends of the tap are seen.
    void Touch(Vec2 place) {
        Input::I().Press(place);
        Frames(1);
        Input::I().BeginFrame();
        Input::I().Release();
        Frames(1);
        Input::I().BeginFrame();
    }

    static std::vector<Ref<ParadeBubble>> Bubbles() {
        std::vector<Ref<ParadeBubble>> bubbles;
        for (const auto& bubble : ParadeManager::I()->Object().FindComponents<ParadeBubble>())
            if (bubble->IsEnableTapState()) bubbles.push_back(bubble);
        return bubbles;
    }
    static Vec2 PlaceOf(const Ref<ParadeBubble>& bubble) {
        return ParadeManager::I()->Camera()->Main()->WorldToScreen(bubble->Object().Transform().WorldPosition());
    }

    // With one finger that stays down. The view doesn't follow it.
    void Sweep(const std::vector<Ref<ParadeBubble>>& bubbles) {
        // The list must not be empty. It is a snapshot, but each place is worked out just before
        // the finger moves there. One frame over a bubble has to be enough to take it.
        Input::I().Press(PlaceOf(bubbles.front()));
        for (const auto& bubble : bubbles) {
            Input::I().Move(PlaceOf(bubble));
            Frames(1);
            Input::I().BeginFrame();
            EXPECT_FALSE(bubble->IsEnableTapState());
        }
        Input::I().Release();
        Frames(1);
        Input::I().BeginFrame();
    }

    // Takes whatever comes, until there is a result. Then he goes on.
    void TakeAll(const std::string& picture) {
        const auto result = [] { return Hub().OutgameDialog()->Find<UI_ParadeResult>(); };
        // Each round touches the bubbles that can be taken now, then lets a second pass for new
        // ones. The limit of 100 rounds keeps a parade without an end from hanging the test; GoOn
        // then fails on the missing result.
        for (int seconds = 0; seconds < 100 && !(result() && result()->IsOpened()); ++seconds) {
            for (const auto& bubble : Bubbles()) Touch(PlaceOf(bubble));
            Frames(60);
        }
        GoOn(picture);
    }
    void GoOn(const std::string& picture) {
        const auto result = Hub().OutgameDialog()->Find<UI_ParadeResult>();
        ASSERT_TRUE(result && Within(10, [&] { return IsShown(*result, "Box/Ok"); }));
        TakeScreenshot("parade_" + picture);
        result->EscapeClose();
        EXPECT_TRUE(Within(20, [] { return IsAt(SceneType::Street) && Header().IsShow(); }));
    }
};

TEST_F(ParadeTest, AllBubblesFlyWhileTheFloatsPass) {
    using Shots = std::array<int, 3>;
    // A negative count with no floats still gives 0, 0 and 1, the same as 5 bubbles over 3 floats.
    // In these cases the three numbers never fall from first to last.
    for (const auto& [bubbles, floats, shots] : {std::tuple(60, 3, Shots{2, 3, 5}),
                                                 {60, 4, Shots{2, 2, 4}},
                                                 {5, 3, Shots{0, 0, 1}},
                                                 {-3, 0, Shots{0, 0, 1}},
                                                 {900, 9, Shots{3, 4, 6}}})
        EXPECT_EQ(ParadeManager::ShootBubbleInLength(bubbles, floats), shots) << bubbles;
    // For a count above 0 the values add up to the total, as 20 + 23 + 26 + 31 = 100. What
    // rounding leaves over goes to the last one: 2 over 3 gives 0, 0, 2. A count of 0 gives an
    // empty list.
    for (const auto& [total, count, values] : {std::tuple(100, 4, std::vector{20, 23, 26, 31}),
                                               {7, 3, std::vector{2, 2, 3}},
                                               {2, 3, std::vector{0, 0, 2}},
                                               {5, 1, std::vector{5}},
                                               {5, 0, std::vector<int>()}})
        EXPECT_EQ(ParadeBubbleManager::SetLerpValues(total, count), values) << total;
}

TEST_F(ParadeTest, ThePartnerGoesToTheSignWhenNobodyElseIsThere) {
    Enter(PRICE);
    const auto partner = Street()->Pomm()->MyPomm();
    const auto isCalling = [&] { return partner->Controller().IsState(TownPommState::MY_POMM_PARADE); };
    ASSERT_TRUE(Within(20, isCalling));
    partner->GoHome();
    TownGrid& grid = Street()->Pomm()->Grid();
    const auto sign = PlaceAtSign(grid);
    ASSERT_TRUE(Within(5, [&] { return grid.IsFree(sign); }));
    // Stands for somebody else on the cell the partner calls from. While it is taken the calling
    // mustn't start; once it is released it must.
    grid.Reserve(sign);
    partner->ChangeMyPomm(1004);  // who hasn't called yet
    EXPECT_FALSE(Within(10, isCalling));
    grid.Release(sign);
    EXPECT_TRUE(Within(20, isCalling));

    partner->GoHome();
    ASSERT_TRUE(Within(5, [&] { return grid.IsFree(sign); }));
    partner->ChangeMyPomm(1003);  // while the one before him could go
    ASSERT_TRUE(Within(5, [&] { return partner->CharaId() == 1003; }));
    EXPECT_TRUE(Within(20, isCalling));
}

TEST_F(ParadeTest, APlayerTakesAllAndHasItOnce) {
    // Forgets the lessons of all domains; Enter then learns the two of the street again, so the
    // parade's own lesson is still to come and this counts as the first parade.
    for (const std::string_view domain : LocalTutorials::DOMAINS) LocalTutorials::SetBitsOf(domain, 0);
    Enter(PRICE);
    const int coins = All().User().Coin;
    auto& partner = Street()->Pomm()->MyPomm()->Controller();
    ASSERT_TRUE(Within(20, [&] { return partner.IsState(TownPommState::MY_POMM_PARADE); }));
    Frames(10);
    ASSERT_TRUE(Within(20, [&] { return !partner.IsMove(); }));
    Frames(30);
    TakeScreenshot("parade_partner");
    partner.OnTap();
    Opened<UI_StreetParade>("parade_ready").OnStartButton();
    ASSERT_TRUE(Within(20, [] { return Pomms().MyPomm()->IsShow(); }));
    Frames(150);
    TakeScreenshot("parade_sign");
    EXPECT_EQ(std::ranges::count_if(Pomms().GetAllPomm(), [](const auto& pomm) { return pomm->IsShow(); }), 1);
    ASSERT_TRUE(Within(20, [] { return IsAt(SceneType::Parade); }));
    // The reward is credited before the first bubble is taken. Taking bubbles must not pay a
    // second time, so the same sum is expected after the result.
    EXPECT_EQ(All().User().Coin, coins + 600);
    Frames(210);
    TakeScreenshot("parade_logo");
    Frames(600);
    EXPECT_FALSE(ParadeManager::I()->CanSkip());  // his first one
    ASSERT_TRUE(Within(15, [] { return bool(TutorialCommonUIManager::I().GuideComment()); }));
    Frames(30);
    TakeScreenshot("parade_lesson");
    Touch(PlaceOf(Bubbles().front()));  // at which it points
    ASSERT_TRUE(Within(5, [] { return !TutorialManager::I()->IsTutorialPlaying; }));
    ASSERT_TRUE(Within(15, [&] { return Bubbles().size() > 5; }));
    // With the marker locked, a touch neither takes the bubble nor leaves a tap pending on it.
    CommonUIManager::I()->Lock(MarkerName::ParadeShootBubble);
    Touch(PlaceOf(Bubbles().front()));
    EXPECT_TRUE(Bubbles().front()->IsEnableTapState() && !Bubbles().front()->isTapUp);
    CommonUIManager::I()->UnLock(MarkerName::ParadeShootBubble);
    TakeScreenshot("parade_bubbles");
    Sweep(Bubbles());
    TakeScreenshot("parade_taken");
    Frames(60 * 28);
    TakeScreenshot("parade_firework");

    Frames(60 * 25);  // he only looks on, and all gather before him
    for (const auto& bubble : Bubbles()) EXPECT_TRUE((Rect{{0, 0}, Device::I().screenSize}.Contains(PlaceOf(bubble))));
    TakeScreenshot("parade_gathered");
    // 60 calls in a row must give 60 different places within 5 of the centre, or gathered bubbles
    // would cover one another.
    std::set<std::pair<float, float>> places;
    for (int i = 0; i < 60; ++i) {
        const Vec3 place = ParadeManager::I()->Bubble()->SetGrid({0, 6, 0});
        places.insert({place.x, place.y});
        EXPECT_LT(glm::distance(place, Vec3(0, 6, 0)), 5);
    }
    EXPECT_EQ(places.size(), 60u);
    TakeAll("result");
    EXPECT_EQ(All().User().Coin, coins + 600);
    EXPECT_EQ(All().User().Coin, ThePlayer().User->Coin);
    EXPECT_EQ(All().User().MyChara()->Exp, ThePlayer().Owned(All().User().CharaId)->Exp);
    EXPECT_EQ(All().Data.UserParadePoint->Point, 0);
    EXPECT_FALSE(Street()->IsProcStopped());
}

TEST_F(ParadeTest, ATicketBringsASpecialOneThatCanBeSkipped) {
    ThePlayer().Give({.Type = ItemType::SpecialParadeTicket, .Amount = 2, .Attribute = "1"});
    // Adds two rewards to the answer only. The player isn't given them, so the tickets still go
    // from 2 to 1 below.
    StandIn::I().Also<Net::StreetSpecialParadeApi>([](const auto&, auto& response) {
        for (const ItemType type : {ItemType::Gold, ItemType::SpecialParadeTicket}) {
            Net::Item more;
            more.Type = type;
            more.Amount = 2;
            more.Attribute = "1";
            response.Rewards.Add(more);
        }
    });
    // The skip button needs the lesson to be known, as CanSkip is false in a first parade.
    Learn({ParadeManager::INSTRUCTION_NAME});
    // One point short, so the normal parade is out of reach and the ticket has to do.
    Enter(PRICE - 1);
    TapSign();
    auto& offer = Opened<HoldParadeDialog>("parade_both");
    Net::UserParadePoint fewer = *Street()->UI()->NowParadePoint();
    fewer.Point = 7;
    Street()->UI()->SetNowParadePoint(fewer);
    Frames(1);
    EXPECT_EQ(TextAt(offer, "Box/Normal/Has"), "<size=36>7</size>/100");
    offer.OnClickTickets();
    Frames(60);
    TakeScreenshot("parade_tickets");
    // Escape closes the list of tickets alone; the offer beneath is still there for the next step.
    Input::I().keys.push_back("Escape");
    Frames(1);
    Input::I().BeginFrame();
    Opened<HoldParadeDialog>("parade_both_again").OnClickHoldSpecial();
    Opened<HoldSpecialParadeConfirmDialog>("parade_confirm_special").OnClickYes();
    ASSERT_TRUE(Within(20, [] { return IsAt(SceneType::Parade); }));
    EXPECT_EQ(ThePlayer().AmountOf(ItemType::SpecialParadeTicket, 1), 1);

    const auto key = SceneManager::I()->GetSubScene()->Object().Find("Screen/Skip/Key");
    ASSERT_TRUE(Within(15, [&] { return key->IsActive(); }));
    Frames(60 * 6);
    // Takes the middle of the button's own rect into the world and from there to the screen,
    // through the canvas's camera rather than the parade's.
    const Vec3 middle(RectOf(*key).LocalRect().Center(), 0);
    Touch(
        key->FindComponentAbove<Canvas>()->ActiveCamera()->WorldToScreen(key->Transform().WorldPlacement().At(middle)));
    TakeScreenshot("parade_skipped");
    const auto& result = Opened<UI_ParadeResult>("parade_skipped_result");
    EXPECT_TRUE(Within(2, [&] { return IsShown(result, "Box/Rows/SpecialParadeTicket"); }));
    EXPECT_TRUE(IsShown(result, "Box/Rows/Gold"));
    GoOn("special_result");
}

TEST_F(ParadeTest, TheHeaderAsksOnlyWhereSomethingWouldBeLost) {
    int asked = 0;
    // Counts before it throws, so a refused request is counted too.
    StandIn::I().On<Net::StreetParadeApi>([&](auto&, auto&) {
        ++asked;
        throw StandIn::Refusal{.message = "no"};
    });
    // After a refusal the player must get the street back: running again, header shown, input free
    // and shield lifted.
    const auto expectRefused = [&](int times) {
        Frames(60);
        EXPECT_EQ(asked, times);
        EXPECT_TRUE(PressOk());
        EXPECT_TRUE(Within(5, [] { return !Street()->IsProcStopped() && Header().IsShow(); }));
        EXPECT_FALSE(Street()->Input()->IsInputBlock() || Hub().Shield()->IsFilled());
    };
    Enter(PRICE);
    Header().ParadePoint()->OnClickParadePoint();
    expectRefused(1);

    const auto partner = All().User().MyChara();
    // A full stack brings a window of caution first, and the server isn't asked until its start
    // button is pressed.
    partner->StackCnt = partner->MaxStackCount;
    Header().ParadePoint()->OnClickParadePoint();
    auto& window = Opened<UI_StreetParade>("parade_caution");
    EXPECT_EQ(asked, 1);
    window.OnStartButton();
    expectRefused(2);

    // At 99 of 100 points the header opens a window and asks for no parade, so the count stays at
    // 2.
    All().Data.UserParadePoint->Point = PRICE - 1;
    Street()->UI()->SetNowParadePoint(*All().Data.UserParadePoint);
    Header().ParadePoint()->ShowParadePoint();
    Header().ParadePoint()->OnClickParadePoint();
    Opened<UI_StreetParade>("parade_gathering").OnClickClose();
    Frames(60);
    EXPECT_EQ(asked, 2);
}

TEST_F(ParadeTest, AWindowHearsOfPointsThatArrive) {
    Enter(PRICE - 1);
    TapSign();
    auto& window = Opened<UI_StreetParade>("parade_one_missing");
    EXPECT_TRUE(Header().IsShow() && !IsShown(window, "Box/Ready"));
    Net::UserParadePoint points = *Street()->UI()->NowParadePoint();
    points.Point = PRICE;
    Street()->UI()->SetNowParadePoint(points);
    Frames(30);
    TakeScreenshot("parade_last_arrived");
    EXPECT_TRUE(IsShown(window, "Box/Ready"));
}

// However little or much the server names.
TEST_F(ParadeTest, EveryParadeEnds) {
    Learn({ParadeManager::INSTRUCTION_NAME});
    // The numbers are the bubbles in the float scene, the count its item names, and the bubbles in
    // the firework scene. They cover no scene at all, fewer bubbles than items named, and 200 of
    // both.
    for (const auto& [floats, named, fireworks] : {std::tuple(0, 0, 0), {2, 5, 0}, {200, 200, 3}}) {
        const auto parade = std::make_shared<Net::StreetSpecialParadeResponse>();
        for (const auto& [type, count] :
             {std::pair(ParadeSceneType::Float, floats), {ParadeSceneType::Firework, fireworks}}) {
            if (count == 0) continue;
            Net::ParadeScene part;
            part.SceneType = type;
            part.BubbleCount = count;
            Net::ParadeBubble bubble;
            bubble.ItemType = ItemType::Treasure;
            bubble.Count = named;
            part.BubbleItems.Add(bubble);
            parade->SceneInfo.Add(part);
        }
        const auto param = std::make_shared<SceneParade::Param>();
        param->ParadeSceneData = parade;
        param->bgDataPath = "townbg_0001_d00df97c";
        const auto host = SceneOutGame::Current();
        host->StartRoutine(host->LoadParadeSceneAsync(false, {}, param));
        // TakeAll ends back on the street, so in a later round the type can't still be that of the
        // parade before.
        ASSERT_TRUE(Within(10, [] { return SceneManager::I()->GetSubSceneType() == SceneType::Parade; }));
        ASSERT_TRUE(Within(10, [] { return IsAt(SceneType::Parade); }));
        TakeAll("empty_result");
    }
}

}
