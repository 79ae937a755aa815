/*
 * Asks for the year and month of birth, registers them with the server and then opens the gold
 * shop. ShowAgeInput leads through it in a loop: typing, checking, confirming, and back to typing
 * on a mistake or a "no". Each way out either runs onClosed or hands it to the shop, so the caller
 * gets control back. OpenGoldShopByAge skips the question when the user settings say that the
 * birthday is known.
 */
#include "outgame/shop/age/AgeInputDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/ui/control/InputField.h"
#include "model/account/UserSetting.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

constexpr int FIRST_YEAR = 1900;
constexpr int LAST_YEAR = 9999;

Ask<AgeInputDialog::Typed> AgeInputDialog::AskForBirthDay() {
    return Ask<Typed>([&](Reply<Typed> reply) {
        // Reset before each opening, or an OK from the last time would make a cancelled dialog
        // count as confirmed.
        isConfirmed = false;
        OpenDialog(true, {}, {this, [=, this] {
                                  if (isConfirmed) reply({yearText->Text(), monthText->Text()});
                                  else reply.Fail();
                              }});
    });
}

void AgeInputDialog::OnTapOK() {
    if (!IsOpened()) return;
    // Only marks and closes; the reply is sent by the close callback. Any closing without this
    // mark therefore counts as a refusal.
    isConfirmed = true;
    CloseDialog();
}

bool AgeInputDialog::IsErrorBirthDay(int year, int month) {
    if (month < 1 || month > 12 || year < FIRST_YEAR || year > LAST_YEAR) return true;
    const DateTime now = GlobalDataManager::I()->Now();
    // Pairs compare the year first and then the month. In May 2024, 2024/5 is an error, while
    // 2024/4 and 2023/12 pass.
    return std::pair(year, month) >= std::pair(now.Year(), now.Month());
}

std::string AgeInputDialog::GetDialogText(int year, int month) {
    return Format(
        InChinese("誕生年月(たんじょうねんげつ)を\n{0}年(ねん){1}月(がつ)で\n登録(とうろく)します\nよろしいですか？\n"
                  "※登録後(とうろくご)の変更(へんこう)は\nできません"),
        year, month);
}

// ---- Until the player has told it, or doesn't want to

static Ask<Net::UserSettingResponse> Register(int year, int month) {
    Net::UserSettingRegisterBirthdayApi api;
    api.Param.Year = year;
    api.Param.Month = month;
    return Net::WaitForApi(api, &Waiting::Shielded);
}

static Ask<> Tell(Message notice) {
    // Makes the message box something to wait for: the routine goes on when the player has closed
    // it.
    return Ask<>([&](auto closed) { MessageBox::Tell(TextOf(notice), {.onClosed = closed}); });
}

static Routine ShowAgeInput(Action<> onClosed) {
    const auto hub = OutGameUI::I()->OutgameDialog();
    for (;;) {
        const auto typed = co_await hub->Kept<AgeInputDialog>().AskForBirthDay();
        // Refusing ends the whole flow after a notice, while a wrong input below starts another
        // round.
        if (!typed) {
            co_await Tell(Message::CHARGE_AGE_CHECK_NEED);
            co_return onClosed();
        }
        const auto year = ReadNumber<int>(Trim(typed.value.year));
        const auto month = ReadNumber<int>(Trim(typed.value.month));
        // Both numbers must have been read before they are dereferenced. Text that isn't a number
        // and a date out of range get different notices.
        if (!year || !month || AgeInputDialog::IsErrorBirthDay(*year, *month)) {
            co_await Tell(year && month ? Message::AGE_INPUT_ERROR : Message::CHARGE_AGE_CHECK);
            continue;
        }
        WaitForCommonDialog question("", AgeInputDialog::GetDialogText(*year, *month));
        question.DialogYesNo().EnableSE({}, {}, SE_ID::TAP_CLOSE, SE_ID::TAP_CLOSE);
        co_await question;
        // Anything but a yes leads back to the input, since nothing has been registered yet.
        if (question.Result() != Dialog::Result::Yes) continue;

        // On failure the flag below stays unset, so the next visit asks again.
        if (!co_await Register(*year, *month)) co_return onClosed();
        // Set here as well, so that OpenGoldShopByAge goes straight to the shop without loading
        // the settings again.
        Data().GetUserSetting()->IsBirthday = true;
        // Once open, the shop runs onClosed itself; if it doesn't open, that has to happen here.
        if (!hub->OpenGoldChargeDialog(onClosed)) onClosed();
        co_return;
    }
}

void OpenAgeInputDialog(Action<> onClosed) {
    // Runs on the dialog hub and not on the calling dialog, which OpenGoldShopByAge moves out of
    // the way meanwhile.
    OutGameUI::I()->OutgameDialog()->StartRoutine(ShowAgeInput(std::move(onClosed)));
}

void OpenGoldShopByAge(DialogBase& from, Action<> onBack) {
    // The caller's action runs first, so what it refreshes is ready when the dialog opens again.
    const Action<> back(&from, [&from, onBack] {
        onBack();
        from.Open();
    });
    const bool hasTold = Data().GetUserSetting()->IsBirthday;
    if (!hasTold) OpenAgeInputDialog(back);
    else if (!OutGameUI::I()->OutgameDialog()->OpenGoldChargeDialog(back)) return;
    // Reached only if the question was started or the shop did open. Otherwise the dialog stays,
    // as nothing would bring it back.
    from.AvoidDialog();
}

}
