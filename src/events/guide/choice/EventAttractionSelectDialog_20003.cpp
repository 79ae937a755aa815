/*
 * Drives the variant whose cursor is moved by an animator instead of by position. A state is named
 * by the number of an attraction, a walk by two of them, as in 1to2. The map camera is off from
 * the end of the opening until the dialog closes.
 */
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "events/guide/choice/EventAttractionSelectDialog.h"
#include "events/guide/choice/EventAttractionSelectIcon.h"
#include "model/event/EventTop.h"
#include "model/event/GuideEventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"

namespace Orbwell {

void EventAttractionSelectDialog_20003::SetUp(Shared<Net::EventTopResponse> top, int) {
    cachedEvent = top->Event;
    cachedAttractions = top->GuideEvent->AttractionGroups[0].Attractions;
    FillIcons(StarMaxCountFormat);
}

// ---- The map behind it costs time that nobody sees

void EventAttractionSelectDialog_20003::OnCompleteOpen() {
    const auto map = OutGameUI::ShownMap();
    if (!map) return;
    map->SetEnableMapCamera(false);
    // The map may be gone by the time the guard is given back.
    mapHidden = Guard([map] {
        if (map) map->SetEnableMapCamera(true);
    });
}

void EventAttractionSelectDialog_20003::OnClose() {
    EventAttractionSelectDialog::OnClose();
    mapHidden.GiveBack();
}

// ---- The cursor stands at the last attraction that is open, and walks to each new one

void EventAttractionSelectDialog_20003::UpdateCursorPosition(int) {
    // Counts the open ones up to the first that is locked: with two open and the third locked,
    // state 2 is played.
    int open = 0;
    while (std::size_t(open) < cachedAttractions.size() && cachedAttractions[std::size_t(open)].IsOpen()) ++open;
    if (!isSequence && open > 0) cursorAnimator->Play(std::to_string(open));
}

Routine EventAttractionSelectDialog_20003::PrepareOpenLocationSequence(std::vector<int> locationIds) {
    // Has to be set before the dialog opens: OnOpen leads to UpdateCursorPosition, which would put
    // the cursor at the new attraction already.
    isSequence = true;
    co_await EventAttractionSelectDialog::PrepareOpenLocationSequence(locationIds);
    // The first id decides. The icon at index 1 gives prevIconNo 1 and nextIconNo 2; index 0 is
    // left out, having none before it.
    for (int i = 1; i < int(Icons().size()); ++i)
        if (!locationIds.empty() && Icons()[std::size_t(i)]->IsAt(locationIds[0])) {
            prevIconNo = i;
            nextIconNo = i + 1;
        }
    for (const char* way : {"1to2", "2to3"}) cursorAnimator->SetBool(way, false);
    cursorAnimator->Play(std::to_string(prevIconNo));
    if (trailTemplate) trail = trailTemplate.Instantiate(cursor->Object()).Object();
}

Routine EventAttractionSelectDialog_20003::StartOpenLocationSequence() {
    constexpr float AFTER = 1;
    co_await EventAttractionSelectDialog::StartOpenLocationSequence();
    cursorAnimator->SetBool(fmt::format("{}to{}", prevIconNo, nextIconNo), true);
    // The animator needs a frame to take up the flag, or the length could be that of the standing
    // state.
    co_await NextFrame();
    co_await Seconds(cursorAnimator->CurrentState().length);
    co_await Seconds(AFTER);
    isSequence = false;
}

void EventAttractionSelectDialog_20003::UnloadOpenLocationEffects() {
    EventAttractionSelectDialog::UnloadOpenLocationEffects();
    Utility::DestroySceneObject(std::exchange(trail, nullptr));
}

}
