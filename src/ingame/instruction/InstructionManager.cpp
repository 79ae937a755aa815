/*
 * Starts the scripts of instruction items and keeps the effects that reach beyond a single script:
 * the shot lock, the held combo and the score multiplier. UseItem looks up the item's definition
 * and hands its script to that item's own MonoPlayer. GameManager asks back through what Init
 * registers there.
 */
#include "ingame/instruction/InstructionManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/EditionSaveData.h"
#include "ingame/instruction/MonoPlayer.h"
#include "ingame/skill/Powers.h"

namespace Orbwell {

void InstructionManager::Init() {
    GameManager& game = *GameManager::I();
    game.AddScoreMultiplier(Ref<IScoreMultiplier>(this));
    game.shotCostHolders.push_back([this] { return comboNotSub; });
    // An item that is spent after the last shot may still win the stage, and one before the last star still scores.
    game.paidHolders.push_back([this] {
        return std::ranges::any_of(monoPlayersDic, [](const auto& item) { return item.second->IsActing(); });
    });
}

// Returns a reference, so the empty list has to be static to outlive the call.
const std::vector<YbInstructionItem_SaveData>& InstructionManager::Definitions() {
    static const std::vector<YbInstructionItem_SaveData> none;
    const auto all = GlobalDataManager::I();
    return all ? all->YbInstructionItemSaveData->valuesArr : none;
}

// An item without a player has never been used, so nothing of it can be running.
bool InstructionManager::CanUseItem(int itemId) const {
    return !monoPlayersDic.contains(itemId) || !monoPlayersDic.at(itemId)->Running();
}

void InstructionManager::UseItem(int itemId) {
    // Play would restart a script that is still running.
    if (!CanUseItem(itemId)) return LogError(fmt::format("instruction item {} is still at work", itemId));
    const auto item = std::ranges::find(Definitions(), itemId, &YbInstructionItem_SaveData::Id);
    if (item != Definitions().end()) GetPlayer(itemId).Play(item->Attribute);
}

// The player is made on first use and kept, one for each item.
MonoPlayer& InstructionManager::GetPlayer(int itemId) {
    Ref<MonoPlayer>& player = monoPlayersDic[itemId];
    if (!player) player = Object().AddComponent<MonoPlayer>();
    return *player;
}

void InstructionManager::LockShotState(bool locks) { shotLock = locks ? Powers::LockShots() : Guard(); }

// ---- Points

void InstructionManager::InitScoreMul(int multiplier, int count) {
    scoreMul = multiplier;
    SetScoreMulTime(count);
}

// Listeners are called only when the count really changes, and by then ScoreMulTime already gives
// the new one.
void InstructionManager::SetScoreMulTime(int count) {
    if (std::exchange(scoreMulTime, count) != count) onScoreChangeEvent(count);
}

// Each award uses up one count: with a multiplier of 2 and 3 awards left, 300 becomes 600 and 2
// are left. The product is taken in 64 bits, so that it can't overflow before the limit cuts it.
int InstructionManager::MultiplyScore(int score) {
    if (scoreMulTime < 1) return score;
    SubScoreTime();
    return int(std::min<std::int64_t>(std::int64_t(score) * scoreMul, GameManager::ScoreUpperLimit));
}

}
