#include "events/jigsaw/directions/EventJigsawTopModelDirectionBase.h"
#include "core/util/Utility.h"
#include "engine/draw/Renderer.h"
#include "events/framework/data/JigsawEventData.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/jigsaw/JigsawEventUser.h"

namespace Orbwell {

constexpr const char *IDLE = "idle", *GAME_START = "GameStart", *TAPPED = "TurnAround";
constexpr const char* JOY_ANIMATIONS[] = {"Joy_01", "Joy_02", "Joy_03"};
constexpr int MOST_FALLING_PIECES = 25;
constexpr float FALL_SECONDS = 1, JOY_FADE = 0.3f;
constexpr float HELD_SCALE = 0.01f;  // the places of the falling pieces are as much larger

// ---- What all have

void EventJigsawTopModelDirectionBase::Prepare() {
    const auto data = Ref<EventJigsawOutGameData>::From(EventTopResource());
    AddBackGround(EventTopResponse()->Event->BackgroundAsset);
    if (data) AddBackGround(data->puzzleFrameAbString);
}

Net::JigsawEventTop& EventJigsawTopModelDirectionBase::Event() { return EventJigsawTopManager::I()->Event(); }
JigsawController& EventJigsawTopModelDirectionBase::Jigsaw() { return *EventJigsawTopManager::I()->Jigsaw(); }
int EventJigsawTopModelDirectionBase::EventMyCharaId() { return EventJigsawTopManager::I()->EventMyCharaId(); }

EventJigsawTopModelDirectionBase::CharaIds EventJigsawTopModelDirectionBase::WithEventCharas(CharaIds first) const {
    const auto& others = Event().EventCharaIds;
    for (std::size_t i = first.size(); i < others.size(); ++i) first.push_back(others[i]);
    return first;
}

void EventJigsawTopModelDirectionBase::PlayJoy(const std::vector<Ref<EventPommController>>& charas) {
    Random random = Utility::NewRandom();
    for (const auto& chara : charas) chara->PlayAnimationCrossFade(JOY_ANIMATIONS[random.Range(0, 3)], 0, JOY_FADE);
}

// ---- While nothing special happens

void Event80000TopModelDirection_Normal::PrepareCharaIdsData() {
    CharaIds helpers;
    if (!EventTopResponse()->Event->IsEnded)
        for (const Net::JigsawEventUser& user : Event().AssistantUsers) helpers.push_back(user.CharaId);
    Cast(SupportPomm, WithEventCharas(helpers));
    OnUpdateCharacterId();
}

void Event80000TopModelDirection_Normal::OnUpdateCharacterId() { Cast(MyPomm, {EventMyCharaId()}); }

void Event80000TopModelDirection_Normal::LetIdleOnesPlay(const char* state) const {
    for (const auto& chara : CharaGroup(MyPomm))
        if (chara->IsPlayingTargetAnimationState(IDLE)) chara->PlayAnimation(state);
}

void Event80000TopModelDirection_Normal::PlayGameStartDirection(Action<> onComplete) {
    LetIdleOnesPlay(GAME_START);
    onComplete();
}

void Event80000TopModelDirection_Normal::OnClick(int object) {
    if (object == MyPomm) LetIdleOnesPlay(TAPPED);
}

Ref<Transform> Event80000TopModelDirection_Normal::TryGetCharaRoot(int index) const {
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
    logoSprite->SetEnabled(bool(logoSprite->sprite));
    return {};
}

// The first piece stays on the board: the player will fill it next.
Routine Event80000TopModelDirection_Opening::Perform() {
    const auto places = pieceRoot->Object().Children();
    Random random = Utility::NewRandom();
    const int count = std::min({Jigsaw().PieceCount(), MOST_FALLING_PIECES, int(places.size())});
    for (int i = 1; i < count; ++i) {
        const auto piece = Jigsaw().GetPiece(i);
        if (!piece) continue;
        piece->SetGray();
        piece->Object().SetParent(*places[std::size_t(i)], Keep::LocalValues);
        Transform& transform = piece->Object().Transform();
        transform.SetLocalPosition(Vec3(0));
        transform.SetEulerAngles({0, random.Value() < 0.5f ? 180 : 0, 0});
        transform.scale = Vec3(HELD_SCALE);
        piece->Object().SetActive(true);
    }
    AllOtherControllerPlayAnimation("Fall");
    co_await NextFrame();
    co_await Seconds(FALL_SECONDS);
    for (const auto& chara : CharaGroup(MyPomm)) chara->PlayAnimation("Joy");
    PlayJoy(CharaGroup(MotifPomm));
}

}
