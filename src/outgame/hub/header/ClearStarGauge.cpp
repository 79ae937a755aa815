/*
 * Fills the star gauge from one guide: its title, star picture, gauge and the number still
 * missing. SetGuideClearStar puts both pictures back to their defaults on its way, so a picture
 * for an event has to be set after it, or it is lost.
 */
#include "outgame/hub/header/ClearStarGauge.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/map/Guide.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

void ClearStarGauge::SetGuideClearStar(const Net::Guide& guide) {
    guideNumberText->text = Format("{0} {1}", TextOf(Message::GUIDE_MAP),
                                   TextOf(Message::GUIDE_VOL, Format("<size=40>{0}</size>", guide.Volume())));
    SetDefaultClearStarSp(guide.isChallenge() ? challengeStarSp : normalStarSp);
    SetDefaultClearStarImage();

    // A NextRewardAmount below 1 means that no reward is left; the gauge then gives way to
    // completeImage.
    const bool isComplete = guide.NextRewardAmount < 1;
    const int way = guide.NextRewardAmount - guide.PrevRewardAmount;
    clearStarGaugeObj->SetActive(!isComplete);
    completeImage->SetActive(isComplete);
    // Counts from the previous reward, not from zero: with rewards at 10 and 30, 15 stars give (15
    // - 10) / 20 = 0.25.
    nextRewardGauge->SetFillAmount(
        isComplete || way <= 0 ? 0 : float(guide.CurrentClearStarAmount - guide.PrevRewardAmount) / float(way));
    guideClearStarRewardText->text =
        Format("{0}<size=16>个</size>", guide.NextRewardAmount - guide.CurrentClearStarAmount);
}

// A null sprite also switches the image off, until SetDefaultClearStarImage enables it again.
static void ShowInstead(Image& image, Ref<Sprite> sprite) {
    image.ShowInstead(sprite);
    image.SetEnabled(bool(sprite));
}

void ClearStarGauge::SetClearStarImage(Ref<Sprite> sprite) { ShowInstead(*clearStarImage, sprite); }
void ClearStarGauge::SetClearRewardImage(Ref<Sprite> sprite) { ShowInstead(*rewardIconImage, sprite); }
void ClearStarGauge::SetDefaultClearStarSp(Ref<Sprite> sprite) { clearStarImage->sprite = sprite; }

void ClearStarGauge::SetDefaultClearStarImage() {
    for (const Ref<Image>& image : {clearStarImage, rewardIconImage}) {
        image->ShowInstead(nullptr);
        image->SetEnabled(true);
    }
}

}
