#pragma once
#include <memory>
#include <optional>
#include "core/Game.h"
#include "engine/base/DateTime.h"

namespace Orbwell {

class ITimeProvider {
public:
    virtual ~ITimeProvider() = default;
    virtual bool IsValid() const = 0;
    virtual DateTime Time() const = 0;  // throws unless valid
};

// A clock that a player can't turn: it starts from a date it was given, and goes on with the frames.
class TimeProvider final : public Singleton<TimeProvider>, public ITimeProvider {
public:
    // What was set, or else the one in the scene. Throws when there is neither.
    static const ITimeProvider& DefaultProvider();
    static void SetDefaultProvider(Shared<const ITimeProvider> provider);
    static void UnsetDefaultProvider() { SetDefaultProvider({}); }

    void SetAuthorizedTime(DateTime time);
    bool IsValid() const override { return authorizedTime.has_value(); }
    DateTime Time() const override;

    float timeScale = 1;
    double timeAdd = 0;  // seconds

protected:
    void Init() override;
    void OnFrame() override;

private:
    void OnPause(bool isPaused);

    std::optional<DateTime> authorizedTime;
    double timeElapsed = 0;  // seconds since it was set, without pauses
    DateTime timePaused;

    REFLECT(TimeProvider, Behaviour, timeScale, timeAdd)
};

}
