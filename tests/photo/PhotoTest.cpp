/*
 * Leads a player from the partner window into the photo studio and back, and works the studio with
 * simulated fingers, taps on its keys and a phone that answers for the album and other apps. Tests
 * enter with Enter or, where the studio isn't expected to open, with Choose, and pose pomms with
 * the touch helpers. Input, Device, Phone and StandIn are shared objects, so what a test sets
 * there holds for its later steps too, and gestures need frames between their parts to be noticed.
 */
#include "Screenshot.h"
#include "core/view/LightManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/device/DeviceCamera.h"
#include "engine/device/Files.h"
#include "engine/device/Input.h"
#include "engine/draw/Model.h"
#include "model/photo/CameraApi.h"
#include "model/photo/CameraFrame.h"
#include "model/player/Badge.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/chara/list/PommSortBar.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/HubWorld.h"
#include "photo/posing/PhotoPommModel.h"
#include "photo/posing/PhotoStudioMenu.h"
#include "photo/studio/PhotoCapture.h"
#include "photo/studio/PhotoModeSelect.h"
#include "photo/studio/PhotoStudio.h"
#include "photo/studio/PhotoStudioCam.h"
#include "platform/share/ShareManager.h"
#include "standin/inbox/Presents.h"
#include "tutorial/PommFaceTutorial.h"

using namespace Orbwell;

namespace {

TEST(PictureSizeTest, TakesWhatThePlayerSeesOfThePicture) {
    using enum PhotoShape;
    // The album's number is height by width. At 2, a screen of 1080x2268 is too tall and loses
    // height, to 2160, while 1080x1920 is too wide and loses width, to 960. LandScape gives the
    // same size as Portrait, and Square takes the width both ways.
    struct {
        glm::ivec2 screen;
        PhotoShape shape;
        std::optional<float> album;
        glm::ivec2 size;
    } const cases[] = {{{1080, 2340}, Portrait, {}, {1080, 2340}},
                       {{1080, 2340}, LandScape, {}, {1080, 2340}},
                       {{1080, 2340}, Square, {}, {1080, 1080}},
                       {{1080, 2268}, Portrait, 2.f, {1080, 2160}},
                       {{1080, 1920}, LandScape, 2.f, {960, 1920}}};
    for (const auto& [screen, shape, album, size] : cases) EXPECT_EQ(PictureSizeOn(screen, shape, album), size);
}

// A player who stands in the studio, or on the way there.
class PhotoTest : public HubWorld {
protected:
    static constexpr int PLUM = 1001;

    void SetUp() override {
        MakeVeteran();
        HubWorld::SetUp();
        PommFaceTutorial::SaveCameraInstruction(true);
        Tap(Footer(), "Bar/Partner");
        ASSERT_TRUE(Await([] { return Hub().DeckOrganize()->IsOpened(); }));
        Frames(60);
    }

    // Returns once the way is chosen, without waiting for the studio, so that tests can also
    // follow what happens when it doesn't open.
    bool Choose(void (SelectPhotoModeDialog::*way)()) {
        OpenFeature(Feature::PommPhoto, {Data().UserChara.Get(PLUM)});
        // Looked up anew at each try, since the dialog may not exist yet.
        const auto dialog = [] { return Hub().OutgameDialog()->Find<SelectPhotoModeDialog>(); };
        if (!Await([&] { return dialog() && dialog()->IsOpened(); })) return false;
        ((*dialog()).*way)();
        return true;
    }
    bool Enter(void (SelectPhotoModeDialog::*way)()) {
        // Being opened isn't enough: the shield has to be clear as well before a test goes on.
        return Choose(way) && Await([] { return Studio() && Studio()->IsOpened() && !Hub().Shield()->IsFilled(); });
    }
    bool IsBackInTheWindow() {
        const auto isFree = [] { return !Hub().Shield()->IsFilled() && !Hub().IsFading(); };
        return Await(isFree) && Hub().DeckOrganize()->IsOpened() && Hub().UiCamera()->IsEnabled();
    }

    // Null while there is no studio. The helpers below dereference it, so they need a visit that
    // has begun.
    static Ref<PhotoStudio> Studio() { return World::I().Root().FindComponent<PhotoStudio>(); }
    static PhotoCapture& Photo() { return *Studio()->Object().FindComponent<PhotoCapture>(); }
    static std::vector<Ref<PhotoPommModel>> Pomms() { return World::I().Root().FindComponents<PhotoPommModel>(); }
    // The first pomm; at() throws when there is none.
    static Transform& Pomm() { return Pomms().at(0)->Object().Transform(); }
    // In pixels of the screen, so it can be compared with the places of touches.
    static Vec2 PlaceOf(const Transform& pomm) { return Studio()->PommCamera()->WorldToScreen(pomm.WorldPosition()); }

    void Step() {
        // The frame runs before BeginFrame, so that it still finds the input set before the call.
        Frames(1);
        Input::I().BeginFrame();
    }
    void Touch(Vec2 from, Vec2 to) {
        Input::I().Press(from);
        Step();
        // Four even moves with a frame after each: from 320 to 440 the finger stops at 350, 380,
        // 410 and 440. If both ends are the same, the touch is a tap.
        for (int i = 1; i <= 4; ++i) Input::I().Move(glm::mix(from, to, float(i) / 4)), Step();
        Input::I().Release();
        Step(), Step();
    }
    void Place(Vec2 place) {
        Touch(place, place);
        // Long enough for the pomm to arrive where the tap has sent it.
        Frames(150);
    }
    // Both fingers lie across from each other about the middle of the screen.
    void TwoFingers(Vec2 from, Vec2 to) {
        const Vec2 middle = Device::I().screenSize / 2.f;
        Input::I().Press(middle - from, 0);
        Input::I().Press(middle + from, 1);
        Step();
        // The vectors are half of the distance between the fingers: from {50, 0} to {190, 0} they
        // go from 100 to 380 pixels apart.
        for (int i = 1; i <= 10; ++i) {
            const Vec2 way = glm::mix(from, to, float(i) / 10);
            Input::I().Move(middle - way, 0);
            Input::I().Move(middle + way, 1);
            Step();
        }
        // The fingers leave one after the other, so there is a frame with a single finger left on
        // the screen.
        Input::I().Release(1);
        Step();
        Input::I().Release(0);
        Step(), Step();
    }
    // Those around the pomm, however large it is.
    static GameObject& PosingKey(const char* name) {
        return *Studio()->Object().Find(fmt::format("Posing/Frame/{}", name));
    }
    void ExpectKeysInReach() {
        // The keys belong to the interface, so the camera above the studio tells their place, not
        // the one that sees the pomms.
        const Rect screen{{0, 0}, {640, 1136}};
        const auto camera = Studio()->Object().FindComponentAbove<Camera>();
        for (const char* name : {"Delete", "Face", "Layer", "Move", "Turn"}) {
            const auto key = Ref(PosingKey(name));
            for (const Vec3 corner : RectOf(*key).WorldCorners())
                EXPECT_TRUE(screen.Contains(camera->WorldToScreen(corner))) << name;
        }
    }
    void Take() {
        // Nothing uses it by name, but it has to live through the tap and the frames in which the
        // picture is made.
        const Graphics graphics;
        Photo().OnTapTakePhoto();
        Frames(60);
    }
    static std::string Album() { return Phone::I().PicturesFolder() + "/布雷凡云游记/"; }
    std::vector<std::string> Saved() {
        Photo().OnTapPhotoSaveButton();
        // Has to be refused: callers go on using the studio after the picture has been saved.
        Studio()->EscapeClose();  // not while the picture is needed
        Frames(60);
        PressOk();
        return Files::List(Album());
    }
};

TEST_F(PhotoTest, FingersPoseAPomm) {
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    const Vec2 spot(320, 568);
    Studio()->OnTapResetButton();  // the first one waits for its place
    Place(spot);
    ASSERT_EQ(Pomms().size(), 1u);
    EXPECT_LT(glm::distance(PlaceOf(Pomm()), spot), 2);

    Touch(spot, spot + Vec2(120, 160));  // one that begins on it moves it
    EXPECT_LT(glm::distance(PlaceOf(Pomm()), spot + Vec2(120, 160)), 2);
    // A copy, as the transform itself is about to turn.
    const Quat upright = Pomm().rotation;
    Touch({80, 300}, {200, 300});  // another one turns it
    // The sign is dropped because a quaternion and its negative are the same rotation. Less than
    // 0.95 means a turn of more than about 36 degrees.
    EXPECT_LT(std::abs(glm::dot(upright, Pomm().rotation)), 0.95f);
    TwoFingers({50, 0}, {190, 0});
    // The fingers end 3.8 times as far apart, yet the pomm comes to about 2.4, so the scale
    // doesn't simply follow that ratio.
    EXPECT_NEAR(Pomm().scale.x, 2.4f, 0.1f);
    // A twist by a quarter turn that ends as far apart as it began. The fingers move in straight
    // lines, so halfway they are 141 pixels apart instead of 200.
    TwoFingers({100, 0}, {0.1f, 100});
    TwoFingers({50, 0}, {190, 0});
    // Compared exactly, because the second spread would lead beyond 3 and has to stop there.
    EXPECT_EQ(Pomm().scale.x, 3);
    // Takes the pomm, now as large as it gets, towards an edge, where keys placed around it would
    // leave the screen. The same is tried near another corner after the screen has been turned.
    Touch({320, 568}, {560, 300});
    ExpectKeysInReach();
    Studio()->OnChangeScreenROtate();
    Touch({560, 300}, {160, 700});
    ExpectKeysInReach();
    TakeScreenshot("photo/large");
    Studio()->OnSelectPommSetting();
    Frames(30);
    TakeScreenshot("photo/posed");
}

TEST_F(PhotoTest, NobodyLandsOutsideOfThePicture) {
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    // The pomms meet at one spot. However the studio settles that, nobody may end up beyond the
    // screen's edge.
    for (int i = 0; i < 5; ++i) {  // each onto the last one
        Studio()->CreatePomm(PLUM);
        Place({320, 568});
    }
    ASSERT_EQ(Pomms().size(), 5u);
    for (const auto& pomm : Pomms())
        EXPECT_TRUE(Rect({0, 0}, {640, 1136}).Contains(PlaceOf(pomm->Object().Transform())));
}

TEST_F(PhotoTest, ThePictureFillsAPhoneThatIsUnfolded) {
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    // The screen changes while the studio is open, and one frame has to be enough to follow. 852
    // by 1136 is the 0.75 that is expected below.
    Device::I().screenSize = {852, 1136};
    Frames(1);
    const Vec2 seen = RectOf(*World::I().Root().FindComponent<PhotoStudioCam>()->Object().Parent()).Size();
    EXPECT_NEAR(seen.x / seen.y, 0.75f, 0.01f);
}

TEST_F(PhotoTest, TheKeyThatTurnsAPommGoesWithTheOthers) {
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    const Vec2 spot(320, 500), sky(60, 900);
    Place(spot);
    Touch(spot, spot);
    const GameObject& key = PosingKey("Turn");
    const auto isSeen = [] { return PosingKey("Turn").GetComponent<Image>()->IsEnabled(); };
    // Measured while the key is shown at the pomm, so that the tap hits it.
    const Vec2 place = Studio()->Object().FindComponentAbove<Camera>()->WorldToScreen(key.Transform().WorldPosition());
    EXPECT_TRUE(isSeen());
    Touch(place, place);
    Touch(sky, sky);
    EXPECT_FALSE(isSeen());

    Touch(spot, spot);
    // This finger turns the pomm and stays down while the player leaves. The key is visible at
    // that moment and must not be so at the next visit.
    Input::I().Press(sky);
    Step();
    Input::I().Move(sky + Vec2(100, 0));
    Step();
    EXPECT_TRUE(isSeen());
    Studio()->EscapeClose();
    ASSERT_TRUE(IsBackInTheWindow());
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    EXPECT_FALSE(isSeen());
}

TEST_F(PhotoTest, ATapOnThePictureClosesWhatLiesOverItOrLeavesItAlone) {
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    const Vec2 sky(60, 850);
    Place({320, 500});
    const auto isSeen = [](const char* part) {
        const auto found = Studio()->Object().Find(part);
        // An object counts as seen only if its parents are active too, and one that isn't found
        // counts as not seen.
        return found && found->IsActiveInHierarchy();
    };
    Studio()->OnCameraFrame();
    EXPECT_FALSE(isSeen("Safe/Keys/Header"));
    Touch(sky, sky);
    EXPECT_TRUE(isSeen("Safe/Keys/Header"));
    Studio()->OnSelectPommButton();
    Frames(60);
    EXPECT_TRUE(isSeen("Safe/Panels/Pomms/Box"));
    // This tap closes the list and no more: the keys stay hidden until the next one.
    Touch(sky, sky);
    Frames(60);
    // The closed list is told by its Canvas, which is switched off, so isSeen isn't asked about
    // it.
    EXPECT_FALSE(isSeen("Safe/Keys") ||
                 Studio()->Object().Find("Safe/Panels/Pomms")->GetComponent<Canvas>()->IsEnabled());
    Touch(sky, sky);
    Studio()->OnLight();
    Frames(2);
    EXPECT_TRUE(isSeen("Safe/Panels/Shelf/Light"));
    // From here on taps hide and show the keys together with the shelf that is open, so the lamps
    // come back without being chosen again.
    Touch(sky, sky);
    EXPECT_FALSE(isSeen("Safe/Keys") || isSeen("Safe/Panels/Shelf/Light"));
    Touch(sky, sky);
    EXPECT_TRUE(isSeen("Safe/Keys") && isSeen("Safe/Panels/Shelf/Light"));
}

TEST_F(PhotoTest, TheListOfPommsStaysWhereItWasLeftUntilTheNextVisit) {
    // Tells the page on which the list opens, then leaves it one page further with the sort
    // options open. The next look has to find that page, but the options closed.
    const auto look = [this] {
        Studio()->OnSelectPommButton();
        Frames(60);
        const auto list = Studio()->Object().FindComponent<CharaPageListMyPomm>();
        const auto keys = Studio()->Object().FindComponent<PommSortBar>();
        EXPECT_FALSE(keys->Object().Find("Options")->IsActive());
        const int page = list->CurrentPage();
        list->NextPage();
        keys->OnClickSort();
        Frames(60);
        // The same button closes the list again.
        Studio()->OnSelectPommButton();
        Frames(60);
        return page;
    };
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
        EXPECT_EQ(look(), 0);
        EXPECT_EQ(look(), 1);
        Studio()->EscapeClose();
        // The old studio has to be gone before the next visit, or Enter could find it and take it
        // for the new one.
        ASSERT_TRUE(Await([] { return !Studio(); }) && IsBackInTheWindow());
    }
}

TEST_F(PhotoTest, WhoeverLeavesWhileTheListMovesFindsTheStudioAsEver) {
    // False leaves after two frames, while the list is still moving; true waits until it is open
    // and chooses somebody else before leaving. The third round shows that this choice isn't
    // carried into the next visit.
    for (const bool chooses : {false, true, false}) {
        ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
        Place({320, 500});
        ASSERT_EQ(Pomms().size(), 1u);
        EXPECT_EQ(Pomms()[0]->CharaId(), PLUM);
        Studio()->OnSelectPommButton();
        Frames(chooses ? 60 : 2);
        // Takes the first cell that isn't PLUM, as choosing the same pomm again would prove
        // nothing.
        for (const auto& cell : Studio()->Object().FindComponents<UIListCharaOrganize>())
            if (chooses && cell->Id != PLUM) {
                cell->Object().FindComponent<Button>()->Click();
                break;
            }
        Studio()->EscapeClose();
        ASSERT_TRUE(Await([] { return !Studio(); }) && IsBackInTheWindow());
    }
}

TEST_F(PhotoTest, NoLampBleachesAPomm) {
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    PhotoStudioMenu& menu = *Studio()->Object().FindComponent<PhotoStudioMenu>();
    // A reference, so it shows what each lamp has just set.
    const Light& light = *LightManager::I()->DirectionalLight();
    for (const auto lamp : {&PhotoStudioMenu::OnChangeFuorescentLight, &PhotoStudioMenu::OnChangeIncandescentLight}) {
        (menu.*lamp)();
        // The light on a surface that faces the lamp. Ambient 0.4 and a white light of 0.8 would
        // give 1.2, which passes; the brightest channel has to lie above 1 but below 1.3.
        const Color seen = light.ambient + light.color * light.intensity;
        EXPECT_LT(std::max({seen.r, seen.g, seen.b}), 1.3f);
        EXPECT_GT(std::max({seen.r, seen.g, seen.b}), 1);
    }
}

TEST_F(PhotoTest, APhotoIsSavedUprightAndToldOfWithWhoIsOnIt) {
    Net::CameraExecRequest told;
    StandIn::I().On<Net::CameraExecApi>([&](const auto& request, auto&) { told = request; });
    ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnCamera));
    Place({200, 700});
    // With the one placed before, there are three pomms of two kinds: 1001, 1004 and 1001 again.
    // The request has to name each kind once.
    for (const float x : {420.f, 200.f}) {
        Studio()->CreatePomm(x > 400 ? 1004 : PLUM);
        Place({x, 360});
    }
    Pomms()[0]->SetShadow(true);
    Pomms()[1]->SetShadow(true);
    // Two taps lead on to the frame with the id 3, which the request is to name.
    Studio()->OnCameraFrame();
    Studio()->OnCameraFrame();
    // The photo follows the turned screen: 1136x640 instead of 640x1136.
    Studio()->OnChangeScreenROtate();
    Frames(30);
    TakeScreenshot("photo/turned");
    Take();
    Take();  // not while there is one
    Data().RemainShareCount = 3;
    TakeScreenshot("photo/taken");
    Photo().OnClickShare();
    Frames(60);
    TakeScreenshot("photo/card");
    ShareManager::Instance()->ShareQQScreenShot();
    Frames(60);
    EXPECT_TRUE(PressOk());
    EXPECT_EQ(Data().RemainShareCount, 2);
    EXPECT_EQ(Badges().PresentCount, Presents::I().Count());  // with the share's own
    EXPECT_TRUE(TakeError().starts_with("the SDK answers a share"));
    ShareManager::Instance()->CloseButton();
    Frames(60);

    const auto files = Saved();
    // One file, though Take was called twice: the second call came while a photo was already
    // there.
    ASSERT_EQ(files.size(), 1u);
    const Picture photo = Picture::Decode(*Files::Read(Album() + files[0]));
    EXPECT_EQ(glm::ivec2(photo.width, photo.height), glm::ivec2(1136, 640));
    // The fourth value of the first pixel is its alpha, so the saved picture has to be opaque
    // there.
    EXPECT_EQ(photo.pixels[3], 255);
    EXPECT_EQ(fmt::format("{} {}", fmt::join(told.CharaIds, ","), told.FrameId), "1001,1004 3");

    // Other apps get this very photo, as long as there is one.
    const auto send = [this] {
        Photo().OnTapPhotoSendButton();
        Frames(60);
        // Whichever dialog asks before the photo is sent is answered with yes, and up to two
        // messages after it are confirmed. The result is the last thing the phone was asked for.
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpened()) box->OnClickYes();
        Frames(60);
        PressOk(), PressOk();
        return Phone::I().asked.back();
    };
    EXPECT_EQ(send().picture, Album() + files[0]);
    EXPECT_EQ(TakeError(), "com.zelkor.plugins.Share");

    // Puts the saved photo away and takes a new one, which has no file yet.
    Photo().TapPhotoBackButton();
    Take();
    // A mark at the end of the list. Without it, send would return the earlier share if nothing
    // new is asked for, and the failure couldn't be told from a success.
    Phone::I().asked.push_back({.topic = Phone::Topic::Login});
    const std::string data = Device::I().dataPath;
    // A plain file can't hold a folder, so once dataPath leads through it, writing below fails.
    Files::Write(data + "/file", "has nothing below it");
    Device::I().dataPath += "/file";
    EXPECT_NE(send().topic, Phone::Topic::Share);
    Device::I().dataPath = data;
    // The failed writing is intended, so the errors it leaves are dropped.
    errors.clear();
}

TEST_F(PhotoTest, LeavingGivesTheOutGameBack) {
    // The second visit shows that the first one has left nothing behind that stands in its way.
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(Enter(&SelectPhotoModeDialog::OnAlbum));
        // The studio switches the hub's camera off, and IsBackInTheWindow later checks that it is
        // on again.
        EXPECT_FALSE(Hub().UiCamera()->IsEnabled());
        Place({320, 568});
        TakeScreenshot("photo/album");
        Studio()->EscapeClose();
        ASSERT_TRUE(Await([] { return !Studio(); }));
        EXPECT_TRUE(IsBackInTheWindow());
        EXPECT_TRUE(Pomms().empty());
    }
}

TEST_F(PhotoTest, WhatCantBeHadLeadsBackToTheWindow) {
    ASSERT_TRUE(Choose(&SelectPhotoModeDialog::OnAlbum));  // and then no picture is taken
    Phone::I().choices[Phone::Topic::Picker] = Phone::NO;
    Frames(60);
    EXPECT_TRUE(IsBackInTheWindow());

    // The bundle named here doesn't exist, so the studio fails while loading. The player has to
    // get back without a message to confirm.
    StandIn::I().On<Net::CameraTopApi>([](auto&, auto& answer) { answer.AssetName = "no_such_bundle"; });
    ASSERT_TRUE(Choose(&SelectPhotoModeDialog::OnCamera));
    Frames(120);
    EXPECT_TRUE(IsBackInTheWindow());
    errors.clear();

    // Takes the place of the handler above. A refusal by the server comes with a message, which
    // has to be confirmed before the window is free.
    StandIn::I().On<Net::CameraTopApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    ASSERT_TRUE(Choose(&SelectPhotoModeDialog::OnCamera));
    Frames(120);
    EXPECT_TRUE(PressOk());
    EXPECT_TRUE(IsBackInTheWindow());

    // A phone without a camera: the way back has to be clear again after the choice, with no
    // message to confirm.
    DeviceCameras::I().all.clear();
    ASSERT_TRUE(Choose(&SelectPhotoModeDialog::OnCamera));
    Frames(60);
    EXPECT_TRUE(IsBackInTheWindow());
}

}
