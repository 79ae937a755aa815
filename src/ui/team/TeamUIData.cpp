/*
 * Fetches the look that a team's event names, keeps it with its bundle on the team, and hands out
 * the look of the team updated last, or a usual one.
 */
#include "ui/team/TeamUIData.h"
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "model/event/team/UserEventTeam.h"

namespace Orbwell {

Routine TeamUIData::LoadTeamUIAsset(Shared<Net::UserEventTeam> team) {
    if (!team->EventTeam || team->EventTeam->AssetName.empty()) co_return;
    const std::string name = team->EventTeam->AssetName;
    const auto bundle = co_await AssetBundleLoader::I()->LoadSync(name);
    const auto data = co_await AssetBundleLoader::I()->LoadSync<TeamUIData>(name);
    // Both or neither: a failed load leaves the team's fields as they were.
    if (!bundle || !data) co_return;
    team->own.uiBundle = bundle.value;
    team->own.TeamUIData = data.value;
}

void TeamUIData::UnloadTeamUIAsset(Net::UserEventTeam& team) {
    team.own.TeamUIData = nullptr;
    team.own.uiBundle = nullptr;
}

const TeamUIData& TeamUIData::Present() {
    // Outlives the call, since a reference to it is returned.
    static const TeamUIData USUAL;
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    return team && team->own.TeamUIData ? *team->own.TeamUIData : USUAL;
}

}
