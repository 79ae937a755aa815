/*
 * Puts a model on its place and adds what the event wants: motions, a face, sounds, held items, a
 * shadow and a delayed effect. Appear and Dress find the model through its Animator and do nothing
 * without one, so it has to be there before them. ClearUI ends it all.
 */
#include "events/dailyranking/top/UIEventRankingTopDeckChara.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "events/dailyranking/top/EventRankingTopResource.h"
#include "outgame/map/MapChara.h"
#include "ui/model/CharaModelFaceControl.h"
#include "ui/model/CharaModelShadowControl.h"

namespace Orbwell {

// A model that is switched off counts as well.
Ref<GameObject> UIEventRankingTopDeckChara::CharaObject() const {
    const auto animator = chara->Object().FindComponent<Animator>(Inactive::Include);
    return animator ? Ref<GameObject>(animator->Object()) : nullptr;
}

void UIEventRankingTopDeckChara::Appear(const std::string& state, Ref<AnimatorController> motions, bool hasShadow) {
    const auto model = CharaObject();
    if (!model) return;
    model->SetLayerOfAll(Object().layer);
    if (motions) model->GetComponent<Animator>()->SetController(motions);
    DeckChara::Appear(state);
    if (!shadowControl || !hasShadow) return;
    shadowControl->Rebind(*model);
    shadowControl->ShowShadow();
}

void UIEventRankingTopDeckChara::Dress(const CupPointSpecialCharaConfig& look) {
    const auto model = CharaObject();
    if (!model) return;
    const auto face = AddComponentIfNotExists<CharaModelFaceControl>(model);
    face->SetUp();
    face->ChangeFace(look.faceType);
    AddComponentIfNotExists<AnimationPlaySE>(model);
    for (const CharaPossession& possession : look.charaPossessions)
        if (const auto joint = FindRecursively(model, NameOf(possession.Location)))
            possession.item.Instantiate(*joint).Object().SetLayerOfAll(Object().layer);
    if (look.effect) RestartRoutine(effect, ShowEffect(look.effect));
}

// It goes with the model.
Routine UIEventRankingTopDeckChara::ShowEffect(Template<Transform> look) {
    // The length is read a frame later and then waited out. The model is looked up afresh, as it
    // may have gone meanwhile.
    co_await NextFrame();
    co_await Seconds(chara->StateLength());
    if (const auto model = CharaObject()) look.Instantiate(*model).Object().SetLayerOfAll(Object().layer);
}

void UIEventRankingTopDeckChara::ClearUI() {
    // Stopped before the model goes, or a waiting effect could land on the next one.
    effect.Stop();
    if (shadowControl) shadowControl->HideShadow();
    Clear();
}

}
