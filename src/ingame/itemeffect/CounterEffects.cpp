/*
 * Effects that act on the counters of the stage: shots left, score, skill gauge, combo time and
 * the queue of special shots. SetupParams takes the amount from the text, and InvokeBreakAction
 * shows the effect and passes the amount to the manager concerned. Some do this at once. Shots and
 * skill points arrive over time, so those routines last until the whole amount has been added.
 */
#include "core/time/Time.h"
#include "ingame/SE_ID.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/hud/UIManager.h"
#include "ingame/itemeffect/ItemEffect.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "ingame/target/ParamFields.h"
#include "model/puzzle/PuzzleItem.h"

// Effects that change what the stage counts, and leave the field alone.
namespace Orbwell {

namespace {

class ItemEffectNone : public ItemEffectAbstract {
    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        PlayEffect(0, Position());
        PlaySE(0);
        co_return;
    }
};

// ---- Shots, which fly to their counter one after the other

class ItemEffectRestShootCount : public ItemEffectAbstract {
    enum ResourceEffect { Appear, Trail, AddShotCount };
    enum ResourceSE { OnAppear, OnAddShotCount };
    static constexpr float DELAY = 0.7f;
    static constexpr float DELAY_OF_EACH = 0.18f;
    static constexpr float FLIGHT = 0.32f;

    void SetupParams(std::string_view param) override { ParamFields::Versioned(param, ',').Read(1, recoveryCount); }
    // Not steady while shots are still on their way to the counter.
    bool IsSteady() const override { return recovering == 0; }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        // A count below 1 ends here, without effect or sound.
        if (recoveryCount < 1) co_return;
        // Counted before the flights start, so that the wait below can't end early. It is added
        // rather than set because the effect may act again while earlier shots are flying; both
        // calls then wait for all of them.
        recovering += recoveryCount;
        for (int i = 0; i < recoveryCount; ++i)
            owner->StartRoutine(Repair(Position(), DELAY + DELAY_OF_EACH * float(i)));
        PlaySE(OnAppear);
        co_await Until([this] { return recovering == 0; });
    }

    Routine Repair(Vec3 start, float delay) {
        const Vec3 end = UIManager::I()->GetRestShootCountPosition();
        PlayEffect(Appear, start);
        co_await Seconds(delay);
        // The trail goes to the counter's x and y but keeps the depth at which it started.
        co_await EmitTrailTo(Trail, {end.x, end.y, start.z}, FLIGHT, Ease::OutQuad);
        PlayEffect(AddShotCount, end);
        PlaySE(OnAddShotCount);
        GameManager::I()->AddRestShootCount(1);
        // Comes last, so that the break action ends only after the shot has been added.
        --recovering;
    }

    int recoveryCount = 0;
    int recovering = 0;
};

// ---- Score

class ItemEffectScore : public ItemEffectAbstract {
    static constexpr float LEFTMOST = -1002, RIGHTMOST = -998;  // so that all of it is seen

    void SetupParams(std::string_view param) override { ParamFields::Versioned(param, ',').Read(1, score); }

    // A gimmick that acts at each hit begins with what the last one gave.
    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction onScoreAction) override {
        const Vec3 place = Position();
        // Only the picture is moved: at an x of -1005 it appears at -1002, while the score is
        // still awarded at the real place.
        PlayEffect(0, {std::clamp(place.x, LEFTMOST, RIGHTMOST), place.y - 0.5f, place.z});
        PlaySE(0);
        // Keeps what was really awarded, which is also what the callback is told.
        score = GameManager::I()->AwardScore(score, place);
        if (onScoreAction) onScoreAction(score);
        co_return;
    }

    int score = 0;
};

// ---- Gauges

class ItemEffectSkillGauge : public ItemEffectAbstract {
    static constexpr float DELAY = 0.4f;
    static constexpr float GaugeFluctuateDuration = 0.3f;

    void SetupParams(std::string_view param) override { ParamFields::Versioned(param, ',').Read(1, addPoint); }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        PlayEffect(0, Position());
        PlaySE(0);
        GameManager::I()->onBoostSkillGauge();
        co_await Seconds(DELAY);
        PlaySE(1);
        for (float added = 0; added < addPoint;) {
            // Adds a share that fits the length of the frame, and at most what is left, so that
            // the sum doesn't overshoot. With 30 points a frame of 0.1 seconds adds 10. An amount
            // of 0 or less skips the loop.
            const float step = std::min(Time::DeltaTime() / GaugeFluctuateDuration * addPoint, addPoint - added);
            added += step;
            SkillManager::I()->AddSkillPoint(step);
            co_await NextFrame();
        }
    }

    float addPoint = 0;
};

class ItemEffectComboGauge : public ItemEffectAbstract {
    void SetupParams(std::string_view param) override {
        int thousandths = 0;
        // The text holds thousandths: "1,250" gives 0.25, which adds a quarter of the longest
        // combo time.
        if (ParamFields::Versioned(param, ',').Read(1, thousandths)) rate = float(thousandths) / 1000;
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        GameManager& game = *GameManager::I();
        // With no combo running there is nothing to extend, so nothing is shown or heard either.
        if (game.CurrentComboExpireTime() <= 0) co_return;
        game.ExtendComboExpireTime(game.MaxComboExpireTime * rate);
        PlayEffect(0, Position());
        PlaySE(0);
        game.onBoostComboGauge(rate > 0);
    }

    float rate = 0;
};

// ---- Shots that are more than shots

class ItemEffectChangeShotBuff : public ItemEffectAbstract {
    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, ',');
        int buff = 0, direct = 0;
        fields.Read(1, buff);
        fields.Read(2, direct);
        fields.Read(3, changeCount);
        shotBuff = BubbleChara::ShotBuff(buff);
        isDirectChange = direct != 0;
    }

    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction) override {
        // Null when there is no damage, or when what caused it isn't a character bubble. The
        // direct change is then skipped.
        const auto chara = damage ? Ref<BubbleChara>::From(damage->generateSource) : nullptr;
        // A shot that is an arrow already stays one.
        if (isDirectChange && chara && chara->GetCurrentShotBuff() != BubbleChara::ShotBuff::Arrow) {
            chara->SetShotBuff(shotBuff);
            SkillEffects::I()->ShowShotBuff(*chara);
            ItemEffectUtility::PlaySE(SE_ID::HIT_ARROW_BUBBLE);
        }
        // Happens in either case: changing the current shot directly doesn't use up any of the
        // count.
        SkillEffects::I()->EnqueueShotBuff(shotBuff, changeCount);
        co_return;
    }

    BubbleChara::ShotBuff shotBuff = BubbleChara::ShotBuff::None;
    bool isDirectChange = false;
    int changeCount = 0;
};

}

KNOWN_EFFECT(None, ItemEffectNone)
KNOWN_EFFECT(RestShootCount, ItemEffectRestShootCount)
KNOWN_EFFECT(Score, ItemEffectScore)
KNOWN_EFFECT(SkillGauge, ItemEffectSkillGauge)
KNOWN_EFFECT(ComboGauge, ItemEffectComboGauge)
KNOWN_EFFECT(ChangeShotBuff, ItemEffectChangeShotBuff)

}
