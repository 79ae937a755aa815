#pragma once
#include "core/Game.h"
#include "model/chara/CharaChange.h"

namespace Orbwell {

namespace Net {
struct EventTeamUpdateResponse;
struct UserChara;
struct UserEventTeam;
}

// What the out-game remembers about the player's pomms between screens: the team of an event as it was, and favourite
// marks that the server hasn't heard of. An event id of 0 means the team that was saved last.
class EventTeams {
public:
    using OnUpdated = Action<Net::EventTeamUpdateResponse&>;

    // ---- Sending a team. Nothing is sent for one that isn't there

    // One that the player has changed, and sees so already. Where the server refuses, it has those of before again.
    void SendTeam(Shared<Net::UserEventTeam> team, std::vector<int> before, OnUpdated onTaken = {});

    void UpdateTeam(int eventId, OnUpdated onSuccess = {}, Action<> onComplete = {});
    void UpdateTeam(std::vector<int> charaIds, int eventId, OnUpdated onSuccess = {}, Action<> onComplete = {});
    void RequestEventTeamUpdate(std::vector<int> charaIds, int eventId, OnUpdated onSuccess, Action<> onComplete);

    // ---- Whether it has changed

    void KeepCurrentTeamPomm(std::uint32_t eventId = 0);
    bool IsMatchCharaIdOnMember(std::uint32_t eventId = 0) const;

    Event<> onUpdateTeamPomm;
    void InvokeUpdateTeamPommEvent() { onUpdateTeamPomm(); }

    // ---- Favourite marks, the latest for each pomm. They go along with the next change of partner or team

    void AddFavoriteStateChangeLog(const Net::UserChara& chara, const Net::CharaFavoriteStateApplier& state);
    Net::List<Net::CharaFavoriteStateApplier> GetFavoriteStateChangeLog() const;
    bool IsEmptyFavoriteStateChangeLog() const { return favoriteStateChangeLogDict.empty(); }
    std::optional<Net::CharaFavoriteStateApplier> GetCharaFavoriteState(std::uint64_t userCharaId) const;
    void ClearFavoriteStateChangeLog() { favoriteStateChangeLogDict.clear(); }

    // ---- Only other editions call these

    void UpdateTeamPomm(int index, int charaId, int eventId = 0);
    bool HasCharaIdOnMember(int charaId, std::uint32_t eventId = 0) const;

private:
    std::optional<std::vector<int>> cachedTeamCharaId;
    std::map<std::uint64_t, Net::CharaFavoriteStateApplier> favoriteStateChangeLogDict;
};

}
