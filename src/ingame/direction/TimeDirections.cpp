/*
 * Shows the remaining time of a stage in two ways: as a countdown text with an optional ring, and
 * as two side images that flash near the end. Neither keeps a clock of its own; both ask
 * GameManager for the rest time on each frame and hide once it runs out or the result comes. Near
 * the end both sample their curves by how far the current second has gone, so that the flashing
 * keeps step with the digits.
 */
#include "core/sound/AudioObject.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/Curve.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/stage/GameManager.h"

// For stages with a time limit.
namespace Orbwell {

constexpr Color RED{1, 0, 0, 1};
constexpr float PULSE_SCALE = 2;
constexpr float PULSE_SECONDS = 0.25f;  // each way

// From 0 at the start of each second to 1 at its end.
static float WithinSecond(float restTime) { return 1 - std::fmod(restTime, 1.f); }

// The seconds that are left. The last ones are red, and tick.
class IngameRestTime : public StartDirectionControl {
    enum Sound { APPEAR, TICK };

    void OnPlay() override {
        PlaySE(SoundId(APPEAR));
        // Both target scales are worked out here, before the text has grown, so the second step
        // brings textRoot back to the scale it has now.
        Sequence()
            .Append(ScaleTo(textRoot, restTimeText->Rectangle().scale * PULSE_SCALE, PULSE_SECONDS))
            .Append(ScaleTo(textRoot, textRoot->scale, PULSE_SECONDS));
    }

    void OnFrame() override {
        const auto game = GameManager::I();
        if (!game) return;
        const float rest = game->InGameRestTime();
        if (rest <= 0) return Hide();
        UpdateRestTimeText(rest);
        // With 30 seconds left after 90 elapsed the ring is filled to 30 / 120 = 0.25. The check
        // above keeps rest above zero here.
        if (ring) ring->fillAmount = rest / (rest + game->ElapsedTime());
        // This must come before prevRestTime is renewed, as a tick is due when the whole second
        // has dropped since the last frame. Outside of play prevRestTime still follows, so seconds
        // lost then don't tick later.
        if (game->IsPlayingMode()) UpdateSE(int(std::min(rest, MOST_SECONDS)));
        prevRestTime = int(std::min(rest, MOST_SECONDS));
    }

    void UpdateRestTimeText(float rest) {
        const int whole = int(std::min(rest, MOST_SECONDS));
        restTimeText->text = std::to_string(whole);
        // With a threshold of 10, a rest of 10.0 stays plain, while 9.75 shows a red 9 with the
        // curves read at 0.25.
        if (whole >= fadeStartTimeThreshold) return;
        restTimeText->color = {Vec3(RED), fadeAlphaCurve.At(WithinSecond(rest))};
        restTimeText->Rectangle().scale = Vec3(scaleCurve.At(WithinSecond(rest)));
    }

    void UpdateSE(int whole) {
        const auto sound = SoundManager::I();
        // On the first frame prevRestTime is still 0, so no tick sounds until a drop has been
        // seen.
        if (!sound || whole >= fadeStartTimeThreshold || whole >= prevRestTime) return;
        if (audioObject) audioObject->Stop();
        audioObject = sound->PlaySE(SoundId(TICK));
    }

    void ToResult() override { Hide(); }

    static constexpr float MOST_SECONDS = 9999;  // a stage without a limit has more than an int holds

    int fadeStartTimeThreshold = 10;
    Ref<Label> restTimeText;
    Ref<RectTransform> textRoot;
    Ref<Image> ring;
    Curve fadeAlphaCurve, scaleCurve;

    Ref<AudioObject> audioObject;
    int prevRestTime = 0;

    REFLECT(IngameRestTime, StartDirectionControl, fadeStartTimeThreshold, restTimeText, textRoot, Optional(ring),
            fadeAlphaCurve, scaleCurve)
};

// Both sides of the field flash with each of the last seconds.
class TimeAlert : public StartDirectionControl {
    void OnWake() override {
        for (const auto& side : {LeftImage, RightImage}) side->SetEnabled(false);
    }

    void OnFrame() override {
        const auto game = GameManager::I();
        if (!game) return;
        const float rest = game->InGameRestTime();
        // The ending is tested before the flashing, so the sides are gone for the last 0.4 seconds
        // and can't be enabled again by the lines below.
        if (rest <= fadeEndTimeThreshold || game->CurrentMode() == GameManager::Mode::GAME_OVER) return Hide();
        if (rest >= fadeStartTimeThreshold) return;
        for (const auto& side : {LeftImage, RightImage}) {
            side->SetEnabled(true);
            side->color.a = fadeAlphaCurve.At(WithinSecond(rest));
        }
    }

    void ToResult() override { Hide(); }

    Ref<Image> LeftImage, RightImage;
    float fadeStartTimeThreshold = 10;
    float fadeEndTimeThreshold = 0.4f;
    Curve fadeAlphaCurve;

    REFLECT(TimeAlert, StartDirectionControl, LeftImage, RightImage, fadeStartTimeThreshold, fadeEndTimeThreshold,
            fadeAlphaCurve)
};

}
