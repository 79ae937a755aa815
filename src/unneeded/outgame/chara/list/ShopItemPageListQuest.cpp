/*
 * Shows the player's shops as pictures that can be tapped, and reports the Id of the owned record
 * on a tap. SetCharaParam gives a cell its Id, starts the picture and sets the action; touches
 * wait for the picture.
 */
#include "unneeded/outgame/chara/list/ShopItemPageListQuest.h"
#include "assets/sprite/LoadingImage.h"
#include "engine/device/Input.h"
#include "model/player/UserBuilding.h"

namespace Orbwell {

// ---- One of them

void UIListShopItemOrganize::Load(const std::string& icon) {
    // Stays off if the picture fails, as that path only writes an error.
    SetInteractable(false);
    image->Unload();
    image->Load(
        icon, {this, [this] { SetInteractable(true); }}, [icon] { LogError("no picture " + icon); }, false, true);
}

void UIListShopItemOrganize::Clear() {
    Id = -1;
    onClick = {};
    image->Unload();
    SetInteractable(false);
}

void UIListShopItemOrganize::SetInteractable(bool interactable) {
    buttonImage->isTouchTarget = interactable;
    image->color = interactable ? WHITE : disableColor;
}

// With one finger only.
void UIListShopItemOrganize::OnPointerDown(Pointer&) {
    if (Input::I().touches.size() <= 1) onClick();
}

// ---- All of them

void ShopItemPageListQuest::SetCharaParam(UIListShopItemOrganize& cell, const Shared<Net::UserBuilding>& shop,
                                          const Loading&) {
    cell.Id = int(shop->Id);
    // A BuildingId of 7 asks for shopitem_tex_0007.
    cell.Load(fmt::format("shopitem_tex_{:04}", shop->BuildingId));
    // The action keeps its own copy of the Id, so later changes to the cell's Id do not alter what
    // it reports.
    cell.SetOnClickAction({this, [this, &cell, id = cell.Id] {
                               PlaceCursor(cell);
                               onSelectAction(id);
                           }});
}

}
