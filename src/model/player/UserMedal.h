#pragma once
#include "model/event/GameEvent.h"
#include "net/Model.h"

namespace Orbwell::Net {

// Won in an event.
struct UserMedal : Model<UserMedal> {
    std::uint64_t Id = 0;
    int EventId = 0;
    GameEventType EventType{};
    int EventBgmId = 0;
    List<int> EventCharaIds;
    int MedalId = 0;
    int MedalOrder = 0;
    std::string Name;
    int Rank = 0;
    std::string Description;
    std::string DisplaySpriteAssetName;
    std::string FramePrefabAssetName;
    std::string LogoSpriteAssetName;
    std::string EventRecord;
    bool IsNew = false;

    // ---- Names of icons in the content, of three sizes

    static std::string GetIconSpriteAssetName(int medalId, std::string_view suffix = {});
    static std::string GetMediumIconSpriteAssetName(int medalId) { return GetIconSpriteAssetName(medalId, "_medium"); }

    // ---- Only other editions call these

    static std::string GetLargeIconSpriteAssetName(int medalId) { return GetIconSpriteAssetName(medalId, "_large"); }
};

}
