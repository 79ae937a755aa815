#pragma once
#include "engine/base/DateTime.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

enum class Message : int;

// Prepares the move of the account to another device, and links it to other services.
class UIAdvancedRegisterWindow : public ClosableDialog {
public:
    void OnClickRegisterPlatform();
    void OnClickMigrationNumber();
    void OpenMigrationNumberDialog(std::int64_t number, DateTime expiry);

    void OnClickKoloLogin();
    void OnClickFriendSync();
    void OnClickKoloLogout();

    // For whoever signs in to that service. This edition has no way to, and so no button.
    void OnSuccessSiwaLogin(const std::string& token);

    void OnClickClose() override;

protected:
    void OnOpen() override { SetupKoloUI(); }

private:
    Routine RegisterPlatform();
    Routine FetchMigrationNumber();
    void OpenOnce(ClosableDialog& dialog);

    void SetupKoloUI();
    void Tell(Message message);
    Routine SyncAfterLogin();
    Routine SyncFriends();
    Routine RegisterSiwa(std::string token);

    Ref<GameObject> koloLoginUIRoot, koloLogoutUIRoot;
    RoutineHandle route;  // it can't be closed while one runs

    REFLECT(UIAdvancedRegisterWindow, ClosableDialog, koloLoginUIRoot, koloLogoutUIRoot)
    METHODS(OnClickRegisterPlatform, OnClickMigrationNumber, OnClickKoloLogin, OnClickFriendSync, OnClickKoloLogout)
};

}
