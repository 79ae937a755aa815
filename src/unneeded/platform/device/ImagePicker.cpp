/*
 * Hands a request to the Java picker and takes its answer to OnPicked. That ends the request with
 * the path, or has the Java loader read the picture first, which OnLoaded then turns into a
 * texture. A cancel or a picture that can't be decoded ends in the failure callback.
 */
#include "unneeded/platform/device/ImagePicker.h"
#include "engine/device/Crypto.h"
#include "engine/draw/Texture.h"
#include "platform/native/PluginCallbackManager.h"
#include "unneeded/platform/java/JavaNames.h"

namespace Zelkor::Plugins {

using namespace Engine;

void ImagePicker::Begin(const char* method, Request newRequest) {
    // The picker is made at the first request and kept, so its listener is set only once.
    if (!mImagePicker) {
        mImagePicker = CachedJavaObject(JavaNames::IMAGE_PICKER);
        mImagePicker.Handle().Call("setImagePickerListener",
                                   Listener(JavaNames::IMAGE_PICKER_LISTENER, &ImagePicker::OnPicked));
    }
    PluginCallbackManager::Initialize();
    request = std::move(newRequest);
    mImagePicker.Call(mImagePicker.CreateMethodCache<void, JavaObject>(method), AndroidUtility::Activity());
}

// Each answer is a text, or a cancel. Java keeps its listeners longer than the picker lives.
JavaProxy ImagePicker::Listener(const char* interfaceName, void (ImagePicker::*onText)(const std::string&)) {
    return {interfaceName, [answer = Action<const std::string&>(this, onText)](std::string_view method,
                                                                               const JavaProxy::Arguments& arguments) {
                // A cancel brings no argument to read. It becomes the empty text, which OnPicked
                // takes as a failure.
                const std::string text = method == "onCancel" ? "" : arguments.Get<std::string>(0);
                PluginCallbackManager::AddCallback([=] { answer(text); });
            }};
}

void ImagePicker::OnPicked(const std::string& path) {
    if (path.empty()) End().mFailedCallback();
    else if (!request || !request->mCreateTexCallback) End().mSelectCallback(path);
    else
        Engine::JavaClass(JavaNames::BITMAP_LOADER)
            .Call("load", AndroidUtility::Activity(), path, request->mMaxSize,
                  Listener(JavaNames::BITMAP_LOADER_LISTENER, &ImagePicker::OnLoaded));
}

void ImagePicker::OnLoaded(const std::string& base64) {
    const auto texture = std::make_shared<Texture>();
    try {
        // `value` throws where the text isn't Base64, so that ends in the failure callback too.
        texture->Set(Picture::Decode(FromBase64(base64).value()));
    } catch (const std::exception&) {
        return End().mFailedCallback();
    }
    End().mCreateTexCallback(texture);
}

void ImagePicker::OnDestroy() {
    if (mImagePicker) mImagePicker.Handle().Call("dispose");
}

}
