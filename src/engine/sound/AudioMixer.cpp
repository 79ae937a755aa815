#include <nlohmann/json.hpp>
#include "engine/Log.h"
#include "engine/sound/Sound.h"

namespace Engine {

using Json = nlohmann::ordered_json;
using Levels = std::vector<float>;  // decibels for each group

constexpr float SILENCE = -80;

struct MixerBoard {
    std::vector<std::string> groups;
    std::map<std::string, std::size_t, std::less<>> parameters;  // the groups whose volume they set
    std::map<std::string, Levels, std::less<>> snapshots;

    Levels from, to;
    double changesSince = 0;
    float changeTime = 0;
    std::map<std::size_t, float> set;  // what parameters have taken from the snapshots

    std::optional<std::size_t> FindGroup(std::string_view path) const {
        const auto found = std::find(groups.begin(), groups.end(), path);
        return found == groups.end() ? std::nullopt : std::optional(std::size_t(found - groups.begin()));
    }

    float Level(std::size_t group) const {
        const auto found = set.find(group);
        return found == set.end() ? SnapshotLevel(group) : found->second;
    }

    float SnapshotLevel(std::size_t group) const {
        const float passed = float(World::I().clock.RealTime() - changesSince);
        return passed < changeTime ? std::lerp(from[group], to[group], passed / changeTime) : to[group];
    }
};

bool AudioMixer::HasGroup(std::string_view path) const { return board && board->FindGroup(path); }

float AudioMixer::Gain(std::string_view path) const {
    float decibels = 0;
    while (board && !path.empty()) {
        if (const auto group = board->FindGroup(path)) {
            const float level = board->Level(*group);
            if (level <= SILENCE) return 0;
            decibels += level;
        }
        const auto slash = path.rfind('/');
        path = path.substr(0, slash == path.npos ? 0 : slash);
    }
    return std::pow(10.f, decibels / 20);
}

// ---- Parameters

bool AudioMixer::SetFloat(std::string_view parameter, float decibels) {
    if (!GetFloat(parameter)) return false;
    board->set[board->parameters.find(parameter)->second] = decibels;
    return true;
}

std::optional<float> AudioMixer::GetFloat(std::string_view parameter) const {
    if (!board) return std::nullopt;
    const auto found = board->parameters.find(parameter);
    return found == board->parameters.end() ? std::nullopt : std::optional(board->Level(found->second));
}

void AudioMixer::ClearFloat(std::string_view parameter) {
    if (GetFloat(parameter)) board->set.erase(board->parameters.find(parameter)->second);
}

// ---- Snapshots

void AudioMixer::TransitionTo(std::span<const std::string> snapshots, std::span<const float> weights, float seconds) {
    if (!board) return;
    Levels sum(board->groups.size());
    float weightOfAll = 0;
    for (std::size_t i = 0; i < std::min(snapshots.size(), weights.size()); ++i) {
        const auto snapshot = board->snapshots.find(snapshots[i]);
        if (snapshot == board->snapshots.end()) {
            LogError(name + " has no snapshot " + snapshots[i]);
            continue;
        }
        weightOfAll += weights[i];
        for (std::size_t group = 0; group < sum.size(); ++group) sum[group] += weights[i] * snapshot->second[group];
    }
    if (weightOfAll <= 0) return;

    Levels now(sum.size());
    for (std::size_t group = 0; group < sum.size(); ++group) {
        now[group] = board->SnapshotLevel(group);
        sum[group] /= weightOfAll;
    }
    board->from = std::move(now);
    board->to = std::move(sum);
    board->changesSince = World::I().clock.RealTime();
    board->changeTime = seconds;
}

// ---- Reading

static std::size_t ReadGroup(const MixerBoard& board, const std::string& path) {
    if (const auto group = board.FindGroup(path)) return *group;
    throw std::runtime_error("there is no group " + path);
}

void AudioMixer::Unpack(std::vector<std::uint8_t> bytes) {
    const Json json = Json::parse(bytes);
    auto read = std::make_shared<MixerBoard>();
    read->groups = json.at("groups").get<std::vector<std::string>>();
    for (const auto& [parameter, group] : json.at("parameters").items())
        read->parameters[parameter] = ReadGroup(*read, group.get<std::string>());
    read->to.resize(read->groups.size());
    for (const auto& [snapshot, volumes] : json.at("snapshots").items()) {
        Levels levels(read->groups.size());
        for (const auto& [group, decibels] : volumes.items()) levels[ReadGroup(*read, group)] = decibels.get<float>();
        if (read->snapshots.empty()) read->to = levels;
        read->snapshots[snapshot] = std::move(levels);
    }
    read->from = read->to;
    board = std::move(read);
}

}
