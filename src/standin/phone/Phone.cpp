#include "standin/phone/Phone.h"
#include "engine/device/Device.h"
#include "engine/device/DeviceCamera.h"
#include "engine/device/Files.h"
#include "engine/draw/PictureParts.h"
#include "platform/native/NativeReceiver.h"
#include "standin/phone/PhoneBox.h"

namespace Orbwell {

// Whoever may read them may also add some: the player is asked once.
constexpr std::array<std::string_view, 2> PHOTOS{"android.permission.READ_EXTERNAL_STORAGE",
                                                 "android.permission.WRITE_EXTERNAL_STORAGE"};

Phone::Phone() {
    for (const bool isFront : {false, true})
        DeviceCameras::I().all.push_back({.name = isFront ? "front" : "back",
                                          .isFront = isFront,
                                          .angle = isFront ? 0 : 90,
                                          .look = [this, isFront] { return LookThrough(isFront); }});
}

void Phone::Ask(Question question, Action<Choice> onAnswer) {
    asked.push_back(question);
    if (showsBoxes) Instantiate<PhoneBox>(World::I().Kept()).Show(question, std::move(onAnswer));
    else World::I().Post([choice = choices[question.topic], onAnswer] { onAnswer(choice); });
}

void Phone::AskPermission(const std::string& permission, Action<bool> onAnswer) {
    if (IsGranted(permission) || refusals[permission] > 1)
        return World::I().Post([=, this] { onAnswer(IsGranted(permission)); });

    const char* what = permission.ends_with("CAMERA")     ? "拍摄照片"
                       : permission.ends_with("LOCATION") ? "获取此设备的位置信息"
                                                          : "访问此设备上的照片";
    Ask({Topic::Permission, "权限请求", fmt::format("要允许游戏{}吗？", what), "允许", "拒绝"},
        [=, this](Choice choice) {
            if (choice != YES) ++refusals[permission];
            else if (std::ranges::count(PHOTOS, permission)) granted.insert(PHOTOS.begin(), PHOTOS.end());
            else granted.insert(permission);
            onAnswer(choice == YES);
        });
}

void Phone::OpenSettings() {
    Ask({Topic::Settings, "应用权限", "要允许之前拒绝的权限吗？", "允许", "返回"}, [this](Choice choice) {
        if (choice != YES) return;
        for (const auto& [permission, count] : std::exchange(refusals, {}))
            if (count > 0) granted.insert(permission);
    });
}

void Phone::OpenAddress(const std::string& address, const Action<std::string>& browser) {
    if (address.find(".example") == address.npos) return browser(address);
    const bool isMail = address.starts_with("mailto:");
    Ask({Topic::Page, isMail ? "邮件" : "浏览器",
         isMail ? "这个邮箱还没有启用，敬请期待。" : "这个网页还没有上线，敬请期待。", "回到游戏"});
}

std::string Phone::PicturesFolder() const { return Device::I().dataPath + "/phone/Pictures"; }

// ---- Cameras

void Phone::ShowToCamera(bool isFront, const Picture& upright, double seconds) {
    views[isFront] = {std::make_shared<Picture>(isFront ? upright : TurnedLeft(upright)),
                      World::I().clock.RealTime() + seconds};
}

Shared<const Picture> Phone::LookThrough(bool isFront) {
    if (World::I().clock.RealTime() >= views[isFront].end) {
        const std::string name = isFront ? "camera_front" : "camera_back";
        Picture view;
        Protect(name, [&] {
            if (const auto own = Files::Read(Device::I().dataPath + "/phone/" + name + ".png"))
                view = Picture::Decode(*own);
        });
        const auto drawn = Assets::I().Find<Sprite>(name);
        if (view.pixels.empty() && drawn) view = drawn->texture->Read();
        ShowToCamera(isFront, view);
    }
    return views[isFront].picture;
}

// ---- Messages

void Phone::Push(int action, const std::string& text) {
    PushNotificationMessage message{.action = std::to_string(action), .actionargs = text};
    World::I().Send("NativeReceiver", "OnFcmMessageReceived", WriteFields(message));
}

}
