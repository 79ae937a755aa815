/*
 * Plays the scene that follows a sent cheer. The part listens for OpenCheerPerformKey, creates the
 * dialog from its template and starts Show on it. Show loads the models while all is still hidden,
 * opens the window, waits until it is closed and then destroys the dialog. PlayStartDirection runs
 * beside that wait, and its isInDirection flag holds back closing.
 */
#include "events/teammatch/cheers/UIEventTeamMatchCheerPerformDialog.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/DialogPomm.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float SCENE_SECONDS = 2.2f, UNTIL_KEY = 0.5f;

Routine UIEventTeamMatchCheerPerformDialog::Show(int charaId, std::string message) {
    messageText->text = message;
    okButton->SetActive(false);
    effectRoot->SetActive(false);
    co_await Dress(charaId);
    // Show stays suspended here until the window reports that it has closed. Only then may the
    // object go, since this routine and the direction both use it.
    co_await Ask<>(
        [this](auto closed) { OpenDialog(true, {}, closed, {this, [this] { StartRoutine(PlayStartDirection()); }}); });
    Object().Destroy();
}

// A hand for which there is no pom-pom stays empty.
Routine UIEventTeamMatchCheerPerformDialog::Dress(int charaId) {
    // The guard lives as long as this routine, so the waiting display covers every load below, one
    // after the other.
    const Guard waiting = Waiting::Shielded();
    co_await DressDialogPomm(this, myPomm, EventTopManagerBase::I()->EventMyCharaId());
    co_await DressDialogPomm(this, otherPomm, charaId);
    for (const char* hand : {"LHandLoc", "RHandLoc"}) {
        const auto place = FindRecursively(myPomm->Object(), hand);
        if (!place) continue;
        const auto pompom = co_await EventUtilityBase::LoadModel<Transform>(*place, pompomAbString);
        if (pompom.value) AddComponentIfNotExists<DrawAboveCanvas>(pompom.value->Object());
    }
    // Loaded models stay out of sight until PlayStartDirection shows them.
    HidePomms();
}

// Models don't fade with their window.
void UIEventTeamMatchCheerPerformDialog::HidePomms() {
    myPomm->HideChara();
    otherPomm->HideChara();
}

Routine UIEventTeamMatchCheerPerformDialog::PlayStartDirection() {
    effectRoot->SetActive(true);
    myPomm->ShowChara();
    otherPomm->ShowChara();
    myPomm->PlayAnimation("CheerLoop");
    otherPomm->PlayAnimation("Idle");
    co_await Seconds(SCENE_SECONDS);
    // Closing is allowed 2.2 seconds after the start, but the button appears only after 2.7.
    isInDirection = false;
    co_await Seconds(UNTIL_KEY);
    okButton->SetActive(true);
}

void UIEventTeamMatchCheerPerformDialog::OnClickClose() {
    // The flag is tested first, so a tap during the direction returns before TakeTap is called.
    if (isInDirection || !TakeTap()) return;
    HidePomms();
    CloseSilently();
}

// ---- The part

Routine UIEventTeamMatchCheerPerformParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>,
                                                 Ref<EventTopDataBase>) {
    UiEventNotificationCenter::I().AddEventListener(OpenCheerPerformKey,
                                                    {this, &UIEventTeamMatchCheerPerformParts::OpenPerformDialog});
    return {};
}

void UIEventTeamMatchCheerPerformParts::OpenPerformDialog(const UiEventNotification& notification) {
    auto& scene = notification.sender->CreateDialog(sceneTemplate);
    scene.StartRoutine(scene.Show(notification.args.at(0).As<int>(), notification.args.at(1).As<std::string>()));
}

}
