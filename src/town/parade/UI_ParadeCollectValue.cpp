/*
 * Shows what a burst bubble held as a label at that spot. UI_ParadeCollectValue picks the look and
 * takes a label from its list; the label starts Play and hands itself back when the animation is
 * over.
 */
#include "town/parade/UI_ParadeCollectValue.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "town/SE_ID.h"
#include "town/parade/ParadeManager.h"

namespace Orbwell {

constexpr float STAY = 0.5f;
constexpr float COIN_SOUND_DELAY = 0.3f;

void UI_ParadeCollectValueControl::Show(int value, Vec3 place, const CollectData& look) {
    collectValueText->text = Format(look.collectFormat, value);
    collectValueText->topColor = look.textInnerTopColor;
    collectValueText->bottomColor = look.textInnerBottomColor;
    collectValueText->outlineColor = look.textOutlineColor;
    // No target is given: the label takes its place once and doesn't move along with anything
    // afterwards.
    Follow(nullptr, place);
    StopFollowing();
    StartRoutine(Play());
}

Routine UI_ParadeCollectValueControl::Play() {
    co_await animator->PlayOnce("PommExp", STAY);
    Release();
}

Ref<TownCameraManager> UI_ParadeCollectValueControl::TownCamera() const {
    // Without a ParadeManager there is no camera to give.
    const auto parade = ParadeManager::I();
    return parade ? parade->Camera() : nullptr;
}

void UI_ParadeCollectValue::Show(int value, Vec3 place, BubbleItemData::Counted counted) {
    const bool isCoin = counted == BubbleItemData::Counted::Coin;
    collectList.Get().Show(value, place, isCoin ? coin : exp);
    if (isCoin) Engine::CallLater(this, COIN_SOUND_DELAY, [] { PlaySE(SE_ID::PARADE_COIN_GET); });
}

}
