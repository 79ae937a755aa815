#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct YbClientData;
}

// The step of a stage that an event tells of.
ENUM(LevelType, int, None, ClickMap, ClickMapStart, ClickLevelOkReward, ClickLevelAgainOkReward,
     ClickLevelPuuPuuOkReward, ClickLevelPuuPuuConfirmOkReward, ClickLevelPuuPuuAgainOkReward,
     ClickLevelPuuPuuConfirmAgainOkReward)

ENUM(LeveLogType, int, None, ChuShi, Now, Complete)

// The numbers by which the server knows the player's way through the first stages. 0 where a step has none.
namespace YbClientDataLog {

int CodeOf(int stageId, LevelType step);
int Get_IsLoadingMapNum(int stageId, LeveLogType state);  // while it loads, and when it is complete

// The player has come so far. Only the first time counts, and only where the server wants to know.
void Reach(int stageId, LevelType step);
void Reach(int stageId, LeveLogType loading);

}

// Remembers these steps on the device, and tells the server of all of them. One more report of the same step adds what
// it knows to the record.
class YbClientDataLogLogManager : public Singleton<YbClientDataLogLogManager> {
public:
    using Params = std::array<std::int64_t, 4>;

    void CreateYbClientSaveDataLog(int code, const Params& params);
    void SaveRecord();

    static Zelkor::Net::List<Net::YbClientData> FormatSaveDataToYbClientDataFlag();  // all that were ever saved
    static void YbClienDataSave();                                                   // sends them
    void TellNews();  // the same, if there is one that the server doesn't know

private:
    int logID = 0;
    Params record{};
    bool hasNews = false;

    REFLECT(YbClientDataLogLogManager, Behaviour)
};

}
