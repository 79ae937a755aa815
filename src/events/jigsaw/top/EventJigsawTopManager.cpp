/*
 * Builds the jigsaw top and decides what it opens with. Prepare fills gaps in the event record and
 * loads the board; the scenery and UI managers then read that same record. Whether its direction
 * has been played settles the scenery's direction, the layout and the header and footer.
 */
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "core/Constant.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "events/jigsaw/JigsawParser.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/directions/EventJigsawTopModelDirectionBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "tutorial/EventTutorial.h"

namespace Orbwell {

// Dereferences without a check, so it counts on Prepare having put a record in place.
Net::JigsawEventTop& EventJigsawTopManager::Event() const { return *EventTopResponse()->JigsawEvent; }

// All that this top is made of may count on the record and the player's place.
Routine EventJigsawTopManager::Prepare() {
    auto& event = EventTopResponse()->JigsawEvent;
    if (!event) event = std::make_shared<Net::JigsawEventTop>();
    if (!event->UserJigsawEventStatus)
        event->UserJigsawEventStatus =
            std::make_shared<Net::UserJigsawEventStatus>(Net::UserJigsawEventStatus{.StageGroup = 1, .Stage = 1});
    if (!event->UserJigsawEventStatus->HasProgress()) event->SetDirectionPlayed();  // there is no piece to show
    // Needs the status made above, as it is dereferenced here.
    JigsawParser::AddJigsawMaster(EventID(), event->StageGroups, *event->UserJigsawEventStatus);
    place = JigsawRoot.Instantiate(EventTopModelManager()->EventTopModelRoot()).Object();
    jigsaw = JigsawController::Create(place);
    // This is the picture the direction plays on, which can still be the one before the current
    // picture.
    co_await jigsaw->Load(event->PerformanceUserJigsaw(), Constant::LAYER_MASK_EVENT_CHARA);
}

void EventJigsawTopManager::OnClose() { Utility::DestroySceneObject(std::exchange(place, nullptr)); }

// Meanwhile nothing else can be tapped.
Routine EventJigsawTopManager::EventTutorialProcess() {
    const auto event = EventTopResponse()->Event;
    if (!event || event->IsEnded || event->IsExpire()) co_return;
    // The locks are held until this routine ends, whichever tips are shown in between.
    const Guard locks = CommonUIManager::I()->HoldAllLocks();
    SetInputEnabled(true);
    co_await EventTutorial::Boot(event->Id, "outgame_top_tips", false);
    if (!Event().AssistantUsers.empty())
        co_await EventTutorial::Boot(EventJigsawCommonID, "outgame_jigsaw_top_support_pomm");
    co_await EventTutorial::Boot(EventJigsawCommonID, "outgame_jigsaw_top_support_button");
    // In group 1 no earlier picture lies behind the player, so this tip starts with group 2, and
    // only after the direction.
    if (Event().IsPlayedDirection && Event().UserJigsawEventStatus->StageGroup > 1)
        co_await EventTutorial::Boot(event->Id, "outgame_jigsaw_top_complete_puzzle");
    SetInputEnabled(false);
}

// ---- The scenery

bool EventJigsawTopModelManager::IsOpeningDue() const {
    return EventTopModelManagerBase::IsOpeningDue() &&
           !EventTopResponse()->JigsawEvent->UserJigsawEventStatus->HasProgress();
}

int EventJigsawTopModelManager::PrepareDirectionData() const {
    return int(EventTopResponse()->JigsawEvent->IsPlayedDirection ? DirectionEnum::Normal : DirectionEnum::PutPiece);
}

Ref<Transform> EventJigsawTopModelManager::TryGetCharaRoot(int index) const {
    // The cast gives null for a direction of another kind, and callers then get no root.
    const auto shown = Ref<EventJigsawTopModelDirectionBase>::From(CurrentDirection());
    return shown ? shown->TryGetCharaRoot(index) : nullptr;
}

// ---- The UI

// Not before the piece is in its place.
bool EventJigsawTopUiManager::ShouldShowHeaderFooterOnOpen() const {
    return EventTopResponse()->JigsawEvent->IsPlayedDirection;
}

int EventJigsawTopUiManager::PrepareLayoutData() {
    const Net::JigsawEventTop& event = *EventTopResponse()->JigsawEvent;
    // One missing piece means that the piece about to be laid is the last. With 8 of 9 in place
    // the count is 1 and JigsawComplete is chosen; with 7 the base class decides.
    const bool completesPicture = !event.IsPlayedDirection && event.PerformanceUserJigsaw().MissingPieces() == 1;
    return completesPicture ? int(LayoutEnum::JigsawComplete) : EventTopUiManagerBase::PrepareLayoutData();
}

}
