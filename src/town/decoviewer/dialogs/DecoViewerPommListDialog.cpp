/*
 * Fills a fixed set of rows with pomms and reports a tapped row by its index, which the caller
 * turns into a place.
 */
#include "town/decoviewer/dialogs/DecoViewerPommListDialog.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void DecoViewerPommListItem::Setup(int newId, Action<> select) {
    charaId = newId;
    onSelect = std::move(select);
    // The data may come later than the icon, so a row used again mustn't keep the texts of its
    // last pomm.
    pommNameText->text = pommAppearanceText->text = "";
    pommImage->Show(charaId);
    if (charaId <= 0) return;
    const auto show = [this, newId](Shared<Net::Chara> chara) {
        // The row may have been given to another pomm by the time the data comes; the late answer
        // is dropped.
        if (!chara || charaId != newId) return;
        pommNameText->text = chara->Name;
        pommAppearanceText->text = chara->AppearanceTitle();
    };
    Data<CharaData>().GetOrRequest(charaId, {this, show});
}

void DecoViewerPommListDialog::OpenDialog(const std::vector<int>& charaIds, Action<int> onSelect,
                                          Action<> onStartClose) {
    if (charaIds.size() != items.size()) {
        LogError("there are not as many charaIds as items");
        // Runs though nothing has opened, since it gives back what the caller took for the dialog.
        return onStartClose();
    }
    for (int row = 0; row < int(items.size()); ++row)
        items[std::size_t(row)]->Setup(charaIds[std::size_t(row)], {this, [onSelect, row] { onSelect(row); }});
    if (ClosableDialog::OpenDialog()) SetStartCloseAction(std::move(onStartClose));
}

}
