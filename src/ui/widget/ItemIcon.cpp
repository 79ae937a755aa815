/*
 * Shows an item as a picture with, if wanted, its amount. SetItem first resets the icon, then
 * looks up in a table how the item's type is drawn; Show turns the type and the attribute into a
 * ready image of the template, a sprite to load or a treasure bubble. Loaded sprites arrive
 * through callbacks, and the counter request, raised whenever the icon gets something new to show,
 * tells them whether they are still wanted.
 */
#include "ui/widget/ItemIcon.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/BuildingSprites.h"
#include "core/resource/ResourceManager.h"
#include "core/text/Amount.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/widget/ItemTreasure.h"
#include "ui/widget/TreasureBubble2D.h"

namespace Orbwell {

using Net::ItemType;

// ---- What there is to show, by the item's type

// Where the picture comes from.
enum class From { Template, ByType, ByTypeAndId, ByGrade, Chara, Building, Deco, Treasure, Support, Event };

// hasAmount allows a number, hasMedium says that there is a second picture for big icons, and
// scale sizes the picture within the icon: 0.6 draws it at 60 percent.
struct ItemIcon::Picture {
    ItemType type;
    From from;
    bool hasAmount = false;
    bool hasMedium = false;
    float scale = 1;
};

// A type that shall be seen needs a row. The table is static, so the pointer stays good after the
// return; a type without a row gives null, and SetItem leaves the icon empty.
const ItemIcon::Picture* ItemIcon::PictureOf(ItemType type) {
    static constexpr Picture PICTURES[] = {
        {ItemType::Gold, From::Template, true},
        {ItemType::Coin, From::Template, true},
        {ItemType::Ticket, From::Template, true},
        {ItemType::Chara, From::Chara},
        {ItemType::Building, From::Building},
        {ItemType::Treasure, From::Treasure, true},
        {ItemType::RecoverableTicket, From::ByType},
        {ItemType::GameEventTicket, From::ByType, true},
        {ItemType::CharaStackCountUpItem, From::ByGrade, true, true},
        {ItemType::BubbleBoxTicket, From::ByType, true, true, 0.6f},
        {ItemType::CameraFrame, From::ByType, false, true},
        {ItemType::SupportItem, From::Support, true, false, 0.8f},
        {ItemType::Deco, From::Deco},
        {ItemType::TreasureTicket, From::ByType, true, true, 0.6f},
        {ItemType::EventItem, From::Event, true},
        {ItemType::CharaPlusTicket, From::ByType, true, true},
        {ItemType::Medal, From::ByTypeAndId, false, true},
        {ItemType::GachaCoupon, From::ByTypeAndId, false, true, 0.6f},
        {ItemType::SpecialParadeTicket, From::ByTypeAndId, true, true, 0.75f},
        {ItemType::CharaPresentTicket, From::ByTypeAndId, true, true, 0.6f},
        {ItemType::PaymentPoint, From::ByTypeAndId, false, true},
        {ItemType::GachaDrawCountCoupon, From::ByTypeAndId, false, true, 0.6f},
        {ItemType::GachaPassport, From::ByTypeAndId, false, true, 0.6f},
        {ItemType::GiftBoxPassport, From::ByTypeAndId, false, true, 0.6f},
        {ItemType::InstructionItem, From::ByTypeAndId, true, true},
    };
    const auto found = std::ranges::find(PICTURES, type, &Picture::type);
    return found == std::end(PICTURES) ? nullptr : found;
}

// An attribute is a list such as "12,3". What is missing or no number is nothing.
static std::optional<int> NumberAt(const std::vector<std::string>& fields, std::size_t index) {
    return index < fields.size() ? ReadNumber<int>(fields[index]) : std::nullopt;
}

// The input of one call. It refers to the caller's attribute, so callbacks that run later must
// copy what they need, as the loaders do with size.
struct ItemIcon::Order {
    const Picture& picture;
    const std::string& attribute;
    float size;
    std::vector<std::string> fields = Split(attribute);

    int Number(std::size_t index, int otherwise = 0) const { return NumberAt(fields, index).value_or(otherwise); }
};

// ---- Items

ItemIcon& ItemIcon::Create(GameObject& parent) {
    GameObject& object = Utility::InstantiateFromResources("Template/UI/ItemIcon", parent);
    RectOf(object).SetAnchoredPosition(Vec2(0));
    return *object.GetComponent<ItemIcon>();
}

void ItemIcon::SetItem(const Net::IItemIconData& item, float size, bool isShowNumber, TextPlacement place) {
    SetItem(item.Type, item.Amount, item.Attribute, size, isShowNumber, place);
}

void ItemIcon::SetItemData(Shared<const Net::IItemIconData> itemData, float size, bool isShowNumber) {
    itemData ? SetItem(*itemData, size, isShowNumber) : Reset();
}

void ItemIcon::SetItem(ItemType type, int amount, const std::string& attribute, float size, bool isShowNumber,
                       TextPlacement place) {
    // Must come first: it makes loads of the former item stale and hides its parts, also when the
    // new type turns out to have no picture.
    Reset();
    SetSize(size);
    const Picture* const picture = PictureOf(type);
    if (!picture) return;
    Show({*picture, attribute, size});
    // The number doesn't wait for the picture, and stays even if that can't be loaded.
    if (picture->hasAmount && amount > 0 && isShowNumber) SetNumber(amount, size, place);
}

void ItemIcon::Reset() {
    // Hiding alone wouldn't do: a sprite still on its way would switch its image on again.
    ++request;
    for (const Ref<Image>& image : {coinImage, goldImage, charaImage, ticketImage, buildingImage, commonBundleImage})
        if (image) image->Object().SetActive(false);
    if (numText) numText->SetEnabled(false);
    if (treasureBubble2D) treasureBubble2D->Object().SetActive(false);
}

// ---- Pictures

void ItemIcon::Show(const Order& order) {
    const bool isMedium = order.picture.hasMedium && order.size >= MEDIUM_ICON_SIZE;
    const float detail = isMedium ? MEDIUM_ICON_SIZE / DEFAULT_ICON_SIZE : 1;
    // SetBundleImage multiplies the sprite's own size by size / DEFAULT_ICON_SIZE. A medium
    // picture is measured against MEDIUM_ICON_SIZE instead, so detail takes the ratio of the two
    // out: at that size, with a scale of 0.6, one 200 wide is shown 120 wide.
    const float size = order.size * order.picture.scale / detail;
    const int type = int(order.picture.type);
    const auto logMissing = [&](std::string_view who) {
        LogError(fmt::format("{}Not Load {},{}", who, InfoOf(order.picture.type).NameOf(type), order.attribute));
    };
    // The name holds the number of the enum value, so renumbering ItemType would ask for other
    // files. A type of 9 with a rest of "_5" gives itemiconsprite_9_5, with _medium behind it for
    // the medium picture.
    const auto setByType = [&](const std::string& rest) {
        SetBundleImage(fmt::format("itemiconsprite_{}{}{}", type, rest, isMedium ? "_medium" : ""), size);
    };
    switch (order.picture.from) {
        case From::Template: {
            const Ref<Image> image = order.picture.type == ItemType::Gold   ? goldImage
                                     : order.picture.type == ItemType::Coin ? coinImage
                                                                            : ticketImage;
            return image->Object().SetActive(true);
        }
        case From::ByType: return setByType("");
        case From::ByTypeAndId: return setByType(fmt::format("_{}", order.Number(0)));
        case From::ByGrade:
            // The grade is the second field: "7,3" gives the rest _0003. Without one there is no
            // picture to ask for.
            if (order.Number(1) < 1) return logMissing("");
            return setByType(fmt::format("_{:04}", order.Number(1)));
        case From::Support:
            if (order.Number(0) == 0) return logMissing("[ItemIcon] ");
            return SetBundleImage(fmt::format("support_item_icon_{}", order.Number(0)), size);
        // An empty attribute stands for character 1; text that is no number gives 0.
        case From::Chara: return SetCharaImage(order.attribute.empty() ? 1 : order.Number(0));
        case From::Treasure: return SetTreasureBubble(order);
        case From::Event:
            // The whole attribute is read as one id, not as a list; 42 gives eventitem/0000042.
            if (const auto id = NumberAt({order.attribute}, 0))
                SetEventImage(fmt::format("eventitem/{:07}", *id), size);
            return;
        case From::Building:
        case From::Deco: {
            const std::optional<int> id = NumberAt(order.fields, 0);
            // A lone id means level 1, but a level that is there and no number shows nothing: "7"
            // is level 1, "7,x" stays empty.
            const std::optional<int> level = order.fields.size() > 1 ? NumberAt(order.fields, 1) : 1;
            if (!id || !level) return;
            const bool isDeco = order.picture.from == From::Deco;
            return SetBuildingImage(isDeco ? BuildingSprites::CreateDecoSpritePath(*id, *level)
                                           : BuildingSprites::CreateSpritePath(*id, *level),
                                    size);
        }
    }
}

// Whatever goes wrong, the icon stays empty, and nobody is asked about it.
void ItemIcon::LoadSprite(const std::string& path, Action<Ref<Sprite>> show) {
    AssetBundleLoader::I()->Load<Sprite>(path,
                                         {this,
                                          [this, show, asked = request](Ref<Sprite> sprite) {
                                              // asked was copied when the load began. If that was
                                              // at request 5 and a new item has raised it to 6,
                                              // the sprite is dropped.
                                              if (asked == request && sprite) show(sprite);
                                          }},
                                         [](const ErrorInfo&) {});
}

static void ShowSprite(Image& image, Ref<Sprite> sprite, Vec2 size) {
    image.sprite = sprite;
    image.Rectangle().SetSize(size);
    image.Object().SetActive(true);
}

// Keeps the proportions: 200 by 100 at a height of 50 becomes 100 by 50. A sprite without height
// gives a square.
static Vec2 SizeOfHeight(const Sprite& sprite, float height) {
    return {sprite.size.y > 0 ? height * sprite.size.x / sprite.size.y : height, height};
}

void ItemIcon::SetBundleImage(const std::string& name, float size) {
    LoadSprite(name, [this, size](Ref<Sprite> sprite) {
        // The sprite's own size counts here, so pictures of different sizes keep their relation; a
        // size of DEFAULT_ICON_SIZE shows them unscaled.
        ShowSprite(*commonBundleImage, sprite, sprite->size * size / DEFAULT_ICON_SIZE);
    });
}

void ItemIcon::SetEventImage(const std::string& path, float size) {
    LoadSprite(path, [this, size](Ref<Sprite> sprite) {
        ShowSprite(*commonBundleImage, sprite, SizeOfHeight(*sprite, size));
    });
}

void ItemIcon::SetBuildingImage(const std::string& path, float size) {
    LoadSprite(path,
               [this, size](Ref<Sprite> sprite) { ShowSprite(*buildingImage, sprite, SizeOfHeight(*sprite, size)); });
}

void ItemIcon::SetEventShopItem(const std::string& attribute, float size) {
    // Makes loads under way stale, but unlike Reset hides nothing that is already shown.
    ++request;
    if (const auto id = NumberAt({attribute}, 0)) SetEventImage(fmt::format("shopitem/event_shopitem_{}", *id), size);
}

void ItemIcon::SetCharaImage(int charaId) {
    // This goes to the holder of character sprites, not through LoadSprite, so it needs the same
    // check of its own. The image keeps the size it already has.
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, [this, asked = request](Ref<Sprite> sprite) {
                                                                       if (asked == request && sprite)
                                                                           ShowSprite(*charaImage, sprite,
                                                                                      charaImage->Rectangle().Size());
                                                                   }});
}

void ItemIcon::SetTreasureBubble(const Order& order) {
    constexpr float SCALE = 0.3f;
    const ItemTreasure treasure(order.attribute);
    if (treasureBubble2D)
        treasureBubble2D->Set(treasure.type, treasure.rarity, treasure.charaId, {}, treasure.modelName);
    else
        treasureBubble2D = TreasureBubble2D::CreateTreasureBubble(treasure.type, treasure.rarity, treasure.charaId, {},
                                                                  treasureRoot->Object(), treasure.modelName);
    treasureBubble2D->Object().SetActive(true);
    treasureRoot->scale = Vec3(order.size / DEFAULT_ICON_SIZE * SCALE);
}

// ---- The amount

void ItemIcon::SetNumber(int amount, float size, TextPlacement place) {
    struct Placing {
        Vec2 anchorMin, anchorMax, position, sizeDelta, pivot;
        TextAnchor alignment;
    };
    // The rows stand in the order of TextPlacement's values, as place is the index. The last one
    // centres the text on the icon's lower edge: a size of 100 puts a box of 100 by 25 at 50 below
    // the middle.
    const Placing placings[] = {
        {{0, 0.1f}, {0.9f, 0.3f}, {-4.4f, 8.4f}, {-8.8f, 0}, {0.5f, 0.5f}, TextAnchor::LowerRight},
        {{1, 0.5f}, {1, 0.5f}, {-10, -15}, {0, 20}, {0, 0.5f}, TextAnchor::LowerLeft},
        {Vec2(0.5f), Vec2(0.5f), {0, -size / 2}, {size, size / 4}, Vec2(0.5f), TextAnchor::LowerCenter},
    };
    // Reset has switched the number off, so an unknown place leaves it hidden.
    if (std::size_t(place) >= std::size(placings)) return;
    const Placing& placing = placings[int(place)];
    RectTransform& rect = numText->Rectangle();
    rect.anchorMin = placing.anchorMin;
    rect.anchorMax = placing.anchorMax;
    rect.pivot = placing.pivot;
    rect.sizeDelta = placing.sizeDelta;
    rect.SetAnchoredPosition(placing.position);
    if (place == TextPlacement::OnIcon) {  // it begins on the icon, as there may be a neighbour
        const float around = RectOf(*numText->Object().Parent()).Size().x;
        // The left edge of an icon centred in its parent: a size of 60 in a width of 100 gives (1
        // - 0.6) / 2 = 0.2. An icon wider than the parent begins at 0.
        rect.anchorMin.x = std::max(0.f, 1 - size / around) / 2;
    }
    numText->alignment = placing.alignment;
    numText->text = AmountText(amount);
    numText->SetEnabled(true);
}

// Sets the height of the text's box, not of its letters. SetNumber writes size and position anew,
// so this and SetNumTextPosition must follow SetItem.
void ItemIcon::SetNumTextFontHeight(float height) {
    RectTransform& rect = numText->Rectangle();
    rect.SetSize({rect.Size().x, height});
}

void ItemIcon::SetNumTextPosition(Vec2 position) { numText->Rectangle().SetAnchoredPosition(position); }
void ItemIcon::SetNumTextFontSize(int fontSize) { numText->fontSize = numText->largestSize = fontSize; }
void ItemIcon::SetNumTextColor(Color color) { numText->color = color; }
void ItemIcon::SetNumTextHorizontalWrapMode(bool wraps) { numText->wraps = wraps; }
void ItemIcon::SetNumOutLineColor(Color color) { numText->outlineColor = color; }

void ItemIcon::SetNumShadowColor(Color color) {
    if (numShadow) numShadow->color = color;
}

}
