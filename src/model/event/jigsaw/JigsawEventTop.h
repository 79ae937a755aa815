#pragma once
#include "model/event/jigsaw/JigsawEventStageGroupReward.h"

namespace Orbwell {

// A picture, and how many of its pieces are in place. That is also the place of the next one.
struct UserJigsaw {
    int Id = 0;
    int CurrentIndex = 0;
    int MaxCount = 0;

    bool IsComplete() const { return CurrentIndex == MaxCount; }
    int MissingPieces() const { return MaxCount - CurrentIndex; }
};

}

namespace Orbwell::Net {

struct JigsawEventAssistedUserInfo;
struct JigsawEventReturnedAssistInfo;
struct JigsawEventStage;
struct JigsawEventStageGroup;
struct JigsawEventUser;
struct ShareParam;

// A group of stages is a picture, and each stage one of its pieces. Both count from 1.
struct JigsawEventTop : Model<JigsawEventTop> {
    List<JigsawEventStageGroup> StageGroups;  // by their numbers
    List<JigsawEventStageGroupReward> Rewards;
    List<int> EventCharaIds;               // who stands in the scenery
    std::string CharaIntervalInfo;         // who rests, see UserEventTeam::SetBreakTimeParam
    int CharaIntervalResetCoinAmount = 0;  // what it costs to end that
    Shared<Net::UserJigsawEventStatus> UserJigsawEventStatus;
    List<JigsawEventUser> AssistantUsers;  // who help in the next stage
    bool IsPlayedDirection = false;        // the player has seen how his newest piece was put into place
    Shared<JigsawEventAssistedUserInfo> AssistedUserInfo;
    bool CanSendAssist = false;
    Shared<JigsawEventReturnedAssistInfo> ReturnedAssistInfo;
    List<int> IntParams;
    List<int> StringParams;

    bool IsComplete() const { return UserJigsawEventStatus->IsComplete; }
    void SetDirectionPlayed() { IsPlayedDirection = true; }

    // ---- Pictures. What isn't there has no pieces

    Shared<JigsawEventStageGroup> StageGroup(int group) const;
    Shared<JigsawEventStageGroup> CurrentStageGroup() const { return StageGroup(UserJigsawEventStatus->StageGroup); }
    Shared<JigsawEventStage> CurrentStage() const;
    int StageCount(int group) const;  // -1 where there is no such picture

    // ---- Where the player stands

    Net::UserJigsawEventStatus PreviousUserJigsawEventStatus() const;  // one piece earlier

    // The board that the top shows: before the newest piece, as long as the player hasn't seen that one, and then with
    // it, so that a finished picture stays until he has points for the next.
    UserJigsaw PerformanceUserJigsaw() const;
    UserJigsaw CurrentUserJigsaw() const;  // that he has to do next

    Shared<JigsawEventStageReward> GetNextReward() const;  // that of the whole picture counts for its last piece

    // ---- Only other editions call these

    int CurrentStageCount() const { return StageCount(UserJigsawEventStatus->StageGroup); }
    int PreviousStageCount() const { return StageCount(UserJigsawEventStatus->StageGroup - 1); }

private:
    UserJigsaw BoardOf(const Net::UserJigsawEventStatus& status) const;
};

struct JigsawEventStageGroup : Model<JigsawEventStageGroup> {
    int Id = 0;
    int Group = 0;
    List<JigsawEventStage> Stages;
    int Rows = 0;
    int Cols = 0;
    std::string JigsawAsset;
    bool CanShareIfCompleted = false;
    std::string ShareBalloonAsset;
    Shared<Net::ShareParam> ShareParam;
};

struct JigsawEventStage : Model<JigsawEventStage> {
    int Stage = 0;
};

}
