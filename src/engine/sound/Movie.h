#pragma once
#include "engine/Behaviour.h"
#include "engine/draw/Texture.h"

namespace Engine {

// Files that hold many others, such as movies and their sound.
class PackedFiles : public Service {
public:
    using Id = int;
    static constexpr int MAX_BINDINGS = 16;

    static PackedFiles& I() { return World::I().Get<PackedFiles>(); }

    MEMBER_ENUM(Status, int, Nothing, Binding, Complete, Error, Unbound)

    Id Bind(const std::string& path);  // in the background
    Status StatusOf(Id id) const;
    void Unbind(Id id);

private:
    std::map<Id, std::shared_ptr<struct PackedFile>> files;
};

// Plays a movie with its sound; the picture is drawn through Picture().
class MoviePlayer : public Behaviour {
public:
    MEMBER_ENUM(Status, int, Stop, Dechead, WaitPrep, Prep, Ready, Playing, PlayEnd, Error, StopProcessing)

    bool loops = false;
    float volume = 1;

    // A file by itself, or one in a packed file.
    void SetFile(std::string path);
    void SetFile(PackedFiles::Id packed, std::string name);

    void Prepare();  // decodes up to the first frame
    void Play();
    void Pause(bool paused);
    void Stop();

    Status State() const;
    bool HasFrame() const;
    std::int64_t Microseconds() const;
    float Length() const;
    Ref<Texture> Picture() const;

    Event<> onFrameAvailable;  // the first one

protected:
    void OnDisable() override;
    void OnDestroy() override;

private:
    friend class Movies;
    std::shared_ptr<struct MoviePlay> play;

    REFLECT(MoviePlayer, Behaviour, loops, volume)
};

}
