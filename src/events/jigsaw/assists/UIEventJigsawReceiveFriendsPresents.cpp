#include "events/jigsaw/assists/UIEventJigsawReceiveFriendsPresents.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/DialogPomm.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "model/event/EventTop.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr const char *PommPresentChangeStartStateName = "ChangeStart", *PommPresentChangeEndStateName = "ChangeEnd";
constexpr const char* ON_HEAD = "ShopItemRoot";
constexpr float BEFORE_PRESENT = 2.2f, PRESENT_SECONDS = 0.5f;

// ---- The dialog

Routine UIEventJigsawReceiveFriendsPresentsDialog::Show(Shared<Net::JigsawEventReturnedAssistInfo> info) {
    const auto& users = info->SentAssistUsers;
    okButton->SetActive(false);
    {
        const Guard waiting = Waiting::Shielded();
        co_await DressDialogPomm(this, myPomm, EventTopManagerBase::I()->EventMyCharaId());
        co_await DressDialogPomm(this, returnPomm, info->CharaId);
        if (users.size() == 1) co_await Net::FetchDisplayName(users.Share(0));
    }
    messageText->text = users.size() == 1 ? MessageManager::I()->GetSubMessage("80000_JIGSAW_SENT_ASSIST_ONE_USER",
                                                                               EscapeTags(users[0].FetchedDisplayName))
                                          : MessageManager::I()->GetSubMessage("80000_JIGSAW_SENT_ASSIST_MULTI_USER",
                                                                               int(users.size()));
    presentBox->Transform().scale *=
        std::clamp(1 + presentBoxScaleOffSetPreUser * float(users.size()), 1.f, presentBoxMaxScale);
    co_await Ask<>([this](auto closed) { OpenDialog(true, {this, [this] { StartRoutine(HandOver()); }}, closed); });
    Object().Destroy();
}

Routine UIEventJigsawReceiveFriendsPresentsDialog::HandOver() {
    if (const auto head = FindRecursively(returnPomm->Object(), ON_HEAD))
        presentBox->SetParent(*head, Keep::LocalValues);
    presentBox->SetActive(true);
    AddComponentIfNotExists<DrawAboveCanvas>(presentBox);
    returnPomm->PlayAnimation(PommPresentChangeStartStateName);
    myPomm->PlayAnimation(PommPresentChangeStartStateName);
    co_await Seconds(BEFORE_PRESENT);
    if (const auto head = FindRecursively(myPomm->Object(), ON_HEAD)) {
        presentBox->SetParent(*head, Keep::WorldPlacement);
        co_await LocalMoveTo(presentBox->Transform(), Vec3(0), PRESENT_SECONDS).SetEase(Ease::OutCubic);
    }
    okButton->SetActive(true);
}

void UIEventJigsawReceiveFriendsPresentsDialog::OnClickClose() {
    if (!IsOpened() || !okButton->IsActive()) return;
    PlayCloseSE();
    okButton->SetActive(false);
    StartRoutine(Part());
}

// They are glad before they go.
Routine UIEventJigsawReceiveFriendsPresentsDialog::Part() {
    myPomm->PlayAnimation(PommPresentChangeEndStateName);
    returnPomm->PlayAnimation(PommPresentChangeEndStateName);
    co_await NextFrame();
    co_await Seconds(myPomm->CurrentAnimatorStateLength());
    CloseSilently();
}

// ---- The part

Routine UIEventJigsawReceiveFriendsPresentsParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                        Ref<EventTopDataBase>) {
    returnInfo = response->JigsawEvent->ReturnedAssistInfo;
    UiEventNotificationCenter::I().AddEventListener(
        "ShowReceiveFriendsPresentsEvent",
        {this, &UIEventJigsawReceiveFriendsPresentsParts::ShowReceiveFriendsPresents});
    return {};
}

// Several people are listed afterwards.
Routine UIEventJigsawReceiveFriendsPresentsParts::Play(UiEventNotification notification) {
    const auto info =
        notification.args.empty() ? returnInfo : notification.args[0].As<Shared<Net::JigsawEventReturnedAssistInfo>>();
    if (info) co_await notification.sender->CreateDialog(presentDialogTemplate).Show(info);
    if (info && info->SentAssistUsers.size() > 1)
        co_await notification.sender->CreateDialog(usersDialogTemplate).Show(info->SentAssistUsers);
    notification.Done();
}

}
