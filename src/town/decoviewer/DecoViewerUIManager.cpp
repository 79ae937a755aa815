/*
 * Shows and hides the bars round a decoration, opens the dialogs that replace a pomm, and plays
 * the parts of a reward. A tap on replace leads to the list or straight to the choice for one
 * place, and from there to a replacement by the viewer or to the play dialog. Two states are kept
 * apart: hiddenAll is for what the player hid himself, and takes counts the dialogs that hold the
 * stage. HideAll and ShowAll do nothing while a dialog is open, and the list and the choice don't
 * open while all is hidden.
 */
#include "town/decoviewer/DecoViewerUIManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/town/CollectionRoom.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/SE_ID.h"
#include "town/decoviewer/DecoViewerDecoManager.h"
#include "town/decoviewer/DecoViewerManager.h"
#include "town/decoviewer/DecoViewerPommManager.h"
#include "town/decoviewer/DecoViewerRewardEffect.h"
#include "town/decoviewer/dialogs/DecoViewerPommListDialog.h"
#include "town/decoviewer/dialogs/DecoViewerPommPlayDialog.h"
#include "town/decoviewer/dialogs/DecoViewerPommReplaceDialog.h"
#include "ui/motion/SlidingPanel.h"

namespace Orbwell {

constexpr float TRANSITION_SOUND_DELAY = 0.5f;

// Nothing checks the cast at run time, so Pomm() of the viewer has to be a DecoViewerPommManager.
static DecoViewerPommManager& Onlookers() {
    return static_cast<DecoViewerPommManager&>(*DecoViewerManager::I()->Pomm());
}

// Inactive canvases are included, so that one switched on later has its camera already. The
// scene's own header follows the hub's through the two events, which is why HideAll and ShowAll
// move only the hub's.
void DecoViewerUIManager::OnWake() {
    const auto hub = OutGameUI::I();
    for (const auto& canvas : Object().FindComponents<Canvas>(Inactive::Include)) canvas->camera = hub->UiCamera();
    hub->Header()->onShow.Add(header.Get(), &SlidingPanel::Show);
    hub->Header()->onHide.Add(header.Get(), &SlidingPanel::Hide);
}

void DecoViewerUIManager::CallScene(std::string_view method) {
    SceneManager::I()->Dispatch(SceneType::DecoViewer, method);
}

void DecoViewerUIManager::Init(const std::string& decoName) { decoNameText->text = decoName; }

// ---- The bars

void DecoViewerUIManager::HideAll() {
    if (hiddenAll || IsAnyDialogOpen()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    OutGameUI::I()->Header()->Hide();
    banners = OutGameUI::I()->HideBanners();
    leftFooter->Hide();
    rightFooter->Hide();
    Onlookers().GoAway();
    hiddenAll = true;
}

void DecoViewerUIManager::ShowAll() {
    if (!hiddenAll || IsAnyDialogOpen()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OutGameUI::I()->Header()->Show();
    banners.GiveBack();
    leftFooter->Show();
    rightFooter->Show();
    Onlookers().ComeBack();
    hiddenAll = false;
}

// ---- The pomms that act

bool DecoViewerUIManager::IsAnyDialogOpen() const {
    return pommListDialog->IsOpen() || pommReplaceDialog->IsOpen() || pommPlayThisDecoDialog->IsOpen() ||
           pommPlayAnotherDecoDialog->IsOpen();
}

// For dialogs: they leave only the decoration in the view.
Guard DecoViewerUIManager::TakeStage() {
    // Only the first take hides, and only the last one given back shows. When the list leads to
    // the choice, takes goes 1, 2, back to 1 as the list closes and to 0 as the choice does, so
    // nothing flashes up in between.
    if (takes++ == 0) {
        Onlookers().SetPommHide();
        leftFooter->Hide();
        rightFooter->Hide();
    }
    return Guard({this, [this] {
                      if (--takes > 0) return;
                      Onlookers().SetPommShow();
                      leftFooter->Show();
                      rightFooter->Show();
                  }});
}

// A single changeable place needs no question, so its choice opens directly. With none, nothing
// happens.
void DecoViewerUIManager::OnClickReplacePomm() {
    const auto places = DecoViewerManager::I()->Deco()->ChangeablePlaces();
    if (places.size() == 1) OpenPommReplaceDialog(places.front());
    else if (!places.empty()) OpenPommListDialog();
}

void DecoViewerUIManager::OpenPommListDialog() {
    if (hiddenAll) return;
    const auto& deco = *DecoViewerManager::I()->Deco();
    const std::vector<int> places = deco.ChangeablePlaces();
    std::vector<int> charas;
    for (const int place : places) charas.push_back(deco.CharaAt(place));
    // Rows and places share an index: with places {2, 5}, row 1 opens the choice for place 5. The
    // places are copied into the action, as it runs after this method has returned.
    const Action<int> choose(this, [=, this](int row) {
        OpenPommReplaceDialog(places[std::size_t(row)]);  // before the other gives the stage back
        pommListDialog->CloseDialog();
    });
    // The stage is taken before the dialog has opened. The list runs this action even when it
    // refuses the rows, so the stage comes back then, too.
    pommListDialog->OpenDialog(charas, choose, GivingBack(TakeStage()));
}

// Whoever wishes for something can only come into that.
void DecoViewerUIManager::OpenPommReplaceDialog(int place) {
    if (hiddenAll) return;
    const auto& deco = *DecoViewerManager::I()->Deco();
    std::vector<int> actors;
    for (const int other : deco.ChangeablePlaces()) actors.push_back(deco.CharaAt(other));
    const auto reward = DecoViewerManager::I()->CurrentAvailableDecoReward();
    const int wishingId = reward ? reward->CharaId : 0;
    const Action<int> decide(this, [=, this](int charaId) {
        // Whoever wishes replaces nobody here: the choice stays open, and the play dialog opens as
        // well.
        if (charaId == wishingId) return OpenPommPlayDialog();
        pommReplaceDialog->CloseDialog();
        const auto viewer = DecoViewerManager::I();
        viewer->StartRoutine(viewer->Deco()->ReplaceChara(place, charaId));
    });
    pommReplaceDialog->OpenDialog(actors, deco.CharaAt(place), wishingId, decide, GivingBack(TakeStage()));
}

// Asks for the reward anew, as it may have gone since the choice opened; then nothing opens.
void DecoViewerUIManager::OpenPommPlayDialog() {
    const auto viewer = DecoViewerManager::I();
    const auto reward = viewer->CurrentAvailableDecoReward();
    if (!reward) return;
    // The two dialogs differ by whether the wish is for the decoration in view. Both play in the
    // same way, by a reload of the viewer with the decoration of the reward.
    const bool isHere = reward->DecoId == viewer->DecoId();
    DecoViewerPommPlayDialog& dialog = isHere ? *pommPlayThisDecoDialog : *pommPlayAnotherDecoDialog;
    const auto play = [viewer, decoId = reward->DecoId] { viewer->ReloadDecoViewer(decoId, true); };
    dialog.OpenDialog(reward->CharaId, {viewer.Get(), play});
}

// ---- A reward

void DecoViewerUIManager::PlayTransitionAnimation() {
    // The motion of the plate starts when it becomes active. Without the switch off, a plate
    // already in view would stay as it is.
    namePlate->SetActive(false);
    namePlate->SetActive(true);
    Engine::CallLater(this, TRANSITION_SOUND_DELAY, Action<>([] { PlaySE(SE_ID::DECO_VIEWER_TRANSITION); }));
}

// Only this scene's header and the right footer make way. The hub's header and the left footer
// stay as they are, so ShowBarsAfterReward has just these two to bring back. Neither method
// touches hiddenAll or takes.
void DecoViewerUIManager::HideBarsForReward() {
    header->Hide();
    rightFooter->Hide();
}

void DecoViewerUIManager::PlayRewardAnimation(const Net::IItemIconData& item) { rewardEffect->PlayAnimation(item); }

void DecoViewerUIManager::ShowBarsAfterReward() {
    header->Show();
    rightFooter->Show();
}

}
