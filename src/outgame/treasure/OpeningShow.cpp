/*
 * Plays the scene between the opening of treasure bubbles and the tidied shelf. PlayOneByOne and
 * PlayAllTreasures both begin with LoadShow, which fetches models and launch pad and darkens the
 * shelf, and both end in ClearOpened, which takes the bubbles away and undoes the scene through
 * EndShow. In between, Shoot sends the partner off in a PommShooter, and CreateDizuDadDialog puts
 * up the dialog that tells the result. The routines share isSkip, drumRoll, pommShooter,
 * dizuDadDialog, loaded and launchPad as members, so two shows must not overlap.
 */
#include "outgame/treasure/OpeningShow.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/ui/Graphic.h"
#include "model/player/User.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "outgame/treasure/DizuDadEffectTable.h"
#include "outgame/treasure/ElectedTreasureList.h"
#include "outgame/treasure/PommShooter.h"
#include "outgame/treasure/SE_ID.h"
#include "tutorial/OutgameTutorials.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/model/CharaManager.h"

// How opened bubbles are shown, however they were paid for: the player's partner is shot at them, and a dialog tells
// what was inside.
namespace Orbwell {

using Situation = DizuDadDialog::DizuDadSituation;

constexpr const char* LaunchPadAssetBundleName = "treasurewindow/western_gun02";
constexpr const char* LaunchPadLargeAssetBundleName = "treasurewindow/western_gun02_full";
constexpr float GuaranteedSingleOpenAssetBundleLoadDuration = 0.5f;
constexpr float GuaranteedFullOpenAssetBundleLoadDuration = 1;

constexpr Color SHELF_IN_THE_DARK{0.5f, 0.5f, 0.5f, 1};
constexpr Vec3 SHAKE{30, 30, 0};
constexpr float SHAKE_SECONDS = 1;
constexpr float SWAY_SECONDS = 0.8f, BEFORE_POMMS = 0.4f;

// Coins and tickets are summed over the whole opening: coin bubbles of 100 and 250 give 350.
// openedAt keeps its default here. PresentPomms holds the expiry dates against it, so whoever
// needs that test has to set it afterwards.
UITreasureWindow::Winnings UITreasureWindow::Winnings::Of(const Net::OpenedTreasures& opened,
                                                          std::optional<int> price) {
    Winnings winnings{.treasures = opened.OpenTreasures, .price = price};
    for (const int coins : opened.GetCoinTreasure()) winnings.coins += coins;
    for (const int tickets : opened.GetTicketTreasure()) winnings.tickets += tickets;
    return winnings;
}

// ---- Before it

// What can't be had is left out: the bubbles are paid for.
Routine UITreasureWindow::LoadShow(Winnings winnings, bool isLarge) {
    // Kept in a local, so that the loading sign lasts as long as this routine does.
    const Guard busy = CommonUIManager::I()->SimpleLoading()->Show();
    const auto loader = AssetBundleLoader::I();
    // The time is taken before loading, so loading counts towards it. A full open that has loaded
    // after 0.4 seconds waits 0.6 more, and one that takes 2 seconds doesn't wait at all.
    const double earliestEnd = World::I().clock.Time() + (isLarge ? GuaranteedFullOpenAssetBundleLoadDuration
                                                                  : GuaranteedSingleOpenAssetBundleLoadDuration);
    // A set, so that a character who was won three times is requested and loaded once.
    std::set<int> charaIds;
    for (const Net::OpenTreasure& treasure : winnings.treasures)
        if (treasure.Type == Net::ItemType::Chara) charaIds.insert(treasure.CharaId);
    for (const int charaId : charaIds) {
        const auto chara = co_await Data<CharaData>().GetOrRequest(charaId);
        if (!chara.value) continue;
        // loaded holds on to the model and the animator until EndShow. Both are optional, so an
        // entry may be without a value.
        for (const std::string& name :
             {chara.value->ModelMiddleAssetName(), CharaManager::DizuDadCharaAnimatorPathById(charaId)})
            loaded.push_back((co_await loader->LoadSync(name, {.isOptional = true})).value);
    }
    launchPad =
        (co_await LoadOptional<GameObject>(isLarge ? LaunchPadLargeAssetBundleName : LaunchPadAssetBundleName)).value;
    while (World::I().clock.Time() < earliestEnd) co_await NextFrame();
    // Comes last, so that the shelf stays bright while the loading sign is up.
    SetLotteryBGEffect(true);
}

// Switches the whole scene one way or the other: header and footer are there exactly when the
// lottery effect isn't. Whatever is changed for the show has to be changed back by the call with
// false, which EndShow makes.
void UITreasureWindow::SetLotteryBGEffect(bool isOn) {
    headerObj->SetActive(!isOn);
    footerObj->SetActive(!isOn);
    lotteryEffect->SetActive(isOn);
    for (const auto& board : shelfImages) board->color = isOn ? SHELF_IN_THE_DARK : WHITE;
    if (!isOn) return;
    // With its text disabled, an item also stops counting in OnFrame. Without this the next second
    // would bring its effects back. The way back doesn't switch the timers on again.
    for (const auto& slot : scrollView->PoolItems()) slot.Item->ShowTimer(false);
}

// ---- One after the other

Routine UITreasureWindow::PlayOneByOne(Winnings winnings) {
    co_await LoadShow(winnings, false);
    // Both flags may be left from the last show. wantsReplay is reset only here, so it can still
    // be read when this routine has ended.
    isSkip = wantsReplay = false;
    co_await MoveCurtain(true);
    for (std::size_t i = 0; i < winnings.treasures.size(); ++i) {
        co_await PlayChoiceTreasure(winnings.treasures.Share(i), winnings);
        // The pomm's dialog already tells the sums of coins and tickets, so nothing follows it. Of
        // coin, ticket, pomm and coin, the last is never played, but its coins are in the sum and
        // ClearOpened removes its bubble too.
        if (winnings.treasures[i].Type == Net::ItemType::Chara) break;
    }
    co_await MoveCurtain(false);
    while (dizuDadDialog) co_await NextFrame();  // only then it is known whether he wants the same again
    // Has to wait for the dialog, because EndShow destroys it.
    ClearOpened(winnings);
}

// A pomm is the end of it, so it is never skipped.
Routine UITreasureWindow::PlayChoiceTreasure(Shared<Net::OpenTreasure> treasure, Winnings winnings) {
    // Shows one bubble in three steps: the shot, the bubble's disappearance and the dialog. After
    // a skip, coins and tickets keep only the second step, while a pomm loses its shot and keeps
    // the dialog.
    const bool isChara = treasure->Type == Net::ItemType::Chara;
    const Vec3 place = PlaceOf(treasure->Id);
    // isSkip is asked again further down, since the player may press the key during this very
    // shot.
    if (!isSkip) co_await PlayPommShoot(TrailEffectIndexOf(*treasure), place, winnings.price.has_value());
    // A pomm's bubble stays on the shelf for now. The dialog starts from its place and hides it
    // through onMoveCapsuleOpenAction.
    if (!isChara) ShowTreasure(treasure->Id, false);
    if (isSkip && !isChara) co_return;
    // A roll normally begins with the shot. After a skip there may have been no shot, so one is
    // begun here. Otherwise an empty guard takes the place of the one that the shot has left.
    drumRoll = isSkip ? DrumRoll() : Guard();

    DizuDadDialog& dialog = CreateDizuDadDialog();
    if (treasure->Type == Net::ItemType::Coin) dialog.SetupCoin(treasure->Amount, treasure->TreasureRarity);
    if (treasure->Type == Net::ItemType::Ticket) dialog.SetupTicket(treasure->Amount, treasure->TreasureRarity);
    if (isChara) {
        // Setup takes a list, so the single pomm is wrapped in one. BubblesOf finds the shelf's
        // own entry for it.
        const Net::List<Net::OpenTreasure> pomm{*treasure};
        dialog.Setup(pomm, BubblesOf(pomm), Situation::PommChanceSingle, winnings.coins, winnings.tickets);
        skipButton->SetActive(false);
    }
    DizuDadDialog::Opening showing{
        .canvasCamera = CachedCanvas()->Outermost().ActiveCamera(),
        .openPos = isChara ? place : Vec3(0),
        .onMoveCapsuleOpenAction = {this, [this, treasure] { ShowTreasure(treasure->Id, false); }},
        .onBubbleHitAction = {this, [this] { drumRoll.GiveBack(); }},
        .onSkillRiseAction = OutgameTutorials::SkillLevelLesson()};
    // Another go is offered only with a pomm, and only where there is a price. The button merely
    // sets wantsReplay; the new opening can't start before PlayOneByOne has cleared this one away.
    if (isChara && winnings.price) {
        showing.replayPrice = *winnings.price;
        showing.onReplayAction = {this, [this] { wantsReplay = true; }};
        showing.onReplayCondition = [price = *winnings.price](Action<> onComplete, Action<> beforeShop) {
            return CanPay(price, std::move(onComplete), std::move(beforeShop));
        };
    }
    // Waits until the dialog reports that it is closed. The locals captured by reference live on
    // meanwhile, because the routine is suspended in here.
    co_await Ask<>([&](auto closed) {
        showing.onCloseAction = closed;
        dialog.Open(showing);
    });
}

// The key to skip is there from the moment in which the shot is fired.
Routine UITreasureWindow::PlayPommShoot(int trailEffectIndex, Vec3 target, bool canSkip) {
    // Showing the key only now keeps it away while the pad rises. canSkip is true where the
    // opening has a price.
    const auto onPull = [this, canSkip] {
        skipButton->SetActive(canSkip);
        drumRoll = DrumRoll();
    };
    const RoutineHandle shot = Shoot({.trailEffectIndex = {trailEffectIndex},
                                      .getTargetPos = [target] { return std::vector{target}; },
                                      .onPull = {this, onPull}});
    // A skip doesn't wait for the flight. Destroying the shooter takes the pomm along, since a
    // fired pomm hangs below the shooter's own object.
    co_await Until([&] { return isSkip || !shot.IsRunning(); });
    Utility::DestroySceneObject(pommShooter);
}

// What is being shown when it is pressed is still seen to its end.
void UITreasureWindow::OnClickSkip() {
    // Pressing twice would otherwise start the sound twice.
    if (!IsOpened() || isSkip) return;
    isSkip = true;
    skipButton->SetActive(false);
    StartRoutine(SoundOfSkip());
}

// The sound waits for a dialog that is still open. Without one it is played at once.
Routine UITreasureWindow::SoundOfSkip() {
    while (dizuDadDialog && !dizuDadDialog->IsClosed()) co_await NextFrame();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// ---- All at once

Routine UITreasureWindow::PlayAllTreasures(Winnings winnings) {
    // Runs as one big shot, then a sway of the opened bubbles, then the pomms, then the list of
    // everything. There is no way to skip here: the key is never shown, and none of these steps
    // asks isSkip.
    co_await LoadShow(winnings, true);
    for (const Net::OpenTreasure& treasure : winnings.treasures)  // for the list in the end
        ResourceManager::I()->CharaSpriteHolder.LoadAndCache(treasure.CharaId, {}, false);
    isSkip = false;
    // The roll ends with the hit that it has led up to, and the shelf shakes in the same moment.
    const auto onHit = [this] {
        drumRoll.GiveBack();
        ShakePosition(farRoot, SHAKE, SHAKE_SECONDS);
    };
    co_await MoveCurtain(true);
    const RoutineHandle shot =
        Shoot({.largeChara = true, .onPull = {this, [this] { drumRoll = DrumRoll(); }}, .onHit = {this, onHit}});
    co_await Until([&] { return !shot.IsRunning(); });
    Utility::DestroySceneObject(pommShooter);

    // Only the pooled slots can be seen, so only they are gone through. Effects go from every one
    // of them, and those whose id was opened sway. HideAllEffect has to come first, as it stops
    // the shaking that turns the same icon.
    for (const auto& slot : scrollView->PoolItems()) {
        slot.Item->HideAllEffect();
        if (std::ranges::count(winnings.treasures, slot.Item->UserTreasureId(), &Net::OpenTreasure::Id))
            slot.Item->SwayTreasure();
    }
    // Longer than the sway itself, which takes 0.5 seconds, so the bubbles hang still before the
    // pomms come.
    co_await Seconds(SWAY_SECONDS);
    co_await PresentPomms(winnings);
    co_await MoveCurtain(false);
    while (dizuDadDialog) co_await NextFrame();

    const auto list = OutGameUI::I()->ElectList();
    // The list opens only after the dialog has gone, and the shelf stays dark until OK is pressed.
    co_await Ask<>([&](auto closed) {
        list->SetOnClickOk(closed);
        list->Open(winnings.treasures, winnings.coins, winnings.tickets);
    });
    // The cached bubbles still contain those just opened, so they are dropped.
    Data<UserTreasureData>().Clear();
    ClearOpened(winnings);
}

// Those whose bubbles the player has seen on the shelf, and which were still good when they were opened.
Routine UITreasureWindow::PresentPomms(Winnings winnings) {
    // pomms and places are filled together: the entry at one index belongs to the same pomm in
    // both. A bubble that is skipped must be skipped for both.
    Net::List<Net::OpenTreasure> pomms;
    std::vector<Vec3> places;
    for (std::size_t i = 0; i < winnings.treasures.size(); ++i) {
        const auto treasure = winnings.treasures.Share(i);
        // An id that isn't on the shelf gives the size of userTreasures, which the next line sorts
        // out before it is used as an index.
        const auto slot = std::size_t(SlotOf(treasure->Id));
        if (treasure->Type != Net::ItemType::Chara || slot >= userTreasures.size()) continue;
        if (userTreasures[slot].ExpireDate < winnings.openedAt) continue;
        pomms.Add(treasure);
        places.push_back(PlaceOf(treasure->Id));
    }
    // No dialog is created then, so PlayAllTreasures goes straight on to the list.
    if (pomms.empty()) co_return;
    co_await Seconds(BEFORE_POMMS);

    const auto camera = CachedCanvas()->Outermost().ActiveCamera();
    CreateDizuDadDialog().Setup(pomms, BubblesOf(pomms), Situation::PommChanceFullOpen, winnings.coins,
                                winnings.tickets);
    const auto hideBubbles = [this, pomms] {
        for (const Net::OpenTreasure& pomm : pomms) ShowTreasure(pomm.Id, false);
    };
    co_await dizuDadDialog->OpenCosmicTreasureAnime(camera, places, {this, hideBubbles});
    // The dialog may have gone during the animation, so it is looked at again before it shows the
    // pomms.
    if (dizuDadDialog) dizuDadDialog->OpenMultipleTreasures(camera, {}, {});
}

// ---- What both need

RoutineHandle UITreasureWindow::Shoot(PommShooter::Shot shot) {
    // Pad and camera are set before Play, because the shooter builds its pad while it sets up.
    // Whatever charaId the shot came with is replaced by the player's partner. Without a launchPad
    // the pomm flies all the same.
    pommShooter = CommonUIManager::I()->Create<PommShooter>();
    pommShooter->CachedCanvas()->camera = CachedCanvas()->Outermost().ActiveCamera();
    pommShooter->SetLaunchPadPrefab(launchPad);
    shot.charaId = GlobalDataManager::I()->User().CharaId;
    return pommShooter->Play(std::move(shot));
}

// There is one dialog at a time. The one before is destroyed here, so a reference to it must not
// be kept past this call.
DizuDadDialog& UITreasureWindow::CreateDizuDadDialog() {
    Utility::DestroySceneObject(dizuDadDialog);
    dizuDadDialog = CommonUIManager::I()->Create<DizuDadDialog>();
    return *dizuDadDialog;
}

// The roll lasts as long as the guard that is returned. It ends when drumRoll is given back.
// Without a sound manager the guard is empty, and callers needn't care.
Guard UITreasureWindow::DrumRoll() {
    const auto sounds = SoundManager::I();
    if (!sounds) return {};
    return Guard([roll = sounds->PlayJingle(SE_ID::DRUM_ROLL)] {
        if (roll) roll->Stop();
    });
}

// An unknown id gives the size of userTreasures: with 12 bubbles the answer is 12. Callers must
// check for that before they use it as an index.
int UITreasureWindow::SlotOf(std::uint64_t treasureId) const {
    const auto bubble = std::ranges::find(userTreasures, treasureId, &Net::UserTreasure::Id);
    return int(std::ranges::distance(userTreasures.begin(), bubble));
}

// Keeps the order of the treasures, but leaves out those not on the shelf. The result can be
// shorter, so indexes into both lists needn't agree.
Net::List<Net::UserTreasure> UITreasureWindow::BubblesOf(const Net::List<Net::OpenTreasure>& treasures) const {
    Net::List<Net::UserTreasure> bubbles;
    for (const Net::OpenTreasure& treasure : treasures)
        if (const int slot = SlotOf(treasure.Id); slot < int(userTreasures.size()))
            bubbles.Add(userTreasures.Share(slot));
    return bubbles;
}

// The shelf without what was opened, and bright again.
void UITreasureWindow::ClearOpened(const Winnings& winnings) {
    std::vector<std::uint64_t> ids;
    for (const Net::OpenTreasure& treasure : winnings.treasures) ids.push_back(treasure.Id);
    // Removal comes before the list is rebuilt, which would otherwise show the opened bubbles
    // again.
    RemoveTreasure(ids);
    CreateTreasureList();
    UpdateTreasureDetail();
    UpdateUserItem();
    EndShow();
    // Must follow EndShow, which drops the references in loaded and launchPad. Until then those
    // assets still count as used.
    ResourceManager::UnloadUnusedAssets();
}

// Leaves none of the show's objects, sounds or assets behind. It doesn't touch the bubbles
// themselves; that is up to ClearOpened.
void UITreasureWindow::EndShow() {
    SetLotteryBGEffect(false);
    skipButton->SetActive(false);
    drumRoll.GiveBack();
    Utility::DestroySceneObject(dizuDadDialog);
    Utility::DestroySceneObject(pommShooter);
    loaded.clear();
    launchPad = nullptr;
}

}
