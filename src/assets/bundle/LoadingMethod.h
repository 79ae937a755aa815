#pragma once
#include <span>
#include "assets/bundle/ErrorInfo.h"
#include "engine/flow/Action.h"

namespace Engine {
class Bundle;
}

namespace Zelkor::AssetBundles {

struct BundleAddress {
    std::string assetbundleName;
    std::string version;
    std::string url;
    Engine::Action<> onDownload;  // at each attempt
    std::int64_t size = 0;        // of the file; 0 where nobody knows it
};

// In hex, as whoever made the list has written it.
bool HasMd5(std::span<const std::uint8_t> file, const std::string& hash);

// One way to open a bundle, under way. Dropping it gives it up.
class LoadingMethod {
public:
    // From a file if there is one, else from the content server.
    static std::unique_ptr<LoadingMethod> Start(BundleAddress address);
    virtual ~LoadingMethod() = default;

    // Once a frame. True when it is over: with the bundle, or with what went wrong.
    virtual bool Update() = 0;
    std::shared_ptr<Engine::Bundle> assetbundle;
    ErrorInfo errorInfo;
};

}
