/*
 * Works out whose turn it is in the player's team, changes its members and tells which pomms can't
 * play. Members are found by character id, and a failed search gives -1, which the writing methods
 * ignore. Rests come in as one text through SetBreakTimeParam, are kept as text by character, and
 * become dates only in RestsUntil.
 */
#include "model/event/team/UserEventTeam.h"
#include <algorithm>
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Text.h"

namespace Orbwell::Net {

SERIALIZER(EventTeam, EventId, AssetName, MemberAmount)
SERIALIZER(EventTeamMember, CharaId, Status, AcquiredPoint, AddScore)
SERIALIZER(UserEventTeam, EventTeam, CurrentIndex, Members)

int UserEventTeam::CurrentIndexAddRetry() const {
    // Wraps round after the last member: with 3 members, index 2 and 2 retries, 4 % 3 gives 1. The
    // test for a size above 0 keeps the modulo from dividing by zero.
    return EventTeam && EventTeam->MemberAmount > 0 ? (RetryCount + CurrentIndex) % EventTeam->MemberAmount : 0;
}

// ---- Members

std::vector<int> UserEventTeam::CharaIds() const {
    std::vector<int> ids;
    for (const EventTeamMember& member : Members) ids.push_back(int(member.CharaId));
    return ids;
}

int UserEventTeam::CharaIndexInMember(std::uint32_t charaId) const {
    for (std::size_t i = 0; i < Members.size(); ++i)
        if (Members[i].CharaId == charaId) return int(i);
    return -1;
}

Shared<EventTeamMember> UserEventTeam::GetMember(std::uint32_t charaId) const {
    const int index = CharaIndexInMember(charaId);
    // The test must come before the cast, which would turn -1 into a huge index.
    return index < 0 ? nullptr : Members.Share(std::size_t(index));
}

void UserEventTeam::UpdateMemberChara(int index, int charaId) {
    if (index >= 0 && std::size_t(index) < Members.size()) Members[std::size_t(index)].CharaId = std::uint32_t(charaId);
}

void UserEventTeam::PutMember(int index, int charaId) {
    if (index < 0 || std::size_t(index) >= Members.size()) return;
    // The old member must move first, while his id can still be read from the place. With 7, 8, 9,
    // putting 9 at index 0 writes 7 to index 2, then 9 to index 0. For a newcomer the search gives
    // -1, so this line does nothing and the old member leaves. Only ids move; status and points
    // stay with the place.
    UpdateMemberChara(CharaIndexInMember(std::uint32_t(charaId)), int(Members[std::size_t(index)].CharaId));
    UpdateMemberChara(index, charaId);
}

// ---- Pomms that can't play

bool UserEventTeam::IsCharaLocked(int charaId) const { return std::ranges::count(own.lockedCharaIds, charaId) > 0; }

void UserEventTeam::SetBreakTimeParam(std::string_view param) {
    // Each text replaces the whole map, so a pomm that it doesn't name has no rest any more.
    own.CharaBreakTime.clear();
    for (const std::string& entry : Engine::Split(param)) {
        const auto fields = Engine::Split(entry, ':');
        const auto charaId = fields.empty() ? std::nullopt : Engine::ReadNumber<std::uint32_t>(fields[0]);
        // Entries without a readable id or a second field are skipped; of two for the same id the
        // later wins.
        if (charaId && fields.size() > 1) own.CharaBreakTime[*charaId] = fields[1];
    }
}

std::string UserEventTeam::GetCharaBreakTime(std::uint32_t charaId) const {
    const auto found = own.CharaBreakTime.find(charaId);
    return found == own.CharaBreakTime.end() ? "" : found->second;
}

std::optional<DateTime> UserEventTeam::RestsUntil(int charaId) const {
    const std::string end = GetCharaBreakTime(std::uint32_t(charaId));
    if (end.empty()) return {};
    const DateTime date = TimeManager::StringToDateTime(end);
    // A rest that ends in this very moment is already over.
    return date > GlobalDataManager::I()->Now() ? std::optional(date) : std::nullopt;
}

}
