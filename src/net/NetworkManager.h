#pragma once
#include "core/Game.h"
#include "net/Api.h"
#include "net/ServerSettings.h"
#include "net/UserAuth.h"

namespace Zelkor::Net {
class ApiHandler;
class ApiRequest;
struct ApiResponse;
}

namespace Orbwell::Net {

// All calls to the game server go through here.
class NetworkManager : public Singleton<NetworkManager> {
public:
    // Queues the call. Its answer, its errors and its end come to those who wait at the endpoint.
    template<class Endpoint>
    void Request(Endpoint&& api) {
        Request(api.MakeCall());
    }
    void Request(Zelkor::Net::ApiCall call);

    // Drops the call under way and all that wait behind it.
    void Reset();

    void SetAuthToken(const std::string& token);
    void SetAssetBundleManifest(const std::string& manifest);
    bool IsAuthenticated() const;

    const ServerSettings& Settings() const { return *settings; }
    const Net::UserAuth& UserAuth() const { return *userAuth; }

    // ---- Pages for the web view. Those with {0} want something filled in.
    std::string NewsUrl() const { return Page("/web/news"); }
    template<class Id>
    std::string NewsIDUrl(const Id& id) const {
        return fmt::format("{}/show/{}", NewsUrl(), id);
    }
    std::string EventNewsUrl(const std::string& path) const { return Page(path); }
    std::string BStoreUrl() const { return Page("/web/news/store"); }
    std::string TermsUrl() const { return Page("/web/tos/terms"); }
    std::string HelpUrl() const { return Page("/web/help?purchaseType={0}"); }
    std::string CurrencyUrl() const { return Page("/web/tos/currency"); }
    std::string PaymentUrl() const { return Page("/web/tos/found"); }
    std::string CommercialUrl() const { return Page("/web/tos/commercial"); }
    std::string ShopTermsUrl() const { return Page("/web/help/payment"); }
    std::string CharaProbabilityUrl() const { return Page("/web/treasure/chara-probability-list?isPremium=false"); }
    std::string PickupDetailUrl(std::string_view path) const { return Page(path); }
    std::string TreasureResetUrl() const { return Page("/web/news/show/238"); }

    // Of the game's own server, whatever the path says: it may come from an answer.
    std::string Page(std::string_view path) const;

    // ---- Only other editions call these

    std::string CosmicCharaProbabilityUrl() const {
        return Page("/web/treasure/chara-probability-list?isPremium=true&boxId={0}");
    }
    void ResetHost(ServerSettings::HostType host);

private:
    void Init() override;
    void SetupHandler();

    // What every answer means to the game, besides what the endpoint makes of it.
    void SetAuthTokenOnce(Zelkor::Net::ApiResponse& response);
    void ErrorGlobal(Zelkor::Net::ApiResponse& response, Zelkor::Net::IError& error);

    void AskToRetry(bool canGoBack, const std::string& text, const Shared<Zelkor::Net::ApiRequest>& request);
    void Tell(const std::string& text, Action<> next);
    void BackToTitle();

    std::optional<ServerSettings> settings;
    std::optional<Net::UserAuth> userAuth;
    Ref<Zelkor::Net::ApiHandler> handler;

    REFLECT(NetworkManager, Behaviour)
};

}
