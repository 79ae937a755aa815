/*
 * Keeps decks in memory by character id, while lastDeck is the one that goes into the save. T is
 * the save structure that inherits from this; its own Save is reached through the cast. After
 * loading, TakeLastDeck has to run before the saved deck can be found by its id.
 */
#pragma once
#include <map>
#include "net/List.h"

namespace Orbwell {

// Decks that the player made, each under its first pomm. The save keeps the last one.
template<class T, class Member>
class DeckSaveData {
public:
    using Deck = Zelkor::Net::List<Member>;

    // Missing, where there is none.
    Deck GetDeckCharas(int charaId) const {
        const auto found = decks.find(charaId);
        return found == decks.end() ? Deck() : found->second;
    }
    bool IsContainDeckCharas(int charaId) const { return decks.contains(charaId); }

    // Without isSave the deck is only in memory, and lastDeck stays as it was.
    void SetDeckCharas(int charaId, const Deck& deckCharas, bool isSave) {
        decks[charaId] = deckCharas;
        if (isSave) SaveDeckCharas(deckCharas);
    }
    void SaveDeckCharas(const Deck& deckCharas) {
        lastDeck.assign(deckCharas.begin(), deckCharas.end());
        static_cast<T*>(this)->Save();
    }
    void ClearDeckData() {
        if (lastDeck.empty()) return;
        lastDeck.clear();
        decks.clear();
        static_cast<T*>(this)->Save();
    }

protected:
    // Rebuilds the map from the save: if the decks of 5 and then 7 were saved, only the one under
    // 7 comes back.
    void TakeLastDeck() {
        decks.clear();
        if (lastDeck.empty()) return;
        Deck deck;
        for (const Member& member : lastDeck) deck.Add(member);
        decks[IdOf(lastDeck.front())] = deck;
    }

    std::vector<Member> lastDeck;

private:
    // A deck of plain ids uses the member itself; records bring their own CharaId.
    static int IdOf(int charaId) { return charaId; }
    template<class Record>
    static int IdOf(const Record& chara) {
        return chara.CharaId;
    }

    std::map<int, Deck> decks;
};

}
