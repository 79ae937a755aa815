#pragma once
#include "core/sound/SE_ID.h"
#include "net/NetworkManager.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Button;
class InputField;
}

namespace Orbwell {

namespace Net {
struct User;
}

// The player changes something that others read about him. It closes when the server has taken it.
class ProfileTextDialog : public ClosableDialog {
public:
    void OnClickSubmit();

protected:
    void OnInit() override;
    void OnOpen() override;

    virtual std::string TextNow() const = 0;
    virtual bool Accepts(char32_t added) const = 0;                  // while he writes
    virtual std::string FaultOf(const std::string& text) const = 0;  // empty for a good one
    virtual std::uint32_t FaultSound() const { return SE_ID::TAP_CLOSE; }
    virtual void Send(const std::string& text) = 0;

    // For Send, with what to tell him afterwards.
    template<class Api>
    void Request(const Api& api, std::function<std::string(const Net::User&)> thanks) {
        Api call = api;
        call.onSuccess.Add(
            this, [this, thanks](typename Api::Response& response) { OnSaved(response.User, thanks(*response.User)); });
        call.onEnd.Add({this, [this](Outcome outcome) { SetBusy(outcome == Outcome::Done); }});
        Net::NetworkManager::I()->Request(call);
    }

private:
    void OnSaved(Shared<Net::User> user, const std::string& thanks);
    void SetBusy(bool isBusy);

    Ref<InputField> inputField;
    Ref<Button> submitButton;

    REFLECT(ProfileTextDialog, ClosableDialog, inputField, submitButton)
    METHODS(OnClickSubmit)
};

}
