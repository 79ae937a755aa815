#pragma once
#include "engine/object/Ref.h"
#include "net/Model.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

class TeamUIData;

}

namespace Orbwell::Net {

struct EventTeamMember;

// What the server says of a team of pomms that plays an event in turns.
struct EventTeam : Model<EventTeam> {
    std::uint32_t EventId = 0;
    std::string AssetName;
    std::uint8_t MemberAmount = 0;
};

ENUM(EventTeamStatus, std::uint8_t, Idling, Playing, OnBreak)

struct EventTeamMember : Model<EventTeamMember> {
    std::uint32_t CharaId = 0;
    EventTeamStatus Status{};
    std::uint32_t AcquiredPoint = 0;
    std::uint32_t AddScore = 0;

    bool IsBreaking() const { return Status == EventTeamStatus::OnBreak; }
};

// The player's team of an event.
struct UserEventTeam : Model<UserEventTeam> {
    Shared<Net::EventTeam> EventTeam;
    std::uint8_t CurrentIndex = 0;
    List<EventTeamMember> Members;

    // What only the game knows. It stays when the server sends the team anew.
    struct Own {
        Engine::Ref<Orbwell::TeamUIData> TeamUIData;  // its texts and pictures, while a screen shows it
        Shared<Zelkor::AssetBundles::Holder> uiBundle;
        std::map<std::uint32_t, std::string> CharaBreakTime;  // until when, by character
        int ResetIntervalPrice = 0;
        List<int> lockedCharaIds;
    };
    Own own;

    int RetryCount = 0;  // turns that have been played since the server sent the team

    // ---- Whose turn it is, with those counted that have been played since the server said so

    int CurrentIndexAddRetry() const;
    void AddRetryCount(bool retried) { RetryCount = retried ? RetryCount + 1 : 1; }
    bool IsFinalMember() const { return EventTeam && CurrentIndexAddRetry() == EventTeam->MemberAmount - 1; }

    // ---- Its members. -1 or nothing for a pomm that isn't one

    std::vector<int> CharaIds() const;
    int CharaIndexInMember(std::uint32_t charaId) const;
    Shared<EventTeamMember> GetMember(std::uint32_t charaId) const;
    void UpdateMemberChara(int index, int charaId);

    // One that is a member already changes places with the one that was there.
    void PutMember(int index, int charaId);

    // ---- Pomms that can't play

    bool IsCharaLocked(int charaId) const;
    void SetBreakTimeParam(std::string_view param);              // "7:1700000000,8:..." in Unix seconds
    std::string GetCharaBreakTime(std::uint32_t charaId) const;  // empty for one that has no rest
    std::optional<DateTime> RestsUntil(int charaId) const;       // nothing, when it can play again

    std::uint32_t GetKey() const { return EventTeam ? EventTeam->EventId : 0; }
};

}
