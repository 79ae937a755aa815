/*
 * Takes a draw from the question about its price to the end of its show, and refreshes the page
 * after purchases. CheckAndRequestLot asks and starts Draw, which sends the request, saves the
 * answer, plays the show and loops while the player wants the same again; then the draws are
 * opened anew. The way back from the shop runs through CheckUpdateCabinet, which merges fresh data
 * into the cabinets on screen before it calls whoever opened the shop. Orders point at those same
 * cabinet and gacha objects, so what one step changes there, the next one sees.
 */
#include "assets/AssetBundleLoader.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "model/gacha/GachaCabinet.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/player/UserGachaTicket.h"
#include "model/player/UserUpdateResource.h"
#include "model/treasure/TreasureTop.h"
#include "net/call/WaitForApi.h"
#include "outgame/gacha/PassportEffectDialogController.h"
#include "outgame/gacha/UIGacha.h"
#include "outgame/gacha/UIGachaCabinetListItem.h"
#include "outgame/gacha/UIGachaListItem.h"
#include "outgame/gacha/show/GachaDirectionController.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "outgame/shop/tickets/JewelTicketDialog.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"

// From the question whether to pay for a draw until its show is over, and buying what is missing for it.
namespace Orbwell {

using Panel = OutGameUI::Panel;

constexpr float SHOW_MUSIC_FADE = 1.2f;
constexpr float TOP_MUSIC_FADE = 0.8f;
constexpr const char* ALL_ARE_FULL = "加成都满了，花掉的会还给你，";

static bool IsFree() { return TutorialManager::I()->IsTutorialGachaFreeLottery(); }

// No copy has a place any more, whoever comes.
static bool AreAllFull() {
    // One character that the player does not own, or owns with StackCnt below MaxStackCount, is
    // enough to make this false.
    return std::ranges::all_of(Data<CharaData>(), [](const Net::Chara& chara) {
        const auto own = Data<UserCharaData>().Get(chara.Id);
        return own && own->StackCnt >= own->MaxStackCount;
    });
}

static void OpenConfirmDialog(int useNum, bool useTicket, Action<> onSelectYes) {
    auto& question = OutGameUI::I()->OutgameDialog()->Kept<JewelTicketDialog>();
    question.SetGachaMarkerName();
    // Any answer but Yes is dropped here, so no draw begins and nothing has to be undone.
    const auto answer = [onSelectYes](Dialog::Result result) {
        if (result == Dialog::Result::Yes) onSelectYes();
    };
    question.Open(useNum, answer, {}, {}, useTicket, Message::PREMIUM_USE_CONFIRMATION,
                  AreAllFull() ? ALL_ARE_FULL : "");
}

void UIGacha::CheckAndRequestLot(GachaOrder order) {
    // For a ticket the number is 1 ticket and not gold. RequestFor still fills in UseGold at the
    // coupon price then, next to the UseTicket flag.
    const int price = order.useTicket ? 1 : IsFree() ? 0 : order.gacha->CouponApplyValue();
    OpenConfirmDialog(price, order.useTicket, {this, [=, this] { Play(drawing, Draw(order)); }});
}

// ---- The draw

static Net::GachaLotApi RequestFor(const GachaOrder& order) {
    // Built anew in each round of Draw, so a repeated draw sends the current gold, the current
    // price and a newly generated token. UseGold is a 16-bit field, so prices have to stay at or
    // below 32767.
    Net::GachaLotApi api;
    api.Param = {.NowGold = GlobalDataManager::I()->User().Gold,
                 .UseGold = std::int16_t(IsFree() ? 0 : order.gacha->CouponApplyValue()),
                 .GachaId = order.gacha->Id,
                 .UseTicket = order.useTicket,
                 .UseDiscount = order.isDiscount,
                 .Token = Utility::GenerateRandomString(),
                 .DrawCount = order.gacha->DrawCount,
                 .AttributeId = order.cabinet->GachaAttributeId};
    api.HoldWhileSent(&Waiting::Shielded);
    return api;
}

// All of it again, as long as the player wants the same once more.
Routine UIGacha::Draw(GachaOrder order) {
    const auto hub = OutGameUI::I();
    const auto curtains = hub->CurtainControll();
    const auto show = hub->GachaDirection();
    do {
        currentStatus = Status::Request;
        // Kept and awaited only after the answer, so the request does not wait for the curtain to
        // be closed.
        auto closing = curtains->Move(Panel::Gacha, false);
        Net::GachaLotApi api = RequestFor(order);
        const auto answer = co_await WaitForApi(api);
        // Saved before the waits below. InfoOf later reads the lowered number of draws left for
        // the show's replay key.
        if (answer) Save(order, answer.value);
        Guard shield = hub->Shield()->Hold();  // nobody walks away from a draw that is paid
        co_await closing;
        // Given back by hand, because its scope is the whole round and it would otherwise last
        // through the show.
        shield.GiveBack();
        // The view is still active only if no show has run in this call. Then the page is intact
        // and the curtain simply opens on it again. After a show the views are cleared, so a
        // failed repeat leaves the loop and the page is built anew.
        if (!answer && viewRoot->IsActive()) {  // the player has been told why
            co_await curtains->Move(Panel::Gacha, true);
            currentStatus = Status::Ready;
            co_return;
        }
        if (!answer) break;

        currentStatus = Status::Process;
        ClearViews();
        SetShown(false);
        // Has to be asked before PlayBGM changes the current music. The flag is true when the
        // show's music is already playing, as it can be on a repeat.
        SoundManager::I()->SetReplayClossFade(SoundManager::I()->CurrentBGMID() == BGM_ID::GACHA_BGM_ID);
        SoundManager::I()->PlayBGM(BGM_ID::GACHA_BGM_ID, SHOW_MUSIC_FADE, SHOW_MUSIC_FADE);
        co_await show->LoadAsync(answer.value);
        co_await show->Proc(InfoOf(order));
        currentStatus = Status::Finish;
    } while (show->IsSelectRetry());

    SoundManager::I()->PlayBGM(BGM_ID::GACHA_TOP_BGM_ID, TOP_MUSIC_FADE, TOP_MUSIC_FADE);
    // Runs on the opening handle. Play replaces what its handle is playing, and drawing still
    // belongs to this routine.
    Play(opening, OpneGachaImpl({}, -1, true));
}

// How often the player may still have the same.
static int& LeftTimesOf(const GachaOrder& order) {
    // Only a DrawCount of exactly 1 uses the single counter; any other count goes to the one for
    // ten. It returns a reference because Save lowers the number in the cabinet itself.
    return order.gacha->DrawCount == 1 ? order.cabinet->GachaOnceLeftTimes : order.cabinet->GachaTenLeftTimes;
}

void UIGacha::Save(const GachaOrder& order, const Net::GachaLotResponse& response) {
    auto& data = Data();
    data.UserChara.Save(response.UserCharas);
    if (response.User) data.SetUserGold(response.User->Gold);
    // The answer replaces the whole list. Without the Clear, a ticket that has been used would
    // stay beside the new ones.
    data.UserGachaTicket.Clear();
    data.UserGachaTicket.Save(response.UserGachaTickets);
    if (response.Badge) {
        data.Badge->SetMissionClearCount(response.Badge->MissionClearCount);
        data.Badge->SetUserPresentCount(response.Badge->PresentCount);
    }
    if (response.UserUpdateResource) response.UserUpdateResource->Save();
    order.gacha->isFree = false;
    LeftTimesOf(order) = std::max(0, LeftTimesOf(order) - 1);  // a ticket is good beyond the last one, too
}

GachaLotInfo UIGacha::InfoOf(const GachaOrder& order) {
    const Net::Gacha& gacha = *order.gacha;
    // His own draws have used and brought coupons since the cabinets came. Only another price is news to him.
    const auto charge = [this, again = order.gacha](const Action<bool>& onComplete) {
        // The flag from the refresh is ignored and the price compared instead: with UseGold 50, a
        // coupon price of 45 reports true and a price of 50 reports false.
        OpenGoldChargeDialog([=](bool) { onComplete(again->CouponApplyValue() != again->UseGold); });
    };
    return {.isUseTicket = order.useTicket,
            .isUseCoupon = gacha.HasCoupon() || gacha.HasDrawCountCoupon(),
            .isOneMore = gacha.IsOneMore,
            .reloadAt = treasureTopResponse->ReloadAt,
            .replay = {.requireGold = gacha.UseGold,
                       .leaveCount = LeftTimesOf(order),
                       .leaveCountMax = order.cabinet->GachaMaxTimes,
                       .header = gacha.HeaderSprite},
            .openConfirmDialog = [](int gold, const Action<>& onYes) { OpenConfirmDialog(gold, false, onYes); },
            .openGoldChargeDialog = {this, charge}};
}

// ---- When the gold is short

void UIGacha::OpenGoldChargeDialog(Action<bool> onComplete) {
    // onComplete does not run when the shop closes but after the refresh that follows, so it sees
    // the new coupons.
    OutGameUI::I()->OpenGoldShortage(RefreshingAfterShop(std::move(onComplete)));
}

Action<> UIGacha::RefreshingAfterShop(Action<bool> onComplete) {
    return {this, [=, this] { StartRoutine(CheckUpdateCabinet(onComplete)); }};
}

// Purchases may bring coupons, and their points tickets. The cabinets stay those that the player sees.
Routine UIGacha::CheckUpdateCabinet(Action<bool> onComplete) {
    Guard busy = BeBusy();
    Net::TreasureTopApi api;
    const auto top = co_await WaitForApi(api, &Waiting::Shielded);
    // treasureTopResponse is checked after the wait because the panel may have closed meanwhile.
    // The caller still gets its call, with false.
    if (!top || !treasureTopResponse) co_return onComplete(false);
    SaveTickets(top.value);

    const auto coupons = [this] {
        const Cabinet& cabinet = currentSelectedGachaCabinet;
        return cabinet ? std::pair(cabinet->CouponRestCount(), cabinet->DrawCountCouponRestCount()) : std::pair(0, 0);
    };
    // Must be taken before the loop, since Merge writes into the selected cabinet. If the counts
    // go from (1, 0) to (2, 0), onComplete gets true; while the list is shown both are (0, 0) and
    // it gets false.
    const auto before = coupons();
    for (const Net::GachaCabinet& newer : top.value.GachaCabinets)
        if (const Cabinet cabinet = Find(newer.GachaRefId)) {
            // Merged in place, not exchanged, so that the rows, the page and open orders keep
            // pointing at a current cabinet.
            cabinet->Merge(newer);
            const Guard waiting = Waiting::Shielded();
            // Awaited here so that the images are there when the keys are drawn again below.
            co_await LoadGachaButtonImages(cabinet);
        }
    if (gachaListItem) gachaListItem->SetupLotteryButton();
    for (const auto& row : gachaCabinetListItems) row->UpdateDiscountTextUI();
    co_await PlayPassportEffectActivateSequence(top.value.Items);
    // Given back before onComplete, because that call may start the next draw and should not find
    // the panel busy.
    busy.GiveBack();
    onComplete(coupons() != before);
}

// A coupon that the season pass has brought is worth a dialog each.
Routine UIGacha::PlayPassportEffectActivateSequence(Net::List<Net::Item> items) {
    if (items.empty()) co_return;
    const auto layout = co_await LoadOptional<GameObject>(PassportEffectDialogController::LAYOUT);
    // Without the layout the coupons are just not announced; the refresh goes on.
    if (!layout.value) co_return;
    const auto show = OutGameUI::I()->GachaDirection();
    show->HideShow();
    // Brings the show back on leaving this scope, so after the last dialog has closed.
    const Guard back({show.Get(), &GachaDirectionController::ShowShow});
    for (const Net::Item& item : items) {
        const Ref<GameObject> view = Copy(*layout.value, OutGameUI::I()->OutgameDialog()->Object());
        auto& dialog = view->AddComponent<PassportEffectDialogController>();
        dialog.Setup(item);
        // Waits for each dialog before the next is made, so they come one after the other and not
        // in a pile.
        co_await dialog.OpenAndWaitForClose();
        view->Destroy();
    }
}

void UIGacha::OpenGiftBoxes() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Shared, so that the copy kept by the callback is the same hold, and it lasts until the shop
    // calls back.
    const auto busy = std::make_shared<Guard>(BeBusy());
    const auto refresh = [=, this] {
        busy->GiveBack();
        // CheckUpdateCabinet takes its own hold. Nobody waits for the result here, hence the empty
        // action.
        StartRoutine(CheckUpdateCabinet({}));
    };
    OutGameUI::I()->OutgameDialog()->OpenGiftBoxPurchaseDialog({this, refresh});
}

}
