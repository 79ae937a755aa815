/*
 * Keeps the list of pomms in a scene and the grid of cells they occupy or have reserved, and
 * answers searches in that list. InitializeGrid has to run before positions are asked for, since
 * they come from the field. Update gives the pomms their turn, then lets the derived manager act
 * through OnUpdate.
 */
#include "town/pomm/TownPommManager.h"
#include "engine/base/Random.h"

namespace Orbwell {

void TownPommManager::InitializeGrid(Shared<StreetField> newField) {
    field = std::move(newField);
    // The old grid is set aside, because Build makes the new one from the field alone; pomms and
    // reservations are then carried over by their coordinates, so walks under way keep their
    // targets.
    const TownGrid before = std::exchange(grid, {});
    grid.Build(*field);
    for (int y = 0; y <= before.MaxY(); ++y)
        for (int x = 0; x <= before.MaxX(); ++x) {
            grid.SetPomm(before.PommAt({x, y}), {x, y});
            if (before.IsReserved({x, y})) grid.Reserve({x, y});
        }
}

Vec3 TownPommManager::PointToRandomPosition(Point point) const {
    const float range = PositionRandomRange();
    return Field().PointToPosition(point) +
           Vec3(GameRandom().Range(-range, range), 0, GameRandom().Range(-range, range));
}

// Somebody may leave meanwhile.
void TownPommManager::Update() {
    // Goes by index and reads the size anew, since a change of the list would invalidate
    // iterators. When a pomm leaves in his own turn, the next one moves into his slot and is
    // called again only in the next frame.
    for (std::size_t i = 0; i < pommList.size(); ++i) pommList[i]->OnExecute();
    OnUpdate();
}

// ---- Those who are there

void TownPommManager::LeavePomm(TownPomm& pomm) { std::erase(pommList, Ref<TownPomm>(pomm)); }

template<class Test>
static TownPommManager::Pomms Those(const TownPommManager::Pomms& all, Test test) {
    TownPommManager::Pomms found;
    std::ranges::copy_if(all, std::back_inserter(found), test);
    return found;
}

template<class Test>
static Ref<TownPomm> First(const TownPommManager::Pomms& all, Test test) {
    const auto found = std::ranges::find_if(all, test);
    // Null when nobody matches; among several, the one who came first.
    return found == all.end() ? nullptr : *found;
}

Ref<TownPomm> TownPommManager::GetPommById(int charaId) const {
    return First(pommList, [=](const auto& pomm) { return pomm->CharaId() == charaId; });
}

Ref<TownPomm> TownPommManager::GetPommByIdAndType(int charaId, TownPomm::PommType type) const {
    return First(pommList, [=](const auto& pomm) { return pomm->CharaId() == charaId && pomm->pommType() == type; });
}

TownPommManager::Pomms TownPommManager::GetPommsByTypes(const std::vector<TownPomm::PommType>& types) const {
    return Those(pommList, [&](const auto& pomm) { return std::ranges::count(types, pomm->pommType()) > 0; });
}

TownPommManager::Pomms TownPommManager::GetPommsByState(TownPommState state) const {
    return Those(pommList, [=](const auto& pomm) { return pomm->Controller().IsState(state); });
}

TownPommManager::Pomms TownPommManager::GetPommsByTypeAndState(TownPomm::PommType type, TownPommState state) const {
    return Those(GetPommsByType(type), [=](const auto& pomm) { return pomm->Controller().IsState(state); });
}

// ---- How they are seen

void TownPommManager::SetPommHide(Ref<TownPomm> ignorePomm) {
    // Runs over a copy, so the loop stays valid if the list changes meanwhile. With the default
    // null nobody is left out.
    for (const auto& pomm : Pomms(pommList))
        if (pomm != ignorePomm) pomm->Hide();
}

void TownPommManager::SetPommShow(Ref<TownPomm> ignorePomm) {
    for (const auto& pomm : Pomms(pommList))
        if (pomm != ignorePomm) pomm->Show();
}

Ref<GameObject> TownPommManager::CrownEffect(Net::CharaCrown crown) const {
    if (crown == Net::CharaCrown::GOLD) return maxStackCountEffectTemplate;
    if (crown == Net::CharaCrown::SILVER) return maxSkillLevelEffectTemplate;
    // Null for any other crown, and both templates are optional too, so a caller has to expect
    // null.
    return nullptr;
}

}
