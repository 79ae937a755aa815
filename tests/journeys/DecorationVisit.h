#pragma once
#include "model/town/CollectionRoom.h"
#include "scenes/town/SceneRooms.h"
#include "scenes/town/TownMove.h"

// As the pomm whose turn it is leads the player there from the collection.
inline void LookAtDecoration(int decoId) {
    const auto param = std::make_shared<Orbwell::SceneDecoViewer::Param>();
    param->decoId = decoId;
    for (const auto& [charaId, wanted] : {std::pair(1002, 2), std::pair(1003, 1), std::pair(1001, 2)})
        param->decoRewards.Add(Orbwell::Net::DecoReward{.CharaId = charaId, .DecoId = wanted});
    param->receiveReward = true;
    param->bgmId = 100;
    Orbwell::TownMove{.to = Orbwell::SceneType::DecoViewer, .param = param}.Begin();
}
