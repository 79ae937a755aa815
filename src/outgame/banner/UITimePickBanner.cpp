/*
 * Shows a button with the time left for the timed pack that ends first. ShowButton starts or stops
 * one routine, which picks the pack anew at each refresh and hides the button once no pack is
 * left.
 */
#include "outgame/banner/UITimePickBanner.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/Item.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"

namespace Orbwell {

constexpr float REFRESH_SECONDS = 30;

void UITimePickBanner::ShowButton(bool active) {
    update.Stop();
    // The button stays hidden until UpdateTime has found a pack.
    bannerButton->SetWanted(false);
    if (active) update = StartRoutine(UpdateTime());
}

bool UITimePickBanner::GetBannerButtonState() const { return bannerButton->IsShown(); }

// By the device's clock, as the shop sells them.
Shared<Net::YbTimePack> UITimePickBanner::GetLastTime() {
    const auto& packs = GlobalDataManager::I()->YbTimePicks;
    Shared<Net::YbTimePack> first;
    // The comparison is strict, so of two packs with the same end the one earlier in the list is
    // kept.
    for (std::size_t i = 0; i < packs.size(); ++i)
        if (packs[i].EntAt > DateTime::Now() && (!first || packs[i].EntAt < first->EntAt)) first = packs.Share(i);
    return first;
}

// When one has ended, the next has its turn.
Routine UITimePickBanner::UpdateTime() {
    while (const auto pack = GetLastTime()) {
        const int minutes = int((pack->EntAt - DateTime::UtcNow()).TotalMinutes());
        // Hours are not wrapped into days: 125 minutes read 02:05, and 1500 read 25:00.
        timeTxt->text = fmt::format("{:02}:{:02}", minutes / 60, minutes % 60);
        bannerButton->SetWanted(true);
        co_await Seconds(REFRESH_SECONDS);
    }
    bannerButton->SetWanted(false);
}

void UITimePickBanner::OnBannerClick() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OutGameUI::I()->OutgameDialog()->OpenTimePickDialog();
}

}
