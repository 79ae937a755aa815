#include "data/ServerDataManager.h"
#include "model/map/AttractionTop.h"
#include "model/map/OpeningDirection.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"

// By night the map has not only another sky, but also another tune. Each answer tells of all music that is chosen now,
// and ends what it doesn't tell of.
namespace Orbwell {

constexpr int MAP_BY_NIGHT = 2;

static void ChooseMusic(const auto&, auto& response) {
    if (ServerDataManager::IsNight())
        response.OverrideBgms.Add(
            {.BgmType = Net::BgmType::WorldMap, .BgmId = MAP_BY_NIGHT, .EndAt = DateTime::Now().AddHours(1)});
}

static const StandIn::Scripts NIGHT_MUSIC_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::AttractionTopApi>([](const auto& request, auto& response) { ChooseMusic(request, response); });
    standIn.Also<Net::StreetTopApi>([](const auto& request, auto& response) { ChooseMusic(request, response); });
});

}
