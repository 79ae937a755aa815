#pragma once
#include "net/Api.h"

namespace Orbwell {
enum class Message : int;
}

namespace Orbwell::Net {

struct PlayableVersion;

ENUM(GameEventType, int, None = 0, TotalPoint = 1, Guide = 2, DailyRanking = 3, Battle = 4, Bingo = 5,
     FixedTermRanking = 6, Party = 7, Jigsaw = 8, TeamMatch = 9)

struct GameEvent : Model<GameEvent> {
    int Id = 0;
    GameEventType EventType{};
    std::string Name;
    int Priority = 0;
    std::string BannerFontColor;
    std::string BannerAsset;
    std::string MiniBannerAsset;
    int BgmId = 0;
    std::string BackgroundAsset;
    List<std::string> SwitchableAssets;
    std::string LogoAsset;
    std::string StartEffectAsset;
    int StartEffectSound = 0;
    std::optional<DateTime> StartAt;
    std::optional<DateTime> EndAt;
    std::optional<DateTime> AccessEndAt;
    bool IsEnded = false;
    std::string NewsUrl;
    Shared<Net::PlayableVersion> PlayableVersion;
    std::string DialogMessage;

    // From one whole second after that end.
    bool IsExpire() const;
    bool IsAccessExpire() const;
    std::string GetExpireText() const;  // for banners; empty where there is no end

    bool IsEventValid() const { return !IsEnded && StartAt; }
    bool NeedShowEventGateEffect() const;  // it began after the player last saw the list of events
    bool HasUrl() const { return !NewsUrl.empty(); }

    Orbwell::Message EventGetRewardMessage{};  // what it says of a reward; never sent
};

// All that the player can see, in the order in which the list shows them.
struct EventListRequest : Model<EventListRequest> {};

struct EventListResponse : Model<EventListResponse> {
    List<GameEvent> Events;
};

ENDPOINT(EventListApi, EventListRequest, EventListResponse, Get, "/api/event/list", authorize)

}
