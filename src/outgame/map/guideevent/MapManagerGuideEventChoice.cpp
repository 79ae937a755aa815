/*
 * Decides which difficulty and which attraction a guide event shows, and changes between them. The
 * choice travels through the location saved for each event: a change writes it first, fades out
 * and changes the map's state, and ChooseEventAttraction reads it back when the event is set up
 * again. ChooseEventGroup runs before that, but only on a fresh entry, and there the stage that a
 * team is in goes before the saved place.
 */
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "data/save/SaveData.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/stage/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/guideevent/MapGuideEvent.h"
#include "ui/loading/UIShield.h"

// Which attraction of which difficulty a guide event shows.
namespace Orbwell {

static int SavedLocation(int eventId) {
    return SaveData::GetInt(SaveData::Key::GuideEventSelectedLocation, std::to_string(eventId), -1);
}

static void SaveLocation(int eventId, int locationId) {
    SaveData::SetInt(SaveData::Key::GuideEventSelectedLocation, std::to_string(eventId), locationId);
    SaveData::Save();
}

// ---- On entering

// That of the stage which the team is in the middle of. The stage learns where it is.
static Shared<Net::AttractionGroup> FindCurrentStage(const Net::GuideEventTop& top) {
    // The caller has made sure that there is one. It is shared with `shown->eventCurrentStage`, so
    // what is written here is what CurrentEventStageIndex reads. With the stage third in its
    // attraction, StageIndex becomes 2.
    Net::EventCurrentStage& current = *top.EventCurrentStage;
    return Find(top.AttractionGroups, [&](const Net::AttractionGroup& group) {
        // Each group without the stage sets this back to null, so that after a search in vain the
        // stage counts as none.
        current.StageInAttraction = Find(group.Attractions, [&](const Net::Attraction& attraction) {
            for (std::size_t i = 0; i < attraction.Stages.size(); ++i) {
                if (attraction.Stages[i].Id != current.StageId) continue;
                current.StageIndex = int(i);
                current.Mission = attraction.Stages[i].ClearMission;
                return true;
            }
            return false;
        });
        return bool(current.StageInAttraction);
    });
}

// The event may have come again since the player was there: then the way to it is closed.
static Shared<Net::Attraction> OpenAttractionAt(const Net::AttractionGroup& group, int locationId) {
    return Find(group.Attractions,
                [&](const Net::Attraction& each) { return each.LocationId == locationId && each.IsOpen(); });
}

// Where the team is, else where the player was last.
void MapManager::ChooseEventGroup() {
    const Net::GuideEventTop& top = *shown->eventTopResponse->GuideEvent;
    const auto& team = shown->eventTopResponse->UserEventTeam;
    shown->eventCurrentStage = top.EventCurrentStage;
    if (shown->eventCurrentStage && shown->eventCurrentStage->StageId > 0 && team && team->CurrentIndex != 0) {
        shown->eventAttractionGroup = FindCurrentStage(top);
        // ChooseEventAttraction goes by the saved location alone, so the team's has to be saved to
        // be shown. Where no group has the stage, the group stays null and the event begins at its
        // first.
        if (shown->eventAttractionGroup)
            SaveLocation(shown->gameEventData->Id, shown->eventCurrentStage->StageInAttraction->LocationId);
        return;
    }
    shown->eventAttractionGroup = Find(top.AttractionGroups, [&](const Net::AttractionGroup& group) {
        return bool(OpenAttractionAt(group, SavedLocation(shown->gameEventData->Id)));
    });
}

// The event begins anew where that leads nowhere.
void MapManager::ChooseEventAttraction() {
    const auto first = shown->eventTopResponse->GuideEvent->AttractionGroups.Share(0);
    if (!shown->eventAttractionGroup) shown->eventAttractionGroup = first;
    // This looks only in the group that is set. ChangeEventAttraction must therefore be given a
    // location of the current group, or the first attraction is shown.
    shown->currentEventAttraction =
        OpenAttractionAt(*shown->eventAttractionGroup, SavedLocation(shown->gameEventData->Id));
    if (shown->currentEventAttraction) return;

    shown->eventAttractionGroup = first;
    // Taken without asking IsOpen, so that there is an attraction to show in any case.
    shown->currentEventAttraction = first->Attractions.Share(0);
    SaveLocation(shown->gameEventData->Id, shown->currentEventAttraction->LocationId);
}

// ---- To another attraction or difficulty

void MapManager::ChangeEventAttraction(int eventId, int location) {
    SaveLocation(eventId, location);
    StartRoutine(SwitchEventAttraction(false));
}

void MapManager::ChangeEventDifficulty(Net::AttractionDifficulty difficulty, int index, bool isSilent) {
    if (!shown->eventTopResponse || difficulty == shown->eventAttractionGroup->AttractionDifficultyEnum()) return;
    // Kept back until the team's stage is given up. If the player says no or the request fails,
    // neither the group nor the saved location has changed. `index` must lie within the new
    // group's attractions.
    const auto change = [this, difficulty, index] {
        shown->eventAttractionGroup =
            shown->eventTopResponse->GuideEvent->AttractionGroups.Share(GetAttractionGroupIndex(difficulty));
        SaveLocation(shown->gameEventData->Id, shown->eventAttractionGroup->Attractions[index].LocationId);
        StartRoutine(SwitchEventAttraction(true));
    };
    if (CurrentEventStageIndex() < 0) return change();

    const auto messages = MessageManager::I();
    ResetCurrentEventStage(messages->GetSubMessage("20000_TEAM_STAGE_RESET"),
                           messages->GetSubMessage("20000_TEAM_STAGE_RESET_CONFIRM"), {this, change});
    if (!isSilent) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// Behind the mask. Another difficulty has screens of its own.
Routine MapManager::SwitchEventAttraction(bool isOtherDifficulty) {
    // Set until InitGuidEvent or LeaveGuideEvent clears it, this lets one change run at a time and
    // tells OpenGuideEvent to skip the request.
    if (std::exchange(shown->changeEventAttraction, true)) co_return;
    // It outlasts this routine: UncoverGuideEvent gives it back.
    shown->eventSwitchShield = std::make_shared<Guard>(OutGameUI::I()->Shield()->Hold());
    co_await Ask<>([](auto covered) { OutGameUI::I()->FadeOut(covered); });

    if (const auto choice = attractionSelectDialog()) choice->Close();
    if (isOtherDifficulty) CleanEventObjects();
    co_await NextFrame();
    ChangeState(MapState::STAGE_TOP);
}

Ref<UI_Base> MapManager::attractionSelectDialog() const {
    return shown->eventStageTopUI ? shown->eventStageTopUI->AttractionSelectDialog() : nullptr;
}

}
