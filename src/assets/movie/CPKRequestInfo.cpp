/*
 * Brings one packed movie file to the point where it is bound and can be played, one step for each
 * call of Update. A copy on the device with the right version is bound at once; otherwise it is
 * deleted, and a download goes through its attempts, is compared with the list, saved and bound.
 * The version lies in the preferences, apart from the file, so the two have to be changed in the
 * right order. The static routines at the end fill the same cache from the program's own files and
 * from an older folder.
 */
#include "assets/movie/CPKRequestInfo.h"
#include <filesystem>
#include <system_error>
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "assets/bundle/LoadingMethod.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Preferences.h"

namespace Orbwell {

using Zelkor::AssetBundles::BundleCache;

constexpr const char* copyCpkKey = "copyCpkKeyFlag";

// "cri/intro.cpk" becomes "intro". Paths that differ only in folder or extension therefore share
// one cached file and one version.
static std::string NameOf(const std::string& path) { return std::filesystem::path(path).stem(); }

std::string CPKRequestInfo::CachePath(const std::string& path) {
    return BundleCache::CreateCachePath("cri/" + NameOf(path));
}

bool CPKRequestInfo::IsCached(const std::string& path, int version) {
    // The version alone proves nothing: ~CPKBindInfo deletes a damaged file but leaves its number
    // in the preferences.
    return Files::Exists(CachePath(path)) && Preferences::I().GetInt(NameOf(path)) == version;
}

// The version is written last: a file without one is downloaded again.
static std::error_code Save(const std::string& name, int version, std::span<const std::uint8_t> bytes) {
    const std::error_code error = Files::TryWrite(CPKRequestInfo::CachePath(name), bytes);
    if (!error) Preferences::I().SetInt(name, version);
    return error;
}

// What can't be read is deleted, so that the next request downloads it.
CPKBindInfo::~CPKBindInfo() {
    if (PackedFiles::I().StatusOf(id) == PackedFiles::Status::Error) Files::Delete(path);
    PackedFiles::I().Unbind(id);
}

// One that isn't in the list of all movies can't be compared with it.
static bool IsAsListed(const std::string& name, const std::vector<std::uint8_t>& bytes) {
    const auto& list = AssetBundleLoader::I()->CpkInfos;
    const auto listed = std::ranges::find(list, name + ".cpk", &CpkInfo::path);
    // The size is compared first, so that the MD5 is worked out only for a file of the right
    // length. Without a listed hash the size alone decides.
    return listed == list.end() || (std::size_t(listed->size) == bytes.size() &&
                                    (listed->hash.empty() || Zelkor::AssetBundles::HasMd5(bytes, listed->hash)));
}

// ---- One request

CPKRequestInfo::CPKRequestInfo(const std::string& path, int version, const std::string& baseUri, OnSuccess onSuccess,
                               Action<InstallError> onError, Action<float> onUpdate)
    : path(NameOf(path)),
      cachePath(CachePath(path)),
      url(fmt::format("{}{}.cpk?v={}", baseUri, this->path, version)),
      version(version),
      onSuccess(std::move(onSuccess)),
      onError(std::move(onError)),
      onUpdate(std::move(onUpdate)) {}

bool CPKRequestInfo::Update() {
    if (download) return UpdateDownload();
    if (IsCached(path, version) && Bind()) return true;
    // What still lies here has another version or could not be bound.
    if (Files::Exists(cachePath)) Files::Delete(cachePath);
    download.emplace(url);
    return false;
}

bool CPKRequestInfo::UpdateDownload() {
    onUpdate(download->Progress());
    if (!download->Update()) return false;
    const HttpAnswer& answer = download->Answer();
    // A successful answer with the wrong bytes counts as a failed attempt, and is tried again like
    // a broken line.
    const bool isWrong = answer.IsSuccess() && !IsAsListed(path, download->File());
    if (answer.IsSuccess() && !isWrong) {
        // An error in writing ends the request at once, without using up the attempts that are
        // left.
        if (const std::error_code error = Save(path, version, download->File())) {
            const bool isFull = error == std::errc::no_space_on_device;
            return Fail(isFull ? InstallError::Memory : InstallError::Connection,
                        "can't write " + cachePath + ": " + error.message());
        }
        Preferences::I().Save();
        // Bind calls onSuccess when it returns true, and Fail calls onError, so the request ends
        // with one of them and not both.
        return Bind() || Fail(InstallError::Internal, "can't open " + cachePath);
    }
    const std::string text = download->IsLate() ? "Time Out" : isWrong ? "another file" : answer.error;
    // While attempts are left, TryAgain has begun the next one and this gives false, so that
    // Update goes on. After the last, Fail reports the error and gives true.
    return !download->TryAgain() && Fail(InstallError::Connection, url + " " + text);
}

// False where the file is damaged.
bool CPKRequestInfo::Bind() {
    const auto real = Files::RealPath(cachePath);
    auto bound = real ? std::make_shared<CPKBindInfo>(*real) : nullptr;
    // Leaving here drops `bound`, and its destructor deletes the file if the status is Error.
    if (!bound || PackedFiles::I().StatusOf(bound->id) != PackedFiles::Status::Complete) return false;
    onSuccess(std::move(bound));
    return true;
}

// The result is true because Update's callers read that as "ended"; it lets a failing step report
// and finish in one expression.
bool CPKRequestInfo::Fail(InstallError error, const std::string& text) {
    LogError("[CriErrorNew] :  " + text);
    onError(error);
    return true;
}

// ---- Once for each device

Routine CPKRequestInfo::CopyOwn() {
    if (Preferences::I().GetInt(copyCpkKey) != 0) co_return;
    // A copy, because the routine pauses inside the loop, and a change to the original meanwhile
    // must not upset the iteration.
    const auto copies = BundleCache::I().localStreamingAssetCPKDic;
    for (const auto& [name, version] : copies) {
        const auto bytes = Files::Read(BundleCache::CreatStreamingAssetsPath("cri/" + name));
        // A file that can't be read is passed over. A failed write ends the routine before the
        // flag is set, so the next run begins again with the first file.
        if (bytes && Save(NameOf(name), LeadingNumber(version), *bytes)) co_return;
        co_await NextFrame();
    }
    Preferences::I().SetInt(copyCpkKey, 1);
    Preferences::I().Save();
}

// Earlier versions kept them where the system deletes files when it needs room.
void CPKRequestInfo::MoveFromOldCache() {
    const std::string old = Device::I().cachePath + "/AssetBundles";
    if (!Files::Exists(old)) return;
    for (const std::string& name : Files::List(old + "/cri"))
        if (const auto bytes = Files::Read(old + "/cri/" + name))
            Files::Write(BundleCache::CreateCachePath("cri/" + name), *bytes);
    // Only what lay in "cri" is taken over; the rest goes with the folder. Once it is gone, later
    // calls return at the check above.
    Files::DeleteFolder(old);
}

}
