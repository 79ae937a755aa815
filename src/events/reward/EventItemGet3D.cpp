/*
 * Loads the model that fits an item's type and amount and puts it under bubbleRoot. Set works out
 * which model is wanted, stores it as the current type and id and restarts the loading routine,
 * which reads those two fields back. A character's stack also gets its material swapped before the
 * model counts as loaded. The completion action runs even where no model was found, so a caller
 * has to look at isLoaded afterwards.
 */
#include "events/reward/EventItemGet3D.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "model/player/Item.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

using Net::ItemType;

constexpr int MOST_TICKETS = 5;
constexpr const char* BASE_RESOURCE_PATH = "eventitemget/eventitemget3d_{0}_{1}.ab";
constexpr const char* CHARA_TICKET = "CharaTicket_{0:D4}";

std::string EventItemGet3D::GetBaseResourcePath(ItemType type, int id) {
    return ToLower(Format(BASE_RESOURCE_PATH, type, id));
}

std::string EventItemGet3D::GetCharaTicketResourcePath(int charaId) {
    if (charaId == -1) return "CharaTicket_0";
    // Padded to four digits: 7 gives "CharaTicket_0007". An id of 0 or below -1 is logged and
    // gives an empty name, which DressTicket takes as nothing to do.
    if (charaId > 0) return Format(CHARA_TICKET, charaId);
    LogError("no pomm has the id " + std::to_string(charaId));
    return {};
}

EventItemGet3D& EventItemGet3D::CreateEventItem3D(const Net::IItemIconData& item, Action<> onComplete,
                                                  GameObject& parent) {
    EventItemGet3D& made = Instantiate<EventItemGet3D>(parent);
    made.Set(item, std::move(onComplete));
    return made;
}

void EventItemGet3D::Set(const Net::IItemIconData& item, Action<> onComplete) {
    const bool isForChara = item.Type == ItemType::CharaStackCountUpItem;
    const bool isTicket = isForChara || item.Type == ItemType::Ticket || item.Type == ItemType::GameEventTicket;
    // For tickets the id is the amount, capped: 3 asks for model 3, and 12 for model 5. Other
    // types have only model 1.
    const int id = isTicket ? std::min(item.Amount, MOST_TICKETS) : 1;
    if (isLoaded && currentType == item.Type && currentId == id) return onComplete();

    Utility::DestroySceneObject(std::exchange(bubbleObj, nullptr));
    isLoaded = false;
    currentType = item.Type;
    currentId = id;
    const std::vector<std::string> fields = Split(item.Attribute);
    // Without a readable second field this is 0, and the ticket keeps the material it came with.
    const int charaId = isForChara && fields.size() > 1 ? ReadNumber<int>(fields[1]).value_or(0) : 0;
    RestartRoutine(loading, Load(charaId, std::move(onComplete)));
}

Routine EventItemGet3D::Load(int charaId, Action<> onComplete) {
    const std::string path = GetBaseResourcePath(currentType, currentId);
    const auto model = co_await LoadOptional<GameObject>(path);
    if (model.value) {
        bubbleObj = Utility::InstantiateSceneObject(*model.value, bubbleRoot);
        bubbleObj->AddComponent<DrawAboveCanvas>();
        if (currentType == ItemType::CharaStackCountUpItem) co_await DressTicket(charaId);
        isLoaded = true;
    }
    onComplete();
}

Routine EventItemGet3D::DressTicket(int charaId) {
    const std::string name = GetCharaTicketResourcePath(charaId);
    if (name.empty()) co_return;
    // Hidden while the material loads, so that the ticket isn't seen undressed.
    bubbleObj->SetActive(false);
    const auto material = co_await AssetBundleLoader::I()->LoadSync<Material>("charaticket/" + ToLower(name),
                                                                              {.assetName = name, .isOptional = true});
    // The search has to include inactive objects, as the model has just been switched off.
    if (material.value)
        for (const auto& renderer : bubbleObj->FindComponents<Renderer>(Inactive::Include))
            if (renderer->Object().name.find("Model") != std::string::npos)
                renderer->sharedMaterials = {material.value};
    bubbleObj->SetActive(true);
}

}
