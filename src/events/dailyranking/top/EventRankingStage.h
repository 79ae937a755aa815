#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct DailyRankingDeckChara;
struct DailyRankingEventTop;
}

class EventRankingTopResource;
class UIEventRankingTopDeckChara;

// The scenery of a daily ranking, with a stand for the five pomms that the server draws around the player's partner.
// The deck of a day is kept until the next play.
class EventRankingStage : public Behaviour {
public:
    Routine LoadScenery(std::string bundle);
    Routine Prepare(int eventId, Shared<Net::DailyRankingEventTop> top, Ref<EventRankingTopResource> resource);

    // Has the partner's deck come in, which may have to be drawn first.
    void RequestDailyRankingDeck();
    const Zelkor::Net::List<int>& DeckCharaIds() const { return deckCharaIds; }  // the partner first; none is missing
    Event<> onCreateDeckCharas;                                                  // all are there

    void StopTopAnimation();
    void ResumeTopAnimation();
    bool IsDrawingDeck() const { return isDrawingDeck; }  // the server is asked, behind the dim of the hub
    bool IsPlayingTopAnimation() const { return isPlayingTopAnimation; }

    Ref<GameObject> BackgroundObject() const { return backgroundObject; }
    const std::vector<Ref<UIEventRankingTopDeckChara>>& DeckCharas() const { return deckCharas; }

private:
    using Deck = Zelkor::Net::List<Net::DailyRankingDeckChara>;

    void SetLight();
    Deck SavedDeck(int partnerId) const;
    void SaveDeckCharas(int partnerId, const Deck& drawn) const;
    void RenewDeck();
    Routine ShowDeck();
    Routine CreateDeckCharas(Deck drawn);
    void SetPlaying(bool isPlaying);

    Ref<GameObject> backgroundRoot, charaRoot, charaStandRoot;
    std::vector<Ref<UIEventRankingTopDeckChara>> deckCharas;

    int eventId = 0;
    Shared<Net::DailyRankingEventTop> dailyRankingEventTop;
    Ref<EventRankingTopResource> rankingResource;
    Ref<GameObject> backgroundObject;
    Zelkor::Net::List<int> deckCharaIds;
    RoutineHandle deck;
    bool isDrawingDeck = false;
    bool isPlayingTopAnimation = true;
    Guard light, scenerySounds;

    REFLECT(EventRankingStage, Behaviour, backgroundRoot, charaRoot, charaStandRoot, deckCharas)
};

}
