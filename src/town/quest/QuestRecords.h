#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct UserBuilding;
struct UserChara;
struct UserParadePoint;
}

// What all quests have in common, whoever asks.

constexpr int FRIEND_OF_LESSONS = 1;  // he is there only for that

// The kinds of goods that he would like.
template<class Quest>
std::vector<int> WishesOf(const Quest& quest) {
    std::vector<int> wishes{quest.QuestParam1, quest.QuestParam2, quest.QuestParam3};
    std::erase_if(wishes, [](int wish) { return wish < 1; });
    return wishes;
}

int MatchPoint(const std::vector<int>& wishes, const Net::UserBuilding& shop);  // how many of them it has

// What the server tells after each: the pomm who has learned, with his new faces, and points towards a parade. What is
// missing stays as it was.
void SaveQuestGain(const Shared<Net::UserChara>& learned, int prevLevel, const Shared<Net::UserParadePoint>& points);

}
