#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Image;
class Label;
class Shadow;
class Sprite;
}

namespace Orbwell::Net {
enum class ItemType;
struct IItemIconData;
}

namespace Orbwell {

class TreasureBubble2D;

// Shows whatever can be given, sold or won, with its amount. One icon may show one item after the other: a picture that
// comes late, for an item from before, is not shown.
class ItemIcon : public UiBehaviour {
public:
    static constexpr float DEFAULT_ICON_SIZE = 100;  // at which pictures have their own size
    static constexpr float MEDIUM_ICON_SIZE = 256;   // from here on they come in more detail

    // Where the amount stands.
    MEMBER_ENUM(TextPlacement, int, OnIcon, Right, Bottom)

    static ItemIcon& Create(GameObject& parent);

    void SetItem(const Net::IItemIconData& item, float size = DEFAULT_ICON_SIZE, bool isShowNumber = true,
                 TextPlacement place = TextPlacement::OnIcon);
    void SetItem(Net::ItemType type, int amount = 0, const std::string& attribute = {}, float size = DEFAULT_ICON_SIZE,
                 bool isShowNumber = true, TextPlacement place = TextPlacement::OnIcon);
    void SetItemData(Shared<const Net::IItemIconData> itemData, float size = DEFAULT_ICON_SIZE,
                     bool isShowNumber = true);  // null: shows nothing
    void SetEventShopItem(const std::string& attribute, float size = DEFAULT_ICON_SIZE);

    void SetSize(float size) { Rectangle().SetSize(Vec2(size)); }
    void Reset();  // shows nothing

    // ---- The look of the amount. The first two are to be set after each item.

    void SetNumTextPosition(Vec2 position);
    void SetNumTextFontSize(int fontSize);
    void SetNumTextColor(Color color);
    void SetNumOutLineColor(Color color);

    // ---- Only other editions call these

    void SetNumTextFontHeight(float height);
    void SetNumTextHorizontalWrapMode(bool wraps);
    void SetNumShadowColor(Color color);

protected:
    // One that was filled under an inactive parent wakes later.
    void OnWake() override {
        if (request == 0) Reset();
    }

private:
    struct Picture;
    static const Picture* PictureOf(Net::ItemType type);
    struct Order;

    void Show(const Order& order);
    void SetBundleImage(const std::string& name, float size);
    void SetEventImage(const std::string& path, float size);
    void SetBuildingImage(const std::string& path, float size);
    void SetCharaImage(int charaId);
    void SetTreasureBubble(const Order& order);
    void SetNumber(int amount, float size, TextPlacement place);
    void LoadSprite(const std::string& path, Action<Ref<Sprite>> show);

    Ref<Image> coinImage;
    Ref<Image> goldImage;
    Ref<Image> charaImage;
    Ref<Image> ticketImage;
    Ref<Image> buildingImage;
    Ref<Label> numText;
    Ref<Shadow> numShadow;
    Ref<RectTransform> treasureRoot;
    Ref<Image> commonBundleImage;

    Ref<TreasureBubble2D> treasureBubble2D;
    int request = 0;  // the number of the item that it shows now

    REFLECT(ItemIcon, UiBehaviour, coinImage, goldImage, charaImage, ticketImage, buildingImage, numText,
            Optional(numShadow), treasureRoot, commonBundleImage)
};

}
