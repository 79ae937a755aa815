/*
 * Checks that a routine waiting for a dialog runs on while the dialog is open, and ends once the
 * dialog is closed, destroyed or was null from the start.
 */
#include "TestWorld.h"
#include "core/time/RoutineManager.h"
#include "ui/screen/DialogBase.h"
#include "unneeded/core/time/Waits.h"

using namespace Orbwell;

namespace {

using WaitsTest = TestWorld;

Routine Await(Ref<DialogBase> dialog) { co_await WaitForDialog(dialog); }

TEST_F(WaitsTest, ADialogIsWaitedForUntilItIsClosedOrGone) {
    const Ref<DialogBase> dialog = Instantiate<DialogBase>(scene);
    const RoutineHandle waiting = RoutineManager::Start(Await(dialog));
    Frames(30);
    EXPECT_TRUE(dialog->IsOpened());
    EXPECT_TRUE(waiting.IsRunning());
    dialog->CloseDialog();
    Frames(30);
    EXPECT_FALSE(waiting.IsRunning());

    const RoutineHandle again = RoutineManager::Start(Await(dialog));
    Frames(2);
    dialog->Object().Destroy();
    // A null dialog has to end the wait as well, or the routine would hang forever.
    const RoutineHandle never = RoutineManager::Start(Await(nullptr));
    // One frame is enough for both waits to notice that their dialog is gone.
    Frames(1);
    EXPECT_FALSE(again.IsRunning());
    EXPECT_FALSE(never.IsRunning());
}

}
