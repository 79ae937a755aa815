#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"

// Most lessons come once in a player's life. The local save remembers each as a bit, by the lesson's name.
namespace Orbwell::LocalTutorials {

bool CheckSaveData(std::string_view name);  // done; so is one that nobody knows
void SaveInstructionFlag(std::string_view name);

// Plays it, unless it is done or another lesson plays: then there is only `onComplete`, at once. With `doSave` it
// counts as done from its first step on.
void LocalSaveTutorialInstructionBoot(std::string_view name, Action<> loadComplete = {}, Action<> onComplete = {},
                                      bool doSave = true);

// The same as a step of a routine, which goes on when the lesson begins or when it is over.
Ask<> BeginOnce(std::string_view name, bool doSave = true);
Ask<> PlayOnce(std::string_view name);

void AddLocalSaveTutorialInstructionBoot(std::string_view name, bool doSave);  // at the end of the lesson that plays

// Some are for beginners only: whether the player has gone so far that he needs them no more.
bool CheckLocalSaveDataCondition(std::string_view name);
void CheckConditionAndSave(std::string_view name);
void CheckClearLocalSaveInstruction();         // all of them, for who has come from another device
void SaveIsAdvanceLogin(bool isAdvanceLogin);  // that he has

// ---- The bits as they are kept, each domain for up to 31 lessons

// The first is a field of a record; the others have places of their own.
inline constexpr std::string_view DOMAINS[] = {"old", "global_ranking_event", "total_point_event", "tutorial_2",
                                               "tutorial_3"};
int BitsOf(std::string_view domain);
void SetBitsOf(std::string_view domain, int bits);

}
