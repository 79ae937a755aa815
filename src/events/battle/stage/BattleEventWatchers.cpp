/*
 * Chooses the pomms that watch the player's winning streak and remembers them for the event.
 * WatchersOf loads the saved ones, lets ChooseWatchers keep or replace them, and saves the outcome
 * for the next visit.
 */
#include "events/battle/stage/BattleEventWatchers.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/save/SaveData.h"

namespace Orbwell {

std::vector<int> ChooseWatchers(int count, const std::vector<int>& present, std::vector<int> candidates) {
    // 0 marks a free place, so it can't serve as a pomm's id. A negative count gives no places.
    std::vector<int> chosen(std::size_t(std::max(count, 0)), 0);
    // Taking the kept one out of the candidates prevents a second draw. With 3 places, present 5
    // and 9, and candidates 5, 7 and 8, 5 stays first, 9 is dropped, and 7 and 8 fill the rest.
    for (std::size_t i = 0; i < std::min(chosen.size(), present.size()); ++i)
        if (std::erase(candidates, present[i]) > 0) chosen[i] = present[i];
    for (int& id : chosen) {
        if (id != 0 || candidates.empty()) continue;
        const auto drawn = candidates.begin() + Utility::NewRandom().Range(0, int(candidates.size()));
        id = *drawn;
        candidates.erase(drawn);
    }
    std::erase(chosen, 0);
    return chosen;
}

static std::vector<int> Candidates() {
    std::vector<int> ids;
    for (const auto& chara : Data<CharaData>().GetAllWithoutExtraPomm())
        if (chara.IsSRarity() && chara.RegularFlag) ids.push_back(chara.Id);
    return ids;
}

std::vector<int> WatchersOf(int eventId, int count) {
    constexpr auto Key = SaveData::Key::EventBattle_WinningStreakPomm;
    const std::string event = std::to_string(eventId);
    auto saved = SaveData::GetData<BattleEventWinningStreakPommSaveData>(Key, event);
    // A count of 0 saves an empty list, so the next streak starts with newly drawn pomms.
    saved.pommIds = ChooseWatchers(count, saved.pommIds, Candidates());
    saved.winningStreakCount = int(saved.pommIds.size());
    SaveData::SetData(Key, event, saved);
    SaveData::Save();
    return saved.pommIds;
}

}
