/*
 * Plays short lessons in a small world and checks how they end: after their last step, by force,
 * by a click or by giving up. The fixture adds the marker registry and the tutorial manager to the
 * scene; tests then put up markers, start a script and count frames, 60 to a second. The last test
 * needs no world: it goes through the scripts of the content folder and compares their keys and
 * enumeration words with the fields of the instructions.
 */
#include <fstream>
#include <nlohmann/json.hpp>
#include "TestFolder.h"
#include "TestWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/device/Input.h"
#include "tutorial/LessonOf.h"
#include "tutorial/TutorialManager.h"
#include "ui/marker/ButtonMarker.h"

using namespace Orbwell;

namespace {

class LessonTest : public TestWorld {
protected:
    // Declared first, so that it is in place before the managers are made.
    TestFolder folder;  // not what somebody has played here
    CommonUIManager& common = scene.AddComponent<CommonUIManager>();
    TutorialManager& tutorials = scene.AddComponent<TutorialManager>();
};

TEST_F(LessonTest, PlaysStepAfterStepAndThenTellsWhoeverWaits) {
    bool isOver = false;
    // The entry without a type and the one with the number 1 take no time: the lesson ends between
    // frames 55 and 65, although the second entry speaks of 5 seconds.
    tutorials.StartInstruction(LessonOf(R"({"type": "WaitSeconds", "time": 1}, {"time": 5}, {"type": 1})"),
                               [&] { isOver = true; });
    Frames(55);
    EXPECT_TRUE(tutorials.IsTutorialPlaying);
    Frames(10);
    EXPECT_FALSE(tutorials.IsTutorialPlaying);
    EXPECT_TRUE(isOver);
    // This number is refused while reading, before anything is played.
    EXPECT_THROW(LessonOf(R"({"type": 174})"), std::invalid_argument);
}

TEST_F(LessonTest, AForcedEndGivesAllBackAndTellsThatItIsAbandoned) {
    ButtonMarker& marker = Instantiate("Button", scene).AddComponent<ButtonMarker>();
    marker.ChangeMarkerName(MarkerName::HeaderMenu);
    const auto wait = LessonOf(R"({"type": "WaitSeconds", "time": 9})");
    bool isHeld = true;
    Ask<> over([&](auto reply) { tutorials.StartInstruction(wait, reply); });
    // The guard and the lock come after the start, so they belong to the running lesson, and its
    // forced end has to undo both.
    tutorials.Hold("shield", Guard([&] { isHeld = false; }));
    common.Lock(marker);
    tutorials.isLockingLaunchPad = true;
    Frames(2);
    EXPECT_TRUE(marker.isLocked());
    EXPECT_FALSE(over.await_ready());

    tutorials.ForceFinishInstruction();
    EXPECT_FALSE(tutorials.IsTutorialPlaying);
    EXPECT_FALSE(marker.isLocked());
    EXPECT_FALSE(isHeld);
    EXPECT_FALSE(tutorials.isLockingLaunchPad);
    // Whoever waits isn't left hanging: the answer is there without another frame, and can be told
    // from a normal end.
    ASSERT_TRUE(over.await_ready());
    EXPECT_EQ(over.await_resume().outcome, Outcome::Abandoned);
}

TEST_F(LessonTest, NoStepFollowsOneThatEndsItByForce) {
    ButtonMarker& unreachable = Instantiate("Button", scene).AddComponent<ButtonMarker>();
    unreachable.ChangeMarkerName(MarkerName::HeaderMenu);
    // Since this button can't be used, the wait gives up by itself between 7 and 9 seconds. That
    // ends the whole lesson, so the second step must not set its flag.
    unreachable.button->isInteractable = false;
    tutorials.StartInstruction(LessonOf(R"({"type": "WaitClickMarkers", "MarkersName": "HeaderMenu"},
                                         {"type": "SetFreeClearFrinedQuest", "SetValue": true})"));
    Frames(7 * 60);
    EXPECT_TRUE(tutorials.IsTutorialPlaying);
    Frames(2 * 60);
    EXPECT_FALSE(tutorials.IsTutorialPlaying);
    EXPECT_FALSE(tutorials.IsFreeClearFriendQuest);
}

// Nothing is to be received, whatever the lesson does about that.
TEST_F(LessonTest, NobodyIsHeldByATapThatHasLostItsSense) {
    scene.AddComponent<GlobalDataManager>();
    Instantiate("Button", scene).AddComponent<ButtonMarker>().ChangeMarkerName(MarkerName::HeaderMenu);
    tutorials.StartInstruction(LessonOf(R"({"type": "WaitExceptionClickMarker", "MarkerName": "HeaderMenu",
                                          "ExceptionType": "MissionNoneClear", "DealExceptionType": "None"})"));
    Frames(3);
    EXPECT_FALSE(tutorials.IsTutorialPlaying);
}

// What the lesson waits for never comes.
TEST_F(LessonTest, WhoeverHasTappedInVainForLongIsLetGo) {
    tutorials.StartInstruction(
        LessonOf(R"({"type": "AllLockUI"}, {"type": "WaitRegistMarker", "MarkerName": "HeaderMenu"})"));
    // Each round is one tap and 60 frames. The lesson still runs at the start of rounds 0 to 15
    // and must be over at round 16, after 16 taps and 960 frames.
    for (int seconds = 0; seconds < 17; ++seconds) {
        EXPECT_EQ(tutorials.IsTutorialPlaying, seconds < 16) << seconds;
        Input::I().Press({10, 10});
        Frames(1);
        Input::I().BeginFrame();
        Input::I().Release();
        Frames(59);
    }
    // Letting the player go is reported as an error, because the script itself is at fault.
    EXPECT_EQ(TakeError(), "A lesson has locked the player in");
}

TEST_F(LessonTest, OnlyTheMarkerThatIsWaitedForCanBeTapped) {
    ButtonMarker& wanted = Instantiate("Button", scene).AddComponent<ButtonMarker>();
    ButtonMarker& other = Instantiate("Button", scene).AddComponent<ButtonMarker>();
    wanted.ChangeMarkerName(MarkerName::FooterStart);
    other.ChangeMarkerName(MarkerName::HeaderMenu);
    tutorials.StartInstruction(
        LessonOf(R"({"type": "AllLockUI"}, {"type": "WaitClickMarker", "MarkerName": "FooterStart"})"));
    Frames(2);
    EXPECT_TRUE(wanted.CheckClickable());
    EXPECT_FALSE(other.CheckClickable());

    GameObject& pattern = scene.AddChild("Late");  // a screen that opens meanwhile
    // Inactive until the marker has its name, so that the marker appears together with its screen
    // and must be locked from that moment.
    pattern.SetActive(false);
    ButtonMarker& late = Instantiate("Button", pattern).AddComponent<ButtonMarker>();
    late.ChangeMarkerName(MarkerName::HeaderFriend);
    pattern.SetActive(true);
    EXPECT_FALSE(late.CheckClickable());
    wanted.button->Click();
    Frames(2);
    EXPECT_FALSE(tutorials.IsTutorialPlaying);
    EXPECT_TRUE(other.CheckClickable());
}

// The game takes a word that it doesn't know for another one, and leaves out what it isn't asked for.
void ExpectKnown(const std::string& place, const nlohmann::json& told, const Fields& fields) {
    for (const auto& [key, value] : told.items()) {
        const auto field = std::ranges::find(fields.all, key, &Field::name);
        if (field == fields.all.end()) ADD_FAILURE() << place << " knows no " << key;
        else if (field->type->kind == FieldKind::Enumeration && value.is_string())
            EXPECT_TRUE(field->type->names().ValueOf(value.get<std::string>())) << place << ": " << value;
    }
}

TEST(Scripts, SayOnlyWhatInstructionsKnow) {
    int count = 0;
    // The path is relative, so the test must run from the folder that holds content; if it isn't
    // found, the iterator throws.
    for (const auto& file : std::filesystem::recursive_directory_iterator("content/bundles")) {
        if (!file.path().string().ends_with(".Instructions.json")) continue;
        ++count;
        std::ifstream text(file.path());
        const auto script = nlohmann::json::parse(text);
        for (const auto& told : script.at("instructions")) {
            const std::string type = told.at("type");
            OneOf<TutorialInstruction> instruction;
            ReadFields(told.dump(), instruction);
            // An entry that is read as NoneInstruction is passed over with all its keys.
            const bool isThere = instruction->Class().name != "NoneInstruction";
            if (isThere) ExpectKnown(file.path().filename().string() + ", " + type, told, Field(instruction).Parts());
        }
    }
    // Without this, a folder that holds no scripts would pass.
    EXPECT_GT(count, 0);
}

}
