#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/OutGameShield.h"

using namespace Orbwell;

namespace {

class BackKeyTest : public GameWorld {
protected:
    BackKeyTest() {
        Boot();
        Frames(60);
    }

    void PressBack() {
        Input::I().BeginFrame();
        Input::I().keys.push_back("Escape");
        Frames(1);
        Input::I().BeginFrame();
        Frames(30);
    }

    // What the player is asked, by the names of the buttons.
    Ref<Button> Answer(const std::string& name) {
        for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (dialog->IsOpen()) return dialog->Object().Find("Box/Window/" + name)->GetComponent<Button>();
        return nullptr;
    }
};

TEST_F(BackKeyTest, AsksAtTheTitleWhetherToLeaveTheGame) {
    PressBack();
    EXPECT_TRUE(Answer("Yes"));
    PressBack();  // says no
    EXPECT_FALSE(Answer("Yes"));
    EXPECT_FALSE(Device::I().isClosing);

    PressBack();
    ASSERT_TRUE(Answer("Yes"));
    Answer("Yes")->Click();
    Frames(3);  // the publisher asks once more
    EXPECT_TRUE(Device::I().isClosing);
}

TEST_F(BackKeyTest, AsksOnTheMapWhetherToGoToTheTitleAndForgetsItElsewhere) {
    TeachPlayer();  // a lesson takes the key
    const auto scenes = SceneManager::I();
    GlobalDataManager::I()->AttractionSaveData->SetGuideId(1);  // or he is asked for a guide first
    scenes->ChangeScene({SceneType::OutGame});
    PressBack();  // no question while scenes change
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_FALSE(Answer("Yes"));

    const auto enter = [&](SceneType type) {
        scenes->LoadSubScene({type});
        for (int i = 0; i < 200 && scenes->GetSubSceneType() != type; ++i) Frames(1);
        Frames(60);
    };
    Frames(150);  // out there the map comes first
    TutorialManager::I()->IsTutorialPlaying = true;
    Guard loading = OutGameShield::Hold();
    PressBack();  // nor while a lesson loads
    EXPECT_FALSE(Answer("Yes"));
    loading.GiveBack();
    PressBack();  // but while one waits for him
    EXPECT_TRUE(Answer("Yes"));
    enter(SceneType::Event);
    EXPECT_FALSE(Answer("Yes"));
    PressBack();  // nor where there is nothing to go back to
    EXPECT_FALSE(Answer("Yes"));
}

}
