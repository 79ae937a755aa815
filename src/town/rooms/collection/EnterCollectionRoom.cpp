#include "town/rooms/collection/EnterCollectionRoom.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "scenes/town/SceneRooms.h"
#include "scenes/town/TownMove.h"
#include "town/rooms/collection/UI_StreetCollectionRoomInfo.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/ui/StreetUIManager.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float WAY_INSIDE = 0.8f;

static Routine TellWhyNot(Ref<GameObject> building, std::string why) {
    const auto ui = StreetManager::I()->UI();
    if (!ui) co_return;
    const auto info = co_await ui->Window<UI_StreetCollectionRoomInfo>("collectionroominfo");
    if (info.value && building) info.value->SetUpOpen(*building, why);
}

void EnterCollectionRoom(Ref<GameObject> building) {
    TownMove move{.to = SceneType::CollectionRoom, .param = std::make_shared<SceneCollectionRoom::Param>()};
    if (const auto street = StreetManager::I(); building && street) {
        const bool isReleased = street->Top().IsCollectionRoomReleased;
        if (!isReleased || GlobalDataManager::I()->Data.UserDeco.empty()) {
            street->StartRoutine(
                TellWhyNot(building, isReleased ? "得到第一件装饰\n就能进收藏室啦！" : "收藏室还在布置\n再等等哦！"));
            return;
        }
        street->Player()->FixedMove(building->Transform().WorldPosition() +
                                        street->Player()->CollectionRoomCameraOffset(),
                                    street->Camera()->Control()->MaxDepthRot(), WAY_INSIDE);
        move.delay = WAY_INSIDE;
    }
    move.Begin();
}

}
