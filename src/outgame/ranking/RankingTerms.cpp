/*
 * Lists the terms and reports the one that is chosen. Show fills the rows and then selects the
 * first term itself. A tap changes no highlight: that waits for Mark, which stores the id and
 * redraws the rows.
 */
#include "outgame/ranking/RankingTerms.h"
#include "core/sound/PlaySE.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/ranking/MainRankingConfig.h"

namespace Orbwell {

void EventRankMainUIItem::Show(const Net::MainRankingConfig& term, bool isSelected, Action<> select) {
    eventName->text = term.Name;
    rankUI_NotClick->SetActive(isSelected);
    // The selected row gets an empty action, so tapping it doesn't load its term again.
    onSelect = isSelected ? Action<>() : std::move(select);
}

void EventRankMainUIItemViewScroll::Show(Net::List<Net::MainRankingConfig> terms, OnSelect onSelect) {
    selectedEventId = 0;
    Init(int(terms.size()), [=, this](int index, EventRankMainUIItem& row) {
        const Net::MainRankingConfig& term = terms[index];
        const auto select = [term, onSelect] {
            // Sounds here and not in onSelect, so the first term, selected without a tap, stays
            // silent.
            PlaySE(SE_ID::APPEAR_MENU_WINDOW);
            onSelect(term);
        };
        row.Show(term, term.EventId == selectedEventId, {this, select});
        return false;  // one that is chosen is only marked
    });
    ResetContentPosition();
    if (!terms.empty()) onSelect(terms[0]);
}

void EventRankMainUIItemViewScroll::Mark(int eventId) {
    selectedEventId = eventId;
    UpdateDisplayItems();
}

std::string RankingDate(DateTime date) { return Format("{0:MM-dd HH:mm}", date); }

}
