/*
 * Runs a loading page that shows moving dots and one piece of advice, either a pomm's picture or a
 * text with an image. OpenLoadingDialog does its work only on a closed dialog: it fetches the
 * background once, opens, and lets SetupAdvice draw the advice. OnOpen notes the time, and
 * CloseLoadingDialog waits until more than MinAppearTime has passed since then, so that a quick
 * load doesn't make the page flicker.
 */
#include "ui/loading/LoadingDialog.h"
#include "core/scene/SceneAbstract.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/player/User.h"
#include "ui/loading/AdviceChoice.h"

namespace Orbwell {

void LoadingDialog::Init() {
    rootObject->SetActive(false);
    const float scale = Utility::GetScaleRateFromAspectRatio();
    otherAdviceObject->Transform().scale = charaImage->Object().Transform().scale = {scale, scale, 1};
}

// ---- Opening

Routine LoadingDialog::OpenLoadingDialog(std::shared_ptr<SceneParam> param) {
    if (!IsClosed()) co_return;
    if (!bgImage->sprite) bgImage->sprite = Assets::I().Find<Sprite>("outgame_parts_loadingbg");
    Open();
    SetupAdvice(param);
}

void LoadingDialog::OnOpen() {
    rootObject->SetActive(true);
    openedTime = World::I().clock.RealTime();
    RestartRoutine(dots, PlayDots());
}

Routine LoadingDialog::PlayDots() {
    // Cut at the first dot, so that dots left from an earlier run don't pile up: "Wait.." gives
    // "Wait". Without a dot, find gives npos and the whole text stays.
    const std::string text = loadingText->text.substr(0, loadingText->text.find('.'));
    // Starts with one dot, goes up to LoadingDotCount, then to none, and round again.
    for (int count = 1;; count = (count + 1) % (LoadingDotCount + 1)) {
        loadingText->text = text + std::string(count, '.');
        co_await Seconds(DotWaitForSeconds);
    }
}

// ---- The advice

void LoadingDialog::SetupAdvice(std::shared_ptr<SceneParam> param) {
    const auto data = GlobalDataManager::I();
    if (!data) return;
    const auto* knowing = dynamic_cast<const IAdviceHint*>(param.get());
    // Parameters that tell nothing about the way here, null among them, give a default hint, which
    // leads to the common advice.
    const auto advice = ChooseAdvice(data->Data.Advices.GetAllByList(), knowing ? knowing->Hint() : AdviceHint(),
                                     data->Now(), data->User().ClearStarAmount, GameRandom());
    // Nothing fits: both kinds of advice stay as they are.
    if (!advice) return;
    if (advice->Type == Net::AdviceType::Chara) SetupCharaAdvice(*advice);
    else SetupOtherAdvice(*advice);
}

void LoadingDialog::SetupCharaAdvice(const Net::Advice& advice) {
    otherAdviceObject->SetActive(false);
    Utility::DrawSprite(*charaImage, Assets::I().Find<Sprite>(advice.ImagePrefix));
    // A reference, so the cap below goes straight into the rectangle. Only the width is limited;
    // the height stays.
    Vec2& size = charaImage->Rectangle().sizeDelta;
    size.x = std::min(size.x, MaxCharaImageWidth);
}

void LoadingDialog::SetupOtherAdvice(const Net::Advice& advice) {
    otherAdviceObject->SetActive(true);
    charaImage->SetEnabled(false);
    adviceText->text = advice.Text;
    Utility::DrawSprite(*adviceImage, Assets::I().Find<Sprite>(advice.ImagePrefix), true, false);
}

// ---- Closing

Routine LoadingDialog::CloseLoadingDialog() {
    while (World::I().clock.RealTime() - openedTime <= MinAppearTime) co_await NextFrame();
    Close();
}

void LoadingDialog::OnClose() {
    rootObject->SetActive(false);
    dots.Stop();
}

}
