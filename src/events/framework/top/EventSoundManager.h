#pragma once
#include <map>
#include "core/Game.h"

namespace Orbwell {

// Whatever on a top or in a result plays sounds. Only those that it tells of here are loaded, and can be heard.
class ISoundUser {
public:
    virtual ~ISoundUser() = default;
    virtual std::vector<std::uint32_t> GetUsedSE() const = 0;
};

// The sounds of a top or a result, which many of its pieces share: each stays until the last one has let it go.
class EventSoundManager : public Behaviour {
public:
    // Calls when all have been tried.
    void LoadSe(std::vector<std::uint32_t> ids, Action<> onComplete = {});
    void UnloadSe(const std::vector<std::uint32_t>& ids);
    void Release();  // all that are still held

private:
    void OnDestroy() override { Release(); }
    Routine LoadNew(std::vector<std::uint32_t> ids, Action<> onComplete);

    std::map<std::uint32_t, int> seReferenceDictionary;  // how many hold each

    REFLECT(EventSoundManager, Behaviour)
};

}
