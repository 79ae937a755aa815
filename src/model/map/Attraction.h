#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AttractionPosition;
struct PlayableVersion;
struct Position;
struct Stage;

ENUM(StageCondition, int, Lock = 1, Open = 2, Unpublished = 3)

struct Attraction : Model<Attraction> {
    int Id = 0;
    std::string Name;
    std::shared_ptr<AttractionPosition> Position;
    StageCondition Condition{};
    std::string UnlockDescription;
    int OutGameBgmId = 0;
    int OutGameSubBgmId = 0;
    List<Stage> Stages;
    int LocationId = 0;
    std::string AttractionAssetSuffix;
    std::string LocationAssetSuffix;
    std::string FriendProgressBarAssetSuffix;
    std::shared_ptr<Net::PlayableVersion> PlayableVersion;
    List<int> SplitStageIds;
    int SubClearStarId = 0;
    int RefAttractionId = 0;
    DateTime StartAt;

    int GetKey() const { return Id; }
};

struct AttractionPosition : Model<AttractionPosition> {
    std::shared_ptr<Position> IconPosition;
    std::shared_ptr<Position> ButtonPosition;
    std::shared_ptr<Position> CharaPosition;
};

struct UserLastPlayedAttraction : Model<UserLastPlayedAttraction> {
    int GuideId = 0;
    int AttractionId = 0;
    int LocationId = 0;
};

}
