#pragma once
#include "assets/bundle/Download.h"
#include "core/Game.h"
#include "engine/sound/Movie.h"

namespace Orbwell {

enum class InstallError { Connection, Internal, Memory };

// A packed file of movies, ready for MoviePlayer for as long as this is kept.
class CPKBindInfo {
public:
    explicit CPKBindInfo(std::string path) : id(PackedFiles::I().Bind(path)), path(std::move(path)) {}
    CPKBindInfo(const CPKBindInfo&) = delete;
    CPKBindInfo& operator=(const CPKBindInfo&) = delete;
    ~CPKBindInfo();

    const PackedFiles::Id id;

private:
    const std::string path;
};

// One packed file on its way: found on the device or downloaded, and then opened. Its version lies in the preferences,
// under its name.
class CPKRequestInfo {
public:
    using OnSuccess = Action<Shared<CPKBindInfo>>;

    CPKRequestInfo(const std::string& path, int version, const std::string& baseUri, OnSuccess onSuccess,
                   Action<InstallError> onError, Action<float> onUpdate);

    // Once a frame. True when it has ended, and one of the callbacks was called.
    bool Update();

    static bool IsCached(const std::string& path, int version);

    // Where it lies once it is downloaded. Folders and extension of `path` don't count.
    static std::string CachePath(const std::string& path);

    // Those that came with the program can't be opened where they are.
    static Routine CopyOwn();
    static void MoveFromOldCache();

private:
    bool UpdateDownload();
    bool Bind();
    bool Fail(InstallError error, const std::string& text);

    const std::string path;  // its name
    const std::string cachePath;
    const std::string url;
    const int version;
    const OnSuccess onSuccess;
    const Action<InstallError> onError;
    const Action<float> onUpdate;

    std::optional<Zelkor::AssetBundles::Download> download;
};

}
