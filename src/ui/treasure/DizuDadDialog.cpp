/*
 * Presents what treasures held: a single coin or ticket item, or charas one after another, whose
 * capsules fly up before their cards play. A Setup call comes first, since Open() chooses the
 * item's routine if an item is set and the charas' otherwise. OpenCosmicTreasureAnime() runs the
 * flight alone and OpenMultipleTreasures() the cards alone, so the two can follow each other on
 * one dialog. The routines call the actions in `opening` as they reach their points. Closing stops
 * the routines, clears the card and gives back the light taken on opening.
 */
#include "ui/treasure/DizuDadDialog.h"
#include "core/resource/ResourceManager.h"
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
#include "model/event/battle/BattleEventResult.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "model/treasure/ResultTreasure.h"
#include "platform/share/ShareManager.h"
#include "ui/getchara/CharaGetCard.h"
#include "ui/treasure/TreasureBubble2D.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::ItemType;
using Net::TreasureRarity;

constexpr const char* WaitCapsuleActionStateString = "MoveCapsule01";
constexpr float prepareFlyUpActionDuration = 0.5f, flyUpDuration = 0.6f;
constexpr Vec2 OUT_OF_SIGHT{0, 1000};
constexpr float HURRY = 3;

constexpr float CHARA_SECONDS = 1;  // to look at each pomm
constexpr float SHOP_FADE_SECONDS = 0.33f;
constexpr float GOLD_SECONDS = 1;
constexpr const char* LackColorFormat = "<color=#FF3838>{0}</color>";

// ---- What it will show

void DizuDadDialog::Setup(OpenTreasures obtainedTreasures, UserTreasures obtainedUserTreasures, DizuDadSituation,
                          int coinAmountAll, int ticketAmountAll) {
    for (std::size_t i = 0; i < obtainedTreasures.size(); ++i) {
        // Only charas get a capsule; each adds one entry to both lists, in the same order.
        if (obtainedTreasures[i].Type != ItemType::Chara) continue;
        obtainedCharaTreasures.push_back(obtainedTreasures.Share(i));
        // The two inputs match by index. Past the end of the second, null makes the capsule take
        // its look from the treasure itself.
        AddCapsule(obtainedTreasures[i],
                   i < obtainedUserTreasures.size() ? obtainedUserTreasures.Share(i).get() : nullptr);
    }
    ShowTotals(coinAmountAll, ticketAmountAll);
}

void DizuDadDialog::AddCapsule(const Net::OpenTreasure& treasure, const Net::UserTreasure* bubble) {
    capsules.push_back(capsuleTemplate.Instantiate(*capsuleMoveRoot));
    TreasureBubble2D& look = *capsules.back()->Object().FindComponent<TreasureBubble2D>(Inactive::Include);
    if (bubble) look.Set(bubble->Type, bubble->Rarity, bubble->CharaId, {}, bubble->ModelName);
    else look.Set(treasure.TreasureType, treasure.TreasureRarity, treasure.CharaId, {}, treasure.ModelName);
}

void DizuDadDialog::ShowTotals(int coinAmountAll, int ticketAmountAll) {
    // A negative amount hides its counter; 0 is still shown.
    charaCoinObject->SetActive(coinAmountAll >= 0);
    charaCoinText->text = Utility::FormatNumber(coinAmountAll);
    charaTicketObject->SetActive(ticketAmountAll >= 0);
    charaTicketText->text = Utility::FormatNumber(ticketAmountAll);
}

void DizuDadDialog::SetupCoin(int coinAmount, TreasureRarity rarity) {
    SetupItem(ItemType::Coin, coinAmount, rarity);
}
void DizuDadDialog::SetupTicket(int ticketAmount, TreasureRarity rarity) {
    SetupItem(ItemType::Ticket, ticketAmount, rarity);
}

void DizuDadDialog::SetupItem(ItemType type, int amount, TreasureRarity rarity) {
    item = std::make_shared<Net::OpenTreasure>();
    item->Type = type;
    item->TreasureRarity = rarity;
    itemIcon->SetItem(type, amount, {}, ItemIcon::MEDIUM_ICON_SIZE, false);
    itemText->text =
        TextOf(type == ItemType::Ticket ? Message::TREASURE_BUBBLE_GET_TICKET : Message::TREASURE_BUBBLE_GET_COIN,
               Utility::FormatNumber(amount));
}

// ---- Opening it

void DizuDadDialog::OnInit() { HideButtons(); }

bool DizuDadDialog::OpenBefore(Ref<Camera> canvasCamera, Action<> onOpenAction) {
    CachedCanvas()->camera = canvasCamera;
    // If the dialog doesn't open, no light is taken, and the false result keeps Open() from
    // starting a routine.
    if (!OpenDialog(true, std::move(onOpenAction), {this, [this] { Object().Destroy(); }})) return false;
    isSkip = false;
    if (const auto lights = LightManager::I()) light = lights->Hold(SceneLightType::DizuDad);
    return true;
}

void DizuDadDialog::Open(Opening newOpening) {
    opening = std::move(newOpening);
    if (OpenBefore(opening.canvasCamera, opening.onOpenAction)) StartRoutine(item ? PresentItem() : PresentChara());
}

Routine DizuDadDialog::PresentItem() {
    itemObject->SetActive(true);
    const bool isBig = item->TreasureRarity == TreasureRarity::Rarity2;
    if (const auto sounds = SoundManager::I())
        sounds->PlayJingle(item->Type == ItemType::Ticket ? SE_ID::TICKET_GET_JINGLE
                           : isBig                        ? SE_ID::COIN_BIG_GET_JINGLE
                                                          : SE_ID::COIN_GET_JINGLE);
    co_await NextFrame();
    okButton->SetActive(true);
    opening.onProcessEndAction();
}

Routine DizuDadDialog::PresentChara() {
    co_await FlyUp({opening.openPos}, opening.onMoveCapsuleOpenAction);
    opening.onBubbleHitAction();
    co_await PresentCharas();
}

Routine DizuDadDialog::OpenCosmicTreasureAnime(Ref<Camera> canvasCamera, std::vector<Vec3> openPosList,
                                               Action<> onMoveCpasulesOpenAction) {
    if (OpenBefore(canvasCamera, {})) co_await FlyUp(std::move(openPosList), std::move(onMoveCpasulesOpenAction));
}

void DizuDadDialog::OpenMultipleTreasures(Ref<Camera> canvasCamera, Action<> onOpenAction,
                                          Action<> onProcessEndAction) {
    // What isn't named here stays empty: without a replay action, ShowLastButtons() offers OK.
    opening = {.canvasCamera = canvasCamera, .onProcessEndAction = std::move(onProcessEndAction)};
    // After OpenCosmicTreasureAnime() the dialog is already open; it goes on as it is, and
    // `onOpenAction` isn't called.
    if (!IsOpen()) OpenBefore(canvasCamera, std::move(onOpenAction));
    StartRoutine(PresentCharas());
}

// ---- The bubbles rise, all together

Routine DizuDadDialog::FlyUp(std::vector<Vec3> from, Action<> onLeave) {
    const float speed = isSkip ? HURRY : 1;
    for (std::size_t i = 0; i < capsules.size() && i < from.size(); ++i) {
        capsules[i]->Object().Transform().SetLocalPosition(Vec3(Vec2(from[i]), 0));
        capsules[i]->speed = speed;
    }
    capsuleMoveRoot->SetActive(true);
    // Moves the root, so the capsules rise as one group. At speed 1 it waits 0.5 seconds and rises
    // for 0.6, done after 1.1.
    const Tween flight = AnchoredMoveTo(capsuleMoveRoot->Transform(), OUT_OF_SIGHT, flyUpDuration / speed)
                             .SetDelay(prepareFlyUpActionDuration / speed)
                             .SetEase(Ease::InCubic);
    // Waits until the last capsule's animator is out of the named state. The empty test must come
    // first, as back() needs an element, and the end of the flight also ends the wait, should the
    // state never change.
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
    while (!obtainedCharaTreasures.empty()) {
        // Held here because its place in the list is erased before the card is done with it.
        const Shared<Net::OpenTreasure> treasure = obtainedCharaTreasures.front();
        obtainedCharaTreasures.erase(obtainedCharaTreasures.begin());
        PlaySE(SE_ID::GACHA_BREAK_BUBBLE);
        co_await card->Prepare(*treasure);
        // Asked after the erase, so the list is empty for the last: of two charas, the first gets
        // false and the second true.
        co_await CharaProcess(obtainedCharaTreasures.empty());
    }
    opening.onProcessEndAction();
}

Routine DizuDadDialog::CharaProcess(bool isLast) {
    isSkip = false;
    const auto onReveal = [this, isLast] {
        // Only the last chara brings the buttons, and already at its reveal, while Play() is still
        // awaited.
        if (!isLast) return;
        ShowLastButtons();
        opening.onCharaProcessStartAction();
    };
    co_await card->Play({.onReveal = {this, onReveal}, .pause = CHARA_SECONDS});
    // The last card stays in view until OnClose() clears it; the others make room for the next.
    if (isLast) co_return;
    card->StopJingle();
    card->Clear();
}

void DizuDadDialog::OnFrame() {
    if (!IsOpen() || !Input::I().IsPointerDown()) return;
    // A touch ends no routine: the capsules vanish at once, and the card is told to hurry.
    isSkip = true;
    capsuleMoveRoot->SetActive(false);
    card->Hurry();
}

// ---- Its keys

void DizuDadDialog::HideButtons() {
    for (const auto& button : {okButton, replayRoot, shareButton, inGameButtonObj}) button->SetActive(false);
}

void DizuDadDialog::ShowLastButtons() {
    const bool canReplay = bool(opening.onReplayAction);
    okButton->SetActive(!canReplay);
    replayRoot->SetActive(canReplay);
    shareButton->SetActive(ShareManager::IsOffered());
    if (canReplay) StartRoutine(UpdateGoldAmount());
}

Routine DizuDadDialog::UpdateGoldAmount() {
    while (true) {
        // Read anew each second, as the gold can change while the dialog is up. StopRoutines() in
        // OnClose() ends the loop.
        const int gold = GlobalDataManager::I()->User().Gold;
        goldText->text = Utility::FormatNumber(gold);
        // Having exactly the price is enough: at a price of 100, 99 shows it colored and 100
        // plain.
        needGoldText->text = gold < needGold ? Format(LackColorFormat, needGold) : std::to_string(needGold);
        co_await Seconds(GOLD_SECONDS);
    }
}

void DizuDadDialog::OnClickOk() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CloseDialog();
}

void DizuDadDialog::OnClickReplay() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The condition may refuse; the dialog then stays open. It is handed the ways to show and hide
    // this dialog meanwhile. Without a condition the replay goes ahead.
    if (opening.onReplayCondition &&
        !opening.onReplayCondition({this, &DizuDadDialog::Show}, {this, &DizuDadDialog::Hide}))
        return;
    CloseDialog({}, opening.onReplayAction);
}

void DizuDadDialog::OnClickShare() { ShareManager::Instance()->Cannon(); }

void DizuDadDialog::EscapeClose() {
    // With the replay keys in OK's place, escape does nothing.
    if (okButton->IsActive()) OnClickOk();
}

void DizuDadDialog::FadeWithEffects(float alpha) {
    // Only the alpha takes time; touches and the chara's effect switch at once.
    TweenField(*CachedCanvasGroup(), CachedCanvasGroup()->alpha, alpha, SHOP_FADE_SECONDS);
    CachedCanvasGroup()->blocksTouches = alpha > 0;
    card->SetActiveCharaEffect(alpha > 0);
}

void DizuDadDialog::OnClose() {
    // First, so that no routine shows another chara or button after the clearing below.
    StopRoutines();
    HideButtons();
    card->Clear();  // models can't fade
    // Emptied before the call, so a second close can't repeat it.
    std::exchange(opening.onCloseAction, {})();
    light.GiveBack();
}

// ---- After a stage

void DizuDadDialog::SetButtonActive(bool active, bool withRetry) {
    okButton->SetActive(active);
    SetInGameButtonEnable(active && withRetry);
}

void DizuDadDialog::CreateTeamInfoOnRetryButton() {
    const auto team = GlobalDataManager::I()->Data.GetLastUpdateTeam();
    // An index past the last member means nobody is next, and the picture is left as it is.
    if (team && team->CurrentIndex < team->Members.size())
        CreateNextCharaInfoOnRetryButton(int(team->Members[team->CurrentIndex].CharaId));
}

void DizuDadDialog::CreateNextRivalInfoOnRetryButton(const Net::BattleEventUser& rival) {
    CreateNextCharaInfoOnRetryButton(rival.CharaId);
}

void DizuDadDialog::CreateNextCharaInfoOnRetryButton(int charaId) {
    if (charaId <= 0) return;
    const auto show = [this](Ref<Sprite> face) { Utility::DrawSprite(*nextCharaImage, face, true, false); };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

}
