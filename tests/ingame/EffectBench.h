#pragma once
#include "Screenshot.h"
#include "core/scene/GameWorld.h"
#include "core/scene/SceneManager.h"
#include "engine/base/Random.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Controls.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/scene/StageShortcut.h"
#include "model/chara/Chara.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/stage/StageClearMission.h"
#include "standin/ingame/Deck.h"
#include "standin/world/Catalogue.h"

namespace Orbwell {

// A stage of the whole game, with its server, sounds and display, whose field is filled by hand. What the tests see
// there can be looked at in build/screenshots/bench, also on a screen with another BENCH_HEIGHT than 1136, and with the
// leader's skill at a BENCH_LEVEL:
//
//     BENCH_PICTURES=1 ./test --gtest_filter='EffectBench*:Instruction*:Fever*'
class EffectBench : public GameWorld {
protected:
    static constexpr int STAGE = 106;  // with all five pomms
    static constexpr int EMPTY = BubbleManager::BubbleItemEmptyId;
    static constexpr Vec2 MIDDLE{0, 7.8f};  // which Fill leaves free

    EffectBench() {
        GameRandom().Seed(1);
        if (const char* height = std::getenv("BENCH_HEIGHT")) Device::I().screenSize = {640, std::atoi(height)};
        EXPECT_TRUE(Boot());
        SceneManager::I()->StartRoutine(Fetch(param));
        EXPECT_TRUE(Happens([this] { return bool(param); }));
        Net::InGameData& stage = *param->inGameData;
        stage.Normal->StageId = 11001;  // which tells what is unlocked
        stage.InGameStartDirections = {};
        stage.PuzzleStartDirections = {};
        stage.ClearMission->TargetValue1 = stage.ClearMission->TargetValue2 = stage.ClearMission->TargetValue3 =
            999'999;
        Puzzle().InitBubbleLayouts = {};
        Puzzle().InitGimmickLayouts = {};
        Puzzle().MinBubbleCount = Puzzle().ComboBonusInterval = 0;
    }

    Net::PuzzleData& Puzzle() { return *param->puzzle->Data; }

    void Play() {
        if (const char* level = std::getenv("BENCH_LEVEL"))
            param->inGameData->CharaInfos[0].SkillLevel = std::atoi(level);
        param->SetStage(param->inGameData, param->puzzle);
        SceneManager::I()->ChangeScene({SceneType::InGame, true, param});
        ASSERT_TRUE(Happens([] { return GameManager::I() && GameManager::I()->IsPlayingMode(); }));
        Frames(120);
    }

    // Any pomm there is. Who isn't in the deck takes the place of its last.
    void Lead(const std::string& suffix) {
        auto& deck = param->inGameData->CharaInfos;
        Net::List<int> ids;
        for (const Net::Chara& chara : Catalogue::Charas())
            if (chara.AssetSuffix == suffix) ids.Add(chara.Id);
        ASSERT_EQ(ids.size(), 1u);
        for (const Net::InGameCharaInfo& chara : deck)
            if (chara.Id != ids[0] && ids.size() < deck.size()) ids.Add(chara.Id);
        deck = StandInPlay::WithDeck({}, ids)->CharaInfos;
    }

    bool Happens(const std::function<bool()>& condition, int frames = 1200) {
        while (frames-- > 0 && !condition()) Frames(1);
        return condition();
    }

    // ---- The field

    // Five rows below the ceiling, in which no two neighbours are alike and every sixth bubble is empty. They
    // never chain, so whatever breaks was broken by what is being tried.
    void Fill() {
        BubbleManager& bubbles = *BubbleManager::I();
        for (const auto& bubble : std::vector(FieldManager::I()->BubbleObjectList())) bubble->Release();
        const CharaList& deck = GameManager::I()->DeckCharaDataList();
        for (const auto& chara : deck) GameManager::I()->SetBubbleCharaChainCount(chara->Index, 99);
        for (int i = 0; i < 35; ++i) {
            const int row = i / 7, column = i % 7;
            const Vec2 place(0.86f * (float(column - 3) + (row % 2 ? 0.25f : -0.25f)), 9.55f - 0.8f * float(row));
            if (glm::distance(place, MIDDLE) < 0.5f) continue;
            if (i % 6 == 4) bubbles.GetBubbleItemFromPoolOrCreate(EMPTY)->Emit(place, Vec2(0));
            else
                bubbles.GetBubbleCharaFromPoolOrCreate(deck[(column + 2 * row) % deck.size()], 1 + (i == 18))
                    ->Emit(place, Vec2(0));
        }
    }

    // Of the bubbles that are in play.
    static int Count(const std::function<bool(const BubbleObject&)>& condition) {
        const auto& bubbles = FieldManager::I()->BubbleObjectList();
        return int(std::ranges::count_if(bubbles,
                                         [&](const auto& one) { return one->IsCountingInField() && condition(*one); }));
    }
    static int Pomms() {
        return Count([](const BubbleObject& one) { return one.ObjectType() == BubbleObject::Type::Chara; });
    }
    static int Items(int id) {
        return Count([=](const BubbleObject& one) {
            const auto item = Ref<BubbleItem>::From(&one);
            return item && item->ItemId() == id;
        });
    }

    // ---- The player

    void TapAt(Vec2 screen) {
        Input& input = Input::I();
        for (int step = 0; step < 4; ++step) {
            input.BeginFrame();
            if (step == 0) input.Press(screen);
            if (step == 2) input.Release();
            Frames(1);
        }
    }
    void TapField(Vec2 place) {
        TapAt(GameManager::I()->MainCamera()->WorldToScreen(
            FieldManager::I()->CharaSpaceTrans().WorldPlacement().At({place, 0})));
    }
    void Tap(const GameObject& object) {
        const auto corners = object.GetComponent<RectTransform>()->WorldCorners();
        TapAt(GameManager::I()->UICamera()->WorldToScreen((corners[0] + corners[2]) / 2.f));
    }

    template<class T>
    static Ref<T> Shown() {
        return UIManager::I()->Object().FindComponent<T>();
    }
    static bool Says(const std::string& text) {
        return std::ranges::any_of(UIManager::I()->Object().FindComponents<Label>(), [&](const auto& label) {
            return label->text == text && label->Canvas()->IsShown();
        });
    }

    // Takes a frame either way. Drawing them all would make the tests slow.
    void Look(const std::string& name) {
        if (std::getenv("BENCH_PICTURES")) TakeScreenshot("bench/" + name);
        else Frames(1);
    }

    Shared<InGameParam> param;

private:
    static Routine Fetch(std::reference_wrapper<Shared<InGameParam>> fetched) {
        co_await SceneManager::SkipTitle();
        fetched.get() = (co_await TakeShortcutToStage(STAGE)).value;
    }
};

}
