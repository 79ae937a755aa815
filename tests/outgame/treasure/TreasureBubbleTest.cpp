/*
 * Checks the three forms in which a treasure bubble is shown: a slot that tells the time left, a
 * model with or without a pomm inside, and flat pictures among the things of the map. SetUp enters
 * the map, whose scene the model and the pictures are put into. Both of those load over several
 * frames, so their children are looked at only once isLoaded is set. The slot is fed from a table
 * of times and kinds.
 */
#include "Screenshot.h"
#include "core/ui/CommonUIManager.h"
#include "engine/draw/Renderer.h"
#include "model/treasure/UserTreasure.h"
#include "outgame/map/MapWorld.h"
#include "outgame/treasure/TreasureBubble3D.h"
#include "outgame/treasure/TreasureBubbleItem.h"
#include "ui/widget/TreasureBubble2D.h"

using namespace Orbwell;
using Kind = Net::TreasureType;

namespace {

class TreasureBubbleTest : public MapWorld {
protected:
    // If the map cannot be entered, the failed ASSERT keeps the body of the test from running.
    void SetUp() override { ASSERT_TRUE(EnterMap()); }

    // A text under an inactive parent counts as empty, so an empty string in the table below also
    // stands for a part that is hidden.
    static std::string TextAt(const TreasureBubbleItem& item, const char* path) {
        const auto object = item.Object().Find(path);
        return object->Parent()->IsActive() ? object->GetComponent<Label>()->text : "";
    }
};

TEST_F(TreasureBubbleTest, ASlotTellsWhatTimeItsBubbleHas) {
    struct Case {
        double seconds;
        Kind type;
        const char *below, *last;  // the text that is there while much is left, and that for the last minutes
        bool isWarning;            // it asks to be opened
    };
    // Times are rounded down: 2 * 3600 + 301 seconds are 125 minutes and a second and read as 125
    // minutes, while 3 * 3600 + 61 already read as 3 hours. The halves in 12.5 and 45.5 leave room
    // for the moment that passes before the text is read.
    const Case cases[] = {
        {26 * 3600, Kind::Chara, "<color=#193DA5>1天</color>", "", false},
        {3 * 3600 + 61, Kind::Chara, "<color=#193DA5>3时</color>", "", false},
        {2 * 3600 + 301, Kind::Chara, "<color=#193DA5>125分</color>", "", false},
        {12.5 * 60, Kind::Chara, "<color=#FF3E55>12分</color>", "", true},
        {9.5 * 60, Kind::Chara, "", "<color=#F46600>剩9分</color>", true},
        {4.5 * 60, Kind::Ticket, "", "<color=#FF3E55>剩4分</color>", false},
        {4.5 * 60, Kind::Coin, "<color=#FF3E55>4分</color>", "", false},
        {45.5, Kind::DefinedChara, "", "<color=#FF3E55>45秒</color>", true},
        {-5, Kind::Chara, "<color=#555555>已结束</color>", "", false},
        {4000 * 86400., Kind::Chara, "", "", false},
    };
    // One slot serves all cases, so whatever a case leaves behind would show up in the next.
    auto& item = Instantiate<TreasureBubbleItem>(CommonUIManager::I()->Object());
    for (const Case& each : cases) {
        const auto bubble = std::make_shared<Net::UserTreasure>();
        // A number of its own for each case, from 1 to 10. Set returns true for a bubble that is
        // new to the slot and false when the same one is given again.
        bubble->Id = std::uint64_t(&each - cases) + 1;
        bubble->Type = each.type;
        bubble->Rarity = Net::TreasureRarity::Rarity1;
        bubble->ExpireDate = All().Time.CurrentTime() + TimeSpan::FromSeconds(each.seconds);
        EXPECT_TRUE(item.Set(bubble, 1));
        EXPECT_EQ(TextAt(item, "Full/Time/Text"), each.below) << each.seconds;
        EXPECT_EQ(TextAt(item, "Full/Last/Text"), each.last) << each.seconds;
        EXPECT_EQ(item.Object().Find("Full/Hour")->IsActive() || item.Object().Find("Full/Minutes")->IsActive(),
                  each.isWarning)
            << each.seconds;
        EXPECT_FALSE(item.Set(bubble, 1));
    }
    // Without a bubble the slot is empty and shows the number it was given.
    EXPECT_FALSE(item.Set(nullptr, 7));
    EXPECT_TRUE(item.IsEmpty());
    EXPECT_EQ(TextAt(item, "Empty/Number"), "7");
}

TEST_F(TreasureBubbleTest, AModelHasItsPommInside) {
    EXPECT_EQ(TreasureBubble3D::GetBaseResourcePath(Kind::DefinedChara, Net::TreasureRarity::Rarity2),
              "treasurebubble/treasurebubble3d_definedchara_2.ab");
    // Both kinds are given the same pomm, 1005, so it is the kind that decides whether one is put
    // inside.
    const auto hasPomm = [this](Kind type) {
        const TreasureBubble3D& bubble =
            TreasureBubble3D::CreateTreasureBubble(type, Net::TreasureRarity::Rarity2, 1005, {}, scene);
        EXPECT_TRUE(Within(5, [&] { return bubble.isLoaded; }));
        return !bubble.Object().Find("Pomm")->Children().empty();
    };
    EXPECT_TRUE(hasPomm(Kind::DefinedChara));
    EXPECT_FALSE(hasPomm(Kind::Chara));
}

TEST_F(TreasureBubbleTest, BubblesStandAmongTheThingsOfTheWorld) {
    const auto picturesOf = [this](Kind kind, int charaId) {
        const auto& bubble =
            TreasureBubble2DSprite::CreateTreasureBubbleSprite(kind, Net::TreasureRarity::Rarity1, charaId, {}, scene);
        EXPECT_TRUE(Within(5, [&] { return bubble.isLoaded; }));
        // Counts only renderers that have a picture, as one may be there without. The coin gets a
        // pomm's number as well and still has one picture fewer.
        return std::ranges::count_if(bubble.Object().FindComponents<SpriteRenderer>(),
                                     [](const Ref<SpriteRenderer>& shown) { return bool(shown->sprite); });
    };
    EXPECT_EQ(picturesOf(Kind::DefinedChara, 1005), 2);
    EXPECT_EQ(picturesOf(Kind::Coin, 1005), 1);
}

}
