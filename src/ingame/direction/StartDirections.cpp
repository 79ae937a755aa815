/*
 * Loads the start directions of a stage and readies them without showing any. Load sorts the
 * records, requests their templates, copies each one into an inactive holder and starts its Setup,
 * then waits for all the setups. The list keeps the directions in playing order, and waitPlayBgm
 * becomes true if at least one of them asks for it.
 */
#include "ingame/direction/StartDirections.h"
#include "assets/AssetBundleLoader.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell {

using Record = Shared<Net::PuzzleStartDirection>;

// Highest priority first, in the stage's own list as well: a direction may ask whether it is the last.
static std::vector<Record> SortRecords(Net::List<Net::PuzzleStartDirection>& records) {
    std::vector<Record> sorted;
    for (std::size_t i = 0; i < records.size(); ++i) {
        // Equal priorities keep the order they came in: 1, 3a, 3b, 2 becomes 3a, 3b, 2, 1.
        const auto place =
            std::ranges::upper_bound(sorted, records[i].Priority, std::greater(), &Net::PuzzleStartDirection::Priority);
        sorted.insert(place, records.Share(i));
    }
    if (records) records = {};
    // The same shared objects go back in, because MissionBonus compares the address of its record
    // with that of the last one.
    for (const Record& record : sorted) records.Add(record);
    return sorted;
}

struct DirectionLoad {
    Record record;
    Ask<Ref<GameObject>> pattern;
    Action<> tick;
};

Routine StartDirections::Load(Shared<InGameParam> param, Ref<GameObject> parent, std::function<Action<>()> count) {
    list.clear();
    waitPlayBgm = false;
    std::vector<DirectionLoad> loads;
    for (const Record& record : SortRecords(param->inGameData->PuzzleStartDirections))
        if (!record->AssetPath.empty())
            loads.push_back({record, AssetBundleLoader::I()->LoadSync<GameObject>(record->AssetPath), count()});

    GameObject& backstage = parent->AddChild("StartDirections");  // here none wakes before its turn
    backstage.SetActive(false);
    std::vector<std::pair<RoutineHandle, Action<>>> setups;
    for (auto& [record, load, tick] : loads) {
        const Ref<GameObject> pattern = (co_await load).value;
        if (!pattern || !pattern->GetComponent<StartDirectionControl>()) {
            LogError("there is no start direction " + record->AssetPath);
            // count() was already called for this load, so a failed one has to tick too.
            tick();
            continue;
        }
        GameObject& object = Copy(*pattern, backstage);
        // Play moves the object out of the inactive holder. Its own flag keeps it asleep until
        // OnPlay has run.
        object.SetActive(false);
        StartDirectionControl& direction = *list.emplace_back(object.GetComponent<StartDirectionControl>());
        waitPlayBgm |= direction.WaitPlayBGM();
        setups.emplace_back(direction.Setup(record, param), tick);
    }
    for (const auto& [setup, tick] : setups) {
        // Every setup has been started by now, so they overlap and this only collects them.
        co_await setup;
        tick();
    }
}

bool StartDirections::IsAnyPausingGame() const {
    return std::ranges::any_of(list, [](const auto& direction) { return direction && direction->IsPausedGame(); });
}

}
