#include <filesystem>
#include "engine/android/JavaVm.h"
#include "engine/content/Assets.h"
#include "engine/device/Files.h"
#include "engine/draw/Texture.h"
#include "platform/java/JavaNames.h"
#include "standin/phone/Gallery.h"
#include "standin/phone/Phone.h"

// The app's helper classes, for brightness and the share sheet, and the album.
namespace Orbwell {

using namespace Zelkor::Plugins::JavaNames;
using Java::Call;
using Java::Object;
using Java::Vm;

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

// ---- The album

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

static const Java::Classes PLUGINS_CLASSES([](Vm& vm) {
    DefineBrightness(vm);
    DefineShareSheet(vm);
});

}
