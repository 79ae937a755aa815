#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"
#include "engine/http/Http.h"
#include "net/Api.h"
#include "standin/SavedRecords.h"

namespace Orbwell::Net {
struct Badge;
}

namespace Orbwell {

// Stands in for the game server and the content server where there is none. It answers "/api/time/top" with what
// content/server/api/time/top.json says, and bundles come from those that the packer has made.
//
// In the files "now+7d" is a date, where s, m, h and d are seconds to days. It counts from the player's first look, so
// it comes nearer. Only "now" alone is this very moment, and "in 10m" counts from it.
//
// Where a file can't serve, a script completes what it says:
//
//     standIn.On<Net::PresentReceiveApi>([](const auto& request, auto& response) {
//         for (const std::uint64_t id : request.Ids) ThePlayer().Give(*TakeKept(Presents::I().List, id));
//         response.ReceivedIds = request.Ids;
//     });
//
// docs/standin.md tells what a script can use.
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

    // The one script that answers an endpoint.
    template<class Endpoint, class Call>
    void On(Call call) {
        ScriptOf<Endpoint>().answer = Untyped<Endpoint>(std::move(call));
    }

    // What other features add to its answer, such as their news on the map.
    template<class Endpoint, class Call>
    void Also(Call call) {
        ScriptOf<Endpoint>().additions.push_back(Untyped<Endpoint>(std::move(call)));
    }

    // Completes what the file of a page says.
    void OnPage(const std::string& path, std::string (*complete)(const std::string& page)) { pages[path] = complete; }

    // What waits for the player, in each answer that has a badge. Features set their own numbers.
    void OnCount(void (*count)(Net::Badge&)) { badgeCounts.push_back(count); }
    void Count(Net::Badge& badge) const {
        for (const auto count : badgeCounts) count(badge);
    }

    // What has changed by itself, before each request.
    void OnTime(void (*pass)()) { timeCalls.push_back(pass); }

    // What the player hears of it beside the answer, as soon as nothing can take it back any more.
    void WhenSaved(std::function<void()> tell) { news.push_back(std::move(tell)); }

    // To be thrown by a script: the answer is an error, and whatever is kept is as before. So it is after any other
    // exception, but that is a fault, which is logged with the files that the script has used.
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

    // As it was when the request came.
    template<class T>
    T KeptBefore(const std::string& name) {
        Kept<T>(name);
        T before;
        UnpackKept(Known(Zelkor::Net::serializerOf<T>), &before, kept.at(name).before);
        return before;
    }

    // What a file says, for scripts that need another one's. Its dates may count from when something has begun.
    template<class T>
    void ReadFile(const std::string& path, T& record, std::optional<Engine::DateTime> since = {}) {
        if (const auto bytes = ReadPacked(path, since)) record.Unpack(*bytes);
    }

    // For what is done before the game asks anything. A fault is logged as in an answer, and nothing that it changed is
    // kept.
    void Prepare(const std::function<void()>& call);

    // One game at a time plays with what is saved: a second one would take back what the first has earned. Throws where
    // another one does.
    void ClaimFolder();
    void LeaveFolder();  // until the next request, for whoever copies it

    // ---- For scripts: the request that they answer, and headers to go with the answer.
    HttpRequest request;
    std::vector<std::pair<std::string, std::string>> headers;

    std::string folder = "content/server";  // of the folder in which the program was started, if that has one

private:
    using UntypedCall = std::function<void(const void* request, void* response)>;

    struct Script {
        const Zelkor::Net::Serializer* request;
        const Zelkor::Net::Serializer* response;
        UntypedCall answer;
        std::vector<UntypedCall> additions;
    };

    template<class Endpoint>
    Script& ScriptOf() {
        Script& script = scripts[Endpoint().Path];
        script.request = &Known(Zelkor::Net::serializerOf<typename Endpoint::Request>);
        script.response = &Known(Zelkor::Net::serializerOf<typename Endpoint::Response>);
        return script;
    }

    template<class Endpoint, class Call>
    static UntypedCall Untyped(Call call) {
        return [call = std::move(call)](const void* request, void* response) {
            call(*static_cast<const typename Endpoint::Request*>(request),
                 *static_cast<typename Endpoint::Response*>(response));
        };
    }

    struct KeptRecord {
        const Zelkor::Net::Serializer* serializer;
        std::shared_ptr<void> value;
        std::vector<std::uint8_t> before = {};  // the present request, and after it, where that is refused
        bool isSaved = true;                    // that is, or needn't be; else it is with the next answer
        bool isPlayers = false;                 // saved at any time, so that it follows its file no more
    };

    void Undertake(const std::function<void()>& call);
    HttpAnswer AnswerCall(const std::string& path, std::string_view query);
    HttpAnswer GiveFile(const std::string& path, std::size_t start) const;
    HttpAnswer GivePage(const std::string& path) const;  // content/server/web/news.html
    std::string Use(const std::string& path);
    std::optional<std::vector<std::uint8_t>> ReadPacked(const std::string& path,
                                                        std::optional<Engine::DateTime> since = {});
    void FollowClock();
    void NoteFirstLook();
    void* Kept(const std::string& name, const Zelkor::Net::Serializer& serializer);
    KeptRecord Remember(const std::string& name, const Zelkor::Net::Serializer& serializer);
    void UnpackKept(const Zelkor::Net::Serializer& serializer, void* record, std::span<const std::uint8_t> bytes) const;
    std::vector<std::uint8_t> PackKept(const Zelkor::Net::Serializer& serializer, const void* record) const;
    SavedRecords& Saved();
    void Settle();  // what has changed so far isn't taken back any more
    void SaveKept();
    void SaveAllAnew();
    void TellNews();
    void TakeBackChanges();
    std::string TellFault(std::string_view task, const std::exception& fault) const;  // says so in the log, too

    std::map<std::string, Script> scripts;                             // by path
    std::map<std::string, std::string (*)(const std::string&)> pages;  // by path
    std::vector<void (*)(Net::Badge&)> badgeCounts;
    std::vector<void (*)()> timeCalls;
    std::map<std::string, KeptRecord> kept;
    std::optional<SavedRecords> saved;
    std::vector<std::function<void()>> news;    // of the present request
    Engine::TimeSpan clockSetBy;                // in all (world/ServerClock.h)
    std::optional<Engine::TimeSpan> zone;       // in which the records were read
    std::optional<Engine::DateTime> firstLook;  // of the player, at anything
    std::vector<std::string> filesUsed;         // for the present answer, to find a fault in them
};

}
