/*
 * Shows a dialog with a pomm's level, progress and faces. The static Show starts a routine on the
 * hub's dialog object, which fetches the dialog, fills it through Set and opens it.
 */
#include "photo/face/FaceDialog.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/save/PhotoStudioSaveData.h"
#include "model/player/UserChara.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "photo/face/FaceCell.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

static Routine ShowFaces(Shared<Net::UserChara> chara) {
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<FaceDialog>("photo_faces");
    // One that is still open is left alone, so a second request can't swap the pomm on view.
    if (!dialog || !dialog.value->IsClosed()) co_return;
    dialog.value->Set(chara);
    dialog.value->OpenDialog();
}

void FaceDialog::Show(Shared<Net::UserChara> chara) {
    if (chara) OutGameUI::I()->OutgameDialog()->StartRoutine(ShowFaces(std::move(chara)));
}

// Before the pomm of the window below.
void FaceDialog::OnInit() {
    CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera();
    chara->ClickSE = SE_ID::APPEAR_MENU_WINDOW;
}

void FaceDialog::Set(Shared<Net::UserChara> owned) {
    ShowPommTitle(*owned, *charaNameText, *charaTitleText, *lvText, *rarityImage);
    lvGauge->SetFillAmount(owned->ExpProgressRate());
    chara->Id = owned->CharaId;
    chara->SetEnabledFavoriteImage(owned->IsFavorite);
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(
        owned->CharaId, {chara.Get(), [cell = chara, id = owned->CharaId](Ref<Sprite> face) {
                             // The sprite may come after the cell has been given another pomm; the
                             // id captured at the request tells whether it still fits.
                             if (cell->Id == id) cell->SetCharaSprite(face);
                         }});
    for (int i = 0; i < int(faces.size()); ++i) faces[std::size_t(i)]->Set(i, *owned);
    // Has to follow the loop, since the faces read their marks from the data that this clears.
    GlobalDataManager::I()->photoStudioSaveData->RemoveNewFace(owned->CharaId);
}

}
