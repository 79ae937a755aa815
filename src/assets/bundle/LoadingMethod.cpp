#include "assets/bundle/LoadingMethod.h"
#include "assets/bundle/BundleCache.h"
#include "engine/base/Log.h"
#include "engine/content/Bundle.h"
#include "engine/http/Http.h"

namespace Zelkor::AssetBundles {

using namespace Engine;
using Type = ErrorInfo::Type;

constexpr int MAX_ATTEMPTS = 5;
constexpr double ATTEMPT_SECONDS = 30;

namespace {

ErrorInfo Invalid(Type type, const BundleAddress& address, std::string_view step, std::string_view told) {
    return {type,
            fmt::format("Faild {}, AssetBundleName - {}, Hash - {}", step, address.assetbundleName, address.version),
            address.assetbundleName + std::string(told)};
}

class LoadFromLocalStorageRequest final : public LoadingMethod {
public:
    LoadFromLocalStorageRequest(BundleAddress address, std::string file)
        : address(std::move(address)), path(std::move(file)), opening([&](Bundle::Opened opened) {
              Bundle::OpenFileAsync(path, BundleCache::HASH128_BYTELENGTH, std::move(opened));
          }) {}

    bool Update() override {
        if (!opening.await_ready()) return false;
        assetbundle = opening.await_resume().value;
        if (assetbundle) return true;
        if (BundleCache::I().Discard(address.assetbundleName, path))
            errorInfo = Invalid(Type::CACHEFILE_BUNDLE_INVALID, address, "to open the file", "加载失败");
        else errorInfo = {Type::FAILED_DELETE_CACHEFILE, "can't delete " + address.assetbundleName};
        return true;
    }

private:
    const BundleAddress address;
    const std::string path;
    Ask<std::shared_ptr<Bundle>> opening;
};

class DownloadRequest final : public LoadingMethod {
public:
    explicit DownloadRequest(BundleAddress wanted) : address(std::move(wanted)) { StartAttempt(); }
    ~DownloadRequest() override { www.Cancel(); }

    bool Update() override {
        const bool isLate = World::I().clock.RealTime() - timeAtRequest > ATTEMPT_SECONDS;
        const bool hasFailed = www.IsDone() && !www.Answer().IsSuccess();
        if (isLate || hasFailed) return !TryAgain(hasFailed);
        if (!www.IsDone()) return false;
        Keep(www.Answer().body);
        return true;
    }

private:
    void StartAttempt() {
        timeAtRequest = World::I().clock.RealTime();
        www = Http::I().Send({.url = address.url, .connectSeconds = ATTEMPT_SECONDS, .totalSeconds = 0});
        Protect("a download's start", address.onDownload);
    }

    bool TryAgain(bool hasFailed) {
        if (++retryNum < MAX_ATTEMPTS) {
            www.Cancel();
            StartAttempt();
            return true;
        }
        errorInfo = {Type::TIME_OUT, "Time Out"};
        if (hasFailed) {
            const HttpAnswer& answer = www.Answer();
            const std::string status = fmt::format("{} {}", answer.status, answer.statusText);
            errorInfo = {Type::FAILED_WWW_REQUEST, answer.error.empty() ? status : answer.error};
        }
        LogError(fmt::format("url:{} \n error:AssetbundleName :{},Message:{}", address.url, address.assetbundleName,
                             errorInfo.message));
        return false;
    }

    // Only what opens as a bundle is worth a place on the disk.
    void Keep(const std::vector<std::uint8_t>& body) {
        std::shared_ptr<Bundle> opened;
        try {
            opened = Bundle::OpenMemory(body);
        } catch (const std::exception& error) {
            errorInfo = Invalid(Type::DOWNLOAD_BUNDLE_INVALID, address, "to open what was downloaded", "下载失败");
            errorInfo.message += std::string(": ") + error.what();
            return;
        }
        if (auto error = BundleCache::I().Save(address.assetbundleName, address.version, body)) errorInfo = *error;
        else assetbundle = std::move(opened);
    }

    const BundleAddress address;
    HttpCall www;
    double timeAtRequest = 0;
    int retryNum = 0;
};

}

std::unique_ptr<LoadingMethod> LoadingMethod::Start(BundleAddress address) {
    if (const auto path = BundleCache::I().Find(address.assetbundleName, address.version))
        return std::make_unique<LoadFromLocalStorageRequest>(std::move(address), *path);
    return std::make_unique<DownloadRequest>(std::move(address));
}

}
