#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Orbwell {

namespace Net {
struct FixedTermRankingEventRank;
struct FixedTermRankingEventTop;
struct KoloTimeLine;
}

class ItemIcon;

// The player's final place, and what his tier brings, one after the other.
class UIEventGlobalRankingRewardDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetUp(const Net::FixedTermRankingEventTop& event, const Net::FixedTermRankingEventRank& tier,
               Ref<Sprite> logo);
    Routine OpenDirection();  // once it is opened

    void OnClickClose() override;  // not before it has told everything
    void OnClickShareButton();

private:
    void MakeRoomFor(int rewards);
    void Reveal(GameObject& object);

    Ref<RectTransform> bgRoot;
    Ref<Image> eventLogo, rankIcon;
    Ref<GameObject> scoreRoot, underLine;
    Ref<Label> scoreText, positionText;
    Ref<GameObject> rewardRoot, rewardContentRoot, buttonsRoot, shareButton;
    Ref<Label> shareText;

    int score = 0;
    std::vector<Ref<ItemIcon>> rewardItems;
    Shared<Net::KoloTimeLine> koloTimeLine;
    bool isDirectionPlayed = false;

    REFLECT(UIEventGlobalRankingRewardDialog, UIAutoDisplayFooterHeaderDialogBase, bgRoot, eventLogo, rankIcon,
            scoreRoot, underLine, scoreText, positionText, rewardRoot, rewardContentRoot, buttonsRoot, shareButton,
            shareText)
    METHODS(OnClickShareButton)
};

// Shows that, once on this device. Whoever asks for it hears when it has closed, or at once where it isn't due.
class UIEventGlobalRankingResultParts : public EventTopUiPartsBase {
public:
    void Invoke(const UiEventNotification& notification) override;
    std::vector<std::uint32_t> UseSeArray() const override;

private:
    Template<UIEventGlobalRankingRewardDialog> globalRankingRewardDialogTemplate;
    Ref<UIEventGlobalRankingRewardDialog> globalRankingRewardDialog;
    Event<> onClosed;

    REFLECT(UIEventGlobalRankingResultParts, EventTopUiPartsBase, globalRankingRewardDialogTemplate)
};

}
