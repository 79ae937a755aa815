#include "assets/bundle/LoadingMethod.h"
#include "assets/bundle/BundleCache.h"
#include "assets/bundle/Download.h"
#include "engine/app/Options.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/content/Bundle.h"
#include "engine/content/BundleFile.h"
#include "engine/device/Crypto.h"

namespace Zelkor::AssetBundles {

using namespace Engine;
using Type = ErrorInfo::Type;

// Opening a file takes a fraction of a millisecond, but only the next frame hears of it from another thread. So this
// many are opened on the spot, and no scene waits a frame for each of its bundles.
constexpr int OPENED_AT_ONCE = 60;

namespace {

ErrorInfo Invalid(const BundleAddress& address, std::string_view step) {
    return {Type::DOWNLOAD_BUNDLE_INVALID,
            fmt::format("Faild {}, AssetBundleName - {}, Hash - {}", step, address.assetbundleName, address.version),
            address.assetbundleName + "下载失败"};
}

// In one frame.
struct OpenedAtOnce : Service {
    std::uint64_t frame = 0;
    int count = 0;
};

// Nothing where the file is damaged.
std::shared_ptr<Bundle> OpenNow(const std::string& path) {
    try {
        return Bundle::OpenFile(path, BundleCache::HASH128_BYTELENGTH);
    } catch (const std::exception&) {
        return nullptr;
    }
}

// Nothing where this frame has done enough, or the file is damaged: who then opens it in the background will tell.
std::shared_ptr<Bundle> OpenAtOnce(const std::string& path) {
    auto& opened = World::I().Get<OpenedAtOnce>();
    const std::uint64_t frame = World::I().clock.Frame();
    if (std::exchange(opened.frame, frame) != frame) opened.count = 0;
    return ++opened.count > OPENED_AT_ONCE ? nullptr : OpenNow(path);
}

class LoadFromLocalStorageRequest final : public LoadingMethod {
public:
    LoadFromLocalStorageRequest(BundleAddress address, std::string file)
        : address(std::move(address)), path(std::move(file)) {
        assetbundle = OpenAtOnce(path);
        if (assetbundle) return;
        opening.emplace([&](Bundle::Opened opened) {
            Bundle::OpenFileAsync(path, BundleCache::HASH128_BYTELENGTH, std::move(opened));
        });
    }

    bool Update() override {
        if (assetbundle) return true;
        if (instead) return UpdateOther();
        if (!opening->await_ready()) return false;
        assetbundle = opening->await_resume().value;
        if (assetbundle) return true;
        if (!BundleCache::I().Discard(address.assetbundleName, path)) {
            errorInfo = {Type::FAILED_DELETE_CACHEFILE, "can't delete " + address.assetbundleName};
            return true;
        }
        // Where many files are damaged, each would take the player back to the title, out of whatever he has paid for.
        instead = Start(address);
        return false;
    }

private:
    bool UpdateOther() {
        if (!instead->Update()) return false;
        assetbundle = instead->assetbundle;
        errorInfo = instead->errorInfo;
        return true;
    }

    const BundleAddress address;
    const std::string path;
    std::optional<Ask<std::shared_ptr<Bundle>>> opening;
    std::unique_ptr<LoadingMethod> instead;
};

// The version of a file is the MD5 of its bytes. A bundle that isn't in the manifest has a shorter one, which says
// nothing. Where the player has named a server, others have made its content, with versions that can be any hash.
bool IsWanted(const BundleAddress& address, const std::vector<std::uint8_t>& file) {
    if (!Options::I().server.empty()) return address.size == 0 || std::int64_t(file.size()) == address.size;
    return address.version.size() != BundleCache::HASH128_BYTELENGTH || HasMd5(file, address.version);
}

class DownloadRequest final : public LoadingMethod {
public:
    explicit DownloadRequest(BundleAddress wanted) : address(std::move(wanted)), download(address.url) { TellStart(); }

    bool Update() override {
        if (!download.Update()) return false;
        if (const auto fault = FindFault()) return !TryAgain(*fault);
        Keep(download.File());
        return true;
    }

private:
    void TellStart() const { Protect("a download's start", address.onDownload); }

    std::optional<ErrorInfo> FindFault() const {
        if (download.IsLate()) return ErrorInfo{Type::TIME_OUT, "Time Out"};
        const HttpAnswer& answer = download.Answer();
        if (!answer.IsSuccess()) {
            const std::string status = fmt::format("{} {}", answer.status, answer.statusText);
            const bool isRefused = answer.status >= 400 && answer.status < 500;
            return ErrorInfo{Type::FAILED_WWW_REQUEST, answer.error.empty() ? status : answer.error, {}, isRefused};
        }
        if (IsWanted(address, download.File())) return std::nullopt;
        return Invalid(address, "to find that version in what was downloaded");
    }

    bool TryAgain(const ErrorInfo& fault) {
        if (download.TryAgain()) {
            TellStart();
            return true;
        }
        errorInfo = fault;
        LogError(fmt::format("url:{} \n error:AssetbundleName :{},Message:{}", address.url, address.assetbundleName,
                             errorInfo.message));
        return false;
    }

    // Only what opens as a bundle is worth a place on the disk.
    void Keep(const std::vector<std::uint8_t>& body) {
        try {
            const BundleFile whole(body);
            whole.KeepOthersAt(BundleCache::CreateCachePath(address.assetbundleName));
        } catch (const std::exception& error) {
            errorInfo = Invalid(address, "to open what was downloaded");
            errorInfo.message += std::string(": ") + error.what();
            return;
        }
        if (auto error = BundleCache::I().Save(address.assetbundleName, address.version, body)) {
            errorInfo = *error;
            return;
        }
        // From now on the file will do, so that what was downloaded doesn't stay in memory, too.
        const auto path = BundleCache::I().Find(address.assetbundleName, address.version);
        assetbundle = path ? OpenNow(*path) : nullptr;
        if (!assetbundle) assetbundle = Bundle::OpenMemory(body);
    }

    const BundleAddress address;
    Download download;
};

}

bool HasMd5(std::span<const std::uint8_t> file, const std::string& hash) {
    return Md5({reinterpret_cast<const char*>(file.data()), file.size()}) == ToLower(hash);
}

std::unique_ptr<LoadingMethod> LoadingMethod::Start(BundleAddress address) {
    if (const auto path = BundleCache::I().Find(address.assetbundleName, address.version))
        return std::make_unique<LoadFromLocalStorageRequest>(std::move(address), *path);
    return std::make_unique<DownloadRequest>(std::move(address));
}

}
