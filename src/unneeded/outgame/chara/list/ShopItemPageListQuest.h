#pragma once
#include "outgame/chara/list/CharaPageList.h"

namespace Orbwell {

namespace Net {
struct UserBuilding;
}

class LoadingImage;

// The goods of one of the player's shops. They can be touched when their picture is there.
class UIListShopItemOrganize : public UiBehaviour, public IPointerDown {
public:
    int Id = -1;  // of the owned record

    void Load(const std::string& icon);
    void Clear();
    void SetOnClickAction(Action<> action) { onClick = std::move(action); }

    Ref<Transform> BaseImageTrans() const { return baseTrans; }
    void OnPointerDown(Pointer&) override;

private:
    void SetInteractable(bool interactable);

    Ref<Transform> baseTrans;
    Ref<Image> buttonImage;  // takes the touches
    Ref<LoadingImage> image;
    Color disableColor{0.6f, 0.6f, 0.6f, 1};

    Action<> onClick;

    REFLECT(UIListShopItemOrganize, UiBehaviour, baseTrans, buttonImage, image, disableColor)
};

// The player's shops, by what they sell.
class ShopItemPageListQuest : public CharaPageList<UIListShopItemOrganize, Shared<Net::UserBuilding>> {
public:
    void PunchScaleLeftToRight() { PopCells({.duration = 0.6f, .strength = 0.4f, .scaleBefore = 0.5f}); }

private:
    float CharaIntervalX() const override { return 120; }
    float CharaIntervalY() const override { return 120; }
    void OnLoadPage() override { HideCursor(); }
    void SetCharaParam(UIListShopItemOrganize& cell, const Shared<Net::UserBuilding>& shop, const Loading&) override;
    void ClearCell(UIListShopItemOrganize& cell) override { cell.Clear(); }  // its frame stays

    REFLECT(ShopItemPageListQuest, CharaPageList)
};

}
