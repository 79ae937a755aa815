/*
 * Puts widgets, character models and dialogs on the screen and takes pictures of them, with a few
 * checks of what a picture doesn't tell. SetUp logs in, describes two small templates and builds
 * the gallery from Gallery.json. Most tests then turn to one page, fill it and call Look, which
 * waits and takes the picture. Dialogs turns to no page and opens its windows over the gallery.
 * The types at the top add nothing to their bases; they give the templates concrete classes to
 * name and the tests something to find.
 */
#include "Screenshot.h"
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/InputField.h"
#include "model/chara/Chara.h"
#include "model/player/Item.h"
#include "outgame/treasure/TreasureRewardGetDialog.h"
#include "standin/world/Catalogue.h"
#include "ui/effect/UIFooterButton.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"
#include "ui/paging/HorizontalCoverScrollViewBase.h"
#include "ui/paging/SnapScrollView.h"
#include "ui/paging/UIPageDotList.h"
#include "ui/paging/UIPageSlider.h"
#include "ui/widget/CharaIcons.h"
#include "ui/widget/ItemIcon.h"

using namespace Orbwell;
using enum Net::ItemType;

namespace {

class GalleryRow : public UiBehaviour {
    REFLECT(GalleryRow, UiBehaviour)
};
class GalleryList : public ScrollViewBase<GalleryRow> {
    REFLECT(GalleryList, ScrollViewBase)
};
class GalleryCover : public CoverScrollItemBase {
    REFLECT(GalleryCover, CoverScrollItemBase)
};
class GalleryCovers : public HorizontalCoverScrollViewBase<GalleryCover> {
    REFLECT(GalleryCovers, HorizontalCoverScrollViewBase)
};

// Pairs of a type and the attribute that picks one item of that type, where commas part several
// numbers. Icons shows all 25, but Dialogs takes the first 12, up to SupportItem, so a new entry
// among those pushes another out of the rewards picture.
const std::pair<Net::ItemType, const char*> ITEMS[] = {{Gold, ""},
                                                       {Coin, ""},
                                                       {Ticket, ""},
                                                       {Chara, "1001"},
                                                       {Building, "4,1"},
                                                       {Treasure, "1,2,1,300"},
                                                       {RecoverableTicket, ""},
                                                       {GameEventTicket, ""},
                                                       {CharaStackCountUpItem, "1,2"},
                                                       {BubbleBoxTicket, ""},
                                                       {CameraFrame, ""},
                                                       {SupportItem, "11"},
                                                       {Deco, "1,2"},
                                                       {TreasureTicket, ""},
                                                       {EventItem, "1"},
                                                       {CharaPlusTicket, ""},
                                                       {Medal, "1"},
                                                       {GachaCoupon, "1"},
                                                       {SpecialParadeTicket, "1"},
                                                       {CharaPresentTicket, "1"},
                                                       {PaymentPoint, "1"},
                                                       {GachaDrawCountCoupon, "1"},
                                                       {GachaPassport, "1"},
                                                       {GiftBoxPassport, "1"},
                                                       {InstructionItem, "1"}};

// Its pictures are in build/screenshots/gallery. A picture or a template that is missing fails it.
class GalleryTest : public GameWorld {
protected:
    // Both templates are described before the gallery is built, so that they are known to whatever
    // the gallery instantiates. If the login fails, ASSERT_TRUE leaves SetUp and the test's body
    // is not run.
    void SetUp() override {
        ASSERT_TRUE(LogIn());
        // The empty "GalleryRow" object gives the template its component, and the child with the
        // Label is what the list test writes into.
        world.templates.Describe(
            "GalleryRow", R"({"size": [520, 90], "GalleryRow": {}, "Image": {"sprite": "card_plain", "type": "Sliced"},
            "children": [{"name": "Text", "anchor": "Fill", "size": [0, 0], "Label": {"fontSize": 30, "color": "#3a2747"}}]})");
        world.templates.Describe(
            "GalleryCover",
            R"({"size": [170, 220], "GalleryCover": {}, "Image": {"sprite": "card_sky", "type": "Sliced"},
            "children": [{"name": "Star", "size": [100, 100], "Image": {"sprite": "star_on"}}]})");
        // The path is relative, so the tests have to be started from the directory that holds
        // tests/.
        std::ifstream file("tests/ui/Gallery.json");
        world.templates.Describe("Gallery", {std::istreambuf_iterator<char>(file), {}});
        gallery = Instantiate("Gallery", scene);
    }

    // Makes a page active and returns it for filling. The name has to be that of an object in the
    // gallery, since the result of Find is used unchecked.
    GameObject& Turn(const char* page) {
        gallery->Find(page)->SetActive(true);
        return *gallery->Find(page);
    }

    // Waits about a second and a half before the picture, so that effects, scrolling and icons
    // that are still loading can come to rest. Cast takes its second picture without this, because
    // it wants movement.
    void Look(const char* name) {
        Frames(90);
        TakeScreenshot(std::string("gallery/") + name);
    }

    Ref<GameObject> gallery;
};

TEST_F(GalleryTest, Controls) {
    GameObject& page = Turn("Controls");
    page.FindComponent<InputField>()->SetText("小云");
    page.FindComponent<UIFooterButton>()->PlayCreateEffect();
    Look("controls");
}

TEST_F(GalleryTest, Shapes) {
    Turn("Shapes");
    Look("shapes");
}

TEST_F(GalleryTest, AListOfThousandsHasAFewRows) {
    const auto list = Turn("List").FindComponent<GalleryList>();
    // Rows are made for the visible part and reused, so this callback runs again with another
    // index for the same row and must set all that depends on it. The index counts from 0 and the
    // text from 1: index 2500 reads 2501.
    list->Init(5000, [](int index, GalleryRow& row) {
        row.Object().FindComponent<Label>()->text = fmt::format("第 {} 名", index + 1);
        return true;
    });
    Frames(30);
    list->SetContentPositionByIndex(2500);
    Look("list");
    // With 5000 records and rows 90 high, a row for each would be 450000 units of list. The limit
    // is loose on purpose: it fails when the pool grows with the records, not when it has a row
    // more or less.
    EXPECT_LT(list->PoolItems().size(), 20u);
}

TEST_F(GalleryTest, Pages) {
    GameObject& page = Turn("Pages");
    std::vector<Ref<GameObject>> cards;
    // Four cards from the cover template, each made 360 by 180 instead of its own 170 by 220.
    // emplace_back returns the new element, so the card is stored and resized in one step.
    for (int i = 0; i < 4; ++i) RectOf(*cards.emplace_back(Instantiate("GalleryCover", page))).sizeDelta = {360, 180};
    page.FindComponent<SnapScrollView>()->Replace(cards);
    page.FindComponent<GalleryCovers>()->ToMoveIndex(4);
    page.FindComponent<UIPageDotList>()->CreateList(5);
    page.FindComponent<UIPageDotList>()->Show(5, 1);
    page.FindComponent<UIPageSlider>()->SetSize(12);
    page.FindComponent<UIPageSlider>()->SetPosition(3, true);
    Look("pages");
}

TEST_F(GalleryTest, Icons) {
    GameObject& page = Turn("Icons");
    // Each icon gets a cell of its own on the page, with the same count of 12, so the pictures
    // differ by type and attribute alone.
    for (const auto& [type, attribute] : ITEMS) ItemIcon::Create(page.AddChild("Cell")).SetItem(type, 12, attribute);
    for (int charaId = 1001; charaId <= 1005; ++charaId) {
        auto& icon = Instantiate<UserCharaIconWidget>(page.AddChild("Cell"));
        // The last digit times 7 gives each icon another number: 7 for 1001, up to 35 for 1005.
        // SetupAsync is a routine that the icon itself runs, so it is finished during the frames
        // that Look lets pass.
        icon.StartRoutine(icon.SetupAsync(charaId, charaId % 10 * 7));
    }
    Look("icons");
}

// Each pomm that there is, with its joints, and then each in another motion of the town.
TEST_F(GalleryTest, Cast) {
    // There are 21 motions, handed out by the model's index modulo 21. The model with index 21
    // would get "IdleA" again, and with fewer models than motions the last ones are not shown.
    constexpr const char* MOTIONS[] = {
        "IdleA",    "WalkA",        "GladA",    "BadA",          "ChatA",      "ChatB",       "ShoppingA",
        "GreetA",   "ItemDeliverA", "TurnJump", "ItemReceiveB",  "OdekakeA",   "OdekakeB",    "ShoppingB",
        "TapUpset", "TapFail",      "Clear",    "DecoWant_Back", "TapSneezeA", "ParadeStart", "DecoWatching"};
    GameObject& page = Turn("Cast");
    std::vector<Ref<GameObject>> models;
    for (const Net::Chara& chara : Catalogue::Charas()) {
        // Adds the name of the character to each failure in this round, as the checks below are
        // the same for all.
        SCOPED_TRACE(chara.Name);
        // Shared, because the routine that loads the figure fills it over several frames while the
        // loop below watches it.
        const auto figure = std::make_shared<CharaFigure>();
        SceneManager::I()->StartRoutine(
            CharaFigure::Load(chara.Id, CharaManager::TownCharaAnimatorPathById(chara.Id), figure));
        // Waits for the controller but no longer than 60 frames, so a model that doesn't load
        // leads to the failed assertion below and not to an endless loop.
        for (int frame = 0; frame < 60 && !figure->charaController; ++frame) Frames(1);
        // The model gets an object of its own inside the cell, so that it can be enlarged a
        // hundredfold and moved down without changing the cell itself.
        GameObject& cell = page.AddChild("Cell").AddChild("Model");
        cell.Transform().scale = Vec3(100);
        cell.Transform().position = {0, -60, 0};
        const auto model = figure->Instantiate(cell);
        ASSERT_TRUE(model && figure->charaController);
        // These are EXPECTs, so the names of all absent joints are reported, whereas the ASSERT
        // before them ends the test: without a model there is nothing to search.
        for (const char* joint : {"Spine1Top", "ShopItemRoot", "LHand", "LHandLoc", "RHandLoc"})
            EXPECT_TRUE(FindRecursively(model, joint)) << joint;
        models.push_back(model);
    }
    Look("cast");
    for (std::size_t i = 0; i < models.size(); ++i) {
        const char* motion = MOTIONS[i % std::size(MOTIONS)];
        // Asked before playing, so that a motion the animator doesn't know fails by name instead
        // of just leaving a figure still in the picture.
        EXPECT_TRUE(models[i]->FindComponent<Animator>()->HasState(motion)) << motion;
        PlayMotion(models[i], motion);
    }
    // Fewer frames than Look takes, and no call of Look, so that the figures are caught in the
    // middle of their motions.
    Frames(40);
    TakeScreenshot("gallery/cast_moving");
}

TEST_F(GalleryTest, Dialogs) {
    TreasureRewardGetDialog::Rewards rewards;
    for (const auto& [type, attribute] : std::span(ITEMS).first(12)) {
        Net::Item item;
        // Assigns just the part of the item that icons need, through its base; the item's other
        // fields keep their defaults.
        static_cast<Net::IItemIconData&>(item) = {type, 3, attribute, "奖励"};
        rewards.Add(item);
    }
    Instantiate<TreasureRewardGetDialog>(*gallery).OpenRequest(rewards);
    Look("rewards");
    // The rewards are not closed first, so this dialog has to come up over a window that is still
    // open.
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "确认", "要领取全部奖励吗？");
    Look("question");
}

}
