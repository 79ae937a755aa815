/*
 * Swaps, adds or strengthens the bubbles that are about to be shot. Actions for one character
 * share a base that looks its id up in the stage's list and calls PlayFor with the match; those
 * that need a new bubble get it from Make, which asks the pool first. The remaining actions pass
 * their numbers on to SkillEffects or GameManager.
 */
#include "ingame/bubble/BubbleManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

// What changes the next shots.
namespace Orbwell::Skill {

namespace {

// For one character of the stage. An id that none has does nothing.
class CharaAction : public Action {
public:
    explicit CharaAction(const Arguments& arguments) : charaId(arguments.Int(0)) {}

    // Final, so that a derived action only says what to do with the character and can't skip the
    // lookup. The list is searched at each Play, not when the note is read.
    void Play(Player&) final {
        for (const auto& chara : GameManager::I()->CharaDataList())
            if (chara->CharaId == charaId) PlayFor(chara);
    }

protected:
    using Chara = Shared<const BubbleCharaData>;
    virtual void PlayFor(const Chara& chara) = 0;

    static Ref<BubbleChara> Make(const Chara& chara) {
        return BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(chara, 1);
    }

private:
    int charaId;
};

class ChangeLaunchPadCharaAction : public CharaAction {
public:
    using CharaAction::CharaAction;

private:
    void PlayFor(const Chara& chara) override {
        const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
        const auto former = pad ? pad->RidingBubbleChara() : nullptr;
        // Leaves before Make, so no bubble is taken from the pool when there is none to replace.
        if (!former) return;
        // The former bubble was fetched above because the pad holds the new one from here on. It
        // is released only after it has been replaced.
        pad->SetBubbleChara(Make(chara));
        former->ReleaseUnregistered();
    }
};

class ChangeNextWaitCharaAction : public CharaAction {
public:
    using CharaAction::CharaAction;

private:
    void PlayFor(const Chara& chara) override {
        const auto former = PlayerManager::I()->NextWaitBubbleChara();
        if (!former) return;
        const auto made = Make(chara);
        // Both bubbles get the same parent, so the local position copied next means the same place
        // for both.
        made->RideToLaunchPad(*former->Object().Parent());
        made->CachedTransform().SetLocalPosition(former->CachedTransform().LocalPosition());
        // What the exchange hands back is released here, as nothing else in this action refers to
        // it afterwards.
        PlayerManager::I()->ChangeFirstWaitChara(made)->ReleaseUnregistered();
    }
};

class AddFirstFeedCharaAction : public CharaAction {
public:
    explicit AddFirstFeedCharaAction(const Arguments& arguments) : CharaAction(arguments), count(arguments.Int(1, 1)) {}

private:
    void PlayFor(const Chara& chara) override {
        // Each round makes a bubble of its own. A missing count means 1, and 0 or less adds
        // nothing.
        for (int i = 0; i < count; ++i) PlayerManager::I()->AddFirstBubbleChara(Make(chara));
    }

    int count;
};

// Groups of that character break at once, even when they are that small.
class ShortChainAction : public CharaAction {
public:
    explicit ShortChainAction(const Arguments& arguments) : CharaAction(arguments), count(arguments.Int(1, 1)) {}

private:
    void PlayFor(const Chara& chara) override {
        GameManager& game = *GameManager::I();
        // The count is filed under the character's Index, not its CharaId. It has to be set before
        // the loop, because JudgeChain takes no count as an argument.
        game.SetBubbleCharaChainCount(chara->Index, count);
        // A list of its own, since judging can break bubbles while the loop runs. Validity is
        // asked for each bubble at its turn for the same reason. All valid characters of the field
        // are judged, not just those of this one.
        const auto bubbles = FieldManager::I()->BubbleObjectList();
        for (const auto& bubble : bubbles)
            if (const auto judged = Ref<BubbleChara>::From(bubble); judged && judged->IsValidInField())
                judged->JudgeChain();
        // The lowered count holds for this one pass only; without the reset it would go on to
        // later chains.
        game.ResetBubbleCharaChainCount();
    }

    int count;
};

class ShooterBuffAction : public Action {
public:
    explicit ShooterBuffAction(const Arguments& arguments)
        : shotBuff(BubbleChara::ShotBuff(arguments.Int(0))), count(arguments.Int(1)) {}

    void Play(Player&) override { SkillEffects::I()->EnqueueShotBuff(shotBuff, count); }

private:
    BubbleChara::ShotBuff shotBuff;
    int count;
};

// The skill's own effect rides on the next shots,
class ShotEffectAction : public Action {
public:
    explicit ShotEffectAction(const Arguments& arguments)
        : type(SkillEffects::EndActionType(arguments.Int(0))), count(arguments.Int(1)) {}

    void Play(Player&) override { SkillEffects::I()->SetShotSkillEffectCount(type, count); }

private:
    SkillEffects::EndActionType type;
    int count;
};

// and another one on the pomms that wait for them.
class LaunchPadEffectAction : public Action {
public:
    explicit LaunchPadEffectAction(const Arguments& arguments) : count(arguments.Int(0)) {}
    void Play(Player&) override { SkillEffects::I()->SetLaunchPadSkillEffect(count); }

private:
    int count;
};

// Aiming costs the combo less time, or more.
class ChangeDecreaseComboExpireAction : public Action {
public:
    explicit ChangeDecreaseComboExpireAction(const Arguments& arguments)
        : perSecRate(arguments.Float(0)), minRate(arguments.Float(1)), count(arguments.Int(2, 1)) {}

    void Play(Player& player) override {
        // Both rates are worked out at each Play, while the count is fixed when the note is read.
        GameManager::I()->ChangeDecreaseComboExpire(player.Calc(perSecRate), player.Calc(minRate), count);
    }

private:
    VersatileFloat perSecRate, minRate;
    int count;
};

}

KNOWN_ACTION(ChangeLaunchPadChara)
KNOWN_ACTION(ChangeNextWaitChara)
KNOWN_ACTION(AddFirstFeedChara)
KNOWN_ACTION(ShortChain)
KNOWN_ACTION(ShooterBuff)
KNOWN_ACTION(ShotEffect)
KNOWN_ACTION(LaunchPadEffect)
KNOWN_ACTION(ChangeDecreaseComboExpire)

}
