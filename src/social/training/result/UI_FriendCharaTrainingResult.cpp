/*
 * Plays the result of a training with a friend's pomm. Prepare has to finish first: it keeps the
 * result, fills the display mostly with the values from before, and loads the figures and sounds.
 * PlayDirection then lets the figures appear, moves the exp gauge, raises the friend points and
 * sends the figures off. Both halves read the same `result`, and the later steps start from what
 * Prepare has put on show.
 */
#include "social/training/result/UI_FriendCharaTrainingResult.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/text/InChinese.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/text/Markup.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "model/social/FriendCharaTraining.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "town/SE_ID.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr const char* MyCharaAnimAssetName = "friendcharatraining/result_mychara_anim";
constexpr const char* FriendCharaAnimAssetName = "friendcharatraining/result_friendchara_anim";
constexpr const char* APPEAR = "Appear";
constexpr const char* LEAVE = "Leave";
constexpr float BEFORE_EXP = 1.5f, BETWEEN = 1;
// FILL_TIME takes the gauge to its new place or to the end of the level, REST_TIME covers the part
// after a level up.
constexpr float FILL_TIME = 0.5f, REST_TIME = 0.25f;

Routine UI_FriendCharaTrainingResult::Prepare(Shared<Net::FriendCharaTrainingResult> training) {
    result = std::move(training);
    // The cache gets the new record right away. The show isn't spoilt by it, since the old level
    // and gauge come from CharaExp.
    Data<UserCharaData>().Save(result->UserChara);
    for (const auto& part : {myPommUIRoot, friendPommUIRoot, getExpUIRoot, levelUpUI}) part->SetActive(false);
    SetupMyPommUI();
    SetupFriendUI();

    const auto own = std::make_shared<CharaFigure>(), lent = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(result->CharaExp->CharaId, MyCharaAnimAssetName, own);
    co_await CharaFigure::Load(result->FriendCharaExp->Friend->CharaId, FriendCharaAnimAssetName, lent);
    myChara = own->Instantiate(*myCharaRoot);
    friendChara = lent->Instantiate(*friendCharaRoot);
    // They stay hidden while the sounds load, until PlayDirection brings them on.
    for (const auto& chara : {myChara, friendChara}) Utility::SetActiveSceneObject(chara, false);
    co_await SoundManager::I()->LoadSEsSync(std::vector<std::uint32_t>(seIds.begin(), seIds.end()));
}

// ---- What it shows

void UI_FriendCharaTrainingResult::SetupMyPommUI() {
    const auto chara = Data<CharaData>().Get(result->CharaExp->CharaId);
    charaNameText->text = chara ? Utility::ReplaceNewLineTag(chara->DisplayName) : "";
    sRarityImage->SetActive(chara && chara->IsSRarity());
    SetLevel(result->CharaExp->BeforeLevel, result->UserChara->IsLevelMax());
    // The gauge starts where it stood before the play; BeginExpDirection reads this fill back as
    // its starting point.
    levelGauge->SetFillAmount(result->CharaExp->ExpProgressRate());
    getExpText->text = Utility::FormatNumber(result->CharaExp->GetExp);
}

void UI_FriendCharaTrainingResult::SetupFriendUI() {
    const Shared<Net::Friend> user = result->FriendCharaExp->Friend;
    friendPointText->text = std::to_string(result->PrevFriendPoint);
    // The gain is worked out here: 120 points before and 135 now show as +15.
    getFriendPointText->text = fmt::format("+{}", user->FriendPoint - result->PrevFriendPoint);
    // The player's name is escaped so that signs in it aren't read as markup, and is copied
    // because the character may arrive later.
    const auto showName = [this, name = EscapeTags(user->Name)](const Shared<Net::Chara>& chara) {
        friendInfoText->text = Format(InChinese("{0}の\n{1}"), name, chara ? chara->Name : "");
    };
    Data<CharaData>().GetOrRequest(user->CharaId, {this, showName});
}

void UI_FriendCharaTrainingResult::SetLevel(int level, bool isMax) {
    levelText->text = std::to_string(level);
    maxLevelGaugeImage->SetActive(isMax);
}

// ---- The show

bool UI_FriendCharaTrainingResult::IsFinishCharaAnimation(std::string_view state) const {
    // A figure that is missing or has no animator counts as finished, so the wait can't hang on
    // it.
    return std::ranges::none_of(std::array{myChara, friendChara}, [state](const Ref<GameObject>& chara) {
        const auto animator = chara ? chara->FindComponent<Animator>() : nullptr;
        return animator && animator->CurrentState().IsName(state);
    });
}

Routine UI_FriendCharaTrainingResult::PlayDirection() {
    for (const auto& chara : {myChara, friendChara}) {
        Utility::SetActiveSceneObject(chara, true);
        PlayMotion(chara, APPEAR);
    }
    // The animator needs a frame to enter the state. Asked at once, it could still name the former
    // one, and the wait below would end before the motion began.
    co_await NextFrame();
    // Runs beside the wait below, so the panels can come up while the figures are still appearing.
    Engine::CallLater(this, untilCharaApperingDuration, {this, [this] {
                                                             myPommUIRoot->SetActive(true);
                                                             friendPommUIRoot->SetActive(true);
                                                         }});
    co_await Until([this] { return IsFinishCharaAnimation(APPEAR); });
    co_await Seconds(BEFORE_EXP);
    co_await BeginExpDirection();
    co_await Seconds(BETWEEN);
    co_await BeginFriendPointDirection();
    co_await Seconds(BETWEEN);

    for (const auto& part : {myPommUIRoot, friendPommUIRoot, getExpUIRoot, effectRoot}) part->SetActive(false);
    for (const auto& chara : {myChara, friendChara}) PlayMotion(chara, LEAVE);
    // A frame for the same reason as with the appearing.
    co_await NextFrame();
    co_await Until([this] { return IsFinishCharaAnimation(LEAVE); });
    Object().SetActive(false);
}

// However many levels it has gained, the gauge fills up once.
Routine UI_FriendCharaTrainingResult::BeginExpDirection() {
    effectTemplate.Instantiate(*effectRoot);
    getExpUIRoot->SetActive(true);
    PlaySE(SE_ID::TOWN_POMM_EXP);
    co_await Seconds(getExpAnimDuration);
    PlaySE(SE_ID::TOWN_POMM_EXP);
    const Net::UserChara& now = *result->UserChara;
    // From level 4 at 0.6 to level 7 at 0.3, the gauge runs from 0.6 to 1, the label jumps to 7,
    // and the gauge runs on from 0 to 0.3. Within one level it goes straight from the old rate to
    // the new.
    const bool hasLevelledUp = now.Level > result->CharaExp->BeforeLevel;
    co_await ExpGaugeAnimation(levelGauge->FillAmount(), hasLevelledUp ? 1 : now.ExpProgressRate(), FILL_TIME,
                               hasLevelledUp ? Ease::InQuad : Ease::InOutQuad);
    if (!hasLevelledUp) co_return;
    SetLevel(now.Level, now.IsLevelMax());
    co_await ExpGaugeAnimation(0, now.ExpProgressRate(), REST_TIME, Ease::OutQuad);
    levelUpUI->SetActive(true);
    PlaySE(SE_ID::TOWN_POMM_LEVEL_UP);
    co_await Seconds(levelUpAnimDuration);
}

Routine UI_FriendCharaTrainingResult::ExpGaugeAnimation(float from, float to, float seconds, Ease ease) {
    // Waits until the gauge has arrived, so the caller can change the level or start the next run
    // right after it.
    co_await TweenFromTo(this, from, to, seconds, [this](const float& rate) {
        levelGauge->SetFillAmount(rate);
    }).SetEase(ease);
}

Routine UI_FriendCharaTrainingResult::BeginFriendPointDirection() {
    // Until now the label showed PrevFriendPoint; the total is replaced in one go, without
    // counting up.
    friendPointText->text = std::to_string(result->FriendCharaExp->Friend->FriendPoint);
    friendPointAnimator->Play("FriendPoint_Up");
    // The animator isn't asked when it is done, so this duration has to cover its motion.
    co_await Seconds(friendPointAnimDuration);
}

}
