/*
 * Holds what a jigsaw event reports after play: the points by their captions, the progress through
 * one or more stages, the reward, and the status before and after. It also names the partner and
 * helpers for what comes next.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Friend;
struct JigsawEventResultPointInfo;
struct JigsawEventStageGroupReward;
struct JigsawEventStageProgress;
struct JigsawEventUser;
struct ProgressValue;
struct UserJigsawEventStatus;

struct JigsawEventResult : Model<JigsawEventResult> {
    List<JigsawEventResultPointInfo> AcquiredPointInfoList;
    Shared<JigsawEventStageGroupReward> AcquiredReward;
    List<JigsawEventStageProgress> StageProgresses;
    int StageGroupId = 0;
    int BeforeStageGroup = 0;
    int BeforeStage = 0;
    // Net:: is needed because the field bears the name of its type.
    Shared<Net::UserJigsawEventStatus> UserJigsawEventStatus;
    List<Friend> Friends;
    int NextCharaId = 0;
    List<JigsawEventUser> NextAssistantUsers;
    List<int> IntParams;
    List<int> StringParams;

    // The index is a place in StageProgresses from 0, not a stage number.
    Shared<JigsawEventStageProgress> GetStageProgress(int index) const;  // none beyond the last one
    int GetAcquirePoint() const;                                         // in all
};

struct JigsawEventResultPointInfo : Model<JigsawEventResultPointInfo> {
    std::string Caption;
    int Point = 0;
};

struct JigsawEventStageProgress : Model<JigsawEventStageProgress> {
    int Stage = 0;
    Shared<ProgressValue> StageProgress;
};

}
