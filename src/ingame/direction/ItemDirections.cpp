/*
 * Plays the effects of support items at the start of a stage. The two count items take their bonus
 * off the running game before any direction plays, then give it back when the clip's cue or its
 * end comes. The score bonus and the longer guide take nothing off: one hands over its percentage
 * when it stops, the other stretches the guide as it plays. They all act directly on the managers
 * of the running stage.
 */
#include "core/time/RoutineManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/hud/UIGameStatic.h"
#include "ingame/hud/UIManager.h"
#include "ingame/player/BallisticGuide.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "model/puzzle/PuzzleStartDirection.h"

// The support items that the player has brought along show what they do. Their number is the record's attribute.
namespace Orbwell {

// The stage comes with the bonus counted in. It is taken off again, so that the player sees it arrive.
class CountPlusDirection : public StartDirectionControl {
protected:
    virtual Ref<Engine::Transform> Display() const = 0;
    virtual void Take(int count) = 0;
    virtual void Give(int count) = 0;

    // The clip's cue and GiveWithoutCue both end here. Whichever comes first pays and clears the
    // flag, so the bonus can't be given twice, nor before it was taken.
    void GiveOnce() {
        if (std::exchange(isOwed, false)) Give(addCount);
    }

private:
    Routine OnSetup() override {
        if (CachedDirection().Attribute.empty()) co_return;
        // An attribute that can't be read as a number counts as 0, so Take and Give then move the
        // count by nothing.
        addCount = ReadNumber<int>(CachedDirection().Attribute).value_or(0);
        plusText->text = fmt::format("+{}", addCount);
    }

    void OnStartDirectionEventStart() override {
        // Setup has been waited for by now, so addCount is known. With 28 shots and an attribute
        // of 3, the player sees 25 until Give makes it 28 again.
        isOwed = true;
        Take(addCount);
    }

    void OnPlay() override {
        // Play has just put the object at its host's origin, so the move to the display has to
        // come here, after that.
        if (const auto display = Display()) {
            Object().Transform().SetWorldPosition(display->WorldPosition());
            Object().Transform().position.z = 0;
        }
        RoutineManager::Start(GiveWithoutCue());
    }

    // The display may stand on either side, so the clip can't know how far it is from the middle.
    void OnLateFrame() override { body->position.x = -centred * Object().Transform().LocalPosition().x; }

    // The player has paid for it, whatever becomes of the animation.
    Routine GiveWithoutCue() {
        const auto animator = Object().GetComponent<Animator>();
        co_await Until([&] {
            // No animator, no controller, a hidden object or a finished state each end the wait,
            // so a clip that lacks the cue or is cut short still pays.
            return !animator || !animator->Controller() || !Object().IsActive() ||
                   animator->CurrentState().normalizedTime >= 1;
        });
        GiveOnce();
    }

    Ref<Label> plusText;
    Ref<RectTransform> body;
    // With the display at a local x of 300, a value of 1 puts the body at -300, the middle; 0.5
    // puts it at -150, halfway; and 0 leaves it on the display.
    float centred = 1;  // moved by the clip: 1 in the middle of the screen, 0 on the display
    int addCount = 0;
    bool isOwed = false;

    REFLECT(CountPlusDirection, StartDirectionControl, plusText, body, centred)
};

class IngameItemEffect_ShotCountPlus : public CountPlusDirection {
    Ref<Engine::Transform> Display() const override { return UIManager::I()->RestShootCountTransform; }
    void Take(int count) override { GameManager::I()->AddRestShootCount(-count); }
    void Give(int count) override { GameManager::I()->AddRestShootCount(count); }
    void ShotCountPlusEvent() { GiveOnce(); }

    REFLECT(IngameItemEffect_ShotCountPlus, CountPlusDirection)
    METHODS(ShotCountPlusEvent)
};

class IngameItemEffect_ComboCountPlus : public CountPlusDirection {
    Ref<Engine::Transform> Display() const override { return UIManager::I()->ComboTransform; }

    void Take(int count) override {
        GameManager& game = *GameManager::I();
        game.AddCombo(-count);
        // If the bonus was the whole combo, say 5 of 5, none is left to expire, so the remaining
        // time is taken off as well.
        if (game.CurrentCombo() < 1) game.ExtendComboExpireTime(-game.CurrentComboExpireTime());
        UIManager::I()->SetCombo(game.CurrentCombo(), game.CurrentComboSerialNumber());
    }

    void Give(int count) override {
        GameManager& game = *GameManager::I();
        game.AddCombo(count);
        // Take may have emptied the timer, so the combo that comes back needs time of its own to
        // last.
        game.ExtendComboExpireTime(game.MaxComboExpireTime);
        UIManager::I()->SetCombo(game.CurrentCombo(), game.CurrentComboSerialNumber());
    }

    void ComboCountPlusEvent() { GiveOnce(); }

    REFLECT(IngameItemEffect_ComboCountPlus, CountPlusDirection)
    METHODS(ComboCountPlusEvent)
};

class IngameItemEffect_ScoreBonus : public StartDirectionControl {
    void OnStop() override {
        // This waits for the end of the direction's turn, not its beginning. An unreadable
        // attribute means 0 percent.
        GameManager::I()->SetScoreBonusPercentage(ReadNumber<int>(CachedDirection().Attribute).value_or(0));
        UIManager::I()->GameStatic()->SetNormalScoreEffect(scoreEffect);
    }

    void ToResult() override { UIManager::I()->GameStatic()->DestroyNormalScoreEffect(); }

    Template<GameObject> scoreEffect;

    REFLECT(IngameItemEffect_ScoreBonus, StartDirectionControl, Optional(scoreEffect))
};

class IngameItemEffect_SpecialGuide : public StartDirectionControl {
    void OnPlay() override {
        PlayerManager::I()->GetCurrentLaunchPad()->Guide()->ChangeGuideLengthRatio(maxGuideLengthRatio,
                                                                                   maxGuideHeightRatio);
    }

    // These are defaults. Both ratios are reflected, so a template can set its own.
    float maxGuideLengthRatio = 1.5f;
    float maxGuideHeightRatio = 4;

    REFLECT(IngameItemEffect_SpecialGuide, StartDirectionControl, maxGuideLengthRatio, maxGuideHeightRatio)
};

}
