#include "model/event/jigsaw/JigsawEventUser.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventUser, UserId, KoloId, Name, CharaId, CharaLevel, Introduction, LastLoginAt, IsFriend,
           IsBestFriend, AcceptedAt, ClearStageGroupCount, SendAssistCount, ReceiveAssistCount, Status, ReturnAt,
           IntervalAt, LastAssistUpdateAt)

}
