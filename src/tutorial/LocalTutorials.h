#pragma once
#include <string_view>

// Most lessons come once in a player's life. The local save remembers each as a bit, by the lesson's name.
namespace Orbwell::LocalTutorials {

bool CheckSaveData(std::string_view name);  // done; so is one that nobody knows
void SaveInstructionFlag(std::string_view name);

// Some are for beginners only: whether the player has gone so far that he needs them no more.
bool CheckLocalSaveDataCondition(std::string_view name);
void CheckConditionAndSave(std::string_view name);

// ---- The bits as they are kept, each domain for up to 31 lessons

// The first is a field of a record; the others have places of their own.
inline constexpr std::string_view DOMAINS[] = {"old", "global_ranking_event", "total_point_event", "tutorial_2",
                                               "tutorial_3"};
int BitsOf(std::string_view domain);
void SetBitsOf(std::string_view domain, int bits);

}
