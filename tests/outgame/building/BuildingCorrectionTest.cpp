/*
 * Checks that the window listing building bonuses fits its height to its rows, and that a row
 * picks a smaller font for longer text. Build fills the caches with one bonus per building, Open
 * shows the window and returns what it measured, and Close puts it away before the next Open. Both
 * tests use widgets made from their templates, so the expected numbers depend on the layout there.
 */
#include "data/cache/BuildingCorrectionData.h"
#include "data/cache/UserBuildingData.h"
#include "engine/ui/Label.h"
#include "model/town/BuildingLevel.h"
#include "outgame/building/UIBuildingCorrection.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;

namespace {

class BuildingCorrectionTest : public WidgetWorld {
protected:
    // Each building grants another bonus.
    void Build(int count) {
        // Only the player's buildings are emptied. Without this, Build(3) after Build(6) would
        // still list six rows.
        data.Data.UserBuilding.Clear();
        for (std::int16_t type = 1; type <= count; ++type) {
            Net::BuildingCorrection kind;
            kind.Id = type;
            kind.Description = "+{0}";
            kind.RoundValue = 1;
            data.Data.BuildingCorrection.Save(std::make_shared<Net::BuildingCorrection>(kind));
            const auto level = std::make_shared<Net::BuildingLevel>();
            // The loop counter serves as building id, bonus type and parameter alike. Only type 1
            // has a prefix, which lets the test find it on a line of its own.
            level->Corrections.Add({.Type = type, .PrefixDescription = type == 1 ? "first" : "", .Params = {type}});
            Net::UserBuilding building;
            building.BuildingId = type;
            building.Now = level;
            data.Data.UserBuilding.Save(std::make_shared<Net::UserBuilding>(building));
        }
    }

    // The heights of the window and of its rows.
    std::vector<float> Open() {
        EXPECT_TRUE(dialog.OpenDialog());
        Frames(30);
        // The window's height comes first and the rows follow, so n rows give n + 1 numbers.
        std::vector<float> heights = {FieldsOf(dialog).Get("correctionRoot").As<Ref<RectTransform>>()->Size().y};
        for (const auto& row : dialog.Object().FindComponents<UIBuildingCorrectionListItem>())
            heights.push_back(row->Rectangle().AnchoredPosition().y);
        return heights;
    }
    void Close() {
        dialog.OnCloseButton();
        Frames(30);
    }

    UIBuildingCorrection& dialog = Instantiate<UIBuildingCorrection>(commonUI.Object());
};

TEST_F(BuildingCorrectionTest, TheWindowFitsItsRows) {
    // Nothing has been built yet, so the height stands alone.
    EXPECT_EQ(Open(), std::vector<float>{210});
    Close();
    Build(6);
    EXPECT_EQ(Open().size(), 7u);
    Close();
    Build(3);
    // Three rows stand 70 apart and are centred on 0. Rows left over from the earlier six would
    // lengthen this list.
    EXPECT_EQ(Open(), (std::vector<float>{290, 70, 0, -70}));
    const auto text = dialog.Object().FindComponent<UIBuildingCorrectionListItem>()->Object().FindComponent<Label>();
    EXPECT_TRUE(text->text.starts_with("first\n+"));
}

TEST_F(BuildingCorrectionTest, LongTextsGetSmallerUntilTheyCantBeRead) {
    auto& row = Instantiate<UIBuildingCorrectionListItem>(scene);
    const auto label = row.Object().FindComponent<Label>();
    std::vector<int> sizes;
    for (const int length : {5, 50, 500}) {
        row.SetDescription(std::string(std::size_t(length), 'm'));
        sizes.push_back(label->fontSize);
    }
    // Five letters keep the full size of 22, fifty fall below it, and five hundred stop at the
    // lower limit of 10.
    EXPECT_EQ(sizes.front(), 22);
    EXPECT_LT(sizes[1], 22);
    EXPECT_EQ(sizes.back(), 10);
}

}
