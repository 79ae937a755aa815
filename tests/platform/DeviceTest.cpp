/*
 * Tries the game's device functions on a simulated phone, from permissions and saved pictures to
 * brightness, QR codes, cameras and push messages. A test first sets what the phone will answer or
 * show, then makes the call and lets frames pass. Where callbacks matter they write into one
 * record, which Heard returns and empties after five frames, so each reading covers only what came
 * since the last.
 */
#include "engine/device/DeviceCamera.h"
#include "engine/device/Files.h"
#include "engine/device/QrCode.h"
#include "engine/draw/Texture.h"
#include "platform/PhoneWorld.h"
#include "platform/device/QR.h"
#include "platform/device/ScreenBrightnessController.h"
#include "platform/native/Native.h"
#include "platform/native/PluginCallbackManager.h"

using namespace Orbwell;
using namespace Zelkor::Plugins;

namespace {

using PhoneDeviceTest = PhoneWorld;
// Four bytes for each pixel, all 255: a plain white picture, which also serves below as one
// without a QR code.
const Picture PHOTO{8, 4, std::vector<std::uint8_t>(8 * 4 * 4, 255)};

TEST_F(PhoneDeviceTest, ARequestMadeInsideAnAnswerKeepsItsCallback) {
    phone.choices[Topic::Permission] = Phone::NO;
    // The second request is made while the first callback is still running. Were the waiting
    // callback cleared only after its call, the second one would be wiped out with it.
    Native::CheckCameraPermission([this](bool isGranted) {
        Hear("first")(isGranted, Native::CheckShouldShowCameraPermission());
        phone.choices[Topic::Permission] = Phone::YES;
        Native::CheckCameraPermission(Hear("second"));
    });
    EXPECT_EQ(Heard(), "first:false:true second:true ");
    // An answer nobody is waiting for reaches no callback, since each one is used up by its first
    // answer.
    receiver.OnCheckCameraPermission("true");
    EXPECT_EQ(Heard(), "");
}

TEST_F(PhoneDeviceTest, ASavedPictureIsScannedAndOneThatCantBeSavedSaysSo) {
    const auto save = [&] {
        Native::SaveTexture(
            PHOTO, [&](bool isSaved, auto path) { Hear("file")(isSaved, Native::ExistsPhoto(path)); },
            [&](bool isScanned, auto) { Hear("address")(isScanned); });
        return Heard();
    };
    // The data path is moved below a plain file, where no folder can be made, so saving has to
    // fail. The address callback then stays silent, as there is nothing to scan.
    const std::string data = Device::I().dataPath;
    Files::Write(data + "/file", "has nothing below it");
    Device::I().dataPath += "/file";
    EXPECT_EQ(save(), "file:false:false ");
    errors.clear();
    Device::I().dataPath = data;
    EXPECT_EQ(save(), "file:true:true address:true ");
}

TEST_F(PhoneDeviceTest, OnlySitesThatExistReachTheBrowser) {
    phone.OpenAddress("https://community.orbwell.example/pomms", Hear("browser"));
    phone.OpenAddress("mailto:help", Hear("browser"));
    // The web address gets no answer at all, and the single entry in asked shows that it never
    // came to a question for the player.
    EXPECT_EQ(Heard(), "browser:mailto:help ");
    EXPECT_EQ(phone.asked.size(), 1u);
}

TEST_F(PhoneDeviceTest, CallbacksWaitInRealTimeAndOneThatFailsStopsNoOther) {
    // Game time stands still, so the delayed callback can only arrive if its delay is counted in
    // real time.
    world.clock.SetScale(0);
    PluginCallbackManager::Initialize();
    PluginCallbackManager::AddDelayCallback(Hear("late"), 0.1f);
    PluginCallbackManager::AddCallback([] { throw std::runtime_error("broken"); });
    PluginCallbackManager::AddCallback(Hear("soon"));
    // The five frames of the first Heard are too short for the delay of 0.1, and those of the
    // second complete it. soon arrives although the callback queued before it throws.
    EXPECT_EQ(Heard(), "soon ");
    EXPECT_EQ(Heard(), "late ");
    EXPECT_NE(TakeError(), "no error");
}

TEST_F(PhoneDeviceTest, SavingPowerCapsTheBrightnessButNotInTheBackground) {
    using Screen = ScreenBrightnessController;
    // The steps build on one another, so their order matters. On Android a window brightness of -1
    // leaves the choice to the system. The 0.9 set under the cap shows as 0.2 but is remembered,
    // and comes through once monitoring stops. -3 is raised to 0, and with automatic brightness
    // the cap isn't applied.
    const std::pair<Action<>, float> steps[] = {
        {[] { Screen::StartMonitoring(0.2f); }, 0.2f},
        {[&] { world.onPause(true); }, -1},
        {[&] { world.onPause(false); }, 0.2f},
        {[] { Screen::SetBrightness(0.9f); }, 0.2f},
        {[] { Screen::StopMonitoring(); }, 0.9f},
        {[] { Screen::SetBrightness(-3); }, 0},
        {[] { Screen::ResetBrightness(); }, -1},
        {[&] { phone.isAutoBrightness = true, Screen::StartMonitoring(0.2f); }, -1},
    };
    for (const auto& step : steps) {
        step.first();
        Frames(70);
        EXPECT_EQ(phone.windowBrightness, step.second) << "step " << &step - steps;
    }
}

TEST_F(PhoneDeviceTest, AQrCodeIsReadHoweverItIsTurnedAndLit) {
    const std::string text = "https://pomms.example/bf?code=噗噗123";
    const auto code = QR::Generate(text, QR::ErrorCorrectionLevel::L);
    const Picture clean = code->Read();
    // The index below counts on rows of 256 pixels. With a smaller code it would read past the
    // end, so the test stops here.
    ASSERT_EQ(clean.width, 256);
    for (const float degrees : {0, 90, 180, 270, 17}) {
        Picture photo{400, 400, {}};
        for (int y = 0; y < 400; ++y)
            for (int x = 0; x < 400; ++x) {
                // Turns each point about the middle of the photo and looks it up around the middle
                // of the code. At 0 degrees (200, 200) reads (128, 128), while (0, 0) gives -72
                // and is clamped to 0, which repeats the code's edge.
                const auto from =
                    glm::clamp(glm::ivec3(FromEuler({0, 0, degrees}) * Vec3(x - 200, y - 200, 0) + 128.f), 0, 255);
                // The light grows from left to right by up to 49 and the code adds 0 or 127. Dark
                // spots thus lie between 30 and 79 and light ones between 157 and 206, which still
                // fits a byte. Pixels are appended, so y must be the outer loop.
                photo.pixels.insert(photo.pixels.end(), 4,
                                    std::uint8_t(30 + x / 8 + clean.pixels[(from.y * 256 + from.x) * 4] / 2));
            }
        code->Set(photo);
        EXPECT_EQ(QR::Read(*code), text) << degrees;
    }
    code->Set(PHOTO);
    EXPECT_FALSE(QR::Read(*code));
}

// ---- Cameras and messages

TEST_F(PhoneDeviceTest, ACameraSeesLiveWhatThePhoneIsHeldBefore) {
    phone.ShowToCamera(false, DrawQrCode("first", 0, 128));
    CameraTexture seen(*DeviceCameras::I().Find(false));
    // The texture has no size until a frame has brought the first picture.
    EXPECT_EQ(seen.Width(), 0);
    Frames(1);
    EXPECT_EQ(QR::Read(seen), "first");

    // A paused texture keeps its last picture, even when the phone is held before something else.
    seen.isPlaying = false;
    phone.ShowToCamera(false, DrawQrCode("second", 0, 128));
    Frames(1);
    EXPECT_EQ(QR::Read(seen), "first");
    seen.isPlaying = true;
    Frames(1);
    EXPECT_EQ(QR::Read(seen), "second");

    // This picture is shown for 0.5 only, and the 40 frames below outlast it.
    phone.ShowToCamera(false, DrawQrCode("third", 0, 128), 0.5);
    Frames(1);
    EXPECT_EQ(QR::Read(seen), "third");
    Frames(40);
    EXPECT_NE(QR::Read(seen), "third");
    EXPECT_EQ(TakeError(), "there is no Sprite camera_back");  // what it sees else
}

TEST_F(PhoneDeviceTest, ThePictureStandsUprightWhenItIsTurnedByTheCamerasAngle) {
    Picture view{3, 2, std::vector<std::uint8_t>(3 * 2 * 4)};
    // Numbers the pixels 0 to 5 in red alone, so that each can be followed to its new place.
    for (int i = 0; i < 6; ++i) view.pixels[i * 4] = std::uint8_t(i);
    const auto reds = [&](bool isFront) {
        phone.ShowToCamera(isFront, view);
        const Picture seen = *DeviceCameras::I().Find(isFront)->look();
        std::string text = fmt::format("{}x{}:", seen.width, seen.height);
        for (std::size_t i = 0; i < seen.pixels.size(); i += 4) text += std::to_string(seen.pixels[i]);
        return text;
    };
    EXPECT_EQ(reds(true), "3x2:012345");
    // The rows read 30, 41, 52 from the bottom up: the left column of the view, 0 and 3, has
    // become the lowest row, and the right one, 2 and 5, the highest.
    EXPECT_EQ(reds(false), "2x3:304152");  // from the lower left: its right side is up
    EXPECT_EQ(DeviceCameras::I().Find(false)->angle, 90);
}

TEST_F(PhoneDeviceTest, APushMessageWaitsForTheScreenThatShowsIt) {
    Frames(1);
    phone.Push(1004);
    phone.Push(1, "活动开始啦");
    Frames(2);
    // Despite its name the call takes a message out, the oldest first, so none is left after two
    // calls.
    EXPECT_EQ(manager.EnqueuePushNotificationMessage()->action, "1004");
    EXPECT_EQ(manager.EnqueuePushNotificationMessage()->actionargs, "活动开始啦");
    EXPECT_FALSE(manager.IsExistMessage());
}

}
