/*
 * Checks how markers are registered, found, locked and clicked. Mark puts up a button with a
 * marker of the wanted kind, and the tests then lock it directly, through the common manager or
 * through a tutorial. Locks from these sources add up on the marker, so each source may take back
 * only its own.
 */
#include "TestWorld.h"
#include "core/ui/CommonUIManager.h"
#include "engine/template/TemplateReader.h"
#include "tutorial/TutorialManager.h"
#include "ui/marker/ButtonMarker.h"

using namespace Orbwell;

namespace {

struct RowMarker : ButtonMarker, UniqueIdMarkerInterface {
    int id = 0;
    int GetId() const override { return id; }
    REFLECT(RowMarker, ButtonMarker)
};

class MarkerTest : public TestWorld {
protected:
    template<class T = ButtonMarker>
    T& Mark(MarkerName name) {
        GameObject& object = Instantiate("Button", scene);
        // The button is set and the name given before the frame runs, so callers get a marker that
        // is ready to be found.
        T& marker = object.AddComponent<T>();
        marker.button = object.GetComponent<Button>();
        marker.ChangeMarkerName(name);
        Frames(1);
        return marker;
    }

    CommonUIManager& common = scene.AddComponent<CommonUIManager>();
};

TEST_F(MarkerTest, LocksAreCountedAndAnExceptionSuspendsThem) {
    ButtonMarker& marker = Mark(MarkerName::HeaderMenu);
    ReadTemplate(R"({"ButtonMarker": {"LockMultiplyColor": "#808080"}})", marker.Object());
    Image& image = *marker.Object().GetComponent<Image>();
    const Color color = image.color;
    // The count goes 1, 2, 1, then the exception makes the marker usable whatever the count. The
    // next lock makes 2 unseen, which shows after the reset, and two unlocks lead to 0. The one
    // too many must stay at 0: at -1, the last lock would only reach 0 and leave the marker
    // usable.
    const struct {
        void (LockableMarker::*call)();
        bool isUsable;
    } steps[] = {
        {&LockableMarker::Lock, false},   {&LockableMarker::Lock, false},
        {&LockableMarker::UnLock, false}, {&LockableMarker::ExceptionUnLock, true},
        {&LockableMarker::Lock, true},    {&LockableMarker::ResetExceptionUnLock, false},
        {&LockableMarker::UnLock, false}, {&LockableMarker::UnLock, true},
        {&LockableMarker::UnLock, true},  // one too many
        {&LockableMarker::Lock, false},
    };
    for (const auto& step : steps) {
        (marker.*step.call)();
        EXPECT_EQ(marker.CheckClickable(), step.isUsable);
        // The color must come back exactly, not nearly, once the marker is usable.
        EXPECT_EQ(image.color == color, step.isUsable);
    }
}

TEST_F(MarkerTest, AClickIsReportedOnce) {
    ButtonMarker& marker = Mark(MarkerName::HeaderMenu);
    // Two clicks before anybody asks still make one report, and asking uses it up.
    marker.button->Click();
    marker.button->Click();
    EXPECT_TRUE(marker.CheckOnClick());
    EXPECT_FALSE(marker.CheckOnClick());
}

TEST_F(MarkerTest, RowsAreToldApartByTheirId) {
    Mark<RowMarker>(MarkerName::FriendListNode).id = 3;
    RowMarker& second = Mark<RowMarker>(MarkerName::FriendListNode);
    second.id = 7;
    EXPECT_EQ(common.GetMarker(MarkerName::FriendListNode, 7), Ref(second));
    // Rows aren't found without an id, though two are registered under the name.
    EXPECT_FALSE(common.GetMarker(MarkerName::FriendListNode));
    EXPECT_EQ(common.GetMarkers(MarkerName::FriendListNode).size(), 2u);
    second.Object().Destroy();
    EXPECT_FALSE(common.CheckRegistMarker(MarkerName::FriendListNode, 7));
}

TEST_F(MarkerTest, ALockOfAllLeavesThoseAloneThatComeLater) {
    ButtonMarker& early = Mark(MarkerName::HeaderMenu);
    common.AllLock();
    ButtonMarker& late = Mark(MarkerName::HeaderFriend);
    // This lock is the marker's own. If AllUnLock went through all markers of the moment, it would
    // take this one away too.
    late.Lock();
    common.AllUnLock();
    EXPECT_FALSE(early.isLocked());
    EXPECT_TRUE(late.isLocked());
}

TEST_F(MarkerTest, TheEndOfATutorialGivesBackItsLocksOnly) {
    TutorialManager& tutorials = scene.AddComponent<TutorialManager>();
    ButtonMarker& marker = Mark(MarkerName::HeaderMenu);
    marker.Lock();  // by something else
    // Must be set before the two locks below, so that they are noted as the tutorial's. The marker
    // then holds 3 locks, the clearing takes 2, and the last UnLock removes the first.
    tutorials.IsTutorialPlaying = true;
    common.Lock(MarkerName::HeaderMenu);
    common.Lock(marker);
    tutorials.ClearCurrentTutorialLock();
    EXPECT_TRUE(marker.isLocked());
    marker.UnLock();
    EXPECT_FALSE(marker.isLocked());

    // The news wait until the player has learnt the first step.
    EXPECT_TRUE(Mark(MarkerName::MenuNewsButton).isLocked());
    tutorials.tutorialStep = 11;
    EXPECT_FALSE(Mark(MarkerName::MenuNewsButton).isLocked());
    // A name on this list locks even a marker that is put up afterwards.
    tutorials.AddLockList(MarkerName::HeaderFriend);
    EXPECT_TRUE(Mark(MarkerName::HeaderFriend).isLocked());
}

}
