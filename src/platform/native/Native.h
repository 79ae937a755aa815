#pragma once
#include "core/Game.h"

namespace Engine {
struct Picture;
}

namespace Orbwell {

// Where the player comes from, as the publisher's login tells it.
struct UserFromAttributeData {
    std::optional<std::string> fromCode, fromParam, fromAffiliate, channelCode, platformId, sdkToken;

    void printData() const {}  // the token is a secret
};

// The game's own ways into the phone's side of the app. What goes wrong there is thrown, unless said otherwise.
class Native {
public:
    using Text = const std::string&;
    MEMBER_ENUM(LocalNotification, int, TownBuildingComplete = 1, GachaTicketRemain)
    static constexpr int PURCHASE_TYPE_GOOGLE = 0, PURCHASE_TYPE_AMAZON = 1, PURCHASE_TYPE_AU = 2;

    // ---- Permissions. The player is asked where he hasn't said yet.

    static void CheckAccessPhotoLibraryPermission(Action<bool> callback);
    static void CheckReadPhotoLibraryPermission(Action<bool> callback);
    static void CheckCameraPermission(Action<bool> callback);

    // Whether to tell him why, before asking again. Else only the phone's settings can change his answer.
    static bool CheckShouldShowAccessPhotoLibraryPermission();
    static bool CheckShouldShowReadPhotoLibraryPermission();
    static bool CheckShouldShowCameraPermission();
    static void OpenApplicationSettings();

    // ---- Photos

    // As PNG in the gallery, in the background. The first callback hears of the file's path; the second, only after a
    // success and some frames later, of the address by which other apps can read it.
    static void SaveTexture(Picture texture, Action<bool, std::string> saveFileCallback,
                            Action<bool, std::string> createUriCallback);
    static bool ExistsPhoto(Text imgPath);

    // ---- The app

    static std::string GetStartParam();                            // empty, and logged, where that fails
    static void RequestPurchase(Text productId, Text userIdHash);  // the receiver gets the answer; errors are logged
    static void goGooglePlayGamesSignIn();
    static void applicationQuit();  // the publisher asks first

    static void SetUserFromAttributeData(Text channelCode, Text platformId, Text sdkToken);
    static const UserFromAttributeData& GetInstallReferrer() { return aUserFromAttr; }

    static std::string GetInternalFilesDir();
    static std::string GetInternalCacheDir();
    static std::string GetExternalFilesDir() { return GetInternalFilesDir(); }
    static std::string GetExternalCacheDir() { return GetInternalCacheDir(); }

    // ---- What other editions have. In this one the publisher sees to it, or nobody does.

    static int GetPurchaseType() { return -1; }
    static void InitPurchase(Text, Text) {}
    static bool CheckCanPurchase() { return true; }
    static bool IsExistDeffered() { return false; }
    static void SetReprocceingPurchasing(bool) {}
    static void ReproccesingPurchase() {}
    static void RestorePurchasedItem(bool) {}
    static bool IsAdsRemoved() { return false; }
    static void SetShopMenuButton(bool) {}
    static void launchMyselfMarket() {}
    static bool RequestStoreReview(bool) { return false; }

    static void RegisterLocalNotification(LocalNotification, Text, Text, int) {}
    static bool CancelLocalNotification(LocalNotification) { return true; }
    static void CancelAllLocalNotification() {}
    static std::string GetNotificationStartParam() { return ""; }
    static void ResetStartParams() {}

    static bool CheckInstallPackage(Text) { return false; }
    static bool IsInstallKolo() { return false; }
    static bool IsInstallTwitter() { return false; }
    static void PostKolo(Text, const Action<>& action) { action(); }
    static void PostTwitter(Text, const Action<>& action) { action(); }
    static void ShareLink(Text, Text) {}
    static void ShareLinkWithImage(Text, Text, Text) {}
    static void SaveImageToPhotoLibrary(Text, Text, const Action<bool, std::string>& callback) { callback(false, ""); }
    static void PlaySystemShutterSE() {}
    static void CopyToClipboard(Text) {}
    static void BootBrowser(Text) {}
    static void OpenURL(Text) {}
    static bool CheckReferrerSendToAppBrowser() { return false; }

    static void ShowIndicator() {}
    static void HideIndicator() {}
    static bool getScreenLockMode() { return true; }
    static void setScreenLockMode(bool) {}
    static bool IsNativeTimeReceived() { return false; }
    static void SendIdfaOrAdidWithUid(Text) {}
    static std::string getGameServicePlayerId() { return ""; }
    static void getList(Text) {}
    static void ProcessKillCommit() {}

private:
    inline static UserFromAttributeData aUserFromAttr;
};

// What requests tell about the phone, and the platform's service for achievements.
class NetworkNative {
public:
    static std::string getUniqueDeviceId() { return "android"; }
    static std::string getUniqueDeviceType() { return "android"; }
    static std::string getNativeVersionName();
    static int getNativeVersionCode() { return 1; }

    static bool IsGooglePlayServicesAvailable();
    static bool IsGooglePlayServicesConnected();
    static bool IsAchievementServiceAvailable() { return IsGooglePlayServicesAvailable(); }
    static bool IsAchievementServicesConnected() { return IsGooglePlayServicesConnected(); }
    static void GoGoolgePlayGamesConnect();
    static void GoGooglePlayGamesSignIn();
    static void GoGooglePlayGamesSignInAndShowAchievement();
    static void GoGooglePlayGamesSignOut();
    static bool GoGooglePlayGamesIsSignedIn();
    static void GoGameCenterSignIn(const Action<bool>& callback) { callback(false); }  // this platform has none

    // Only while connected.
    static void showAchievementsList();
    static void unlockAchievement(const std::string& achievement_key);

    // ---- What other editions have

    static std::string getDefaultUserAgent() { return ""; }
    static bool getNativeAsset(const std::string&) { return true; }
    static void setHost(const std::string&) {}
    static void setSidToken(const std::string&) {}
    static void setCookieToken(const std::string&) {}
    static void getNativeBonus() {}
    static void registerNotificationToken() {}
    static void GetGameCenterPlayerId() {}
    static void resetAchievement() {}
};

}
