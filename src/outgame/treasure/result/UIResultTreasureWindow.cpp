/*
 * Shows the shelf of treasures at the end of a stage and opens single ones on it. Opening the
 * window notes what was won, so that those bubbles stay hidden until ShowItemsNew reveals them.
 * Lottery runs one opening from start to end: it finds the place on the shelf, makes the dialog,
 * has a pomm shot there unless skipping is on, and waits until the dialog is closed. LoadLaunchPad
 * has to be done before the first shot, since Shoot only hands the template on.
 */
#include "outgame/treasure/result/UIResultTreasureWindow.h"
#include "assets/AssetBundleLoader.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/cache/CharaData.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "outgame/treasure/DizuDadEffectTable.h"
#include "outgame/treasure/PommShooter.h"
#include "tutorial/OutgameTutorials.h"

namespace Orbwell {

constexpr const char* LaunchPadAssetBundleName = "treasurewindow/western_gun_result";

// ---- The shelf

bool UIResultTreasureWindow::OpenTreasureWindow(const Treasures& getTreasures, const Treasures& drawingTreasures) {
    // The ids must be known before OpenWindow, for SetItem looks them up to hide what was won.
    // They join those already there, and a repeated id counts once.
    for (const Net::UserTreasure& treasure : getTreasures) getTreasureIds.insert(treasure.Id);
    drawUserTreasureData.Save(drawingTreasures);
    return OpenWindow();
}

bool UIResultTreasureWindow::SetItem(TreasureBubbleItem& item, Shared<Net::UserTreasure> treasure, int index) {
    const bool isAnother = item.Set(treasure, index + 1, true, false);
    // A slot may come with a null treasure, so that is tested before the id is read.
    if (treasure && getTreasureIds.contains(treasure->Id)) item.ShowBubble(false);
    return isAnother;
}

void UIResultTreasureWindow::ShowItemsNew() {
    for (const auto& slot : scrollView->PoolItems()) {
        if (!getTreasureIds.contains(slot.Item->UserTreasureId())) continue;
        slot.Item->ShowBubble(true);
        slot.Item->SetEnableNew(true);
    }
}

Routine UIResultTreasureWindow::LoadLaunchPad() {
    launchPadTemplate = (co_await LoadOptional<GameObject>(LaunchPadAssetBundleName)).value;
}

// ---- Opening one

Routine UIResultTreasureWindow::Lottery(Shared<Net::OpenTreasure> treasure, Opening opening) {
    const auto onShelf = std::find_if(userTreasures.begin(), userTreasures.end(),
                                      [&](const Net::UserTreasure& shown) { return shown.Id == treasure->Id; });
    // The place in the list is also the place on the shelf: for the third treasure the distance is
    // 2.
    const Vec3 target = GetTargetItemPos(int(std::distance(userTreasures.begin(), onShelf)));
    // Only noted here. The list keeps its order for further openings until RemoveHidedTreasures
    // takes the noted ones out.
    toRemoveTreasureId.push_back(treasure->Id);
    DizuDadDialog& dialog = CreateDialog(*treasure);
    if (!skip) co_await Shoot(treasure, target, opening);

    const bool isChara = treasure->Type == Net::ItemType::Chara;
    const auto hideBubble = [this, treasure] { ShowTreasure(treasure->Id, false); };
    // A chara gets its retry when its process starts, so its onProcessEndAction stays empty below.
    // Everything else gets it at the end of the process.
    const auto addRetry = [&dialog, opening] {
        if (opening.offersRetry) opening.decorateRetry(dialog);
        dialog.SetInGameButtonEnable(opening.offersRetry);
    };
    // A chara's bubble stays until the dialog moves the capsule; anything else loses its bubble
    // before the dialog opens.
    if (!isChara) hideBubble();
    co_await Ask<>([&](Reply<std::monostate> closed) {
        dialog.Open({.canvasCamera = CachedCanvas()->Outermost().ActiveCamera(),
                     .openPos = target,
                     .onMoveCapsuleOpenAction = {this, hideBubble},
                     .onCharaProcessStartAction = addRetry,
                     .onSkillRiseAction = OutgameTutorials::SkillLevelLesson(),
                     .onProcessEndAction = isChara ? Action<>() : addRetry,
                     .onCloseAction = closed});
    });
}

DizuDadDialog& UIResultTreasureWindow::CreateDialog(const Net::OpenTreasure& treasure) {
    DizuDadDialog& dialog = CommonUIManager::I()->Create<DizuDadDialog>();
    dizuDadDialog = dialog;
    dialog.SetOnClickRetry(onRetry);
    dialog.SetOnTreasure(onTreasure);
    if (treasure.Type == Net::ItemType::Coin) dialog.SetupCoin(treasure.Amount, treasure.TreasureRarity);
    if (treasure.Type == Net::ItemType::Ticket) dialog.SetupTicket(treasure.Amount, treasure.TreasureRarity);
    if (treasure.Type == Net::ItemType::Chara) {
        DizuDadDialog::UserTreasures bubbles;
        // A chara that the drawn treasures don't hold still gets its dialog, but without a bubble.
        if (const auto bubble = drawUserTreasureData.Get(treasure.Id)) bubbles.Add(bubble);
        dialog.Setup({treasure}, bubbles, DizuDadDialog::DizuDadSituation::ResultPommChance);
    }
    return dialog;
}

Routine UIResultTreasureWindow::Shoot(Shared<Net::OpenTreasure> treasure, Vec3 target, Opening opening) {
    pommShooter = CommonUIManager::I()->Create<PommShooter>();
    pommShooter->CachedCanvas()->camera = CachedCanvas()->Outermost().ActiveCamera();
    pommShooter->SetLaunchPadPrefab(launchPadTemplate);
    const RoutineHandle shot = pommShooter->Play({.charaId = opening.shooterCharaId,
                                                  .trailEffectIndex = {TrailEffectIndexOf(*treasure)},
                                                  .getTargetPos = [target] { return std::vector{target}; },
                                                  .canGetOff = opening.canGetOff,
                                                  .waitFire = true,
                                                  .skipAim = opening.skipAim});
    // A skip ends the wait in the middle of a shot, and the shooter goes either way. Nothing sets
    // skip back, so later openings go straight to their dialog.
    co_await Until([&] { return skip || !shot.IsRunning(); });
    pommShooter->Object().Destroy();
}

void UIResultTreasureWindow::SetOkButtonActive(bool active, bool withRetry) {
    // Reaches the dialog made last, and does nothing while there is none.
    if (dizuDadDialog) dizuDadDialog->SetButtonActive(active, withRetry);
}

// These two would outlive the scene: without its camera they would lie above the curtain, if only for a frame.
void UIResultTreasureWindow::OnDisable() {
    Utility::DestroySceneObject(dizuDadDialog);
    Utility::DestroySceneObject(pommShooter);
}

}
