/*
 * Gives the jigsaw scenes their shared access to the event, the board and the player's pomm, and
 * holds the normal scene and the opening. Both fill their groups of pomms from the player's choice
 * and the event's list, through WithEventCharas. The normal scene then only reacts to calls, while
 * the opening runs by itself: the pieces are hung up, they fall, and the pomms cheer.
 */
#include "events/jigsaw/directions/EventJigsawTopModelDirectionBase.h"
#include "engine/draw/Renderer.h"
#include "events/framework/data/JigsawEventData.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/directions/PieceShows.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/jigsaw/JigsawEventUser.h"

namespace Orbwell {

constexpr const char *IDLE = "idle", *GAME_START = "GameStart", *TAPPED = "TurnAround";
constexpr float FALL_SECONDS = 1;

// ---- What all have

void EventJigsawTopModelDirectionBase::Prepare() {
    // Null if the event's resource is of another kind; then only the background from the response
    // is added.
    const auto data = Ref<EventJigsawOutGameData>::From(EventTopResource());
    AddBackGround(EventTopResponse()->Event->BackgroundAsset);
    if (data) AddBackGround(data->puzzleFrameAbString);
}

// This and the next two dereference the manager, so a scene may use them only while it exists.
Net::JigsawEventTop& EventJigsawTopModelDirectionBase::Event() { return EventJigsawTopManager::I()->Event(); }
JigsawController& EventJigsawTopModelDirectionBase::Jigsaw() { return *EventJigsawTopManager::I()->Jigsaw(); }
int EventJigsawTopModelDirectionBase::EventMyCharaId() { return EventJigsawTopManager::I()->EventMyCharaId(); }

EventJigsawTopModelDirectionBase::CharaIds EventJigsawTopModelDirectionBase::WithEventCharas(CharaIds first) const {
    const auto& others = Event().EventCharaIds;
    // Those in first take the front places and push out who stood there: {7} before {1, 2, 3}
    // gives {7, 2, 3}. If first is the longer list, it stays whole.
    for (std::size_t i = first.size(); i < others.size(); ++i) first.push_back(others[i]);
    return first;
}

// ---- While nothing special happens

void Event80000TopModelDirection_Normal::PrepareCharaIdsData() {
    CharaIds helpers;
    // After the event's end no helpers are cast, and its own pomms fill the group from the first
    // place on.
    if (!EventTopResponse()->Event->IsEnded)
        for (const Net::JigsawEventUser& user : Event().AssistantUsers) helpers.push_back(user.CharaId);
    Cast(SupportPomm, WithEventCharas(helpers));
    OnUpdateCharacterId();
}

void Event80000TopModelDirection_Normal::OnUpdateCharacterId() { Cast(MyPomm, {EventMyCharaId()}); }

void Event80000TopModelDirection_Normal::LetIdleOnesPlay(const char* state) const {
    // A pomm busy with another animation is left alone, so tapping again while he turns doesn't
    // restart the turn.
    for (const auto& chara : CharaGroup(MyPomm))
        if (chara->IsPlayingTargetAnimationState(IDLE)) chara->PlayAnimation(state);
}

void Event80000TopModelDirection_Normal::PlayGameStartDirection(Action<> onComplete) {
    LetIdleOnesPlay(GAME_START);
    // Called at once, without waiting for the animation to end.
    onComplete();
}

void Event80000TopModelDirection_Normal::OnClick(int object) {
    if (object == MyPomm) LetIdleOnesPlay(TAPPED);
}

Ref<Transform> Event80000TopModelDirection_Normal::TryGetCharaRoot(int index) const {
    // Helpers were cast first, so index 1 is the second assistant. An index past the assistants
    // can still find one of the event's pomms.
    const auto helpers = CharaGroup(SupportPomm);
    if (index < 0 || std::size_t(index) >= helpers.size()) return nullptr;
    const auto point = helpers[std::size_t(index)]->CharaMovePoint();
    return point ? Ref<Transform>(point->Transform()) : nullptr;
}

// ---- The opening

void Event80000TopModelDirection_Opening::PrepareCharaIdsData() {
    Cast(MyPomm, {EventMyCharaId()});
    Cast(MotifPomm, WithEventCharas({}));
}

Routine Event80000TopModelDirection_Opening::OnSetUp() {
    const auto data = Ref<EventJigsawOutGameData>::From(EventTopResource());
    if (!logoSprite) return {};
    logoSprite->sprite = data ? data->LogoSprite : nullptr;
    // Without a logo the renderer is switched off rather than left on with no sprite.
    logoSprite->SetEnabled(bool(logoSprite->sprite));
    return {};
}

// The first piece stays on the board: the player will fill it next.
Routine Event80000TopModelDirection_Opening::Perform() {
    // Starts at 1, so the first child of pieceRoot gets no piece.
    PutOnPlaces(Jigsaw(), pieceRoot->Object(), 1);
    AllOtherControllerPlayAnimation("Fall");
    co_await NextFrame();
    // A fixed time, not read from the animation: if "Fall" becomes longer, the joy starts too
    // early unless this changes with it.
    co_await Seconds(FALL_SECONDS);
    for (const auto& chara : CharaGroup(MyPomm)) chara->PlayAnimation("Joy");
    PlayJoy(CharaGroup(MotifPomm));
}

}
