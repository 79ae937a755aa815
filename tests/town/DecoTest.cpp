/*
 * Plays deco sequences through StreetDecoModel and checks what they do to the scene. The
 * DecoNotesTest cases feed it handmade notes on a bare object with three children and read the
 * outcome from which children stay active or where they end up. The DecoTest cases load bundles
 * onto a street and follow the fountain's ride, the volume over distance and the mini game. SetUp
 * runs as a routine on the model, so results that hang on a wait or an asset need frames to pass
 * first.
 */
#include "Screenshot.h"
#include "TestWorld.h"
#include "assets/AssetBundleLoader.h"
#include "data/cache/UserBuildingData.h"
#include "engine/template/TemplateReader.h"
#include "engine/template/Templates.h"
#include "model/player/UserBuilding.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "town/StreetWorld.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownPommParts.h"
#include "town/street/StreetPlayer.h"
#include "town/street/deco/PresentBox.h"
#include "town/street/deco/StreetDecoModel.h"

using namespace Orbwell;

namespace {

using Kind = DecoAction::Note::EventType;

DecoAction::Note Say(Kind kind, std::vector<std::string> args = {}) {
    DecoAction::Note note;
    note.type = kind;
    note.args = std::move(args);
    return note;
}

class DecoNotesTest : public TestWorld {
protected:
    // Notes name their targets by index into transforms, so "0" is a, "1" is b and "2" is c.
    DecoNotesTest() : object(scene.AddChild("Deco")) {
        ReadTemplate(R"({
            "StreetDecoModel": {"boxCollider": "", "transforms": ["a", "b", "c"]}, "BoxCollider3D": {},
            "children": [{"name": "a"}, {"name": "b"}, {"name": "c"}]
        })",
                     object);
    }

    // The names of those that are still active.
    std::string Play(bool loops, std::vector<DecoAction::Note> notes, int frames) {
        // One object serves all cases of a test, so what an earlier case hid has to come back
        // first.
        for (const auto& child : object.Children()) child->SetActive(true);
        sequence.isLoopSequence = loops;
        sequence.notes = std::move(notes);
        StreetDecoModel& deco = *object.GetComponent<StreetDecoModel>();
        // A sequence from the call before may still be looping or waiting; left running, it would
        // go on hiding children in this case.
        deco.StopRoutines();
        deco.SequenceResume();
        deco.StartRoutine(deco.SetUp(nullptr, sequence));
        Frames(frames);
        std::string active;
        for (const auto& child : object.Children())
            if (child->IsActive()) active += child->name;
        return active;
    }

    GameObject& object;
    DecoSequence sequence;
};

TEST_F(DecoNotesTest, FollowOneAnother) {
    using enum Kind;
    const auto hide = [](const char* id) { return Say(SetObjectActive, {id, "false"}); };
    // At 60 frames a second, 20 frames (0.33 s) end inside the 0.5 s wait and 40 (0.67 s) after
    // it. A jump names a note by its index from 0: GoToEvent 2 skips hide("0") and lands on
    // hide("1"), which leaves ac. RandomGoToEvent takes its chance in percent as the second
    // argument. Where targets are missing, the last hide shows that the notes before it were
    // passed over, the jump to -5 included.
    const struct {
        const char* what;
        bool loops;
        std::vector<DecoAction::Note> notes;
        int frames;
        const char* left;
    } CASES[] = {
        {"at once", false, {hide("0"), hide("2")}, 0, "b"},
        {"before the end of a wait", false, {hide("0"), Say(Wait, {"0.5"}), hide("1")}, 20, "bc"},
        {"after it", false, {hide("0"), Say(Wait, {" 0.5 "}), hide("1")}, 40, "c"},
        {"a jump", false, {Say(GoToEvent, {"2"}), hide("0"), hide("1")}, 0, "ac"},
        {"beyond the end", false, {Say(GoToEvent, {"9"}), hide("0")}, 5, "abc"},
        {"always", false, {Say(RandomGoToEvent, {"2", "100"}), hide("0"), hide("1")}, 0, "ac"},
        {"never", false, {Say(RandomGoToEvent, {"2", "0"}), hide("0"), hide("1")}, 0, "c"},
        {"a loop that never waits", true, {hide("0")}, 5, "bc"},
        {"a circle that never waits", false, {hide("1"), Say(GoToEvent, {"0"})}, 5, "ac"},
        {"what isn't there",
         false,
         {hide("7"), hide("-1"), Say(PlayMotion, {"3", "Run", "true"}), Say(PlayPommMotion, {"0", "Run", "true"}),
          Say(MiniGameStartWait), Say(MiniGameStart), Say(GoToEvent, {"-5"}), hide("1")},
         1,
         "ac"},
        {"what can't be read is 0", false, {Say(SetObjectActive, {"x", "?"})}, 0, "bc"},
    };
    for (const auto& [what, loops, notes, frames, left] : CASES) EXPECT_EQ(Play(loops, notes, frames), left) << what;

    // The unknown kind comes second, yet a stays active: the sequence is turned down before its
    // first note takes effect.
    EXPECT_EQ(Play(false, {hide("0"), Say(Kind(20))}, 1), "abc");
    EXPECT_NE(TakeError().find("no known kind"), std::string::npos);
}

TEST_F(DecoNotesTest, MoveThingsAbout) {
    // The offset keeps local and world places apart. a stands at world x 5 and b at 6, so a child
    // that keeps its world place gets local x 5 - 6 = -1.
    object.Transform().position = {5, 0, 0};
    object.Find("b")->Transform().position = {1, 0, 0};
    Play(false, {Say(Kind::ChangeParent, {"0", "1", "false", "true"})}, 1);
    const auto moved = object.Find("b/a");
    ASSERT_TRUE(moved);
    EXPECT_EQ(moved->Transform().position.x, -1);
    // Index 0 still means a, although a now hangs under b. A local x carried over from there would
    // be -1, so 0 shows that it wasn't.
    Play(false, {Say(Kind::ChangeParent, {"0", "2", "true"})}, 1);
    EXPECT_EQ(object.Find("c/a")->Transform().position.x, 0);
}

class DecoTest : public StreetWorld {
protected:
    template<class T>
    Ref<T> Load(const std::string& name) {
        Ref<T> loaded;
        AssetBundleLoader::I()->Load<T>(name, [&](Ref<T> asset) { loaded = asset; });
        EXPECT_TRUE(Await([&] { return bool(loaded); })) << name;
        return loaded;
    }

    StreetDecoModel& Place(const std::string& name, int grade, float x, Shared<Net::UserDeco> game = {}) {
        GameObject& object =
            Copy(*Load<GameObject>(fmt::format("deco_{}_{}", name, grade)), StreetManager::I()->Object());
        object.Transform().position = {x, 0, 1.2f};
        Pomms().SetPommHide();
        StreetDecoModel& deco = *object.GetComponent<StreetDecoModel>();
        // Only the object depends on the grade: trees of grade 1, 2 and 3 all play
        // deco_tree_seq_normal.
        const auto normal = Load<DecoSequence>(fmt::format("deco_{}_seq_normal", name));
        if (game)
            deco.StartRoutine(deco.SetUp(game, normal, Load<DecoSequence>(game->MiniGameSequenceAssetPath()),
                                         Load<GameObject>(game->MiniGameAssetPath())));
        else deco.StartRoutine(deco.SetUp(nullptr, normal));
        // Callers use the models straight away, so this waits for the last pomm's. It needs a
        // decoration with at least one pomm.
        EXPECT_TRUE(Await([&] { return bool(deco.GetPomm(deco.PommCount() - 1)->model); }));
        return deco;
    }
    // With its presents before it.
    StreetDecoModel& PlaceTreeWithGame() {
        StreetManager::I()->Player()->MoveTo(4, true);
        StreetDecoModel& tree = Place("tree", 2, 4, All().Data.UserDeco.Get(2));
        Frames(30);
        TakeScreenshot("deco_game_offer");
        // While isDecoMove answers true, a tap on the wish is ignored and it stays up; the second
        // tap, with false, accepts it.
        tree.isDecoMove = [] { return true; };
        TownPommEmotion& wish = tree.GetPomm(0)->parts->Emotion();
        wish.TapEvent()->OnTapUp();
        EXPECT_TRUE(wish.IsShow());
        tree.isDecoMove = [] { return false; };
        wish.TapEvent()->OnTapUp();
        EXPECT_FALSE(wish.IsShow());
        Frames(100);
        return tree;
    }
    static float HeightOf(const GameObject& object) { return object.Transform().WorldPosition().y; }
};

TEST_F(DecoTest, AFountainCarriesAPommAndShowsAnotherOneToHimself) {
    Enter();
    StreetManager::I()->Player()->MoveTo(4, true);
    StreetDecoModel& fountain = Place("fountain", 1, 4);
    Frames(60);
    TakeScreenshot("deco_fountain");
    // Player and fountain are both at x 4, so the rate is full; at x 9, five units off, it is down
    // to a quarter.
    EXPECT_EQ(fountain.GetDistanceVolumeRate(), 1);

    float highest = 0, lowest = 9;
    for (int i = 0; i < 900; ++i) {
        Frames(1);
        const float height = HeightOf(fountain.GetPomm(0)->model->Object());
        // Compares with highest before it is updated, so the picture is taken once, on the first
        // frame above 1.6.
        if (height > 1.6f && highest <= 1.6f) TakeScreenshot("deco_fountain_jet");
        highest = std::max(highest, height), lowest = std::min(lowest, height);
    }
    EXPECT_GT(highest, lowest + 0.8f);
    StreetManager::I()->Player()->MoveTo(9, true);
    EXPECT_NEAR(fountain.GetDistanceVolumeRate(), 0.25f, 0.01f);
}

TEST_F(DecoTest, ATreeGrowsWithItsGrade) {
    Enter();
    StreetManager::I()->Player()->MoveTo(5, true);
    StreetManager::I()->Player()->SetDepth(1, true);
    for (int grade = 1; grade <= 3; ++grade) Place("tree", grade, 2 + 3.f * float(grade - 1));
    Frames(100);
    TakeScreenshot("deco_trees");
}

TEST_F(DecoTest, APommOffersPresentsOnce) {
    Enter();
    ASSERT_TRUE(All().Data.UserDeco.Get(2)->IsPlayMiniGame());
    const StreetDecoModel& tree = PlaceTreeWithGame();
    const int before = All().Data.UserParadePoint->Point;
    TakeScreenshot("deco_game");
    const auto boxes = tree.Object().FindComponents<PresentBox>();
    ASSERT_EQ(boxes.size(), 3u);
    // Which box holds which score doesn't matter to a product: 1, 2 and 3 in any order give 6.
    EXPECT_EQ(boxes[0]->Score() * boxes[1]->Score() * boxes[2]->Score(), 6);
    const int score = boxes[1]->Score();
    boxes[1]->onTap();
    Frames(66);
    TakeScreenshot("deco_game_won");
    // Inactive ones are counted too, so merely hiding the boxes wouldn't pass.
    EXPECT_TRUE(Await([&] { return tree.Object().FindComponents<PresentBox>(Inactive::Include).empty(); }));
    EXPECT_TRUE(Await([&] { return tree.CurrentEvent() > 1; }));
    EXPECT_EQ(All().Data.UserParadePoint->Point, before + score);
    EXPECT_FALSE(All().Data.UserDeco.Get(2)->IsPlayMiniGame());
}

TEST_F(DecoTest, ARefusedReportLetsTheDecorationGoOn) {
    Enter();
    // Refuses only the report at the end, so the offer and the presents come as usual and the tap
    // on a box is what fails.
    StandIn::I().On<Net::MiniGameFinishApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    const StreetDecoModel& tree = PlaceTreeWithGame();
    const int before = All().Data.UserParadePoint->Point;
    tree.Object().FindComponent<PresentBox>()->onTap();
    Frames(200);
    PressOk();
    EXPECT_TRUE(Await([&] { return tree.CurrentEvent() > 1; }));
    EXPECT_EQ(All().Data.UserParadePoint->Point, before);
}

}
