#pragma once
#include "core/Game.h"
#include "engine/reflect/FieldText.h"

namespace Orbwell {

struct PushNotificationMessage {
    std::string title, body, badge, sound, key;
    std::string action;  // a number that tells what the notice does
    std::string actionargs;
    FIELDS(title, body, badge, sound, key, action, actionargs)
};

// Where the Java side's answers arrive, as messages to the object "NativeReceiver". A request leaves its callback in a
// slot, in place of any that still waits there.
class NativeReceiver : public Singleton<NativeReceiver> {
public:
    static constexpr const char* PREFS_KEY_GAME_SERVICE_LOGIN_SUCCESS = "PREFS_KEY_GAME_SERVICE_LOGIN_SUCCESS";

    struct JsonHelper {
        // Throws for what is no array of such records.
        template<class T>
        static std::vector<T> ListFromJson(std::string_view json) {
            std::vector<T> list;
            ReadFields(json, list);
            return list;
        }
    };

    Action<std::string> OnPushTokenReceived;
    Event<const PushNotificationMessage&> OnFcmReceive;
    Action<bool, std::string> OnRestoredPurchaseAction;

    // Each of these is answered once.
    Action<bool, std::string> OnCompletePurchaseAction, OnSavePhotoLibraryAction;
    Action<bool> OnCheckAccessPhotoLibraryAction, OnCheckReadPhotoLibraryAction, OnCheckCameraPermissionAction;
    Action<bool> OnSaveTextureAction;

    // ---- Messages: the Java side knows their names

    void setGCMRegistrationId(std::string RegistrationId);
    void OnFcmMessageReceived(std::string jsonStr);
    void OnRestoredPurchase(std::string apiResponse);
    void OnCompletePurchase(std::string apiResponce) {
        Take(OnCompletePurchaseAction)(!apiResponce.empty(), apiResponce);
    }
    void OnSavePhotoLibrary(std::string imagePath) { Take(OnSavePhotoLibraryAction)(!imagePath.empty(), imagePath); }
    void OnCheckAccessPhotoLibrary(std::string success) { Take(OnCheckAccessPhotoLibraryAction)(success == "true"); }
    void OnCheckReadPhotoLibrary(std::string success) { Take(OnCheckReadPhotoLibraryAction)(success == "true"); }
    void OnCheckCameraPermission(std::string success) { Take(OnCheckCameraPermissionAction)(success == "true"); }
    void OnSaveTexture(std::string success) { Take(OnSaveTextureAction)(success == "true"); }

private:
    // Before the call, so that a request made inside it keeps its own callback.
    template<class Slot>
    static Slot Take(Slot& slot) {
        return std::exchange(slot, {});
    }

    REFLECT(NativeReceiver, Behaviour)
    METHODS(setGCMRegistrationId, OnFcmMessageReceived, OnRestoredPurchase, OnCompletePurchase, OnSavePhotoLibrary,
            OnCheckAccessPhotoLibrary, OnCheckReadPhotoLibrary, OnCheckCameraPermission, OnSaveTexture)
};

}
