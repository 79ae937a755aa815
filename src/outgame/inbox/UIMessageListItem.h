/*
 * Declares a list row that remembers its message, so that filling it again with the same one costs
 * nothing.
 */
#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct MessageSummary;
}

// A row of the message box.
class UIMessageListItem : public Behaviour {
public:
    // True when the row now shows another message.
    bool SetMailInfo(Shared<Net::MessageSummary> message, Action<> onClick);

    void OnClick();

private:
    void ShowRead(bool isRead);

    // Channels run from 0 to 1, written as parts of 255: 251 / 255.f is about 0.98.
    Color UnReadTextColor{251 / 255.f, 62 / 255.f, 145 / 255.f, 1};
    Color ReadTextColor{158 / 255.f, 159 / 255.f, 160 / 255.f, 1};
    Ref<Label> titleText, dateTimeText, confirmText;

    Action<> onClickAction;
    // What SetMailInfo compares with. Empty at first, so the first message is drawn.
    Shared<Net::MessageSummary> cacheMessageSummary;

    REFLECT(UIMessageListItem, Behaviour, UnReadTextColor, ReadTextColor, titleText, dateTimeText, confirmText)
    METHODS(OnClick)
};

}
