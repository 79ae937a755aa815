#include <filesystem>
#include "engine/android/JavaVm.h"
#include "engine/content/Assets.h"
#include "engine/device/Crypto.h"
#include "engine/device/Files.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Texture.h"
#include "platform/java/JavaNames.h"
#include "standin/phone/Gallery.h"
#include "standin/phone/Phone.h"

// The app's helper classes: brightness, the share sheet, permissions and the picker for pictures.
namespace Orbwell {

using namespace Zelkor::Plugins::JavaNames;
using Java::Call;
using Java::Object;
using Java::Vm;

static Object ListenerOf(const Object& object) {
    const auto* listener = std::get_if<Object>(&object->fields["listener"]);
    return listener ? *listener : nullptr;
}

static void SetListener(const Call& call) { call.self->fields["listener"] = call.arguments[0]; }

static void DefineBrightness(Vm& vm) {
    vm.Define(SCREEN_BRIGHTNESS)
        .Constructor("(L;)V")
        .Method("getSystemBrightness", "()F", [](const Call&) { return Phone::I().systemBrightness; })
        .Method("getBrightness", "()F", [](const Call&) { return Phone::I().windowBrightness; })
        .Method("setBrightness", "(F)V", [](const Call& call) { Phone::I().windowBrightness = call.Get<float>(0); })
        .Method("isAutoMode", "()Z", [](const Call&) { return Phone::I().isAutoBrightness; });
}

static void DefineShareSheet(Vm& vm) {
    Java::Class& sheet = vm.Define(SHARE).Constructor().Method("share", "(L;L;L;L;)V", [](const Call& call) {
        std::string picture = call.Text(3);
        if (picture.starts_with("file://")) picture.erase(0, std::strlen("file://"));
        Phone::I().Ask({Phone::Topic::Share, "分享", call.Text(1) + call.Text(2), "分享", "取消", picture});
    });
    // These choose among other apps, of which there are none.
    for (const char* method : {"setTag", "setTwitterFormat", "addExcludePackage", "removeExcludePackage"})
        sheet.Method(method, "(L;)V", [](const Call&) {});
}

// ---- Permissions

static void FinishRequest(const Object& request, bool isGranted) {
    request->fields["granted"] = isGranted;
    Vm::Invoke(ListenerOf(request), "onFinished", {request});
}

static void Request(const Object& request) {
    Phone::I().AskPermission(std::get<std::string>(request->fields["name"]),
                             [request](bool isGranted) { FinishRequest(request, isGranted); });
}

// One that needs an explanation waits until the game goes on with it.
static Object CheckPermission(const std::string& name, bool needsExplanation) {
    const Object request =
        Vm::I().New(PERMISSION_REQUEST, {{"name", name}, {"granted", false}, {"explain", needsExplanation}});
    if (!needsExplanation) Request(request);
    return request;
}

static void DefinePermissions(Vm& vm) {
    vm.Define(PERMISSION_MANAGER)
        .Constructor()
        .Method("checkPermission", "(L;L;)L;", [](const Call& call) { return CheckPermission(call.Text(1), false); })
        .Static("checkPermission", "(L;L;Z)L;",
                [](const Call& call) { return CheckPermission(call.Text(1), Phone::I().WasRefusedOnce(call.Text(1))); })
        .Static("requestPermission", "(L;L;)V", [](const Call& call) { Request(call.Get<Object>(1)); })
        .Static("cancelRequest", "(L;)V", [](const Call& call) { FinishRequest(call.Get<Object>(0), false); })
        .Static("openApplicationDetailsSettings", "(L;)V", [](const Call&) { Phone::I().OpenSettings(); });
    vm.Define(PERMISSION_REQUEST)
        .Method("isGranted", "()Z", [](const Call& call) { return call.self->fields["granted"]; })
        .Method("needExplanation", "()Z", [](const Call& call) { return call.self->fields["explain"]; })
        .Method("setOnFinishedListener", "(L;)V", &SetListener)
        .Method("addOnFinishedListener", "(L;)V", &SetListener);
    vm.Define(PERMISSION_LISTENER);
}

// ---- Pictures

// Those of the apps, too, which have folders of their own. Two lie there from the start, so that there is something to
// choose.
static std::vector<std::string> PicturesInAlbum() {
    const std::string folder = Phone::I().PicturesFolder() + "/";
    if (Files::List(folder).empty())
        for (const char* name : {"album_upright", "album_wide"})
            if (const auto drawn = Assets::I().Find<Sprite>(name))
                Files::Write(fmt::format("{}0_{}.png", folder, name), drawn->texture->Read().ToPng());
    std::vector<std::string> paths;
    std::error_code error;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, error))
        if (entry.is_regular_file(error)) paths.push_back(entry.path());
    std::ranges::sort(paths);
    return paths;
}

// The newest first.
static void Offer(std::vector<std::string> paths, Action<std::string> onChosen) {
    const std::string path = paths.empty() ? "" : paths.back();
    if (!paths.empty()) paths.pop_back();
    const auto answer = [=](Phone::Choice choice) {
        if (choice == Phone::YES || paths.empty()) onChosen(choice == Phone::YES ? path : "");
        else Offer(paths, onChosen);
    };
    Phone::I().Ask({Phone::Topic::Picker, "选择照片", path.empty() ? "相册里没有照片。" : "", "确定",
                    paths.empty() ? "取消" : "下一张", path},
                   answer);
}

void ChoosePicture(Action<std::string> onChosen) { Offer(PicturesInAlbum(), std::move(onChosen)); }

static void Pick(const Call& call) {
    ChoosePicture([picker = call.self](const std::string& path) {
        if (path.empty()) Vm::Invoke(ListenerOf(picker), "onCancel");
        else Vm::Invoke(ListenerOf(picker), "onPicked", {path});
    });
}

// Takes every second, third ... pixel until it fits.
static Picture Shrunk(const Picture& picture, int maxSize) {
    const int step = maxSize > 0 ? (std::max(picture.width, picture.height) + maxSize - 1) / maxSize : 1;
    Picture small{(picture.width + step - 1) / step, (picture.height + step - 1) / step, {}};
    for (int y = 0; y < picture.height; y += step)
        for (int x = 0; x < picture.width; x += step)
            std::copy_n(&picture.pixels[std::size_t(y * picture.width + x) * 4], 4, std::back_inserter(small.pixels));
    return small;
}

static void LoadBitmap(const Call& call) {
    std::string text;
    try {
        text = Base64(Shrunk(Picture::Decode(Files::Read(call.Text(1)).value()), call.Get<int>(2)).ToPng());
    } catch (const std::exception&) {
        // An empty answer says so.
    }
    World::I().Post([text, listener = call.Get<Object>(3)] { Vm::Invoke(listener, "onFinished", {text}); });
}

static void DefinePicker(Vm& vm) {
    vm.Define(IMAGE_PICKER)
        .Constructor()
        .Method("setImagePickerListener", "(L;)V", &SetListener)
        .Method("open", "(L;)V", &Pick)
        .Method("openCamera", "(L;)V", &Pick)
        .Method("dispose", "()V", [](const Call& call) { call.self->fields.clear(); });
    vm.Define(BITMAP_LOADER).Static("load", "(L;L;IL;)V", &LoadBitmap);
    vm.Define(IMAGE_PICKER_LISTENER);
    vm.Define(BITMAP_LOADER_LISTENER);
}

static const Java::Classes PLUGINS_CLASSES([](Vm& vm) {
    DefineBrightness(vm);
    DefineShareSheet(vm);
    DefinePermissions(vm);
    DefinePicker(vm);
});

}
