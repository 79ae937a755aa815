#pragma once
#include "core/scene/GameWorld.h"
#include "engine/ui/Label.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

// A stage with an empty field inside the whole game, which loads it as it does for a player.
class LoadedStageWorld : public GameWorld {
protected:
    // Party data under this user id counts as the player's own.
    static constexpr int PLAYER = 20001;
    static constexpr int EMPTY = BubbleManager::BubbleItemEmptyId, GIFT = 7;  // its items

    LoadedStageWorld() {
        param->inGameData = std::make_shared<Net::InGameData>();
        Stage().InGameType = Net::InGameType::Normal;
        Stage().BgmId = 200;
        // Raised before its first use, so the pomms are 1001, 1002 and 1003, in the order that
        // Put() counts from 0.
        int id = 1000;
        for (const char* suffix : {"plum", "sun", "mint"}) {
            ++id;
            Stage().CharaInfos.Add({.Id = id,
                                    .Score = 100,
                                    .GroupId = id,
                                    .RequiredSkillPoint = 99,
                                    .SkillEffectAssetPath = std::string("skill_") + suffix,
                                    .CharaAssetSuffix = suffix});
        }
        param->puzzle = std::make_shared<Net::Puzzle>();
        param->puzzle->Data = std::make_shared<Net::PuzzleData>();
        param->puzzle->Data->ShotCount = 20;
        // A single weight leaves nothing to chance in what is shot.
        param->puzzle->Data->ShotCharaWeights.Add({.Index = 0, .Weight = 1});
        // PutItem() and the support effects name these items by id, so both must be in the puzzle.
        for (const int item : {EMPTY, GIFT})
            param->puzzle->Items.Add(
                {.Id = item, .EffectType = Net::PuzzleEffectType(1), .Hp = 1, .ResourceAssetSuffix = "bubble"});
        // The same event id as Event() sets.
        StandIn::I().On<Net::EventStartApi>([](const auto&, auto& response) { response.EventId = 1; });
        StandIn::I().On<Net::AttractionStartApi>([](const auto&, auto&) {});
        // The device's clock follows the time of the simulated world, from the moment of this
        // call. Time limits then depend on the frames played and not on how fast the machine runs
        // them.
        SetDeviceClock(
            [this, start = DateTime::UtcNow()] { return start + TimeSpan::FromSeconds(world.clock.RealTime()); });
        // A constructor can't hold an ASSERT, which would have to return from it.
        EXPECT_TRUE(LogIn());
    }
    // The clock's function holds this, so it has to go before the fixture does.
    ~LoadedStageWorld() override { SetDeviceClock({}); }

    Net::InGameData& Stage() { return *param->inGameData; }

    // Repeated calls keep the same event record and change just the type, so what a test has
    // filled in stays. The caller still has to make the prepare record that its event needs.
    InGameEventParam& Event(Net::InGameType type) {
        Stage().InGameType = type;
        if (!param->eventParam) param->eventParam = std::make_shared<InGameEventParam>();
        param->eventParam->eventId = 1;
        return *param->eventParam;
    }

    // Makes a missing record.
    template<class T>
    static T& Make(Shared<T>& record) {
        // Replaces whatever the pointer held, so call it once for each record and fill in the
        // result.
        return *(record = std::make_shared<T>());
    }

    // A name such as "resttime" becomes the asset path "direction_resttime". With equal
    // priorities, Direction() finds them in the order in which they were added.
    void AddDirection(const std::string& name, const std::string& attribute = "", int priority = 0) {
        Stage().PuzzleStartDirections.Add(
            {.AssetPath = "direction_" + name, .Priority = priority, .Attribute = attribute});
    }

    // Until the stage is prepared, and no direction has played yet.
    void Load() {
        // Taken from the stage here and not in the constructor, so that a test's changes to the
        // pomms are included.
        param->charaDataList = Stage().GetCharaData();
        param->deckCharaIds = Stage().GetDeckCharaIds();
        // Becomes empty when the old stage is gone. Without it, a second load could take the
        // manager of the stage being left for the new one.
        const Ref<GameManager> before = GameManager::I();
        SceneManager::I()->ChangeScene({SceneType::InGame, false, param}, {}, true);
        ASSERT_TRUE(
            PlayUntil([&] { return !before && Game() && Game()->CurrentMode() == GameManager::Mode::PREPARE; }));
    }

    void Play() {
        Load();
        // The mode alone isn't enough, as the scene manager must have finished its change too.
        ASSERT_TRUE(PlayUntil([] { return Game()->IsPlayingMode() && SceneManager::I()->IsLoaded(); }));
    }

    // A condition that already holds costs no frame, and one that comes true in the last frame
    // still counts. It is asked once more after the loop, so it shouldn't change anything itself.
    template<class Condition>
    bool PlayUntil(Condition holds, int frames = 1200) {
        while (!holds() && frames-- > 0) Frames(1);
        return holds();
    }

    // The end of a bundle's name is enough: "missing" also matches
    // "map_attraction_name_missing.ab".
    bool HasMissed(const std::string& bundle) { return TakeError().find(bundle + ".ab") != std::string::npos; }

    static Ref<GameManager> Game() { return GameManager::I(); }
    static Ref<StartDirectionControl> Direction(int index = 0) {
        return InGameResourceManager::I()->startDirections.List().at(index);
    }

    // What can be read on and below the object, with a space between two labels.
    static std::string TextsOf(const GameObject& object) {
        std::string texts;
        for (const Ref<Label>& label : object.FindComponents<Label>())
            if (label->IsEnabled() && !label->text.empty()) texts += (texts.empty() ? "" : " ") + label->text;
        return texts;
    }

    // Here chara is a place in the deck, not an id: 0 stands for 1001. The manager keeps the
    // bubble, and the caller gets a reference.
    static BubbleChara& Put(int chara, int count = 1) {
        const auto bubble =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(Game()->DeckCharaDataList()[chara], count);
        bubble->Emit({0, 9}, Vec2(0));
        return *bubble;
    }

    // Unlike Put(), this takes the item's id. Give several items different x, or they start in the
    // same place.
    static BubbleItem& PutItem(int id, float x = 0) {
        const auto item = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(id);
        item->Emit({x, 9}, Vec2(0));
        return *item;
    }

    Shared<InGameParam> param = std::make_shared<InGameParam>();
};

}
