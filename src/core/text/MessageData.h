#pragma once
#include "core/text/Message.h"
#include "engine/content/Assets.h"

namespace Orbwell {

// Texts by their names. In the main table these are the members of Message, and every label asks for one: from the
// first question on they are also known by number, so nothing may be added then.
class MessageData : public Engine::Asset {
public:
    std::map<std::string, std::string, std::less<>> messages;

    int Length() const { return int(messages.size()); }

    // Empty where there is none.
    std::string GetMessage(Message key) const {
        if (byNumber.empty()) ListByNumber();
        const auto number = std::size_t(key);
        return number < byNumber.size() && byNumber[number] ? *byNumber[number] : "";
    }

private:
    void ListByNumber() const {
        byNumber.resize(std::size_t(Message::MAX_NUM) + 1);
        for (const auto& [name, number] : InfoOf(Message()).members)
            if (const auto found = messages.find(name); found != messages.end())
                byNumber[std::size_t(number)] = &found->second;
    }

    mutable std::vector<const std::string*> byNumber;

    REFLECT(MessageData, Asset, messages)
};

// The texts of one event, event type or campaign, by the short names of their keys.
class SubMessageData : public MessageData {
    REFLECT(SubMessageData, MessageData)
};

}
