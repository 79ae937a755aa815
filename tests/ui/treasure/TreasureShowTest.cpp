/*
 * Films the treasure dialog over the hub as series of screenshots: a single treasure, coins,
 * several treasures at once, and tickets. Each test fills the dialog with made-up results, opens
 * it with the UI camera and then takes pictures at even intervals. Nothing here compares the
 * pictures; the tests themselves assert only that the map could be entered.
 */
#include "Screenshot.h"
#include "core/ui/CommonUIManager.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/map/MapWorld.h"
#include "ui/treasure/DizuDadDialog.h"
#include "ui/treasure/PommShooter.h"

using namespace Orbwell;

namespace {

// What a treasure has brought is shown over the hub.
class TreasureShowTest : public MapWorld {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterMap());
        // The guard is kept in a member because it has to last for the whole test; a local one
        // would end with SetUp.
        view = OutGameView{.dim = false}.Hide();
    }

    // Makes up the answer for one opened character. A new one goes from a stack of 0 to 1, a known
    // one from 2 to 3; the score rises from 300 to 350 either way.
    static Net::OpenTreasure Opened(int charaId, bool isNew = true) {
        Net::OpenTreasure treasure{.Id = std::uint64_t(charaId),
                                   .TreasureType = Net::TreasureType::Chara,
                                   .TreasureRarity = Net::TreasureRarity::Rarity1,
                                   .Type = Net::ItemType::Chara,
                                   .Amount = 1};
        treasure.CharaId = charaId;
        treasure.IsNew = isNew;
        treasure.CurrentStackCount = isNew ? 1 : 3;
        treasure.PrevStackCount = isNew ? 0 : 2;
        treasure.PrevScore = 300;
        treasure.CurrentScore = 350;
        treasure.CurrentSkillExp = 100;
        return treasure;
    }

    // Keeps the dialog in the fixture, so that a test can fill it through the result and open it
    // later.
    DizuDadDialog& Create() {
        dialog = CommonUIManager::I()->Create<DizuDadDialog>();
        return *dialog;
    }
    static Ref<Camera> UiCamera() { return OutGameUI::I()->UiCamera(); }

    void Film(const std::string& name, int pictures, int frames) {
        for (int i = 0; i < pictures; ++i) {
            // The frames run before the picture, so picture i shows the moment (i + 1) * frames
            // after the call. For "single" the last one comes after 16 * 19 = 304 frames.
            Frames(frames);
            TakeScreenshot("treasure/" + name + std::to_string(i));
        }
    }

    Ref<DizuDadDialog> dialog;
    Guard view;
};

TEST_F(TreasureShowTest, Single) {
    Create().Setup({Opened(1002)}, {}, DizuDadDialog::DizuDadSituation::PommChanceSingle, 500, 2);
    Frames(30);
    dialog->Open({.canvasCamera = UiCamera(), .openPos = {-150, 200, 0}, .onReplayAction = [] {}});
    Film("single", 16, 19);
}

TEST_F(TreasureShowTest, Coins) {
    Create().SetupCoin(500, Net::TreasureRarity::Rarity2);
    dialog->Open({.canvasCamera = UiCamera()});
    Film("coins", 4, 15);
}


class Keeper : public Behaviour {
public:
    // The treasures are opened after the animation has been awaited, which takes a routine. Both
    // parameters are taken by value because the routine outlives the expression that starts it: a
    // reference to the list of places would dangle after the first wait.
    Routine OpenAll(Ref<DizuDadDialog> dialog, std::vector<Vec3> places) {
        co_await dialog->OpenCosmicTreasureAnime(OutGameUI::I()->UiCamera(), places, {});
        dialog->OpenMultipleTreasures(OutGameUI::I()->UiCamera(), {}, {});
    }
    REFLECT(Keeper, Behaviour)
};

TEST_F(TreasureShowTest, Many) {
    // Starts as an ordinary character and is turned into a ticket for a certain one, of a higher
    // rarity.
    Net::OpenTreasure ticket = Opened(1005);
    ticket.TreasureType = Net::TreasureType::DefinedChara;
    ticket.TreasureRarity = Net::TreasureRarity::Rarity2;
    // Three treasures to match the three places below; the last is a character that is already
    // owned.
    Create().Setup({Opened(1002), ticket, Opened(1003, false)}, {}, DizuDadDialog::DizuDadSituation::PommChanceFullOpen, 500, 2);
    auto& keeper = scene.AddChild("Keeper").AddComponent<Keeper>();
    keeper.StartRoutine(keeper.OpenAll(dialog, {{-150, 200, 0}, {0, 100, 0}, {100, 0, 0}}));
    // 42 pictures, 20 frames apart, span 840 frames, since the animation and the opening come one
    // after the other.
    Film("many", 42, 20);
}

TEST_F(TreasureShowTest, Tickets) {
    Create().SetupTicket(3, Net::TreasureRarity::Rarity3);
    dialog->Open({.canvasCamera = UiCamera()});
    Film("tickets", 3, 18);
}

}
