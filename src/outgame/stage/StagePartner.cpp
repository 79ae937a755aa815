/*
 * Shows the player's partner before a stage: its model is loaded and dropped in, and then it idles
 * or looks downcast, depending on its score. Two routines carry this, `motion` for the body and
 * `bonuses` for the pictures above its head, and Hide stops both. `loadCharaId` tells who is
 * shown, 0 being nobody, and has to be set before Arrive starts, which reads it.
 */
#include "outgame/stage/StagePartner.h"
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "model/map/StandbyBonus.h"
#include "model/stage/Stage.h"
#include "outgame/chara/PommStand.h"
#include "outgame/map/MapFromAfar.h"
#include "outgame/stage/BonusPopUp.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

constexpr float LOW_SCORE_EFFECT_DELAY = 1;
constexpr float BONUS_DELAY = 0.5f;

static int ScoreOf(int charaId) {
    const auto chara = Data<UserCharaData>().Get(charaId);
    return chara ? chara->Score : 0;
}

void StagePartner::Show(Shared<Net::Stage> newStage, int charaId, float delay) {
    if (charaId == loadCharaId) return;
    Hide();
    stage = std::move(newStage);
    loadCharaId = charaId;

    ShowScore();
    standbyCharaBaseEffect->SetActive(stage->isStandbyChara(charaId));
    RestartRoutine(motion, Arrive(delay));
}

void StagePartner::ShowScore() {
    const int score = ScoreOf(loadCharaId);
    charaScoreText->text = std::to_string(score);
    // A score equal to the required one is enough.
    isLowScore = score < stage->RequiredCharaScore;
}

void StagePartner::Refresh() {
    if (!loadCharaId) return;
    const bool wasLowScore = isLowScore;
    ShowScore();
    // Show returns at once for the partner that is already there, so the id is set to 0 as it is
    // handed over. With 100 required, growing from 90 to 120 starts the entry anew, while 90 to 95
    // changes only the number.
    if (isLowScore != wasLowScore) Show(stage, std::exchange(loadCharaId, 0));
}

void StagePartner::Hide() {
    motion.Stop();
    HideBonusEffect();
    stand->Clear();
    standbyCharaBaseEffect->SetActive(false);
    lowScoreEffect->SetActive(false);
    loadCharaId = 0;
}

Routine StagePartner::Arrive(float delay) {
    // The delay counts from here, not from the end of loading: of 0.8 seconds, 0.3 are left after
    // a load of 0.5.
    const double due = World::I().clock.Time() + delay;
    co_await stand->Load(loadCharaId);
    if (!stand->HasModel()) co_return;
    co_await Seconds(due - World::I().clock.Time());
    co_await stand->Drop();

    // A routine of its own, so that the pictures pop up while the body goes on moving.
    if (stage->isStandbyChara(loadCharaId)) RestartRoutine(bonuses, ShowBonusEffect());
    if (!isLowScore) co_return co_await stand->Idle();
    // Not awaited, so that the effect comes one second into the animation and not after it.
    StartRoutine(stand->PlayAnimation("Com_Ready_LowScoreA"));
    co_await Seconds(LOW_SCORE_EFFECT_DELAY);
    lowScoreEffect->SetActive(true);
}

// ---- Its bonuses, one after the other over its head

Routine StagePartner::ShowBonusEffect() {
    // All pictures are loaded before the first is shown, so that no loading falls between two of
    // them. Bonuses without data or a picture are left out.
    std::vector<Ref<Sprite>> pictures;
    for (const Net::StandbyBonusParam& set : stage->StandbyBonuses) {
        const auto bonus = Data<StandbyBonusData>().Get(set.Id);
        if (!bonus) continue;
        const std::string name = MapFromAfar::StandbyBonusPath(bonus->AssetSuffix);
        const auto picture = co_await LoadOptional<Sprite>(name);
        if (picture.value) pictures.push_back(picture.value);
    }
    co_await Seconds(BONUS_DELAY);
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        charaBonusEffectImage->sprite = pictures[i];
        // With two effects, three pictures use 0, 1 and 0.
        co_await PopUpBonus(charaBonusEffectImage, bonusEffectObjs[i % bonusEffectObjs.size()]);
    }
}

void StagePartner::HideBonusEffect() {
    // Stopping the routine also hides the sign, through the guard in PopUpBonus; the effects have
    // to be stopped here.
    bonuses.Stop();
    for (const Ref<EffectControl>& effect : bonusEffectObjs) effect->Stop();
}

// ---- The stage begins

void StagePartner::PlayStart(Action<> onComplete) {
    if (stand->HasModel()) RestartRoutine(motion, GetReady(std::move(onComplete)));
}

Routine StagePartner::GetReady(Action<> onComplete) {
    lowScoreEffect->SetActive(false);
    co_await stand->PlayAnimation(isLowScore ? "Com_Ready_LowScoreC" : "Com_Ready");
    // Called between the animation and the idling, so the caller needn't wait for the latter.
    onComplete();
    co_await stand->Idle();
}

}
