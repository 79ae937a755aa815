/*
 * Counts how many wished kinds of goods a shop has, and writes the outcome of a quest into the
 * player's data.
 */
#include "town/quest/QuestRecords.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/save/PhotoStudioSaveData.h"
#include "model/player/UserBuilding.h"
#include "model/town/BuildingLevel.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "result/exp/PommPauseGetDialog.h"

namespace Orbwell {

// Counts wishes rather than categories: wishes {3, 5, 8} against a shop with 5, 8 and an unset
// third category give 2.
int MatchPoint(const std::vector<int>& wishes, const Net::UserBuilding& shop) {
    return int(std::ranges::count_if(wishes, [&](int wish) {
        return std::ranges::any_of(std::array{shop.Category1, shop.Category2, shop.Category3},
                                   [=](const auto& category) { return category && category->Id == wish; });
    }));
}

void SaveQuestGain(const Shared<Net::UserChara>& learned, int prevLevel, const Shared<Net::UserParadePoint>& points) {
    GlobalDataManager& all = *GlobalDataManager::I();
    if (points) all.Data.UserParadePoint = points;
    if (!learned) return;
    // The faces depend on both levels, so the caller has to keep the old one from before the
    // quest.
    for (const auto face : PommPauseGetDialog::GetFaceTypes(learned->CharaId, prevLevel, learned->Level))
        all.photoStudioSaveData->GetFace(learned->CharaId, int(face));
    all.Data.UserChara.Save(learned);
}

}
