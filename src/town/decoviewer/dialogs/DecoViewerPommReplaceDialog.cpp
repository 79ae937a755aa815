/*
 * Offers pomms in pages to choose from, and marks in each cell what that pomm is to the
 * decoration. OpenDialog stores the actors, the wishing id and the action before it shows the
 * pomms, because OnShowCell reads them for the cells.
 */
#include "town/decoviewer/dialogs/DecoViewerPommReplaceDialog.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"

namespace Orbwell {

void DecoViewerPommTitle::ShowPlace(int number) {
    Object().SetActive(number > 0);
    // The same title may have shown a wish before.
    wish->SetActive(false);
    text->text = Format(placeFormat, number);
}

void DecoViewerPommTitle::ShowWish() {
    Object().SetActive(true);
    wish->SetActive(true);
    text->text = "";
}

void DecoViewerPommReplaceDialog::OpenDialog(std::vector<int> actors, int selected, int wishing, Action<int> select,
                                             Action<> onStartClose) {
    if (!IsClosed()) return;
    charaIds = std::move(actors);
    rewardCharaId = wishing;
    onSelect = std::move(select);
    ShowPomms(selected, {this, [this] { Pages()->PunchScaleLeftToRight(); }});
    if (ClosableDialog::OpenDialog()) SetStartCloseAction(std::move(onStartClose));
}

void DecoViewerPommReplaceDialog::OnShowCell(UIListCharaOrganize& cell, const Net::UserChara& chara) {
    cell.SetMyPommEnable(false);
    cell.ClearOdekakeLogo();
    cell.ClearBgmLogo();
    cell.ClearStackPlusDiscountLogo();
    // ShowPlace(0) switches the object of the title off, and a search without inactive ones
    // wouldn't find it again.
    const auto title = cell.Object().FindComponent<DecoViewerPommTitle>(Inactive::Include);
    const auto place = std::ranges::find(charaIds, chara.CharaId);
    if (chara.CharaId == rewardCharaId) title->ShowWish();
    else title->ShowPlace(place == charaIds.end() ? 0 : int(place - charaIds.begin()) + 1);
}

void DecoViewerPommReplaceDialog::OnClickSelect() {
    if (IsOpened()) onSelect(SelectedCharaId());
}

}
