#pragma once
#include "core/Game.h"

namespace Engine {
class MoviePlayer;
class RawImage;
}

namespace Orbwell {

class CPKBindInfo;

// The name of a skill's movie in its packed file.
class MoviePathDispatcher {
public:
    explicit MoviePathDispatcher(const std::string& sourcePath);
    std::string Get() const { return name + ".usm"; }

private:
    std::string name;
};

// The movie that opens a skill, laid over the stage. Until it is prepared there is none, and playing it does nothing.
class SkillMovie : public Behaviour {
public:
    void Prepare(Shared<CPKBindInfo> packedFile, const std::string& moviePath);
    void Play();
    void Pause(bool pause);
    void Stop();  // ready for the next time

    std::optional<std::int64_t> Microseconds() const;  // none while there is no picture
    bool IsPlaying() const;
    bool HasEnded() const;

protected:
    void OnLateFrame() override;

private:
    Ref<MoviePlayer> player;
    Ref<RawImage> screen;
    Shared<CPKBindInfo> skillFileBinder;

    REFLECT(SkillMovie, Behaviour, Own(player), screen)
};

}
