#include "ui/loading/screen/LoadingDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneAbstract.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/player/User.h"
#include "ui/loading/WaitingDots.h"
#include "ui/loading/screen/AdviceChoice.h"
#include "ui/loading/screen/Backdrop.h"
#include "ui/loading/screen/InGameLoadingDialog.h"

namespace Orbwell {

constexpr const char* bgSpriteAbPath = "outgame_parts_loadingbg";
constexpr float CARD_TIME = 0.1f;  // in which a picture comes that is on the device

void LoadingDialog::Init() {
    rootObject->SetActive(false);
    SetGroupAlpha(0);
    const float scale = Utility::GetScaleRateFromAspectRatio();
    otherAdviceObject->Transform().scale = charaImage->Object().Transform().scale = {scale, scale, 1};
}

// ---- Opening

// It fades in with its card filled, unless that has to be downloaded.
Routine LoadingDialog::OpenLoadingDialog(Shared<SceneParam> param) {
    while (IsState(UIState::Closing)) co_await NextFrame();
    if (!IsClosed()) co_return;
    co_await LoadBackdrop(bgImage, bgSpriteAbPath);
    if (!IsClosed()) co_return;  // somebody else was quicker
    SetupAdvice(param);
    Open();

    // Here there is time for it, and on the way into a stage there is none.
    if (const auto ui = CommonUIManager::I()) StartRoutine(ui->InGameLoadingDialog()->LoadBackgroundImage());
    while (IsState(UIState::Opening)) co_await NextFrame();
}

void LoadingDialog::FadeTo(float alpha, Action<> onComplete) {
    fade.Kill();
    CanvasGroup& group = *CachedCanvasGroup();
    const bool isCardMissing = alpha > 0 && advising.IsRunning();
    fade = TweenField(group, group.alpha, alpha, FADE_TIME)
               .SetDelay(isCardMissing ? CARD_TIME : 0)
               .OnComplete(std::move(onComplete));
}

void LoadingDialog::OnOpen() {
    rootObject->SetActive(true);
    openedTime = World::I().clock.RealTime();
    RestartRoutine(dots, PlayWaitingDots(loadingText, TextOf(Message::COMMON_NETWORK_CONNECTING)));
}

// ---- The advice

void LoadingDialog::SetupAdvice(Shared<SceneParam> param) {
    const auto data = GlobalDataManager::I();
    if (!data) return;
    const auto* knowing = dynamic_cast<const IAdviceHint*>(param.get());
    const auto advice = ChooseAdvice(data->Data.Advices.GetAllByList(), knowing ? knowing->Hint() : AdviceHint(),
                                     data->Now(), data->User().ClearStarAmount, GameRandom());
    if (advice) RestartRoutine(advising, ShowAdvice(*advice));
}

// One about a pomm is only a picture. The others can be read before theirs has come, or without it.
Routine LoadingDialog::ShowAdvice(Net::Advice advice) {
    const bool isChara = advice.Type == Net::AdviceType::Chara;
    otherAdviceObject->SetActive(!isChara);
    charaImage->SetEnabled(false);
    adviceImage->SetEnabled(false);
    adviceText->text = advice.Text;

    const auto picture = co_await AssetBundleLoader::I()->LoadSync<Sprite>(advice.ImagePrefix, {.isQuiet = true});
    if (!picture.value) co_return;
    if (!isChara) co_return Utility::DrawSprite(*adviceImage, picture.value, true, false);

    Utility::DrawSprite(*charaImage, picture.value);
    float& width = charaImage->Rectangle().sizeDelta.x;
    width = std::min(width, MaxCharaImageWidth);
}

// ---- Closing

Routine LoadingDialog::CloseLoadingDialog() {
    while (World::I().clock.RealTime() - openedTime <= MinAppearTime) co_await NextFrame();
    Close();
}

// What it uncovers can be touched at once.
void LoadingDialog::CloseAction(Action<> onComplete) {
    CachedCanvasGroup()->blocksTouches = false;
    FadeTo(0, {this, [this, onComplete] {
                   rootObject->SetActive(false);
                   dots.Stop();
                   onComplete();
               }});
}

}
