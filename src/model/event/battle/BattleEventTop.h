#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BattleEventLeague;
struct UserBattleEventStatus;

// The ladder of leagues, and where the player stands on it.
struct BattleEventTop : Model<BattleEventTop> {
    List<BattleEventLeague> Leagues;
    std::string OutGameBackgroundAsset;
    std::string OutGameCharaStandAsset;
    std::string IconBackgroundFlagAsset;
    std::string UnpromotableText;
    Shared<Net::UserBattleEventStatus> UserBattleEventStatus;
    List<int> IntParams;
    List<std::string> StringParams;

    Shared<BattleEventLeague> FindLeague(int id) const;
    Shared<BattleEventLeague> CurrentLeague() const;
    Shared<BattleEventLeague> NextLeague() const;
    bool IsRankUpSuppressed() const;  // he has all points, and the next league isn't open
    bool IsComplete() const;          // there is none above
};

}
