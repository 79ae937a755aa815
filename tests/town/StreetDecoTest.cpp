/*
 * Works the row of decorations on the street: placing, moving, storing and improving them, and the
 * pomms that sit on them. It follows the same pattern as the buildings, with Play running the
 * routines that need the server and Standing listing what each slot shows. The pictures are taken
 * after LookAt has moved the player and let the view settle. One test goes through real input to
 * check what a finger hits.
 */
#include "Screenshot.h"
#include "data/cache/UserBuildingData.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics3D.h"
#include "model/town/DecoLevel.h"
#include "standin/world/Catalogue.h"
#include "town/StreetWorld.h"
#include "town/pomm/TownCharaModel.h"
#include "town/street/StreetPlayer.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/deco/StreetDecoManager.h"
#include "town/street/deco/StreetDecoModel.h"

using namespace Orbwell;

namespace {

// Three places: a fountain in the second one, and two wishing trees in stock.
class StreetDecoTest : public StreetWorld {
protected:
    void Enter() {
        StreetWorld::Enter();
        ASSERT_EQ(Row().AllObjects().size(), 3u);
    }
    static StreetDecoManager& Row() { return *StreetManager::I()->Deco(); }

    // The decoration of each slot, 0 for a plot.
    static std::vector<int> Standing() {
        std::vector<int> ids;
        for (int slot = 1; slot <= 3; ++slot) {
            const auto deco = Ref<StreetDeco>::From(Row().GetObjectByPosition(slot));
            ids.push_back(deco ? deco->Param().DecoId : 0);
            // While decorations are being moved the records lag behind the screen, so they are
            // compared only outside a move.
            if (deco && !Row().IsMove()) EXPECT_EQ(deco->Param().Location, slot);
        }
        return ids;
    }
    void LookAt(float x) {
        StreetManager::I()->Player()->MoveTo(x, true);
        Frames(30);
    }
    using Ids = std::vector<int>;
};

TEST_F(StreetDecoTest, DecorationsArePlacedMovedAndPutAway) {
    Enter();
    EXPECT_EQ(Standing(), (Ids{0, 1, 0}));
    // Places run to the left, at -3 * (slot + 1): slot 1 lies at -6 and slot 2 at -9.
    EXPECT_EQ(Row().GetObjectByPosition(2)->Object().Transform().WorldPosition().x, -9);
    LookAt(-9);
    TakeScreenshot("street_decos");

    const auto house = StreetManager::I()->Building()->GetObjectByPosition(1);
    Row().MoveStart(*Row().GetObjectByPosition(2));
    // The houses give up their colliders while a decoration is moved, and saving has to hand them
    // back.
    EXPECT_FALSE(house->IsColliderEnabled());
    Row().Change(*Row().GetObjectByPosition(3), true);
    Row().Change(*Row().GetObjectByPosition(1), true);
    EXPECT_EQ(Standing(), (Ids{1, 0, 0}));
    Play(Row().MoveSave());
    EXPECT_EQ(Standing(), (Ids{1, 0, 0}));
    EXPECT_TRUE(house->IsColliderEnabled());

    Play(Row().Pick(2, Row().GetObjectByPosition(2)));
    EXPECT_EQ(Standing(), (Ids{1, 2, 0}));
    LookAt(-9);
    TakeScreenshot("street_decos_changed");
    Play(Row().ToStock(Row().GetObjectByPosition(1)));
    EXPECT_EQ(Standing(), (Ids{0, 2, 0}));
}

TEST_F(StreetDecoTest, EachKindCarriesItsPomms) {
    auto decos = Catalogue::Decos();
    for (Net::UserDeco& deco : decos) {
        deco.Id = std::uint64_t(deco.DecoId);
        // The id of each kind also serves as its record id and its slot, so that no two of them
        // compete for a place.
        deco.Location = std::int16_t(deco.DecoId);
    }
    All().Data.UserDeco.Save(decos);
    // The street has three places by default. Without a higher limit there would be no room for
    // the whole catalogue.
    StandIn::I().Also<Net::StreetTopApi>(
        [&](const auto&, auto& response) { response.DecoMaxCount = int(decos.size()); });
    // The fixture's own Enter insists on three places and would fail here.
    StreetWorld::Enter();
    EXPECT_EQ(Row().GetDecos().size(), decos.size());
    for (const auto& deco : Row().GetDecos()) EXPECT_TRUE(deco->DecoModel().GetPomm(0)->model) << deco->Param().Name;
    for (const int middle : {4, 6}) {
        LookAt(-3.f * float(middle + 1));
        TakeScreenshot(fmt::format("street_decos_{}", middle));
    }
}

TEST_F(StreetDecoTest, AFingerOnWhoSitsOnItMeansTheDecoration) {
    Enter();
    LookAt(-9);
    Ref<StreetSlotObject> asked;
    Row().onSelect.Add([&](Ref<StreetSlotObject> deco) { asked = deco; });
    // The finger goes to the joint of the seated pomm, not to the decoration, yet the decoration
    // has to be reported.
    const auto guest = Row().GetDecoById(1)->DecoModel().GetPomm(0)->model->BaseJoint();
    Input::I().Press(Vec2(Street()->Camera()->Main()->WorldToScreen(guest->Transform().WorldPosition())));
    Frames(2);
    Input::I().Release();
    Frames(2);
    EXPECT_EQ(asked, Row().GetObjectByPosition(2));
}

// The game that it offers comes first: until then only that can be tapped.
TEST_F(StreetDecoTest, ASecondTreeMakesTheFirstOneBetter) {
    Enter();
    Play(Row().Pick(2, Row().GetObjectByPosition(1)));
    const auto tree = Row().GetDecoById(2);
    EXPECT_FALSE(tree->DecoModel().BoxCollider()->IsEnabled());
    ASSERT_TRUE(tree->CanGradeUp());
    // Improving replaces the model. The Ref to the old one turns false when that is destroyed,
    // which shows that it was not left behind.
    const Ref<StreetDecoModel> before = tree->DecoModel();
    Play(tree->GradeUp());
    EXPECT_EQ(tree->Param().Now->Level, 2);
    EXPECT_FALSE(before);
    EXPECT_TRUE(tree->DecoModel().GetPomm(0)->model);
    // The change must end at full size.
    EXPECT_EQ(tree->Object().Transform().scale, Vec3(1));
    // The stock held two trees. One was placed and the other used up, so there is none left for a
    // further step.
    EXPECT_FALSE(tree->CanGradeUp());
    LookAt(-6);
    TakeScreenshot("street_deco_better");
}

}
