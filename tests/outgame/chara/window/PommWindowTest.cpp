#include "Screenshot.h"
#include "data/cache/UserCharaData.h"
#include "model/chara/CharaChange.h"
#include "model/chara/CharaSupport.h"
#include "model/chara/CharaTop.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/chara/window/UICharaSupport.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/HubWorld.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

class PommWindowTest : public HubWorld {
protected:
    void SetUp() override {
        MakeVeteran();
        HubWorld::SetUp();
    }

    static UISetMyPomm& Window() { return *Hub().DeckOrganize(); }
    void Open() {
        Tap(Footer(), "Bar/Partner");
        ASSERT_TRUE(Await([] { return Window().IsOpened(); }));
        Frames(120);
    }
    void Choose(int charaId) {
        for (const auto& cell : Window().Object().FindComponents<UIListCharaOrganize>())
            if (cell->Id == charaId) cell->OnClick();
        Frames(60);
    }
};

TEST_F(PommWindowTest, ShowsAllPommsInPages) {
    Open();
    TakeScreenshot("pomms/window");
    Choose(1005);
    TakeScreenshot("pomms/window-chosen");
    Tap(Window(), "Root/Safe/Shelf/Sort/Sort");
    Frames(30);
    TakeScreenshot("pomms/window-sort");
    Tap(Window(), "Root/Safe/Shelf/Sort/Options/Level");
    Frames(4);
    TakeScreenshot("pomms/window-pop");
    Tap(Window(), "Root/Safe/Shelf/List/Right");
    Frames(60);
    TakeScreenshot("pomms/window-last");
    Tap(Window(), "Root/Safe/Helpers");
    TakeScreenshot("pomms/window-supports");
}

}
