#pragma once
#include "engine/draw/Texture.h"
#include "engine/object/Behaviour.h"

namespace Engine {

class BundleFile;

// Files that hold many movies by name: bundles, in which each movie is there as it is.
class PackedFiles : public Service {
public:
    using Id = int;
    static constexpr int MAX_BINDINGS = 16;  // that a loader should work on at a time

    static PackedFiles& I() { return World::I().Get<PackedFiles>(); }

    MEMBER_ENUM(Status, int, Nothing, Binding, Complete, Error, Unbound)

    // Reads what is in it, which takes no time worth waiting for.
    Id Bind(const std::string& path);
    Status StatusOf(Id id) const;  // an error also once a movie of it has turned out to be damaged

    // Who plays a movie of it plays on.
    void Unbind(Id id);

private:
    friend class MoviePlayer;
    std::map<Id, std::shared_ptr<const BundleFile>> files;  // none where it can't be read
    Id last = 0;
};

// Plays a movie with its sound, by the sound's clock; the picture is drawn through Picture().
class MoviePlayer : public Behaviour {
public:
    MEMBER_ENUM(Status, int, Stop, Dechead, WaitPrep, Prep, Ready, Playing, PlayEnd, Error, StopProcessing)

    bool loops = false;
    float volume = 1;

    // A file by itself, or one in a packed file. Either ends what is playing.
    void SetFile(std::string path);
    void SetFile(PackedFiles::Id packed, std::string movie);

    void Prepare();  // decodes up to the first frame
    void Play();     // as soon as it is prepared
    void Pause(bool paused);
    void Stop();

    Status State() const { return status; }
    bool HasFrame() const;  // from the first one until Stop()
    std::int64_t Microseconds() const;
    float Length() const;
    Ref<Texture> Picture() const { return texture.get(); }

    Event<> onFrameAvailable;  // the first one

protected:
    void OnFrame() override;
    void OnDisable() override { Stop(); }

private:
    bool TakePicture();

    std::string name;  // for the log
    std::function<std::vector<std::uint8_t>()> file;
    std::unique_ptr<Texture> texture;
    Status status = Status::Stop;
    std::shared_ptr<struct MoviePlay> play;

    REFLECT(MoviePlayer, Behaviour, loops, volume)
};

}
