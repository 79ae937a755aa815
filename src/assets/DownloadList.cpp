/*
 * Works out which bundles and movies still have to be downloaded, fetches them one by one, and
 * leads the player to the title when that can't go on. The constructor asks the loader for sizes
 * and files each entry through Add; Download walks its own copy of the list and reports progress
 * after each file. The giving-up functions end in one dialog whose answer returns to the title.
 */
#include "assets/DownloadList.h"
#include "assets/AssetBundleLoader.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OutGameUtil.h"
#include "data/save/SaveData.h"
#include "engine/device/Files.h"

namespace Orbwell {

constexpr float BYTES_OF_A_MEGABYTE = 1024 * 1024;

DownloadList::DownloadList(const std::vector<std::string>& bundleNames, const std::vector<std::string>& movieNames) {
    const AssetBundleLoader& loader = *AssetBundleLoader::I();
    for (const std::string& name : loader.GetAssetBundleWithDependecies(bundleNames))
        Add(AssetBundleLoader::GetFixedAssetBundleName(name), loader.GetAssetBundleSize(name), false);
    // Only who plays a movie knows its version, and replaces another one.
    for (const std::string& name : movieNames)
        if (!Files::Exists(CPKRequestInfo::CachePath(name))) Add(name, loader.GetCpkSize(name), true);
}

// Sizes of 0 or less mean nothing to fetch, and a name that is listed already is skipped. For
// example, 1,572,864 bytes are stored as 1.5 megabytes.
void DownloadList::Add(const std::string& name, std::int64_t bytes, bool isMovie) {
    if (bytes > 0 && std::ranges::find(files, name, &File::name) == files.end())
        files.push_back({name, float(bytes) / BYTES_OF_A_MEGABYTE, isMovie});
}

float DownloadList::Megabytes() const {
    float sum = 0;
    for (const File& file : files) sum += file.megabytes;
    return sum;
}

// ---- Downloading

// An error leads only who still waits to the title: a player who has closed the dialog is elsewhere by then.
static Routine FetchBundle(std::string name, DownloadList::OnBundleError manner) {
    using Reason = std::optional<std::string>;
    // There are three outcomes: an answer without a reason means that the bundle is there, one
    // with a reason carries the error's text, and no answer at all means that the loader has
    // dropped the callbacks on its own way to the title.
    const auto failure = co_await Ask<Reason>([&](Reply<Reason> reply) {
        AssetBundleLoader::OnError onError;
        if (manner == DownloadList::OnBundleError::GoToTitle)
            onError = [reply](const ErrorInfo& error) { reply(error.message); };
        AssetBundleLoader::I()->Load(name, Action<BundleHolder>([reply](BundleHolder) { reply(); }), onError,
                                     {.isShowLoading = false});
    });
    if (failure && !failure.value) co_return;
    if (failure) GiveUpLoading(*failure.value);
    // Never resuming keeps Download from going on to the next file, or reporting this one as
    // loaded, while the game leaves for its title.
    co_await Until([] { return false; });
}

// Taken by value, so the routine keeps its files across the waits. With files of 2 and 3
// megabytes, `onProgress` hears (2, 5) and then (5, 5).
Routine DownloadList::Download(DownloadList list, Action<float, float> onProgress, OnBundleError onBundleError) {
    float loaded = 0;
    for (const File& file : list.files) {
        if (file.isMovie) co_await OutGameUtil::LoadCPKCommon(file.name, 0, {});
        else co_await FetchBundle(file.name, onBundleError);
        loaded += file.megabytes;
        onProgress(loaded, list.Megabytes());
    }
}

void ClearDownloads() {
    AssetBundleLoader::ClearCache();
    SaveData::SetInt(SaveData::Key::Opening, {}, 0);  // the movie counts as not seen
    SaveData::Save();
}

// The dialog's result is ignored: however it is closed, the title follows.
void GiveUpLoading(const std::string& reason) {
    CommonUIManager::I()->OpenNetworkErrorDialog(
        Dialog::ButtonType::OK, TextOf(Message::DIALOG_NETWORK_ERROR_BACK_TITLE, reason), [](Dialog::Result) {
            PlaySE(SE_ID::APPEAR_MENU_WINDOW);
            SceneManager::I()->BackToTitleForce();
        });
}

// Only a full device gets a text of its own; all other errors share the general network message.
void GiveUpMovie(InstallError error) {
    const bool isFull = error == InstallError::Memory;
    GiveUpLoading(TextOf(isFull ? Message::ASSET_BUNDLE_EROR_DISK_FULL : Message::DIALOG_NETWORK_ERROR));
}

}
