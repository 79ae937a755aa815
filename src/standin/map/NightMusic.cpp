#include "data/ServerDataManager.h"
#include "model/map/AttractionTop.h"
#include "model/map/OpeningDirection.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"

// By night map and town have not only another sky, but also other music. Each answer tells all that is chosen now: the
// game forgets the rest.
namespace Orbwell {

constexpr int MAP_BY_NIGHT = 2, TOWN_BY_NIGHT = 101;

static Net::List<Net::Bgm> MusicOfTheHour() {
    if (!ServerDataManager::IsNight()) return nullptr;
    const DateTime soon = DateTime::Now().AddHours(1);
    return {{.BgmType = Net::BgmType::WorldMap, .BgmId = MAP_BY_NIGHT, .EndAt = soon},
            {.BgmType = Net::BgmType::TownDay, .BgmId = TOWN_BY_NIGHT, .EndAt = soon}};
}

static const StandIn::Scripts NIGHT_MUSIC_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::AttractionTopApi>([](const auto&, auto& response) { response.OverrideBgms = MusicOfTheHour(); });
    standIn.Also<Net::StreetTopApi>([](const auto&, auto& response) { response.OverrideBgms = MusicOfTheHour(); });
});

}
