/*
 * Holds the settings of a distance fog behind a read-only virtual getter, so that code which needs
 * them can work with the base and need not know where they are stored. The derived class here
 * keeps them as a reflected field of its own.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

// The fog that a camera should look through.
class CameraFogRenderBase : public Behaviour {
public:
    MEMBER_ENUM(FogMode, int, Linear = 1, Exponential, ExponentialSquared)

    struct FogSetting {
        FogMode Mode = FogMode::ExponentialSquared;
        Color FogColor{0.5f, 0.5f, 0.5f, 1};
        float Density = 0.05f;
        float StartDistance = 0;  // for linear fog
        float EndDistance = 300;

        FIELDS(Mode, FogColor, Density, StartDistance, EndDistance)
    };

    virtual const FogSetting& GetSetting() const = 0;

    REFLECT(CameraFogRenderBase, Behaviour)
};

class CameraFogRenderSetting : public CameraFogRenderBase {
public:
    const FogSetting& GetSetting() const override { return fogSetting; }

private:
    FogSetting fogSetting;

    REFLECT(CameraFogRenderSetting, CameraFogRenderBase, fogSetting)
};

}
