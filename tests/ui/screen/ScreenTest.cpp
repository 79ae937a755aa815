/*
 * Tests how dialogs open, close, cover each other and answer. The tests start a motion, let frames
 * pass and compare the state with a story that the callbacks write, so a callback that comes too
 * early, twice or never shows up as a different string. A dialog can name the screen it came from,
 * which opens again when the upper one closes or fails to open. Message boxes and pictures are
 * also pressed twice, to see that one answer is given.
 */
#include "core/ui/CommonUIManager.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiWorld.h"
#include "engine/ui/control/Selectable.h"
#include "ui/message/ImageDialog.h"

using namespace Orbwell;

namespace {

class ScreenTest : public UiWorld {
protected:
    // Long enough for one opening or one closing to finish; tests that need both in a row wait for
    // a multiple of it.
    static constexpr int MOTION = 20;  // frames

    struct Case {
        Action<> act;
        std::string story;
    };

    Dialog& MakeDialog(const std::string& name) {
        Dialog& dialog = Instantiate<Dialog>(scene);
        dialog.Object().name = name;
        return dialog;
    }

    Action<> Tell(std::string what) {
        // The text is copied into the action, which runs long after this call has returned, while
        // the story is reached through the fixture.
        return [=, this] { story += what + " "; };
    }

    std::string StateOf(const UI_Base& screen) { return NameOf(screen.CurrentState()); }

    // Members are initialized in this order, so the manager is in the scene before the first
    // dialog is made.
    CommonUIManager& common = scene.AddChild("common").AddComponent<CommonUIManager>();
    Dialog& dialog = MakeDialog("dialog");
    std::string story;
};

TEST_F(ScreenTest, TellsEachStepOfAnOpeningAndAClosingInItsOrder) {
    // The last callback runs while the dialog is still Opening, and the story keeps the state's
    // name from that moment.
    EXPECT_TRUE(dialog.OpenDialog(true, Tell("open"), Tell("closed"), [&] { story += StateOf(dialog) + " "; }));
    // A dialog that is already opening refuses a second opening, and the callback given with it is
    // never told.
    EXPECT_FALSE(dialog.OpenDialog(true, {}, Tell("refused")));
    EXPECT_EQ(common.EscapeUIList().size(), 1u);
    Frames(MOTION);
    EXPECT_TRUE(dialog.IsOpened());

    // This action is told between the one given to CloseDialog and the one given to OpenDialog, as
    // the story below shows.
    dialog.SetOnClosedOpenAction(Tell("then"));
    dialog.CloseDialog({}, Tell("complete"));
    EXPECT_EQ(story, "open Opening ");
    Frames(MOTION);
    EXPECT_EQ(story, "open Opening complete then closed ");
    EXPECT_TRUE(common.EscapeUIList().empty());
    EXPECT_FALSE(dialog.CachedCanvas()->IsEnabled());
}

TEST_F(ScreenTest, ClosingWhileOpeningEndsClosedAndStillTellsWhoOpened) {
    dialog.OpenDialog(true, {}, {}, Tell("opened"));
    Frames(3);
    dialog.CloseDialog();
    // Twice the usual time, because the closing is asked for when the opening is just three frames
    // old.
    Frames(2 * MOTION);
    EXPECT_EQ(StateOf(dialog), "Closed");
    EXPECT_EQ(story, "opened ");
    EXPECT_TRUE(dialog.OpenDialog());
    Frames(MOTION);
    EXPECT_TRUE(dialog.IsOpened());
}

TEST_F(ScreenTest, OneThatClosesTakesNoMoreTaps) {
    GameObject& key = AddRect(dialog.Object(), "key", {{0, 0}, {100, 100}});
    key.AddComponent<TouchArea>();
    key.AddComponent<Button>().onClick.Add(Tell("key"));
    // The tap on the open dialog counts and the one three frames into its closing doesn't, which
    // makes one "key" a round. The second round shows that a new opening takes taps again.
    for (int opening = 0; opening < 2; ++opening) {
        dialog.OpenDialog();
        Frames(MOTION);
        Tap({50, 50});
        dialog.CloseDialog();
        Frames(3);
        Tap({50, 50});
        Frames(MOTION);
    }
    EXPECT_EQ(story, "key key ");
}

TEST_F(ScreenTest, ACoveredScreenComesBackWhenTheUpperOneCloses) {
    Dialog& above = MakeDialog("above");
    dialog.OpenDialog();
    Frames(MOTION);
    dialog.AvoidDialog();
    // The upper dialog remembers whom to bring back. It does so as soon as its own closing begins,
    // before a frame has run, and then forgets the link.
    above.SetPrevUI(&dialog);
    above.OpenDialog();
    Frames(MOTION);
    EXPECT_EQ(StateOf(dialog), "Closed");
    above.CloseDialog();
    EXPECT_EQ(StateOf(dialog), "Opening");
    Frames(MOTION);
    EXPECT_TRUE(dialog.IsOpened());
    EXPECT_FALSE(above.HasPrevTargetUI());

    above.SetPrevUI(&dialog);
    above.CloseAll();  // closed already, and it opens nothing
    EXPECT_FALSE(above.HasPrevTargetUI());
}

// Breaks with its first opening, and the other way with its second.
class BrokenPage : public Dialog {
public:
    int openings = 0;

private:
    void OnOpen() override {
        // The first opening breaks inside OnOpen itself.
        if (++openings == 1) throw std::runtime_error("broken");
    }
    Routine OnOpenRequest() override {
        co_await NextFrame();
        // The second opening gets past OnOpen and breaks a frame later, inside the routine.
        if (openings == 2) throw std::runtime_error("broken");
    }
    // Closing breaks too, so a failed opening leaves two errors, and neither may keep the page
    // from ending closed.
    void OnClose() override { throw std::runtime_error("worse"); }
    REFLECT(BrokenPage, Dialog)
};

TEST_F(ScreenTest, APageThatCannotOpenGivesWayToTheOneBefore) {
    BrokenPage& page = Instantiate<BrokenPage>(scene);
    dialog.OpenDialog();
    Frames(MOTION);
    for (int i = 0; i < 2; ++i) {
        page.SetPrevUI(&dialog);
        // The callback is told although the opening fails, so that whoever waits for it isn't left
        // hanging.
        page.OpenDialog(true, {}, {}, Tell("heard"));
        dialog.AvoidDialog();
        Frames(3 * MOTION);
        EXPECT_TRUE(page.IsClosed() && dialog.IsOpened());
        EXPECT_EQ(errors.size(), 2u);
        errors.clear();
    }
    EXPECT_EQ(story, "heard heard ");
}

TEST_F(ScreenTest, AMessageBoxAnswersOnce) {
    // Escape stands for the answer that declines: "No" where there are two buttons. A box with a
    // single Yes button has nothing to decline and answers "OK".
    const struct {
        Dialog::ButtonType type;
        void (Dialog::*press)();
        const char* answer;
    } CASES[] = {
        {Dialog::ButtonType::OK, &Dialog::OnClickOk, "OK"},
        {Dialog::ButtonType::YesNo, &Dialog::OnClickYes, "Yes"},
        {Dialog::ButtonType::YesNo, &Dialog::EscapeClose, "No"},
        {Dialog::ButtonType::Yes, &Dialog::EscapeClose, "OK"},
    };
    for (const auto& [type, press, answer] : CASES) {
        story.clear();
        ASSERT_TRUE(
            dialog.Open(type, "Title", "Line\r\nLine", [&](Dialog::Result result) { story += NameOf(result); }));
        Frames(MOTION);
        (dialog.*press)();
        (dialog.*press)();
        // Both presses came without a frame between them. The answer is there before the closing
        // motion has run, and the second press added nothing.
        EXPECT_EQ(story, answer);
        Frames(MOTION);
        EXPECT_TRUE(dialog.IsClosed());
    }
}

TEST_F(ScreenTest, AnImpatientFingerAnswersAPictureOnce) {
    ImageDialog& picture = Instantiate<ImageDialog>(scene);
    picture.OnOk = Tell("ok");
    picture.Open(nullptr, ImageDialog::Type::Ok);
    Frames(MOTION);
    picture.OnClickOk();
    Frames(5);
    // Five frames into the closing the picture is partly faded. Had the second press started the
    // motion over, alpha would be higher a frame later, not lower.
    const float alpha = picture.CachedCanvasGroup()->alpha;
    picture.OnClickOk();
    Frames(1);
    EXPECT_EQ(story, "ok ");
    EXPECT_LT(picture.CachedCanvasGroup()->alpha, alpha);  // it doesn't flash up again
}

}
