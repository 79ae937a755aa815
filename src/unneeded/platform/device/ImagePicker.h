/*
 * Offers the gallery or the camera, and answers with a file path or a finished texture. All four
 * calls fill one Request, and whether it has a texture callback tells OnPicked which answer is
 * wanted.
 */
#pragma once
#include "platform/java/CachedJava.h"

namespace Engine {
class Texture;
}

namespace Zelkor::Plugins {

// Lets the player choose a picture from the gallery, or take one. The last request is answered, once.
class ImagePicker : public Engine::Behaviour {
public:
    using OnPath = Engine::Action<std::string>;
    using OnTexture = Engine::Action<std::shared_ptr<Engine::Texture>>;
    using OnFailed = Engine::Action<>;

    void Open(OnPath success, OnFailed failed) {
        Begin("open", {.mSelectCallback = success, .mFailedCallback = failed});
    }
    void OpenCamera(OnPath success, OnFailed failed) {
        Begin("openCamera", {.mSelectCallback = success, .mFailedCallback = failed});
    }

    // With no side longer than `maxSize`, where that is above 0.
    void Open(int maxSize, OnTexture success, OnFailed failed) { Begin("open", {{}, success, failed, maxSize}); }
    void OpenCamera(int maxSize, OnTexture success, OnFailed failed) {
        Begin("openCamera", {{}, success, failed, maxSize});
    }

    // Stays true while a picked picture is still being loaded, up to End.
    bool IsLoading() const { return request.has_value(); }

private:
    struct Request {
        OnPath mSelectCallback;
        OnTexture mCreateTexCallback;
        OnFailed mFailedCallback;
        // Stays -1 for the calls that want a path, as these don't get to the loader.
        int mMaxSize = -1;
    };

    void Begin(const char* method, Request newRequest);
    Engine::JavaProxy Listener(const char* interfaceName, void (ImagePicker::*onText)(const std::string&));
    void OnPicked(const std::string& path);
    void OnLoaded(const std::string& base64);
    // Empties `request` before the callback runs, so a callback that opens the picker again keeps
    // its new request. Without a request it gives an empty one.
    Request End() { return std::exchange(request, {}).value_or(Request()); }
    void OnDestroy() override;

    CachedJavaObject mImagePicker;
    std::optional<Request> request;

    REFLECT(ImagePicker, Engine::Behaviour)
};

}
