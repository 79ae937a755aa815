/*
 * Checks permissions and the image picker against a simulated phone that answers as the test has
 * chosen. Callbacks write their label and values into a record, and Heard gives that record and
 * starts a new one. The record shows which callbacks came, in which order and how often.
 */
#include "engine/device/Files.h"
#include "engine/draw/Texture.h"
#include "platform/PhoneWorld.h"
#include "platform/native/Native.h"
#include "unneeded/platform/device/ImagePicker.h"
#include "unneeded/platform/device/UserAuthorization.h"
#include "unneeded/platform/java/JavaNames.h"

using namespace Orbwell;
using namespace Zelkor::Plugins;

namespace {

using PluginsTest = PhoneWorld;

TEST_F(PluginsTest, ACheckOfTheCameraNeitherTakesNorDropsTheAnswerAboutPhotos) {
    // This request is still open during the two checks below, and its answer must reach its own
    // callback.
    Native::CheckReadPhotoLibraryPermission(Hear("photos"));
    phone.choices[Topic::Permission] = Phone::NO;
    UserAuthorizationManager::CheckPermission(UserAuthType::Camera, Hear("camera"));
    UserAuthorizationManager::CheckPermission(UserAuthType::PhotoLibrary, Hear("nothing to ask"));
    // The photo library is answered at once without asking; the camera's no must not be taken for
    // the answer about photos, which comes last.
    EXPECT_EQ(Heard(), "nothing to ask:true camera:false photos:true ");

    UserAuthorizationManager::CheckPermission(UserAuthType::ReadExternalStrage, Hear("both ways"));
    receiver.OnCheckReadPhotoLibrary("true");
    // The answer is heard once, though it could arrive in two ways.
    EXPECT_EQ(Heard(), "both ways:true ");
    EXPECT_EQ(TakeError(), JavaNames::PERMISSION_MANAGER);
}

TEST_F(PluginsTest, AnExplainedPermissionCompletesHoweverItEnds) {
    AndroidUserAuthorization authorization;
    const auto check = [&](OnExplain explain) {
        authorization.CheckPermission(UserAuthType::Camera, Hear(""), explain);
        return Heard();
    };
    phone.choices[Topic::Permission] = Phone::NO;
    // With no function to explain, the phone is asked directly.
    EXPECT_EQ(check({}), ":false ");
    phone.choices[Topic::Permission] = Phone::YES;
    // The first of the two calls decides: cancelling gives false though the phone would say yes,
    // and the request after it changes nothing.
    EXPECT_EQ(check([](auto result) { result->Cancel(), result->Request(); }), ":false ");
    EXPECT_EQ(check([](auto result) { result->Request(), result->Cancel(); }), ":true ");
}

TEST_F(PluginsTest, ThePickerAnswersItsLastRequestOnceAndNothingWhenItIsGone) {
    const Picture photo{8, 4, std::vector<std::uint8_t>(8 * 4 * 4, 255)};
    auto& picker = scene.AddChild("picker").AddComponent<ImagePicker>();
    const auto open = [&] {
        // The 4 limits the longer side, so the photo of 8 by 4 comes out as 4 by 2.
        picker.Open(4, [&](auto texture) { Hear("size")(texture->Width(), texture->Height()); }, Hear("failed"));
    };
    Files::Write(phone.PicturesFolder() + "/a.png", photo.ToPng());
    // Is replaced by the next request before it is answered, so neither of its callbacks may be
    // heard.
    picker.Open(Hear("replaced"), Hear("replaced"));
    open();
    EXPECT_EQ(Heard(), "size:4:2 ");
    EXPECT_EQ(TakeError(), JavaNames::IMAGE_PICKER);

    // Has the name of a picture but can't be decoded, which must end in the failure callback.
    Files::Write(phone.PicturesFolder() + "/b.png", "no picture");
    open();
    EXPECT_EQ(Heard(), "failed ");
    open();
    // The answer is still on its way when the picker goes, and then neither callback may run.
    picker.Object().Destroy();
    EXPECT_EQ(Heard(), "");
}

}
