/*
 * Names the fields of a character's skill and of the presentations that explain it.
 */
#include "model/chara/CharaSkill.h"

namespace Orbwell::Net {

SERIALIZER(CharaSkill, SkillId, Desc, LevelUpText, PlayMovieName, PlayMovieVersion, PlayMovieImage, PlayableVersion,
           SkillType, SkillPresentations)
SERIALIZER(CharaSkillPresentation, Type, Attribute)

}
