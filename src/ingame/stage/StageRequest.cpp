#include "ingame/stage/StageRequest.h"
#include "data/GlobalDataManager.h"
#include "model/map/AttractionPrepare.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"

namespace Orbwell {

Ask<std::shared_ptr<InGameParam>> RequestStage(int stageId) {
    return Ask<std::shared_ptr<InGameParam>>([&](Reply<std::shared_ptr<InGameParam>> reply) {
        Net::AttractionPrepareApi api;
        api.Param.StageId = stageId;
        api.Param.CharaId = GlobalDataManager::I()->User().CharaId;
        api.onSuccess.Add([reply](Net::AttractionPrepareResponse& response) {
            const auto param = std::make_shared<InGameParam>();
            param->SetStage(response);
            reply(param);
        });
        Net::NetworkManager::I()->Request(api);
    });
}

}
