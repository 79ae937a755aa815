#pragma once
#include "core/Game.h"
#include "core/text/Message.h"
#include "engine/base/Format.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

class MessageData;

// Every text that players read, by its id. What comes with the program serves until the downloaded texts are there.
class MessageManager : public Singleton<MessageManager> {
public:
    MEMBER_ENUM(SubMessageType, int, Event, Campaign, Max)

    Ref<MessageData> messageData;

    // Without values a text comes as it is, with them its places are filled. Empty where there is none.
    std::string GetMessage(Message key) const;
    template<class... Values>
    std::string GetMessage(Message key, const Values&... values) const {
        return Format(GetMessage(key), values...);
    }

    // Ends when the downloaded texts are in use, or can't be had.
    Routine LoadMessage();

    // ---- Texts of events and campaigns: those of its type, and its own. The first text for a key stays.

    void LoadSubMessage(SubMessageType messageType, int typeIndex, int id, Action<> onComplete);
    void LoadCommonSubMessage(SubMessageType messageType, int typeIndex, Action<> onComplete = {});
    void LoadParticularSubMessage(SubMessageType messageType, int id, Action<> onComplete = {});

    // By the full key, "10011_TITLE".
    std::string GetSubMessage(std::string_view key) const;
    template<class... Values>
    std::string GetSubMessage(std::string_view key, const Values&... values) const {
        return Format(GetSubMessage(key), values...);
    }
    template<class... Values>
    std::string GetSubMessage(int id, std::string_view keyString, const Values&... values) const {
        return Format(GetSubMessage(GetSubMessageKeyString(id, keyString)), values...);
    }
    static std::string GetSubMessageKeyString(int id, std::string_view key) { return fmt::format("{}_{}", id, key); }

    // ---- Only other editions call these

    void ClearSubMessage() { subMessages.clear(); }

protected:
    void Init() override;

private:
    Routine LoadTable(SubMessageType messageType, std::string number, Action<> onComplete);

    Shared<Zelkor::AssetBundles::Holder> downloaded;  // keeps the present table
    std::map<std::string, std::string, std::less<>> subMessages;

    REFLECT(MessageManager, Behaviour, Optional(messageData))
};

// The same where the game may run without its managers: then an id reads as its name.
template<class... Values>
std::string TextOf(Message key, const Values&... values) {
    const auto messages = MessageManager::I();
    return messages ? messages->GetMessage(key, values...) : NameOf(key);
}

}
