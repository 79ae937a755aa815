/*
 * Shows how a pomm gains experience, from the number that appears by him to the filled gauge.
 * Collect runs the steps strictly one after another: the base amount, the bonuses, the flight to
 * the gauge, the filling. The member counted holds the total reached so far; CountIn raises it at
 * once, while CountOne only lets the shown number catch up. The waits can be cut short by a tap,
 * and each then sets its final value, so the next step starts from the same numbers either way.
 */
#include "town/quest/ExpCollection.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaTop.h"
#include "model/player/UserChara.h"
#include "town/SE_ID.h"
#include "town/pomm/TownPomm.h"
#include "town/quest/TownPommStatus.h"
#include "town/street/StreetManager.h"
#include "town/ui/StreetEffectManager.h"
#include "ui/number/CollectExp.h"

namespace Orbwell {

constexpr const char* BONUS_SIGN_STATE = "PommExpBonusIcon";
constexpr const char* BONUS_COUNT_STATE = "PommExpBonus";
constexpr float LeftExpBonusIconPosX = -87, RightExpBonusIconPosX = 87;
constexpr float NEXT_BONUS = 0.4f;  // seconds between the first two
constexpr float ExpGaugeDuration = 0.5f, LevelUpExpGaugeDuration = 0.25f;
constexpr Vec3 LEVEL_UP_PLACE{0, 200, 0};

Routine ExpCollection::Collect(LearnedExp learned) {
    if (learned.before->IsLevelMax()) co_return;
    const Net::CharaQuestAddExp& exp = *learned.exp;
    FollowPomm(*learned.pomm);
    // With 100 and a category bonus of 20 this starts at 120, or at 100 if the choice is shown
    // apart and its 20 are counted in below.
    counted = exp.AddExp + (isChoiceApart ? 0 : exp.AddCategoryBonusExp);
    count->SetExpNum(counted);
    if (isChoiceApart) PlaySE(SE_ID::TOWN_POMM_EXP);
    co_await count->Appear();

    if (isChoiceApart && exp.AddCategoryBonusExp > 0)
        co_await CountIn({{goodChoiceBonusAnim, exp.AddCategoryBonusExp}}, countAnim->CurrentState().length);
    // With no bonuses CountIn merely waits out the pause it is given.
    co_await CountIn(SetUpBonuses(exp), count->WaitExpAnim());
    co_await count->FlyTo(learned.status->ExpGaugePlace());
    co_await FillGauge(learned);
    Release();
}

// ---- What there was more for

// Whatever has no sign of its own borrows that of the friendship.
std::vector<ExpCollection::Bonus> ExpCollection::SetUpBonuses(const Net::CharaQuestAddExp& exp) const {
    std::vector<Bonus> bonuses;
    for (const Net::AddBonusExp& bonus : exp.AddBonusExpList) {
        const auto type = Net::AddBonusExpType(bonus.Type);
        const bool isOfBest = type == Net::AddBonusExpType::BestFriend;
        const bool isOfPoints = type == Net::AddBonusExpType::FriendPoint;
        // Friend points worth nothing get no sign. Other kinds are kept even at 0.
        if (isOfPoints && bonus.Exp == 0) continue;
        if (isOfBest || isOfPoints)
            (isOfBest ? bestFriendBonusText : friendPointBonusText)->text = Format("{0}%", int(bonus.Percent));
        bonuses.push_back({isOfBest ? bestFriendBonusIconAnim : friendPointBonusIconAnim, bonus.Exp});
    }
    const auto place = [&](std::size_t i, float x) {
        RectTransform& sign = RectOf(bonuses[i].sign->Object());
        sign.SetAnchoredPosition({x, sign.AnchoredPosition().y});
    };
    // A single sign goes to the middle, two go to -87 and 87. Only x is changed, and with any
    // other number the signs stay where they are.
    if (bonuses.size() == 1) place(0, 0);
    if (bonuses.size() == 2) place(0, LeftExpBonusIconPosX), place(1, RightExpBonusIconPosX);
    return bonuses;
}

// The second begins while the first is still being counted. Then there is time to look; a tap ends all of it.
Routine ExpCollection::CountIn(std::vector<Bonus> bonuses, float pause) {
    // From 100 with bonuses of 20 and 30, the first counts from 100 to 120 and the second from 120
    // to 150, while the total is 150 as soon as both have been started.
    heard = 0;
    std::vector<RoutineHandle> counting;
    for (const Bonus& bonus : bonuses) {
        // Gets the total before its own bonus is added in the next line, so each picks up where
        // the one before it ends.
        counting.push_back(StartRoutine(CountOne(bonus, counted)));
        counted += bonus.exp;
        if (counting.size() > 1) continue;
        // The sign's animator needs a frame to enter the state just started; read sooner, the
        // length would be that of the state before.
        co_await NextFrame();
        pause += bonus.sign->CurrentState().length;
        if (bonuses.size() > 1) co_await Seconds(NEXT_BONUS);
    }
    co_await Utility::SkipableWait(pause, [&] {
        // The sound is played for a tap only if some bonus has not yet made its own.
        if (heard < int(bonuses.size())) PlaySE(SE_ID::TOWN_POMM_EXP_BONUS_IN);
        // Routines first, then tweens, then the number. Anything still running would write an
        // intermediate value over the total.
        for (const RoutineHandle& one : counting) one.Stop();
        KillTweens(this);
        count->SetExpNum(counted);
    });
    for (const Bonus& bonus : bonuses) bonus.sign->Object().SetActive(false);
}

Routine ExpCollection::CountOne(Bonus bonus, int from) {
    PlaySE(SE_ID::TOWN_POMM_EXP_BONUS_POP);
    bonus.sign->Object().SetActive(true);
    co_await bonus.sign->PlayOnce(BONUS_SIGN_STATE);

    PlaySE(SE_ID::TOWN_POMM_EXP_BONUS_IN);
    // Raised together with the sound, so CountIn can tell which bonuses have been heard.
    ++heard;
    countAnim->Play(BONUS_COUNT_STATE);
    co_await NextFrame();
    co_await TweenFromTo(this, 0.f, 1.f, countAnim->CurrentState().length, [=, this](float part) {
        // Rounded down on the way: from 120 with a bonus of 30, half way shows 135, and the end is
        // exactly 150.
        count->SetExpNum(from + int(part * float(bonus.exp)));
    }).SetEase(Ease::InCubic);
}

// ---- Into the gauge

static Tween Fill(Ref<TownPommStatus> status, float from, float to, float seconds, Ease ease) {
    // Sets the start at once, so the gauge does not show its old value until the tween's first
    // step.
    status->SetExpGauge(from);
    return TweenFromTo(status, from, to, seconds, [status](float rate) { status->SetExpGauge(rate); }).SetEase(ease);
}

// From 0.6 at level 4 to 0.2 at level 5, the gauge runs from 0.6 to 1 and then from 0 to 0.2. A
// gain of several levels looks the same, with one full gauge and one new start.
Routine ExpCollection::FillGauge(LearnedExp learned) {
    const Net::UserChara &before = *learned.before, &after = *learned.after;
    const bool isLevelUp = before.Level < after.Level;
    PlaySE(SE_ID::TOWN_POMM_EXP);
    Tween filling = Fill(learned.status, before.ExpProgressRate(), isLevelUp ? 1 : after.ExpProgressRate(),
                         ExpGaugeDuration, isLevelUp ? Ease::InQuad : Ease::InOutQuad);
    co_await Utility::SkipableWait(ExpGaugeDuration);
    // After a tap this brings the gauge to its target. Otherwise the tween could go on writing
    // into the second filling.
    filling.Complete();
    if (!isLevelUp) co_return;

    // Not awaited: it runs beside the level effect and the number's animation below.
    Fill(learned.status, 0, after.ExpProgressRate(), LevelUpExpGaugeDuration, Ease::OutQuad);
    learned.status->SetLevel(after.Level, after.IsLevelMax());
    GameObject& pomm = learned.pomm->Object();
    // Without an effect manager the level-up is shown by the gauge and the number alone.
    if (const auto effects = StreetManager::I()->Effect())
        effects->PlayPommLevelUpEffect(pomm.Transform().WorldPosition(), pomm.layer);
    co_await count->LevelUpAnimation(LEVEL_UP_PLACE);
}

}
