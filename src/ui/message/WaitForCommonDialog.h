#pragma once
#include "core/ui/CommonUIManager.h"

namespace Orbwell {

// Asks the player in the middle of a routine, which goes on when the box has closed:
//
//     WaitForCommonDialog question(title, text);
//     question.DialogYesNo().EnableSE(SE_ID::APPEAR_MENU_WINDOW);
//     co_await question;
//     if (question.Result() == Dialog::Result::Yes) ...
class WaitForCommonDialog final : public Wait {
public:
    explicit WaitForCommonDialog(std::string title = {}, std::string message = {});

    WaitForCommonDialog& DialogOK();
    WaitForCommonDialog& DialogYesNo();

    using Sound = std::optional<std::uint32_t>;
    WaitForCommonDialog& EnableSE(Sound open, Sound ok = {}, Sound yes = {}, Sound no = {});

    // Awaiting it does so, too.
    WaitForCommonDialog& Open();

    // None as long as no button was pressed.
    std::optional<Dialog::Result> Result() const { return box->result; }

    // ---- Only other editions call these

    // Before the sound of the button.
    WaitForCommonDialog& SubscribeOnResult(Action<Dialog::Result> handler);

private:
    // The box may outlive the routine that asks.
    struct Box {
        std::string title, message;
        Dialog::ButtonType buttonType = Dialog::ButtonType::OK;
        Event<Dialog::Result> onResult;
        Sound openSE, okSE, yesSE, noSE;
        std::optional<Dialog::Result> result;
        bool isOpen = false;
        bool isClosed = false;
    };

    bool IsOver() override;
    static void Play(Sound sound);
    static void Answer(Box& box, Dialog::Result result);

    const Shared<Box> box = std::make_shared<Box>();
};

}
