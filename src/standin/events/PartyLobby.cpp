/*
 * Plays the lobby in which a party of four gathers, with the others drawn from the roster. It has
 * no clock of its own: Do lets time pass with each request, and at most one thing happens there
 * then. Info is the open lobby and Played the last one taken to the stage; GoToStage moves the
 * first into the second. Open starts a lobby afresh, Expected holds those who are to come next,
 * and Seat fills a free seat and, with the last one, sets the mission and the start.
 */
#include "standin/events/PartyLobby.h"
#include "model/event/party/EventLobbyActionApi.h"
#include "model/event/party/PartyEventFriend.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/User.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

namespace Orbwell {

constexpr std::size_t SEATS = 4;
constexpr double SECONDS_A_HAPPENING = 3;         // two things that happen
constexpr int COUNT_DOWN = 20;                    // from the last one's coming to the stage
constexpr double LATE = 60;                       // then all others have begun without him
// Friend 12 has lobby 70,000,000,012, and Enter gets the 12 back by subtracting. The player's own
// lobbies begin 100,000 higher: party 5 has 70,000,100,005.
constexpr std::int64_t LOBBIES = 70'000'000'000;  // a friend's has his id behind this
constexpr int HOSTS[] = {2, 0, 6};                // whose turn it is to have one, before the first stage
constexpr int IS_DISSOLVED = 103;

// What the missions are is in content/server/records/party_missions.json.
struct PartyMissions : Net::Model<PartyMissions> {
    Net::List<Net::PartyEventMission> Missions;
};
SERIALIZER(PartyMissions, Missions)
SERIALIZER(PartyLobby, Info, Played, Expected, NextAt, Happenings, Parties, Stages, Invited, HasSeenInvitations)

// ---- Members

static Net::PartyEventUser ThePlayerHimself(bool isOwner) {
    const Net::User& user = *ThePlayer().User;
    Net::PartyEventUser self;
    self.UserId = user.Id;
    self.Name = user.Name;
    self.CharaId = user.CharaId;
    self.IsOwner = isOwner;
    return self;
}

static Net::PartyEventUser MemberOf(int userId, bool isOwner = false) {
    Net::PartyEventUser member;
    const OtherPlayer* other = Roster::I().Find(userId);
    // The member returned here has no id, which the lobby takes for a free seat.
    if (!other) return member;
    member.UserId = userId;
    member.Name = other->Who->Name;
    member.CharaId = other->Who->CharaId;
    member.IsOwner = isOwner;
    member.IsFriend = other->IsFriend();
    member.IsBestFriend = other->IsFriend() && other->Who->IsBestFriend;
    return member;
}

// The entry is shared, so writing through it changes the lobby itself. With id 0 it finds the
// first free seat.
static Shared<Net::PartyEventUser> SeatOf(const Net::PartyLobbyInfo& lobby, int userId) {
    for (std::size_t seat = 0; seat < lobby.PartyEventUsers.size(); ++seat)
        if (lobby.PartyEventUsers[seat].UserId == userId) return lobby.PartyEventUsers.Share(seat);
    return nullptr;
}

// The player may take another pomm along until the stage begins.
static void UpdatePartner(Net::PartyLobbyInfo& lobby) {
    if (const auto self = SeatOf(lobby, ThePlayer().User->Id)) self->CharaId = ThePlayer().User->CharaId;
}

bool PartyLobby::IsFull() const { return Info && !SeatOf(*Info, 0); }

// ---- What the player does

void PartyLobby::Open(std::int64_t id, Net::LobbyType type, Net::List<Net::PartyEventUser> members) {
    // Raised first because the lobby's id contains it. The mission, the order of guests and the
    // dropping out depend on it too.
    ++Parties;
    Happenings = 0;
    Expected = {};
    Invited = {};
    NextAt = DateTime::UtcNow() + TimeSpan::FromSeconds(SECONDS_A_HAPPENING);
    Info = std::make_shared<Net::PartyLobbyInfo>();
    Info->LobbyId = id > 0 ? id : LOBBIES + 100'000 + Parties;
    Info->LobbyType = type;
    Info->Token = "lobby";
    while (members.size() < SEATS) members.Add(Net::PartyEventUser());
    Info->PartyEventUsers = members;
}

void PartyLobby::EnterThatOf(int friendId) {
    if (IsGone(friendId) || !Roster::I().IsFriend(friendId))
        throw StandIn::Refusal{
            .type = Net::ExceptionType::Custom, .message = "这个派对已经解散啦", .code = IS_DISSOLVED};
    // The friend sits first and the player third. The seat between them is filled at once below,
    // and the fourth is left for a later happening.
    Open(LOBBIES + friendId, Net::LobbyType::FriendMatching,
         {MemberOf(friendId, true), Net::PartyEventUser(), ThePlayerHimself(false)});
    Seat(NextToCome());
}

// In his old seat. The others come back one after the other.
void PartyLobby::Return(std::int64_t lobbyId) {
    if (!Played || Played->LobbyId != lobbyId)
        throw StandIn::Refusal{.type = Net::ExceptionType::Custom, .message = "大家已经散场啦", .code = IS_DISSOLVED};
    const auto before = Played->PartyEventUsers;
    // Open clears Expected, so the others are added after it. They come in the order of their old
    // seats and take the first free one: with the player in seat 1 they fill 0, 2 and 3 again.
    Open(lobbyId, Played->LobbyType, {});
    for (std::size_t seat = 0; seat < before.size(); ++seat)
        if (before[seat].UserId == ThePlayer().User->Id)
            Info->PartyEventUsers[seat] = ThePlayerHimself(before[seat].IsOwner);
        else Expected.Add(before[seat].UserId);
}

void PartyLobby::Do(const Net::EventLobbyActionRequest& request) {
    using enum Net::LobbyActionType;
    // Comes before the check for a lobby, since it may close one whose stage has long begun.
    PassTime();
    const bool needsLobby = request.ActionType == Fetch || request.ActionType == Invite || request.ActionType == Switch;
    if (needsLobby && !Info)
        throw StandIn::Refusal{.type = Net::ExceptionType::Custom, .message = "派对已经解散啦", .code = IS_GONE};
    switch (request.ActionType) {
        case Create:
            Open(0, request.LobbyType, {ThePlayerHimself(true)});
            if (request.LobbyType == Net::LobbyType::FriendMatching) InviteAll();
            return;
        case Search:
            return Open(0, Net::LobbyType::RandomMatching, {MemberOf(NextToCome(), true), ThePlayerHimself(false)});
        case Enter: return EnterThatOf(int(request.LobbyId - LOBBIES));
        case Retry: return Return(request.LobbyId);
        // Played stays, so Retry can still bring the last party together again.
        case Leave: Info = nullptr; return;
        case Switch:
            Info->LobbyType = request.LobbyType;
            if (request.LobbyType == Net::LobbyType::FriendMatching) InviteAll();
            return;
        case Invite: Info->LobbyType = request.LobbyType; return InviteThose(request.TargetUserIds);
        default: break;
    }
}

// ---- Friends

// Friends alone never fill it.
void PartyLobby::InviteThose(const Net::List<int>& userIds) {
    for (const int userId : userIds) {
        Invited.Add(userId);
        // Seated and expected together stop at three. For a player alone with nobody expected, the
        // first two friends are going to come, and the others are just noted as invited.
        const bool hasRoom = std::size_t(Info->UserCount()) + Expected.size() < SEATS - 1;
        if (hasRoom && !SeatOf(*Info, userId)) Expected.Add(userId);
    }
}

void PartyLobby::InviteAll() {
    Net::List<int> all;
    for (const Net::Friend& each : Roster::I().Friends()) all.Add(each.UserId);
    InviteThose(all);
}

Net::List<Net::PartyEventFriend> PartyLobby::Invitable() const {
    Net::List<Net::PartyEventFriend> entries;
    const auto friends = Roster::I().Friends();
    for (std::size_t i = 0; i < friends.size(); ++i) {
        Net::PartyEventFriend entry;
        entry.Friend = friends.Share(i);
        // Invited outlives a closed lobby, so it counts only while one is open.
        const bool isInvited = Info && std::ranges::count(Invited, friends[i].UserId) > 0;
        if (isInvited) entry.PartyInvitationStatus = Net::InvitationStatus::Waiting;
        entries.Add(entry);
    }
    return entries;
}

Net::List<Net::Friend> PartyLobby::Hosts() const {
    Net::List<Net::Friend> hosts;
    for (const int turn : HOSTS)
        if (const auto who = Roster::I().InTurn(Stages + turn);
            who && !std::ranges::count(hosts, who->UserId, &Net::Friend::UserId))
            hosts.Add(who);
    return hosts;
}

// Of several lobbies there is one no more when the player comes, nor when he looks again.
bool PartyLobby::IsGone(int friendId) const {
    const auto hosts = Hosts();
    // It is the first host, and only where there is a second, so the list doesn't become empty
    // through this.
    return hosts.size() > 1 && hosts[0].UserId == friendId;
}

Net::List<Net::PartyEventFriend> PartyLobby::Invitations() const {
    Net::List<Net::PartyEventFriend> entries;
    for (const auto& host : SharesOf(Hosts())) {
        if (HasSeenInvitations && IsGone(host->UserId)) continue;
        Net::PartyEventFriend entry;
        entry.Friend = host;
        entry.PartyLobbyInfo = std::make_shared<Net::PartyLobbyInfo>();
        entry.PartyLobbyInfo->LobbyId = LOBBIES + host->UserId;
        entry.PartyLobbyInfo->LobbyType = Net::LobbyType::FriendMatching;
        entry.PartyLobbyInfo->PartyEventUsers = {MemberOf(host->UserId, true)};
        entries.Add(entry);
    }
    return entries;
}

// ---- What happens there meanwhile

void PartyLobby::PassTime() {
    if (!Info) return;
    UpdatePartner(*Info);
    const DateTime now = DateTime::UtcNow();
    if (IsFull()) {
        // The start is 20 seconds after the last seat was filled, so the lobby closes 80 seconds
        // after that, at the next request.
        if (now > Info->GameStartAt.ToUtc() + TimeSpan::FromSeconds(LATE)) Info = nullptr;
        return;
    }
    if (now < NextAt.ToUtc()) return;
    // Counted from now and not from the old time, so after a long break one thing happens and not
    // several in a row.
    NextAt = now + TimeSpan::FromSeconds(SECONDS_A_HAPPENING);
    Happen();
}

// Among strangers somebody takes another pomm, and then thinks better of it.
void PartyLobby::Happen() {
    const bool isAmongStrangers = Info->LobbyType == Net::LobbyType::RandomMatching && Expected.empty();
    // Among strangers the numbers run on: at 0 somebody comes, at 1 the last of the others changes
    // his pomm, at 2 he leaves, and from 3 on seats are filled. Elsewhere the number stays 0, and
    // people just come.
    const int number = isAmongStrangers ? Happenings++ : 0;
    Shared<Net::PartyEventUser> last;
    for (std::size_t seat = 0; seat < SEATS; ++seat)
        if (const auto& user = Info->PartyEventUsers[seat]; user.UserId != 0 && user.UserId != ThePlayer().User->Id)
            last = Info->PartyEventUsers.Share(seat);
    if (number == 1 && last) last->CharaId = last->CharaId == 1004 ? 1003 : 1004;
    else if (number == 2 && last) *last = Net::PartyEventUser();
    else Seat(NextToCome());
}

// Friends and strangers in turn, others in each party. Nobody comes uninvited to a lobby that the player keeps for
// friends.
int PartyLobby::NextToCome() {
    if (!Expected.empty()) {
        const int next = Expected[0];
        // Takes out all entries with this id, so a friend who was invited twice comes once.
        Expected.RemoveIf([&](int id) { return id == next; });
        return next;
    }
    const auto self = Info ? SeatOf(*Info, ThePlayer().User->Id) : nullptr;
    // Seat takes 0 for nobody and leaves the lobby as it is.
    if (self && self->IsOwner && Info->IsFriendMatchLobby()) return 0;
    const auto& all = Roster::I().Players;
    const bool wantsFriend = (Happenings + Parties) % 2 == 0;
    // The first round looks for the wanted kind, the second for anybody who isn't seated yet. Both
    // begin at a place that moves with Parties: of 8 players, party 5 starts at index 5 and goes
    // round.
    for (const bool mayBeAnybody : {false, true})
        for (std::size_t i = 0; i < all.size(); ++i) {
            const OtherPlayer& other = all[(i + std::size_t(Parties)) % all.size()];
            if ((mayBeAnybody || other.IsFriend() == wantsFriend) && !(Info && SeatOf(*Info, other.Who->UserId)))
                return other.Who->UserId;
        }
    return 0;
}

void PartyLobby::Seat(int userId) {
    const auto free = SeatOf(*Info, 0);
    if (!free || userId == 0) return;
    *free = MemberOf(userId);
    if (!IsFull()) return;
    PartyMissions sheet;
    StandIn::I().ReadFile("/records/party_missions", sheet);
    // Open has raised Parties, so the first party gets index 0. With five missions, party 6 gets
    // the first one again.
    Info->PartyEventMission = sheet.Missions.Share(std::size_t(Parties - 1) % sheet.Missions.size());
    Info->GameStartAt = DateTime::UtcNow() + TimeSpan::FromSeconds(COUNT_DOWN);
    Info->GameStartWaitTime = COUNT_DOWN;
}

// ---- The stage

const Net::PartyLobbyInfo& PartyLobby::GoToStage() {
    // A lobby with free seats is given up for a new one. It has to be a random one: in the
    // player's own lobby for friends NextToCome would return 0, and the loop below wouldn't end.
    // For the same reason the roster must have at least three players.
    if (!IsFull()) Open(0, Net::LobbyType::RandomMatching, {ThePlayerHimself(true)});
    while (!IsFull()) Seat(NextToCome());
    UpdatePartner(*Info);
    ++Stages;
    // Stages has just gone up, so Hosts gives those of the new turn. The push goes out if the
    // player had looked at the old invitations, and clearing the flag lets his next look show the
    // full list.
    if (std::exchange(HasSeenInvitations, false) && !Hosts().empty()) SendPush(PushTopic::PartyInvitation);
    Played = std::exchange(Info, nullptr);
    return *Played;
}

}
