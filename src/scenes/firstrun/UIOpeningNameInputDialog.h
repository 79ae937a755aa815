#pragma once
#include "scenes/firstrun/RandomNames.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class InputField;
}
namespace Orbwell {

// Registers a new player under the name that he types or draws. Only that closes it.
class UIOpeningNameInputDialog : public DialogBase {
public:
    // Without names it loads them when the player asks for one.
    void OpenDialog(Action<> onCompleteLogin, Shared<RandomNames> names = {});
    bool IsCompleteAuth() const { return isCompleteAuth; }

    void SetName(std::string value);
    std::string GetRandomName();  // empty, and the player is told, where there is none

    void OnRandomNameBtnClicked();
    void OnClickOk();
    void EscapeClose() override;  // to the title

protected:
    void OnInit() override;
    void OnOpen() override;
    void OnClose() override { isCompleteAuth = true; }

private:
    Routine DrawAnother();
    bool ValidateName();
    void Register();

    Ref<InputField> nameInputField;
    Ref<GameObject> attentionText;

    Shared<RandomNames> names = std::make_shared<RandomNames>();
    Action<> onCompleteLogin;
    RoutineHandle drawing;
    bool isRegistering = false;
    bool isCompleteAuth = false;

    REFLECT(UIOpeningNameInputDialog, DialogBase, nameInputField, attentionText)
    METHODS(OnRandomNameBtnClicked, OnClickOk)
};

}
