/*
 * Turns requests for bundles into open ones that callers share, kept in loadedAssetbundles by name
 * and version. Load answers at once from there or queues a request along with its dependencies;
 * each frame, OnLateFrame unloads, advances the manifest and the downloads, and then fills free
 * slots from the queues. Finish, Answer and Fail end a request and hand the outcome to those that
 * joined it. Versions come from the manifest, so no request starts without one. Damaged and
 * outdated bundles move to services of the world, where they stay open.
 */
#include "assets/bundle/AssetBundleLoaderBase.h"
#include "assets/bundle/BundleCache.h"
#include "assets/bundle/LoadingMethod.h"
#include "engine/base/Log.h"
#include "engine/content/BundleDamage.h"
#include "engine/content/ContentAge.h"
#include "engine/device/Device.h"

namespace Zelkor::AssetBundles {

using namespace Engine;

constexpr const char* MANIFEST_BUNDLE = "custom_manifest/a_custom_manifest";
constexpr const char* MANIFEST_ASSET = "custom_manifest";
constexpr int SPARE_MEGABYTES = 100;

// One bundle that somebody wants, or that another one needs.
struct AssetBundleLoaderBase::RequestInfo {
    std::string assetbundleName;
    std::string hashString;  // its version
    std::string key;
    // Filled by Start and handed to the holder by Finish.
    std::vector<std::string> needs = {};  // keys of its own dependencies
    // False when the caller gave no `onLoaded`. Dependencies keep the default and are opened.
    bool isOpened = true;                 // or only downloaded
    bool unloadAllLoadedObjects = false;
    OnLoadedDelegate onLoaded = {};
    OnErrorDelegate onError = {};
    Action<> onDownload = {};

    std::vector<Request> dependencies = {};  // all that must be open first
    std::vector<Request> joined = {};        // for the same bundle, made while this one was loading

    // Also set when the request was answered from an open bundle or joined another, so that a
    // dependency is dealt with only once.
    bool started = false;
    std::unique_ptr<LoadingMethod> method = {};
    // Keeps a dependency that is ready from being unloaded while the request that needs it still
    // waits, since ProcessUnload spares what has a second owner.
    std::shared_ptr<Holder> holder = {};
    // A dependency is done when either this or `errorInfo` is set; ProcessNewRequest waits for one
    // of them.
    bool loaded = false;
    std::optional<ErrorInfo> errorInfo = {};
};

// Bundles that were damaged. They stay open for those who show something of them, and for all where nobody has a whole
// one: a placeholder is better than no park.
struct DamagedBundles : Service {
    std::map<std::string, std::shared_ptr<Holder>> all;

    std::shared_ptr<Holder> Find(const std::string& key) const {
        const auto found = all.find(key);
        return found == all.end() ? nullptr : found->second;
    }
};

// Those that are opened anew for whoever asks next, because they or something that they need has been replaced. They,
// too, stay open for those who show something of them.
struct OutdatedBundles : Service {
    std::vector<std::shared_ptr<Holder>> all;

    // Only moves holders from one place to the other; nothing is closed here.
    void TakeFrom(std::map<std::string, std::shared_ptr<Holder>>& open, auto isOutdated) {
        std::erase_if(open, [&](const auto& entry) {
            const auto& [key, holder] = entry;
            const bool isTaken = isOutdated(key, *holder);
            if (isTaken) all.push_back(holder);
            return isTaken;
        });
    }
};

// Whoever asks for such a bundle from now on gets a new download. One is enough: what the server has damaged stays so.
AssetBundleLoaderBase::AssetBundleLoaderBase() {
    // The damage is reported for a bundle, so its entry is found by pointer. One that isn't in use
    // here, or whose key was replaced before, is left as it is.
    const auto replace = [this](const Bundle& bundle) {
        const auto open = std::ranges::find_if(
            loadedAssetbundles, [&](const auto& entry) { return entry.second->assetBundle.get() == &bundle; });
        auto& damaged = World::I().Get<DamagedBundles>().all;
        if (open == loadedAssetbundles.end() || damaged.contains(open->first)) return;
        const std::string& name = open->second->assetBundleName;
        BundleCache& cache = BundleCache::I();
        // The key is name, space and version, so the version starts one past the name's length:
        // "park.ab 7f" gives "7f". The file has to go, or the next request would open the same one
        // again.
        if (const auto path = cache.Find(name, open->first.substr(name.size() + 1))) cache.Discard(name, *path);
        // A copy, because `open` can't be used once its entry has been extracted.
        const std::string key = open->first;
        damaged.insert(loadedAssetbundles.extract(open));
        // What needs it would keep the placeholder.
        const auto needsIt = [&](const std::string&, const Holder& other) {
            return std::ranges::count(other.dependencies, key) > 0;
        };
        World::I().Get<OutdatedBundles>().TakeFrom(loadedAssetbundles, needsIt);
    };
    World::I().Get<BundleDamage>().onFound = {this, replace};
}

AssetBundleLoaderBase::~AssetBundleLoaderBase() = default;

// Bundles must be closed before the world ends, whoever still holds them.
void AssetBundleLoaderBase::OnRelease() {
    // `true` takes the loaded assets along with the bundle.
    for (auto* all : {&loadedAssetbundles, &World::I().Get<DamagedBundles>().all}) {
        for (const auto& [key, holder] : *all) holder->assetBundle->Unload(true);
        all->clear();
    }
    for (const auto& holder : std::exchange(World::I().Get<OutdatedBundles>().all, {}))
        holder->assetBundle->Unload(true);
}

// ---- Asking

std::string AssetBundleLoaderBase::KeyOf(const std::string& assetBundleName) const {
    // "park.ab" in version "7f" becomes "park.ab 7f". A new version makes a new key, so an older
    // open bundle can't answer for it. Needs a manifest, which callers have to make sure of.
    return assetBundleName + " " + CustomManifest->GetAssetBundleVersion(assetBundleName);
}

// With all that it needs. While that is still loading, a bundle that is open already counts as none.
std::shared_ptr<Holder> AssetBundleLoaderBase::FindOpen(const std::string& key) const {
    const auto open = loadedAssetbundles.find(key);
    if (open == loadedAssetbundles.end()) return nullptr;
    const auto isOpen = [&](const std::string& dependency) { return loadedAssetbundles.contains(dependency); };
    return std::ranges::all_of(open->second->dependencies, isOpen) ? open->second : nullptr;
}

void AssetBundleLoaderBase::Load(const std::string& assetBundleName, OnLoadedDelegate onLoaded, OnErrorDelegate onError,
                                 PRIORITY priority, Action<> onDownload, bool unloadAllLoadedObjects) {
    // Without a manifest there are no versions to ask for: the request is only logged, and neither
    // callback is called.
    if (!CustomManifest) {
        LogError("Custom Manifest is null but you are requesting new AssetBundle : " + assetBundleName);
        return;
    }
    // Only who wants the bundle itself can be answered here. A request that is just to download
    // goes through the queue.
    if (onLoaded)
        if (const auto holder = FindOpen(KeyOf(assetBundleName))) return onLoaded(holder);

    const auto makeRequest = [this](const std::string& name) {
        AssetBundleNameHashSet.insert(name);
        return std::make_shared<RequestInfo>(
            RequestInfo{name, CustomManifest->GetAssetBundleVersion(name), KeyOf(name)});
    };
    const Request request = makeRequest(assetBundleName);
    request->isOpened = bool(onLoaded);
    request->unloadAllLoadedObjects = unloadAllLoadedObjects;
    request->onLoaded = std::move(onLoaded);
    request->onError = std::move(onError);
    request->onDownload = std::move(onDownload);
    // The request is complete before it enters its queue, as ProcessNewRequest relies on this list
    // to know what must come first.
    for (const std::string& name : CustomManifest->GetAllDependencies(assetBundleName))
        request->dependencies.push_back(makeRequest(name));
    requestQueues.at(std::size_t(priority)).push_back(request);
}

std::shared_ptr<Holder> AssetBundleLoaderBase::YbLoadHolderNoSync(std::string assetBundleName) {
    if (!assetBundleName.ends_with(ASSETBUNDLE_EXT)) assetBundleName += ASSETBUNDLE_EXT;
    // Also false without a manifest, which everything below needs. This way opens from the device
    // within the call, past queues and slots, and gives null for what would have to be downloaded.
    if (!IsCached(assetBundleName)) return nullptr;
    for (const std::string& name : CustomManifest->GetAllDependencies(assetBundleName)) OpenNow(name);
    OpenNow(assetBundleName);
    const auto open = loadedAssetbundles.find(KeyOf(assetBundleName));
    return open == loadedAssetbundles.end() ? nullptr : open->second;
}

void AssetBundleLoaderBase::OpenNow(const std::string& assetBundleName) {
    const std::string key = KeyOf(assetBundleName);
    if (loadedAssetbundles.contains(key)) return;
    BundleCache& cache = BundleCache::I();
    const std::string version = CustomManifest->GetAssetBundleVersion(assetBundleName);
    std::shared_ptr<Bundle> bundle;
    // A file that doesn't open is discarded and the cache is asked for another copy. The loop ends
    // when a bundle is open, when no copy is left, or when a file can't be discarded, as it would
    // otherwise be tried forever.
    for (auto path = cache.Find(assetBundleName, version); path && !bundle;) {
        Protect(assetBundleName, [&] { bundle = Bundle::OpenFile(*path, BundleCache::HASH128_BYTELENGTH); });
        if (!bundle) path = cache.Discard(assetBundleName, *path) ? cache.Find(assetBundleName, version) : std::nullopt;
    }
    // No entry is made, so YbLoadHolderNoSync finds none and gives null.
    if (!bundle) return;
    std::vector<std::string> needs;
    for (const std::string& name : CustomManifest->GetAllDependencies(assetBundleName)) needs.push_back(KeyOf(name));
    loadedAssetbundles[key] = std::make_shared<Holder>(assetBundleName, std::move(bundle), std::move(needs), false);
}

// ---- Each frame

void AssetBundleLoaderBase::OnLateFrame() {
    // Switched off, everything stands still, running downloads included. Downloads are advanced
    // before new requests are looked at, so that a slot that becomes free is filled in the same
    // frame.
    if (!CanLoadAssetBundle) return;
    ProcessUnload();
    ProcessManifest();
    ProcessDownloading();
    if (CustomManifest) TryProcessNewRequest();
}

void AssetBundleLoaderBase::ProcessDownloading() {
    // The slot is emptied first because Finish calls back, and callbacks may ask for more or abort
    // everything. The exchanged pointer keeps the request alive until Finish returns.
    for (Request& slot : currentDownloads)
        if (slot && slot->method->Update()) Finish(*std::exchange(slot, nullptr));
}

// What is on the device opens at once, and leaves its place to the next.
void AssetBundleLoaderBase::TryProcessNewRequest() {
    // Another round follows whenever something opened at once, since its slot is free again and a
    // waiting request may now have what it needs. Earlier queues get the free slots first.
    for (bool hasOpened = true; hasOpened;) {
        hasOpened = false;
        for (auto& queue : requestQueues)
            for (Request& slot : currentDownloads) {
                if (slot || queue.empty()) continue;
                ProcessNewRequest(queue, slot);
                if (!slot || !slot->method->assetbundle) continue;
                Finish(*std::exchange(slot, nullptr));
                hasOpened = true;
            }
    }
}

// Starts the next thing that the first of the queue needs: a dependency or, after those, its own bundle. While it waits
// for dependencies, so does its whole queue.
void AssetBundleLoaderBase::ProcessNewRequest(std::deque<Request>& queue, Request& slot) {
    // A copy of the pointer, which keeps the request alive after it has left the queue.
    const Request head = queue.front();
    // If the first dependency is open, the second is loading and the third is neither, the first
    // is answered, the second joins, and the third takes the slot. The request's own bundle has to
    // wait for a later call.
    for (const Request& dependency : head->dependencies)
        if (!dependency->started && !AnswerFromOpen(*dependency) && !JoinLoading(dependency))
            return Start(dependency, slot);

    // Where several have failed, the error that no other attempt would mend.
    std::optional<ErrorInfo> error;
    // A retryable error gives way to a later one, while the first that can't be retried stays.
    for (const Request& dependency : head->dependencies) {
        if (!dependency->loaded && !dependency->errorInfo) return;
        if (dependency->errorInfo && (!error || error->IsRetryable())) error = dependency->errorInfo;
    }
    // Leaves the queue before anyone is called back, so that callbacks find it without this
    // request.
    queue.pop_front();
    if (error) Fail(*head, *error);
    else if (!AnswerFromOpen(*head) && !JoinLoading(head)) Start(head, slot);
}

void AssetBundleLoaderBase::Start(const Request& request, Request& slot) {
    slot = request;
    request->started = true;
    // Noted now, so that Finish can do without a manifest if another one is being loaded by then.
    // ProcessManifest later compares these keys with those of the new manifest.
    for (const std::string& name : CustomManifest->GetAllDependencies(request->assetbundleName))
        request->needs.push_back(KeyOf(name));
    request->method = LoadingMethod::Start(
        {request->assetbundleName, request->hashString, CreateUrl(request->assetbundleName, request->hashString),
         request->onDownload, CustomManifest->GetAssetBundleSize(request->assetbundleName)});
}

bool AssetBundleLoaderBase::AnswerFromOpen(RequestInfo& request) {
    // Unlike FindOpen, this doesn't look at the bundle's dependencies: ProcessNewRequest has
    // waited for them before it asks for the request's own bundle.
    const auto open = loadedAssetbundles.find(request.key);
    if (open == loadedAssetbundles.end()) return false;
    request.started = true;
    Answer(request, open->second);
    return true;
}

bool AssetBundleLoaderBase::JoinLoading(const Request& request) {
    // An equal key means the same name and version, so one download serves both. Answer and Fail
    // pass its outcome on to those who joined.
    const auto same = std::ranges::find_if(
        currentDownloads, [&](const Request& loading) { return loading && loading->key == request->key; });
    if (same == currentDownloads.end()) return false;
    request->started = true;
    (*same)->joined.push_back(request);
    return true;
}

std::string AssetBundleLoaderBase::CreateUrl(const std::string& name, const std::string& version) const {
    // For example, "park.ab" in version "7f" gives the base address followed by "park.ab?v=7f".
    return GetAssetBaseUrl() + name + "?v=" + version;
}

// ---- The end of a request

void AssetBundleLoaderBase::Finish(RequestInfo& request) {
    // Held here until the end, so that the method outlives the callbacks.
    const auto method = std::move(request.method);
    if (!method->assetbundle) {
        // If a new copy of a damaged bundle can't be had, the damaged one is the answer, not an
        // error.
        const auto damaged = World::I().Get<DamagedBundles>().Find(request.key);
        if (!damaged) return Fail(request, method->errorInfo);
        if (!method->errorInfo.IsRetryable())
            loadedAssetbundles[request.key] = damaged;  // else the next one tries again
        return Answer(request, damaged);
    }

    // What was only to be downloaded closes with its method.
    std::shared_ptr<Holder> holder;
    const auto isOpened = [](const Request& other) { return other->isOpened; };
    // One request among those that joined is enough to have the bundle opened. If nobody wants it
    // open, the holder stays null and no entry is made.
    if (request.isOpened || std::ranges::any_of(request.joined, isOpened)) {
        holder = std::make_shared<Holder>(request.assetbundleName, method->assetbundle, std::move(request.needs),
                                          request.unloadAllLoadedObjects);
        // Entered before the callbacks run, so that a callback asking for the same bundle finds it
        // open.
        loadedAssetbundles[request.key] = holder;
    }
    Answer(request, holder);
}

void AssetBundleLoaderBase::Answer(RequestInfo& request, std::shared_ptr<Holder> holder) {
    request.holder = holder;
    request.loaded = true;
    Protect(request.assetbundleName, [&] { request.onLoaded(holder); });
    // Those who joined may be dependencies of waiting requests, which see only by these fields
    // that they can go on.
    for (const Request& other : request.joined) Answer(*other, holder);
}

void AssetBundleLoaderBase::Fail(RequestInfo& request, const ErrorInfo& error) {
    // Stored as well as reported, because a request that waits for this one reads it from here.
    request.errorInfo = error;
    Protect(request.assetbundleName, [&] { request.onError(error); });
    for (const Request& other : request.joined) Fail(*other, error);
}

// ---- The manifest

void AssetBundleLoaderBase::RequestLoadingManifest(const std::string& hash) {
    // Does nothing for the hash that is loaded or loading already.
    if (hash == CurrentManifestHash) return;
    // From here until the new manifest is there, Load refuses requests and the queues wait, while
    // running downloads go on.
    CustomManifest = nullptr;
    CurrentManifestHash = hash;
    manifestLoading = LoadingMethod::Start({MANIFEST_BUNDLE, hash, CreateUrl(MANIFEST_BUNDLE, hash), {}});
}

std::string AssetBundleLoaderBase::OwnManifestHash() const {
    const auto& copies = BundleCache::I().localStreamingAssetDic;
    const auto own = copies.find(MANIFEST_BUNDLE);
    return own == copies.end() ? std::string() : own->second;
}

void AssetBundleLoaderBase::ProcessManifest() {
    if (!manifestLoading || !manifestLoading->Update()) return;
    // Taken out of the member first, so that a new manifest can be requested from within
    // OnErrorGlobal.
    const auto loaded = std::move(manifestLoading);
    if (loaded->assetbundle) {
        if (const auto tables = loaded->assetbundle->Load<DefaultCustomManifestDataAsset>(MANIFEST_ASSET))
            CustomManifest = std::make_unique<AssetBundles::CustomManifest>(
                CurrentManifestHash, std::move(tables->m_Data), std::move(tables->m_Dependencies));
        else loaded->errorInfo = {ErrorInfo::Type::CACHEFILE_BUNDLE_INVALID, "the manifest has no tables"};
        // The tables' contents have been moved to the manifest by now, so the asset can go with
        // its bundle.
        loaded->assetbundle->Unload(true);
    }
    if (CustomManifest) {
        ++World::I().Get<ContentAge>().sets;
        // The new files take the old ones' places.
        const auto hasChanged = [this](const std::string& key, const Holder& holder) {
            // The keys are made anew from the new manifest. A bundle whose own version stayed the
            // same is outdated, too, if "trees.ab 01", which it needs, has become "trees.ab 02".
            std::vector<std::string> needs;
            for (const std::string& name : CustomManifest->GetAllDependencies(holder.assetBundleName))
                needs.push_back(KeyOf(name));
            return key != KeyOf(holder.assetBundleName) || needs != holder.dependencies;
        };
        World::I().Get<OutdatedBundles>().TakeFrom(loadedAssetbundles, hasChanged);
        return;
    }
    // The file that failed must not be found again by the next attempt. This needs the hash, so it
    // comes before the hash is cleared.
    if (const auto path = BundleCache::I().Find(MANIFEST_BUNDLE, CurrentManifestHash))
        BundleCache::I().Discard(MANIFEST_BUNDLE, *path);
    CurrentManifestHash.clear();  // so that it can be requested again
    OnErrorGlobal(loaded->errorInfo);
}

// ---- Control

void AssetBundleLoaderBase::SetEnableAssetBundleLoad(bool enable, bool isResetRequestQueue) {
    CanLoadAssetBundle = enable;
    AssetBundleNameHashSet.clear();
    // These requests vanish without a callback; AbortAllLoadingRequest is the way that reports an
    // error to each.
    if (isResetRequestQueue)
        for (auto& queue : requestQueues) queue.clear();
}

bool AssetBundleLoaderBase::HasLoading() const {
    return manifestLoading || std::ranges::any_of(currentDownloads, [](const Request& slot) { return bool(slot); });
}

bool AssetBundleLoaderBase::HasRequestQueue() const {
    return std::ranges::any_of(requestQueues, [](const auto& queue) { return !queue.empty(); });
}

void AssetBundleLoaderBase::AbortAllLoadingRequest() {
    // Without this, RequestLoadingManifest would take the same hash for one that is loading
    // already.
    if (std::exchange(manifestLoading, nullptr)) CurrentManifestHash.clear();
    // All are gathered before the first callback, so that what callbacks ask for anew isn't
    // aborted with the rest.
    std::vector<Request> all;
    for (auto& queue : requestQueues) {
        all.insert(all.end(), queue.begin(), queue.end());
        queue.clear();
    }
    for (Request& slot : currentDownloads)
        if (slot) all.push_back(std::exchange(slot, nullptr));
    for (const Request& request : all) {
        request->method = nullptr;
        Fail(*request, {ErrorInfo::Type::ABORT_LOADING_REQUSET, "Avort Loading Request"});
    }
}

bool AssetBundleLoaderBase::IsCached(const std::string& assetbundleName) const {
    return CustomManifest &&
           BundleCache::I().Find(assetbundleName, CustomManifest->GetAssetBundleVersion(assetbundleName));
}

// ---- Memory

bool AssetBundleLoaderBase::CheckMemState() {
    const Device& device = Device::I();
    // On a device with 4096 megabytes the limit is 4096 / 2 - 100 = 1948. With more in use, the
    // next OnLateFrame that isn't switched off unloads.
    NoUnload = device.usedMemoryMegabytes <= device.memoryMegabytes / 2 - SPARE_MEGABYTES;
    return !NoUnload;
}

// Closes what nobody holds but this, and no open bundle needs.
void AssetBundleLoaderBase::ProcessUnload() {
    // Resets the flag, so each check that finds memory short leads to one round of unloading.
    if (std::exchange(NoUnload, true)) return;
    // Two passes, because a bundle that nobody holds may be needed by one that comes later in the
    // map.
    std::set<std::string> needed;
    for (const auto& [key, holder] : loadedAssetbundles) {
        // A count of 1 is the map's own share. Callers, waiting requests and the services for
        // damaged or outdated bundles add to it.
        if (holder.use_count() == 1) continue;
        needed.insert(key);
        needed.insert(holder->dependencies.begin(), holder->dependencies.end());
    }
    std::erase_if(loadedAssetbundles, [&](const auto& entry) {
        const auto& [key, holder] = entry;
        if (needed.contains(key)) return false;
        // The choice was made by the request that opened the bundle; later ones that found it open
        // don't change it.
        holder->assetBundle->Unload(holder->unloadAllLoadedObjects);
        return true;
    });
}

}
