/*
 * Names the fields of a stage's parts for the serializer and converts the event times of a
 * direction into seconds.
 */
#include "model/puzzle/InGameCharaInfo.h"

namespace Orbwell::Net {

SERIALIZER(InGameCharaInfo, Id, Score, GroupId, Tagids, StandbyChara, SkillLevel, RequiredSkillPoint,
           RequiredVariableSkillPoint, SkillEffectAssetPath, SkillMoviePath, SkillMovieVersion, SkillMovieSize,
           CharaAssetSuffix, SpriteLayout, AnimatorPrefix)
SERIALIZER(InGameNormal, LocationId, StageId, PrevClearStar)
SERIALIZER(InGameScoreAttack, HighScore, Title, IsFriendCharaTraining)
SERIALIZER(InGameDirection, Type, Priority, AssetPath, Duration, SeId, SeWaitMiliSec, StartPosition, EndPosition,
           IsDelete, Attribute, EventDurations)

List<float> InGameDirection::EventDurationsTime() const {
    // A missing list stays missing, so a caller can tell it from an empty one.
    if (!EventDurations) return nullptr;
    std::vector<float> seconds;
    // The cast comes before the division to keep the fraction: 1500 gives 1.5, not 1.
    for (const int duration : EventDurations) seconds.push_back(float(duration) / 1000);
    return seconds;
}

}
