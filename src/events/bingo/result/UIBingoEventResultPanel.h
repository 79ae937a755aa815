/*
 * Gives the result flow of a bingo event its screen behind IBingoEventResultPanel, as routines to
 * await and switches to flip. Setup fills the owner, the asset data and the three labels, which
 * the other methods then use without a check. The count routines belong before
 * PlayBingoCardPerformance, because that one hides the numbers and brings up the card.
 */
#pragma once
#include "events/framework/data/BingoEventData.h"
#include "result/event/EventResultParts.h"
#include "ui/number/CountUp.h"

namespace Engine {
class Image;
}

namespace Orbwell {

class BingoStampShow;
class UIBingoEventCardBase;

// What a play of a bingo event has brought: its numbers, and then, behind a key, the card with the stamps that are new.
class UIBingoEventResultPanel : public Behaviour, public IBingoEventResultPanel {
public:
    void Setup(UIResultControl& screen, Ref<BingoEventResultGameData> data) override;

    Routine ScoreCountup(int from, int to) override;
    Routine ComboCountup(int from, int to) override;
    Routine CoinCountup(int from, int to) override;
    void StopSound() override {}  // it ends with its number
    // Setup sets the same object from the play's result, so a call made before Setup is
    // overwritten.
    void SetEnableEventFinishUI(bool enable) override { eventFinishedUI->SetActive(enable); }

    // Hiding the key also turns off the escape key, which looks at whether this object is active.
    void SetEnableOkButton(bool enable) override { playBingoCardPerformanceButton->SetActive(enable); }
    bool IsClickPlayButton() const override { return isClickPlayButton; }
    void KeyDownEscapeAction() override;
    void OnClickOk();

    // `achieved` may be null: the card then comes in without a figure or stamps.
    Routine PlayBingoCardPerformance(Shared<Net::BingoEventAchievedResult> achieved) override;
    Routine PlayBingoPerformance(Zelkor::Net::List<Net::BingoEventLine> lines) override;
    Routine PlayReachPerformance() override;
    void RemoveBingoLogo() override;
    Routine PlayBingoCompletePerformance() override;
    void PlayVanishAnimOfCompleteEffect() override;
    Routine PlayGoBackAnim() override;
    void RemoveCompleteLogo() override;

    void SetEnableBingoMass(bool enable) override;
    void SetEnableAchievedEffect(bool enable) override;
    Ref<GameObject> CreateTapConfirmImage() override;

private:
    // Both arguments are passed by value because the routine lives on after the call that starts
    // it, and Count writes its own duration into its copy.
    Routine Count(Ref<Label> text, CountUp count) const;
    void ShowCard(const Net::BingoEventAchievedResult& achieved);
    Routine PlayFriendMission(Shared<Net::BingoEventAchievedResult> achieved);

    Ref<Image> backgroundImage;
    Ref<GameObject> scoreRoot, comboRoot, coinRoot;  // each holds a label, and maybe one of the event's own
    Ref<GameObject> eventFinishedUI, playBingoCardPerformanceButton;
    Ref<GameObject> numbers;
    Ref<UIBingoEventCardBase> bingoCard;
    Ref<BingoStampShow> show;
    Template<Transform> coinEffectResource;
    Ref<GameObject> coinEffectRoot;

    Ref<UIResultControl> owner;
    Ref<BingoEventResultGameData> resultAssetData;
    // Setup picks these: the label already under each root, or the one inside the event's own
    // text.
    Ref<Label> scoreText, comboText, coinText;
    bool isClickPlayButton = false;

    REFLECT(UIBingoEventResultPanel, Behaviour, backgroundImage, scoreRoot, comboRoot, coinRoot, eventFinishedUI,
            playBingoCardPerformanceButton, numbers, bingoCard, show, coinEffectResource, coinEffectRoot)
    METHODS(OnClickOk)
};

}
