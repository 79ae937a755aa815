#pragma once
#include "net/Model.h"

namespace Orbwell {
struct BubbleCharaData;
}

namespace Orbwell::Net {

struct InGameCharaInfo;
struct InGameDirection;
struct InGameNormal;
struct InGameScoreAttack;
struct Item;
struct PuzzleItemExchange;
struct PuzzleStartDirection;
struct StageClearMission;
struct StageMissionInGame;

ENUM(InGameType, int, Normal = 1, ScoreAttack = 2, TotalPointEvent = 3, DailyRankingEvent = 4, BattleEvent = 5,
     BingoEvent = 6, FixedTermRankingEvent = 7, PartyEvent = 8, JigsawEvent = 9, TeamMatchEvent = 10)

ENUM(PlayInfoReason, int, ComboDeprecated = 1, Skill = 2, Item = 3, Gimmick = 4, ShootScore = 5, Combo = 6,
     GainSkillPoint = 7, SkillInvoke = 8, ChangeSelectedSkillAction = 9, ShootTiming = 10,
     InitialChangeSelectedAction = 11, Resume = 12, ChangeSelectedActionArg = 13, Debug = 99)

// How one stage is played: by whom, for what, and with which start.
struct InGameData : Model<InGameData> {
    Net::InGameType InGameType{};
    int BgmId = 0;
    List<InGameCharaInfo> CharaInfos;
    List<InGameCharaInfo> ExtraCharaInfos;
    List<InGameCharaInfo> SupportCharaInfos;
    float InitSkillPoint = 0;
    std::string PuzzleAsset;
    int AttractionId = 0;
    Shared<StageClearMission> ClearMission;
    List<StageMissionInGame> Missions;
    Shared<StageMissionInGame> Mission;
    Shared<InGameNormal> Normal;
    Shared<InGameScoreAttack> ScoreAttack;
    std::string PauseAssetSuffix;
    std::string CurtainAsset;
    List<InGameDirection> InGameStartDirections;
    List<PuzzleStartDirection> PuzzleStartDirections;
    List<PuzzleItemExchange> EventItemExchanges;
    List<Item> ChallengeItemTargets;
    int InitScore = 0;
    int InitCombo = 0;
    int InitMissionValue = 0;
    int ScoreBonusRate = 0;
    List<PlayInfoReason> PlayInfoReasons;
    int InitialOrder = 0;

    // ---- Who plays, and for what

    // The deck, then extra characters, then supporters.
    std::vector<Shared<const BubbleCharaData>> GetCharaData() const;
    std::vector<int> GetDeckCharaIds() const;

    Shared<StageMissionInGame> GetInGameMission(int missionId) const;

    // ---- The kind of stage

    MEMBER_ENUM(InGameRule, int, Normal, TimeLimit)
    InGameRule Rule() const { return IsMultiUserPlay() ? InGameRule::TimeLimit : InGameRule::Normal; }
    bool IsMultiUserPlay() const { return InGameType == InGameType::PartyEvent; }

    bool IsNormalLevel() const;
    bool isChallenge() const;
    int StageIDSubChallenge() const;  // for a challenge, the stage that it is a harder form of

    // ---- What the player may use in it

    bool VitalityState() const;
    bool FerverState() const;
    bool BoomState() const;
    bool ArrowState() const;
    bool EmptyState() const;

    // True while it is still locked.
    bool GetInstructionItemUnLock(int unlockStageID) const;
};

}
