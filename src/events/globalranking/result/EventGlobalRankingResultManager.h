/*
 * Declares a manager that runs the event's steps on the result screen, and the two dialogs it
 * leads through them. The gauge dialog is opened and closed by the manager, while the score dialog
 * opens itself and is closed by the player. Rows of best pomms belong to the score dialog, which
 * fills them first and makes them visible later.
 */
#pragma once
#include "engine/template/Templates.h"
#include "result/event/EventResultParts.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

namespace Net {
struct FixedTermRankingEventRank;
struct FixedTermRankingEventResult;
struct UserFixedTermRankingEventChara;
}

class AnimationEventReceiver;
class UIEventGlobalRankingRankGauge;
class UserCharaIconWidget;

// The player's tier, over the result.
class UIEventGlobalRankingResultRankGaugeDialog : public UI_Base {
public:
    // Returns after the climb and the pause. Either tier may be null, and then just the pause
    // remains.
    Routine UpgradeRankProc(Shared<Net::FixedTermRankingEventRank> before,
                            Shared<Net::FixedTermRankingEventRank> after);
    Ref<UIEventGlobalRankingRankGauge> Gauge() const { return rankGauge; }
    // Escape must not close it, since the manager still needs it for the climb and closes it
    // itself.
    bool HasEscapeClose() const override { return false; }

private:
    void OpenAction(Action<> onComplete) override { FadeIn(onComplete); }
    void CloseAction(Action<> onComplete) override { FadeOut(onComplete); }

    Ref<UIEventGlobalRankingRankGauge> rankGauge;
    Ref<Image> fadeImage;  // covers the rest while it climbs
    // Seconds for which the cover stays after the climb.
    float waitDelayTime = 1;

    REFLECT(UIEventGlobalRankingResultRankGaugeDialog, UI_Base, rankGauge, fadeImage, waitDelayTime)
};

// One of the player's best pomms.
class UIEventGlobalRankingPommRankingItem : public Behaviour {
public:
    // The rank is the place in the list, from 1. Call this or SetEmpty before Play, or the row
    // appears with what it had before.
    void SetUp(const Net::UserFixedTermRankingEventChara& chara, int rank, bool isHighLight);
    void SetEmpty();
    void Play();  // before that it can't be seen

private:
    Ref<Image> itemBg;
    Ref<Sprite> normalBg, highLightBg;
    Ref<UserCharaIconWidget> pommIcon;
    Ref<Label> totalScoreText, rankText;
    Ref<GameObject> activeRoot, deactiveRoot;
    Ref<Animator> animator;
    // Kept so that a new SetUp restarts the loading of the face.
    RoutineHandle faceLoad;

    REFLECT(UIEventGlobalRankingPommRankingItem, Behaviour, itemBg, normalBg, highLightBg, pommIcon, totalScoreText,
            rankText, activeRoot, deactiveRoot, animator)
};

// The pomms that make up the player's total, and the new one.
class UIEventGlobalRankingResultScoreInfoDialog : public UI_Base {
public:
    // The score is that of the play, and it is used for the extra row alone. The total comes from
    // the result.
    Routine Play(Shared<Net::FixedTermRankingEventResult> result, int score);  // until the player has closed it
    void OnClickOk();
    // Goes the way of the button, so escape has no effect until the button is shown.
    void EscapeClose() override { OnClickOk(); }

private:
    static constexpr float OutRankSize = 810, InRankSize = 700;  // its height, with that play and without

    // Decides by the result whether the play needs the extra row, and sets the height to match.
    void ShowRows(const Net::FixedTermRankingEventResult& result, int score);
    void OpenAction(Action<> onComplete) override { FadeIn(onComplete); }
    void CloseAction(Action<> onComplete) override { FadeOut(onComplete); }

    std::vector<Ref<UIEventGlobalRankingPommRankingItem>> items;
    Ref<UIEventGlobalRankingPommRankingItem> outRankItem;  // the play, where it isn't among them
    // Active while the play has its extra row. Play asks this to know whether to animate
    // outRankItem.
    Ref<GameObject> outLine;
    Ref<Label> totalScoreText;
    Ref<Animator> highScoreAnimator;
    // Passes on the cue at which the old total gives way to the new one.
    Ref<AnimationEventReceiver> highScoreAnimationEventReceiver;
    Ref<GameObject> okButtonObj;

    REFLECT(UIEventGlobalRankingResultScoreInfoDialog, UI_Base, items, outRankItem, outLine, totalScoreText,
            highScoreAnimator, highScoreAnimationEventReceiver, okButtonObj)
    METHODS(OnClickOk)
};

// Four steps, of which a touch cuts the first two short.
class EventGlobalRankingResultManagerCommon : public Behaviour, public IEventResultManager {
public:
    Routine SetUp(Ref<UIResultControl> screen, Ref<Asset> data) override;
    bool IsLoadedOver() const override { return isSeLoaded; }
    Routine Proc() override;
    void Release() override;

private:
    Routine ShowIngameResult();
    Routine ShowUpdateHighScore();
    // Ends with the given sound, and asks the screen for a skip while it runs.
    Routine CountUpTo(Ref<Label> text, int value, std::uint32_t finishSEId);
    Routine ShowRankPanel();
    Routine ShowRankPanelChange();

    Ref<Label> scoreText, comboText, coinText;
    Ref<GameObject> highScoreObj;
    Ref<Label> highScoreText;
    Template<GameObject> highScoreEffectResouce;
    Ref<GameObject> highScoreEffectRoot;
    Ref<UIEventGlobalRankingResultRankGaugeDialog> rankGaugeDialog;
    Ref<UIEventGlobalRankingResultScoreInfoDialog> scoreInfoDialog;
    // Ids of the sounds that SetUp loads. The guard below holds them until Release.
    std::vector<std::uint32_t> resultUsedSeArray;
    Guard sounds;

    Ref<UIResultControl> owner;
    // Not null once SetUp has begun its loading, but the states and tiers inside may be missing.
    Shared<Net::FixedTermRankingEventResult> eventResult;
    bool isSeLoaded = false;

    REFLECT(EventGlobalRankingResultManagerCommon, Behaviour, scoreText, comboText, coinText, highScoreObj,
            highScoreText, highScoreEffectResouce, highScoreEffectRoot, rankGaugeDialog, scoreInfoDialog,
            resultUsedSeArray)
};

}
