/*
 * Runs the treasure shelf from opening to closing. A routine in `opening` asks the server, keeps
 * the answer in `top`, fills the slots and then opens the curtain; what the player starts runs in
 * `doing`. The keys work only while neither is running. Each frame looks for a server date that
 * has passed and, unless the player may be paying, plays the opening again. `top` is empty while a
 * request is under way and after closing, so code that reads it has to run after Take or check it
 * first.
 */
#include "outgame/treasure/UITreasureWindow.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OrBack.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/ui/Label.h"
#include "model/gacha/BubbleBox.h"
#include "model/gacha/GachaCabinet.h"
#include "model/mission/AdMission.h"
#include "model/player/UserGachaTicket.h"
#include "model/treasure/TreasureTop.h"
#include "net/NetworkManager.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "outgame/hub/panel/UIUserItemCounter.h"
#include "outgame/shop/tickets/JewelDialog.h"
#include "outgame/treasure/ChoiceResetMeansDialog.h"
#include "outgame/treasure/TreasureOpenConfirmDialog.h"
#include "outgame/treasure/TreasureResetConfirmDialog.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

using Panel = OutGameUI::Panel;

constexpr const char* DIALOGS = "treasureshelf";
// An image named "x12" is loaded as "gacha_x12"; only the name below is taken as it stands.
constexpr const char* GachaPickupBannerFormat = "gacha_{0}";
constexpr std::string_view BANNER_WITHOUT_PREFIX = "treasure_ad_icon_transparent";
constexpr int LOT_GOLD_COUNT = 50;  // printed on the key
constexpr double UpdateInterval = 1;
constexpr float OPENING_DELAY = 0.5f;

void UITreasureWindow::Init() {
    UITreasureWindowBase::Init();
    const auto hub = OutGameUI::I();
    hub->AddPanel(Panel::Treasure, *this);
    // While this flag is set, ShouldReloadTreasureWindow holds back, so a server date that passes
    // during a purchase doesn't pull the shelf away under the shop.
    hub->OutgameDialog()->OnOpenGoldChargeDialog.Add({this, [this] { isInShop = true; }});
    hub->OutgameDialog()->OnCloseGoldChargeDialog.Add({this, [this] { isInShop = false; }});
    userItemCounter->OnUpdateAction = {this, &UITreasureWindow::UpdateUserItem};
    userItemCounter->OnClickDetailAction = {this, &UITreasureWindow::OpenTicketLimitDateDialog};
    const auto openShop = [this, hub] {
        if (IsIdle()) hub->Header()->OpenDiamondShop({});
    };
    userItemCounter->OnClickGoldPlusAction = {this, openShop};
}

// ---- Opening it

bool UITreasureWindow::OpenPanel(Action<> onOpened, int) {
    // Where Open refuses, nothing is requested and `onOpened` isn't called.
    if (!Open()) return false;
    Play(opening, OpenTreasureWindowRequest(std::move(onOpened)));
    return true;
}

// Behind the curtain, which opens on a shelf that is complete.
Routine UITreasureWindow::OpenTreasureWindowRequest(Action<> onHidden) {
    const auto hub = OutGameUI::I();
    // Held until the shelf is filled. Each way out gives it back first, before the panel is closed
    // or the curtain moves.
    Guard shield = hub->Shield()->Hold();
    // A reload comes through here too. From now until Take, UpdateTreasureDetail finds no answer
    // and doesn't go by the old one.
    top = nullptr;
    hub->CurtainControll()->MoveCurtaion(Panel::Treasure, false, {}, 0);
    light = hub->CharaStage()->Take({.light = SceneLightType::UI});
    onHidden();

    Net::TreasureTopApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    const auto dialogs = co_await Ask<>([&](auto there) { hub->OutgameDialog()->Bring(DIALOGS, there); });
    if (!answer || !dialogs) {  // the player has been told why
        shield.GiveBack();
        co_return hub->CloseTreasure();
    }
    // Has to come before the steps below: the banner is read from `top`, which is filled here.
    Take(answer.value);
    CreateTreasureList();
    UpdateUserItem();
    co_await SetPickUpBanner(top->GetPickUpCharaTreasureBanner(Net::TreasureBannerType::Common));
    co_await ResourceManager::UnloadUnusedAssetsAsync();
    // TellOfCastle is started as a routine of its own because it waits for IsIdle, which stays
    // false as long as `opening` runs. Waited for in here, it would never end.
    co_await OutgameTutorials::BootTutorialTreasure({this, [this] { StartRoutine(TellOfCastle()); }});
    shield.GiveBack();
    // Still part of `opening`, so CanDo refuses the keys until the curtain has moved, though the
    // shield is already gone.
    co_await MoveCurtain(true, OPENING_DELAY);
}

// The lesson of the shelf ends while a bubble is being opened: first he sees what was in it.
Routine UITreasureWindow::TellOfCastle() {
    while (!IsIdle()) co_await NextFrame();
    OutgameTutorials::TellOfCastle();
}

// What has passed already would make it reload without end.
static void ForgetPassed(DateTime& date) {
    // At 12:00 a date of 11:59 or 12:00 becomes MAX, which never lies before now, while 12:01
    // stays and sets off one reload when it has passed.
    if (date <= GlobalDataManager::I()->Now()) date = DateTime::MAX;
}

// Makes the answer the state of the window and passes its tickets, characters and pack dates on to
// the caches. The dates are cleaned before OnFrame can compare them, since `opening` still runs.
void UITreasureWindow::Take(const Net::TreasureTopResponse& answer) {
    top = std::make_shared<Net::TreasureTopResponse>(answer);
    ForgetPassed(top->ReloadAt);
    if (const auto& offer = top->TreasureDeleteAnytime) {
        if (offer->AdMission) ForgetPassed(offer->AdMission->ResetAt);
        if (offer->GameAction) ForgetPassed(offer->GameAction->ResetAt);
    }

    auto& data = Data();
    // The cached tickets are replaced only if the first cabinet brings a list. Clearing first
    // drops those that the server no longer names; without a list the old ones stay.
    if (!top->GachaCabinets.empty() && top->GachaCabinets[0].UserGachaTickets) {
        data.UserGachaTicket.Clear();
        data.UserGachaTicket.Save(top->GachaCabinets[0].UserGachaTickets);
    }
    data.Chara.Save(top->StackPlusDiscountCharas);
    data.UpdateNewBillingPackLimitDateTime(top->BillingPackOutlines);
}

Routine UITreasureWindow::SetPickUpBanner(Shared<Net::TreasureBanner> banner) {
    // Hidden before anything else, so it stays hidden where there is no banner or no image, and
    // doesn't show the old picture while the new one loads.
    gachaPickupHeader->SetEnabled(false);
    if (!banner || !banner->Image) co_return;
    const std::string name =
        *banner->Image == BANNER_WITHOUT_PREFIX ? *banner->Image : Format(GachaPickupBannerFormat, *banner->Image);
    const auto picture = co_await LoadOptional<Sprite>(name);
    // Without an address this is empty, and OnClickPickupDetail then does nothing.
    pickupDetailRedirectURL = banner->RedirectUrl.value_or("");
    gachaPickupHeader->sprite = picture.value;
    gachaPickupHeader->SetEnabled(bool(picture.value));
}

// The caller may wait for the result until the curtain has moved, or drop it and go on at once, as
// OnClickLotteryChara does.
Ask<> UITreasureWindow::MoveCurtain(bool open, float delay) {
    return OutGameUI::I()->CurtainControll()->Move(Panel::Treasure, open, 0.3f, delay);
}

// ---- While it is open

void UITreasureWindow::OnFrame() {
    if (IsClosed()) return;
    campaignRoot->SetActive(GlobalDataManager::I()->IsNewBillingPackAvailable());
    // Looked at in every frame, not once a second like the texts. The reload runs in `opening`,
    // which makes the next check answer false, so it isn't started twice.
    if (ShouldReloadTreasureWindow()) return Play(opening, ReloadTreasureWindow());

    const double now = World::I().clock.Time();
    if (now < nextUpdate) return;
    // Updated at 10.0, the texts are next due in the first frame from 11.0 on.
    nextUpdate = now + UpdateInterval;
    UpdateTreasureDetail();
}

// With 50 of 50 the count turns red and the reset key shows. With 12 it shows only if the server
// allows throwing away at any time, and with 0 never. `top` may still be missing here, as this
// also runs while the shelf loads.
void UITreasureWindow::UpdateTreasureDetail() {
    const int count = Data().UserTreasure.GetAvailableCount();
    const bool isFull = count >= MaxCount();
    resetButton->SetActive(count > 0 && (isFull || (top && top->CanDeleteAnyTime())));
    allAmountText->text =
        Format("{0}/<size=25>{1}</size>", isFull ? Format("<color=#ff5050>{0}</color>", count) : std::to_string(count),
               MaxCount());
    // Only the text of the key. What is paid comes from `top->UseGold`, or is 0 in the free
    // lottery, as LotteryOnce works it out.
    lotteryGoldNumText->text = std::to_string(TutorialManager::I()->IsTutorialFreeLottery ? 0 : LOT_GOLD_COUNT);
}

void UITreasureWindow::UpdateUserItem() {
    userItemCounter->UpdateGoldAmount();
    userItemCounter->SetChanceTicketAmount(UserTreasureTicketAmount());
}

// A date of the server has passed, and the player is only looking or being asked. Whoever may be paying isn't
// disturbed.
bool UITreasureWindow::ShouldReloadTreasureWindow() const {
    // What the player does may be broken off as long as it only asks. Once a way has cleared
    // `isOnlyAsked`, its request may be under way, and a reload would stop it before the result is
    // saved and shown.
    const bool isBusy = doing.IsRunning() && !isOnlyAsked;
    // These checks also guard the lines below, which read `top` without asking whether it is
    // there: it is missing while `opening` loads it.
    if (!IsOpened() || opening.IsRunning() || isBusy || isInShop) return false;
    const DateTime now = GlobalDataManager::I()->Now();
    const auto& offer = top->TreasureDeleteAnytime;
    return top->ReloadAt < now || (offer && offer->AdMission && offer->AdMission->ResetAt < now) ||
           (offer && offer->GameAction && offer->GameAction->ResetAt < now);
}

// Clears away all questions, closes the curtain, tells the player why and then opens the shelf as
// if for the first time. It runs in `opening` itself and so waits for the request directly;
// starting that with Play would replace the routine that is running.
Routine UITreasureWindow::ReloadTreasureWindow() {
    const auto tutorials = TutorialManager::I();
    if (tutorials->IsTutorialFreeLottery) tutorials->ForceFinishInstruction();
    const Guard aside = TutorialCommonUIManager::DodgeAllUI();
    // Before the request empties `top`, because the routines stopped here read their price from
    // it.
    StopAsking();
    if (CommonUIManager::I()->IsOpenWebView()) CommonUIManager::I()->Common<UIWebView>().SetPrevUI(nullptr);
    co_await MoveCurtain(false);
    WaitForCommonDialog notice("", TextOf(Message::TREASURE_UPDATE_CHARA_RELOAD));
    co_await notice.DialogOK().EnableSE(SE_ID::APPEAR_MENU_WINDOW, SE_ID::APPEAR_MENU_WINDOW);
    co_await OpenTreasureWindowRequest({});
}

// Whatever he would have answered.
void UITreasureWindow::StopAsking() {
    // Both have to be stopped: the question about paying runs in `asking`, beside the routine in
    // `doing` that waits for it. Then the dialogs they left open are closed.
    doing.Stop();
    asking.Stop();
    const auto common = CommonUIManager::I();
    if (common->IsOpenDialog()) common->CloseDialog();
    if (common->IsOpenJewelDialog()) common->Common<JewelDialog>().CloseDialog();  // also while it still opens
    const auto hub = OutGameUI::I()->OutgameDialog();
    const Ref<DialogBase> questions[] = {hub->Find<TreasureOpenConfirmDialog>(),
                                         hub->Find<TreasureOpenTicketConfirmDialog>(),
                                         hub->Find<ChoiceResetMeansDialog>(), hub->Find<TreasureResetConfirmDialog>(),
                                         hub->Find<TreasureResetConfirmWarningDialog>()};
    for (const auto& question : questions)
        if (question && question->IsOpen()) question->CloseDialog();
}

void UITreasureWindow::NotificationOpenGacha() {
    // OnClickClose does nothing while this question is open, so it has to go first for the OK
    // below to close the shelf.
    CloseConfirmDialog();
    CommonUIManager::I()->OpenOKDialog(TextOf(Message::CHANGE_TREASURE_RELOAD),
                                       {this, [this](Dialog::Result) { OnClickClose(); }}, false);
}

// ---- Its keys

bool UITreasureWindow::CanDo() const { return IsOpened() && !opening.IsRunning() && !doing.IsRunning(); }

// Whatever the handle was playing is replaced. OrBack gets the closing of the shelf as the way
// back.
void UITreasureWindow::Play(RoutineHandle& handle, Routine way) {
    RestartRoutine(handle, OrBack(std::move(way), [] { OutGameUI::I()->CloseTreasure(); }));
}

void UITreasureWindow::Do(Routine what) {
    if (!CanDo()) return;
    // Each way begins as a mere question and clears this itself just before its request. Until
    // then a reload may stop it.
    isOnlyAsked = true;
    Play(doing, std::move(what));
}

// Stricter than CanDo, for the keys of the window itself. Do goes by CanDo alone, because its ways
// are chosen in the very dialog that is looked for here.
bool UITreasureWindow::IsIdle() const {
    const auto question = OutGameUI::I()->OutgameDialog()->Find<TreasureOpenConfirmDialog>();
    return CanDo() && !(question && question->IsOpen());
}

void UITreasureWindow::OnClickClose() {
    if (!IsIdle()) return;
    OutGameUI::I()->CloseTreasure();
    PlaySE(SE_ID::TAP_CLOSE);
}

void UITreasureWindow::OnClickGacha() {
    if (!IsIdle()) return;
    OutGameUI::I()->OpenTreasure(Panel::Gacha);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void UITreasureWindow::OnClickPickupDetail() {
    if (!IsIdle() || pickupDetailRedirectURL.empty()) return;
    CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->PickupDetailUrl(pickupDetailRedirectURL), {},
                                            "详细", Ref<UI_Base>(*this));
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// ---- The way out

void UITreasureWindow::OnClose() {
    // Stopped before `top` is emptied and the light given back, since both routines work with what
    // is taken away below.
    opening.Stop();
    doing.Stop();
    CloseConfirmDialog();
    EndShow();
    top = nullptr;
    light.GiveBack();
    const auto curtains = OutGameUI::I()->CurtainControll();
    // The request had closed the curtain for this panel, so it is set open again here, even where
    // closing cuts the opening short.
    curtains->MoveCurtaion(Panel::Treasure, true, {}, 0);
    curtains->SetTreasureCurtainEnabled(false);
}

}
