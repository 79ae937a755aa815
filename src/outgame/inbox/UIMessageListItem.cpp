/*
 * Fills a row with a shortened title, a date and a read mark, and passes its tap on to the window.
 */
#include "outgame/inbox/UIMessageListItem.h"
#include "core/text/InChinese.h"
#include "engine/base/DateTime.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Label.h"
#include "model/inbox/MessageSummary.h"

namespace Orbwell {

constexpr const char* UnReadText = "未読";
constexpr const char* ReadText = "既読";
constexpr int TitleTextLimitLength = 12;
constexpr const char* OmissionPeriodText = "...";

bool UIMessageListItem::SetMailInfo(Shared<Net::MessageSummary> message, Action<> onClick) {
    // Taken before the comparison, so the row gets the new action even when its message stays the
    // same.
    onClickAction = std::move(onClick);
    if (std::exchange(cacheMessageSummary, message) == message) return false;
    // A title of 15 letters shows its first 12 and the dots; one of exactly 12 stays whole.
    const bool isLong = Utf8::Length(message->Title) > TitleTextLimitLength;
    titleText->text = Utf8::Cut(message->Title, TitleTextLimitLength);
    if (isLong) titleText->text += OmissionPeriodText;
    dateTimeText->text = message->CreatedAt.ToText("yyyy/MM/dd");
    ShowRead(!message->UnReadFlag);
    return true;
}

void UIMessageListItem::ShowRead(bool isRead) {
    confirmText->text = isRead ? InChinese(ReadText) : InChinese(UnReadText);
    confirmText->color = isRead ? ReadTextColor : UnReadTextColor;
}

// Before the server has answered.
void UIMessageListItem::OnClick() {
    // Changes the look of the row and not UnReadFlag, which the window clears once the message has
    // come.
    ShowRead(true);
    onClickAction();
}

}
