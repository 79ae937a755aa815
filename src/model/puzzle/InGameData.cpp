#include "model/puzzle/InGameData.h"

namespace Orbwell::Net {

SERIALIZER(InGameData, InGameType, BgmId, CharaInfos, ExtraCharaInfos, SupportCharaInfos, InitSkillPoint, PuzzleAsset,
           AttractionId, ClearMission, Missions, Mission, Normal, ScoreAttack, PauseAssetSuffix, CurtainAsset,
           InGameStartDirections, PuzzleStartDirections, EventItemExchanges, ChallengeItemTargets, InitScore, InitCombo,
           InitMissionValue, ScoreBonusRate, PlayInfoReasons, InitialOrder)

}
