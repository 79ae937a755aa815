/*
 * Shows how many points are missing for the next reward, and restyles the list of rewards to come.
 * The point part and the mission part both go through ShowRemaining, which takes the text and the
 * gauge from one RewardProgress; they differ in where the wording comes from. The list part lets
 * its base class do the set-up first and then changes the icons it finds.
 */
#include "events/totalpoint/edition10011/Event10011Parts.h"
#include "core/text/InChinese.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/event/EventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr const char* RemainingPointTextFormat = "あと <size=28><color=#ff96ca>{0}</color></size> ポイント";
constexpr int AMOUNT_SIZE = 22;
constexpr Vec2 AMOUNT_PLACE{0, -40};
constexpr Color AMOUNT_COLOR{0.62f, 0.075f, 0, 1}, AMOUNT_EDGE{0.988f, 0.941f, 1, 1};
constexpr float NEAREST_LOWER = 20;

// ---- How far it is

static void ShowRemaining(const Net::EventTopResponse& response, Label& text, SlicedImageFillBase& gauge,
                          const std::string& format) {
    const RewardProgress progress = RewardProgress::Of(response);
    // When the progress isn't known, the text and the gauge keep what they had before.
    if (!progress.isKnown) return;
    text.text = Format(format, Utility::FormatNumber(progress.Missing()));
    gauge.SetFillAmount(progress.Fill());
}

Routine UIEventTotalPoint10011CollectedPointParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                         Ref<EventTopDataBase>) {
    ShowRemaining(*response, *remainingPointText, *collectedPointGauge, InChinese(RemainingPointTextFormat));
    return {};
}

Routine UIEventTotalPoint10011SpecialMissionParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                         Ref<EventTopDataBase>) {
    const auto mission = response->TotalPointEvent->NextReward;
    // With no next reward the part is left untouched. Otherwise the description is set even if the
    // progress turns out to be unknown, since only ShowRemaining checks that.
    if (!mission) return {};
    missionDescriptionText->text = mission->ActionTitleText;
    ShowRemaining(*response, *missionText, *missionGauge, mission->ActionProgressText);
    return {};
}

// ---- The next rewards

Routine UIEventTotalPoint10011NextRewardListParts::SetUp(Ref<RectTransform> partsRoot,
                                                         Shared<Net::EventTopResponse> response,
                                                         Ref<EventTopDataBase> resource) {
    // This must be finished first: the icons are looked up below it, and the changes build on
    // where it has put them.
    co_await UIEventTotalPointNextRewardListParts::SetUp(partsRoot, response, resource);
    const auto icons = Object().FindComponents<ItemIcon>();
    for (const Ref<ItemIcon>& icon : icons) {
        icon->SetNumTextFontSize(AMOUNT_SIZE);
        icon->SetNumTextPosition(AMOUNT_PLACE);
        icon->SetNumTextColor(AMOUNT_COLOR);
        icon->SetNumOutLineColor(AMOUNT_EDGE);
    }
    // An empty list has no last icon, and back() on it would be undefined.
    if (icons.empty()) co_return;
    // The last icon counts as the nearest reward. Its holder moves down by 20 from where it is, so
    // from -10 to -30, and gets full scale. Its dot is hidden because no further reward follows
    // it.
    GameObject& holder = *icons.back()->Object().Parent();
    icons.back()->Object().SetAsFirstSibling();
    holder.Transform().position.y -= NEAREST_LOWER;
    holder.Transform().scale = Vec3(1);
    if (const auto dot = holder.Find("Dot")) dot->SetActive(false);
}

}
