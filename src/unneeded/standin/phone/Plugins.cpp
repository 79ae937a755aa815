/*
 * Defines the Java classes that the permission and picture plugins call by name. Their objects
 * keep what they know in named fields, such as the listener and whether a permission is granted.
 * Phone and the gallery decide the outcome, which goes back to the game through Vm::Invoke on the
 * stored listener.
 */
#include "engine/android/JavaVm.h"
#include "engine/device/Crypto.h"
#include "engine/device/Files.h"
#include "engine/draw/Picture.h"
#include "standin/phone/Gallery.h"
#include "standin/phone/Phone.h"
#include "unneeded/platform/java/JavaNames.h"

// The app's helper classes that ask for permissions and let the player pick a picture.
namespace Orbwell {

using namespace Zelkor::Plugins::JavaNames;
using Java::Call;
using Java::Object;
using Java::Vm;

// Gives null where no listener has been set, or after `dispose` has cleared the fields.
static Object ListenerOf(const Object& object) {
    const auto* listener = std::get_if<Object>(&object->fields["listener"]);
    return listener ? *listener : nullptr;
}

// There is one listener for each object, also for addOnFinishedListener: a second one replaces the
// first.
static void SetListener(const Call& call) { call.self->fields["listener"] = call.arguments[0]; }

// ---- Permissions

static void FinishRequest(const Object& request, bool isGranted) {
    // Set before the listener is called, since that reads isGranted from the request it gets.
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
    // The caller can set its listener only after this returns. FinishRequest therefore looks it up
    // when the answer comes, not here.
    if (!needsExplanation) Request(request);
    return request;
}

static void DefinePermissions(Vm& vm) {
    // The checkPermission of an object goes straight to asking, while the static one needs an
    // explanation if the phone was refused once. Argument 0 is the activity, so the permission's
    // name is argument 1.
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
    // It needs no methods here, as the game implements them in its JavaProxy.
    vm.Define(PERMISSION_LISTENER);
}

// ---- Pictures

static void Pick(const Call& call) {
    ChoosePicture([picker = call.self](const std::string& path) {
        if (path.empty()) Vm::Invoke(ListenerOf(picker), "onCancel");
        else Vm::Invoke(ListenerOf(picker), "onPicked", {path});
    });
}

// Takes every second, third ... pixel until it fits.
static Picture Shrunk(const Picture& picture, int maxSize) {
    // Rounded up, so that the longer side fits: 1000 pixels with a limit of 300 give step 4 and
    // 250 pixels, where step 3 would leave 334. A limit of 0 or less keeps every pixel.
    const int step = maxSize > 0 ? (std::max(picture.width, picture.height) + maxSize - 1) / maxSize : 1;
    // Rounded up as well, because the loops take pixel 0 too: a width of 10 with step 4 takes
    // pixels 0, 4 and 8.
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
    // Posted instead of called, so the listener isn't run from within `load`.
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

// Nothing refers to this by name; constructing it hands over the function that defines the
// classes.
static const Java::Classes UNNEEDED_CLASSES([](Vm& vm) {
    DefinePermissions(vm);
    DefinePicker(vm);
});

}
