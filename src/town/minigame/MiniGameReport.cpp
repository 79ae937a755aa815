#include "town/minigame/MiniGameReport.h"
#include "net/call/WaitForApi.h"

namespace Orbwell {

Ask<Net::MiniGameFinishResponse> ReportMiniGame(int id, int score, Guard (*waiting)()) {
    Net::MiniGameFinishApi api;
    api.Param.Id = id;
    api.Param.Score = score;
    return Net::WaitForApi(api, waiting);
}

}
