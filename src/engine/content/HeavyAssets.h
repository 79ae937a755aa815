#pragma once
#include <unordered_map>
#include "engine/content/Assets.h"

namespace Engine {

// Pixels, triangles and music take nearly all of the memory. While nobody uses them they may go, and the next use reads
// them again from their file: so whoever refers to such an asset need not know. But he must not change it, for it comes
// back as the file has it.
class HeavyAssets : public Service {
public:
    HeavyAssets();
    static HeavyAssets& I() { return World::I().Get<HeavyAssets>(); }

    // The asset has unpacked so many bytes, and lets them go like this.
    void Add(Asset& asset, std::size_t bytes, Action<> letGo);

    // How it unpacks them again. What can't do so stays.
    void SetReturn(const Asset& asset, Action<> comeBack);

    // Somebody has asked for it again, and is going to use it soon.
    void Expect(const Asset& asset);

    // To be called by whoever draws, plays or reads an asset, each time before he does.
    void Need(const Asset& asset);

    // Lets go of what nobody uses any more, until the rest has no more bytes than this. What was used last goes last.
    void MakeRoom(std::size_t mostBytes);

    bool HasGone(const Asset& asset) const;
    std::size_t Bytes() const;  // that are here and could go

private:
    struct Entry {
        Ref<Asset> asset;
        std::size_t bytes = 0;
        Action<> letGo;
        Action<> comeBack;
        std::uint64_t neededUntil = 0;  // a frame
        bool hasGone = false;
    };
    std::unordered_map<std::uint64_t, Entry> all;  // by the assets' ids
};

}
