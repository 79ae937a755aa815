/*
 * Lists tickets with their icon, their last date and the time left. A row looks at the time on
 * every frame but rewrites its text only when the whole second changes.
 */
#include "outgame/shop/tickets/TicketList.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr const char* ANY_OF_ITS_KIND = "1";
constexpr std::string_view DIGITS = "0123456789";

bool PremiumTicketItem::Set(const Net::ILimitDateItem& ticket) {
    if (!icon) icon = ItemIcon::Create(iconRoot->Object());
    icon->SetItem(ticket.LimitItemType(), 0, ANY_OF_ITS_KIND, iconRoot->Size().y);
    expireDate = ticket.ExpireAt;
    const std::string ownText = ticket.GetExpireText();
    limitTimeText->text =
        ownText.empty() ? expireDate.ToText(TextOf(Message::TREASURE_BUBBLE_REMAIN_TIME_FORMART)) : ownText;
    // A row may get another ticket within the same second; without the reset OnFrame could leave
    // the old time standing.
    shownSecond.reset();
    OnFrame();
    return true;
}

void PremiumTicketItem::OnFrame() {
    const TimeSpan left = GlobalDataManager::I()->Time.GetRemainingTime(expireDate);
    const auto second = std::int64_t(std::floor(left.TotalSeconds()));
    if (shownSecond == second) return;
    shownSecond = second;
    SetTime(left);
}

// Formats the first run of digits alone: with "[{0}]", "12 h 5 m" becomes "[12] h 5 m". Text
// without digits comes back unchanged, and a run that reaches the end stops at text.size().
static std::string FormatNumberIn(const std::string& text, const std::string& format) {
    const std::size_t start = text.find_first_of(DIGITS);
    if (start == std::string::npos) return text;
    const std::size_t end = std::min(text.find_first_not_of(DIGITS, start), text.size());
    return text.substr(0, start) + Format(format, text.substr(start, end - start)) + text.substr(end);
}

void PremiumTicketItem::SetTime(TimeSpan left) {
    timeText->text = left <= TimeSpan() ? TextOf(Message::COMMON_TIME_OUT)
                                        : TextOf(Message::COMMON_TIME_WAIT,
                                                 FormatNumberIn(TimeManager::SetRemainTime(left), numberFormat));
}

void TicketList::Show(Tickets tickets) {
    // Counted first, since the next line moves the tickets into the callback, which then keeps
    // them for the rows.
    const int count = int(tickets.size());
    Init(count, [tickets = std::move(tickets)](int index, PremiumTicketItem& row) { return row.Set(*tickets[index]); });
}

}
