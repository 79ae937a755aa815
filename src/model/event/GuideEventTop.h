#pragma once
#include "model/map/Attraction.h"

// Guide events, which are played on the map.
namespace Orbwell::Net {

struct StageClearMission;

// The attractions of one difficulty.
struct AttractionGroup : Model<AttractionGroup> {
    int Difficulty = 0;
    List<Attraction> Attractions;

    // Tutorials that introduce the harder ones.
    static constexpr const char* HardUnlockInstructionName = "attraction_hard_unlock";
    static constexpr const char* EventHardUnlockInstructionName = "event_attraction_hard_unlock";
    static constexpr const char* EventHardUnlock2InstructionName = "event_attraction_hard_unlock2";

    AttractionDifficulty AttractionDifficultyEnum() const { return AttractionDifficulty(Difficulty); }

    // What holds for its first attraction holds for all of it.
    bool IsOpen() const { return !Attractions.empty() && Attractions[0].IsOpen(); }
    DateTime StartAt() const { return Attractions[0].StartAt; }
    const std::string& UnlockDescription() const { return Attractions[0].UnlockDescription; }

    // Of the attractions with that track of stars, or with 0 of all.
    int GetClearStarAmount(int subClearStarId) const;
    int GetTotalStarAmount(int subClearStarId) const;
};

// Null where none has it.
namespace AttractionGroupExtentions {
Shared<Attraction> GetAttraction(const List<AttractionGroup>& groups, int locationId);

// ---- Only other editions call these

Shared<AttractionGroup> GetAttractionGroup(const List<AttractionGroup>& groups, const Attraction& attraction);

}

// The stage that the player's team is in the middle of, and what it carries into the next play.
struct EventCurrentStage : Model<EventCurrentStage> {
    static constexpr int NoneIndex = -1;

    int StageId = 0;  // none below 1
    int InitScore = 0;
    int InitCombo = 0;
    int InitMissionValue = 0;

    // Where the map has found it.
    int StageIndex = NoneIndex;
    Shared<StageClearMission> Mission;
    Shared<Attraction> StageInAttraction;

    // The place of its attraction among those of its group, which long ids name by their thousands.
    int StageIdToLocationIndex() const;
};

struct FriendProgress : Model<FriendProgress> {
    int UserId = 0;
    int StageId = 0;
};

struct GuideEventTop : Model<GuideEventTop> {
    List<int> SplitStageIds;
    List<AttractionGroup> AttractionGroups;  // the easiest first
    List<FriendProgress> FriendProgresses;
    std::string StarName;
    int CurrentClearStarAmount = 0;
    int TotalClearStarAmount = 0;
    std::string HelpUrl;
    Shared<Net::EventCurrentStage> EventCurrentStage;
    List<int> IntParams;
    List<std::string> StringParams;

    Shared<AttractionGroup> FindAttractionGroup(int difficulty) const;  // null for one that it hasn't got
    bool IsDifficultyOpen(int difficulty) const;
    std::vector<int> GetOpenedDifficulty() const;  // as places among its groups

    // As with a group, over all of them.
    int GetClearStarAmount(int subClearStarId) const;
    int GetTotalStarAmount(int subClearStarId) const;
};

}
