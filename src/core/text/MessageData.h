#pragma once
#include "core/text/Message.h"
#include "engine/content/Assets.h"

namespace Orbwell {

// Texts by their names. In the main table these are the members of Message.
class MessageData : public Engine::Asset {
public:
    std::map<std::string, std::string, std::less<>> messages;

    int Length() const { return int(messages.size()); }

    // Empty where there is none.
    std::string GetMessage(Message key) const {
        const auto found = messages.find(Engine::NameOf(key));
        return found == messages.end() ? "" : found->second;
    }

    REFLECT(MessageData, Asset, messages)
};

// The texts of one event, event type or campaign, by the short names of their keys.
class SubMessageData : public MessageData {
    REFLECT(SubMessageData, MessageData)
};

}
