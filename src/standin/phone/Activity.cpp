#include "engine/android/JavaObject.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "standin/phone/Gallery.h"
#include "standin/phone/Phone.h"

// The game's activity, and the classes of the phone's system that the game calls itself.
namespace Orbwell {

using Java::Call;
using Java::Vm;

struct GuardedByPermission {
    const char *permission, *check, *shouldExplain, *answer;
};

constexpr GuardedByPermission PERMISSIONS[] = {
    {"android.permission.WRITE_EXTERNAL_STORAGE", "checkAccessPhotoLibraryPermission",
     "checkShouldShowAccessPhotoLibraryPermission", "OnCheckAccessPhotoLibrary"},
    {"android.permission.READ_EXTERNAL_STORAGE", "checkReadPhotoLibraryPermission",
     "checkShouldShowReadPhotoLibraryPermission", "OnCheckReadPhotoLibrary"},
    {"android.permission.CAMERA", "checkCameraPermission", "checkShouldCameraPermission", "OnCheckCameraPermission"},
};

static void Tell(const char* message, std::string text) { World::I().Send("NativeReceiver", message, std::move(text)); }

static Java::Object Named(const char* className, std::string text) { return Vm::I().New(className, {{"text", text}}); }

static void DefineActivity(Vm& vm) {
    Java::Class& activity =
        vm.Define(ACTIVITY_CLASS)
            .Method("getStartStrParam", "()L;",  // each link is told once: the game asks again whenever it comes back
                    [](const Call&) { return std::exchange(Phone::I().startParam, {}); })
            .Method("hasNotchScreen", "()Z",
                    [](const Call&) { return Device::I().safeArea.Size().y < Device::I().screenSize.y; })
            .Method("SetFullScreen", "()V", [](const Call&) {})
            .Method("OpenGallery", "()V",
                    [](const Call&) {
                        ChoosePicture([](const std::string& path) {
                            World::I().Send("PhotoModeSelect", path.empty() ? "CancelOpenAlbum" : "GetImagePath", path);
                        });
                    })
            .Method("OpenSetting", "()V", [](const Call&) { Phone::I().OpenSettings(); })
            .Method("getSystemService", "(L;)L;",
                    [](const Call&) { return Vm::I().New("android.view.inputmethod.InputMethodManager"); })
            .Method("getApplicationContext", "()L;", [](const Call& call) { return call.self; })
            .Method("getPackageManager", "()L;",
                    [](const Call&) { return Vm::I().New("android.content.pm.PackageManager"); });
    for (const GuardedByPermission& each : PERMISSIONS) {
        activity.Method(each.check, "()V", [each](const Call&) {
            Phone::I().AskPermission(each.permission,
                                     [each](bool isGranted) { Tell(each.answer, isGranted ? "true" : "false"); });
        });
        activity.Method(each.shouldExplain, "()Z",
                        [each](const Call&) { return Phone::I().WasRefusedOnce(each.permission); });
    }
    vm.Define(PLAYER_ACTIVITY_CLASS).StaticField("currentActivity", "L;", vm.New(ACTIVITY_CLASS));
}

static void ScanFile(const Call& call) {
    const auto path = std::get<std::string>(call.Get<Java::Object>(1)->items.at(0));
    const Java::Object uri = Files::Exists(path) ? Named("android.net.Uri", "file://" + path) : nullptr;
    World::I().Post(
        [=, listener = call.Get<Java::Object>(3)] { Vm::Invoke(listener, "onScanCompleted", {path, uri}); });
}

static void DefineSystem(Vm& vm) {
    vm.Define("java.lang.Runnable");
    vm.Define("android.view.inputmethod.InputMethodManager").Method("toggleSoftInput", "(II)V", [](const Call&) {
    });  // a desk has its keys
    vm.Define("java.io.File");
    vm.Define("android.net.Uri");
    vm.Define("android.os.Environment")
        .StaticField("DIRECTORY_PICTURES", "L;", std::string("Pictures"))
        .Static("getExternalStoragePublicDirectory", "(L;)L;",
                [](const Call&) { return Named("java.io.File", Phone::I().PicturesFolder()); });
    vm.Define("android.media.MediaScannerConnection").Static("scanFile", "(L;L;L;L;)V", &ScanFile);
    vm.Define("android.media.MediaScannerConnection$OnScanCompletedListener");
    vm.Define("android.content.pm.PackageManager").Method("getApplicationInfo", "(L;I)L;", [](const Call& call) {
        if (call.Text(0) != Device::I().bundleId) throw std::runtime_error("NameNotFoundException: " + call.Text(0));
        return Named("java.lang.Object", call.Text(0));
    });
}

// Like most phones that this edition runs on, it has neither the platform's store nor its service for games.
static void DefineStore(Vm& vm) {
    const std::string app = Device::I().bundleId;
    vm.Define(app + ".InAppBillingHelper").Static("requestMarket", "(L;L;)V", [](const Call&) {
        Tell("OnCompletePurchase", "");
    });
    Java::Class& games = vm.Define(app + ".GooglePlayGamesPlugin");
    for (const char* method : {"isGooglePlayServicesAvailable", "isConnected", "isSignedIn"})
        games.Static(method, "(L;)Z", [](const Call&) { return false; });
    for (const char* method : {"connect", "signin", "signinAndShowAchievementsList", "signout"})
        games.Static(method, "(L;)V", [](const Call&) {});
}

static const Java::Classes ACTIVITY_CLASSES([](Vm& vm) {
    DefineActivity(vm);
    DefineSystem(vm);
    DefineStore(vm);
});

}
