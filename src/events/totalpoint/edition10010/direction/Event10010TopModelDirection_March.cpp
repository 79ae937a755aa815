/*
 * Shows the parade at its present stop and, if the saved stop is an earlier one, first moves it
 * there. Prepare works out the saved stop, the present stop and the float, and the casting,
 * loading, placing and playing all read these. What was shown is saved after the move. If another
 * direction follows, PlayDirection then waits for the parade to reach its end and changes to that
 * direction.
 */
#include "events/totalpoint/edition10010/direction/Event10010TopModelDirection_March.h"
#include "data/save/SaveData.h"
#include "events/totalpoint/edition10010/parade/Event10010ParadeController.h"
#include "model/event/EventTop.h"

namespace Orbwell {

constexpr float BEFORE_MARCH = 0.5f, AFTER_MARCH = 0.5f;

// ---- What the player has seen of it: the stop and the float

std::string Event10010TopModelDirection_March::SaveKey() const {
    return fmt::format("{}_{}", EventId(), GetDirectionEnumIndex());
}

void Event10010TopModelDirection_March::SaveDirectionProgressState() const {
    // Stored as two numbers, stop and float, such as "2|1" for Progress3 and the second float.
    // Prepare splits them in the same order.
    SaveData::SetString(SaveData::Key::EventLastState, SaveKey(),
                        fmt::format("{}|{}", int(progressState), int(vehicleState)));
    EventTotalPointUtility::SaveDirectionProgress(EventId(), GetDirectionEnumIndex());
}

void Event10010TopModelDirection_March::Prepare() {
    // With nothing saved, "0|0" stands for the first stop, so a parade that is still at Progress1
    // doesn't march.
    const auto seen = Split(SaveData::GetString(SaveData::Key::EventLastState, SaveKey(), "0|0"), '|');
    seenProgress = LeadingNumber(seen.front());
    const Event10010DirectionText now(EventTopResponse()->DirectionBackgroundAsset);
    const bool isOver = NextDirectionEnumIndex() >= 0;
    // Once a next direction is known, the server's text no longer counts here: the stop is the
    // last one, and the float is the one saved.
    progressState = isOver ? ProgressState::Progress6 : now.Progress();
    vehicleState = isOver ? Net::VehicleState(LeadingNumber(seen.back())) : now.Vehicle();
}

// ---- Who is there

// Whoever has brought the parade on is left behind, and isn't seen again.
void Event10010TopModelDirection_March::PrepareCharaIdsData() {
    const bool isLeftBehind = ShouldMoveForward() && !DirectionCharaIds().empty();
    Cast(PrveMyPomm, {isLeftBehind ? DirectionCharaIds()[0] : -1});
    // Fills both sides of each stop up to and including the present one. Stop 2, side 1 gives
    // AudienceProgress1_L + 5, so the enum values behind the first two must stay in pairs, left
    // before right.
    for (int stop = 0; stop <= int(progressState); ++stop)
        for (int side = 0; side < 2; ++side) CastAudience(AudienceProgress1_L + 2 * stop + side);
    OnUpdateCharacterId();
}

void Event10010TopModelDirection_March::OnUpdateCharacterId() { Cast(MyPomm, {Top()->EventMyCharaId()}); }

Routine Event10010TopModelDirection_March::OnLoadAssets() {
    co_await wholeParadeController->Setup(vehicleState);
    AddMovingObjects(*wholeParadeController->VehicleRoot());
}

Routine Event10010TopModelDirection_March::OnSetUp() {
    SelectFog();
    if (ShouldMoveForward()) wholeParadeController->PutPrevMyChara(int(progressState) - 1);
    return {};
}

// ---- The show

Routine Event10010TopModelDirection_March::PlayDirection() {
    Show();
    ShowAllBg();
    AllOtherControllerPlayAnimation("");
    wholeParadeController->PutCurrentMyChara(int(progressState));
    // A march covers one stop at most. If stop 1 was seen and the parade is now at 3, it starts
    // from 2, where PutPrevMyChara was also told to work.
    wholeParadeController->Locate(int(progressState) - (ShouldMoveForward() ? 1 : 0));
    AllCharaControllerPlayAnimation("Idle");
    if (ShouldMoveForward()) co_await MoveForward();
    // Saved only after the move, so a march that is broken off on the way will be shown again.
    SaveDirectionProgressState();
    if (NextDirectionEnumIndex() < 0) co_return;
    co_await Until([this] { return wholeParadeController->IsAtItsEnd(); });
    co_await Top()->EventTopModelManager()->ChangeDirection(NextDirectionEnumIndex());  // where this one ends
}

Routine Event10010TopModelDirection_March::MoveForward() {
    co_await Seconds(BEFORE_MARCH);
    AllCharaControllerPlayAnimation("Move");
    AllOtherControllerPlayAnimation("Move");
    co_await wholeParadeController->Move(int(progressState));
    AllCharaControllerPlayAnimation("Pause");
    AllOtherControllerPlayAnimation("Pause");
    co_await Seconds(AFTER_MARCH);
    AllCharaControllerPlayAnimation("Idle");
    AllOtherControllerPlayAnimation("Idle");
}

}
