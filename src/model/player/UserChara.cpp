/*
 * Looks up the game's data for a character that the player owns, and turns its experience into
 * rates and texts. Level and skill follow the same pattern: the highest level is handled first,
 * then the share of the present level is taken.
 */
#include "model/player/UserChara.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"

namespace Orbwell::Net {

SERIALIZER(UserChara, Id, CharaId, Level, Exp, ExpPrev, ExpNext, SkillRank, SkillRequiredCount, SkillExp, SkillExpPrev,
           SkillExpNext, StackCnt, MaxStackCount, MaxLevel, MaxSkillLevel, Skill, InGameBgmId, CharaQuest, GetTimeStamp,
           Tags, Score, CharaCrown, IsFavorite, FavoriteAt)
SERIALIZER(UserCharaInterval, UserCharaId, RefleshAt)
SERIALIZER(UserCharaPlusTicket, Id, ExpireAt)

Shared<Chara> UserChara::SelfChara() const {
    // Only a find is kept. A null is looked up again at the next call, so data that arrives later
    // is still picked up.
    if (!selfChara) selfChara = Data().Chara.Get(CharaId);
    return selfChara;
}

bool UserChara::IsInSupportTeam() const { return Data().SupportContinceCharaId(CharaId); }

// A level that takes no experience is as good as done.
static float RateOf(int done, int all) { return all > 0 ? float(done) / float(all) : 1; }
// Rounds down, so 0.999 shows as "99%" and a level looks full only when it is.
static std::string TextOf(float rate) { return fmt::format("{}%", int(std::floor(rate * 100))); }

// With Exp 175, ExpPrev 100 and ExpNext 200 the rate is 75 / 100 = 0.75. At the highest level it
// is 0, not 1, so a caller must ask IsLevelMax to tell that from a fresh start.
float UserChara::ExpProgressRate() const { return IsLevelMax() ? 0 : RateOf(CurrentExp(), CurrentExpNext()); }

std::string UserChara::ExpProgressRateText() const { return IsLevelMax() ? "MAX" : TextOf(ExpProgressRate()); }

float UserChara::SkillExpProgressRate() const {
    return IsSkillLevelMax() ? 0 : RateOf(CurrentSkillExp(), CurrentSkillExpNext());
}

std::string UserChara::SkillExpProgressRateText() const {
    return IsSkillLevelMax() ? "MAX" : TextOf(SkillExpProgressRate());
}

}
