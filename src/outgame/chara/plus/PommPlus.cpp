/*
 * Sends the request to put copies on a pomm and takes the answer into the player's data. Save
 * hangs on the call's success, so a failed call changes neither pomms, gold nor tickets here.
 */
#include "outgame/chara/plus/PommPlus.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

static bool IsDiscounted(const ExecutePommPlusParam& param) {
    // The price of one copy is compared with the ordinary one: 3 copies for 300 give 100. With
    // gold, plusCount must not be 0, as it divides.
    return !param.useTicket &&
           param.requiredItemCount / param.plusCount != GlobalDataManager::I()->RequiredGoldPerCharaPlus;
}

static void Save(const Net::CharaStackPlusResponse& response) {
    // The pomm and the user are saved only if the answer has them; each ticket it lists is
    // removed.
    if (response.ResultRewardChara) Data().UserChara.Save(response.ResultRewardChara->UserChara);
    if (response.User) Data().SetUserGold(response.User->Gold);
    for (const Net::UserCharaPlusTicket& used : response.UserCharaPlusTickets)
        Data().UserCharaPlusTicket.Remove(used.Id);
}

Ask<Net::CharaStackPlusResponse> RequestPommPlus(int charaId, const ExecutePommPlusParam& param) {
    Net::CharaStackPlusApi api;
    // The server wants the id of the player's record, not charaId. The player must have the pomm,
    // since the result is used unchecked.
    api.Param.UserCharaId = Data().UserChara.Get(charaId)->Id;
    api.Param.UseTicket = param.useTicket;
    api.Param.UseDiscount = IsDiscounted(param);
    api.Param.NowGold = GlobalDataManager::I()->User().Gold;
    api.Param.UseGold = param.useTicket ? 0 : param.requiredItemCount;
    api.Param.PlusCount = param.plusCount;
    api.Param.Token = Utility::GenerateRandomString();
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(&Save);
    return Net::WaitForApi(api);
}

}
