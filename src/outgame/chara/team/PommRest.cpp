/*
 * Ends the rest of one pomm: asks for coins if that has a price, checks the balance, and has the
 * server reset the rest. EndPommRest runs these steps in order and reports through the shared end,
 * which callers read once the routine is over. AskForCoins and RequestReset hand their results
 * back through shared values in the same way.
 */
#include "outgame/chara/team/PommRest.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/UseCoinDialog.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

static bool IsResting(int charaId) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    return team && team->RestsUntil(charaId);
}

static Routine AskForCoins(int price, std::string question, Shared<bool> isAgreed) {
    UseCoinDialog& dialog = OutGameUI::I()->OutgameDialog()->Kept<UseCoinDialog>();
    dialog.CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera();  // before the pomm
    co_await Until([&dialog] { return dialog.IsClosed(); });          // the one before may still fade
    // Both keys complete the wait; only yes sets isAgreed, and it does so before answering, so the
    // caller finds it set.
    co_await Ask<>([&](Reply<std::monostate> answered) {
        dialog.Open(price, Format(question, UseCoinDialog::FormatCoin(price)));
        dialog.onClickYes = [=] {
            *isAgreed = true;
            answered({});
        };
        dialog.onClickNo = [=] { answered({}); };
    });
}

static Routine RequestReset(int charaId, Shared<RestEnd> end) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    Net::EventResetLastUsedAtApi api;
    api.Param.CharaId = charaId;
    api.Param.EventId = int(team->GetKey());
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // Without an answer, end keeps the StillRests that EndPommRest put there.
    if (!answer) co_return;
    team->SetBreakTimeParam(answer.value.IntervalText);
    Data<UserTeamData>().UpdateTeam(team);
    // The answer's user is saved only if it holds fewer coins: with 500 here, 450 is taken over
    // and 500 is not.
    if (answer.value.User && answer.value.User->Coin < GlobalDataManager::I()->User().Coin) SaveUser(answer.value.User);
    *end = RestEnd::Awake;
}

Routine EndPommRest(int charaId, std::string question, Shared<RestEnd> end) {
    *end = RestEnd::Awake;
    if (!IsResting(charaId)) co_return;
    *end = RestEnd::StillRests;
    // IsResting was true just now, so there is a team.
    const int price = Data<UserTeamData>().GetLastUpdateTeam()->own.ResetIntervalPrice;
    // A price of 0 counts as agreed and skips the question.
    const auto isAgreed = std::make_shared<bool>(price <= 0);
    if (!*isAgreed) co_await AskForCoins(price, question, isAgreed);
    if (!*isAgreed) co_return;
    if (GlobalDataManager::I()->User().Coin < price) {
        *end = RestEnd::TooFewCoins;
        WaitForCommonDialog shortage("", TextOf(Message::TICKET_BUY_COIN_NOT_ENOUGH, TextOf(Message::COIN_NAME)));
        shortage.DialogOK().EnableSE({}, SE_ID::APPEAR_MENU_WINDOW);
        co_await shortage;
        co_return;
    }
    // The question may have stood for a while, so the rest is checked again before coins are
    // spent.
    if (IsResting(charaId)) co_await RequestReset(charaId, end);
    else *end = RestEnd::Awake;  // by itself meanwhile
}

}
