#include "town/minigame/MiniGameReport.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "net/call/WaitForApi.h"

namespace Orbwell {

// Who has left the street before the answer comes has won the points all the same.
Ask<Net::MiniGameFinishResponse> ReportMiniGame(int id, int score, Guard (*waiting)()) {
    Net::MiniGameFinishApi api;
    api.Param.Id = id;
    api.Param.Score = score;
    api.onSuccess.Add([](const Net::MiniGameFinishResponse& won) {
        if (won.UserParadePoint) Data().UserParadePoint = won.UserParadePoint;
    });
    return Net::WaitForApi(api, waiting);
}

}
