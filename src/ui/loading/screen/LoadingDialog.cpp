#include "ui/loading/screen/LoadingDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneAbstract.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/content/Bundle.h"
#include "model/player/User.h"
#include "ui/loading/WaitingDots.h"
#include "ui/loading/screen/AdviceChoice.h"

namespace Orbwell {

void LoadingDialog::Init() {
    rootObject->SetActive(false);
    const float scale = Utility::GetScaleRateFromAspectRatio();
    otherAdviceObject->Transform().scale = charaImage->Object().Transform().scale = {scale, scale, 1};
}

// ---- Opening

Routine LoadingDialog::OpenLoadingDialog(std::shared_ptr<SceneParam> param) {
    if (!IsClosed()) co_return;
    if (!bgImage->sprite) bgImage->sprite = Resources::Load<Sprite>("outgame_parts_loadingbg");
    Open();
    SetupAdvice(param);
}

void LoadingDialog::OnOpen() {
    rootObject->SetActive(true);
    openedTime = World::I().clock.RealTime();
    RestartRoutine(dots, PlayWaitingDots(loadingText, TextOf(Message::COMMON_NETWORK_CONNECTING)));
}

// ---- The advice

void LoadingDialog::SetupAdvice(std::shared_ptr<SceneParam> param) {
    const auto data = GlobalDataManager::I();
    if (!data) return;
    const auto* knowing = dynamic_cast<const IAdviceHint*>(param.get());
    const auto advice = ChooseAdvice(data->Data.Advices.GetAllByList(), knowing ? knowing->Hint() : AdviceHint(),
                                     data->Now(), data->User().ClearStarAmount, GameRandom());
    if (!advice) return;
    if (advice->Type == Net::AdviceType::Chara) SetupCharaAdvice(*advice);
    else SetupOtherAdvice(*advice);
}

// The picture may come while the next advice is up already, or the dialog closed.
void LoadingDialog::LoadPicture(const std::string& name, Action<Ref<Sprite>> show) {
    LoadOptions options{.isQuiet = true};
    const int number = ++pictures;
    const Action<Ref<Sprite>> onLoaded(this, [=, this](Ref<Sprite> sprite) {
        if (number == pictures && sprite) show(sprite);
    });
    if (const auto loader = AssetBundleLoader::I())
        loader->Load<Sprite>(name, onLoaded, [](const Zelkor::AssetBundles::ErrorInfo&) {}, options);
}

void LoadingDialog::SetupCharaAdvice(const Net::Advice& advice) {
    otherAdviceObject->SetActive(false);
    LoadPicture(advice.ImagePrefix, [this](Ref<Sprite> sprite) {
        Utility::DrawSprite(*charaImage, sprite);
        float& width = charaImage->Rectangle().sizeDelta.x;
        width = std::min(width, MaxCharaImageWidth);
    });
}

void LoadingDialog::SetupOtherAdvice(const Net::Advice& advice) {
    otherAdviceObject->SetActive(true);
    charaImage->SetEnabled(false);
    adviceImage->SetEnabled(false);
    adviceText->text = advice.Text;
    LoadPicture(advice.ImagePrefix,
                [this](Ref<Sprite> sprite) { Utility::DrawSprite(*adviceImage, sprite, true, false); });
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
