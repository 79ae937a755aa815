/*
 * Loads bundles and packed movies by name and deals with what fails. Every load of bundles ends up
 * in Start, which asks the base class for each name, gathers the holders and calls back once all
 * are there. An error goes to the caller's own handler if he has one, else to a dialog that loads
 * with the same type of error share and that can start them again. Movies wait in a queue of their
 * own, which OnLateFrame works off. Orders are held by the callbacks, so they live as long as
 * something is still expected.
 */
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/Error.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/draw/Texture.h"
#include "ui/loading/UIDataLoading.h"

namespace Orbwell {

using Zelkor::AssetBundles::BundleCache;

constexpr const char* BUNDLE_PATH = "/assets/03/a/";
constexpr const char* MOVIE_PATH = "/assets/movie/";
constexpr float REBOOT_FADE_TIME = 0.25f;
constexpr float CLEAR_FADE_TIME = 0.5f;

// ---- The life of the loader

AssetBundleLoader::AssetBundleLoader() = default;
AssetBundleLoader::~AssetBundleLoader() = default;

// Hangs below the objects the world keeps, not in a scene.
AssetBundleLoader& AssetBundleLoader::Create() {
    return World::I().Kept().AddChild("AssetBundleLoader").AddComponent<AssetBundleLoader>();
}

// Files of the old cache are moved at once; the copying runs on as a routine.
void AssetBundleLoader::Init() {
    CPKRequestInfo::MoveFromOldCache();
    StartRoutine(CPKRequestInfo::CopyOwn());
}

// The address must come without a slash at its end, as both paths begin with one.
void AssetBundleLoader::SetAssetBaseUri(const std::string& uri) {
    assetBaseUri = uri + BUNDLE_PATH;
    cpkBaseUri = uri + MOVIE_PATH;
}

// Only so many movies are worked on at a time; the others wait in their order. One whose caller throws has ended, too:
// nothing else could be loaded any more if it came again in each frame.
void AssetBundleLoader::OnLateFrame() {
    // While loading is off, neither movies nor bundles move on; what is queued stays queued.
    if (!CanLoadAssetBundle) return;
    // A copy, because the list shrinks in the loop and a callback may add to it. The copied
    // pointers also keep a request alive while its own callback runs.
    const auto atWork = std::vector(cpkRequests.begin(),
                                    cpkRequests.begin() + std::min<int>(cpkRequests.size(), PackedFiles::MAX_BINDINGS));
    for (const auto& request : atWork) {
        // Stays true if Update throws, as the assignment is then not reached. That is how a
        // throwing request gets removed.
        bool hasEnded = true;
        Protect("a packed movie", [&] { hasEnded = request->Update(); });
        if (hasEnded) std::erase(cpkRequests, request);
    }
    AssetBundleLoaderBase::OnLateFrame();
}

// ---- Loading

// What a caller has asked for, to be asked for again after an error.
struct AssetBundleLoader::Order {
    std::vector<std::string> names;
    Action<std::vector<BundleHolder>> onLoaded;
    OnError onError;
    LoadOptions options;
};

void AssetBundleLoader::Load(const std::string& assetBundleName, Action<BundleHolder> onLoaded, OnError onError,
                             LoadOptions options) {
    Action<std::vector<BundleHolder>> onAllLoaded;
    // An empty callback stays empty. Start asks whether there is one, and a wrapper around nothing
    // would look like a caller who waits.
    if (onLoaded) onAllLoaded = [onLoaded](std::vector<BundleHolder> holders) { onLoaded(std::move(holders.front())); };
    Load(std::vector{assetBundleName}, std::move(onAllLoaded), std::move(onError), std::move(options));
}

void AssetBundleLoader::Load(std::vector<std::string> assetBundleNames, Action<std::vector<BundleHolder>> onLoaded,
                             OnError onError, LoadOptions options) {
    // Nothing to load counts as loaded: the callback comes at once, with an empty list.
    if (assetBundleNames.empty()) return onLoaded({});
    const bool isNeeded = !options.isOptional && !options.isQuiet;
    // One empty name drops the whole order of an optional or quiet load, and no callback comes. A
    // needed one goes on.
    if (!isNeeded && std::ranges::any_of(assetBundleNames, &std::string::empty)) return;
    // From here on names carry the extension, so the cache, the manifest and the base class are
    // all asked in the same form.
    for (std::string& name : assetBundleNames) name = GetFixedAssetBundleName(name);
    Start(std::make_shared<Order>(
        Order{std::move(assetBundleNames), std::move(onLoaded), std::move(onError), std::move(options)}));
}

void AssetBundleLoader::LoadAsset(const ClassInfo& type, const std::string& assetBundleName, Action<RefBase> onLoaded,
                                  OnError onError, LoadOptions options) {
    // Where a picture should be there may be a gap, but the player must get on.
    if (&type == &Sprite::StaticClass()) options.isOptional = true;
    // Copies what it needs before options is moved away below. The type goes in as a reference,
    // since its address is what identifies it. Without an asset name, the bundle's main asset is
    // given.
    const auto give = [=, this, type = std::cref(type), name = options.assetName](BundleHolder holder) {
        StartRoutine(GiveAsset(holder, type, name.empty() ? holder->MainAssetName() : name, onLoaded));
    };
    Load(assetBundleName, give, std::move(onError), std::move(options));
}

// Takes its arguments by value, because the routine goes on after its caller has returned. The
// holder in it lasts until the asset has been handed over.
Routine AssetBundleLoader::GiveAsset(BundleHolder holder, std::reference_wrapper<const ClassInfo> type,
                                     std::string assetName, Action<RefBase> onLoaded) {
    const auto asset =
        co_await Ask<RefBase>([&](Reply<RefBase> reply) { holder->LoadAssetAsync(type, assetName, std::move(reply)); });
    onLoaded(asset.value);
}

void AssetBundleLoader::LoadScene(const std::string& assetBundleName, const std::string& sceneName, LoadSceneMode mode,
                                  Action<> onLoaded, OnError onError, LoadOptions options) {
    // onLoaded follows directly on the call of LoadScene; it tells that the bundle is there and
    // the scene was asked for.
    const auto load = [=](BundleHolder holder) {
        holder->LoadScene(sceneName.empty() ? holder->MainAssetName() : sceneName, mode);
        onLoaded();
    };
    Load(assetBundleName, load, std::move(onError), std::move(options));
}

// Shown until nobody shares it any more.
static Shared<Guard> ShowDataLoading() {
    // Without the common UI, or without a gauge in it, there is nothing to show, and an empty
    // guard is a valid answer.
    const auto ui = CommonUIManager::I();
    if (!ui || !ui->DataLoading()) return nullptr;
    const Ref<UIDataLoading> gauge = ui->DataLoading();
    gauge->AddShowCount();
    // The count raised above must be lowered exactly once; the guard, shared by all who wait,
    // takes care of that.
    return std::make_shared<Guard>(Action<>(gauge.Get(), &UIDataLoading::SubShowCount));
}

// Makes one try at an order. The callbacks of all its names share one Progress; a retry comes back
// here with a copy of the order and begins with a fresh one, for all names.
void AssetBundleLoader::Start(Shared<const Order> order) {
    struct Progress {
        std::vector<BundleHolder> holders;
        std::size_t missing;
        bool isAskedToRetry = false;  // the whole order, so once is enough
        // The callbacks own it through this struct, so the gauge goes with the last of them, or
        // earlier at the first error.
        Shared<Guard> loading = nullptr;
    };
    const LoadOptions& options = order->options;
    const auto progress = std::make_shared<Progress>(Progress{{}, order->names.size()});
    // Each holder has its place from the start, so the result follows the order of the names, not
    // that of arrival. Of three names, the last may come first: it fills holders[2], and missing
    // goes from 3 to 2.
    progress->holders.resize(order->names.size());
    const auto isCached = [this](const std::string& name) { return IsCached(name); };
    // The gauge appears if at least one bundle must still be fetched.
    if (options.isShowLoading && !std::ranges::all_of(order->names, isCached)) progress->loading = ShowDataLoading();

    // Another try wouldn't bring that.
    const auto isUnknown = [this](const std::string& name) { return GetAssetBundleSize(name, false) == 0; };
    // May be called once for each name that fails. As missing then can't reach 0, onLoaded doesn't
    // come in this try.
    const OnError onError = [=, this](const ErrorInfo& error) {
        progress->loading = nullptr;
        // A loss is forgiven if the error itself says so, or if the manifest has no size for one
        // of the names. Without a manifest that holds for every name.
        const bool isNoLoss =
            order->options.isOptional && (error.IsLost() || std::ranges::any_of(order->names, isUnknown));
        // Silence is for callers without a handler; one who brought his own hears of these errors,
        // too.
        if ((isNoLoss || order->options.isQuiet) && !order->onError) return;
        Action<> retry;
        // exchange returns the old value, so of several failing names the first brings the retry
        // and the others bring none. An error that can't be retried doesn't use up this chance,
        // since the left side is tested first.
        if (error.IsRetryable() && !std::exchange(progress->isAskedToRetry, true)) {
            // The order is shared and const, so the change is made in a copy.
            Order again = *order;
            again.options.unloadAllLoadedObjects = false;  // others may use the assets by then
            retry = [this, again = std::make_shared<Order>(std::move(again))] { Start(again); };
        }
        LoadFailedCallback(error, std::move(retry), order->onError);
    };
    for (std::size_t i = 0; i < order->names.size(); ++i) {
        Action<BundleHolder> onLoaded = [=](BundleHolder holder) {
            progress->holders[i] = std::move(holder);
            // The last holder to arrive sets off the callback and hands over all of them at once.
            if (--progress->missing == 0) order->onLoaded(std::move(progress->holders));
        };
        // Without a gauge, and with nobody to take it, it is only downloaded.
        if (!order->onLoaded && !options.isShowLoading) onLoaded = {};
        AssetBundleLoaderBase::Load(order->names[i], std::move(onLoaded), onError, options.priority, {},
                                    options.unloadAllLoadedObjects);
    }
}

// ---- Errors

struct AssetBundleLoader::LoadErrorInfo {
    ErrorInfo errorInfo;
    std::vector<Action<>> retries;  // of all loads that have failed like this
};

static std::string GetErrorDialogMessage(const ErrorInfo& error) {
    using Type = ErrorInfo::Type;
    // The number the player sees: the base for bundle errors plus the type.
    const int code = Error::DetectAssetBundleError + int(error.type);
    if (error.IsRetryable()) return TextOf(Message::ASSET_BUNDLE_EROR_RETRY, code);
    // Compares by position in the enum: a new type placed before FAILED_DISK_FULL would get this
    // text.
    if (error.type <= Type::FAILED_DISK_FULL) return TextOf(Message::ASSET_BUNDLE_EROR_DISK_FULL);
    std::string text = TextOf(Message::ASSET_BUNDLE_EROR_ETC, code);
    if (!error.abError.empty()) text += "\n" + error.abError;
    // Reached by the remaining types alone; those above have returned without a log entry.
    LogError(fmt::format("Error:Type{}:Message{} {}", NameOf(error.type), text, error.message));
    return text;
}

// Decides who hears of an error. The caller's handler comes first and takes everything, even an
// abort. Without one, an abort is passed over, and other errors join the open dialog of their type
// or open one.
void AssetBundleLoader::LoadFailedCallback(const ErrorInfo& error, Action<> retry, const OnError& onError) {
    if (onError) return onError(error);
    if (error.type == ErrorInfo::Type::ABORT_LOADING_REQUSET) return;
    // For a type not seen before, [] creates an empty entry, and lock gives null as it does when
    // the dialog is gone. While a dialog is open, a further load adds its retry and asks nothing.
    if (const auto asked = m_LoadErrors[error.type].lock()) {
        if (retry) asked->retries.push_back(std::move(retry));
        return;
    }
    const std::string text = GetErrorDialogMessage(error);
    // With no UI to ask in, the text is logged and the retry is given up.
    if (!CommonUIManager::IsValid()) return LogError(text);

    const auto entry = std::make_shared<LoadErrorInfo>(LoadErrorInfo{error, {std::move(retry)}});
    // The map doesn't own the entry. The dialog's callback does, so the entry ends with the
    // dialog.
    m_LoadErrors[error.type] = entry;
    const auto button = error.IsRetryable() ? Dialog::ButtonType::YesNo : Dialog::ButtonType::OK;
    CommonUIManager::I()->OpenNetworkErrorDialog(
        button, text, {this, [this, entry](Dialog::Result result) {
                           const bool isRetried = entry->errorInfo.IsRetryable() && result == Dialog::Result::Yes;
                           PlaySE(isRetried ? SE_ID::TAP_CLOSE : SE_ID::APPEAR_MENU_WINDOW);
                           // Everything but a Yes to a retry leads to the title: a No, and the OK
                           // of an error that can't be retried.
                           if (!isRetried) return LoadFailedReturenTitle();
                           // Must come before the retries: the callback still holds the entry, and
                           // a load that fails again at once would join this answered dialog and
                           // wait for ever.
                           m_LoadErrors.erase(entry->errorInfo.type);
                           // The list is taken out first, so that nothing can change it while the
                           // loop runs.
                           for (const Action<>& again : std::exchange(entry->retries, {})) again();
                       }});
}

static void BackToTitle() {
    if (SceneManager::IsValid()) SceneManager::I()->BackToTitleForce();
}

// Gives up all that is still loading and forgets the open errors, so that loading from the title
// starts afresh.
void AssetBundleLoader::LoadFailedReturenTitle() {
    AbortAllLoadingRequest();
    m_LoadErrors.clear();
    BackToTitle();
}

// The way back begins when the dialog is answered. Without the common UI the text is logged, and
// the game stays where it is.
static void TellAndGoBackToTitle(const std::string& text) {
    if (!CommonUIManager::IsValid()) return LogError(text);
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "", text, [](Dialog::Result) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        BackToTitle();
    });
}

// There is no order to repeat here, so even an error that could be retried leads to the title.
// Dialogs aren't shared either.
void AssetBundleLoader::OnErrorGlobal(const ErrorInfo& error) {
    if (error.type != ErrorInfo::Type::ABORT_LOADING_REQUSET) TellAndGoBackToTitle(GetErrorDialogMessage(error));
}

// Other install errors pass without a word here.
void AssetBundleLoader::OnErrorGlobal(InstallError error) {
    if (error == InstallError::Memory) TellAndGoBackToTitle(InChinese("端末容量が足りません\n最初の画面に戻ります"));
}

// True means that the hashes differ and the dialog is already open; its answer fades out and goes
// to the title. False means that nothing was done.
bool AssetBundleLoader::CheckManifestUpdated(const std::string& hash) {
    if (hash == GetCurrentManifestHash()) return false;
    const std::string text = TextOf(Message::DIALOG_ASSETBUNDLE_HASH_CHECK_DIFF);
    CommonUIManager::I()->OpenNetworkErrorDialog(Dialog::ButtonType::OK, text, [](Dialog::Result) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        CommonUIManager::I()->ShowFade(REBOOT_FADE_TIME, 0, 1, &BackToTitle);
    });
    return true;
}

// Deletes nothing itself: it stops the music, fades out and, when all is covered, puts the empty
// scene in place of the others.
void AssetBundleLoader::ClearCache() {
    if (SoundManager::IsValid()) SoundManager::I()->StopBGM();
    CommonUIManager::I()->ShowFade(CLEAR_FADE_TIME, 0, 1, [] { World::I().LoadSceneAlone("Game/Scene/Empty"); });
}

// ---- What there is

std::string AssetBundleLoader::GetFixedAssetBundleName(const std::string& assetBundleName) {
    // A name that has the extension anywhere in it stays as it is, so it does no harm to complete
    // a name twice, as happens between Load and GetAssetBundleSize.
    return assetBundleName.find(ASSETBUNDLE_EXT) == std::string::npos ? assetBundleName + ASSETBUNDLE_EXT
                                                                      : assetBundleName;
}

bool AssetBundleLoader::IsCacheByFixedAssetBundleName(const std::string& assetBundleName) const {
    return IsCached(GetFixedAssetBundleName(assetBundleName));
}

// 0 can mean that there is no manifest yet, or that the bundle is cached and cached ones shall not
// count. Start passes false for that reason: otherwise a cached bundle would look like an unknown
// one.
std::int64_t AssetBundleLoader::GetAssetBundleSize(const std::string& assetBundleName,
                                                   bool isIgnoreCachedBundleSize) const {
    const std::string name = GetFixedAssetBundleName(assetBundleName);
    if (!CustomManifest || (isIgnoreCachedBundleSize && IsCached(name))) return 0;
    return CustomManifest->GetAssetBundleSize(name);
}

std::int64_t AssetBundleLoader::GetAssetBundleSize(const std::vector<std::string>& assetBundleNames,
                                                   bool isIgnoreCachedBundleSize) const {
    // A name that is listed twice counts twice.
    std::int64_t size = 0;
    for (const std::string& name : assetBundleNames) size += GetAssetBundleSize(name, isIgnoreCachedBundleSize);
    return size;
}

std::int64_t AssetBundleLoader::GetAssetBundleSizeForWaitingLoad(bool isIgnoreCachedBundleSize) const {
    return GetAssetBundleSize(std::vector(AssetBundleNameHashSet.begin(), AssetBundleNameHashSet.end()),
                              isIgnoreCachedBundleSize);
}

std::vector<std::string> AssetBundleLoader::GetAllAssetBundles() const {
    return CustomManifest ? CustomManifest->GetAllAssetBundles() : std::vector<std::string>();
}

// Names go to the manifest as they are, so they must already have their extension. The names asked
// for aren't in the result unless another one depends on them; a dependency shared by several
// appears once.
std::set<std::string> AssetBundleLoader::GetAssetBundleDependecies(
    const std::vector<std::string>& assetBundleNames) const {
    std::set<std::string> all;
    if (CustomManifest)
        for (const std::string& name : assetBundleNames) {
            const auto& names = CustomManifest->GetAllDependencies(name);
            all.insert(names.begin(), names.end());
        }
    return all;
}

// The set puts in each name once and in alphabetical order, even if one of those asked for is also
// a dependency of another.
std::vector<std::string> AssetBundleLoader::GetAssetBundleWithDependecies(
    const std::vector<std::string>& assetBundleNames) const {
    std::set<std::string> all = GetAssetBundleDependecies(assetBundleNames);
    all.insert(assetBundleNames.begin(), assetBundleNames.end());
    return {all.begin(), all.end()};
}

// ---- Packed movies

bool AssetBundleLoader::IsCachedCPK(const std::string& path, int version) const {
    return CPKRequestInfo::IsCached(path, version);
}

// Only puts the movie at the end of the queue. Work on it begins in OnLateFrame, once it is among
// the first MAX_BINDINGS.
void AssetBundleLoader::LoadCPK(const std::string& path, int version, Action<Shared<CPKBindInfo>> onSuccess,
                                Action<InstallError> onError, Action<float> onUpdate) {
    cpkRequests.push_back(std::make_shared<CPKRequestInfo>(path, version, cpkBaseUri, std::move(onSuccess),
                                                           std::move(onError), std::move(onUpdate)));
}

std::int64_t AssetBundleLoader::GetCpkSize(const std::string& path) const {
    const std::string file = path.ends_with(".cpk") ? path : path + ".cpk";
    // "intro" is looked up as "intro.cpk". A movie that came with the game needs no download,
    // hence 0; an unknown one gives 0 as well.
    if (BundleCache::I().localStreamingAssetCPKDic.contains(file)) return 0;
    const auto known = std::ranges::find(CpkInfos, path, &CpkInfo::path);
    return known == CpkInfos.end() ? 0 : known->size;
}

}
