/*
 * Shows until when a character's discount on copies lasts, and takes the notice away when that
 * time has passed. UpdateDisplay picks the mode from the character's data, and ChangeDisplayMode
 * switches the objects and fades the group.
 */
#include "outgame/gacha/UIGachaCampaignMessage.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr float NOTICE_FADE_SECONDS = 0.5f;

void UIGachaCampaignMessage::OnWake() {
    canvasGroup->alpha = 0;
    // Done by hand, because the mode already starts as None and ChangeDisplayMode(None) would
    // return without touching anything.
    Utility::SetActiveAllSceneObject(campaignMessage, false);
}

void UIGachaCampaignMessage::UpdateDisplay(int charaID) {
    const auto chara = Data<CharaData>().Get(charaID);
    if (!chara || !chara->IsDiscountingStackPlus()) return ChangeDisplayMode(DisplayCampaignMode::None);

    const DateTime end = chara->StackPlusDiscountEndAt;
    const std::string time = end.ToText("(ddd) HH:mm", TextOf(Message::FRIEND_CHARA_TRAINING_TOPBANNER_CULTURENAME));
    campaignDeadLineDateText->text = Format(InChinese("{0}月{1}日{2}まで"), end.Month(), end.Day(), time);
    // The timer hangs on the first notice object, so campaignMessage needs at least one entry.
    GlobalDataManager::I()->Time.SetExpireAction(*campaignMessage.at(0), end,
                                                 {this, [this] { ChangeDisplayMode(DisplayCampaignMode::None); }});
    ChangeDisplayMode(DisplayCampaignMode::CharaStackPlusDiscount);
}

void UIGachaCampaignMessage::ChangeDisplayMode(DisplayCampaignMode targetMode) {
    const auto previous = std::exchange(currentDisplayMode, targetMode);
    // Going from one discounted character to another changes only the date text; the notice does
    // not fade in again.
    if (previous == targetMode) return;
    // None is -1 and matches no index, so all objects go off. CharaStackPlusDiscount is 0 and
    // leaves just the first one on.
    for (int mode = 0; mode < int(campaignMessage.size()); ++mode)
        campaignMessage[std::size_t(mode)]->SetActive(mode == int(targetMode));
    fade.Kill();
    fade = TweenField(*canvasGroup, canvasGroup->alpha, targetMode == DisplayCampaignMode::None ? 0 : 1,
                      NOTICE_FADE_SECONDS);
}

}
