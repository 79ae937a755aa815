/*
 * Works out how loud a mixer group is. Gain adds up the decibels of a group and its parents,
 * taking each from Level, which prefers a value set through a parameter to that of the snapshots.
 * TransitionTo blends snapshots into a target, and SnapshotLevel moves towards it by the real-time
 * clock whenever it is asked, so nothing needs updating each frame.
 */
#include "engine/base/Log.h"
#include "engine/sound/Sound.h"

namespace Engine {

constexpr float SILENCE = -80;

static float VolumeIn(const AudioMixer::Snapshot& snapshot, std::string_view group) {
    for (const AudioMixer::Volume& volume : snapshot.volumes)
        if (volume.group == group) return volume.decibels;
    return 0;
}

bool AudioMixer::HasGroup(std::string_view path) const {
    return std::find(groups.begin(), groups.end(), path) != groups.end();
}

float AudioMixer::Gain(std::string_view path) const {
    float decibels = 0;
    // For "Music/Battle" at -6 and "Music" at -14 the sum is -20, a gain of 0.1. One silent group
    // on the way up silences the whole path.
    while (!path.empty()) {
        const float level = Level(path);
        if (level <= SILENCE) return 0;
        decibels += level;
        const auto slash = path.rfind('/');
        path = path.substr(0, slash == path.npos ? 0 : slash);
    }
    return std::pow(10.f, decibels / 20);
}

float AudioMixer::Level(std::string_view group) const {
    const auto found = set.find(group);
    return found == set.end() ? SnapshotLevel(group) : found->second;
}

// ---- Parameters

std::optional<std::string> AudioMixer::GroupOf(std::string_view parameter) const {
    for (const Parameter& known : parameters)
        if (known.name == parameter) return known.group;
    return std::nullopt;
}

// While a value is set, snapshot transitions don't show in that group's level.
bool AudioMixer::SetFloat(std::string_view parameter, float decibels) {
    const auto group = GroupOf(parameter);
    if (group) set[*group] = decibels;
    return group.has_value();
}

std::optional<float> AudioMixer::GetFloat(std::string_view parameter) const {
    const auto group = GroupOf(parameter);
    return group ? std::optional(Level(*group)) : std::nullopt;
}

// ---- Snapshots

float AudioMixer::SnapshotLevel(std::string_view group) const {
    // Until the first transition the first snapshot holds.
    if (!hasChanged) return snapshots.empty() ? 0 : VolumeIn(snapshots.front(), group);
    const auto end = to.find(group);
    if (end == to.end()) return 0;
    const float passed = float(World::I().clock.RealTime() - changesSince);
    // With a change time of 0 the first test fails, so nothing is divided by zero. TransitionTo
    // gives both maps the same groups, so the one found in the target is also in the start.
    return passed < changeTime ? std::lerp(from.find(group)->second, end->second, passed / changeTime) : end->second;
}

void AudioMixer::TransitionTo(std::span<const std::string> names, std::span<const float> weights, float seconds) {
    Volumes now, sum;
    float weightOfAll = 0;
    for (std::size_t i = 0; i < std::min(names.size(), weights.size()); ++i) {
        const auto snapshot = std::ranges::find(snapshots, names[i], &Snapshot::name);
        if (snapshot == snapshots.end()) {
            LogError(name + " has no snapshot " + names[i]);
            continue;
        }
        weightOfAll += weights[i];
        // Divided by the total weight below: -20 with weight 1 and 0 with weight 3 give -5
        // decibels.
        for (const std::string& group : groups) sum[group] += weights[i] * VolumeIn(*snapshot, group);
    }
    if (weightOfAll <= 0) return;
    for (auto& [group, decibels] : sum) {
        // Read before the old transition is replaced, so a new one begun halfway goes on from the
        // present level without a jump.
        now[group] = SnapshotLevel(group);
        decibels /= weightOfAll;
    }
    from = std::move(now);
    to = std::move(sum);
    hasChanged = true;
    changesSince = World::I().clock.RealTime();
    changeTime = seconds;
}

}
