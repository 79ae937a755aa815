#include "model/puzzle/InGameCharaInfo.h"

namespace Orbwell::Net {

SERIALIZER(InGameCharaInfo, Id, Score, GroupId, Tagids, StandbyChara, SkillLevel, RequiredSkillPoint,
           RequiredVariableSkillPoint, SkillEffectAssetPath, SkillMoviePath, SkillMovieVersion, SkillMovieSize,
           CharaAssetSuffix, SpriteLayout, AnimatorPrefix)
SERIALIZER(InGameNormal, LocationId, StageId, PrevClearStar)
SERIALIZER(InGameScoreAttack, HighScore, Title, IsFriendCharaTraining)
SERIALIZER(InGameDirection, Type, Priority, AssetPath, Duration, SeId, SeWaitMiliSec, StartPosition, EndPosition,
           IsDelete, Attribute, EventDurations)

}
