/*
 * A settings menu whose public handlers are listed in METHODS for its controls. The switches are
 * reflected fields, while the dialogs it leads to are left out of REFLECT and filled in when first
 * needed.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Declarations are enough for the Ref members; the source file includes the full types.
class UIAdvancedRegisterWindow;
class UICacheDeleteDialog;
class UIFamilyPeaceSettingDialog;
class UINotificationSettingDialog;
class UIPuzzleSettingDialog;
class UIResCheckDialog;
class UISelectButtonGroup;
class UISoundSettingDialog;

// The settings: three switches, and the way to all others.
class UIOptionDialog : public ClosableDialog {
public:
    void OnEffictientGroupChanged();
    void OnFamilyPeaceGroupChanged();
    void OnUseMoneyGroupChanged();

    void OnClickSoundSettingButton();
    void OnClickPuzzleSettingButton();
    void OnClickNotificationButton();
    // True goes through LeadTo and its tap check, false opens the window directly.
    void OnClickAccountSettingButton(bool isNeedPlaySe);
    void OnClickCacheDeleteButton();
    void OnClickCheckUpdateButton();

protected:
    // Stored values are read at each opening, so a switch can't keep a choice that was given up.
    void OnOpen() override { UpdateDialog(); }

private:
    void UpdateDialog();
    Routine Load();

    // Takes the member itself by reference, so that a dialog fetched on the first tap is still
    // there for the next.
    template<class T>
    void LeadTo(Ref<T>& dialog);

    Ref<UISelectButtonGroup> effictientGroup;  // saves power
    Ref<UISelectButtonGroup> familyGroup;      // a password before each purchase
    Ref<UISelectButtonGroup> useMoneyGroup;    // a warning when much has been bought

    Ref<UISoundSettingDialog> soundSettingDialog;
    Ref<UIPuzzleSettingDialog> puzzleSettingDialog;
    Ref<UINotificationSettingDialog> notifacationSettingDialog;
    Ref<UIFamilyPeaceSettingDialog> familyPeaceSettingDialog;
    Ref<UIAdvancedRegisterWindow> advancedRegisterWindow;
    Ref<UICacheDeleteDialog> cacheDeleteDialog;
    Ref<UIResCheckDialog> uiResCheckDialog;
    // The running Load. While it runs, OnClickCheckUpdateButton ignores taps.
    RoutineHandle loading;

    REFLECT(UIOptionDialog, ClosableDialog, effictientGroup, familyGroup, useMoneyGroup)
    METHODS(OnEffictientGroupChanged, OnFamilyPeaceGroupChanged, OnUseMoneyGroupChanged, OnClickSoundSettingButton,
            OnClickPuzzleSettingButton, OnClickNotificationButton, OnClickAccountSettingButton,
            OnClickCacheDeleteButton, OnClickCheckUpdateButton)
};

}
