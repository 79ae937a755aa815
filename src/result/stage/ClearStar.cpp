/*
 * Lights a star of the result and moves the pomm that belongs to it. InstantiateChara has to come
 * first: it creates the pomm hidden, and FallDown shows it and drops it to the floor. JumpUp later
 * sends it to a strap, to which it stays attached. Both moves share one tween, which IsMoving and
 * KillTween work on. The look methods play motions whose names depend on the side given at
 * creation.
 */
#include "result/stage/ClearStar.h"
#include "core/sound/AudioData.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"
#include "result/SE_ID.h"

namespace Orbwell {

constexpr float FallDownMoveDuration = 1;
constexpr float FLOOR_Y = 137 - 970;  // among the stars
constexpr float CHARA_Z = -200;
constexpr float JUMP_SECONDS = 0.65f, BETWEEN_JUMPS = 0.15f;
constexpr float STRAP_DROP = 200;

constexpr const char* CharaAppearStar = "ResultGiftA";
constexpr const char* CharaAppearedIdle = "ResultGiftB";
constexpr const char* CharaJumpToRope = "ResultRopePullA";
constexpr const char* CharaGrabRope = "ResultRopePullB";

void ClearStar::SetClearStar(bool isCleared, bool isFirst, Ref<AudioData> overrideSE) const {
    Utility::SetActiveSceneObject(notCleard, !isCleared);
    Utility::SetActiveSceneObject(cleardRoot, isCleared);
    // The sound goes with lighting up. A caller that only restores a lit star passes false for
    // isFirst and stays silent.
    if (isFirst && cleardRoot) PlaySE(overrideSE ? overrideSE->id : SE_ID::RESULT_CLEAR_STAR);
}

void ClearStar::SetClearStarSp(std::size_t index) const {
    // Both arrays need an entry for the index, as at() throws beyond the end.
    enableImg->sprite = enableSpArr.at(index);
    enableEffectImg->sprite = enableEffectSpArr.at(index);
}

// ---- The pomm

void ClearStar::InstantiateChara(const CharaFigure& figure, CharaPosition position) {
    // A star holds one pomm at a time, so a second call replaces the first.
    DestroyChara();
    charaPosition = position;
    CharaRoot->SetActive(true);
    charaObj = figure.Instantiate(*CharaRoot);
    Hide();
}

// The exchange leaves charaObj null, which the guards in the other methods test.
void ClearStar::DestroyChara() { Utility::DestroySceneObject(std::exchange(charaObj, nullptr), true); }

void ClearStar::SetShown(bool isShown) const {
    if (!charaObj) return;
    // Only the renderers are switched, not the object itself. Those on inactive children are
    // included, so none turns up visible later.
    for (const auto& renderer : charaObj->FindComponents<Renderer>(Inactive::Include)) renderer->SetEnabled(isShown);
}

// Each way along an axis has its own ease.
static Tween MoveAlong(Transform& place, int axis, float end, float seconds) {
    return TweenField(place, place.position[axis], end, seconds);
}

void ClearStar::FallDown(float endX) {
    if (!charaObj) return;
    Transform& root = CharaRoot->Transform();
    // The root moves in its parent's space, so the parent's height is taken off. With FLOOR_Y at
    // -833, a star at y 100 gives -933, and pomms of stars at different heights land on the same
    // floor.
    const float endY = FLOOR_Y - CharaRoot->Parent()->Transform().LocalPosition().y;
    Show();
    root.position = {0, root.position.y, CHARA_Z};
    PlayMotion(charaObj, CharaAppearStar);
    // Two tweens side by side make the path a curve. InBack first pulls the height slightly the
    // other way before the drop.
    motion = Sequence()
                 .Append(MoveAlong(root, 0, endX, FallDownMoveDuration))
                 .Join(MoveAlong(root, 1, endY, FallDownMoveDuration).SetEase(Ease::InBack))
                 .OnComplete([chara = charaObj] { PlayMotion(chara, CharaAppearedIdle); });
}

// Pomms leave one after the other: index 2 waits 0.3 seconds and reaches its strap after 0.95.
void ClearStar::JumpUp(int index, GameObject& strap) {
    if (!charaObj) return;
    Transform& root = CharaRoot->Transform();
    // Taken off the strap's x below, for the same reason as the height in FallDown. A strap parent
    // at 300 and a star at 100 give a target of 200.
    const float starX = CharaRoot->Parent()->Transform().LocalPosition().x;
    const auto grab = [chara = charaObj, root = CharaRoot, strap = Ref(strap)] {
        PlaySE(SE_ID::RESULT_RIDE_POMM0);
        PlayMotion(chara, CharaGrabRope);
        // Keeping the world placement avoids a jump on the screen when the parent changes. From
        // here on the pomm moves with the strap.
        root->SetParent(*strap, Keep::WorldPlacement);
    };
    // The height follows the star's x, so that the pomms of a team hang one above the other.
    motion = Sequence()
                 .AppendInterval(float(index) * BETWEEN_JUMPS)
                 .AppendCallback([chara = charaObj] { PlayMotion(chara, CharaJumpToRope); })
                 .Append(MoveAlong(root, 0, strap.Parent()->Transform().LocalPosition().x - starX, JUMP_SECONDS)
                             .SetEase(Ease::Linear))
                 .Join(MoveAlong(root, 1, starX - STRAP_DROP, JUMP_SECONDS).SetEase(Ease::OutBack))
                 .OnComplete({&strap, grab});
}

// ---- Looking at a reward behind it

std::string ClearStar::StateForPosition(std::string_view name) const {
    // Adds the first letter of the side, so LookBack on the left becomes LookBack_L.
    return fmt::format("{}_{}", name, NameOf(charaPosition).front());
}

// Needs a pomm; both callers test charaObj first.
bool ClearStar::IsPlayAnimation(const std::string& state) const {
    return charaObj->FindComponent<Animator>()->CurrentState().IsName(state);
}

void ClearStar::LookBack() const { PlayMotion(charaObj, StateForPosition("LookBack")); }
void ClearStar::LookFront() const { PlayMotion(charaObj, StateForPosition("LookFront")); }

bool ClearStar::IsBackOver() const {
    const std::string idle = StateForPosition("LookBackIdle");
    // A pomm whose Animator lacks the idle state counts as done, since waiting for that state
    // would never end.
    return !charaObj || !charaObj->FindComponent<Animator>()->HasState(idle) || IsPlayAnimation(idle);
}

bool ClearStar::IsLookFrontOver() const { return !charaObj || !IsPlayAnimation(StateForPosition("LookFront")); }

}
