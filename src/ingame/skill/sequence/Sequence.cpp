/*
 * Turns the notes of a skill into actions for one level, and names the particle templates that go
 * with them. Decode must run before the two getters for note effects, since they go through the
 * action that it gives each note.
 */
#include "ingame/skill/sequence/Sequence.h"
#include "ingame/skill/sequence/Action.h"

namespace Orbwell::Skill {

void Sequence::Decode(int skillLevel, const std::string& effectBasePath) {
    attachEffectBasePath = effectBasePath;
    for (Note& note : notes) note.action = Action::Create(note.type, {{note.args}, skillLevel, effectBasePath});
}

std::string Sequence::PathOf(const std::string& effectNo) const {
    // With the base "fx" the number "3" gives "fx_3"; an empty one stays empty rather than
    // becoming "fx_".
    return effectNo.empty() ? "" : attachEffectBasePath + "_" + effectNo;
}

std::vector<std::string> Sequence::GetFixedPositionEffectPaths() const {
    std::vector<std::string> paths;
    for (const Note& note : notes)
        if (note.type == Note::EventType::ParticleEffect) paths.push_back(note.action->EffectPath());
    std::erase(paths, "");
    return paths;
}

std::vector<std::string> Sequence::GetAttachedEffectPaths() const {
    std::vector<std::string> paths;
    for (const Note& note : notes)
        if (note.type != Note::EventType::ParticleEffect && std::ranges::count(paths, note.action->EffectPath()) == 0)
            paths.push_back(note.action->EffectPath());
    std::erase(paths, "");
    return paths;
}

int Sequence::InitialPoolCount(const std::string& effectFullPath) const {
    // The first entry that matches wins, and a path without one counts as 0.
    for (const SkillAttachEffectSettings& settings : attachEffectSettings)
        if (PathOf(settings.effectPath) == effectFullPath) return settings.initialPoolCount;
    return 0;
}

}
