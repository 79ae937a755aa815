/*
 * Fills the windows of two signs when they open: the volume and name picture of the attraction
 * played last, and the state of the collection room.
 */
#include "town/street/dialogs/SignInfos.h"
#include "assets/sprite/LoadingImage.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/map/Guide.h"
#include "town/street/StreetManager.h"

namespace Orbwell {

constexpr const char* VOLUME_STYLE = "<size=36><color=#193da5>{0}</color></size>";

void UI_TownAttraction::SetUp(const StreetSlotObject&) {
    const AttractionSaveData& save = *GlobalDataManager::I()->AttractionSaveData;
    const int volume = Net::Guide{.Id = save.LastGuideId}.Volume();
    // The styled number goes into the text for the volume, which follows the word for the map.
    volText->text =
        fmt::format("{} {}", TextOf(Message::GUIDE_MAP), TextOf(Message::GUIDE_VOL, Format(VOLUME_STYLE, volume)));
    // Filled up to four digits: id 7 loads map_attraction_name_0007.
    nameImage->Load(fmt::format("map_attraction_name_{:04}", save.LastAttractionId), {}, {}, true, true);
}

void UI_TownAttraction::MoveToAttraction() { Choose(TownWish::Visit); }

void UI_StreetCollectionRoomInfo::SetUp(const StreetSlotObject&) {
    const bool isReleased = StreetManager::I()->Top().IsCollectionRoomReleased;
    // One of the two is shown: still being built, or open but in need of decorations.
    underConstruction->SetActive(!isReleased);
    getDeco->SetActive(isReleased);
}

}
