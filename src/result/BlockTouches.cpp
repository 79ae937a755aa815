/*
 * Pairs a fade with the `HideFade` that ends it in a `Guard`, so whoever holds the guard decides
 * how long touches stay blocked.
 */
#include "result/BlockTouches.h"
#include "core/ui/CommonUIManager.h"
#include "net/Api.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell {

constexpr float COVER_SECONDS = 0.5f;

Guard BlockTouches() {
    const auto common = CommonUIManager::I();
    common->ShowFade(COVER_SECONDS, 0, 0);
    return Guard({common.Get(), [common] { common->HideFade(); }});
}

void CoverWhileSent(Zelkor::Net::ApiBase& api) {
    api.HoldWhileSent(BlockTouches);
    api.HoldWhileSent([] { return CommonUIManager::I()->SimpleLoading()->Show(); });
}

}
