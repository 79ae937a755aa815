/*
 * Manages the places in which pomms support the partner, and the score that they add. The places
 * are a list of kinds at the player, in which FREE marks an empty one. Slots lets the list grow
 * with his progress, and the handlers change it through that function, so new places are there
 * before they are filled. Each answer carries the score as it is after the change.
 */
#include "standin/chara/Supports.h"
#include "model/account/GameProvision.h"
#include "model/chara/CharaSupport.h"
#include "model/edition/YbThemeScorePlus.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/edition/Handbook.h"
#include "standin/world/Player.h"

// The pomms that support the partner, one in each slot.
namespace Orbwell {

// Must never be the id of a kind, since Replace looks for free places by this value.
constexpr int FREE = -1;
constexpr int SCORE_FOR_EACH_POINT = 10;

// Some stages open a place each, and none closes again.
static Net::List<int>& Slots() {
    Net::GameExcelConfigResponse tables;
    StandIn::I().ReadFile(Net::GameExcelConfigApi().Path, tables);
    const auto open = std::ranges::count_if(tables.YbCharaSupport, [](const Net::YbCharaSupport& slot) {
        return slot.Condition1 <= ThePlayer().MaxStageId;
    });
    // With 7 and 9 in the list and 3 places open it becomes 7, 9, -1. Those who are in it keep
    // their places.
    Net::List<int>& slots = ThePlayer().SupportCharaIds;
    while (int(slots.size()) < open) slots.Add(FREE);
    return slots;
}

std::uint64_t ScoreOfSupports() {
    std::uint64_t score = 0;
    for (const int id : ThePlayer().SupportCharaIds)
        if (const Net::UserChara* pomm = ThePlayer().Owned(id))
            score += std::uint64_t(pomm->Score / SCORE_FOR_EACH_POINT + ThemeBonusFor(id).MainAssist);
    return score;
}

template<class Response>
static void TellSupports(Response& response) {
    response.YbUserCharaSupportLists = Slots();
    response.Score = ScoreOfSupports();
}

static Net::UserChara& Known(std::uint64_t userCharaId) {
    auto& pomms = ThePlayer().UserCharas;
    const auto pomm = std::ranges::find(pomms, userCharaId, &Net::UserChara::Id);
    if (pomm == pomms.end()) throw StandIn::Refusal{.message = "没有这只噗噗"};
    return *pomm;
}

static void Replace(int charaId, int by) {
    auto& slots = Slots();
    const auto slot = std::ranges::find(slots, charaId);
    if (slot == slots.end()) throw StandIn::Refusal{.message = "支援的噗噗已经变了"};
    *slot = by;
}

static void Join(const Net::CharaSupportJoinRequest& request, Net::CharaSupportJoinResponse& response) {
    // The ids in the requests are those of the player's own pomms, but the places hold kinds, so
    // Known translates them and refuses strangers.
    response.CharaId = Known(request.CharaIdIn).CharaId;
    // 0 means that nobody leaves. Whoever does leaves first, because his place may be the only one
    // for the newcomer.
    if (request.CharaIdOut != 0) Replace(Known(request.CharaIdOut).CharaId, FREE);
    Replace(FREE, response.CharaId);
    response.Score = ScoreOfSupports();
}

static void Leave(const Net::CharaSupportOutRequest& request, Net::CharaSupportOutResponse& response) {
    response.CharaId = Known(request.CharaId).CharaId;
    Replace(response.CharaId, FREE);
    response.Score = ScoreOfSupports();
}

// The strongest, but for the partner.
static void FillAll(const Net::CharaSupportOneKeyRequest&, Net::CharaSupportOneKeyResponse& response) {
    Player& player = ThePlayer();
    std::vector<std::pair<int, int>> others;
    for (const Net::UserChara& pomm : player.UserCharas)
        if (pomm.CharaId != player.User->CharaId) others.emplace_back(pomm.Score, pomm.CharaId);
    // Highest score first, and at equal scores the higher id of the kind. With 3 places and 2
    // others, the third becomes free.
    std::ranges::sort(others, std::greater());
    std::size_t next = 0;
    for (int& slot : Slots()) slot = next < others.size() ? others[next++].second : FREE;
    TellSupports(response);
}

static const StandIn::Scripts SUPPORTS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaSupportListApi>([](const auto&, auto& response) { TellSupports(response); });
    standIn.On<Net::CharaSupportJoinApi>(&Join);
    standIn.On<Net::CharaSupportOutApi>(&Leave);
    standIn.On<Net::CharaSupportOneKeyApi>(&FillAll);
});

}
