/*
 * Plays the scene in which a returning pomm hands a present to the player's own. A notification
 * starts Play, which takes the people from its first argument or, without one, from the answer
 * kept by SetUp. Show loads both pomms, opens the window, runs HandOver and waits for the OK
 * button to be clicked before Part hides the window. The list of people follows if there are
 * several, and Leave then closes and destroys the dialog.
 */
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
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

constexpr const char *PommPresentChangeStartStateName = "ChangeStart", *PommPresentChangeEndStateName = "ChangeEnd";
constexpr const char* ON_HEAD = "ShopItemRoot";
constexpr float BEFORE_PRESENT = 2.2f, PRESENT_SECONDS = 0.5f, BEFORE_KEY = 0.5f;

// ---- The dialog

Routine UIEventJigsawReceiveFriendsPresentsDialog::Show(Shared<Net::JigsawEventReturnedAssistInfo> info) {
    const auto& users = info->SentAssistUsers;
    // Whether this button is active also tells whether the dialog may close. It stays off until
    // HandOver is through.
    okButton->SetActive(false);
    {
        // Held for this block only: the pomms and the name load behind it, and it is released
        // before the dialog opens.
        const Guard waiting = Waiting::Shielded();
        co_await DressDialogPomm(this, myPomm, EventTopManagerBase::I()->EventMyCharaId());
        co_await DressDialogPomm(this, returnPomm, info->CharaId);
        // Both stay hidden until HandOver shows them with their glad faces.
        myPomm->HideChara();
        returnPomm->HideChara();
        // Only the message for a single person contains a name, so nothing is fetched for several.
        if (users.size() == 1) co_await Net::FetchDisplayName(users.Share(0));
    }
    messageText->text = users.size() == 1 ? MessageManager::I()->GetSubMessage("80000_JIGSAW_SENT_ASSIST_ONE_USER",
                                                                               EscapeTags(users[0].FetchedDisplayName))
                                          : MessageManager::I()->GetSubMessage("80000_JIGSAW_SENT_ASSIST_MULTI_USER",
                                                                               int(users.size()));
    // With 0.05 for each person and a limit of 1.5, four people give 1.2, and ten or more give
    // 1.5. The factor multiplies the box's present scale, so this must run once for each dialog.
    presentBox->Transform().scale *=
        std::clamp(1 + presentBoxScaleOffSetPreUser * float(users.size()), 1.f, presentBoxMaxScale);
    co_await Ask<>([this](auto opened) { OpenDialog(true, {}, {}, opened); });
    co_await HandOver();
    // OnClickClose turns the button off, and that is what ends this wait.
    co_await Until([this] { return !okButton->IsActive(); });
    co_await Part();
}

static void ShowGlad(EventPommController& pomm) {
    pomm.ShowChara();
    const auto face = AddComponentIfNotExists<CharaModelFaceControl>(pomm.Object());
    face->SetUp(false);
    face->ChangeFace(CharaModelFaceType::Glad);
}

Routine UIEventJigsawReceiveFriendsPresentsDialog::HandOver() {
    ShowGlad(*myPomm);
    ShowGlad(*returnPomm);
    // Keeping the local values makes the box take its place relative to the head it is hung on.
    if (const auto head = FindRecursively(returnPomm->Object(), ON_HEAD))
        presentBox->SetParent(*head, Keep::LocalValues);
    presentBox->SetActive(true);
    AddComponentIfNotExists<DrawAboveCanvas>(presentBox);
    returnPomm->PlayAnimation(PommPresentChangeStartStateName);
    myPomm->PlayAnimation(PommPresentChangeStartStateName);
    co_await Seconds(BEFORE_PRESENT);
    if (const auto head = FindRecursively(myPomm->Object(), ON_HEAD)) {
        // Here the box keeps its place in the world instead, so that it doesn't jump to the other
        // head but travels there from where it is.
        presentBox->SetParent(*head, Keep::WorldPlacement);
        // Not waited for, so the turn runs along with the move below, which takes just as long.
        RotateTo(presentBox->Transform(), Vec3(0), PRESENT_SECONDS).SetEase(Ease::OutCubic);
        co_await LocalMoveTo(presentBox->Transform(), Vec3(0), PRESENT_SECONDS).SetEase(Ease::OutCubic);
    }
    co_await Seconds(BEFORE_KEY);
    okButton->SetActive(true);
}

void UIEventJigsawReceiveFriendsPresentsDialog::OnClickClose() {
    // A second click finds the button off and does nothing, as does one before the present has
    // been handed over.
    if (!IsOpened() || !okButton->IsActive()) return;
    PlayCloseSE();
    okButton->SetActive(false);
}

// The window goes at once, and they are left to themselves.
Routine UIEventJigsawReceiveFriendsPresentsDialog::Part() {
    MoveRootTrans()->Object().SetActive(false);
    myPomm->PlayAnimation(PommPresentChangeEndStateName);
    returnPomm->PlayAnimation(PommPresentChangeEndStateName);
    // The animator needs a frame to enter the new state; read at once, the length could still be
    // that of the state before.
    co_await NextFrame();
    co_await Seconds(myPomm->CurrentAnimatorStateLength());
}

Routine UIEventJigsawReceiveFriendsPresentsDialog::Leave() {
    // The object may go only after the closing has finished, since the dialog itself takes part in
    // it.
    co_await Ask<>([this](auto closed) { CloseSilently(closed); });
    Object().Destroy();
}

// ---- The part

Routine UIEventJigsawReceiveFriendsPresentsParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                        Ref<EventTopDataBase>) {
    returnInfo = response->JigsawEvent->ReturnedAssistInfo;
    // The support dialog sends this event too, with the people it has just received as the
    // argument.
    UiEventNotificationCenter::I().AddEventListener(
        "ShowReceiveFriendsPresentsEvent",
        {this, &UIEventJigsawReceiveFriendsPresentsParts::ShowReceiveFriendsPresents});
    return {};
}

// Several people are listed above the two pomms.
Routine UIEventJigsawReceiveFriendsPresentsParts::Play(UiEventNotification notification) {
    const auto info =
        notification.args.empty() ? returnInfo : notification.args[0].As<Shared<Net::JigsawEventReturnedAssistInfo>>();
    if (info) {
        const Ref<UIEventJigsawReceiveFriendsPresentsDialog> scene =
            notification.sender->CreateDialog(presentDialogTemplate);
        co_await scene->Show(info);
        if (info->SentAssistUsers.size() > 1)
            co_await notification.sender->CreateDialog(usersDialogTemplate).Show(info->SentAssistUsers);
        co_await scene->Leave();
    }
    // Reached even when there is nothing to show, so that whoever waits for the notification can
    // go on.
    notification.Done();
}

}
