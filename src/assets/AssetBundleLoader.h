#pragma once
#include "assets/bundle/AssetBundleLoaderBase.h"
#include "assets/movie/CpkInfoData.h"
#include "core/Game.h"

namespace Orbwell {

class CPKBindInfo;
class CPKRequestInfo;
enum class InstallError;

using Zelkor::AssetBundles::ErrorInfo;
using Zelkor::AssetBundles::LoadSceneMode;
using Zelkor::AssetBundles::PRIORITY;

// An open bundle, which stays open for as long as this is kept.
using BundleHolder = Shared<Zelkor::AssetBundles::Holder>;

struct LoadOptions {
    PRIORITY priority = PRIORITY::NORMAL;
    bool isShowLoading = true;            // the gauge, when something has to be downloaded
    bool unloadAllLoadedObjects = false;  // when memory is short and nobody holds the bundle, its assets go, too
    std::string assetName = {};           // in the bundle; else the one that is named like it
    bool isOptional = false;              // of one that nobody has, here or on the server, the player hears nothing
    bool isQuiet = false;                 // nor of any other error
};

// Brings all content that doesn't come with the program itself, from the device or from the content server:
//
//     AssetBundleLoader::I()->Load<Sprite>("building_0012_3", {this, &Poster::Show});
//
//     const auto model = co_await AssetBundleLoader::I()->LoadSync<GameObject>("chara_low_sun");
//     if (model.value) Copy(*model.value, Object());
//
// Names may lack their ".ab". An error goes to onError. Where there is none, the player is asked whether to try again;
// else the game returns to its title, and the callbacks are dropped.
class AssetBundleLoader : public Zelkor::AssetBundles::AssetBundleLoaderBase {
public:
    using OnError = Action<const ErrorInfo&>;

    AssetBundleLoader();
    ~AssetBundleLoader() override;
    static Ref<AssetBundleLoader> I() { return Ref<AssetBundleLoader>::From(AssetBundleLoaderBase::I()); }

    // ---- Loading. What is open already is given before the call returns.

    // Without `onLoaded` it is only made ready for later.
    void Load(const std::string& assetBundleName, Action<BundleHolder> onLoaded = {}, OnError onError = {},
              LoadOptions options = {});

    // All of them, in this order, when the last one is there. Each that fails is an error.
    void Load(std::vector<std::string> assetBundleNames, Action<std::vector<BundleHolder>> onLoaded,
              OnError onError = {}, LoadOptions options = {});

    // One asset or, for GameObject and components, a template. Null, where the bundle has none.
    template<class T>
    void Load(const std::string& assetBundleName, Action<Ref<T>> onLoaded, OnError onError = {},
              LoadOptions options = {}) {
        LoadAsset(
            T::StaticClass(), assetBundleName, [onLoaded](RefBase asset) { onLoaded(Ref<T>::From(asset)); },
            std::move(onError), std::move(options));
    }

    // The bundle is named like the scene, if no other name is given.
    void LoadScene(const std::string& assetBundleName, const std::string& sceneName, LoadSceneMode mode,
                   Action<> onLoaded = {}, OnError onError = {}, LoadOptions options = {});

    // ---- The same for routines: `co_await` gives an Answer, which is false when it can't be had.

    Ask<BundleHolder> LoadSync(const std::string& assetBundleName, LoadOptions options = {}) {
        return AskFor<BundleHolder>(assetBundleName, options);
    }
    Ask<std::vector<BundleHolder>> LoadSync(const std::vector<std::string>& assetBundleNames,
                                            LoadOptions options = {}) {
        return AskFor<std::vector<BundleHolder>>(assetBundleNames, options);
    }
    template<class T>
    Ask<Ref<T>> LoadSync(const std::string& assetBundleName, LoadOptions options = {}) {
        return AskFor<Ref<T>>(assetBundleName, options);
    }

    // ---- What there is, and how much of it has to be downloaded. Nothing, while there is no manifest.

    static std::string GetFixedAssetBundleName(const std::string& assetBundleName);
    bool IsCacheByFixedAssetBundleName(const std::string& assetBundleName) const;

    std::int64_t GetAssetBundleSize(const std::string& assetBundleName, bool isIgnoreCachedBundleSize = true) const;
    std::int64_t GetAssetBundleSize(const std::vector<std::string>& assetBundleNames,
                                    bool isIgnoreCachedBundleSize = true) const;
    std::int64_t GetAssetBundleSizeForWaitingLoad(bool isIgnoreCachedBundleSize = true) const;

    std::vector<std::string> GetAllAssetBundles() const;
    std::set<std::string> GetAssetBundleDependecies(const std::vector<std::string>& assetBundleNames) const;
    std::vector<std::string> GetAssetBundleWithDependecies(const std::vector<std::string>& assetBundleNames) const;

    // ---- Packed movies. Folders and extension of the path don't count.

    bool IsCachedCPK(const std::string& path, int version = 0) const;
    void LoadCPK(const std::string& path, int version, Action<Shared<CPKBindInfo>> onSuccess,
                 Action<InstallError> onError = {}, Action<float> onUpdate = {});
    void OnErrorGlobal(
        InstallError error);  // tells the player when the device is full, for who has nothing better to do

    std::vector<CpkInfo> CpkInfos;                           // from the bundle "cpkinfodata"
    std::int64_t GetCpkSize(const std::string& path) const;  // to download

    // ---- The life of the game

    // Lives as long as the program, whatever happens to the scenes, unless the player clears its cache.
    static AssetBundleLoader& Create();
    void SetAssetBaseUri(const std::string& uri);

    // Not initialized until the title has heard from the server again.
    void StartReboot() { isRebooting = true; }
    void EndReboot() { isRebooting = false; }
    bool Initialized() const override { return !isRebooting && AssetBundleLoaderBase::Initialized(); }

    static void ClearCache();  // and start anew

    // ---- Only other editions call these

    // The server knows another manifest than we do. Tells the player, who then returns to the title.
    bool CheckManifestUpdated(const std::string& hash);

private:
    struct Order;
    struct LoadErrorInfo;

    void Init() override;
    void OnLateFrame() override;
    std::string GetAssetBaseUrl() const override { return assetBaseUri; }
    void OnErrorGlobal(const ErrorInfo& error) override;

    void Start(Shared<const Order> order);
    void LoadAsset(const ClassInfo& type, const std::string& assetBundleName, Action<RefBase> onLoaded, OnError onError,
                   LoadOptions options);
    Routine GiveAsset(BundleHolder holder, std::reference_wrapper<const ClassInfo> type, std::string assetName,
                      Action<RefBase> onLoaded);

    void LoadFailedCallback(const ErrorInfo& error, Action<> retry, const OnError& onError);
    void LoadFailedReturenTitle();

    template<class T, class Names>
    Ask<T> AskFor(const Names& names, const LoadOptions& options) {
        return Ask<T>([&](Reply<T> reply) { Load(names, Action<T>(reply), {}, options); });
    }

    std::string assetBaseUri;
    std::string cpkBaseUri;
    bool isRebooting = false;

    // Those that the player is being asked about. An entry ends with its dialog, however that goes.
    std::map<ErrorInfo::Type, std::weak_ptr<LoadErrorInfo>> m_LoadErrors;

    std::vector<Shared<CPKRequestInfo>> cpkRequests;

    REFLECT(AssetBundleLoader, AssetBundleLoaderBase)
};

// What there needn't be, such as the picture that a record names or leaves out.
template<class T>
Ask<Ref<T>> LoadOptional(const std::string& assetBundleName) {
    return AssetBundleLoader::I()->LoadSync<T>(assetBundleName, {.isOptional = true});
}

}
