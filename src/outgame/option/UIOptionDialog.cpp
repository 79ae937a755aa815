/*
 * Runs the settings menu: three switches that act when changed, and buttons that put another
 * dialog in its place. Power saving goes to the local config, the other two switches follow the
 * server's record. UpdateDialog sets all three from what is stored at each opening. The resource
 * check dialog is loaded from a bundle by a routine when first needed.
 */
#include "outgame/option/UIOptionDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "data/save/ConfigSaveData.h"
#include "outgame/account/UIAdvancedRegisterWindow.h"
#include "outgame/option/UICacheDeleteDialog.h"
#include "outgame/option/UIFamilyPeaceSettingDialog.h"
#include "outgame/option/UINotificationSettingDialog.h"
#include "outgame/option/UIPuzzleSettingDialog.h"
#include "outgame/option/UIResCheckDialog.h"
#include "outgame/option/UISoundSettingDialog.h"
#include "outgame/option/UserSettingRequest.h"
#include "ui/message/MessageBox.h"
#include "ui/select/UISelectButtonGroup.h"

namespace Orbwell {

constexpr int ChargeLimit = 50000;  // in a month
constexpr const char* uiResCheckAbName = "option/rescheckdialog.ab";

// ---- The switches

constexpr int ON = 0;
constexpr int OFF = 1;

static bool IsOn(const UISelectButtonGroup& group) { return group.CurrentSelectIndex() == ON; }

// Also when a dialog gives way to this one again: what didn't reach the server is taken back.
void UIOptionDialog::UpdateDialog() {
    effictientGroup->SetUp(GlobalDataManager::I()->ConfigSaveData->IsPowerSaving() ? ON : OFF);
    familyGroup->SetUp(StoredUserSetting().IsParentPassword ? ON : OFF);
    useMoneyGroup->SetUp(StoredUserSetting().IsStopper ? ON : OFF);
}

void UIOptionDialog::OnEffictientGroupChanged() {
    ConfigSaveData& config = *GlobalDataManager::I()->ConfigSaveData;
    if (IsOn(*effictientGroup)) config.SetPowerSavingOn();
    else config.SetPowerSavingOff();
}

void UIOptionDialog::OnFamilyPeaceGroupChanged() {
    // No password dialog can follow while this one isn't open, so the switch goes back to what is
    // stored.
    if (!IsOpened()) return UpdateDialog();
    using Type = UIFamilyPeaceSettingDialog::FamilyPeaceSettingType;
    // The type comes before the opening, which reads it. If the player turns the switch on and
    // then cancels, IsParentPassword is still false, and the switch shows OFF when this dialog
    // returns.
    Kept(familyPeaceSettingDialog).SetDialogType(IsOn(*familyGroup) ? Type::On : Type::Off);
    familyPeaceSettingDialog->OpenInPlaceOf(*this);
}

void UIOptionDialog::OnUseMoneyGroupChanged() {
    // Makes an action that owns its copy of the text, because it runs on the answer, after this
    // method has returned.
    const auto telling = [](std::string text) {
        return [text] { MessageBox::Tell(text, {.sound = SE_ID::APPEAR_MENU_WINDOW}); };
    };
    // The limit goes only into the message; the request carries no amount.
    if (IsOn(*useMoneyGroup))
        RequestUserSetting(Net::UserSettingSetStopperApi(),
                           telling(TextOf(Message::MENU_OPTION_CHARGE_STOPPER_ON, ChargeLimit)));
    else
        RequestUserSetting(Net::UserSettingResetStopperApi(), telling(TextOf(Message::MENU_OPTION_CHARGE_STOPPER_OFF)));
}

// ---- The other dialogs

template<class T>
void UIOptionDialog::LeadTo(Ref<T>& dialog) {
    // A tap that isn't taken must not fetch the dialog either, so the check comes first.
    if (TakeTap()) Kept(dialog).OpenInPlaceOf(*this);
}

void UIOptionDialog::OnClickSoundSettingButton() { LeadTo(soundSettingDialog); }
void UIOptionDialog::OnClickPuzzleSettingButton() { LeadTo(puzzleSettingDialog); }
void UIOptionDialog::OnClickNotificationButton() { LeadTo(notifacationSettingDialog); }
void UIOptionDialog::OnClickCacheDeleteButton() { LeadTo(cacheDeleteDialog); }

// A link leads there without a sound, and without opening this one.
void UIOptionDialog::OnClickAccountSettingButton(bool isNeedPlaySe) {
    if (isNeedPlaySe) LeadTo(advancedRegisterWindow);
    else Kept(advancedRegisterWindow).OpenInPlaceOf(*this);
}

void UIOptionDialog::OnClickCheckUpdateButton() {
    // A running load is checked first, so a second tap neither counts nor restarts it.
    if (!loading.IsRunning() && TakeTap()) RestartRoutine(loading, Load());
}

// Waits for the bundle only the first time. The copy is kept in uiResCheckDialog, and later taps
// go straight to the opening.
Routine UIOptionDialog::Load() {
    if (!uiResCheckDialog) {
        const auto pattern = co_await Ask<Ref<UIResCheckDialog>>([](Reply<Ref<UIResCheckDialog>> reply) {
            AssetBundleLoader::I()->Load<UIResCheckDialog>(uiResCheckAbName, reply,
                                                           [](const ErrorInfo& error) { LogError(error.message); });
        });
        // The reference stays empty here, so a later tap tries the load again.
        if (!pattern.value) co_return;
        // The copy becomes a sibling of this dialog, under the same parent.
        uiResCheckDialog = Copy(pattern.value->Object(), *Object().Parent()).GetComponent<UIResCheckDialog>();
        ShareCanvasWith(*uiResCheckDialog);
    }
    // The player may have closed this dialog during the load. The copy is then kept, but not
    // opened.
    if (IsOpened()) uiResCheckDialog->OpenInPlaceOf(*this);
}

}
