#pragma once
#include "core/Game.h"

namespace Orbwell::Net {
struct YbUserShare;
}

// The rewards for shares begin anew each day.
namespace Orbwell::ShareTools {

void AskForSharesLeft();  // how many more bring one: Data().RemainShareCount

// Acts once on each day of the month that differs from the one of the last call, by the server's clock.
void CheckNowTime(const Action<>& nextDayAction);

// ---- Rewards for each kind of share, which other editions fill in. Here they stay empty.

inline std::int16_t lotteryGiftType, levelGiftType, lotteryFirst, levelFirst, lotteryLeft, levelLeft, hyLeft;
inline Shared<Net::YbUserShare> shareData;

// Each logs an error where there is none.
Shared<Net::YbUserShare> GetLotteryShareData();

// ---- Only other editions call these

// On a new day, asks the server whether the next share is the first.
void ResetAboutShare();
Shared<Net::YbUserShare> GetLevelscoreShareData();
Shared<Net::YbUserShare> GetHypostheniaShareData();

}
