#pragma once
#include "engine/flow/Guard.h"
#include "events/framework/controller/UIEventTopScreen.h"

namespace Orbwell {

namespace Net {
struct BingoEventTop;
}

class BingoEventOutGameData;
class BingoStampShow;
class UIBingoEventRewardDialog;
class UIBingoEventTopCard;

// The top of a bingo event: the card, and around it the keys.
class UIBingoEventTop : public UIEventTopScreen {
public:
    void SetUp(bool isFinished, BingoEventOutGameData& data);
    void SetChangeBingoCardAction(Action<> action) { onChangeCard = std::move(action); }  // a new sheet is there
    UIBingoEventTopCard& BingoEventCard() const;
    BingoStampShow& Show() const;

    // ---- Until these are given back

    Guard HideUIOtherBingoCard();  // also header and footer
    Guard HideAllUI();

    // ---- Taps

    void OnClickStart() override;
    void EscapeClose() override;
    void OnClickCardChange();
    void OnClickReward();
    void OnClickHideAllUI();
    void OnClickShowAllUI();  // anywhere beside the keys; what is shown already only loses its panel

private:
    Net::BingoEventTop& Bingo() const;
    Routine RequestChangeBingoCard();

    Ref<UIBingoEventTopCard> bingoEventCard;
    Ref<GameObject> otherUI;
    std::vector<Ref<GameObject>> runningUI;  // what an ended event lacks
    Ref<GameObject> allUIHideButton;
    Ref<UIBingoEventRewardDialog> rewardDialog;
    Ref<BingoStampShow> show;

    Ref<BingoEventOutGameData> outGameData;
    Action<> onChangeCard;
    std::optional<Guard> hidden;  // by the player

    REFLECT(UIBingoEventTop, UIEventTopScreen, bingoEventCard, otherUI, runningUI, allUIHideButton, rewardDialog, show)
    METHODS(OnClickCardChange, OnClickReward, OnClickHideAllUI, OnClickShowAllUI)
};

}
