/*
 * Lets a new player choose between linking Kolo and starting without it. A Kolo login that finds
 * an existing account restores it and calls `onCompleteLogin` from here. The other ways end in the
 * name dialog, which is given the same callback. Where Kolo is not available there is nothing to
 * choose, and the name dialog opens at once.
 */
#include "scenes/transfer/UIOpeningRegisterDialog.h"
#include "core/Constant.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/ui/Graphic.h"
#include "platform/kolo/KoloManager.h"
#include "scenes/firstrun/ScenePrepareOpening.h"
#include "scenes/firstrun/UIOpeningNameInputDialog.h"
#include "scenes/transfer/ExternalServiceNotices.h"
#include "social/ExternalAccounts.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void UIOpeningRegisterDialog::OpenDialog(Action<> onComplete) {
    onCompleteLogin = std::move(onComplete);
    if (!KoloManager::I()->IsAvaiable) {
        // This dialog is passed over, so the name dialog takes its previous screen instead of
        // pointing back to one that never opened.
        Kept(nameInputDialog).SetPrevUI(GetPrevUI());
        return nameInputDialog->OpenDialog(onCompleteLogin);
    }
    // The picture belongs to `ScenePrepareOpening`. In another scene `tips` is null, and the flag
    // passed to `DrawSprite` is false.
    const auto scene = Ref<ScenePrepareOpening>::From(SceneManager::I()->CurrentScene());
    const Ref<Sprite> tips = scene ? scene->KoloLoginTipsSprite() : nullptr;
    Utility::DrawSprite(*tipsImage, tips, bool(tips));
    DialogBase::OpenDialog();
}

// ---- With the service

void UIOpeningRegisterDialog::OnClickKolo() {
    if (IsOpened()) StartRoutine(ExternalAccounts::LogInToKolo({this, &UIOpeningRegisterDialog::OnCompleteKoloLogin}));
}

void UIOpeningRegisterDialog::OnCompleteKoloLogin(bool isSuccess) {
    if (isSuccess) StartRoutine(LogInWithKolo());
    else MessageBox::Tell(TextOf(Message::EX_G_REGISTER_LOGIN_FAILED), {.sound = SE_ID::APPEAR_MENU_WINDOW});
}

// Has three outcomes: no answer leaves the dialog as it is, a known account opens the found
// notice, and an unknown one goes on to the name. `PlayOpenSE` therefore comes after the check for
// an answer.
Routine UIOpeningRegisterDialog::LogInWithKolo() {
    const auto answer =
        co_await ExternalServiceNetworkManager::Login(Net::ExternalServiceType::Kolo, KoloManager::I()->AccessToken);
    if (!answer) co_return;
    PlayOpenSE();
    if (answer.value.ExistUser) {
        AvoidDialog({}, {this, [this] {
                             Kept(koloAccountFoundDialog)
                                 .OpenDialog(true, {}, {this, &UIOpeningRegisterDialog::OnCompleteAdvancedLogin});
                         }});
    } else {
        MessageBox::Tell(TextOf(Message::EX_G_TITLE_LOGIN_SUCCESS),
                         {.sound = SE_ID::APPEAR_MENU_WINDOW, .onOk = {this, &UIOpeningRegisterDialog::AskForName}});
    }
}

// Called from the found notice. The guide, the tutorial data and the login mark are set before the
// callback, so that what follows can rely on them.
void UIOpeningRegisterDialog::OnCompleteAdvancedLogin() {
    GlobalDataManager::I()->AttractionSaveData->SetGuideId(Constant::DEFAULT_GUIDE_ID);
    TutorialManager::I()->TutorialDataRestore();
    LocalTutorials::SaveIsAdvanceLogin(true);
    onCompleteLogin();
}

// ---- Without

void UIOpeningRegisterDialog::OnClickNormal() {
    if (!TakeTap()) return;
    // An open Kolo session is ended first, and the name is asked for only when that has been
    // answered. The result is ignored, so a failed logout does not stop the player here.
    if (KoloManager::I()->IsLoggedIn)
        StartRoutine(ExternalAccounts::LogOutOfKolo({this, [this](bool) { AskForName(); }}));
    else AskForName();
}

void UIOpeningRegisterDialog::AskForName() {
    // Set before the dialog opens, so that going back from the name leads here. The callback is
    // copied, not moved, so it is still there for a second try.
    Kept(nameInputDialog).SetPrevUI(this);
    AvoidDialog({}, {this, [this] { nameInputDialog->OpenDialog(onCompleteLogin); }});
}

}
