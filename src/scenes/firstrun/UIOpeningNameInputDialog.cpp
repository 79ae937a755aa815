/*
 * Takes a name from the player or from the random lists, checks it here, and sends it to the
 * server. While a request is under way, isRegistering and the locked canvas group keep a second
 * one from starting. Success closes the dialog, which marks the registration as complete for
 * whoever polls IsCompleteAuth, and then runs the action given to OpenDialog. Failure unlocks the
 * dialog for another try.
 */
#include "scenes/firstrun/UIOpeningNameInputDialog.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/text/PlayerName.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/ui/control/InputField.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void UIOpeningNameInputDialog::OnInit() {
    nameInputField->filter = [](const std::string&, int, char32_t added) {
        return PlayerName::Accepts(added) ? added : 0;
    };
}

void UIOpeningNameInputDialog::OpenDialog(Action<> onComplete, Shared<RandomNames> loaded) {
    onCompleteLogin = std::move(onComplete);
    // Without new names the present object stays, empty or filled by an earlier load, so names
    // isn't set to null here.
    if (loaded) names = std::move(loaded);
    DialogBase::OpenDialog();
}

void UIOpeningNameInputDialog::OnOpen() {
    attentionText->SetActive(false);
    RestartRoutine(drawing, DrawAnother());
}

void UIOpeningNameInputDialog::EscapeClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    SceneManager::I()->BackToTitleForce();
}

// ---- Finding a name

void UIOpeningNameInputDialog::SetName(std::string value) { nameInputField->SetText(std::move(value)); }

std::string UIOpeningNameInputDialog::GetRandomName() {
    if (names->CanDraw()) return names->Draw();
    MessageBox::Tell("随机名称字库加载失败", {.sound = 0, .title = TextOf(Message::TITLE_TIP)});
    return {};
}

void UIOpeningNameInputDialog::OnRandomNameBtnClicked() {
    PlayOpenSE();
    // A press during a running draw is dropped. Load appends to the lists, so two loads at once
    // would enter each row twice.
    if (!drawing.IsRunning()) RestartRoutine(drawing, DrawAnother());
}

Routine UIOpeningNameInputDialog::DrawAnother() {
    // A failed load leaves the lists empty. GetRandomName then tells the player and the field is
    // cleared, and the next press loads again.
    if (!names->CanDraw()) co_await RandomNames::Load(names);
    SetName(GetRandomName());
}

// ---- Taking it

void UIOpeningNameInputDialog::OnClickOk() {
    if (!IsOpened() || isRegistering) return;
    PlayOpenSE();
    if (ValidateName()) Register();
}

bool UIOpeningNameInputDialog::ValidateName() {
    const std::string fault = PlayerName::FaultOf(nameInputField->Text(), "请输入2~10字符\n的用户名");
    if (fault.empty()) {
        attentionText->SetActive(false);
        return true;
    }
    // The hint and the focus on the field come after the player has confirmed the message.
    const Action<> writeAgain(this, [this] {
        attentionText->SetActive(true);
        nameInputField->Activate();
    });
    MessageBox::Tell(fault, {.sound = SE_ID::APPEAR_MENU_WINDOW, .onOk = writeAgain});
    return false;
}

void UIOpeningNameInputDialog::Register() {
    // Both callbacks share the guard, as either may be the one to lift the waiting cover.
    const auto waiting = std::make_shared<Guard>(Waiting::Shielded());
    const auto onSuccess = [this, waiting](Net::UserRegisterResponse&) {
        waiting->GiveBack();
        // isRegistering stays true after a success, so a late press on OK while the dialog closes
        // doesn't register again.
        SetPrevUI({});
        CloseDialog();
        onCompleteLogin();
    };
    const auto onError = [this, waiting] {
        waiting->GiveBack();
        // Both locks have to be undone here; with one of them left, the player couldn't send
        // another name.
        isRegistering = false;
        CachedCanvasGroup()->isInteractable = true;
        MessageBox::Tell("注册失败", {.sound = 0});
    };
    isRegistering = true;
    CachedCanvasGroup()->isInteractable = false;  // the cover may go with the scene's fade, and this name is taken
    Data().UserRegisterApi(nameInputField->Text(), {this, onSuccess}, {this, onError});
}

}
