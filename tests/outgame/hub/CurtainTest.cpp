/*
 * Checks what callers of the curtains are told when a second move begins before the first has
 * ended, by gathering the words of their callbacks in one string in the order they run.
 */
#include "TestWorld.h"
#include "engine/ui/Canvas.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"

using namespace Orbwell;

namespace {

using CurtainTest = TestWorld;

TEST_F(CurtainTest, ALaterMoveTakesThePlaceOfTheOneBefore) {
    using Panel = OutGameUI::Panel;
    auto& curtains = Instantiate<OutGameCurtainControll>(scene);
    std::string story;
    const auto tell = [&](const std::string& what) { return [&story, what] { story += what + " "; }; };
    curtains.MoveCurtaion(Panel::Treasure, false, tell("closed"), 0.5f, 0, false, tell("dropped"));
    curtains.MoveCurtaion(Panel::Gacha, false, tell("gacha"), 0);
    Frames(5);
    EXPECT_EQ(story, "gacha ");
    // Treasure is still closing after 5 frames, so this move cuts it off: its last callback says
    // dropped, and closed is never said. Gacha is another panel and has not disturbed it.
    curtains.MoveCurtaion(Panel::Treasure, true, tell("open"), 0.2f, 0.1f);
    Frames(30);
    EXPECT_EQ(story, "gacha dropped open ");
    EXPECT_EQ(curtains.GetCurtainCurrentState(Panel::Treasure), OutGameCurtainControll::CurtainState::Open);
}

Routine Move(OutGameCurtainControll& curtains, bool open, Action<bool> tell) {
    const auto end = co_await curtains.Move(OutGameUI::Panel::Gacha, open);
    tell(bool(end));
}

TEST_F(CurtainTest, WhoeverWaitsHearsWhetherTheCurtainGotThere) {
    auto& curtains = Instantiate<OutGameCurtainControll>(scene);
    std::string story;
    curtains.StartRoutine(Move(curtains, false, [&](bool isThere) { story += isThere ? "closed " : "cut "; }));
    Frames(5);
    // The first Move is still awaited here. It has to end with false as it is replaced, so cut is
    // told before open.
    curtains.StartRoutine(Move(curtains, true, [&](bool isThere) { story += isThere ? "open " : "cut "; }));
    Frames(40);
    EXPECT_EQ(story, "cut open ");
}

}
