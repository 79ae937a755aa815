/*
 * Keeps the record of the one player's account and answers what the game asks of it: at the start,
 * on the terms, for the check of a token, for the saved lessons and for a move to another device.
 * The scripts share the kept record "account". A second one, "visitor", is written by the token
 * check and read by both logins, so the check has to come before a login if the account is to pass
 * to the new platform id. A migration number is issued, told while it lasts, and ended by the
 * login that uses it.
 */
#include "standin/account/Account.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/device/Crypto.h"
#include "model/account/AdvancedAccountMigrationNumber.h"
#include "model/account/GameProvision.h"
#include "model/account/TutorialDataSave.h"
#include "model/account/UserCheckToken.h"
#include "model/event/EventTutorialFlag.h"
#include "standin/StandIn.h"

namespace Orbwell {

using namespace Net;

constexpr int TOKEN_REFUSED = 4001;
constexpr int MIGRATION_DAYS = 30;

SERIALIZER(Account, PlatformId, Secret(Token), HasAgreedToTerms, AcceptedConfirmations, Tutorials, GameServiceId,
           MigrationNumber, MigrationExpireAt, Secret(MigrationPassword))

Account& Account::I() { return StandIn::I().Kept<Account>("account"); }

// The new token replaces the former one at once. What it returns is a reference to the field
// itself, so a caller that needs this token later must copy it.
const std::string& Account::Open(const std::string& platformId) {
    PlatformId = platformId;
    return Token = Utility::GenerateRandomString();
}

// A missing password counts as an empty one, so both give the same hash. Issuing a number and
// logging in by it must both go through here, or the hashes would never match.
std::string HashOfPassword(const std::optional<std::string>& password) {
    const std::string text = password.value_or("");
    return Sha256({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

// ---- The start

// Of what its file wants agreed to, that which hasn't been.
static void Provision(const GameProvisionRequest&, GameProvisionResponse& response) {
    const Account& account = Account::I();
    response.Hash = AssetBundleLoader::I()->OwnManifestHash();
    // The response already holds what the file says, and this can only turn true into false: terms
    // that the file calls updated stay so until the player has agreed, and a false in the file
    // remains false.
    response.IsTermsUpdated &= !account.HasAgreedToTerms;
    // The exchange empties the response's list and walks through the old one, so that adding
    // doesn't disturb the loop. With documents 1, 2 and 3 in the file and 2 accepted, 1 and 3
    // remain, in that order.
    for (const ForceConfirmDialog& document : std::exchange(response.ForceConfirmDialogs, {}))
        if (std::ranges::count(account.AcceptedConfirmations, document.Id) == 0)
            response.ForceConfirmDialogs.Add(document);
}

static void Accept(const GameAcceptForceConfirmRequest& request, GameAcceptForceConfirmResponse& response) {
    // An id that comes twice changes nothing for Provision, which only asks whether it occurs at
    // all.
    Account::I().AcceptedConfirmations.Add(request.ForceConfirmId);
    response.IsConfirmed = true;
}

// Who has logged in at the publisher, also one whom the game doesn't know yet.
struct Visitor : Model<Visitor> {
    static Visitor& I() { return StandIn::I().Kept<Visitor>("visitor"); }

    std::string PlatformId;
};
SERIALIZER(Visitor, PlatformId)

// There is no publisher to ask, so any token of his will do.
static void CheckToken(const UserCheckTokenRequest& request, UserCheckTokenResponse& response) {
    const bool isValid = !request.Token.value_or("").empty();
    // A refused token leaves the earlier visitor as he was. A missing user id is kept as an empty
    // one, which LetIn takes for no visitor.
    if (isValid) Visitor::I().PlatformId = request.UserId.value_or("");
    response.Code = isValid ? UserCheckTokenResponse::ACCEPTED : TOKEN_REFUSED;
    // Only the account's own platform id gets the game's token. Another visitor is accepted too,
    // but with an empty token, until a login has made the account his.
    response.GameToken = isValid && request.UserId == Account::I().PlatformId ? Account::I().Token : "";
}

static void RestoreTutorials(const TutorialDataRestoreRequest&, TutorialDataRestoreResponse& response) {
    // Without saved lessons the answer stays as its file has it.
    if (!Account::I().Tutorials) return;
    response.List = Account::I().Tutorials->List;
    response.EventList = Account::I().Tutorials->EventList;
}

// ---- To another device

static bool HasMigrationNumber() { return DateTime::UtcNow() < Account::I().MigrationExpireAt.ToUtc(); }

static void TellNumber(const AdvancedAccountMigrationNumberRequest&, AdvancedAccountMigrationNumberResponse& response) {
    // The expiry alone decides whether there is a number. It is the Unix epoch before the first
    // issue and again after use, so both cases end here.
    if (!HasMigrationNumber()) return;
    response.MigrationNumber = Account::I().MigrationNumber;
    response.ExpireAt = Account::I().MigrationExpireAt;
}

static void IssueNumber(const AdvancedAccountCreateMigrationNumberRequest& request,
                        AdvancedAccountMigrationNumberResponse& response) {
    // Checked before anything changes, so an earlier number stays in force when the two passwords
    // differ.
    if (request.Password != request.ConfirmPassword) throw StandIn::Refusal{.message = "两次输入的密码不一样"};
    Random random = Utility::NewRandom();
    Account& account = Account::I();
    // Two random halves make one number: 123456 and 789 give 123456000789. The first half starts
    // at 1, so the result is at least 1,000,000 and can't be the 0 of a fresh account. The cast
    // must come before the multiplication, which would overflow an int.
    account.MigrationNumber = std::int64_t(random.Range(1, 1'000'000)) * 1'000'000 + random.Range(0, 1'000'000);
    // Number, expiry and password hash are replaced together, so a number issued earlier no longer
    // lets anybody in.
    account.MigrationExpireAt = DateTime::UtcNow().AddDays(MIGRATION_DAYS);
    account.MigrationPassword = HashOfPassword(request.Password);
    // Last, because it reads the number and its expiry back from the record.
    TellNumber({}, response);
}

// It is this phone's from then on, or the next start would know nobody.
static DateTime LetIn(bool isHe) {
    // Callers join all their conditions into this one flag. The throw also ends the caller, so
    // nothing after LetIn is done for a refused login.
    if (!isHe) throw StandIn::Refusal{.message = "没有找到这个账号，\n请确认输入的内容"};
    // The account takes over the visitor's platform id but keeps its token. The next token check
    // with that id then finds a match and hands the token out.
    if (const std::string& visitor = Visitor::I().PlatformId; !visitor.empty()) Account::I().PlatformId = visitor;
    StandIn::I().headers.emplace_back("authorization", Account::I().Token);
    return DateTime::UtcNow();
}

static void LogInByNumber(const AdvancedAccountLoginByMigrationNumberRequest& request,
                          AdvancedAccountLoginByMigrationNumberResponse& response) {
    Account& account = Account::I();
    // The number, its expiry and the password must all fit. As LetIn throws otherwise, a failed
    // try doesn't reach the line that ends the number, and it can be tried again.
    response.ServerTime = LetIn(HasMigrationNumber() && request.MigrationNumber == account.MigrationNumber &&
                                HashOfPassword(request.Password) == account.MigrationPassword);
    account.MigrationExpireAt = DateTime::UNIX_EPOCH;  // it serves once
}

static void LogInByPlatform(const AdvancedAccountLoginRequest& request, AdvancedAccountLoginResponse& response) {
    // The id is empty until one has been registered. Without the first test, a request with an
    // empty id would match such an account.
    response.ServerTime =
        LetIn(!Account::I().GameServiceId.empty() && request.GameServiceId == Account::I().GameServiceId);
}

static const StandIn::Scripts ACCOUNT_SCRIPTS([](StandIn& standIn) {
    standIn.On<GameProvisionApi>(&Provision);
    standIn.On<UserAgreeTermsApi>([](auto&, auto&) { Account::I().HasAgreedToTerms = true; });
    standIn.On<GameAcceptForceConfirmApi>(&Accept);
    standIn.On<UserCheckTokenApi>(&CheckToken);
    // The request is copied, since the account keeps it beyond this call. That the pointer is set
    // at all also matters: registration takes an account without it for a player who has had no
    // lesson.
    standIn.On<TutorialDataSaveApi>(
        [](auto& request, auto&) { Account::I().Tutorials = std::make_shared<TutorialDataSaveRequest>(request); });
    standIn.On<TutorialDataRestoreApi>(&RestoreTutorials);
    standIn.On<AdvancedAccountMigrationNumberApi>(&TellNumber);
    standIn.On<AdvancedAccountCreateMigrationNumberApi>(&IssueNumber);
    standIn.On<AdvancedAccountLoginByMigrationNumberApi>(&LogInByNumber);
    // Registering without an id stores an empty one, which turns login by platform off again.
    standIn.On<AdvancedAccountRegisterApi>(
        [](auto& request, auto&) { Account::I().GameServiceId = request.GameServiceId.value_or(""); });
    standIn.On<AdvancedAccountLoginApi>(&LogInByPlatform);
});

}
