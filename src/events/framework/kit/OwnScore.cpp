/*
 * Adds up scores from the player's own data, where a missing pomm counts 0: a leader with 500 and
 * supporters with 200 and 100 gives 800.
 */
#include "events/framework/kit/OwnScore.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/player/User.h"

namespace Orbwell {

int OwnScoreOf(int charaId) {
    const auto scoreOf = [](int id) {
        const auto own = Data<UserCharaData>().Get(id);
        return own ? own->Score : 0;
    };
    int score = scoreOf(charaId);
    if (charaId == GlobalDataManager::I()->User().CharaId)
        for (const int id : Data().SupportList) score += scoreOf(id);
    return score;
}

}
