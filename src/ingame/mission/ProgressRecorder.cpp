/*
 * Turns events of the game into one mission value and judges the stars by it. Setup stores the
 * targets and, if there is a mission, attaches the listeners that its type calls for. These either
 * add a gain or offer a whole new value, and both ways end in SetMissionValue, which turns lower
 * values away and tells the listeners. Stars are not stored but worked out on demand from the
 * current total.
 */
#include "ingame/mission/ProgressRecorder.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/fever/MagicInstructManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/item/Gimmick.h"
#include "ingame/item/GimmickManager.h"
#include "ingame/player/PlayerManager.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

void ProgressRecorder::Setup(Shared<Net::StageClearMission> newClearMission, Shared<Net::StageMissionInGame> newMission,
                             int initialValue) {
    stageClearMission = std::move(newClearMission);
    mission = std::move(newMission);
    if (mission) Listen();
    SetMissionValue(initialValue);
}

void ProgressRecorder::SetMissionValue(int value) {
    // An equal value passes and is announced again. That is how an initial value of 0 reaches the
    // listeners at setup.
    if (value < currentMyMissionValue) return;
    currentMyMissionValue = value;
    // The stored value is raw, while the event carries the virtual one: with 10 stored and a party
    // bonus of 20 percent, listeners hear 12.
    onUpdateMissionValue(CurrentMyMissionValue());
}

// ---- Stars

int ProgressRecorder::GetTargetValue(int starCount) const { return stageClearMission->GetTargetValue(starCount); }

bool ProgressRecorder::HasReached(int starCount) const {
    // The null check must stay first, since GetTargetValue dereferences the clear mission. The
    // total is compared, so in a party the others' values help to reach a target.
    return stageClearMission && CurrentTotalMissionValue() >= GetTargetValue(starCount);
}

int ProgressRecorder::GetClearedStarCount() const {
    // Counts upwards and stops at the first target not reached: with targets 10, 20 and 30, a
    // total of 25 gives 2.
    int stars = 0;
    while (stars < MaxStarCount && HasReached(stars + 1)) ++stars;
    return stars;
}

// ---- What counts

ENUM(CharaRoleType, int, MainChara = 1, SubChara = 2)

static int RoleOf(const BubbleCharaData& chara) {
    // The number is compared with the target ids of the mission, so the values of the enum must
    // not change. Whatever is not Main counts as SubChara.
    return int(chara.Type == CharaType::Main ? CharaRoleType::MainChara : CharaRoleType::SubChara);
}

void ProgressRecorder::Listen() {
    using Type = Net::PuzzleTargetType;
    // The filter holds its own share of the mission, and the filters below copy it in turn. They
    // stay usable in the listeners after this method has returned.
    const auto isTarget = [mission = mission](int id) { return mission->ContainsTargetId(id); };
    const auto isAnyTarget = [=](const auto& tags) { return std::any_of(tags.begin(), tags.end(), isTarget); };
    const auto hasEffect = [=](int, int effect, const auto&) { return isTarget(effect); };
    const auto hasTag = [=](int, int, const auto& tags) { return isAnyTarget(tags); };
    GameManager& game = *GameManager::I();
    switch (mission->Type) {
        case Type::Skill: game.onUseSkill.Add({this, [this](int) { AddMissionValue(1); }}); break;
        // The highest combo counts, not the sum: combos of 3, 5 and 2 leave the value at 5,
        // because SetMissionValue turns the 2 away.
        case Type::Pop: game.SetOnUpdateCombo(this, &ProgressRecorder::CountMaxCombo); break;
        case Type::Score: UIManager::I()->SetOnUpdateScore(this, &ProgressRecorder::SetMissionValue); break;
        case Type::Shot:
            PlayerManager::I()->onShotBubbleChara.Add({this, [this](Ref<BubbleChara>) { AddMissionValue(1); }});
            break;
        case Type::MagicInstruct:
            MagicInstructManager::I()->SetOnUpdateLayerCount(this, &ProgressRecorder::AddMissionValue);
            break;
        case Type::TotalCombo:
            // It has to be set before the listener is attached. If the stage begins at combo 4,
            // the next combo of 5 then counts as 1 and not as 5.
            prevCombo = game.CurrentCombo();  // what the stage begins with was not made in it
            game.SetOnUpdateCombo(this, &ProgressRecorder::CountTotalCombo);
            break;
        case Type::Bubble: CountBubbles(); break;
        case Type::Chara:
            // An empty target list lets every pomm count. The other types make no such exception
            // here.
            CountCharas([=, isAny = mission->TargetIds.empty()](const auto& chara) {
                return isAny || isTarget(chara.CharaId);
            });
            break;
        case Type::CharaIndex: CountCharas([=](const auto& chara) { return isTarget(chara.CharaId); }); break;
        case Type::CharaTag: CountCharas([=](const auto& chara) { return isAnyTarget(chara.TagIds); }); break;
        case Type::CharaRole: CountCharas([=](const auto& chara) { return isTarget(RoleOf(chara)); }); break;
        case Type::ItemUseById: CountItems([=](int id, int, const auto&) { return isTarget(id); }, false); break;
        case Type::ItemUseByEffect: CountItems(hasEffect, false); break;
        case Type::ItemUseByTag: CountItems(hasTag, false); break;
        case Type::ItemAndGimmickUseByEffect: CountItems(hasEffect, true); break;
        case Type::ItemAndGimmickUseByTag: CountItems(hasTag, true); break;
        // Nothing is attached for such a type, so no event of the game moves the value.
        default: Engine::LogError("unsupported PuzzleTargetType: " + Engine::NameOf(mission->Type));
    }
}

// Pomms, not their bubbles: broken in the field or flown out of a chain.
void ProgressRecorder::CountCharas(CharaFilter filter) {
    BubbleManager& bubbles = *BubbleManager::I();
    // The event reports bubbles of other kinds too, for which the cast gives null. One pomm may
    // add more than 1, by its inner count.
    bubbles.onBreakBubble.Add({this, [this, filter](Ref<BubbleObject> bubble) {
                                   const auto chara = Ref<BubbleChara>::From(bubble);
                                   if (chara && filter(*chara->Data())) AddMissionValue(chara->InnerCount());
                               }});
    bubbles.onFlyOut.Add({this, [this, filter](const FlyOutInfo& info) {
                              if (filter(*info.charaData)) AddMissionValue(info.innerCount);
                          }});
}

void ProgressRecorder::CountBubbles() {
    BubbleManager& bubbles = *BubbleManager::I();
    bubbles.onBreakBubble.Add({this, [this](Ref<BubbleObject>) { AddMissionValue(1); }});
    // A chain flies out as one event, so its bubbles are added at once: a chain of 4 adds 4.
    bubbles.onFlyOut.Add({this, [this](const FlyOutInfo& info) { AddMissionValue(info.connectBubbleCount); }});
}

void ProgressRecorder::CountItems(ItemFilter filter, bool withGimmicks) {
    // Generic, so that items and gimmicks share one count. Their data needs an Id, an EffectType
    // and TagIds.
    const auto count = [this, filter](const auto& master) {
        if (filter(master.Id, int(master.EffectType), master.TagIds)) AddMissionValue(1);
    };
    BubbleManager::I()->onBreakBubble.Add({this, [count](Ref<BubbleObject> bubble) {
                                               if (const auto item = Ref<BubbleItem>::From(bubble))
                                                   count(*item->Data());
                                           }});
    if (withGimmicks)
        GimmickManager::I()->BreakGimmick.Add({this, [count](Ref<Gimmick> gimmick) { count(*gimmick->Data()); }});
}

void ProgressRecorder::CountTotalCombo(int combo, int) {
    // The last combo is replaced even when the combo falls, or the next climb would be lost. From
    // 0, the combos 3, 0 and 2 give gains of 3, -3 and 2, and 5 is added in all.
    const int gain = combo - std::exchange(prevCombo, combo);
    if (gain > 0) AddMissionValue(gain);
}

}
