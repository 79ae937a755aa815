/*
 * Gives tests a hub in which an event's team is loaded and ready. SetUp requests the team from the
 * server, stores the answer in the client's data, and then loads the look that belongs to it.
 * Team, Members and Stranger read that stored team and work only after SetUp has succeeded.
 */
#pragma once
#include "Screenshot.h"
#include "data/cache/UserCharaData.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "net/NetworkManager.h"
#include "outgame/hub/HubWorld.h"
#include "ui/team/TeamUIData.h"

// A player with a team for an event, as the event's own screen would have brought it.
class TeamWorld : public HubWorld {
protected:
    static constexpr int EVENT = 30001;

    void SetUp() override {
        Orbwell::MakeVeteran();
        HubWorld::SetUp();
        Orbwell::Net::EventTeamGetApi api;
        api.Param.EventId = EVENT;
        api.onSuccess.Add(
            [](Orbwell::Net::EventTeamGetResponse& response) { Orbwell::Data().UpdateTeam(response.UserEventTeam); });
        Orbwell::Net::NetworkManager::I()->Request(api);
        ASSERT_TRUE(Await([] { return bool(Orbwell::Data().GetLastUpdateTeam()); }));
        // Needs the team from the answer, so it can't start before the wait above is over.
        Hub().StartRoutine(Orbwell::TeamUIData::LoadTeamUIAsset(Orbwell::Data().GetLastUpdateTeam()));
        ASSERT_TRUE(Await([] { return bool(Team().own.TeamUIData); }));
        // The tests address places 0 to 2 directly.
        ASSERT_EQ(Team().Members.size(), 3u);
        Header().HideImmediate();
        Footer().HideImmediate();
    }

    static Orbwell::Net::UserEventTeam& Team() { return *Orbwell::Data().GetLastUpdateTeam(); }
    static std::vector<int> Members() {
        std::vector<int> ids;
        for (const auto& member : Team().Members) ids.push_back(int(member.CharaId));
        return ids;
    }
    // A pomm of the player that isn't a member.
    static int Stranger() {
        // Returns the first match, so the id stays the same until that pomm joins the team. The
        // result is 0 if everyone is a member.
        for (const auto& chara : Orbwell::Data().UserChara)
            if (Team().CharaIndexInMember(std::uint32_t(chara.CharaId)) < 0) return chara.CharaId;
        return 0;
    }
};
