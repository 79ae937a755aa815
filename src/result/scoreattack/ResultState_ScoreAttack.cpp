/*
 * Plays the result of a score attack in a fixed order: score, old title, high score, combo and
 * coins, then a new title and the training with a friend's pomm where the result has them. The
 * numbers all run through CommonCountUp, and Proc awaits one after the other. The owner's skip
 * flag shortens the steps that look at it, and Rest clears it at the end. Without a score attack
 * result the state goes straight on to OnClickOk.
 */
#include "result/scoreattack/ResultState_ScoreAttack.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Label.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/social/FriendCharaTraining.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/appearance/TextGradient.h"

namespace Orbwell {

constexpr float SCORE_COUNT_SECONDS = 0.5f, COIN_EFFECT_SECONDS = 0.6f, AFTER_ALL = 0.3f;
constexpr int LONGEST_TITLE = 8;  // longer ones are squeezed

constexpr float FLASH_FROM = 7, FLASH_TO = 0.5f, FLASH_SECONDS = 0.3f;
constexpr int FLASHES = 3;
constexpr float PULSE_SCALE = 1.1f, SCORE_PULSE_SECONDS = 0.15f;
constexpr int PULSES = 7;
constexpr float OLD_TITLE_RISE = 50, OLD_TITLE_SECONDS = 0.3f;
constexpr float NEW_TITLE_SECONDS = 0.1f, NEW_TITLE_HOLD = 1;
constexpr float BEFORE_TRAINING = 1;

// ---- The numbers

void ResultState_HighScore::InitParam(const Param& param) {
    numbers = param;
    // Emptied, so that no label shows a number before its own count has begun.
    for (const Ref<Label>& label : {param.ScoreText, param.CoinText, param.ComboText, param.HighScoreUpText})
        label->text.clear();
    param.HighScoreObj->SetActive(false);
    Owner().SetFadeEnable(false);
}

Routine ResultState_HighScore::ScoreCountUp() {
    return CommonCountUp(0, Result().BaseScore, numbers.ScoreText, SE_ID::RESULT_FINISH_SCORE_COUNT);
}

Routine ResultState_HighScore::ShowUpdateHighScore() {
    // Dereferenced unchecked: a caller has to know that there is a score attack result, as Proc
    // does.
    const Net::ScoreAttackResult& result = *Result().ScoreAttackResult;
    if (!result.IsHighScore()) co_return;
    HighScoreEffectObj = numbers.HighScoreEffectResource.Instantiate(*numbers.HighScoreEffectRoot).Object();
    PlaySE(SE_ID::SCOREATTACK_RESULT_HIGHSCORE);
    numbers.HighScoreObj->SetActive(true);
    // Counts up the gain, not the score, which ScoreCountUp has already shown.
    co_await CommonCountUp(0, result.UpScore(), numbers.HighScoreUpText, SE_ID::RESULT_FINISH_SCORE_COUNT);
}

Routine ResultState_HighScore::HideUpdateHighScore() {
    Utility::DestroySceneObject(HighScoreEffectObj);
    numbers.HighScoreObj->SetActive(false);
    co_await NextFrame();
}

Routine ResultState_HighScore::ComboCountUp() {
    return CommonCountUp(0, Finish().MaxCombo, numbers.ComboText, SE_ID::RESULT_FINISH_POP_COUNT);
}

Routine ResultState_HighScore::CoinCountUp() {
    // The effect and its pause are left out when skipping or when there are no coins. The count
    // below still runs, so the label gets its number either way.
    if (!Owner().IsSkip() && Result().Coin > 0) {
        numbers.CoinEffectResource.Instantiate(*numbers.CoinEffectRoot);
        PlaySE(SE_ID::SCOREATTACK_COIN_GET_EFFECT);
        co_await Seconds(COIN_EFFECT_SECONDS);
    }
    co_await CommonCountUp(0, Result().Coin, numbers.CoinText, SE_ID::RESULT_FINISH_COIN_COUNT);
}

Routine ResultState_HighScore::CommonCountUp(int from, int to, Ref<Label> text, std::uint32_t finishSEId, float delay) {
    // Looked at once, as the count begins. When skipping, the final number is written without the
    // delay, the count or its sound.
    if (Owner().IsSkip()) {
        text->text = Utility::FormatNumber(to);
        co_return;
    }
    co_await Seconds(delay);
    text->text = Utility::FormatNumber(from);
    // With nothing to count, as for 0 coins, the starting number stays and neither tween nor
    // finishing sound is started.
    if (to <= from) co_return;
    AnimCountUp(from, to, text, SCORE_COUNT_SECONDS, finishSEId);
    // AnimCountUp only starts the count; this wait keeps the next number from starting before it
    // ends.
    co_await WaitTween();
}

Routine ResultState_HighScore::Rest() {
    // Cleared here, so that a skip made during this state doesn't carry over into what follows.
    Owner().SetSkip(false);
    co_await Seconds(AFTER_ALL);
    co_await NextFrame();
}

// ---- The score attack

ResultState_ScoreAttack::ResultState_ScoreAttack(UIResultControl& owner)
    : ResultState_HighScore(owner, ResultStateId::ScoreAttack), param(owner.scoreAttackParam) {
    // Done as the state is made, so that the panel is already blank when Proc shows it.
    InitParam(param.numbers);
    param.TitleText->text.clear();
    param.TitleIconImage->Object().SetActive(false);
}

static Ask<Ref<Sprite>> LoadCastleTitleIcon(const Shared<Net::ScoreAttackTitle>& title) {
    // Either title may be missing. The sprite may be missing too, and SetTitle then hides the
    // icon.
    return LoadOptional<Sprite>(title ? title->IconBackgroundAssetName : "");
}

Routine ResultState_ScoreAttack::Proc() {
    if (const auto result = Result().ScoreAttackResult) {
        ShowPanel();
        if (result->IsFriendCharaTraining) co_await ShowNotHighscoreText();
        // Both icons are loaded before the first count, so that no loading interrupts the show
        // later on.
        const auto prevTitleIcon = co_await LoadCastleTitleIcon(result->PrevScoreAttackTitle);
        const auto titleIcon = co_await LoadCastleTitleIcon(result->ScoreAttackTitle);

        co_await ScoreCountUp();
        // The old title stands here first; ChangeTitle replaces it after the coins if the result
        // brings a new one.
        SetTitle(result->PrevScoreAttackTitle, prevTitleIcon.value);
        co_await ShowUpdateHighScore();
        co_await ComboCountUp();
        co_await CoinCountUp();
        if (result->IsUpdateTitle()) co_await ChangeTitle(titleIcon.value);
        if (result->FriendCharaTrainingResult)
            co_await BeginFriendCharaTrainingDirection(result->FriendCharaTrainingResult);
        co_await Rest();
    }
    Owner().OnClickOk();
}

// ---- The title

void ResultState_ScoreAttack::SetTitle(const Shared<Net::ScoreAttackTitle>& title, Ref<Sprite> icon) {
    param.TitleText->text = title ? title->Name : "无称号";
    // Up to 8 characters keep their full size, and 10 are scaled to 8 / 10 = 0.8 in width and
    // height. The length is taken through Utf8 because std::string counts bytes: 无称号 has 3
    // characters but 9 bytes in UTF-8.
    const float squeeze = LONGEST_TITLE / float(std::max(Utf8::Length(param.TitleText->text), LONGEST_TITLE));
    param.TitleText->Rectangle().scale = {squeeze, squeeze, 1};
    param.TitleIconImage->Object().SetActive(title && icon);
    // A hidden icon keeps its old sprite, text and colours, since nobody sees them.
    if (!title || !icon) return;
    param.TitleIconImage->sprite = icon;
    param.TitleIconText->text = title->IconText;
    param.TitleIconTextGradient->TopColor = Utility::StringToColor(title->IconTextTopColor);
    param.TitleIconTextGradient->BottomColor = Utility::StringToColor(title->IconTextBottomColor);
    param.TitleIconTextOutline->OutlineColor = Utility::StringToColor(title->IconTextOutlineColor);
}

void ResultState_ScoreAttack::SetTitleAlpha(float alpha) {
    param.TitleText->rendererAlpha = param.TitleIconImage->rendererAlpha = param.TitleIconText->rendererAlpha = alpha;
}

Routine ResultState_ScoreAttack::Flash() {
    // The flashing rectangle and the default fade take each other's place: just one of them is on.
    const auto setFlashing = [&](bool isFlashing) {
        param.TitleFadeRect->Object().SetActive(isFlashing);
        param.defaultFadeImage->SetEnabled(!isFlashing);
    };
    setFlashing(true);
    param.TitleFadeRect->scale = Vec3(FLASH_FROM);
    co_await ScaleTo(param.TitleFadeRect, Vec3(FLASH_TO), FLASH_SECONDS).SetLoops(FLASHES);
    setFlashing(false);
}

// Light gathers on the old title, which throbs and floats away; the new one stands out for a moment.
Routine ResultState_ScoreAttack::ChangeTitle(Ref<Sprite> icon) {
    const auto title = Result().ScoreAttackResult->ScoreAttackTitle;
    // When skipping, only the outcome is set: no sound, no effect and no change of parent.
    if (Owner().IsSkip()) co_return SetTitle(title, icon);

    param.TitleGradeUpObject->SetActive(true);
    PlaySE(SE_ID::SCOREATTACK_GRADE_UP);
    const Ref gradeUpEffect = param.TitleGradeUpEffectResource.Instantiate(*param.TitleEffectRoot).Object();
    // Runs beside the throbbing and isn't awaited: 3 flashes of 0.3 s take 0.9 s, while 7 pulses
    // of 0.15 s take 1.05 s.
    Owner().StartRoutine(Flash());

    Transform& name = param.TitleText->Rectangle();
    // Remembered before anything moves. The scale may hold the squeeze of a long title, so the
    // pulse multiplies it: 0.8 grows to 0.88.
    const Vec3 place = name.position, scale = name.scale;
    co_await ScaleTo(name, scale * PULSE_SCALE, SCORE_PULSE_SECONDS).SetLoops(PULSES, Loop::Yoyo);
    // An odd number of yoyo loops ends at the enlarged size, so the old scale has to be put back.
    name.scale = scale;
    TweenFromTo(this, 1.f, 0, OLD_TITLE_SECONDS, [this](const float& alpha) {
        SetTitleAlpha(alpha);
    }).SetEase(Ease::OutCubic);
    // The fade above isn't awaited, but it lasts as long as this rise, so the title vanishes on
    // its way up.
    co_await TweenField(name, name.position.y, place.y + OLD_TITLE_RISE, OLD_TITLE_SECONDS);

    // The same label serves for both titles, so its place and alpha are restored before the new
    // name goes in.
    name.position = place;
    SetTitleAlpha(1);
    SetTitle(title, icon);
    // With its world placement kept, the title doesn't jump as it changes parent. Its local scale
    // may then differ from 1, and the tween below brings it there.
    param.TitleRectTrans->SetParent(*param.TitleGradeUpRoot, Keep::WorldPlacement);
    param.TitleRibbonEffectResource.Instantiate(*param.TitleEffectRoot);
    co_await ScaleTo(param.TitleRectTrans->Transform(), Vec3(1), NEW_TITLE_SECONDS);
    co_await Seconds(NEW_TITLE_HOLD);

    // This time the local values are kept, so the title takes its place relative to the default
    // root, with the scale of 1 it has just reached.
    param.TitleRectTrans->SetParent(*param.TitleDefaultRoot, Keep::LocalValues);
    param.TitleGradeUpObject->SetActive(false);
    gradeUpEffect->Destroy();
}

// ---- With a friend's pomm

Routine ResultState_ScoreAttack::ShowNotHighscoreText() {
    const auto notice = co_await LoadOptional<GameObject>("friendcharatraining/ui_not_highscore_attention");
    // Without the asset the notice is left out and the result goes on.
    if (notice.value) Utility::InstantiateSceneObject(*notice.value, param.Root);
}

static bool IsWhole(const Net::FriendCharaTrainingResult& training) {
    // Friend is looked at last, since it can only be read once FriendCharaExp is known to be
    // there.
    return training.UserChara && training.CharaExp && training.FriendCharaExp && training.FriendCharaExp->Friend;
}

// The result is passed by value, so the routine owns a share of it across all its waits.
Routine ResultState_ScoreAttack::BeginFriendCharaTrainingDirection(Shared<Net::FriendCharaTrainingResult> training) {
    if (!IsWhole(*training)) co_return;
    const auto pattern = co_await LoadOptional<GameObject>(training->AssetName);
    // Each early return just ends this part; Proc then goes on to Rest. The pause comes after this
    // check, so nobody waits for a pattern that couldn't be loaded.
    if (!pattern.value) co_return;
    co_await Seconds(BEFORE_TRAINING);
    const auto widget = Utility::InstantiateGetComponent<IFriendCharaTrainingResult>(*pattern.value, param.Root);
    if (!widget) co_return;
    // The widget has to finish preparing before its direction is played.
    co_await widget->Prepare(training);
    co_await widget->PlayDirection();
}

}
