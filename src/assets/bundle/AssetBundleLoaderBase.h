#pragma once
#include <deque>
#include "assets/bundle/CustomManifest.h"
#include "assets/bundle/ErrorInfo.h"
#include "assets/bundle/Holder.h"
#include "engine/object/Singleton.h"

namespace Zelkor::AssetBundles {

class LoadingMethod;

// Decides which queue a load waits in. The next free place goes to the highest that can use it.
ENUM(PRIORITY, int, HIGH, NORMAL, LOW)

using OnLoadedDelegate = Engine::Action<std::shared_ptr<Holder>>;
using OnErrorDelegate = Engine::Action<const ErrorInfo&>;

// Opens bundles, each after all that it needs, a few at a time. Once open, a bundle is shared. One that nobody holds
// any more stays open until memory is short, for it may soon be wanted again.
class AssetBundleLoaderBase : public Engine::Singleton<AssetBundleLoaderBase> {
public:
    static constexpr const char* ASSETBUNDLE_EXT = ".ab";

    AssetBundleLoaderBase();
    ~AssetBundleLoaderBase() override;

    // ---- The manifest, without which nothing else can be loaded

    void RequestLoadingManifest(const std::string& hash);
    std::string OwnManifestHash() const;  // of the one that came with the program
    virtual bool Initialized() const { return CustomManifest && !GetAssetBaseUrl().empty(); }
    const std::string& GetCurrentManifestHash() const { return CurrentManifestHash; }

    // ---- Control

    // What is asked for meanwhile waits, and its names are gathered, to tell the player how much there is to download.
    void SetEnableAssetBundleLoad(bool enable, bool isResetRequestQueue = false);
    bool CanLoadAssetBundle = true;
    std::set<std::string> AssetBundleNameHashSet;

    bool HasLoading() const;
    bool HasRequestQueue() const;

    // Everybody who waits hears of it.
    void AbortAllLoadingRequest();

    // Whether memory is short. Then the bundles that nobody holds are closed with this frame.
    bool CheckMemState();

    // Whether the bundle can be had without a download.
    bool IsCached(const std::string& assetbundleName) const;

    // ---- Only other editions call these

    // Opens what is on the device before it returns, and so holds up the frame: for the little that can't wait. Nothing
    // where it would have to be downloaded.
    std::shared_ptr<Holder> YbLoadHolderNoSync(std::string assetBundleName);

protected:
    // Answers at once when the bundle is open. Without `onLoaded` it is only downloaded.
    void Load(const std::string& assetBundleName, OnLoadedDelegate onLoaded, OnErrorDelegate onError,
              PRIORITY priority = PRIORITY::NORMAL, Engine::Action<> onDownload = {},
              bool unloadAllLoadedObjects = false);

    void OnLateFrame() override;
    void OnRelease() override;

    virtual std::string GetAssetBaseUrl() const = 0;
    virtual void OnErrorGlobal(const ErrorInfo& error) = 0;  // the manifest could not be had

    std::unique_ptr<AssetBundles::CustomManifest> CustomManifest;

private:
    struct RequestInfo;
    using Request = std::shared_ptr<RequestInfo>;

    std::string KeyOf(const std::string& assetBundleName) const;
    std::shared_ptr<Holder> FindOpen(const std::string& key) const;

    void ProcessUnload();
    void ProcessManifest();
    void ProcessDownloading();
    void TryProcessNewRequest();
    void ProcessNewRequest(std::deque<Request>& queue, Request& slot);
    void Start(const Request& request, Request& slot);
    void OpenNow(const std::string& assetBundleName);
    bool AnswerFromOpen(RequestInfo& request);
    bool JoinLoading(const Request& request);
    void Finish(RequestInfo& request);
    void Answer(RequestInfo& request, std::shared_ptr<Holder> holder);
    void Fail(RequestInfo& request, const ErrorInfo& error);
    std::string CreateUrl(const std::string& name, const std::string& version) const;

    std::string CurrentManifestHash;
    std::unique_ptr<LoadingMethod> manifestLoading;

    std::array<std::deque<Request>, 3> requestQueues;  // by priority
    std::array<Request, 5> currentDownloads;           // a free place is null
    std::map<std::string, std::shared_ptr<Holder>> loadedAssetbundles;
    bool NoUnload = true;

    REFLECT(AssetBundleLoaderBase, Engine::Behaviour)
};

}
