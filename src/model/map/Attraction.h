#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AttractionPosition;
struct PlayableVersion;
struct Position;
struct Stage;

ENUM(StageCondition, int, Lock = 1, Open = 2, Unpublished = 3)

ENUM(AttractionDifficulty, int, Normal = 1, Hard = 2, Expert = 3)

// Of its group among those of a guide event.
constexpr int GetAttractionGroupIndex(AttractionDifficulty difficulty) { return int(difficulty) - 1; }

// A place on the map, with the stages of one location.
struct Attraction : Model<Attraction> {
    int Id = 0;
    std::string Name;
    Shared<AttractionPosition> Position;
    StageCondition Condition{};
    std::string UnlockDescription;
    int OutGameBgmId = 0;
    int OutGameSubBgmId = 0;
    List<Stage> Stages;
    int LocationId = 0;
    std::string AttractionAssetSuffix;
    std::string LocationAssetSuffix;
    std::string FriendProgressBarAssetSuffix;
    Shared<Net::PlayableVersion> PlayableVersion;
    List<int> SplitStageIds;
    int SubClearStarId = 0;
    int RefAttractionId = 0;
    DateTime StartAt;

    int GetKey() const { return Id; }

    bool IsOpen() const { return Condition == StageCondition::Open; }
    bool Unpublished() const { return Condition == StageCondition::Unpublished; }
    bool isChallenge() const;
    bool isMapAttraction() const { return Id <= 200; }  // those of events come after

    int GetClearStarAmount() const;
    int GetTotalClearStarAmount() const { return 3 * int(Stages.size()); }
    bool IsLastStageClear() const;
    bool HasExtraStage() const;  // as when it was first asked

    mutable int extraStageCount = -1;
};

struct AttractionPosition : Model<AttractionPosition> {
    Shared<Position> IconPosition;
    Shared<Position> ButtonPosition;
    Shared<Position> CharaPosition;

    mutable Shared<Position> effectPos;

    // ---- Only other editions call these

    // The anchor for effects in the icon's quarter of the screen, as when it was first asked.
    Shared<Position> EffectPos() const;
};

struct UserLastPlayedAttraction : Model<UserLastPlayedAttraction> {
    int GuideId = 0;
    int AttractionId = 0;
    int LocationId = 0;
};

}
