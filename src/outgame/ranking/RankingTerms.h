#pragma once
#include "engine/base/DateTime.h"
#include "net/Model.h"
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct MainRankingConfig;
}

// A term of the main ranking, to be chosen.
class EventRankMainUIItem : public Behaviour {
public:
    void Show(const Net::MainRankingConfig& term, bool isSelected, Action<> onSelect);
    void OnSelectItem() { onSelect(); }

private:
    Ref<Label> eventName;
    Ref<GameObject> rankUI_NotClick;  // the look of the selected one
    Action<> onSelect;

    REFLECT(EventRankMainUIItem, Behaviour, eventName, rankUI_NotClick)
    METHODS(OnSelectItem)
};

// The terms. Whoever shows them loads the one that is tapped, and then has it marked.
class EventRankMainUIItemViewScroll : public ScrollViewBase<EventRankMainUIItem> {
public:
    using OnSelect = Action<const Net::MainRankingConfig&>;

    // As if the first one, where there is any, had been tapped.
    void Show(Net::List<Net::MainRankingConfig> terms, OnSelect onSelect);
    void Mark(int eventId);

private:
    int selectedEventId = 0;

    REFLECT(EventRankMainUIItemViewScroll, ScrollViewBase)
};

// As the ranking tells when something begins or ends.
std::string RankingDate(DateTime date);

}
