#include "engine/content/HeavyAssets.h"
#include <malloc.h>

namespace Engine {

// In frames. What a scene brings before it opens is used for the first time only after that, and a cover may hide for a
// while what the next scene still shows.
constexpr int UNTIL_FIRST_USE = 450;
constexpr int UNTIL_NEXT_USE = 90;

// Larger blocks go back to the system at once. Otherwise the C library would keep as much as there was at the most.
constexpr int LARGE = 256 << 10;

// So much of what small ones leave is kept. Saying the above ends the library's own adapting, and with what it begins
// with, frames that are drawn by software would give their memory back and fetch it again.
constexpr int KEPT = 4 << 20;

HeavyAssets::HeavyAssets() {
    mallopt(M_MMAP_THRESHOLD, LARGE);
    mallopt(M_TRIM_THRESHOLD, KEPT);
}

void HeavyAssets::Add(Asset& asset, std::size_t bytes, Action<> letGo) {
    Entry& entry = all[asset.InstanceId()];
    entry.asset = asset;
    entry.bytes = bytes;
    entry.letGo = std::move(letGo);
    entry.neededUntil = World::I().clock.Frame() + UNTIL_FIRST_USE;
    entry.hasGone = false;
}

void HeavyAssets::SetReturn(const Asset& asset, Action<> comeBack) {
    if (const auto found = all.find(asset.InstanceId()); found != all.end())
        found->second.comeBack = std::move(comeBack);
}

void HeavyAssets::Expect(const Asset& asset) {
    const auto found = all.find(asset.InstanceId());
    if (found == all.end()) return;
    Entry& entry = found->second;
    entry.neededUntil = std::max(entry.neededUntil, World::I().clock.Frame() + UNTIL_NEXT_USE);
}

void HeavyAssets::Need(const Asset& asset) {
    const auto found = all.find(asset.InstanceId());
    if (found == all.end()) return;
    Entry& entry = found->second;
    if (std::exchange(entry.hasGone, false)) entry.comeBack();
    entry.neededUntil = World::I().clock.Frame() + UNTIL_NEXT_USE;
}

void HeavyAssets::MakeRoom(std::size_t mostBytes) {
    std::erase_if(all, [](const auto& entry) { return !entry.second.asset; });
    std::size_t bytes = Bytes();
    std::vector<Entry*> idle;
    for (auto& [id, entry] : all)
        if (!entry.hasGone && entry.comeBack && entry.neededUntil < World::I().clock.Frame()) idle.push_back(&entry);
    std::ranges::sort(idle, {}, [](const Entry* entry) { return std::pair(entry->neededUntil, entry->bytes); });
    for (Entry* entry : idle) {
        if (bytes <= mostBytes) return;
        bytes -= entry->bytes;
        entry->hasGone = true;
        entry->letGo();
    }
}

bool HeavyAssets::HasGone(const Asset& asset) const {
    const auto found = all.find(asset.InstanceId());
    return found != all.end() && found->second.hasGone;
}

std::size_t HeavyAssets::Bytes() const {
    std::size_t bytes = 0;
    for (const auto& [id, entry] : all)
        if (entry.asset && entry.comeBack && !entry.hasGone) bytes += entry.bytes;
    return bytes;
}

}
