/*
 * Plays the scene in which the player's pomm puts the newest piece on the board. Prepare first
 * derives the state from the number of missing pieces, and that state decides who is cast, which
 * effects are loaded and how it ends. Perform then shows the earlier pieces, has the new one
 * carried, waits for the carrier to be home and plays the effect. Unless the picture is complete,
 * the scene gives way to the normal one afterwards.
 */
#include "core/log/Debug.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/jigsaw/directions/EventJigsawTopModelDirectionBase.h"
#include "events/jigsaw/directions/PieceShows.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"

// How the newest piece comes to its place.
namespace Orbwell {

constexpr float AFTER_WALK = 1;
// The part of the effect's state that must have played before PlayEffect ends.
constexpr float MOSTLY_PLAYED = 0.9f;

void Event80000TopModelDirection_PutPiece::Prepare() {
    EventJigsawTopModelDirectionBase::Prepare();
    const int missing = Event().PerformanceUserJigsaw().MissingPieces();
    // The piece about to be carried still counts as missing: with 1 missing it completes the
    // picture, with 2 one more remains after it.
    performanceType = missing == 1 ? CompleteCharaState : missing == 2 ? LastOneCharaState : NormalCharaState;
}

// Friends for whom there is no place of their own take the first places of the event's pomms.
void Event80000TopModelDirection_PutPiece::PrepareCharaIdsData() {
    Cast(MyPomm, {EventMyCharaId()});
    CharaIds friends;
    // Helpers come only to a complete picture; otherwise the list stays empty and the event's own
    // pomms keep all their places.
    if (const auto info = Event().AssistedUserInfo; info && IsComplete())
        friends.assign(info->CharaIds.begin(), info->CharaIds.end());
    Cast(SupportPomm, friends);
    // With five friends and three in the support group, the first three are dropped from the list.
    // The other two go to WithEventCharas, where they replace the first two of the event's pomms.
    const std::size_t seated = std::min(friends.size(), CharaGroup(SupportPomm).size());
    friends.erase(friends.begin(), friends.begin() + std::ptrdiff_t(seated));
    Cast(MitifPomm, WithEventCharas(friends));
}

const Event80000TopModelDirection_PutPiece::PutPieceEffect& Event80000TopModelDirection_PutPiece::Effect() const {
    static const PutPieceEffect NONE;
    // A state without an entry gets an empty effect: nothing is loaded and PlayEffect returns at
    // once. It is static because a reference to it is returned.
    return HasIndex(putPieceEffect, performanceType) ? putPieceEffect[std::size_t(performanceType)] : NONE;
}

Routine Event80000TopModelDirection_PutPiece::OnLoadAssets() {
    for (const std::string& path : Effect().effectAbString) {
        const auto effect = co_await EventUtilityBase::LoadModel<EventAnimatorGameObject>(*effectRoot, path);
        // Once added, the object takes part in PlayEffect, both in the playing and in the wait.
        // One that fails to load is left out.
        if (effect.value) AddOtherAnimatorObject(effect.value);
    }
}

// ---- The show. All but the pomms rest until the piece is in its place

void Event80000TopModelDirection_PutPiece::OnPlayDirection() {
    Show();
    ShowAllBg();
    AllCharaControllerPlayAnimation("");
}

Routine Event80000TopModelDirection_PutPiece::Perform() {
    const int placed = Event().PerformanceUserJigsaw().CurrentIndex;
    // With a CurrentIndex of 5, pieces 0 to 4 lie on the board and piece 5 is carried.
    Jigsaw().ShowPiece(placed);
    // Kept for the shine and for ending it later. If it is null, CarryPiece gives up before onPut,
    // so the callback below never meets that.
    shinePiece = Jigsaw().GetPiece(placed);
    co_await CarryPiece({.pomm = Find(CharaGroup(MyPomm), [](const auto& one) { return bool(one); }),
                         .board = Jigsaw(),
                         .camera = BgCamera(),
                         .joy = IsComplete() ? "Joy_Complete_Mypomm_00" : "Joy_01",
                         .looksAtPlayer = IsComplete(),
                         .onPut = {this,
                                   [this] {
                                       if (!IsComplete()) shinePiece->Shine(true);
                                   }},
                         .onLeave = {this, [this] { Cheer(); }}},
                        placed);
    while (IsCarrierWalking()) co_await NextFrame();
    // CarryPiece returns when the camera is back, while the walk home may still run as a tween;
    // that is why the loop above has to wait for it.
    co_await Seconds(AFTER_WALK);
    co_await PlayEffect();
}

void Event80000TopModelDirection_PutPiece::Cheer() const {
    const auto event = CharaGroup(MitifPomm), friends = CharaGroup(SupportPomm);
    if (!IsComplete()) return PlayJoy(event);
    // The number is the seat, not the pomm: a friend on the event's first place plays
    // Joy_Complete_Motif_00.
    for (std::size_t i = 0; i < event.size(); ++i) event[i]->PlayAnimation(Format("Joy_Complete_Motif_{0:D2}", int(i)));
    for (std::size_t i = 0; i < friends.size(); ++i)
        friends[i]->PlayAnimation(Format("Joy_Complete_Support_{0:D2}", int(i)));
}

Routine Event80000TopModelDirection_PutPiece::PlayEffect() {
    const std::string state = Effect().effectAnimatorStateName;
    if (state.empty()) co_return;
    AllOtherControllerPlayAnimation(state);
    co_await Until([&] {
        return std::ranges::all_of(OtherAnimatorObjects(), [&](const auto& object) {
            // Objects that are gone or don't have the state count as finished, or the wait would
            // not end.
            return !object || !object->AnimatorUnit() || !object->AnimatorUnit()->HasState(state) ||
                   object->IsAnimatorStatePlayOver(state, MOSTLY_PLAYED);
        });
    });
}

// With a whole picture it stays, until the UI has told all about that.
Routine Event80000TopModelDirection_PutPiece::ChangeToNextDirection() {
    if (IsComplete()) co_return;
    Event().SetDirectionPlayed();
    // Holds the piece and not this direction, so it doesn't depend on the direction still being
    // there when the fading calls it.
    const auto stopShining = [piece = shinePiece] {
        if (piece) piece->SetDefault();
    };
    co_await EventJigsawTopManager::I()->EventTopModelManager()->ChangeDirection(
        int(EventJigsawTopModelManager::DirectionEnum::Normal), {.maskFadeType = 0, .onFading = stopShining});
}

}
