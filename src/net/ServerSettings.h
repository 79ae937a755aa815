#pragma once
#include "core/Game.h"

namespace Orbwell::Net {

// Where the game server and the content server are.
class ServerSettings {
public:
    MEMBER_ENUM(HostType, int, Dev, Dev2, JX, CBT4, CBT5, CBT6, Test, Review, Demo, Pbt1, Pbt2, Pbt3, None = 99)

    ServerSettings();

    // One without addresses, as None, leaves them as they are.
    void SetHost(HostType type);
    HostType Host() const { return hostType; }
    static HostType GetHostBySysmol() { return HostType::Pbt3; }
    static constexpr bool IsProduction = false;

    std::string ApiBaseUri;
    std::string AssetBaseUri;

private:
    HostType hostType = HostType::None;
};

}
