/*
 * Lists the characters of the player's pomms and reacts when a pomm is saved. Both lists follow
 * the order of the cache, so without a change in between the same index means the same pomm.
 */
#include "data/cache/UserCharaData.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/CharaData.h"
#include "model/chara/CharaQuest.h"

namespace Orbwell {

std::vector<int> UserCharaData::GetAllUserCharaIds() const {
    std::vector<int> ids;
    for (const Net::UserChara& chara : *this) ids.push_back(chara.CharaId);
    return ids;
}

std::vector<Shared<Net::Chara>> UserCharaData::GetCharas() const {
    std::vector<Shared<Net::Chara>> charas;
    // A character that isn't cached yet keeps its place as null, so callers must check each entry.
    for (const Net::UserChara& chara : *this) charas.push_back(Data<CharaData>().Get(chara.CharaId));
    return charas;
}

void UserCharaData::OnSave(Net::UserChara& chara) {
    Data().TellOfPlayer();
    // The interval counts from the moment of saving, by the TimeManager's clock. A pomm may have
    // no CharaQuest.
    if (chara.CharaQuest) chara.CharaQuest->IntervalStartTime = GlobalDataManager::I()->Time.CurrentUnixTime();
}

}
