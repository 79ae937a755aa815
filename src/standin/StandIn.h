#pragma once
#include "core/Game.h"
#include "engine/http/Http.h"
#include "net/Api.h"

namespace Orbwell {

// Stands in for the game server and the content server where there is none. It answers "/api/time/top" with what
// content/server/api/time/top.json says, and bundles come from those that the packer has made. In the files "now+7d" is
// a date: s, m, h and d are seconds to days.
//
// Where a file can't serve, a script completes what it says:
//
//     standIn.On<Net::AttractionFinishApi>([&](const auto& request, auto& response) {
//         Net::User& user = *standIn.Kept<Player>("player").User;
//         user.Coin += response.Coin;
//     });
class StandIn : public Service {
public:
    // Scripts stand in the file of what they are about, which adds them itself:
    //
    //     static const StandIn::Scripts GIFT_SCRIPTS([](StandIn& standIn) { standIn.On<...>(...); });
    struct Scripts {
        explicit Scripts(void (*add)(StandIn&));
    };

    StandIn();
    static StandIn& I() { return World::I().Get<StandIn>(); }

    // From here on it gets what goes to these addresses.
    void Serve(const std::string& apiBaseUri, const std::string& assetBaseUri);
    HttpAnswer Answer(const HttpRequest& request);

    template<class Endpoint, class Script>
    void On(Script script) {
        using Request = typename Endpoint::Request;
        using Response = typename Endpoint::Response;
        scripts[Endpoint().Path] = {
            &Known(Zelkor::Net::serializerOf<Request>), &Known(Zelkor::Net::serializerOf<Response>),
            [script = std::move(script)](const void* request, void* response) {
                script(*static_cast<const Request*>(request), *static_cast<Response*>(response));
            }};
    }

    // To be thrown by a script: the answer is an error. Whatever else it throws is a fault, which is logged with the
    // files that it used, and nothing that it changed is kept.
    struct Refusal {
        Net::ExceptionType type = Net::ExceptionType::Notification;
        std::string message = {};
        int code = 0;
    };

    // What the server remembers from run to run. It starts as content/server/records/NAME.json.
    template<class T>
    T& Kept(const std::string& name) {
        return *static_cast<T*>(Kept(name, Known(Zelkor::Net::serializerOf<T>)));
    }

    // What a file says, for scripts that need another one's.
    template<class T>
    void ReadFile(const std::string& path, T& record) {
        if (const auto bytes = ReadPacked(path)) record.Unpack(*bytes);
    }

    // ---- For scripts: the request that they answer, and headers to go with the answer.
    HttpRequest request;
    std::vector<std::pair<std::string, std::string>> headers;

    std::string folder = "content/server";

private:
    struct Script {
        const Zelkor::Net::Serializer* request;
        const Zelkor::Net::Serializer* response;
        std::function<void(const void* request, void* response)> call;
    };
    struct KeptRecord {
        const Zelkor::Net::Serializer* serializer;
        std::shared_ptr<void> value;
        std::vector<std::uint8_t> saved;
    };

    HttpAnswer AnswerCall(const std::string& path, std::string_view query);
    HttpAnswer GiveFile(const std::string& path, std::size_t start) const;
    HttpAnswer GivePage(const std::string& path) const;  // content/server/web/news.html
    std::string Use(const std::string& path);
    std::optional<std::vector<std::uint8_t>> ReadPacked(const std::string& path);
    void* Kept(const std::string& name, const Zelkor::Net::Serializer& serializer);
    std::shared_ptr<void> Remember(const std::string& name, const Zelkor::Net::Serializer& serializer);
    void SaveKept();
    void ForgetChanges();

    std::map<std::string, Script> scripts;  // by path
    std::map<std::string, KeptRecord> kept;
    std::vector<std::string> filesUsed;  // for the present answer, to find a fault in them
};

}
