/*
 * Runs the show of a draw as one routine, Proc: fireworks, then for each pomm its appearance and
 * its card, then the list of several and a reward. What comes before the list runs under the
 * handle step, which GoForward and Skip stop so that Proc moves on. LoadAsync must have finished
 * before, as Proc reads the response and the scenery that it leaves. Release clears both at the
 * end, while isSelectRetry stays for the caller to read.
 */
#include "outgame/gacha/show/GachaDirectionController.h"
#include "core/resource/ResourceManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/gacha/GachaResult.h"
#include "model/player/User.h"
#include "outgame/gacha/show/GachaScenery.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "ui/fit/FlexibleScreen.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using Panel = OutGameUI::Panel;

bool GachaLotInfo::IsExpire() const { return reloadAt <= GlobalDataManager::I()->Now(); }

void GachaDirectionController::OnWake() {
    uiGachaDirection->SetClickAction({this, &GachaDirectionController::Skip},
                                     {this, &GachaDirectionController::GoForward},
                                     {this, &GachaDirectionController::Replay});
    directionCamera->SetEnabled(false);
    const auto dialogs = OutGameUI::I()->OutgameDialog();
    dialogs->OnOpenGoldChargeDialog.Add({this, &GachaDirectionController::HideShow});
    dialogs->OnCloseGoldChargeDialog.Add({this, &GachaDirectionController::ShowShow});
}

Routine GachaDirectionController::LoadAsync(Net::GachaLotResponse response) {
    const Guard waiting = Waiting::Shielded();
    gachaLotResponse = response;
    co_await ResourceManager::UnloadUnusedAssetsAsync();
    co_await directionRoot->LoadAsync(response);
}

// ---- From the fireworks to the last pomm

Routine GachaDirectionController::Proc(GachaLotInfo info) {
    // Declared first, so it runs last, after the banners are back, on whichever path Proc ends.
    const Guard release({this, &GachaDirectionController::Release});
    const Guard banners = OutGameUI::I()->HideBanners();
    const std::size_t count = gachaLotResponse.GachaResults.size();
    gachaInfo = std::move(info);
    isSkip = isSelectRetry = false;
    directionCamera->orthographicSize = FlexibleHalfHeight(*directionCamera);
    directionCamera->SetEnabled(true);
    co_await MoveCurtain(true);
    uiGachaDirection->OpenUI();
    uiGachaDirection->SetSkipButtonEnabled(true);
    uiGachaDirection->SetFillEnabled(true);

    // Without a background the fireworks and cards fall away; several pomms still get their list,
    // and a single one goes straight to the reward, if there is one.
    if (directionRoot->BgObject()) {
        co_await Step(FireWorks());
        const bool isInAHurry = !directionRoot->HasPlayed();
        if (!isSkip) directionRoot->FinishTrails();
        uiGachaDirection->SetSkipButtonEnabled(count > 1);
        for (int i = 0; i < int(count) && !isSkip; ++i) {
            directionRoot->OpenGate(i);
            // Hurry has to follow OpenGate, which plays a new state and with it sets the speed
            // back to 1.
            if (i == 0 && isInAHurry) directionRoot->Hurry();
            co_await Step(AppearChara());
            // Skip may have stopped the step just awaited; without this check the pomm would still
            // jump and show its card.
            if (isSkip) break;
            Jump(i);
            co_await Step(ShowCharaGet(i));
        }
    }
    uiGachaDirection->SetFillEnabled(false);
    if (count > 1) co_await ShowResult();
    if (gachaLotResponse.Reward) co_await ShowLotReward();
    co_await MoveCurtain(false);
}

Routine GachaDirectionController::MoveCurtain(bool open) {
    const auto curtains = OutGameUI::I()->CurtainControll();
    const auto state = open ? OutGameCurtainControll::CurtainState::Open : OutGameCurtainControll::CurtainState::Close;
    if (curtains->GetCurtainCurrentState(Panel::Gacha) != state) co_await curtains->Move(Panel::Gacha, open);
}

Routine GachaDirectionController::Step(Routine routine) {
    // Cleared before the start, because a step sets it itself once a tap may end it; FireWorks
    // does so as its first act.
    fowardEnabled = false;
    step = StartRoutine(std::move(routine));
    co_await step;
}

void GachaDirectionController::GoForward() {
    if (fowardEnabled) step.Stop();
}

// One pomm is worth a look; of several, the player sees the list.
void GachaDirectionController::Skip() {
    if (gachaLotResponse.GachaResults.size() == 1) return GoForward();
    // Set before the stop, so that Proc sees it when its wait on the step ends, and leaves the
    // loop for the list.
    isSkip = true;
    directionRoot->Freeze();
    step.Stop();
}

Routine GachaDirectionController::FireWorks() {
    fowardEnabled = true;
    directionRoot->PlayFireWorks();
    co_await Until([this] { return directionRoot->HasPlayed(); });
}

Routine GachaDirectionController::AppearChara() {
    // Either the background's cue has brought the pomm, or its animation ran out without one. In
    // the second case the call to Appear below brings it; in the first that call does nothing.
    co_await Until([this] { return directionRoot->HasAppeared() || directionRoot->HasPlayed(); });
    directionRoot->Appear();
    fowardEnabled = true;
    co_await Until([this] {
        const auto animator = directionRoot->CharaAnimator();
        return !animator || (animator->CurrentState().IsName("Appear") && animator->CurrentState().normalizedTime >= 1);
    });
}

void GachaDirectionController::Jump(int index) {
    const Net::IGetCharaData chara = gachaLotResponse.GachaResults[std::size_t(index)].GetCharaData();
    // A tap may have ended AppearChara while the flash was still fading, so the light is put right
    // before the jump.
    directionRoot->RevertLightSettings();
    directionRoot->Play("Gacha_bg_Sky");
    if (const auto animator = directionRoot->CharaAnimator())
        animator->Play(chara.IsGoldCrownOnJustNow() ? "Jump_LvMax" : "Jump_Default");
}

Routine GachaDirectionController::ShowCharaGet(int index) {
    const auto& results = gachaLotResponse.GachaResults;
    const bool isSingle = results.size() == 1;
    const bool offersReplay = isSingle && gachaInfo.IsRetryEnabled();
    uiGachaDirection->OpenCharaDialog(results[std::size_t(index)], isSingle,
                                      offersReplay ? std::optional(gachaInfo.replay) : std::nullopt,
                                      {directionRoot.Get(), &GachaScenery::DestroyChara});
    // fowardEnabled stays false in this step, so a tap doesn't cut it short: it ends with the
    // dialog or by Skip.
    co_await Until([this] { return !uiGachaDirection->IsOpenedCharaDialog(); });
    const bool isLast = index + 1 == int(results.size());
    isLast ? uiGachaDirection->ReleaseJingle() : uiGachaDirection->StopJingle();
}

// ---- All of them, and what comes on top

Routine GachaDirectionController::ShowResult() {
    uiGachaDirection->SetSkipButtonEnabled(false);
    // After a skip the card and its pomm may still be there.
    uiGachaDirection->CloseCharaDialog();
    directionRoot->DestroyChara();
    co_await MoveCurtain(false);
    co_await uiGachaDirection->ShowCharaResults(
        gachaLotResponse, gachaLotResponse.Retryable ? std::optional(gachaInfo.replay) : std::nullopt);
    // Not awaited: the curtain opens while Proc already goes on to the reward.
    if (gachaLotResponse.Reward) StartRoutine(MoveCurtain(true));
}

Routine GachaDirectionController::ShowLotReward() {
    Utility::SetActiveSceneObject(directionRoot->BgObject(), false);  // a reward has a stage of its own
    co_await Ask<>([this](Reply<std::monostate> closed) {
        UIEventItemGetDialog::Create(Object()).Open(gachaLotResponse.Reward, closed);
    });
}

void GachaDirectionController::Release() {
    step.Stop();
    directionRoot->RevertLightSettings();
    directionRoot->Release();
    uiGachaDirection->Close();
    directionCamera->SetEnabled(false);
    // With the response gone, the next show needs a LoadAsync of its own.
    gachaLotResponse = {};
}

// ---- The same once more

void GachaDirectionController::Replay() {
    // Asks in order: draws left, offer still valid, enough gold, and a yes. With a price of 300
    // and 250 gold the shop opens; if the player comes back with 550 and the price is unchanged,
    // Replay runs again from the top, since the offer may have expired meanwhile.
    const auto tell = [](const std::string& title, const std::string& text, Action<Dialog::Result> onClose) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, title, text, std::move(onClose));
    };
    const auto tellOfReload = [this, tell] {
        tell("", TextOf(Message::PREMIUM_UPDATE_CHARA_RELOAD),
             {this, [this](Dialog::Result) { uiGachaDirection->OnClickBack(); }});
    };
    const auto hasGold = [price = gachaInfo.replay.requireGold] {
        return GlobalDataManager::I()->User().Gold >= price;
    };
    const auto onCharged = [=, this](bool hasPriceChanged) {
        uiGachaDirection->SetupReplayGoldTexts(gachaInfo.replay.requireGold);
        if (hasPriceChanged) tellOfReload();
        else if (hasGold()) Replay();
    };
    // Draws nothing itself: closing the UI lets Proc come to its end, after which the caller reads
    // isSelectRetry.
    const auto onYes = [this] {
        isSelectRetry = true;
        uiGachaDirection->Close();
    };

    if (gachaInfo.replay.leaveCount < 1) tell("购买限制", "抽卡达到限制不可以再买了", {});
    else if (gachaInfo.IsExpire()) tellOfReload();
    else if (!hasGold()) gachaInfo.openGoldChargeDialog({this, onCharged});
    else gachaInfo.openConfirmDialog(gachaInfo.replay.requireGold, {this, onYes});
}

// ---- For others

Ref<Camera> GachaDirectionController::CharaCamera() const { return directionRoot->CharaCamera(); }

Vec3 GachaDirectionController::GetScreenCharaGetEffectPos() const {
    return CharaCamera()->ScreenToWorld(uiGachaDirection->GetCharaGetEffectScreenPoint());
}

void GachaDirectionController::SetShown(bool isShown) {
    // The events of the gold dialog arrive whether or not a show is on; with its UI closed,
    // nothing changes.
    if (!uiGachaDirection->IsOpen()) return;
    isShown ? uiGachaDirection->ShowCanvasAndEffect() : uiGachaDirection->HideCanvasAndEffect();
    if (const auto camera = CharaCamera()) camera->SetEnabled(isShown);
}

}
