#include "engine/base/Format.h"
#include "model/banner/MiniBanner.h"
#include "model/banner/PortalTop.h"
#include "model/player/Badge.h"
#include "standin/StandIn.h"
#include "standin/hub/ParkNews.h"
#include "standin/inbox/Presents.h"
#include "standin/mission/Missions.h"
#include "standin/world/Kept.h"

// Portals that lead to each other: content/server/api/portal/1.json and so on. Their dates count from the park's
// birthday.
namespace Orbwell {

static bool HasPassed(DateTime date) { return date != DateTime() && date.ToUtc() <= DateTime::UtcNow(); }

// As much as the banner says that leads here.
static void TellTimeLeft(Net::PortalItem& item) {
    if (item.ExpireAt != DateTime()) item.ExpireText = Format(item.ExpireText, TimeLeft(item.ExpireAt));
}

// Where an entry leads, something may wait for the player, or nothing any more.
static void TellWhatWaits(Net::PortalItem& item) {
    if (item.Action == "goto:present") item.Cleared = Presents::I().Count() == 0;
    if (item.Action != "goto:mission:daily") return;
    const int rewards = WaitingDailyRewards();
    item.BadgeMark = std::make_shared<Net::BadgeMark>(
        Net::BadgeMark{.MarkType = rewards > 0 ? Net::MarkType::Number : Net::MarkType::None, .Value = rewards});
}

static void ShowPortal(const Net::PortalTopRequest& request, Net::PortalTopResponse& response) {
    StandIn::I().ReadFile(fmt::format("/api/portal/{}", request.PortalId), response, ParkNews::BirthdayAt());
    if (!response.Portal || HasPassed(response.Portal->EndAt)) throw StandIn::Refusal{.message = "这个页面已经关闭了"};
    // Or as the first of its entries ends. At midnight fewer days are left.
    response.Portal->ReloadAt = std::min(response.Portal->EndAt, NextMidnight());
    for (Net::PortalCategory& category : response.Portal->PortalCategories) {
        category.PortalItems.RemoveIf([](const Net::PortalItem& item) { return HasPassed(item.ExpireAt); });
        for (Net::PortalItem& item : category.PortalItems) {
            if (item.ExpireAt != DateTime())
                response.Portal->ReloadAt = std::min(response.Portal->ReloadAt, item.ExpireAt);
            TellTimeLeft(item);
            TellWhatWaits(item);
        }
    }
}

static const StandIn::Scripts PORTAL_SCRIPTS([](StandIn& standIn) { standIn.On<Net::PortalTopApi>(&ShowPortal); });

}
