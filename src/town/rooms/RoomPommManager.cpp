/*
 * Chooses who comes into a room and puts him on a given cell. A derived manager gets the spacing
 * from OnlookersOf, fills free places with GetRandomUserCharaId, hands all ids to Fetch, and then
 * awaits CreatePomm for one after another. The pomm exists before its model is loaded, so it can
 * be gone when CreatePomm ends.
 */
#include "town/rooms/RoomPommManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Random.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

constexpr int MaxPommCount = 10;

RoomPommManager::Onlookers RoomPommManager::OnlookersOf(int maxGridWidth) {
    // The last one never stands beyond maxGridWidth. A width of 35 gives 36 / 10 + 1 = 4 cells
    // between them and 35 / 4 + 1 = 9 onlookers, at 0 to 32; a width of 5 falls back to the
    // minimum of 2 and gives 3.
    const int interval = std::max((maxGridWidth + 1) / MaxPommCount + 1, MinPommInterval);
    return {interval, std::min(maxGridWidth / interval + 1, MaxPommCount)};
}

int RoomPommManager::GetRandomUserCharaId(const std::vector<int>& others, bool isPreferS) {
    const std::vector<int> all = Data<UserCharaData>().GetAllUserCharaIds(), rare = Data<CharaData>().GetAllSCharaIds();
    std::vector<int> candidates, rareCandidates;
    for (const int id : all) {
        if (std::ranges::count(others, id)) continue;
        candidates.push_back(id);
        if (std::ranges::count(rare, id)) rareCandidates.push_back(id);
    }
    // If everybody is already among the others, somebody comes twice rather than nobody. A player
    // without any chara makes at() throw.
    const std::vector<int>& chosen = isPreferS && !rareCandidates.empty() ? rareCandidates
                                     : candidates.empty()                 ? all
                                                                          : candidates;
    return chosen.at(std::size_t(GameRandom().Range(0, int(chosen.size()))));
}

Routine RoomPommManager::Fetch(std::vector<int> charaIds) {
    return CharaFigure::Fetch(std::move(charaIds), CharaManager::TownCharaAnimatorPathById(0));
}

Routine RoomPommManager::CreatePomm(Ref<RoomPomm> pomm, int charaId, Point point) {
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, CharaManager::TownCharaAnimatorPathById(charaId), figure);
    // Without a model the pomm is destroyed before the manager or the grid knows of it, so neither
    // has to be cleaned up.
    if (!figure->charaResource || !figure->charaController) {
        pomm->Object().Destroy();
        co_return;
    }
    pomm->SetUp(*this, charaId, *figure->charaResource, figure->charaController, point, false);
    AddPomm(*pomm);
    Grid().SetPomm(pomm, point);
    // A range of one single cell keeps him where he was put.
    pomm->Controller().range = {point.x, point.x, point.y, point.y};
    pomm->SetDefaultState();
}

}
