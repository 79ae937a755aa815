#include "events/totalpoint/edition10013/EventTotalPointTopManager10013.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/save/SaveData.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/jigsaw/JigsawParser.h"
#include "events/jigsaw/JigsawSaveData.h"
#include "events/totalpoint/edition10013/Event10013TopModelDirection_Normal.h"
#include "events/totalpoint/edition10013/PictureParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"

namespace Orbwell {

const Net::AdventureEventTop& EventTotalPointTopManager10013::Adventure() const {
    return *EventTopResponse()->AdventureEvent;
}

Ref<Event10013TopModelDirection_Normal> EventTotalPointTopManager10013::Scenery() const {
    return Ref<Event10013TopModelDirection_Normal>::From(EventTopModelManager()->CurrentDirection());
}

// All that this top is made of may count on the records. The list of pictures has the texts of the jigsaws. Pieces that
// wait to be put into place before his first point are from the last time that the event was here.
Routine EventTotalPointTopManager10013::Prepare() {
    auto& adventure = EventTopResponse()->AdventureEvent;
    if (!adventure) adventure = std::make_shared<Net::AdventureEventTop>();
    if (!adventure->StageInfo) adventure->StageInfo = std::make_shared<Net::AdventureEventStageInfo>();
    if (!adventure->HasPoint()) JigsawSaveData::Delete();
    JigsawParser::AddJigsawMaster(EventID(), *adventure);
    co_await Ask<>([](auto loaded) {
        MessageManager::I()->LoadCommonSubMessage(MessageManager::SubMessageType::Event,
                                                  int(Net::GameEventType::Jigsaw), loaded);
    });
}

// ---- Opening

Routine EventTotalPointTopManager10013::OnOpen() {
    if (const auto scenery = Scenery()) co_await scenery->PutDirection();
    co_await EventTotalPointTopManagerBase::OnOpen();
}

// A player without points sees the pieces fall, once.
Routine EventTotalPointTopManager10013::EventInviteCardProcess() {
    const std::string id = std::to_string(EventID());
    if (SaveData::GetInt(SaveData::Key::OpeningDirection, id) < 1 && !Adventure().HasPoint() && Scenery()) {
        co_await Scenery()->OpeningDirectionImpl();
        SaveData::SetInt(SaveData::Key::OpeningDirection, id, 1);
        SaveData::Save();
    }
    co_await EventTotalPointTopManagerBase::EventInviteCardProcess();
    SetCurrentPiece();
}

// That which the player wins next lies in the panel, not on the ground.
void EventTotalPointTopManager10013::SetCurrentPiece() const {
    const auto panel = EventTopUiManager()->CurrentUiLayout()->Find<UIEventTotalPoint10013CollectedPointParts>();
    if (!panel || !Scenery() || Adventure().IsComplete()) return;
    if (const auto piece = Scenery()->ProgressPiece()) panel->SetPiece(piece);
    else LogError("piece is null");
}

void EventTotalPointTopManager10013::OpenJigsawList() {
    if (list) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    list = EventTopUiManager()->CreateDialog(listDialog);
    if (!list->SetOpen(*EventTopResponse()) || !EventTopUiManagerBase::OpenOnce(*list)) list->Object().Destroy();
}

}
