#include "result/UIResultControl.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "engine/Format.h"
#include "engine/animation/Tween.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "ingame/stage/InGameParam.h"
#include "model/map/AttractionResult.h"

namespace Orbwell {

constexpr float BETWEEN_STARS = 0.5f;
constexpr float AFTER_STARS = 0.3f;
constexpr float COUNT_SECONDS = 0.5f;
constexpr float STAR_PUNCH = 0.6f;

int UIResultControl::ClearStarAmount() const {
    return SceneParam && SceneParam->Result ? SceneParam->Result->ClearStarAmount : 0;
}

void UIResultControl::Init() {
    for (const auto& star : clearStars) star->SetActive(false);
    okButton->SetActive(false);
    retryButton->SetActive(false);
}

void UIResultControl::OnOpen() {
    titleText->text = SceneParam->IsClear ? "通关!" : "再接再厉!";
    StartRoutine(PlayResult());
}

// ---- One thing after the other

void UIResultControl::OnFrame() { isSkip |= IsOpened() && Input::I().IsPointerDown(); }

Routine UIResultControl::Pause(float seconds) const {
    for (float time = 0; time < seconds && !isSkip; time += Time::DeltaTime()) co_await NextFrame();
}

Routine UIResultControl::PlayResult() {
    for (int star = 0; star < std::min(ClearStarAmount(), int(clearStars.size())); ++star) {
        co_await Pause(BETWEEN_STARS);
        clearStars[star]->SetActive(true);
        PunchScale(clearStars[star]->Transform(), Vec3(STAR_PUNCH), BETWEEN_STARS, 1);
        PlaySE(SE_ID::RESULT_CLEAR_STAR);
    }
    co_await Pause(AFTER_STARS);
    co_await AnimCountUp(scoreText, SceneParam->Score);
    co_await AnimCountUp(comboText, SceneParam->MaxCombo);
    okButton->SetActive(true);
    retryButton->SetActive(true);
}

Routine UIResultControl::AnimCountUp(Ref<Label> label, int count) {
    for (float time = 0; time < COUNT_SECONDS && !isSkip; time += Time::DeltaTime()) {
        label->text = Format("{0:N0}", int(double(count) * time / COUNT_SECONDS));
        co_await NextFrame();
    }
    label->text = Format("{0:N0}", count);
    if (count > 0) PlaySE(SE_ID::RESULT_FINISH_SCORE_COUNT);
}

// ---- And on

void UIResultControl::OnClickOk() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SceneManager::I()->ChangeScene({SceneType::OutGame});
}

void UIResultControl::OnClickRetry() {
    const auto host = SceneManager::I()->CurrentScene();
    if (const auto stage = host->ParamAs<InGameParam>()) stage->isRetry = true;
    SceneManager::I()->ChangeScene({SceneType::InGame, true, host->param});
}

void UIResultControl::EscapeClose() {
    if (okButton->IsActive()) OnClickOk();
}

}
