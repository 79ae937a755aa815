#include "core/text/MessageManager.h"
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageData.h"
#include "engine/content/Bundle.h"
#include "engine/template/TemplateReader.h"

namespace Orbwell {

constexpr const char* MAIN_TABLE = "messagedata_cn";
constexpr std::size_t NUMBER_LENGTH = 5;  // of a table: the types of events fill theirs up with zeros

void MessageManager::Init() {
    if (!messageData) messageData = Resources::Load<MessageData>(MAIN_TABLE);
}

std::string MessageManager::GetMessage(Message key) const { return messageData ? messageData->GetMessage(key) : ""; }

// One that lacks texts which this program has is of no use.
Routine MessageManager::LoadMessage() {
    const auto bundle = co_await AssetBundleLoader::I()->LoadSync(MAIN_TABLE);
    const Ref<MessageData> table = bundle ? bundle.value->LoadAsset<MessageData>(MAIN_TABLE) : nullptr;
    if (!table || (messageData && table->Length() < messageData->Length())) co_return;
    messageData = table;
    downloaded = bundle.value;
}

// ---- Templates

// Some are read before there is a manager: for those it is what comes with the program. Without any table a text reads
// as its name.
static std::string TextNamed(std::string_view name) {
    const auto messages = MessageManager::I();
    Ref<MessageData> table = messages ? messages->messageData : nullptr;
    for (AssetSource* source : Assets::I().Sources())
        if (!table) table = Ref<MessageData>::From(source->FindAsset(MessageData::StaticClass(), MAIN_TABLE));
    if (table)
        if (const auto found = table->messages.find(name); found != table->messages.end()) return found->second;
    return std::string(name);
}

static const bool isTemplatesTable = (textNamed = TextNamed) != nullptr;

// ---- Events and campaigns

void MessageManager::LoadSubMessage(SubMessageType messageType, int typeIndex, int id, Action<> onComplete) {
    const auto completeWithBoth = [onComplete, left = std::make_shared<int>(2)] {
        if (!--*left) onComplete();
    };
    LoadCommonSubMessage(messageType, typeIndex, completeWithBoth);
    LoadParticularSubMessage(messageType, id, completeWithBoth);
}

void MessageManager::LoadCommonSubMessage(SubMessageType messageType, int typeIndex, Action<> onComplete) {
    std::string number = std::to_string(typeIndex);
    number.resize(std::max(number.size(), NUMBER_LENGTH), '0');
    StartRoutine(LoadTable(messageType, number, std::move(onComplete)));
}

void MessageManager::LoadParticularSubMessage(SubMessageType messageType, int id, Action<> onComplete) {
    StartRoutine(LoadTable(messageType, std::to_string(id), std::move(onComplete)));
}

Routine MessageManager::LoadTable(SubMessageType messageType, std::string number, Action<> onComplete) {
    const std::string name =
        fmt::format("messagedata_{}_{}", messageType == SubMessageType::Campaign ? "campaign" : "event", number);
    const auto bundle = co_await AssetBundleLoader::I()->LoadSync(name);
    if (!bundle) co_return;  // on the way to the title
    if (const auto table = bundle.value->LoadAsset<SubMessageData>(name))
        for (const auto& [key, text] : table->messages) subMessages.try_emplace(number + "_" + key, text);
    onComplete();
}

std::string MessageManager::GetSubMessage(std::string_view key) const {
    const auto found = subMessages.find(key);
    return found == subMessages.end() ? "" : found->second;
}

}
