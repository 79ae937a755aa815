/*
 * Offers several ways to bring an account to this device. The first step of each runs under
 * `loggingIn`, so beginning one replaces another still under way. They all meet in `TellSuccess`,
 * and the OK of its message runs `OnCompleteAdvancedLogin`, which writes the local marks, closes
 * the dialog and calls `onCompleteLogin`. A failed try leaves the dialog open, while an unknown
 * external account leads to a notice in its place.
 */
#include "scenes/transfer/UIOpeningAdvancedLoginDialog.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/save/AttractionSaveData.h"
#include "model/account/AdvancedAccountMigrationNumber.h"
#include "net/call/WaitForApi.h"
#include "platform/kolo/KoloManager.h"
#include "platform/native/Native.h"
#include "scenes/transfer/ExternalServiceNotices.h"
#include "scenes/transfer/UIAdvancedLoginInputDialog.h"
#include "scenes/transfer/UIContactInputDialog.h"
#include "social/ExternalAccounts.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr float SigninTimeoutTime = 5;

void UIOpeningAdvancedLoginDialog::OpenDialog(Action<> onComplete) {
    onCompleteLogin = std::move(onComplete);
    // Looked up at each opening, so the button follows what the service reports at that time.
    koloButton->SetActive(KoloManager::I()->IsAvaiable);
    DialogBase::OpenDialog();
}

// Its account would not be that of the player who comes.
Routine UIOpeningAdvancedLoginDialog::LeaveKolo() {
    if (KoloManager::I()->IsAvaiable && KoloManager::I()->IsLoggedIn) co_await ExternalAccounts::LogOutOfKolo();
}

// ---- By the phone's game services

void UIOpeningAdvancedLoginDialog::OnClickSameOS() {
    if (TakeTap()) RestartRoutine(loggingIn, LoginPlatform());
}

// Leaves Kolo, signs in to the phone's service, then logs in to the game with the player id from
// there. The order matters, as the id is read only after the sign-in.
Routine UIOpeningAdvancedLoginDialog::LoginPlatform() {
    co_await LeaveKolo();
    co_await ExternalAccounts::SignInToPlatform(SigninTimeoutTime);
    // The sign-in hands back no result here, so an empty player id is what tells of its failure.
    if (Native::getGameServicePlayerId().empty())
        co_return MessageBox::Tell(TextOf(Message::ADVANCEDLOGIN_FAILED_ANDROID), {.sound = SE_ID::APPEAR_MENU_WINDOW});

    const Ref<GlobalDataManager> all = GlobalDataManager::I();
    Net::AdvancedAccountLoginApi api;
    api.Param.GameServiceId = Native::getGameServicePlayerId();
    api.Param.Ud = NetworkNative::getUniqueDeviceId();
    api.Param.Timestamp = all->Time.CurrentUnixTime();
    api.HoldWhileSent([] { return Waiting::Dimmed(); });
    const auto answer = co_await Net::WaitForApi(api);
    // Without an answer nothing is stored, and the player can try again.
    if (!answer) co_return;
    all->ReleaseTime = answer.value.ReleaseTime;
    all->Time.SetServerTime(answer.value.ServerTime);
    all->FileSizeThreshold = answer.value.FileSizeThreshold;
    TellSuccess(Message::ADVANCEDLOGIN_COMPLETE);
}

// ---- By a number

void UIOpeningAdvancedLoginDialog::OnClickOtherOS() {
    if (TakeTap()) RestartRoutine(loggingIn, AskForNumber());
}

Routine UIOpeningAdvancedLoginDialog::AskForNumber() {
    co_await LeaveKolo();
    // The callback runs when the number dialog has closed, so the message does not appear on top
    // of it.
    Kept(advancedLoginInputDialog).OpenDialog({this, [this] { TellSuccess(Message::ADVANCEDLOGIN_COMPLETE); }});
}

void UIOpeningAdvancedLoginDialog::OnClickContact() {
    if (TakeTap()) Kept(contactInputDialog).OpenDialog();
}

// ---- By another service

void UIOpeningAdvancedLoginDialog::OnClickKolo() {
    if (!IsOpened()) return;
    // There are two steps: the service's own login, then the game's login with the token from it.
    // `AccessToken` is read only once the first has succeeded.
    const auto onAnswer = [this](bool isSuccess) {
        if (isSuccess)
            StartRoutine(LogInWith(Net::ExternalServiceType::Kolo, KoloManager::I()->AccessToken,
                                   Message::EX_G_TITLE_LOGIN_SUCCESS));
        else MessageBox::Tell(TextOf(Message::EX_G_REGISTER_LOGIN_FAILED), {.sound = SE_ID::APPEAR_MENU_WINDOW});
    };
    RestartRoutine(loggingIn, ExternalAccounts::LogInToKolo({this, onAnswer}));
}

// The caller has done the first step already, so the token goes straight to the game's login.
void UIOpeningAdvancedLoginDialog::OnSuccessSiwaLogin(const std::string& token) {
    RestartRoutine(loggingIn, LogInWith(Net::ExternalServiceType::Siwa, token, Message::SIWA_LOGIN_SUCCEED));
}

// `token` is taken by value because the routine goes on after its caller has returned, when a
// reference to the caller's string might no longer hold.
Routine UIOpeningAdvancedLoginDialog::LogInWith(Net::ExternalServiceType service, std::string token, Message success) {
    const auto answer = co_await ExternalServiceNetworkManager::Login(service, token);
    if (!answer) co_return;
    PlayOpenSE();
    // A login can succeed without there being a game account. Only an existing one leads on to
    // completion; otherwise the notice takes this dialog's place.
    if (answer.value.ExistUser) TellSuccess(success);
    else Kept(accountNotFoundDialog).OpenInPlaceOf(*this);
}

// ---- The account is here

void UIOpeningAdvancedLoginDialog::TellSuccess(Message message) {
    MessageBox::Tell(TextOf(message), {.sound = SE_ID::APPEAR_MENU_WINDOW,
                                       .onOk = {this, &UIOpeningAdvancedLoginDialog::OnCompleteAdvancedLogin}});
}

// Runs after the player's OK. The marks are written before `onCompleteLogin`, so that what follows
// already finds them.
void UIOpeningAdvancedLoginDialog::OnCompleteAdvancedLogin() {
    GlobalDataManager::I()->AttractionSaveData->SetGuideId(Constant::DEFAULT_GUIDE_ID);
    TutorialManager::I()->TutorialDataRestore();
    LocalTutorials::SaveIsAdvanceLogin(true);
    // Written only while it is still 0, so a later migration leaves the mark alone.
    if (SaveData::GetInt(SaveData::Key::MigrationUser) == 0) SaveData::SetInt(SaveData::Key::MigrationUser, {}, 1);
    // Cleared before closing, so that there is no earlier screen to return to.
    SetPrevUI({});
    CloseSilently();
    onCompleteLogin();
}

}
