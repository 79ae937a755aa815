/*
 * Opens dialogs over the out-game and looks after what they share: the dim behind them, the view
 * they put away and the bundles of their layouts. OpenOver hides the view only for a dialog that
 * has opened, and closing gives it back. Bring keeps loaded bundles, so later openings need not
 * wait. The shop and the time packs go through the feature table and report false where they are
 * not there.
 */
#include "outgame/hub/UIOutGameDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/PhotoStudioSaveData.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/dialog/AttractionLockDialog.h"
#include "outgame/map/reward/ClearStarRewardListDialog.h"
#include "result/exp/PommPauseGetDialog.h"
#include "tutorial/PommFaceTutorial.h"
#include "tutorial/TutorialManager.h"
#include "ui/fade/ScreenAnimationFade.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/loading/Waiting.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

constexpr float DURATION = 0;
constexpr float DIM_ALPHA = 0.24f;
constexpr float CLEAR_ALPHA = 0.01f;

void UIOutGameDialog::Init() {
    Active(true);
    HideFade();
}

// ---- The dim

void UIOutGameDialog::ShowBlackFade() { underFade->Show(Constant::COLOR_BLACK, DURATION, 0, DIM_ALPHA); }
void UIOutGameDialog::ShowWhiteFade() { underFade->Show(WHITE, DURATION, 0, DIM_ALPHA); }
void UIOutGameDialog::ShowClearFade() { underFade->Show(WHITE, DURATION, 0, CLEAR_ALPHA); }
void UIOutGameDialog::HideFade() { underFade->Hide(); }

// ---- What all openings share

bool UIOutGameDialog::OpenOver(DialogBase& dialog, OutGameView view, Action<> onClosed) {
    // Asked first, so a refusal leaves the view as it was and onClosed is not called.
    if (!dialog.OpenDialog()) return false;
    dialog.SetOnClosedOpenAction(GivingBack(view.Hide(), std::move(onClosed)));
    return true;
}

void UIOutGameDialog::Bring(const std::string& bundle, Action<> onThere) {
    // A bundle that is already here is answered within the call, another one after its load, so
    // callers must be ready for both.
    if (layouts.contains(bundle)) return onThere();
    const auto waiting = std::make_shared<Guard>(Waiting::Shielded());
    AssetBundleLoader::I()->Load(bundle, {this, [=, this](BundleHolder holder) {
                                              waiting->GiveBack();
                                              // Stored first, so that onThere finds the bundle
                                              // among the layouts.
                                              layouts[bundle] = holder;
                                              onThere();
                                          }});
}

Routine UIOutGameDialog::LoadAssetBundleModel(std::string assetPath, Action<GameObject&> onLoaded) {
    // Both holds last until the routine ends, also when no model came.
    const Guard shield = OutGameUI::I()->Shield()->Hold(true);
    const Guard busy = CommonUIManager::I()->SimpleLoading()->Show();
    const auto model = co_await AssetBundleLoader::I()->LoadSync<GameObject>(assetPath);
    if (model.value) onLoaded(*model.value);
}

// ---- Openings

void UIOutGameDialog::OpenClearStarDialog(Shared<Net::Guide> guide) {
    Kept<ClearStarRewardListDialog>().OpenDialog(std::move(guide));
}

void UIOutGameDialog::OpenLockAttraction(Shared<Net::Attraction> attraction) {
    AttractionLockDialog& dialog = Kept<AttractionLockDialog>();
    dialog.Set(attraction);
    OpenDimmed(dialog);
}

Routine UIOutGameDialog::ShowPauseDialog() {
    co_await TutorialManager::I()->WaitTutorialEnd();
    const auto save = GlobalDataManager::I()->photoStudioSaveData;
    // Goes through a copy, because RemoveGetFace works on the saved list during the loop.
    for (const PhotoStudioSaveData::PommData& pomm : std::vector(save->pomms)) {
        for (const int face : pomm.getFaces) {
            const auto text = PommPauseGetDialog::GetFaceText(pomm.charaId, Net::CharaModelFaceType(face));
            // A face without a text gets no notice, yet is forgotten with the others below.
            if (!text) continue;
            PommPauseGetDialog& notice = Kept<PommPauseGetDialog>();
            notice.SetText(*text);
            co_await Ask<>([&](auto closed) { notice.OpenDialog(true, {}, closed); });
            if (PommFaceTutorial::CurrentPommFaceStep() < 1) PommFaceTutorial::StepUpPommFace();
        }
        // Forgotten only after the last notice, so if the routine stops earlier, this pomm's faces
        // are still saved.
        save->RemoveGetFace(pomm.charaId);
    }
    PommFaceTutorial::PommCameraTutorial();
}

static Routine CallAfter(RoutineHandle other, Action<> call) {
    while (other.IsRunning()) co_await NextFrame();
    call();
}

// The gift boxes go first, and give back the view that the shop takes over.
bool UIOutGameDialog::OpenGoldChargeDialog(Action<> onComplete) {
    if (!HasFeature(Feature::GoldShop)) return false;
    CloseGiftBoxPurchaseDialog();
    OnOpenGoldChargeDialog();
    const auto onClosed = [onComplete, onClose = OnCloseGoldChargeDialog] {
        onComplete();
        onClose();
    };
    // True is returned without waiting for the shop: CallAfter looks frame by frame whether the
    // gift boxes have ended, and opens it then.
    StartRoutine(CallAfter(giftBoxes, [onClosed] { OpenFeature(Feature::GoldShop, {.onClosed = onClosed}); }));
    return true;
}

bool UIOutGameDialog::OpenTimePickDialog(Action<> onCloseAction) {
    // The check comes first, because Hide runs while the argument is built and would put the bars
    // away for nothing.
    return HasFeature(Feature::TimePacks) &&
           OpenFeature(Feature::TimePacks, {.onClosed = GivingBack(OutGameView().Hide(), std::move(onCloseAction))});
}

}
