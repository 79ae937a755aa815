#include "model/player/UserChara.h"

namespace Orbwell::Net {

SERIALIZER(UserChara, Id, CharaId, Level, Exp, ExpPrev, ExpNext, SkillRank, SkillRequiredCount, SkillExp, SkillExpPrev,
           SkillExpNext, StackCnt, MaxStackCount, MaxLevel, MaxSkillLevel, Skill, InGameBgmId, CharaQuest, GetTimeStamp,
           Tags, Score, CharaCrown, IsFavorite, FavoriteAt)
SERIALIZER(UserCharaInterval, UserCharaId, RefleshAt)
SERIALIZER(UserCharaPlusTicket, Id, ExpireAt)

}
