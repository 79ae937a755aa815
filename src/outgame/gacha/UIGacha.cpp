/*
 * Runs the hub's screen for draws: it requests the cabinets, loads their pictures and shows either
 * the list or the page of one cabinet. Opening and reloading share OpneGachaImpl, which does its
 * work behind the lowered curtain and raises it when the views stand. The views are built from
 * treasureTopResponse, which is null until an answer is complete. The status tells when that
 * answer may be used: OnFrame watches for its expiry and Escape is heard only while the screen is
 * Ready. OnClose stops the routines before it takes the rest down.
 */
#include "outgame/gacha/UIGacha.h"
#include <set>
#include "assets/Fetch.h"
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
#include "engine/ui/control/ScrollView.h"
#include "model/banner/MiniBanner.h"
#include "model/gacha/GachaCabinet.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserGachaTicket.h"
#include "model/treasure/TreasureTop.h"
#include "net/call/WaitForApi.h"
#include "outgame/gacha/GoldPurchasePackBannerController.h"
#include "outgame/gacha/UIGachaCabinetListItem.h"
#include "outgame/gacha/UIGachaListItem.h"
#include "outgame/gacha/UIGachaRenderModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "outgame/hub/panel/UIUserItemCounter.h"
#include "outgame/shop/tickets/JewelTicketDialog.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

using Panel = OutGameUI::Panel;

constexpr const char* LAYOUTS = "gacha";
constexpr const char* BG_ASSET_NAME = "gacha_bg_top";
// Three cabinets need no scroll bar, a fourth brings it.
constexpr std::size_t CABINETS_ON_SCREEN = 3;
constexpr const char* PASS_LESSON = "outgame_gacha_passport";

void UIGacha::Init() {
    OutGameUI::I()->AddPanel(Panel::Gacha, *this);
    for (const auto& banner : {cabinetBanner, detailBanner}) banner->onClick = {this, &UIGacha::OpenGiftBoxes};
    userItem->OnUpdateAction = {this, &UIGacha::UpdateUserItem};
    userItem->OnClickDetailAction = {this, &UIGacha::ShowTickets};
    userItem->OnClickGoldPlusAction = {this,
                                       [this] { OutGameUI::I()->Header()->OpenDiamondShop(RefreshingAfterShop({})); }};
    const auto dialogs = OutGameUI::I()->OutgameDialog();
    dialogs->OnOpenGoldChargeDialog.Add({this, [this] { shopping = BeBusy(); }});
    dialogs->OnCloseGoldChargeDialog.Add({this, [this] { shopping.GiveBack(); }});
    SetShown(false);
}

// ---- Opening

bool UIGacha::OpenPanel(Action<> onOpend, int gachaCabinetId) {
    if (!Open()) return false;
    // Lets the next answer fill the ticket cache once. Reload goes to OpneGachaImpl directly and
    // leaves this flag as it is.
    initTicket = false;
    Play(opening, OpneGachaImpl(std::move(onOpend), gachaCabinetId, false));
    return true;
}

// Whatever goes through here has CloseTreasure as its way back, so that a routine that can't
// finish needn't leave the player behind the curtain.
void UIGacha::Play(RoutineHandle& handle, Routine way) {
    RestartRoutine(handle, OrBack(std::move(way), [] { OutGameUI::I()->CloseTreasure(); }));
}

// Once, beside the banner of what brings one. Whoever has just been given something by his pass knows it already.
static void TeachAboutPass(const Net::TreasureTopResponse& top) {
    // Given items win over the banner: with both in the answer, the lesson is marked as seen and
    // doesn't start.
    if (!top.Items.empty()) LocalTutorials::SaveInstructionFlag(PASS_LESSON);
    else if (!top.GoldPurchasePackBannerAsset.value_or("").empty())
        LocalTutorials::LocalSaveTutorialInstructionBoot(PASS_LESSON);
}

Routine UIGacha::OpneGachaImpl(Action<> onOpend, int gachaCabinetId, bool noDelayPickup) {
    const auto hub = OutGameUI::I();
    currentStatus = Status::Prepare;
    // Emptied so that the check after the request can't take an older answer for the new one. The
    // status has left Ready by then, as OnFrame reads the answer unchecked once it is Ready.
    treasureTopResponse = nullptr;
    // Shared because the fetch runs on its own beside this routine, and either of them may end
    // first.
    const auto tent = std::make_shared<std::vector<BundleHolder>>();
    StartRoutine(Fetch({BG_ASSET_NAME}, tent));  // while the curtain falls
    co_await hub->CurtainControll()->Move(Panel::Gacha, false);
    co_await RequestTreasureTopAsync(noDelayPickup);
    // A failed request leaves the answer null. The screen then closes, and onOpend isn't called.
    if (!treasureTopResponse) co_return hub->CloseTreasure();
    co_await LoadResourcesAsync();

    onOpend();
    SetShown(true);
    // Held until OnClose gives it back, so a reload takes it anew while the screen stays open.
    light = hub->CharaStage()->Take({.light = SceneLightType::GachaUI});
    ShowGachaUI(gachaCabinetId);
    UpdateUserItem();
    co_await ResourceManager::UnloadUnusedAssetsAsync();
    {
        // Covers just the rising curtain. Held any longer, it would lie over the pass dialog,
        // which waits for the player's press.
        const Guard shield = hub->Shield()->Hold();
        co_await hub->CurtainControll()->Move(Panel::Gacha, true);
    }
    if (!TutorialManager::I()->IsTutorialPlaying)
        co_await PlayPassportEffectActivateSequence(treasureTopResponse->Items);
    // Comes after the pass dialog, so that a reload can't start in the middle of it.
    currentStatus = Status::Ready;
    co_await OutgameTutorials::BootGachaTutorial();
    // Only beside the list. Where a cabinet's own page has opened first, OnClickBack does this on
    // the return to the list.
    if (gachaCabinetRoot->IsActive()) TeachAboutPass(*treasureTopResponse);
}

// Those of the first cabinet are good for all.
void UIGacha::SaveTickets(const Net::TreasureTopResponse& top) {
    // An answer without cabinets says nothing of tickets, so the cache keeps what it has.
    if (top.GachaCabinets.empty()) return;
    Data().UserGachaTicket.Clear();
    Data().UserGachaTicket.Save(top.GachaCabinets[0].UserGachaTickets);
}

// The one that the lesson gives away stays free where the server has refused it and the lesson is over.
static void MarkFirstDraw(const Net::TreasureTopResponse& top) {
    // The mark also makes GachaOffer::Of put this draw on the gold key, even for a player with
    // tickets.
    if (top.IsTutorialGacha && !top.GachaCabinets.empty() && !top.GachaCabinets[0].Gachas.empty())
        top.GachaCabinets[0].Gachas[0].isFree = true;
}

Routine UIGacha::RequestTreasureTopAsync(bool noDelayGachaPickup) {
    Net::TreasureTopApi api;
    api.Param.NoDelayGachaPickup = noDelayGachaPickup;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    const Net::TreasureTopResponse& top = answer.value;
    // A discount without a draw goes before anything reads it: GachasOf, PicturesOf and
    // GachaOffer::Of all follow that pointer unchecked.
    for (Net::GachaCabinet& cabinet : top.GachaCabinets)
        cabinet.GachaDiscountInfos.RemoveIf([](const Net::GachaDiscountInfo& offer) { return !offer.Gacha; });

    auto& data = Data();
    data.UpdateNewBillingPackLimitDateTime(top.BillingPackOutlines);
    data.PickupFooters = top.PickupFooters;
    data.Chara.Save(top.StackPlusDiscountCharas);
    // The order matters: the flag is used up only when there are cabinets, so an empty answer
    // doesn't waste the one save.
    if (!top.GachaCabinets.empty() && !std::exchange(initTicket, true)) SaveTickets(top);
    MarkFirstDraw(top);
    const auto tutorials = TutorialManager::I();
    // The server's word alone isn't enough. While some other tutorial is playing the flag stays
    // off; with none playing, or with the one for draws, it follows the answer.
    tutorials->SetTutorialGachaFlag(top.IsTutorialGacha &&
                                    (!tutorials->IsTutorialPlaying || tutorials->IsTutorialGacha()));

    // One that nobody knows is advertised all the same.
    for (const Net::GachaCabinet& cabinet : top.GachaCabinets)
        for (const Net::GachaAd& ad : cabinet.GachaAds) co_await data.Chara.GetOrRequest(ad.CharaId);
    // Set last, after every wait. Whoever finds it filled can count on cleaned discounts, saved
    // caches and requested pomms, and a routine stopped halfway leaves it null.
    treasureTopResponse = std::make_shared<Net::TreasureTopResponse>(top);
}

// The usual draws come first, then the discounted ones, which aren't in the cabinet's own list and
// would otherwise get no pictures.
static std::vector<Shared<Net::Gacha>> GachasOf(const Net::GachaCabinet& cabinet) {
    std::vector<Shared<Net::Gacha>> gachas = SharesOf(cabinet.Gachas);
    for (const Net::GachaDiscountInfo& discount : cabinet.GachaDiscountInfos) gachas.push_back(discount.Gacha);
    return gachas;
}

static std::vector<std::string> PicturesOf(const Net::TreasureTopResponse& top) {
    // A set, since cabinets may share pictures: two draws with the same header ask for it once.
    std::set<std::string> names{BG_ASSET_NAME};
    for (const Net::GachaCabinet& cabinet : top.GachaCabinets) {
        names.insert(cabinet.ListBannerImage);
        for (const auto& gacha : GachasOf(cabinet)) names.insert({gacha->HeaderImage, gacha->TextImage});
    }
    return {names.begin(), names.end()};
}

Routine UIGacha::LoadResourcesAsync() {
    const Guard waiting = Waiting::Shielded();
    const auto loader = AssetBundleLoader::I();
    // Keeps the fetched bundles until this routine ends, by when the sprites have been taken from
    // them.
    const auto pictures = std::make_shared<std::vector<BundleHolder>>();
    co_await Fetch(PicturesOf(*treasureTopResponse), pictures, true);
    // Layouts and background outlive a reload and are loaded only where they are missing. OnClose
    // lets go of both.
    if (!layouts) layouts = (co_await loader->LoadSync(LAYOUTS)).value;
    if (!bgObject) {
        const auto background = co_await loader->LoadSync<GameObject>(BG_ASSET_NAME);
        if (background.value) bgObject = Utility::InstantiateSceneObject(*background.value, bgLocatorRoot);
    }
    for (std::size_t i = 0; i < treasureTopResponse->GachaCabinets.size(); ++i)
        co_await LoadGachaButtonImages(treasureTopResponse->GachaCabinets.Share(i));
}

// The sprites are written into the shared draws themselves, so the views find them through the
// same answer. It must therefore run before ShowGachaUI.
Routine UIGacha::LoadGachaButtonImages(Cabinet cabinet) {
    const auto loader = AssetBundleLoader::I();
    for (const Shared<Net::Gacha>& gacha : GachasOf(*cabinet)) {
        if (!gacha->HeaderImage.empty())
            gacha->HeaderSprite = (co_await loader->LoadSync<Sprite>(gacha->HeaderImage)).value;
        if (!gacha->TextImage.empty()) gacha->TextSprite = (co_await loader->LoadSync<Sprite>(gacha->TextImage)).value;
    }
}

// ---- The views

void UIGacha::ShowGachaUI(int gachaCabinetId) {
    // The first case that fits wins: the lesson's cabinet, the one open before, the one asked for,
    // a lone cabinet, the list. If 12 is asked for and the answer has three others, the notice of
    // expiry appears over the list. An id of 0 or less asks for none and brings no notice.
    const auto& cabinets = treasureTopResponse->GachaCabinets;
    if (cabinets.empty()) return ClearViews();
    if (TutorialManager::I()->IsTutorialGacha()) return ShowGachaDetailUI(cabinets.Share(0));
    // Looked up by id, because a new answer brings new objects and the old pointer would match
    // none of them.
    if (const Cabinet again = currentSelectedGachaCabinet ? Find(currentSelectedGachaCabinet->GachaRefId) : nullptr)
        return ShowGachaDetailUI(again);
    if (gachaCabinetId > 0) {
        if (const Cabinet wanted = Find(gachaCabinetId)) return ShowGachaDetailUI(wanted);
        CommonUIManager::I()->OpenOKDialog(TextOf(Message::GACHA_EXPIRE_TEXT));
    }
    if (cabinets.size() == 1) ShowGachaDetailUI(cabinets.Share(0));
    else ShowGachaCabinetUI();
}

UIGacha::Cabinet UIGacha::Find(int gachaRefId) const {
    const auto& cabinets = treasureTopResponse->GachaCabinets;
    for (std::size_t i = 0; i < cabinets.size(); ++i)
        if (cabinets[i].GachaRefId == gachaRefId) return cabinets.Share(i);
    return nullptr;
}

void UIGacha::ShowGachaCabinetUI() {
    ClearViews();
    const auto& cabinets = treasureTopResponse->GachaCabinets;
    // Forgotten here, or the next ShowGachaUI would go back to the page that the player has left.
    currentSelectedGachaCabinet = nullptr;
    gachaCabinetRoot->SetActive(true);
    cabinetListScrollBar->SetActive(cabinets.size() > CABINETS_ON_SCREEN);
    for (std::size_t i = 0; i < cabinets.size(); ++i) {
        auto& row = Instantiate<UIGachaCabinetListItem>(*gachaCabinetContent);
        row.Setup(cabinets.Share(i), {this, &UIGacha::ShowGachaDetailUI});
        gachaCabinetListItems.push_back(row);
    }
    cabinetBanner->InstantiateSingle(treasureTopResponse->GoldPurchasePackBannerAsset.value_or(""));
}

// The pomms that it advertises stand beside the hub, where no other camera looks.
void UIGacha::ShowGachaDetailUI(Cabinet cabinet) {
    ClearViews();
    currentSelectedGachaCabinet = cabinet;
    detailRoot->SetActive(true);
    detailScroll->content->position.y = 0;  // whatever the last page has shown
    // Made before the list item, whose Setup needs it. It hangs on the hub and not in the page, so
    // ClearViews has to destroy it separately.
    gachaCharaRender = Instantiate<UIGachaRenderModel>(OutGameUI::I()->Object());
    gachaListItem = Instantiate<UIGachaListItem>(*detailContent);
    gachaListItem->Setup(gachaCharaRender, cabinet, {this, &UIGacha::CheckAndRequestLot},
                         {this, &UIGacha::OpenGoldChargeDialog});
    detailBanner->InstantiateSingle(treasureTopResponse->GoldPurchasePackBannerAsset.value_or(""));
}

// Both pages call this before they build, so one can follow the other without leftovers. It may
// also run when nothing is up.
void UIGacha::ClearViews() {
    for (const auto& banner : {cabinetBanner, detailBanner}) banner->Hide();
    gachaCabinetRoot->SetActive(false);
    detailRoot->SetActive(false);
    for (const auto& row : std::exchange(gachaCabinetListItems, {})) row->Object().Destroy();
    if (gachaListItem) gachaListItem->Object().Destroy();
    if (gachaCharaRender) gachaCharaRender->Object().Destroy();
}

// ---- What the player can pay with

void UIGacha::UpdateUserItem() {
    userItem->UpdateGoldAmount();
    userItem->SetPremiumTicketAmount(GachaTicketCount());
}

// Without an answer it is 0, since the cache may still hold the tickets of an earlier visit.
int UIGacha::GachaTicketCount() const { return treasureTopResponse ? Data().UserGachaTicket.GetEnableCount() : 0; }

void UIGacha::ShowTickets() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (GachaTicketCount() > 0) StartRoutine(ShowTicketList());
    else CommonUIManager::I()->OpenOKDialog(TextOf(Message::PREMIUM_TICKET_NOT_HAVE));
}

Routine UIGacha::ShowTicketList() {
    const auto hub = OutGameUI::I();
    const Guard busy = BeBusy();
    Guard shield = hub->Shield()->Hold();  // until the list is there
    co_await hub->CurtainControll()->Move(Panel::Gacha, false);
    // Waits here until the dialog calls closed. The shield moves into the dialog's other callback,
    // so it doesn't last as long as this routine; the busy hold does.
    co_await Ask<>([&](auto closed) {
        hub->OutgameDialog()->OpenPremiumTicketDialog(GivingBack(std::move(shield)), closed, true);
    });
    co_await hub->CurtainControll()->Move(Panel::Gacha, true);
}

// A count and not a flag, because holds can overlap: with two out it stands at 2, and giving one
// back leaves the screen busy for the other.
Guard UIGacha::BeBusy() {
    ++busyHolds;
    return Guard({this, [this] { --busyHolds; }});
}

// ---- What goes stale while the player is here

void UIGacha::OnFrame() {
    campaignRoot->SetActive(GlobalDataManager::I()->IsNewBillingPackAvailable());
    if (CurrentStatus() != Status::Ready || CommonUIManager::I()->IsOpenWebView()) return;
    const DateTime reloadAt = treasureTopResponse->ReloadAt;
    // An empty time means that the offer doesn't expire. The exact moment counts as expired: with
    // ReloadAt at 12:00, the reload starts at 12:00. It changes the status, which keeps later
    // frames from starting another.
    if (reloadAt != DateTime() && reloadAt <= GlobalDataManager::I()->Now()) Play(opening, Reload());
}

// What a lesson has shown of the old draws makes room. One that gives a draw away is over.
Routine UIGacha::Reload() {
    const auto tutorials = TutorialManager::I();
    if (tutorials->IsTutorialGachaFreeLottery()) tutorials->ForceFinishInstruction();
    // Lasts to the end of the routine, so the lesson's views stay aside through the notice and the
    // whole reopening.
    const Guard aside = TutorialCommonUIManager::DodgeAllUI();
    const auto common = CommonUIManager::I();
    currentStatus = Status::Reload;
    // Open questions go first, as they may still offer a draw from the old answer.
    if (common->IsOpenDialog()) common->CloseDialog();
    if (const auto question = OutGameUI::I()->OutgameDialog()->Find<JewelTicketDialog>()) question->CloseDialog();
    co_await OutGameUI::I()->CurtainControll()->Move(Panel::Gacha, false);
    // Without this ShowGachaUI would return to the same cabinet instead of starting afresh.
    currentSelectedGachaCabinet = nullptr;
    ClearViews();
    WaitForCommonDialog notice("", TextOf(Message::PREMIUM_UPDATE_CHARA_RELOAD));
    co_await notice.DialogOK().EnableSE({}, SE_ID::APPEAR_MENU_WINDOW);
    // Awaited and not sent through Play, which would restart the very handle that this routine
    // runs in. So one Stop in OnClose ends both.
    co_await OpneGachaImpl({}, -1, false);
}

// ---- The way out

void UIGacha::OnClickBack() {
    PlayCloseSE();
    const bool isList = gachaCabinetRoot->IsActive();
    // From the list the way leads out. From a page it leads to the list, but only with two
    // cabinets or more; with one there is no list to go back to. The null check must stand before
    // the count.
    if (isList || !treasureTopResponse || treasureTopResponse->GachaCabinets.size() < 2)
        return OutGameUI::I()->CloseTreasure();
    ShowGachaCabinetUI();
    TeachAboutPass(*treasureTopResponse);
}

void UIGacha::OnClickGoToTreasure() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OutGameUI::I()->OpenTreasure(Panel::Treasure);
}

// Unlike the key on the screen, Escape does nothing while the screen opens or reloads.
void UIGacha::EscapeClose() {
    if (CurrentStatus() == Status::Ready) OnClickBack();
}

void UIGacha::OnClose() {
    // The routines stop before the answer goes, or one of them could wake up and read it when it
    // is null.
    opening.Stop();
    drawing.Stop();
    currentStatus = Status::End;
    treasureTopResponse = nullptr;
    currentSelectedGachaCabinet = nullptr;
    ClearViews();
    SetShown(false);
    // Left null, so that the next opening puts up a new background.
    Utility::DestroySceneObject(std::exchange(bgObject, nullptr));
    light.GiveBack();
    layouts = nullptr;
    const auto curtains = OutGameUI::I()->CurtainControll();
    curtains->MoveCurtaion(Panel::Gacha, false, {}, 0);
    curtains->SetGachaCurtainEnabled(false);
}

}
