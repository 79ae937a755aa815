/*
 * Runs the waiting screen shown between scenes. Opening fetches the backdrop, opens the screen and
 * then picks an advice to suit the coming scene; its picture loads in a routine of its own, so the
 * screen doesn't wait for it. OnOpen notes the time that CloseLoadingDialog measures against and
 * starts the dots, which OnClose stops.
 */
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

void LoadingDialog::Init() {
    rootObject->SetActive(false);
    const float scale = Utility::GetScaleRateFromAspectRatio();
    otherAdviceObject->Transform().scale = charaImage->Object().Transform().scale = {scale, scale, 1};
}

// ---- Opening

Routine LoadingDialog::OpenLoadingDialog(Shared<SceneParam> param) {
    if (!IsClosed()) co_return;
    // Loaded before Open, so that the screen isn't shown while its backdrop is still on the way.
    // Other routines run during this wait, hence the second test of the state.
    co_await LoadBackdrop(bgImage, bgSpriteAbPath);
    if (!IsClosed()) co_return;  // somebody else was quicker
    Open();
    SetupAdvice(param);

    // Here there is time for it, and on the way into a stage there is none.
    if (const auto ui = CommonUIManager::I()) StartRoutine(ui->InGameLoadingDialog()->LoadBackgroundImage());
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
    // No parameter, or one that doesn't implement IAdviceHint, gives null here and then the
    // default hint.
    const auto* knowing = dynamic_cast<const IAdviceHint*>(param.get());
    const auto advice = ChooseAdvice(data->Data.Advices.GetAllByList(), knowing ? knowing->Hint() : AdviceHint(),
                                     data->Now(), data->User().ClearStarAmount, GameRandom());
    // Restarting drops an earlier choice whose picture is still loading, so that it can't turn up
    // over the newer one.
    if (advice) RestartRoutine(advising, ShowAdvice(*advice));
}

// One about a pomm is only a picture. The others have a text beside theirs.
Routine LoadingDialog::ShowAdvice(Net::Advice advice) {
    const bool isChara = advice.Type == Net::AdviceType::Chara;
    otherAdviceObject->SetActive(!isChara);
    // Hidden until the picture has arrived. If that fails they stay hidden, and the text is left
    // out as well.
    charaImage->SetEnabled(false);
    adviceImage->SetEnabled(false);
    adviceText->SetEnabled(false);

    const auto picture = co_await AssetBundleLoader::I()->LoadSync<Sprite>(advice.ImagePrefix, {.isQuiet = true});
    if (!picture.value) co_return;
    if (!isChara) {
        Utility::DrawSprite(*adviceImage, picture.value, true, false);
        adviceText->text = advice.Text;
        adviceText->SetEnabled(true);
        co_return;
    }

    Utility::DrawSprite(*charaImage, picture.value);
    // A reference, so the cap below changes the image itself: a width of 600 becomes 510, one of
    // 400 stays.
    float& width = charaImage->Rectangle().sizeDelta.x;
    width = std::min(width, MaxCharaImageWidth);
}

// ---- Closing

Routine LoadingDialog::CloseLoadingDialog() {
    while (World::I().clock.RealTime() - openedTime <= MinAppearTime) co_await NextFrame();
    // Opened at 10 s and asked to close at 10.5 s, it gets here on the first frame after 12 s.
    Close();
}

void LoadingDialog::OnClose() {
    rootObject->SetActive(false);
    dots.Stop();
}

}
