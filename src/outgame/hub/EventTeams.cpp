/*
 * Sends changed event teams to the server, and remembers a team and favourite marks for later
 * comparison. SendTeam and both forms of UpdateTeam end in RequestEventTeamUpdate, which builds
 * the request, adds the logged marks and stores the team that comes back. SendTeam adds an undo
 * for a refused change. Separately, KeepCurrentTeamPomm takes a snapshot of the members that
 * IsMatchCharaIdOnMember compares with the present team.
 */
#include "outgame/hub/EventTeams.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/UserChara.h"
#include "model/stage/Stage.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// May be null for either kind of id, so callers check the result.
static Shared<Net::UserEventTeam> TeamOf(std::uint32_t eventId) {
    return eventId == 0 ? Data<UserTeamData>().GetLastUpdateTeam() : Data<UserTeamData>().Get(eventId);
}

// Only as many as the event lets play.
static std::optional<std::vector<int>> PlayersOf(std::uint32_t eventId) {
    const auto team = TeamOf(eventId);
    if (!team || !team->EventTeam) return {};
    std::vector<int> ids = team->CharaIds();
    // With five ids and a MemberAmount of three, the first three remain; a shorter team is not
    // filled up.
    ids.resize(std::min<std::size_t>(ids.size(), team->EventTeam->MemberAmount));
    return ids;
}

// ---- Sending a team

void EventTeams::SendTeam(Shared<Net::UserEventTeam> team, std::vector<int> before, OnUpdated onTaken) {
    const Ref<OutGameUI> hub = OutGameUI::I();
    // Both actions below hold copies of what they capture. The shared flag is how the one that
    // runs at the end learns that an answer was accepted.
    const auto isTaken = std::make_shared<bool>(false);
    const auto onAnswer = [=](Net::EventTeamUpdateResponse& response) {
        *isTaken = true;
        onTaken(response);
    };
    // Runs after success and failure alike, and counts on the success action having run first.
    // Without an accepted answer it writes the old members back slot by slot and then tells the
    // listeners, so that they redraw the restored team.
    const auto onEnd = [=] {
        if (*isTaken) return;
        for (int i = 0; i < int(before.size()); ++i) team->UpdateMemberChara(i, before[std::size_t(i)]);
        hub->InvokeUpdateTeamPommEvent();
    };
    UpdateTeam(int(team->GetKey()), onAnswer, {hub.Get(), onEnd});
}

// If no team is found, neither onSuccess nor onComplete is called.
void EventTeams::UpdateTeam(int eventId, OnUpdated onSuccess, Action<> onComplete) {
    if (const auto team = TeamOf(eventId))
        UpdateTeam(team->CharaIds(), eventId, std::move(onSuccess), std::move(onComplete));
}

void EventTeams::UpdateTeam(std::vector<int> charaIds, int eventId, OnUpdated onSuccess, Action<> onComplete) {
    // The request needs the event's real id, so 0 is replaced by the key of the team saved last.
    if (eventId == 0) {
        const auto team = TeamOf(0);
        if (!team) return;
        eventId = int(team->GetKey());
    }
    RequestEventTeamUpdate(std::move(charaIds), eventId, std::move(onSuccess), std::move(onComplete));
}

void EventTeams::UpdateTeamPomm(int index, int charaId, int eventId) {
    const auto team = TeamOf(0);
    if (!team) return;
    // Changed in a copy; the stored team follows only when the server's answer comes in. An index
    // outside the team makes at() throw.
    std::vector<int> ids = team->CharaIds();
    ids.at(index) = charaId;
    UpdateTeam(std::move(ids), eventId);
}

void EventTeams::RequestEventTeamUpdate(std::vector<int> charaIds, int eventId, OnUpdated onSuccess,
                                        Action<> onComplete) {
    Net::EventTeamUpdateApi api;
    api.Param.EventId = eventId;
    for (const int id : charaIds) api.Param.CharaIds.Add(id);
    api.Param.CharaFavoriteStateAppliers = GetFavoriteStateChangeLog();

    const auto map = OutGameUI::ShownMap();
    // Only a map that is choosing a stage has a screen to tell. Otherwise this is null, and the
    // request goes out without a StageId.
    const Ref<UIMapStageSelect> screen =
        map && map->State() == MapState::STAGE_SELECT ? map->MapStageSelect() : nullptr;
    if (screen) {
        api.Param.StageId = screen->NowStage()->Id;
        screen->DestroyEventPickUpCharaEffect();
    }
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add([=](Net::EventTeamUpdateResponse& response) {
        // Stored before onSuccess is called, so that the caller already finds the new team in the
        // data.
        Data<UserTeamData>().UpdateTeam(response.UserEventTeam);
        onSuccess(response);
        if (screen) screen->UpdateTeamEventBonusEffect(false);
    });
    // The outcome is dropped: onComplete learns that the request is over, not how it went.
    api.onEnd.Add([onComplete](Outcome) { onComplete(); });
    Net::NetworkManager::I()->Request(api);
}

// ---- Whether it has changed

void EventTeams::KeepCurrentTeamPomm(std::uint32_t eventId) { cachedTeamCharaId = PlayersOf(eventId); }

bool EventTeams::IsMatchCharaIdOnMember(std::uint32_t eventId) const {
    const auto ids = PlayersOf(eventId);
    // Order counts, and the snapshot may be longer than the team. A snapshot of 3, 5, 8 matches a
    // team of 3, 5, but neither 5, 3 nor 3, 5, 8, 9. Without a snapshot or a team the answer is
    // false.
    return ids && cachedTeamCharaId && cachedTeamCharaId->size() >= ids->size() &&
           std::equal(ids->begin(), ids->end(), cachedTeamCharaId->begin());
}

bool EventTeams::HasCharaIdOnMember(int charaId, std::uint32_t eventId) const {
    const auto ids = PlayersOf(eventId);
    return charaId >= 0 && ids && std::ranges::count(*ids, charaId) > 0;
}

// ---- Favourite marks

void EventTeams::AddFavoriteStateChangeLog(const Net::UserChara& chara, const Net::CharaFavoriteStateApplier& state) {
    favoriteStateChangeLogDict[chara.Id] = state;
}

Net::List<Net::CharaFavoriteStateApplier> EventTeams::GetFavoriteStateChangeLog() const {
    Net::List<Net::CharaFavoriteStateApplier> log{std::initializer_list<Net::CharaFavoriteStateApplier>()};
    for (const auto& [id, state] : favoriteStateChangeLogDict)
        log.Add(std::make_shared<Net::CharaFavoriteStateApplier>(state));
    return log;
}

std::optional<Net::CharaFavoriteStateApplier> EventTeams::GetCharaFavoriteState(std::uint64_t userCharaId) const {
    const auto found = favoriteStateChangeLogDict.find(userCharaId);
    return found == favoriteStateChangeLogDict.end() ? std::nullopt : std::optional(found->second);
}

}
