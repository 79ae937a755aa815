/*
 * Links the player's account to the platform's game services, to a migration number or to an
 * outside service, so that it can be reached again elsewhere. Taps and tokens start coroutines,
 * nearly all of them in the one member route, which also decides whether the window may close.
 * Each coroutine waits for a sign-in or a server answer and then ends in a message or a further
 * dialog. Messages that go through Tell also refresh the Kolo buttons once they are answered.
 */
#include "outgame/account/UIAdvancedRegisterWindow.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "model/account/AdvancedAccountMigrationNumber.h"
#include "model/player/Badge.h"
#include "net/call/WaitForApi.h"
#include "outgame/account/UIAdvancedRegisterCompleteDialog.h"
#include "outgame/account/UIAdvancedRegisterInputDialog.h"
#include "platform/kolo/KoloManager.h"
#include "platform/native/Native.h"
#include "social/ExternalAccounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr float SigninTimeOutTime = 3;

void UIAdvancedRegisterWindow::OnClickClose() {
    // The coroutine in route goes on using this window after each wait, so closing is refused
    // until it has ended.
    if (!route.IsRunning()) ClosableDialog::OnClickClose();
}

// ---- To a phone with the same game services

void UIAdvancedRegisterWindow::OnClickRegisterPlatform() {
    if (TakeTap()) RestartRoutine(route, RegisterPlatform());
}

Routine UIAdvancedRegisterWindow::RegisterPlatform() {
    co_await ExternalAccounts::SignInToPlatform(SigninTimeOutTime);
    // Success is judged by the player id, not by how the sign-in ended, so a failure and a timeout
    // both show as an empty id.
    if (Native::getGameServicePlayerId().empty())
        co_return MessageBox::Tell(TextOf(Message::ADVANCEDLOGIN_FAILED_ANDROID), {.inPlaceOf = this});

    const Ref<GlobalDataManager> all = GlobalDataManager::I();
    Net::AdvancedAccountRegisterApi api;
    api.Param.GameServiceId = Native::getGameServicePlayerId();
    api.Param.Timestamp = all->Time.CurrentUnixTime();
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    TutorialManager::I()->TutorialDataSave();
    // Badge may be null in a valid answer; the clear count then stays as it was.
    if (answer.value.Badge) Badges().SetMissionClearCount(answer.value.Badge->MissionClearCount);
    MessageBox::Tell(TextOf(Message::ADVANCEDLOGIN_COMPLETE), {.inPlaceOf = this});
}

// ---- To any other, by a number and a password

void UIAdvancedRegisterWindow::OnClickMigrationNumber() {
    if (TakeTap()) RestartRoutine(route, FetchMigrationNumber());
}

Routine UIAdvancedRegisterWindow::FetchMigrationNumber() {
    Net::AdvancedAccountMigrationNumberApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    TutorialManager::I()->TutorialDataSave();
    if (!answer) co_return;
    // A number above 0 already exists and is shown at once. With 0 the player first chooses a
    // password, and the new number reaches the same OpenMigrationNumberDialog through onSuccess.
    if (answer.value.MigrationNumber > 0)
        co_return OpenMigrationNumberDialog(answer.value.MigrationNumber, answer.value.ExpireAt);

    UIAdvancedRegisterInputDialog& dialog = Beside<UIAdvancedRegisterInputDialog>();
    dialog.onSuccess = {this, &UIAdvancedRegisterWindow::OpenMigrationNumberDialog};
    OpenOnce(dialog);
}

void UIAdvancedRegisterWindow::OpenMigrationNumberDialog(std::int64_t number, DateTime expiry) {
    UIAdvancedRegisterCompleteDialog& dialog = Beside<UIAdvancedRegisterCompleteDialog>();
    dialog.SetMigrationNumber(number);
    dialog.SetExpire(expiry);
    OpenOnce(dialog);
}

// Neither a password nor a number stays around.
void UIAdvancedRegisterWindow::OpenOnce(ClosableDialog& dialog) {
    dialog.OpenInPlaceOf(*this, {&dialog, [&dialog] { dialog.Object().Destroy(); }});
}

// ---- Other services

void UIAdvancedRegisterWindow::SetupKoloUI() {
    const KoloManager& kolo = *KoloManager::I();
    // At most one of the two shows: login while not associated, logout while associated, and
    // neither where Kolo isn't available.
    koloLoginUIRoot->SetActive(kolo.IsAvaiable && !kolo.IsAssociate);
    koloLogoutUIRoot->SetActive(kolo.IsAvaiable && kolo.IsAssociate);
}

void UIAdvancedRegisterWindow::Tell(Message message) {
    CommonUIManager::I()->OpenOKDialog(TextOf(message), {this, [this](Dialog::Result) { SetupKoloUI(); }});
}

void UIAdvancedRegisterWindow::OnClickKoloLogin() {
    const auto onAnswer = [this](bool isSuccess) {
        // route is taken by the login that gives this answer, so the sync gets a routine of its
        // own.
        if (isSuccess) StartRoutine(SyncAfterLogin());
        else Tell(Message::EX_G_REGISTER_LOGIN_FAILED);
    };
    if (IsOpened()) RestartRoutine(route, ExternalAccounts::LogInToKolo({this, onAnswer}));
}

// He is logged in also where his friends can't be read.
Routine UIAdvancedRegisterWindow::SyncAfterLogin() {
    const auto ids = co_await ExternalAccounts::KoloFriendIds();
    // Without ids the sync is skipped and the login still reported; with ids the message appears
    // only if the sync returns true.
    if (!ids || co_await ExternalServiceNetworkManager::SyncFriendList(Net::ExternalServiceType::Kolo, ids.value, true))
        Tell(Message::EX_G_TITLE_LOGIN_SUCCESS);
}

void UIAdvancedRegisterWindow::OnClickFriendSync() {
    if (TakeTap())
        MessageBox::Confirm(TextOf(Message::EX_G_SYNC_FRIEND_DESCRIPTION),
                            {this, [this] { RestartRoutine(route, SyncFriends()); }});
}

Routine UIAdvancedRegisterWindow::SyncFriends() {
    Guard waiting = Waiting::Shielded();
    const auto ids = co_await ExternalAccounts::KoloFriendIds();
    // Given back by hand, or the shield would stay up through the sync until the coroutine ends.
    waiting.GiveBack();
    if (!ids) co_return Tell(Message::EX_G_SYNC_FRIEND_FAILED);
    // An empty friend list counts as success without any request, because the sync after || is
    // then never started.
    if (ids.value.empty() ||
        co_await ExternalServiceNetworkManager::SyncFriendList(Net::ExternalServiceType::Kolo, ids.value, false))
        Tell(Message::EX_G_SYNC_FRIEND_SUCCESS);
}

void UIAdvancedRegisterWindow::OnClickKoloLogout() {
    const Action<bool> onAnswer(
        this, [this](bool isSuccess) { Tell(isSuccess ? Message::EX_G_LOGOUT_SUCCESS : Message::EX_G_LOGOUT_FAILED); });
    // Holds its own copy of onAnswer, as the player confirms only after this method has returned.
    const Action<> logOut(this, [this, onAnswer] { RestartRoutine(route, ExternalAccounts::LogOutOfKolo(onAnswer)); });
    if (TakeTap()) MessageBox::Confirm(TextOf(Message::EX_G_LOGOUT_DESCRIPTION), logOut, TextAnchor::MiddleLeft);
}

void UIAdvancedRegisterWindow::OnSuccessSiwaLogin(const std::string& token) {
    RestartRoutine(route, RegisterSiwa(token));
}

// The token is taken by value: the coroutine outlives the call, and a reference to the caller's
// string could dangle during the wait.
Routine UIAdvancedRegisterWindow::RegisterSiwa(std::string token) {
    if (co_await ExternalServiceNetworkManager::Register(Net::ExternalServiceType::Siwa, {}, token))
        Tell(Message::SIWA_LOGIN_SUCCEED);
}

}
