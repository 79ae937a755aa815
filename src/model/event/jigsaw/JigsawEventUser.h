#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(JigsawEventAssistStatus, int, None = 0, Assisting = 1, Returned = 2, Waiting = 3)

struct JigsawEventUser : Model<JigsawEventUser> {
    std::string FetchedDisplayName;
    int UserId = 0;
    std::string KoloId;
    std::string Name;
    int CharaId = 0;
    int CharaLevel = 0;
    std::string Introduction;
    DateTime LastLoginAt;
    bool IsFriend = false;
    bool IsBestFriend = false;
    DateTime AcceptedAt;
    int ClearStageGroupCount = 0;
    int SendAssistCount = 0;
    int ReceiveAssistCount = 0;
    JigsawEventAssistStatus Status{};
    DateTime ReturnAt;
    DateTime IntervalAt;
    DateTime LastAssistUpdateAt;
};

}
