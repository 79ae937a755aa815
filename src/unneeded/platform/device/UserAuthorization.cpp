/*
 * Turns a permission type into Android's name for it, has the Java side ask, and hands the yes or
 * no to the caller. The public CheckPermission calls do the common part; the two Check versions
 * differ in whether the caller may explain first. Both hear the result through
 * RequestFinishedListener. UserAuthorizationManager goes through a service built on the version
 * without an explanation.
 */
#include "unneeded/platform/device/UserAuthorization.h"
#include "platform/native/NativeReceiver.h"
#include "platform/native/PluginCallbackManager.h"
#include "unneeded/platform/java/JavaNames.h"

namespace Zelkor::Plugins {

using Engine::JavaProxy;

// None, PhotoLibrary and LocationAlways end in the empty name, which CheckPermission answers with
// true.
static std::string GetPermissionString(UserAuthType type) {
    switch (type) {
        case UserAuthType::WriteExternalStrage: return "android.permission.WRITE_EXTERNAL_STORAGE";
        case UserAuthType::ReadExternalStrage: return "android.permission.READ_EXTERNAL_STORAGE";
        case UserAuthType::Camera: return "android.permission.CAMERA";
        case UserAuthType::Location: return "android.permission.ACCESS_FINE_LOCATION";
        case UserAuthType::LocationCoarse: return "android.permission.ACCESS_COARSE_LOCATION";
        default: return "";
    }
}

void IUserAuthorization::CheckPermission(UserAuthType type, Action<bool> complete, OnExplain explain) {
    CheckPermission(GetPermissionString(type), std::move(complete), std::move(explain));
}

void IUserAuthorization::CheckPermission(const std::string& permission, Action<bool> complete, OnExplain explain) {
    // `complete` runs here before CheckPermission returns, so a caller must be ready for the
    // answer by the time it asks.
    if (permission.empty()) return complete(true);
    PluginCallbackManager::Initialize();
    Check(permission, std::move(complete), std::move(explain));
}

static JavaProxy RequestFinishedListener(Action<bool> complete) {
    const auto isGranted = CachedJavaClassObject(JavaNames::PERMISSION_REQUEST).CreateMethodCache<bool>("isGranted");
    return {JavaNames::PERMISSION_LISTENER, [=](std::string_view, const JavaProxy::Arguments& arguments) {
                // The result is read during the Java call, and only the bool goes on to the
                // callback.
                const bool granted = CachedJavaObject(arguments.Get<JavaObject>(0)).Call(isGranted);
                PluginCallbackManager::AddCallback([=] { complete(granted); });
            }};
}

// ---- Without an explanation

// The Java side may answer by the listener or by a message, and the first counts. The message tells about photos, so
// no other check may listen to it, nor take the place of one that waits for it.
void AndroidUserAuthorizationCustom::Check(const std::string& permission, Action<bool> complete, OnExplain) {
    if (!mRuntimePermissionManager) mRuntimePermissionManager = CachedJavaObject(JavaNames::PERMISSION_MANAGER);
    const auto checkPermission =
        mRuntimePermissionManager.CreateMethodCache<JavaObject, JavaObject, std::string>("checkPermission");
    const CachedJavaObject request(
        mRuntimePermissionManager.Call(checkPermission, AndroidUtility::Activity(), permission));

    // All copies of `once` share one slot, and the first call takes the action out of it. If the
    // listener says true and the message comes later, `complete` has heard true and isn't called
    // again.
    const auto once = [slot = std::make_shared<Action<bool>>(std::move(complete))](bool isGranted) {
        std::exchange(*slot, {})(isGranted);
    };
    Action<bool>& waiting = Orbwell::NativeReceiver::I()->OnCheckReadPhotoLibraryAction;
    if (permission == GetPermissionString(UserAuthType::ReadExternalStrage) && !waiting) waiting = once;
    request.Call(request.CreateMethodCache<void, JavaProxy>("setOnFinishedListener"), RequestFinishedListener(once));
}

// ---- With one

template<class Result = void, class... Args>
static Result CallManager(const char* method, const Args&... args) {
    // The Java signature is built from the argument types, so these choose the overload: the extra
    // `false` in Check leads to the checkPermission with three arguments.
    const CachedJavaClassObject manager(JavaNames::PERMISSION_MANAGER);
    return manager.Call(manager.CreateStaticMethodCache<Result, Args...>(method), args...);
}

void AndroidUserAuthorization::Check(const std::string& permission, Action<bool> complete, OnExplain explain) {
    const CachedJavaObject request(
        CallManager<JavaObject>("checkPermission", AndroidUtility::Activity(), permission, false));
    request.Call(request.CreateMethodCache<void, JavaProxy>("addOnFinishedListener"),
                 RequestFinishedListener(std::move(complete)));
    // Without a need to explain, the request is already under way and the listener brings its
    // answer.
    if (!request.Call(request.CreateMethodCache<bool>("needExplanation"))) return;

    // Both actions hold the request, which keeps it for as long as the caller takes to explain.
    // After a cancel the listener still hears, with a refusal.
    const auto goOn = [request] { CallManager("requestPermission", AndroidUtility::Activity(), request.Handle()); };
    const auto cancel = [request] { CallManager("cancelRequest", request.Handle()); };
    // With nobody to explain, the request has to go on by itself, or `complete` would wait for
    // ever.
    if (explain) explain(std::make_shared<UserAuthExplainResult>(goOn, cancel));
    else goOn();
}

void AndroidUserAuthorization::OpenSettings() {
    CallManager("openApplicationDetailsSettings", AndroidUtility::Activity());
}

// ---- For the whole run

namespace {

// Service lets World hold it, so the Java manager made at the first check is still there for the
// next.
struct PlatformUserAuth : Engine::Service, AndroidUserAuthorizationCustom {};

}

void UserAuthorizationManager::CheckPermission(UserAuthType type, Action<bool> complete, OnExplain explain) {
    Engine::World::I().Get<PlatformUserAuth>().CheckPermission(type, std::move(complete), std::move(explain));
}

void UserAuthorizationManager::OpenSettings() { Engine::World::I().Get<PlatformUserAuth>().OpenSettings(); }

}
