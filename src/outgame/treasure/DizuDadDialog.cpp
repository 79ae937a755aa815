/*
 * Setup gathers the pomms of an opening, makes a capsule for each and starts loading the cut
 * scene, while SetupCoin and SetupTicket prepare a single item instead. Open then runs one
 * routine: PresentItem where there is an item, otherwise PresentChara, which lets the bubble fly
 * up and goes on to PresentCharas. Several pomms take two calls, OpenCosmicTreasureAnime for the
 * flight and OpenMultipleTreasures for the cards. The list of pomms is both content and progress:
 * PresentCharas takes from its front until it is empty. Callbacks wait in the opening, and those
 * that may be reached twice are emptied as they are called.
 */
#include "outgame/treasure/DizuDadDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/AudioObject.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "model/treasure/ResultTreasure.h"
#include "model/treasure/TreasureTop.h"
#include "net/NetworkManager.h"
#include "outgame/treasure/SE_ID.h"
#include "outgame/treasure/TreasureBubble3D.h"
#include "outgame/treasure/cutscene/CutSceneSelectTableData.h"
#include "outgame/treasure/cutscene/TreasureGetCutScene.h"
#include "ui/getchara/CharaGetCard.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/TreasureBubble2D.h"

namespace Orbwell {

using Net::ItemType;
using Net::TreasureRarity;

constexpr const char* CUT_SCENE = "treasure_cutscene";
constexpr const char *SINGLE_TABLE = "treasure_single", *MULTIPLE_TABLE = "treasure_multiple";  // which of them plays

constexpr const char *COIN_STATE = "CoinGet_start", *TICKET_STATE = "Ticket{0}Get";
constexpr const char* WaitCapsuleActionStateString = "MoveCapsule01";
constexpr float prepareFlyUpActionDuration = 0.5f, flyUpDuration = 0.6f;
constexpr Vec2 OUT_OF_SIGHT{0, 1000};
constexpr float CAPSULE_SECONDS = 0.6f;       // until that of coins or tickets opens
constexpr float SIZE_OF_ONE_TOTAL = 4 / 3.f;  // where there aren't both
constexpr float BGM_FADE = 0.8f;

constexpr float CHARA_SECONDS = 1;    // to look at each pomm
constexpr float JINGLES_FADE = 0.5f;  // before the next one
constexpr float SHOP_FADE_SECONDS = 0.33f;

// ---- What it will show

void DizuDadDialog::Setup(OpenTreasures obtainedTreasures, UserTreasures obtainedUserTreasures,
                          DizuDadSituation situation, int coinAmountAll, int ticketAmountAll) {
    // Read much later, when sharing picks its view and its effect.
    isInResult = situation == DizuDadSituation::ResultPommChance;
    bool hasRarest = false;
    for (std::size_t i = 0; i < obtainedTreasures.size(); ++i) {
        if (obtainedTreasures[i].Type != ItemType::Chara) continue;
        // A copy, so the look from the shelf can be written over it without changing the server's
        // list. Both lists are read at the same index, so entries skipped above don't shift the
        // pairing.
        const auto treasure = std::make_shared<Net::OpenTreasure>(obtainedTreasures[i]);
        if (const auto bubble = i < obtainedUserTreasures.size() ? obtainedUserTreasures.Share(i) : nullptr) {
            treasure->TreasureType = bubble->Type;
            treasure->TreasureRarity = bubble->Rarity;
            treasure->ModelName = bubble->ModelName;
        }
        obtainedCharaTreasures.push_back(treasure);
        capsules.push_back(capsuleTemplate.Instantiate(*capsuleMoveRoot));
        // Capsules and pomms are added together, so capsule n belongs to pomm n. FlyUp relies on
        // this order when it hands out positions.
        capsules.back()
            ->Object()
            .FindComponent<TreasureBubble2D>(Inactive::Include)
            ->Set(treasure->TreasureType, treasure->TreasureRarity, treasure->CharaId, {}, treasure->ModelName);
        const auto chara = Data().Chara.Get(treasure->CharaId);
        hasRarest = hasRarest || (chara && chara->IsSRarity());
    }
    ShowTotals(coinAmountAll, ticketAmountAll);
    if (situation == DizuDadSituation::PommChanceSingle) AskForPrice();
    // A full open counts as multiple even with one pomm, and two pomms do in any situation. One
    // pomm in the result gets the single table.
    const bool isMultiple = situation == DizuDadSituation::PommChanceFullOpen || obtainedCharaTreasures.size() > 1;
    // Started after the loop, because the routine gives the scene the whole list of pomms. Its
    // handle is kept so that PresentCharas can wait for it.
    cutSceneLoading = StartRoutine(LoadCutScene(isMultiple ? MULTIPLE_TABLE : SINGLE_TABLE, hasRarest));
}

// Of the next one.
void DizuDadDialog::AskForPrice() {
    Net::TreasureTopApi api;
    const auto onPrice = [this](Net::TreasureTopResponse& top) {
        // UpdateGoldAmount reads this every second, so a price that comes late still reaches the
        // label.
        needGold = top.UseGold;
        Data().UpdateNewBillingPackLimitDateTime(top.BillingPackOutlines);
    };
    api.onSuccess.Add(this, onPrice);
    Net::NetworkManager::I()->Request(api);
}

// Where it can't be had, the bubbles only burst.
Routine DizuDadDialog::LoadCutScene(std::string tableName, bool hasRarest) {
    const auto loader = AssetBundleLoader::I();
    const auto table =
        co_await loader->LoadSync<CutSceneSelectTableData>(CUT_SCENE, {.assetName = tableName, .isOptional = true});
    const auto scene = co_await LoadOptional<GameObject>(CUT_SCENE);
    const auto data = table.value ? table.value->LotteryCutSceneData(hasRarest) : nullptr;
    // The scene then stays null, and this is what the other methods test: PresentCharas plays a
    // burst sound over the backdrop, and ChangeBGM leaves the music alone.
    if (!data || !scene.value) co_return;
    // It hangs beside the dialog, not below it, so it doesn't go with the dialog's own object.
    // OnDestroyAction has to remove it.
    cutScene = Utility::InstantiateGetComponent<TreasureGetCutScene>(*scene.value, Object().Parent());
    cutScene->LoadSestting(data);
    // The first is the main treasure and the others follow in list order, the same order in which
    // PresentCharas asks for them.
    for (const auto& treasure : obtainedCharaTreasures)
        treasure == obtainedCharaTreasures.front() ? cutScene->SetupMainTreasure(*treasure)
                                                   : cutScene->AddSubTreasure(*treasure);
    cutSceneBackGroundImage->texture = cutScene->TargetTexture();
}

void DizuDadDialog::ShowTotals(int coinAmountAll, int ticketAmountAll) {
    // 0 is still shown as a total; only a negative number, like the default -1, hides it.
    charaCoinObject->SetActive(coinAmountAll >= 0);
    charaCoinText->text = Utility::FormatNumber(coinAmountAll);
    charaTicketObject->SetActive(ticketAmountAll >= 0);
    charaTicketText->text = Utility::FormatNumber(ticketAmountAll);
    // With coins and tickets both are drawn at size 1. With coins alone the size is 4/3, and the
    // hidden total gets it too, which does no harm.
    const float size = charaCoinObject->IsActive() && charaTicketObject->IsActive() ? 1 : SIZE_OF_ONE_TOTAL;
    for (const auto& total : {charaCoinObject, charaTicketObject}) total->Transform().scale = Vec3(size);
}

void DizuDadDialog::SetupCoin(int coinAmount, TreasureRarity rarity) { SetupItem(ItemType::Coin, coinAmount, rarity); }
void DizuDadDialog::SetupTicket(int ticketAmount, TreasureRarity rarity) {
    SetupItem(ItemType::Ticket, ticketAmount, rarity);
}

// Has to come before Open, which chooses PresentItem by whether an item is there. The capsule
// starts loading here, and PresentItem waits for it.
void DizuDadDialog::SetupItem(ItemType type, int amount, TreasureRarity rarity) {
    item = std::make_shared<Net::OpenTreasure>();
    item->Type = type;
    item->TreasureRarity = rarity;
    capsuleObject3D = TreasureBubble3D::CreateTreasureBubble(
        type == ItemType::Ticket ? Net::TreasureType::Ticket : Net::TreasureType::Coin, rarity, 0, {},
        capsuleAnimator->Object());
    itemText->text =
        TextOf(type == ItemType::Ticket ? Message::TREASURE_BUBBLE_GET_TICKET : Message::TREASURE_BUBBLE_GET_COIN,
               Utility::FormatNumber(amount));
}

// ---- Opening it

void DizuDadDialog::OnInit() { HideButtons(); }

// False means that the dialog didn't open, and then no light is held. The light taken here is
// given back in OnClose.
bool DizuDadDialog::OpenBefore(Ref<Camera> canvasCamera, Action<> onOpenAction) {
    CachedCanvas()->camera = canvasCamera;
    if (!OpenDialog(true, std::move(onOpenAction), {this, [this] { Object().Destroy(); }})) return false;
    if (const auto lights = LightManager::I()) light = lights->Hold(SceneLightType::DizuDad);
    return true;
}

void DizuDadDialog::Open(Opening newOpening) {
    // Stored before the dialog opens, since the routines and OnClose take their callbacks from
    // here and not from the argument.
    opening = std::move(newOpening);
    needGold = opening.replayPrice;
    if (!OpenBefore(opening.canvasCamera, opening.onOpenAction)) return;
    StartRoutine(item ? PresentItem() : PresentChara());
}

Routine DizuDadDialog::PresentItem() {
    // The bubble loads on its own, and its animation and jingle should not start without it.
    co_await Until([this] { return capsuleObject3D->isLoaded; });
    const bool isTicket = item->Type == ItemType::Ticket, isBig = item->TreasureRarity != TreasureRarity::Rarity1;
    backdrop->SetActive(true);
    itemObject->SetActive(true);
    // A ticket whose rarity has the value 2 plays Ticket2Get; coins of every rarity share one
    // state.
    capsuleAnimator->Play(isTicket ? Format(TICKET_STATE, int(item->TreasureRarity)) : COIN_STATE);
    if (const auto sounds = SoundManager::I())
        sounds->PlayJingle(isTicket                                          ? SE_ID::TICKET_GET_JINGLE
                           : item->TreasureRarity == TreasureRarity::Rarity2 ? SE_ID::COIN_BIG_GET_JINGLE
                                                                             : SE_ID::COIN_GET_JINGLE);
    co_await NextFrame();
    (isTicket ? ticketEffect : isBig ? manyCoinsEffect : coinEffect)->SetActive(true);
    // OK can be pressed while the capsule is still shut. Closing within those 0.6 seconds stops
    // this routine, so the glass isn't opened any more.
    okButton->SetActive(true);
    opening.onProcessEndAction();
    co_await Seconds(CAPSULE_SECONDS);
    capsuleObject3D->OpenGlass();
}

Routine DizuDadDialog::PresentChara() {
    if (obtainedCharaTreasures.empty()) {  // something that this version doesn't know
        CloseDialog();
        co_return;
    }
    co_await FlyUp({opening.openPos}, opening.onMoveCapsuleOpenAction);
    // A touch during the flight may have called it already in OnFrame. Whoever comes first leaves
    // an empty action, so the listener hears it once.
    std::exchange(opening.onBubbleHitAction, {})();
    co_await PresentCharas();
}

// Ends with the bubbles out of sight and shows no card. The caller goes on with
// OpenMultipleTreasures, which finds the dialog open and doesn't open it again.
Routine DizuDadDialog::OpenCosmicTreasureAnime(Ref<Camera> canvasCamera, std::vector<Vec3> openPosList,
                                               Action<> onMoveCpasulesOpenAction) {
    if (OpenBefore(canvasCamera, {})) co_await FlyUp(std::move(openPosList), std::move(onMoveCpasulesOpenAction));
}

void DizuDadDialog::OpenMultipleTreasures(Ref<Camera> canvasCamera, Action<> onOpenAction,
                                          Action<> onProcessEndAction) {
    // Replaces the whole opening, so the callbacks not named here become empty. Without a replay
    // action the last pomm is shown with OK alone.
    opening = {.canvasCamera = canvasCamera, .onProcessEndAction = std::move(onProcessEndAction)};
    if (!IsOpen()) OpenBefore(canvasCamera, std::move(onOpenAction));
    StartRoutine(PresentCharas());
}

// ---- The bubbles rise, all together

Routine DizuDadDialog::FlyUp(std::vector<Vec3> from, Action<> onLeave) {
    // Stops at the shorter list: with three capsules and one position, two stay where their
    // template put them. Depth is dropped, as the capsules lie in the plane of the dialog.
    for (std::size_t i = 0; i < capsules.size() && i < from.size(); ++i)
        capsules[i]->Object().Transform().SetLocalPosition(Vec3(Vec2(from[i]), 0));
    capsuleMoveRoot->SetActive(true);
    // The root moves, not the single capsules. After a delay of 0.5 seconds it rises for 0.6, so
    // the flight ends 1.1 seconds from here.
    const Tween flight = AnchoredMoveTo(capsuleMoveRoot->Transform(), OUT_OF_SIGHT, flyUpDuration)
                             .SetDelay(prepareFlyUpActionDuration)
                             .SetEase(Ease::InCubic);
    // The last capsule leaving its waiting state is the sign that the bubbles are off the shelf.
    // The other two conditions make sure that onLeave is called even without capsules, or when the
    // flight is over before the state has changed.
    co_await Until([&] {
        return capsules.empty() || !flight.IsActive() ||
               !capsules.back()->CurrentState().IsName(WaitCapsuleActionStateString);
    });
    onLeave();
    co_await flight;
    capsuleMoveRoot->SetActive(false);
}

// ---- Pomm after pomm

Routine DizuDadDialog::PresentCharas() {
    // Has to come before the list is touched and before the scene is tested. Otherwise the scene
    // could be set up with pomms missing, or be taken for one that can't be had.
    co_await cutSceneLoading;
    ChangeBGM();
    skipButton->SetActive(obtainedCharaTreasures.size() > 1);
    for (bool isFirst = true; !obtainedCharaTreasures.empty(); isFirst = false) {
        // Holds the treasure after it has left the list. Since it is removed first, an empty list
        // below means the last one: of three pomms the calls get false, false, true.
        const Shared<Net::OpenTreasure> treasure = obtainedCharaTreasures.front();
        obtainedCharaTreasures.erase(obtainedCharaTreasures.begin());
        card->Object().SetActive(false);
        // Runs beside the cut scene, so the time for loading the card is hidden behind the
        // animation. It is awaited before the card is switched on, so no half-filled card is seen.
        const RoutineHandle preparing = StartRoutine(card->Prepare(*treasure));
        if (!cutScene) PlaySE(SE_ID::GACHA_BREAK_BUBBLE);
        else if (isFirst) co_await cutScene->Play();
        else co_await cutScene->OpenNextTreasure();
        backdrop->SetActive(!cutScene);
        cutSceneBackGroundImage->Object().SetActive(bool(cutScene));
        co_await preparing;
        card->Object().SetActive(true);
        co_await CharaProcess(obtainedCharaTreasures.empty(), treasure->IsNew);
    }
    // Comes after the last card has played to its end, or at once if there was no pomm left.
    opening.onProcessEndAction();
}

void DizuDadDialog::ChangeBGM() {
    const auto sounds = SoundManager::I();
    if (!sounds || !cutScene) return;
    // Noted before the scene's music replaces it. If it stays empty, OnClose has nothing to bring
    // back.
    prevBGMId = sounds->CurrentBGMID();
    sounds->PlayBGMKeepTime(cutScene->BGMId(), BGM_FADE, BGM_FADE);
}

// Some pieces go on where they were in a version of their own.
static int RestOf(int bgmId) {
    if (bgmId == BGM_ID::SCORE_ATTACK_CLEAR) return BGM_ID::SCORE_ATTACK_CLEAR_2;
    return bgmId == BGM_ID::PUZZLE_CLEAR ? BGM_ID::PUZZLE_CLEAR_2 : bgmId;
}

Routine DizuDadDialog::CharaProcess(bool isLast, bool isNew) {
    // Covers the screen only if someone waits to hear of a pomm that isn't new. Once he has been
    // told, the action is empty, so later pomms get no cover.
    Guard cover = opening.onSkillRiseAction && !isNew ? Waiting::Covered() : Guard();
    const auto beforeGauge = [this, &cover] {
        cover.GiveBack();
        std::exchange(opening.onSkillRiseAction, {})();
    };
    // The buttons come with the reveal of the last pomm, not after its pause, so the player can
    // leave early.
    const auto onReveal = [this, isLast] {
        if (!isLast) return;
        ShowLastButtons();
        opening.onCharaProcessStartAction();
    };
    co_await card->Play({.onReveal = {this, onReveal}, .beforeGauge = {this, beforeGauge}, .pause = CHARA_SECONDS});
    // The last card stays on the screen with its jingle; OnClose clears it.
    if (isLast) co_return;
    card->StopJingle();
    // Both jingles fade while the routine waits the same half second, so the next pomm starts in
    // silence.
    if (const auto burst = cutScene ? cutScene->BubbleBreakJingle() : nullptr) burst->FadeOut(JINGLES_FADE);
    co_await Seconds(JINGLES_FADE);
    card->Clear();
}

// A touch anywhere hides the rising bubbles and hurries the card. The routines aren't cut short,
// so each step still happens in its order.
void DizuDadDialog::OnFrame() {
    if (!IsOpen() || !Input::I().IsPointerDown()) return;
    capsuleMoveRoot->SetActive(false);
    std::exchange(opening.onBubbleHitAction, {})();
    card->Hurry();
}

// ---- The end

void DizuDadDialog::OnClose() {
    // First of all, so that no routine shows buttons or another pomm while the dialog fades out.
    StopRoutines();
    HideButtons();
    card->Clear();  // models can't fade
    if (const auto sounds = SoundManager::I(); sounds && prevBGMId)
        sounds->PlayBGMKeepTime(RestOf(*prevBGMId), BGM_FADE, BGM_FADE);
    std::exchange(opening.onCloseAction, {})();
    light.GiveBack();
}

void DizuDadDialog::OnDestroyAction() { Utility::DestroySceneObject(cutScene); }

void DizuDadDialog::FadeWithEffects(float alpha) {
    TweenField(*CachedCanvasGroup(), CachedCanvasGroup()->alpha, alpha, SHOP_FADE_SECONDS);
    // Set at once and not at the end of the fade, so a dialog on its way out doesn't take touches
    // meant for the one in its place.
    CachedCanvasGroup()->blocksTouches = alpha > 0;
    card->SetActiveCharaEffect(alpha > 0);
}

}
