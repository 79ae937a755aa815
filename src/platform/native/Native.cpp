/*
 * Carries the game's requests to Android: permissions, photos, purchases and achievements.
 * Permission questions leave a callback with NativeReceiver and then call the activity. A photo is
 * encoded and written by a background job, whose returned action reports the result and has
 * Android's media scanner take the file in. Purchases and achievements go to helper classes that
 * are found by the app's bundle id. Method names are passed to Java as text, so they have to match
 * the Java side exactly.
 */
#include "platform/native/Native.h"
#include "engine/android/JavaObject.h"
#include "engine/base/DateTime.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/draw/Picture.h"
#include "engine/flow/Background.h"
#include "platform/native/NativeReceiver.h"
#include "platform/native/PluginCallbackManager.h"
#include "platform/sdk/YbSdkManager.h"

namespace Orbwell {

using Zelkor::Plugins::PluginCallbackManager;

constexpr const char* ALBUM = "布雷凡云游记";

// ---- Permissions. The callback is there before the question, whose answer may come at once.

void Native::CheckAccessPhotoLibraryPermission(Action<bool> callback) {
    // There is one place for the callback, so a second question before the answer replaces the
    // first one's callback.
    NativeReceiver::I()->OnCheckAccessPhotoLibraryAction = std::move(callback);
    CurrentActivity().Call("checkAccessPhotoLibraryPermission");
}

void Native::CheckReadPhotoLibraryPermission(Action<bool> callback) {
    NativeReceiver::I()->OnCheckReadPhotoLibraryAction = std::move(callback);
    CurrentActivity().Call("checkReadPhotoLibraryPermission");
}

void Native::CheckCameraPermission(Action<bool> callback) {
    NativeReceiver::I()->OnCheckCameraPermissionAction = std::move(callback);
    CurrentActivity().Call("checkCameraPermission");
}

bool Native::CheckShouldShowAccessPhotoLibraryPermission() {
    // Unlike the permission checks above, this has its answer as soon as the Java call returns.
    return CurrentActivity().Call<bool>("checkShouldShowAccessPhotoLibraryPermission");
}

bool Native::CheckShouldShowReadPhotoLibraryPermission() {
    return CurrentActivity().Call<bool>("checkShouldShowReadPhotoLibraryPermission");
}

// The Java name has no "Show" in it, unlike the two above. It can change only together with the
// Java method.
bool Native::CheckShouldShowCameraPermission() { return CurrentActivity().Call<bool>("checkShouldCameraPermission"); }

void Native::OpenApplicationSettings() { CurrentActivity().Call("OpenSetting"); }

// ---- Photos

static std::string PicturesFolder() {
    // The folder's name is read from Android's own constant, and the path is the text of the File
    // that comes back.
    const JavaClass environment("android.os.Environment");
    return environment
        .Call<JavaObject>("getExternalStoragePublicDirectory", environment.Get<std::string>("DIRECTORY_PICTURES"))
        .Call<std::string>("toString");
}

static JavaProxy ScanCompletedListener(Action<bool, std::string> callback) {
    return {"android.media.MediaScannerConnection$OnScanCompletedListener",
            [callback](std::string_view, const JavaProxy::Arguments& arguments) {
                // Argument 0 is the path and argument 1 the address in the media store, which is
                // null when the scan failed. The callback then gets false and an empty text.
                const auto uri = arguments.Get<JavaObject>(1);
                const std::string address = uri ? uri.Call<std::string>("toString") : "";
                // The answer is handed on instead of being given inside Java's call. The lambda
                // copies the callback and the address, since it may run after the listener has
                // returned.
                PluginCallbackManager::AddCallback([=] { callback(!address.empty(), address); });
            }};
}

static void Scan(const std::string& path, Action<bool, std::string> callback) {
    using Texts = std::vector<std::string>;
    // Comes before the scan, because the listener gives its answer to PluginCallbackManager.
    PluginCallbackManager::Initialize();
    // scanFile takes matching arrays of paths and types, so a single photo makes two lists of one.
    JavaClass("android.media.MediaScannerConnection")
        .Call("scanFile", CurrentActivity().Call<JavaObject>("getApplicationContext"), Texts{path}, Texts{"image/png"},
              ScanCompletedListener(std::move(callback)));
}

void Native::SaveTexture(Picture texture, Action<bool, std::string> saveFileCallback,
                         Action<bool, std::string> createUriCallback) {
    // The time in ticks serves as the file's name, which keeps photos taken at different moments
    // apart.
    const std::string path = fmt::format("{}/{}/{}.png", PicturesFolder(), ALBUM, DateTime::Now().Ticks());
    // The path and the writer are made before the job starts, and the picture is moved into it.
    // The encoding and the writing, which take the time, happen inside the job.
    Background::I().Run([=, texture = std::move(texture), write = Files::WriterTo(path)]() -> Action<> {
        const std::error_code error = write(texture.ToPng());
        return [=] {
            // After a failed write there is no scan, so createUriCallback isn't called at all.
            // saveFileCallback is called either way, with the path even when its first value is
            // false.
            if (error) LogError("can't save " + path + ": " + error.message());
            else Scan(path, createUriCallback);
            saveFileCallback(!error, path);
        };
    });
}

bool Native::ExistsPhoto(Text imgPath) { return Files::Exists(imgPath); }

// ---- The app

static JavaClass ClassOfTheApp(const char* name) { return JavaClass(Device::I().bundleId + name); }

std::string Native::GetStartParam() {
    std::string param;
    // The text is filled once the Java call has returned. If that call throws and Protect lets the
    // method go on, the result is empty.
    Protect("GetStartParam", [&] { param = CurrentActivity().Call<std::string>("getStartStrParam"); });
    return param;
}

void Native::RequestPurchase(Text productId, Text userIdHash) {
    Protect("RequestPurchase",
            [&] { ClassOfTheApp(".InAppBillingHelper").Call("requestMarket", productId, userIdHash); });
}

void Native::goGooglePlayGamesSignIn() { NetworkNative::GoGooglePlayGamesSignIn(); }
void Native::applicationQuit() { YbSdkManager::Instance().ShowQuitGame(); }

void Native::SetUserFromAttributeData(Text channelCode, Text platformId, Text sdkToken) {
    // Sets these three fields and leaves whatever else aUserFromAttr holds as it was.
    aUserFromAttr.channelCode = channelCode;
    aUserFromAttr.platformId = platformId;
    aUserFromAttr.sdkToken = sdkToken;
}

std::string Native::GetInternalFilesDir() { return Device::I().dataPath; }
std::string Native::GetInternalCacheDir() { return Device::I().temporaryPath; }
std::string NetworkNative::getNativeVersionName() { return Device::I().appVersion; }

// ---- Achievements

template<class Result = void, class... Args>
static Result CallGames(const char* method, const Args&... args) {
    // The activity goes first in each call, ahead of the method's own arguments. A bundle id of
    // com.example.game leads to the class com.example.game.GooglePlayGamesPlugin.
    return ClassOfTheApp(".GooglePlayGamesPlugin").Call<Result>(method, CurrentActivity(), args...);
}

bool NetworkNative::IsGooglePlayServicesAvailable() { return CallGames<bool>("isGooglePlayServicesAvailable"); }
bool NetworkNative::IsGooglePlayServicesConnected() { return CallGames<bool>("isConnected"); }
void NetworkNative::GoGoolgePlayGamesConnect() { CallGames("connect"); }
void NetworkNative::GoGooglePlayGamesSignIn() { CallGames("signin"); }
void NetworkNative::GoGooglePlayGamesSignInAndShowAchievement() { CallGames("signinAndShowAchievementsList"); }
void NetworkNative::GoGooglePlayGamesSignOut() { CallGames("signout"); }
bool NetworkNative::GoGooglePlayGamesIsSignedIn() { return CallGames<bool>("isSignedIn"); }

void NetworkNative::showAchievementsList() {
    // Without a connection nothing is shown, and the caller isn't told.
    if (IsGooglePlayServicesConnected()) CallGames("showAchievementsList");
}

void NetworkNative::unlockAchievement(const std::string& achievement_key) {
    // An achievement reached without a connection isn't noted here for later, so the caller has to
    // ask again once connected. An empty key is dropped as well.
    if (IsGooglePlayServicesConnected() && !achievement_key.empty()) CallGames("unlockAchievement", achievement_key);
}

}
