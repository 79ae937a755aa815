/*
 * Fills the list of series and lays out the small preview of who belongs to one. PommMap gives its
 * base a count and a function, by which each row takes a share of its series and the callback for
 * details. The preview key opens a dialog that takes its height from the number of icons, stays
 * within the screen and builds its icons anew each time.
 */
#include "edition/handbook/PommMap.h"
#include "assets/sprite/LoadingImage.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "model/player/Item.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr const char* OWNED_OF_ALL = "（{}/{}）";

constexpr int MOST_IN_A_PREVIEW = 10, PREVIEW_COLUMNS = 5;
constexpr float PREVIEW_PITCH = 104, PREVIEW_MARGIN = 38;
constexpr Vec2 PREVIEW_FROM_KEY{40, -60};  // from the middle of the screen, and from the key

// ---- A series

bool PommMapItem::HasUnlockChara(const Net::YbIllustrate& series) {
    return std::ranges::any_of(series.YbIllustrateCharas, &Net::YbIllustrateChara::IsNeedUnlock);
}

bool PommMapItem::Setup(Shared<Net::YbIllustrate> shown, const OnDetail& whenAsked) {
    // Compared before the share is taken over; it tells the list whether the row now stands for
    // another series.
    const bool isOther = series != shown;
    series = std::move(shown);
    onDetail = whenAsked;
    title->text = series->Name.value_or("");
    progress->text = fmt::format(OWNED_OF_ALL, series->UserCharaNum, series->CharaNum);
    badge->SetActive(HasUnlockChara(*series));
    const auto master = Data<CharaData>().Get(series->CharaId);
    icon->Load(master ? master->SpriteLowGladAssetName() : "");
    return isOther;
}

void PommMapItem::OnClickPreviewButton() {
    OutGameUI::I()->OutgameDialog()->Kept<PommMapPreviewDialog>().Open(previewButton->Object().Transform(),
                                                                       series->Charas);
}

// ---- All of them

void PommMap::Setup(Net::List<Net::YbIllustrate> maps, PommMapItem::OnDetail onDetail) {
    // The function holds the list and the callback by value, as rows can be filled after this call
    // has returned.
    Init(int(maps.size()),
         [maps, onDetail](int index, PommMapItem& row) { return row.Setup(maps.Share(std::size_t(index)), onDetail); });
}

void PommMap::Show(bool isShown) { canvas->SetEnabled(isShown); }

// ---- Who belongs to one

void PommMapPreviewDialog::Open(const Transform& key, const Net::List<int>& charaIds) {
    if (!OpenDialog()) return;
    PlayOpenSE();
    const int count = std::min(int(charaIds.size()), MOST_IN_A_PREVIEW);
    // 7 ids make 5 columns and 2 rows, so the height is 2 * 104 + 38 = 246.
    const int columns = std::min(count, PREVIEW_COLUMNS), rows = (count + PREVIEW_COLUMNS - 1) / PREVIEW_COLUMNS;
    dialogRoot->SetSize({dialogRoot->Size().x, float(rows) * PREVIEW_PITCH + PREVIEW_MARGIN});
    // How far the middle may move up or down: with a view of 1000 and a height of 246 it is 377,
    // and a key at 450 is held there.
    const float room = (CachedCanvas()->ViewSize().y - dialogRoot->Size().y) / 2;
    const float height = Object().Transform().WorldPlacement().Inside(key.WorldPosition()).y + PREVIEW_FROM_KEY.y;
    dialogRoot->SetAnchoredPosition({PREVIEW_FROM_KEY.x, std::clamp(height, -room, room)});

    // The icons of the last opening are still here.
    for (const Ref<GameObject>& icon : icons->Children()) icon->Destroy();
    for (int i = 0; i < count; ++i) {
        ItemIcon& icon = ItemIcon::Create(*icons);
        icon.SetItem(Net::ItemType::Chara, 1, std::to_string(charaIds[std::size_t(i)]));
        // Centred as a block, with a short last row starting at the left: of 7 icons the last has
        // column 1 and row 1, which gives x -104 and y -52.
        icon.Rectangle().SetAnchoredPosition({(float(i % PREVIEW_COLUMNS) - float(columns - 1) / 2) * PREVIEW_PITCH,
                                              (float(rows - 1) / 2 - float(i / PREVIEW_COLUMNS)) * PREVIEW_PITCH});
    }
}

}
