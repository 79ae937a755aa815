/*
 * Fills pages with the player's own pomms in the order the sort bar gives, and keeps the frame and
 * the partner's sign in step with the cells. SortBy has to come first, since it supplies both the
 * bar and the source of the items. Cells are used again from page to page, so searching,
 * refreshing and late pictures all go by the id a cell holds at that moment.
 */
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "core/resource/ResourceManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Random.h"
#include "model/chara/Chara.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/PommSortBar.h"
#include "tutorial/LocalTutorials.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

constexpr const char* FIRST_PARTNER_LESSON = "outgame_mypomm_change_tutorialpomm";

void CharaPageListMyPomm::SortBy(const PommSortBar& keys) {
    sortBar = keys;
    // Holds the bar by reference and asks it at each fetch, so a changed order shows at the next
    // setup without registering again.
    RegistGetCharaListFunc([&keys] { return keys.SortedPomms(); });
}

void CharaPageListMyPomm::ShowPageOf(int charaId, Action<> onComplete) {
    const auto pomms = sortBar->SortedPomms();
    const auto found = std::ranges::find(pomms, charaId, [](const auto& chara) { return chara->CharaId; });
    // The place in the sorted order gives the page: with 10 cells to a page, place 23 is on page
    // 2, counted from 0.
    SetupCharaList(std::move(onComplete), found == pomms.end() ? 0 : PageOf(int(found - pomms.begin())));
}

static std::vector<int> IdsOf(const std::vector<Shared<Net::UserChara>>& pomms) {
    return Map(pomms, [](const auto& pomm) { return pomm->CharaId; });
}

// Whoever is selected stays in view. Cells of pomms that have stayed as they were are left alone.
void CharaPageListMyPomm::Refresh() {
    const std::vector<int> before = IdsOf(CurrentCharaData());
    SetCurrentCharaData();
    // Other ids, or the same in another order, mean that places have shifted, so the pages are set
    // up anew instead of cell by cell.
    if (IdsOf(CurrentCharaData()) != before)
        return FindCell(selectedId) ? ShowPageOf(selectedId) : SetupCharaList({}, CurrentPage());
    for (int i = 0; i < CharaCountInPage(); ++i) {
        UIListCharaOrganize& cell = CellInView(i);
        const auto pomm = Data<UserCharaData>().Get(cell.Id);
        // Compares pointers, not contents: a pomm has changed when the data holds another object
        // for it. A cell whose id isn't found is skipped.
        if (!pomm || pomm == cell.UserChara()) continue;
        cell.SetEnabledFavoriteImage(pomm->IsFavorite);
        SetCharaParam(cell, pomm);
    }
}

// ---- Filling a page

// The lesson about the first partner points at the guide's cell, on whatever page it is.
void CharaPageListMyPomm::OnLoadPage() {
    HideCursor();
    // Until the lesson is done, markers that carry the guide's name from an earlier page get the
    // plain one back. This comes before the cells are filled, as SetCharaParam then gives the name
    // to the guide's new cell.
    if (LocalTutorials::CheckSaveData(FIRST_PARTNER_LESSON)) return;
    for (const auto& marker : CommonUIManager::I()->GetMarkers(MarkerName::CharaListButtonMarkersTutorialChara))
        marker->ChangeMarkerName(MarkerName::CharaListButtonMarkers);
}

void CharaPageListMyPomm::SetCharaParam(UIListCharaOrganize& cell, const Shared<Net::UserChara>& chara,
                                        const Loading& loading) {
    // The id is set first, because LoadFace reads it from the cell.
    const int charaId = cell.Id = chara->CharaId;
    const auto master = chara->SelfChara();
    LoadFace(cell, master.get(), loading);
    if (const auto marker = cell.Marker(); marker && charaId == GlobalDataManager::I()->Tutorial_Chara_ID())
        marker->ChangeMarkerName(MarkerName::CharaListButtonMarkersTutorialChara);

    cell.SetEnableRaritySprite(master && master->IsSRarity());
    cell.SetEnabledFavoriteImage(chara->IsFavorite);
    cell.UpdateSortOption(sortBar->SortType());
    // Selects before it tells the listener, who can then rely on SelectedId.
    cell.SetOnClickAction({this, [this, charaId] {
                               SelectCell(charaId);
                               onSelectAction(charaId);
                           }});
    SetCharaParam(cell, chara);
    // OnLoadPage has hidden the frame; it comes back only if the selected pomm is among those
    // filled now.
    if (charaId == selectedId) PlaceCursor(cell);
}

void CharaPageListMyPomm::SetCharaParam(UIListCharaOrganize& cell, Shared<Net::UserChara> chara) {
    // Read before the move below, which leaves chara empty.
    const bool isPartner = chara->CharaId == GlobalDataManager::I()->User().CharaId;
    cell.SetCharaParam(std::move(chara));
    cell.SetMyPommEnable(isPartner);
}

// Any of its faces. One that comes late is dropped when the cell shows another pomm by then.
void CharaPageListMyPomm::LoadFace(UIListCharaOrganize& cell, const Net::Chara* master, const Loading& loading) const {
    CharaSpriteHolder& faces = ResourceManager::I()->CharaSpriteHolder;
    const int charaId = cell.Id;
    const int face = master ? GameRandom().Range(0, int(master->CharaLowSpriteArr().size())) : 0;
    // Set before the load starts, so the cell doesn't go on showing the pomm it held before.
    cell.SetCharaSprite(faces.GetCharaSprite_Random(charaId, face));
    // The copy of loading is never read here. It keeps the count up, so LoadChara waits until this
    // callback is let go.
    const auto show = [&cell, charaId, loading](Ref<Sprite> sprite) {
        if (cell.Id == charaId) cell.SetCharaSprite(sprite);
    };
    faces.LoadAndCache_Yb(charaId, face, {&cell, show});
}

// Its picture lies in the page, behind all cells.
void CharaPageListMyPomm::ClearCell(UIListCharaOrganize& cell) {
    // With -1 a face that is still loading no longer matches and is dropped.
    cell.Id = -1;
    cell.SetCharaSprite(nullptr);
    cell.Object().SetActive(false);
}

// ---- The partner

void CharaPageListMyPomm::MakePartner(int charaId) {
    // The old partner is looked up before UpdateMyChara names the new one. If either is on another
    // page there is nothing to do, since its cell reads the partner when it is filled.
    if (const auto cell = FindCell(GlobalDataManager::I()->User().CharaId)) cell->SetMyPommEnable(false);
    if (const auto cell = FindCell(charaId)) cell->SetMyPommEnable(true);
    Data().UpdateMyChara(charaId);
    CommonUIManager::I()->InvokeUpdateMyPommIconEvent();
    if (!LocalTutorials::CheckSaveData(FIRST_PARTNER_LESSON)) LocalTutorials::SaveInstructionFlag(FIRST_PARTNER_LESSON);
}

// ---- The cells in view

Ref<UIListCharaOrganize> CharaPageListMyPomm::FindCell(int charaId) const {
    for (int i = 0; i < CharaCountInPage(); ++i)
        if (CellInView(i).Id == charaId) return CellInView(i);
    return nullptr;
}

void CharaPageListMyPomm::SelectCell(int charaId) {
    selectedId = charaId;
    // Emptied cells carry -1 and would be found by that id, so only ids above zero are searched
    // for.
    const auto cell = charaId > 0 ? FindCell(charaId) : nullptr;
    if (cell) PlaceCursor(*cell);
    else HideCursor();
}

}
