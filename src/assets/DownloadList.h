#pragma once
#include "core/Game.h"
#include "engine/flow/Action.h"
#include "engine/flow/Routine.h"

namespace Orbwell {

enum class InstallError;

// Of some bundles and packed movies those that the device doesn't have yet, each once.
class DownloadList {
public:
    DownloadList() = default;
    DownloadList(const std::vector<std::string>& bundleNames,
                 const std::vector<std::string>& movieNames);  // with all that they need

    bool IsEmpty() const { return files.empty(); }
    float Megabytes() const;

    // One after the other; `onProgress` hears the megabytes that are there, and all of them. After an error that the
    // player can't or won't retry, the game returns to its title and this never ends.
    enum class OnBundleError { OfferRetry, GoToTitle };
    static Routine Download(DownloadList list, Action<float, float> onProgress, OnBundleError onBundleError);

private:
    struct File {
        std::string name;
        float megabytes = 0;
        bool isMovie = false;
    };

    void Add(const std::string& name, std::int64_t bytes, bool isMovie);

    std::vector<File> files;
};

// Throws away all that was downloaded, and starts the game anew.
void ClearDownloads();

// Tells the player why the game can't go on. His OK leads to the title.
void GiveUpLoading(const std::string& reason);
void GiveUpMovie(InstallError error);

}
