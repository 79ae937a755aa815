/*
 * Tests the item icon and the treasure bubble: which pictures and amounts they show, and what
 * happens when a picture arrives late. Shown turns the icon into a string of sprite names, widths
 * and the amount, after giving loads some frames to end. The same icon is set again and again, so
 * whatever an earlier item leaves behind would turn up in the next string.
 */
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/treasure/UserTreasure.h"
#include "ui/widget/ItemIcon.h"
#include "ui/widget/TreasureBubble2D.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;
using Net::ItemType;

namespace {

class ItemIconTest : public WidgetWorld {
protected:
    // The pictures that are seen, with their widths, and the amount.
    std::string Shown() {
        // Loads need frames to finish, so looking also moves time on. Tests that ask about the
        // moment itself read the label or the counter directly.
        Frames(8);
        std::string text;
        for (const Ref<Image>& image : icon.Object().FindComponents<Image>())
            if (image->IsEnabled())
                text +=
                    fmt::format("{}:{:.0f} ", image->sprite ? image->sprite->name : "?", image->Rectangle().Size().x);
        const auto number = icon.Object().FindComponent<Label>();
        return text + (number->IsEnabled() ? number->text : "");
    }

    ItemIcon& icon = ItemIcon::Create(commonUI.Object());
};

TEST_F(ItemIconTest, ShowsThePictureOfEachType) {
    // An amount isn't shown for every type: RecoverableTicket hides its 2. The medium picture
    // begins at a size of exactly 256, not at 255.9. For "5,2" the second number names the
    // picture, padded to 0002. In a treasure's "0,3,1,3" the third number ends the bubble's name
    // and the last picks the character, the same as "3" does for Chara.
    const struct {
        ItemType type;
        int amount;
        const char* attribute;
        float size;
        const char* expected;
    } cases[] = {
        {ItemType::Gold, 0, "", 100, "diamond:88 "},
        {ItemType::Coin, 1234567, "", 100, "coin:88 ×1,234,567"},
        {ItemType::Chara, 1, "3", 100, "chara_sprite_sun:100 "},
        {ItemType::BubbleBoxTicket, 2, "", 100, "itemiconsprite_11:90 ×2"},
        {ItemType::BubbleBoxTicket, 2, "", 255.9f, "itemiconsprite_11:230 ×2"},
        {ItemType::BubbleBoxTicket, 2, "", 256, "itemiconsprite_11_medium:231 ×2"},
        {ItemType::RecoverableTicket, 2, "", 256, "itemiconsprite_8:256 "},
        {ItemType::Medal, 5, "2", 100, "itemiconsprite_19_2:100 "},
        {ItemType::CharaStackCountUpItem, 1, "5,2", 100, "itemiconsprite_10_0002:100 ×1"},
        {ItemType::Treasure, 1, "0,2,3,0", 100, "TreasureBubble_Coin_3:300 ×1"},
        {ItemType::Treasure, 1, "0,3,1,3", 100, "chara_sprite_sun:192 TreasureBubble_DefinedChara_1:300 ×1"},
        {ItemType::CharaExp, 7, "", 100, ""},
        {ItemType::Building, 1, "roof", 100, ""},
        {ItemType::Medal, 5, "", 100, ""},  // there is no such picture, and nobody hears of it
    };
    for (const auto& item : cases) {
        icon.SetItem(item.type, item.amount, item.attribute, item.size);
        EXPECT_EQ(Shown(), item.expected) << NameOf(item.type) << " " << item.attribute;
    }
    // Without the second number no picture can be named, and unlike the missing medal above this
    // is reported.
    icon.SetItem(ItemType::CharaStackCountUpItem, 1, "5");
    EXPECT_EQ(TakeError(), "Not Load CharaStackCountUpItem,5");
}

TEST_F(ItemIconTest, APictureThatComesLateIsNotShown) {
    icon.SetItem(ItemType::CameraFrame);
    // No frame runs between the two calls, so the first picture is still loading when the coin
    // takes its place. The false hides the amount, which is why no 5 follows the coin.
    icon.SetItem(ItemType::Coin, 5, "", 100, false);
    EXPECT_EQ(Shown(), "coin:88 ");
    icon.SetItem(ItemType::CameraFrame);
    // Clearing the icon also discards the load under way; otherwise the frame would turn up in the
    // empty icon.
    icon.SetItemData(nullptr);
    EXPECT_EQ(Shown(), "");
}

TEST_F(ItemIconTest, OneThatWakesLaterShowsWhatItWasGiven) {
    GameObject& screen = commonUI.Object().AddChild("Screen");
    // Has to be switched off before the icon is made, so that the icon gets its item before it
    // wakes.
    screen.SetActive(false);
    ItemIcon& late = ItemIcon::Create(screen);
    late.SetItem(ItemType::Coin, 5);
    screen.SetActive(true);
    // Read without running a frame: the amount has to be there as soon as the screen is switched
    // on.
    EXPECT_EQ(late.Object().FindComponent<Label>()->text, "×5");
    EXPECT_TRUE(late.Object().FindComponent<Label>()->IsEnabled());
}

TEST_F(ItemIconTest, ATreasureLoadsOnlyWhatIsNew) {
    int shown = 0;
    auto& bubble = TreasureBubble2D::CreateTreasureBubble(
        Net::TreasureType::Coin, Net::TreasureRarity::Rarity1, 0, [&] { ++shown; }, icon.Object());
    EXPECT_FALSE(bubble.isLoaded);
    // The same bubble is asked for again during its load. Both callbacks are still told, so the
    // count is 2 after the frames.
    bubble.Set(Net::TreasureType::Coin, Net::TreasureRarity::Rarity1, 0, [&] { ++shown; });
    Frames(8);
    EXPECT_EQ(shown, 2);
    bubble.Set(Net::TreasureType::Coin, Net::TreasureRarity::Rarity1, 0, [&] { ++shown; });
    // The picture is there already, so the third callback is told within the call, without waiting
    // for a frame.
    EXPECT_EQ(shown, 3);
}

}
