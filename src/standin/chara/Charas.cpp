/*
 * Answers for the player's pomms as such: data about the kinds he asks for, the discounts that are
 * running, and the change of his partner. Such a change touches three records that have to agree,
 * namely the user's partner, the outings and the supports, and BecomePartner is where they are
 * brought in line. The favourite marks that come with the request are entered first.
 */
#include "model/account/UserTop.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaChange.h"
#include "model/chara/CharaTop.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/chara/Favorites.h"
#include "standin/chara/Outings.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

namespace Orbwell {

static void GiveCharas(const Net::CharaGetsRequest& request, Net::CharaGetsResponse& response) {
    Net::UserTopResponse all;
    StandIn::I().ReadFile("/api/user/top", all);
    response.CharaAppearances = all.CharaAppearances;
    for (std::size_t i = 0; i < all.Charas.size(); ++i) {
        const auto& wanted = request.CharaIds;
        // The answer keeps the order of the file. An id that is asked for twice comes once, and
        // one that the file doesn't have is left out.
        if (std::find(wanted.begin(), wanted.end(), all.Charas[i].Id) != wanted.end())
            response.Charas.Add(all.Charas.Share(i));
    }
}

static void TellNews(const Net::CharaTopRequest&, Net::CharaTopResponse& response) {
    for (const Net::Chara& chara : Catalogue::Charas())
        if (chara.StackPlusDiscountEndAt.ToUtc() > DateTime::UtcNow()) response.StackPlusDiscountCharas.Add(chara);
    response.UserCharaPlusTickets = ThePlayer().UserCharaPlusTickets;
}

void MarkFavorites(const Net::List<Net::CharaFavoriteStateApplier>& marks) {
    for (const Net::CharaFavoriteStateApplier& mark : marks)
        for (Net::UserChara& pomm : ThePlayer().UserCharas)
            if (mark.UserCharaId == pomm.Id) {
                pomm.IsFavorite = mark.IsFavorite;
                pomm.FavoriteAt = DateTime::FromUnixSeconds(mark.FavoriteAtTimestamp);
            }
}

// ---- The partner

// He comes home for it, and supports nobody but himself. The one before takes his place there, so whoever changes his
// partner for a stage, and changes him back, has lost no supports.
static void BecomePartner(Player& player, int charaId) {
    const int before = std::exchange(player.User->CharaId, charaId);
    Outings::I().End(charaId);
    // With partner 5 and supports 7 and 9, choosing 7 makes the supports 5 and 9, and choosing 5
    // again makes them 7 and 9. If the new partner supported nobody, nothing is replaced.
    std::ranges::replace(player.SupportCharaIds, charaId, before);
}

static void ChangeChara(const Net::CharaChangeRequest& request, Net::CharaChangeResponse& response) {
    Player& player = ThePlayer();
    MarkFavorites(request.CharaFavoriteStateAppliers);
    // An unknown id leaves the partner as he was, and the answer then tells the present state.
    for (const Net::UserChara& pomm : player.UserCharas)
        if (pomm.Id == request.UserCharaId) BecomePartner(player, pomm.CharaId);
    response.User = player.User;
    response.UserCharas = player.UserCharas;
}

static const StandIn::Scripts CHARAS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaGetsApi>(&GiveCharas);
    standIn.On<Net::CharaTopApi>(&TellNews);
    standIn.On<Net::CharaChangeApi>(&ChangeChara);
});

}
