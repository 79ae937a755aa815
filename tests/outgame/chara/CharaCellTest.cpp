/*
 * Tests the cell that shows a pomm in a list: which logos and figures it shows, and how the logos
 * switch the cameras that draw the signs. The fixture builds two sign renderers with a camera
 * each, and AddCell builds cells by hand instead of from a template. Cells and renderers are never
 * connected here, so the tests watch only the cameras to see whether a sign is in use.
 */
#include "data/cache/RequestCharaQuestData.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;

namespace {

class CharaCellTest : public WidgetWorld {
protected:
    // Each object stays inactive until its fields are set, so whatever the renderer does on waking
    // finds its sign and its camera. The order of the loop fixes the indices: cameras[0] is for
    // Odekake, cameras[1] for Bgm.
    CharaCellTest() {
        for (const CharaStateSign sign : {CharaStateSign::Odekake, CharaStateSign::Bgm}) {
            GameObject& object = scene.AddChild("sign");
            object.SetActive(false);
            auto& renderer = object.AddComponent<CharaStateRenderer>();
            cameras.push_back(object.AddChild("eye").AddComponent<Camera>());
            FieldsOf(renderer).Get("sign").As<CharaStateSign>() = sign;
            FieldsOf(renderer).Get("rendererCamera").As<Ref<Camera>>() = cameras.back();
            object.SetActive(true);
        }
    }

    // Wires the cell's fields by name, again while the object is inactive. The children for logos
    // and roots bear the names of their fields, which is what IsSeen looks for.
    UIListCharaOrganize& AddCell() {
        GameObject& object = scene.AddChild("cell");
        object.SetActive(false);
        auto& cell = object.AddComponent<UIListCharaOrganize>();
        const auto fields = FieldsOf(cell);
        fields.Get("charaImage").As<Ref<Image>>() = object.AddChild("face").AddComponent<Image>();
        fields.Get("levelText").As<Ref<Label>>() = object.AddChild("level").AddComponent<Label>();
        for (const char* logo : {"odekakeLogo", "bgmLogo"})
            fields.Get(logo).As<Ref<RawImage>>() = object.AddChild(logo).AddComponent<RawImage>();
        for (const char* root : {"levelRootObject", "stackCountRootObject", "scoreRootObject"})
            fields.Get(root).As<Ref<GameObject>>() = object.AddChild(root);
        object.SetActive(true);
        return cell;
    }
    // Asks for the part's own flag, whatever its parents are. The part has to exist, since the
    // result of Find is used unchecked.
    static bool IsSeen(const UIListCharaOrganize& cell, const char* part) {
        return cell.Object().Find(part)->IsActive();
    }

    std::vector<Ref<Camera>> cameras;  // of the signs for outings and for music
};

TEST_F(CharaCellTest, SignsAreDrawnOnlyWhileACellShowsThem) {
    const auto chara = std::make_shared<Net::UserChara>();
    chara->CharaId = 3;
    chara->InGameBgmId = 1;
    const auto quest = std::make_shared<Net::RequestCharaQuest>();
    quest->CharaId = 3;
    // The quest has to be in the cache before the cells are set up, as it is what marks pomm 3 as
    // being out.
    data.Data.UserRequestCharaQuest.Save(quest);

    auto& first = AddCell();
    auto& second = AddCell();
    EXPECT_FALSE(cameras[0]->IsEnabled());
    // Setting the same pomm twice must count as one use. Were it counted twice, hiding the logo
    // once would leave a use behind, and the camera would stay on after both cells are done.
    for (int i = 0; i < 2; ++i) first.SetCharaParam(chara);
    second.SetCharaParam(chara);
    EXPECT_TRUE(IsSeen(first, "odekakeLogo"));
    first.SetMyPommEnable(true);
    EXPECT_FALSE(IsSeen(first, "odekakeLogo"));
    EXPECT_TRUE(IsSeen(first, "bgmLogo"));
    // The second cell still shows the outing sign, so its camera runs on although the first cell
    // has hidden its own.
    EXPECT_TRUE(cameras[0]->IsEnabled());
    second.Object().SetActive(false);
    EXPECT_FALSE(cameras[0]->IsEnabled());
    EXPECT_TRUE(cameras[1]->IsEnabled());
    first.Object().Destroy();
    // The check comes a frame after Destroy, to give the removal time to happen.
    Frames(1);
    EXPECT_FALSE(cameras[1]->IsEnabled());
}

TEST_F(CharaCellTest, ShowsTheFigureThatTheListIsSortedBy) {
    auto& cell = AddCell();
    // Names each figure that is visible, so a match also proves that the other two are hidden.
    const auto shown = [&](CharaSortType type) {
        cell.UpdateSortOption(type);
        return std::string(IsSeen(cell, "levelRootObject") ? "level " : "") +
               (IsSeen(cell, "stackCountRootObject") ? "stack " : "") +
               (IsSeen(cell, "scoreRootObject") ? "score " : "");
    };
    EXPECT_EQ(shown(CharaSortType::RARITY), "level ");
    EXPECT_EQ(shown(CharaSortType::SAMEPOMM), "stack ");
    EXPECT_EQ(shown(CharaSortType::SCORE), "score ");
    EXPECT_EQ(shown(CharaSortType::SKILL_LEVEL), "score ");  // has none
}

}
