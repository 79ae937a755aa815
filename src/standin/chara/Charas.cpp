#include "model/account/UserTop.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaChange.h"
#include "model/chara/CharaSupport.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell {

static void GiveCharas(const Net::CharaGetsRequest& request, Net::CharaGetsResponse& response) {
    Net::UserTopResponse all;
    StandIn::I().ReadFile("/api/user/top", all);
    response.CharaAppearances = all.CharaAppearances;
    for (std::size_t i = 0; i < all.Charas.size(); ++i) {
        const auto& wanted = request.CharaIds;
        if (std::find(wanted.begin(), wanted.end(), all.Charas[i].Id) != wanted.end())
            response.Charas.Add(all.Charas.Share(i));
    }
}

static void ChangeChara(const Net::CharaChangeRequest& request, Net::CharaChangeResponse& response) {
    Player& player = ThePlayer();
    for (Net::UserChara& chara : player.UserCharas) {
        if (chara.Id == request.UserCharaId) player.User->CharaId = chara.CharaId;
        for (const Net::CharaFavoriteStateApplier& mark : request.CharaFavoriteStateAppliers)
            if (mark.UserCharaId == chara.Id) chara.IsFavorite = mark.IsFavorite;
    }
    response.User = player.User;
    response.UserCharas = player.UserCharas;
}

static void GiveSupports(const Net::CharaSupportListRequest&, Net::CharaSupportListResponse& response) {
    const Player& player = ThePlayer();
    response.YbUserCharaSupportLists = player.SupportCharaIds;
    for (const Net::UserChara& chara : player.UserCharas)
        for (const int id : player.SupportCharaIds)
            if (id == chara.CharaId) response.Score += std::uint64_t(chara.Score / 10);
}

static const StandIn::Scripts CHARAS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaGetsApi>(&GiveCharas);
    standIn.On<Net::CharaChangeApi>(&ChangeChara);
    standIn.On<Net::CharaSupportListApi>(&GiveSupports);
});

}
