#pragma once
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
};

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
