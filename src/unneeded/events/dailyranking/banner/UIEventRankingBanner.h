#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct AttractionTopResponse;
struct DailyRankingEntryInfo;
struct FixedTermRankingEntryInfo;
struct GameEvent;
}

// How the player stands in an event that ranks its players, or how long it still runs. It goes when that has run out.
class UIEventRankingBanner : public Behaviour {
public:
    // As the map's answer tells of the event. Hidden where it doesn't, and for any other kind.
    void SetAndOpen(const Net::GameEvent& event, const Net::AttractionTopResponse& map);

    void SetAsDailyRankingEvent(const Net::DailyRankingEntryInfo& info);
    void SetAsGlobalRankingEvent(const Net::FixedTermRankingEntryInfo& info);
    void SetAsBingoEvent(const Net::GameEvent& event);
    void Hide();

private:
    void Show(bool hasEntered, const std::string& rank, const std::string& text, std::optional<DateTime> until);

    Ref<CanvasGroup> rootCanvasGroup;
    Ref<GameObject> entry, notEntry, rankIcon;
    Ref<Label> rankText, noRankText;
    Tween hideTween;

    REFLECT(UIEventRankingBanner, Behaviour, rootCanvasGroup, entry, notEntry, rankIcon, rankText, noRankText)
};

}
