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
    curtains.MoveCurtaion(Panel::Treasure, true, tell("open"), 0.2f, 0.1f);
    Frames(30);
    EXPECT_EQ(story, "gacha dropped open ");
    EXPECT_EQ(curtains.GetCurtainCurrentState(Panel::Treasure), OutGameCurtainControll::CurtainState::Open);
}

TEST_F(CurtainTest, WhoeverWaitsHearsWhetherTheCurtainGotThere) {
    auto& curtains = Instantiate<OutGameCurtainControll>(scene);
    std::string story;
    const auto move = [&](bool open) -> Routine {
        const bool isThere = bool(co_await curtains.Move(OutGameUI::Panel::Gacha, open));
        story += open ? "open:" : "close:";
        story += isThere ? "there " : "cut ";
    };
    curtains.StartRoutine(move(false));
    Frames(5);
    curtains.StartRoutine(move(true));
    Frames(40);
    EXPECT_EQ(story, "close:cut open:there ");
}

}
