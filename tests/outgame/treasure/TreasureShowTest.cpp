/*
 * Plays what the player sees when treasures are opened: the dialog in which a pomm, coins or
 * tickets come out, the list of everything, and the shot of pomms at their targets. For the dialog
 * the order is Create, one of the Setup calls, then Open with the callbacks that tell how far it
 * has got. Tests compare those callbacks and the words on the screen, and check that what was put
 * up is gone afterwards. Pictures are taken on the way at fixed frames. The draw by weight is
 * tested alone, without a scene.
 */
#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "core/view/LightManager.h"
#include "data/cache/CharaData.h"
#include "engine/http/Latency.h"
#include "model/chara/Chara.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/map/MapWorld.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "outgame/treasure/ElectedTreasureList.h"
#include "outgame/treasure/PommShooter.h"
#include "outgame/treasure/cutscene/CutSceneSelectTableData.h"
#include "outgame/treasure/cutscene/TreasureGetCutScene.h"
#include "platform/share/ShareManager.h"

using namespace Orbwell;
using Situation = DizuDadDialog::DizuDadSituation;

namespace {

// Opens all that a dialog was set up with.
class Opener : public Behaviour {
public:
    // Waits until the bubbles have made their entrance and only then opens them; the end is
    // reported through isOver. The dialog and the places are taken by value, because a routine
    // outlives the call that started it and references to temporaries would dangle.
    Routine OpenAll(Ref<DizuDadDialog> dialog, std::vector<Vec3> places) {
        co_await dialog->OpenCosmicTreasureAnime(OutGameUI::I()->UiCamera(), places, {});
        dialog->OpenMultipleTreasures(OutGameUI::I()->UiCamera(), {}, {this, [this] { isOver = true; }});
    }
    bool isOver = false;

    REFLECT(Opener, Behaviour)
};

// What treasures have brought is shown over the hub.
class TreasureShowTest : public MapWorld {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterMap());
        // The guard is kept in a member so that the view stays hidden for the whole test and not
        // just for SetUp.
        view = OutGameView{.dim = false}.Hide();
    }

    // A pomm that is new goes from 0 to 1 in the stack, one he already has from 2 to 3. The score
    // of 350 is what the dialog later shows.
    static Net::OpenTreasure Opened(int charaId, bool isNew = true) {
        Net::OpenTreasure treasure{.Id = std::uint64_t(charaId),
                                   .TreasureType = Net::TreasureType::Chara,
                                   .TreasureRarity = Net::TreasureRarity::Rarity1,
                                   .Type = Net::ItemType::Chara};
        // These members belong to a base, which designated initializers of the derived type cannot
        // name, so the base part is assigned as a whole.
        static_cast<Net::IGetCharaData&>(treasure) = {.CharaId = charaId,
                                                      .IsNew = isNew,
                                                      .PrevStackCount = isNew ? 0 : 2,
                                                      .CurrentStackCount = isNew ? 1 : 3,
                                                      .CurrentSkillExp = 100,
                                                      .PrevScore = 300,
                                                      .CurrentScore = 350};
        return treasure;
    }

    DizuDadDialog& Create() {
        dialog = CommonUIManager::I()->Create<DizuDadDialog>();
        return *dialog;
    }
    static Ref<Camera> UiCamera() { return OutGameUI::I()->UiCamera(); }

    // For people to look at.
    void Picture(const std::string& name, int framesBefore) {
        Frames(framesBefore);
        TakeScreenshot("treasure/" + name);
    }

    // Turns false once the dialog is destroyed, which is how tests see that it is gone.
    Ref<DizuDadDialog> dialog;
    Guard view;
};

TEST_F(TreasureShowTest, APommComesOutOfItsBubbleAndAllIsAsBeforeWhenItHasBeenSeen) {
    // Music and light are noted before the dialog exists, to be compared when it has gone.
    const int music = SoundManager::I()->CurrentBGMID();
    const SceneLightType light = LightManager::I()->CurrentSceneLightType();
    std::vector<std::string> told;
    // Captures the word by value, since the parameter ends with this call, and the list by
    // reference, so that all callbacks write to the same one in the order they happen.
    const auto tells = [&](const char* what) { return [&told, what] { told.push_back(what); }; };
    Create().Setup({Opened(1002)}, {}, Situation::PommChanceSingle, 1500, -1);
    dialog->Open({.canvasCamera = UiCamera(),
                  .openPos = {-150, 200, 0},
                  .onOpenAction = tells("open"),
                  .onMoveCapsuleOpenAction = tells("leaves"),
                  .onBubbleHitAction = tells("gone"),
                  .onCharaProcessStartAction = tells("pomm"),
                  .onProcessEndAction = tells("seen"),
                  .onCloseAction = tells("close")});
    // The waits add up to 188 frames from the opening to the burst, so each picture depends on the
    // ones before it.
    Picture("capsule", 40);
    Picture("flight", 80);
    Picture("burst", 68);
    ASSERT_TRUE(WaitsFor("阳阳"));
    Picture("pomm", 60);
    EXPECT_TRUE(Says("350") && Says("1,500"));
    EXPECT_NE(SoundManager::I()->CurrentBGMID(), music);
    dialog->OnClickShare();
    Picture("share", 30);
    EXPECT_EQ(ShareManager::Instance()->pommName, "阳阳");
    // The share window has to go first, so that the back key below reaches the dialog.
    ShareManager::Instance()->CloseButton();

    // Five callbacks come by themselves; "close" is the sixth and comes only after the back key.
    ASSERT_TRUE(Within(5, [&] { return told.size() == 5; }));
    PressBack();
    EXPECT_EQ(told, (std::vector<std::string>{"open", "leaves", "gone", "pomm", "seen", "close"}));
    Frames(90);
    EXPECT_FALSE(dialog || Any<TreasureGetCutScene>());
    EXPECT_EQ(std::tuple(SoundManager::I()->CurrentBGMID(), LightManager::I()->CurrentSceneLightType()),
              std::tuple(music, light));
}

TEST_F(TreasureShowTest, ATouchEndsTheFlightOfTheBubbleOnce) {
    int gone = 0;
    Create().Setup({Opened(1002)}, {}, Situation::PommChanceSingle);
    dialog->Open({.canvasCamera = UiCamera(), .onBubbleHitAction = [&] { ++gone; }});
    // Still in flight after 20 frames, so the tap and not the arrival ends it.
    Frames(20);
    EXPECT_EQ(gone, 0);
    Tap({10, 10}, 2);
    EXPECT_EQ(gone, 1);
    ASSERT_TRUE(WaitsFor("阳阳"));
    // Asked again when the pomm is there: the arrival that the touch forestalled must not report a
    // second hit.
    EXPECT_EQ(gone, 1);
}

TEST_F(TreasureShowTest, TheSameIsOfferedOnlyToWhoeverMayHaveIt) {
    bool isAllowed = false, isReplayed = false;
    Create().Setup({Opened(1002, false)}, {}, Situation::PommChanceSingle);
    // The condition is handed two actions, one that hides the pomm before a shop opens and one
    // that brings it back. They are called here in the order a shop would need, which is not the
    // order of the parameters.
    dialog->Open({.canvasCamera = UiCamera(),
                  .onReplayAction = [&] { isReplayed = true; },
                  .onReplayCondition =
                      [&](Action<> afterShop, Action<> beforeShop) {
                          const auto pomm = dialog->Object().Find("Card/Pomm");
                          beforeShop();
                          EXPECT_FALSE(pomm->IsActive());
                          afterShop();
                          EXPECT_TRUE(pomm->IsActive());
                          return isAllowed;
                      }});
    ASSERT_TRUE(WaitsFor("再抽一次"));
    Picture("replay", 120);
    // Neither the back key nor a replay that is refused closes the dialog. Once the condition
    // returns true, the same button replays and the dialog goes.
    PressBack();
    Press("再抽一次");
    EXPECT_TRUE(dialog->IsOpened() && !isReplayed);
    isAllowed = true;
    Press("再抽一次");
    Frames(60);
    EXPECT_TRUE(isReplayed && !dialog);
}

TEST_F(TreasureShowTest, WhoeverExplainsThatASkillRisesIsHeardBeforeThePlayerLeaves) {
    bool isTold = false;
    Create().Setup({Opened(1002, false)}, {}, Situation::ResultPommChance);
    dialog->Open({.canvasCamera = UiCamera(), .onSkillRiseAction = [&] { isTold = true; }});
    ASSERT_TRUE(WaitsFor("确定"));
    // Taps the place where the button is drawn, as a player would who is in a hurry. It has no
    // effect until the rise of the skill has been reported, after which the same button closes the
    // dialog.
    Tap(UiCamera()->WorldToScreen(Seen("确定", true)->Object().Transform().WorldPosition()), 5);
    EXPECT_TRUE(dialog->IsOpened() && !isTold);
    ASSERT_TRUE(Within(10, [&] { return isTold; }));
    Frames(60);
    Press("确定");
    Frames(60);
    EXPECT_FALSE(dialog);
}

TEST_F(TreasureShowTest, OfSeveralPommsEachHasItsTurn) {
    // One of the three comes from a bubble of another kind and has to take its turn like the rest.
    Net::OpenTreasure certain = Opened(1005);
    certain.TreasureType = Net::TreasureType::DefinedChara;
    Create().Setup({Opened(1002), certain, Opened(1003, false)}, {}, Situation::PommChanceFullOpen, 500, 2);
    auto& opener = scene.AddChild("Opener").AddComponent<Opener>();
    // Three places for three treasures. The routine runs on the opener, and the test meanwhile
    // follows what is on the screen.
    opener.StartRoutine(opener.OpenAll(dialog, {{-150, 200, 0}, {0, 100, 0}, {100, 0, 0}}));
    Picture("several", 180);
    for (const char* name : {"阳阳", "珊珊", "薄荷"}) {
        // The names come in the order given to Setup, and there must be no button to leave with
        // before the last of them has been seen.
        EXPECT_FALSE(Says("确定"));
        ASSERT_TRUE(WaitsFor(name)) << name;
    }
    ASSERT_TRUE(Within(10, [&] { return opener.isOver; }));
    EXPECT_TRUE(Says("确定") && Says("500"));
}

TEST_F(TreasureShowTest, CoinsAndTicketsComeInACapsule) {
    // Coins need no list of treasures, only an amount, which is shown with a separator: 3000 reads
    // 3,000.
    Create().SetupCoin(3000, Net::TreasureRarity::Rarity2);
    dialog->Open({.canvasCamera = UiCamera()});
    Picture("coins", 50);
    EXPECT_TRUE(Says("金币 ×3,000"));
    Press("确定");
    Frames(30);
    EXPECT_FALSE(dialog);
    Create().SetupTicket(3, Net::TreasureRarity::Rarity3);
    dialog->Open({.canvasCamera = UiCamera()});
    Picture("tickets", 60);
    EXPECT_TRUE(Says("门票 ×3"));
}

TEST_F(TreasureShowTest, NobodyWaitsForAThingThatThisVersionDoesNotKnow) {
    bool isClosed = false;
    // With nothing to show, the dialog has to close by itself, without a press, and still report
    // that it has closed.
    Create().Setup({}, {}, Situation::ResultPommChance);
    dialog->Open({.canvasCamera = UiCamera(), .onCloseAction = [&] { isClosed = true; }});
    EXPECT_TRUE(Within(3, [&] { return isClosed && !dialog; }));
}

// ---- All of it in a list

TEST_F(TreasureShowTest, TheListBeginsWithTheRarestAndEndsWithWhatElseCame) {
    ElectedTreasureList& list = *OutGameUI::I()->ElectList();
    bool isClosed = false;
    // Set before the list is opened. The back key is expected to lead to the same handler as the
    // button.
    list.SetOnClickOk([&] { isClosed = true; });
    list.Open({Opened(1002), Opened(1003, false), Opened(1005)}, 1500, 3);
    EXPECT_FALSE(Says("确定"));
    Picture("list", 120);
    std::string entries;
    for (const auto& entry : list.Object().FindComponents<ElectedTreasureItem>())
        entries += entry->Object().Find("Text")->GetComponent<Label>()->text + " ";
    // Given as 1002, 1003, 1005, they are listed as 1005, 1002, 1003. The 1,500 and the 3 follow
    // as entries without a name.
    EXPECT_EQ(entries, "珊珊 阳阳 薄荷 ×1,500 ×3 ");
    PressBack();
    EXPECT_TRUE(isClosed);
}

TEST_F(TreasureShowTest, TheListTellsWhoCameBeforeTheirFacesDo) {
    // Takes the picture's bundle out of the local ones and then makes every wait as long as an int
    // allows, so the face cannot arrive during the test.
    Zelkor::AssetBundles::BundleCache::I().localStreamingAssetDic.erase(
        Data<CharaData>().Get(1005)->CharaLowSpriteArr()[0] + ".ab");
    Latency::I().frames = std::numeric_limits<int>::max();
    ElectedTreasureList& list = *OutGameUI::I()->ElectList();
    list.Open({Opened(1005)}, 0, 0);
    Frames(90);
    // First makes sure that the picture is really missing, since a list that is fully visible
    // would otherwise prove nothing.
    EXPECT_FALSE(ResourceManager::I()->CharaSpriteHolder.GetCharaSprite(1005));
    EXPECT_EQ(list.CachedCanvasGroup()->alpha, 1);
    Press("确定");
    EXPECT_TRUE(list.IsClosed());
}

// ---- The shot

TEST_F(TreasureShowTest, PommsAreShotOneAfterTheOtherAndATouchHurriesThem) {
    Ref<GameObject> pad;
    // Loading answers through a callback some frames later, so the pad is fetched once before the
    // shots and shared by the large ones.
    AssetBundleLoader::I()->Load<GameObject>("treasurewindow/western_gun02_full",
                                             [&](Ref<GameObject> it) { pad = it; });
    Frames(30);
    ASSERT_TRUE(pad);
    // Runs one shot from start to end and returns how many frames it took, so that shots with and
    // without touches can be compared.
    const auto framesOfAShot = [&, this](bool isHurried, bool isLarge) {
        auto& shooter = CommonUIManager::I()->Create<PommShooter>();
        if (isLarge) shooter.SetLaunchPadPrefab(pad);
        shooter.CachedCanvas()->camera = UiCamera();
        int hits = 0, frames = 0;
        const RoutineHandle shot =
            shooter.Play({.charaId = 1002,
                          .trailEffectIndex = {0, 1, 0},
                          .getTargetPos = [] { return std::vector{Vec3(-100, 200, 0), Vec3(100, 100, 0), Vec3(0)}; },
                          .largeChara = isLarge,
                          .completedDestroy = true,
                          .onHit = [&] { ++hits; }});
        for (; shot.IsRunning(); ++frames) {
            // Skips in every frame, so each stage of the shot is hurried and not just the first.
            if (isHurried) shooter.OnSkip();
            Frames(1);
            // Left out for a hurried shot, which may be over before frame 75.
            if (!isHurried && frames == 75) TakeScreenshot(isLarge ? "treasure/large-shot" : "treasure/shot");
        }
        // Three small pomms hit one target each, while a large one hits once although it is given
        // the same three places.
        EXPECT_EQ(hits, isLarge ? 1 : 3);
        // The shooter removes itself when it is done; one frame is allowed for that before it is
        // looked for.
        Frames(1);
        EXPECT_FALSE(Any<PommShooter>());
        return frames;
    };
    // Compared with a margin of 40 frames, and of 30 for the large shot, so a gain of a few frames
    // would not pass as hurrying.
    const int normal = framesOfAShot(false, false);
    EXPECT_LT(framesOfAShot(true, false), normal - 40);
    EXPECT_LT(framesOfAShot(true, true), framesOfAShot(false, true) - 30);
}

// ---- Which cut scene

TEST(CutSceneLotteryTest, EntriesAreDrawnByTheirWeight) {
    // The weights add up to 4, so a chance of 0.25 reaches exactly 1, the end of the first entry,
    // and still draws it; 0.5 reaches 2 and draws the second. The last entry takes the rest, up to
    // and including a chance of 1.
    const std::vector<float> weights{1, 1, 2};
    for (const auto& [chance, drawn] : {std::pair(0.2f, 0u), {0.25f, 0u}, {0.5f, 1u}, {0.75f, 2u}, {1.f, 2u}})
        EXPECT_EQ(DrawByWeight(weights, chance), drawn) << chance;
    // Without entries there is nothing to draw, and the result is empty rather than an index.
    EXPECT_FALSE(DrawByWeight({}, 0.5f));
}

}
