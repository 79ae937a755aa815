/*
 * Checks what the shared UI shows over the scenes: message boxes, network errors, the busy
 * indicator and the choice of the screen that the back key closes. The tests drive it through
 * common and read the result from the open dialogs or the indicator's canvas. Opening and closing
 * take time, so frames must run between an action and its check; Press and OpenBox do this
 * themselves.
 */
#include "engine/http/Http.h"
#include "engine/ui/EventSystem.h"
#include "model/account/TimeTopApi.h"
#include "net/NetworkWorld.h"
#include "ui/loading/UIDataLoading.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/message/WaitForCommonDialog.h"

using namespace Orbwell;

namespace {

class CommonUITest : public NetworkWorld {
protected:
    static constexpr int MOTION = 40;  // frames until a dialog has opened or closed

    // What the player reads.
    std::vector<std::string> Texts() {
        // Goes through the dialogs in the order of the object tree, which is also the order in
        // which they lie over each other.
        std::vector<std::string> texts;
        for (const Ref<Dialog>& dialog : common.Object().FindComponents<Dialog>())
            if (dialog->IsOpen())
                for (const Ref<Label>& label : dialog->Object().FindComponents<Label>())
                    if (label->Object().name == "Body") texts.push_back(label->text);
        return texts;
    }

    void Press(const std::string& button) {
        // Clicks every usable button of that name, so one call can answer several open dialogs.
        for (const Ref<Button>& found : common.Object().FindComponents<Button>())
            if (found->Object().name == button && found->IsEnabled() && found->CanBeUsed()) found->Click();
        Frames(MOTION);
    }

    bool OpenBox(const std::string& text) {
        const bool isOpen = common.OpenDialog(Dialog::ButtonType::OK, "", text);
        Frames(MOTION);
        return isOpen;
    }
};

using Strings = std::vector<std::string>;

TEST_F(CommonUITest, MessageBoxesAreTakenInTurn) {
    EXPECT_FALSE(common.IsOpenDialog());
    for (const char* text : {"1", "2", "3"}) EXPECT_TRUE(OpenBox(text));
    EXPECT_FALSE(OpenBox("4"));
    EXPECT_EQ(Texts(), (Strings{"1", "2", "3"}));

    common.CloseDialog();  // the refused one was to be the first
    Frames(MOTION);
    // A refused call uses up a turn as well. Box 4 took the turn of the first, these two fall to
    // the second and third, which are still open, and 5 gets the first, which is closed by now.
    common.OpenDialog(Dialog::ButtonType::OK, "", "no");  // it is the second's turn
    common.OpenDialog(Dialog::ButtonType::OK, "", "no");
    EXPECT_TRUE(OpenBox("5"));
    EXPECT_EQ(Texts(), (Strings{"2", "3", "5"}));  // the latest lies above the others
}

// Notes down what happens in which order, so that the test can tell the answer from the end of the
// wait.
struct Asker : Behaviour {
    std::string story;
    Routine Ask() {
        WaitForCommonDialog question("", "really?");
        // The subscription comes before the wait, as the answer arrives while the routine is
        // suspended.
        question.DialogYesNo().SubscribeOnResult([this](Dialog::Result result) { story += NameOf(result) + " "; });
        co_await question;
        story += "closed";
    }
    REFLECT(Asker, Behaviour)
};

TEST_F(CommonUITest, AQuestionInARoutineWaitsForAFreeBoxAndForTheAnswer) {
    for (const char* text : {"1", "2", "3"}) OpenBox(text);
    Asker& asker = scene.AddComponent<Asker>();
    asker.StartRoutine(asker.Ask());
    Frames(MOTION);
    EXPECT_EQ(Texts(), (Strings{"1", "2", "3"}));

    // This closes all three boxes at once. The question then needs the further frames to find a
    // free box and open in it.
    Press("Ok");
    Frames(MOTION);
    EXPECT_EQ(Texts(), (Strings{"really?"}));
    EXPECT_EQ(asker.story, "");
    Press("No");
    EXPECT_EQ(asker.story, "No closed");
}

TEST_F(CommonUITest, NetworkErrorsAreShownOneAfterTheOther) {
    EventSystem::I().isEnabled = false;  // as while a stage is being prepared
    std::string story;
    // The callback runs long after the loop, so it holds its own copy of the text, while the story
    // is shared by reference.
    for (const std::string text : {"first", "second"})
        common.OpenNetworkErrorDialog(Dialog::ButtonType::OK, text, [&story, text](auto) { story += text + " "; });
    Frames(MOTION);
    EXPECT_EQ(Texts(), Strings{"first"});
    // The dialog switches input on again, or the player could not answer it.
    EXPECT_TRUE(EventSystem::I().isEnabled);

    Press("Ok");
    Frames(MOTION);
    EXPECT_EQ(Texts(), Strings{"second"});
    EXPECT_EQ(story, "first ");
    common.CloseNetworkErrorDialog();
    Frames(MOTION);
    EXPECT_FALSE(common.IsOpenNetworkErrorDialog());
}

TEST_F(CommonUITest, ARequestThatFailsIsSentAgainFromItsDialog) {
    int sent = 0;
    Http::I().SetServer(ADDRESS, [&](const HttpRequest&) {
        // The first try fails with status 0. The second gets 200 and the byte 0x80, which is an
        // empty map in MessagePack and enough for a response without fields.
        const bool isFirst = sent++ == 0;
        return HttpAnswer{
            .status = isFirst ? 0 : 200, .headers = {{"content-type", "application/msgpack"}}, .body = {0x80}};
    });
    bool isAnswered = false;
    Net::TimeTopApi api;
    api.onSuccess.Add([&](Net::TimeTopResponse&) { isAnswered = true; });
    network->Request(api);
    Frames(MOTION);
    EXPECT_FALSE(isAnswered);
    EXPECT_TRUE(common.IsOpenNetworkErrorDialog());

    // The test does not call Request again; the button alone causes the second sending.
    Press("Ok");
    Frames(MOTION);
    EXPECT_TRUE(isAnswered);
    EXPECT_EQ(sent, 2);
    EXPECT_FALSE(common.IsOpenNetworkErrorDialog());
}

// ---- What shows that the game is busy

TEST_F(CommonUITest, TheIndicatorIsSeenWhileAnybodyHoldsIt) {
    UISimpleLoadingControl& indicator = *common.SimpleLoading();
    const auto isSeen = [&] {
        // Gives the indicator time to appear or vanish before its canvas is looked at.
        Frames(20);
        return indicator.CachedCanvas()->IsEnabled();
    };
    EXPECT_FALSE(isSeen());
    {
        const Guard first = indicator.Show();
        // Now there are two holds, the guard's and this one. When the guard goes, one is left and
        // the indicator stays.
        indicator.AddShowCount(false);
        EXPECT_TRUE(isSeen());
    }
    EXPECT_TRUE(isSeen());
    {
        // Hiding outweighs the holds without using them up, so the indicator is back when this
        // guard ends.
        const Guard hidden = indicator.ForceHideCanvas();
        EXPECT_FALSE(isSeen());
    }
    EXPECT_TRUE(isSeen());
    indicator.SubShowCount();
    indicator.SubShowCount();  // one too many
    EXPECT_FALSE(isSeen());
    // The count stopped at 0 before. Had it gone to -1, this call would only bring it back to 0
    // and nothing would be seen.
    indicator.AddShowCount();
    EXPECT_TRUE(isSeen());
}

TEST_F(CommonUITest, ItJoinsADownloadForWhichThePlayerCanOnlyWait) {
    const auto isSeenAfter = [&](int frames) {
        Frames(frames);
        return common.SimpleLoading()->CachedCanvas()->IsEnabled();
    };
    UIDataLoading& gauge = *common.DataLoading();
    gauge.AddShowCount();
    // A download alone never brings up the indicator here, however long it lasts; the screen must
    // be covered too.
    EXPECT_FALSE(isSeenAfter(90));
    common.ShowFade(0);
    // Under the cover it still waits, and appears between 50 and 70 frames after the fade.
    EXPECT_FALSE(isSeenAfter(50));
    EXPECT_TRUE(isSeenAfter(20));
    gauge.SubShowCount();
    EXPECT_TRUE(isSeenAfter(15));
    gauge.AddShowCount();  // for the same wait
    // The gap of 15 frames was too short to end the wait. A new one would show nothing yet, as 30
    // frames are less than the delay.
    EXPECT_TRUE(isSeenAfter(30));

    common.OpenNetworkErrorDialog(Dialog::ButtonType::OK, "over the cover");
    EXPECT_FALSE(isSeenAfter(MOTION));
    common.CloseNetworkErrorDialog();
    // With the dialog gone the delay may run again, hence the 90 frames.
    EXPECT_TRUE(isSeenAfter(90));
    gauge.SubShowCount();
    EXPECT_FALSE(isSeenAfter(MOTION));
}

// ---- The back key

struct TestWindow : UI_Base {
    // Lets a test change its mind about a window that is already open.
    bool canClose = true;
    bool HasEscapeClose() const override { return canClose; }
    REFLECT(TestWindow, UI_Base)
};

TEST_F(CommonUITest, TheBackKeyClosesTheUppermostScreenThatCanBeClosed) {
    std::vector<Ref<TestWindow>> windows;
    for (int i = 0; i < 3; ++i) {
        windows.push_back(Instantiate<TestWindow>(scene));
        windows[i]->Open();
    }
    Frames(2);
    // The two upper windows now refuse to close, so the search passes over them, drops them from
    // the list and ends at the lowest.
    windows[1]->canClose = windows[2]->canClose = false;
    EXPECT_EQ(common.GetEndEscapeUI(), windows[0]);
    EXPECT_EQ(common.ResistedUICount(), 1);  // the others are forgotten

    // A window that is still opening is not offered to the back key, though it could be closed
    // later.
    windows[0]->SetState(UIState::Opening);
    EXPECT_FALSE(common.GetEndEscapeUI());
    windows[0]->SetState(UIState::Opened);
    common.CloseCurrentEscapeTargetUI();
    EXPECT_TRUE(windows[0]->IsClosed());
}

}
