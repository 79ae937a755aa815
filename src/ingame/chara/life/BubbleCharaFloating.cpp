#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleCharaDetectStuck.h"
#include "ingame/chara/life/CharaStates.h"
#include "ingame/player/PlayerManager.h"

// A pomm among the others. What it touches there is told in BubbleCharaTies.cpp.
namespace Orbwell {

constexpr float MaxAngularVelocity = 500;

// Switching the colliders off and on again raises what already touches anew: so a shot finds its neighbours.
void BubbleChara::StateFloatingChara::OnEnter() {
    chara.MoveToCharaSpace();
    if (!chara.isSelected) {
        chara.contactRangeCollider->SetEnabled(false);
        chara.contactRangeCollider->SetEnabled(true);
        chara.cachedCircleCollider->SetEnabled(false);
    }
    chara.TakeStance({});
    OnApplySize();  // large ones may get wedged on their way up
    if (const auto player = PlayerManager::I()) chara.OnChangeSelected(player->CurrentSelectedBubbleChara());
}

void BubbleChara::StateFloatingChara::OnUpdate() {
    StateFloating::OnUpdate();
    if (chara.isPause) return;
    Body2D& body = *chara.cachedRigidbody2D;
    body.SetAngularVelocity(std::clamp(body.AngularVelocity(), -MaxAngularVelocity, MaxAngularVelocity));
}

void BubbleChara::StateFloatingChara::OnApplySize() { chara.detectStuck->SetEnabled(chara.innerCount > 1); }

void BubbleChara::StateFloatingChara::OnExit() {
    chara.HideAppealEffect();
    chara.detectStuck->SetEnabled(false);
}

// ---- In the hands of a skill

void BubbleChara::StateFloatingChara::OnSelected() {
    chara.contactRangeCollider->SetEnabled(false);
    chara.DisconnectAll();
}

void BubbleChara::StateFloatingChara::OnUnselected() {
    for (const Ref<CircleCollider2D>& collider : {chara.cachedCircleCollider, chara.contactRangeCollider}) {
        collider->SetEnabled(false);
        collider->SetEnabled(true);
    }
}

// ---- Splitting off

Ref<BubbleChara> BubbleChara::Fission() {
    if (innerCount < 2) return nullptr;
    const auto made = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(charaData, 1);
    made->SetPointRate(skillPointRate);
    made->Emit(CachedTransform().LocalPosition(), Vec2(0));
    SetInnerCount(innerCount - 1);
    return made;
}

std::vector<Ref<BubbleChara>> BubbleChara::FissionUntilToOne() {
    std::vector<Ref<BubbleChara>> made;
    while (const auto chara = Fission()) made.push_back(chara);
    return made;
}

}
