/*
 * Answers in place of the server, inside the program. Serve routes both base addresses to Answer,
 * which gives bundles, movies and pages as files and passes the rest to AnswerCall: a JSON sheet,
 * a script, or a sheet that a script completes. Scripts change records in memory through Kept.
 * Undertake wraps each such call as one transaction: it follows the clock, settles what time has
 * changed, runs the call, saves what differs, and takes the changes back if anything throws. A
 * record's packed form in before is what both saving and taking back compare with.
 */
#include "standin/StandIn.h"
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include "core/Error.h"
#include "core/text/MessageManager.h"
#include "engine/base/DateTime.h"
#include "engine/base/Text.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/draw/PictureParts.h"
#include "engine/draw/Texture.h"
#include "net/wire/MsgPackReader.h"
#include "net/wire/MsgPackWriter.h"
#include "net/wire/Serializer.h"
#include "standin/world/Changes.h"
#include "standin/world/ServerClock.h"

namespace Orbwell {

using Bytes = std::vector<std::uint8_t>;
using Json = nlohmann::json;

constexpr std::string_view BUNDLES = "/assets/03/a/";
constexpr std::string_view MOVIES = "/assets/movie/";
constexpr std::string_view PICTURES = "/web/pictures/";  // of pages: "NAME.png" is what the bundle of that name shows
constexpr std::size_t STAMP_SIZE = 32;                   // the version, which the packer writes before each bundle

// Scripts objects are static in several files, and their order of construction isn't fixed across
// files. The list inside the function exists as soon as the first of them asks for it.
static std::vector<void (*)(StandIn&)>& AllScripts() {
    static std::vector<void (*)(StandIn&)> scripts;
    return scripts;
}

StandIn::Scripts::Scripts(void (*add)(StandIn&)) { AllScripts().push_back(add); }

StandIn::StandIn() {
    // Beside the build folder, for whoever starts the program from somewhere else.
    if (!std::filesystem::exists(folder)) folder = Device::I().packagePath + "/../../" + folder;
    for (const auto add : AllScripts()) add(*this);
}

void StandIn::Serve(const std::string& apiBaseUri, const std::string& assetBaseUri) {
    for (const std::string& address : {apiBaseUri, assetBaseUri})
        Http::I().SetServer(address, [this, address](const HttpRequest& sent) {
            HttpRequest here = sent;
            here.url.erase(0, address.size());
            return Answer(here);
        });
}

// A client whose answer was lost asks again under the same key, and must not pay or win twice. It sends one request at
// a time, so only the last can come again.
struct LastDeed : Service {
    std::string key;
    HttpAnswer answer;
};

static std::string IdempotencyKeyOf(const HttpRequest& request) {
    for (const auto& [name, value] : request.headers)
        if (ToLower(name) == "idempotency-key") return value;
    return {};
}

static HttpAnswer Refuse(const StandIn::Refusal& refusal) {
    const Json error = {{"type", int(refusal.type)}, {"code", refusal.code}, {"message", refusal.message}};
    return {.status = 400, .body = Json::to_msgpack(error)};
}

// The address begins with the path.
HttpAnswer StandIn::Answer(const HttpRequest& sent) {
    std::string_view query = sent.url;
    const std::string path(CutItem(query, '?'));
    if (!Files::IsSafeName(path.substr(std::min<std::size_t>(path.size(), 1)))) return {.status = 400};
    if (path.starts_with(BUNDLES)) return GiveFile("/a/" + path.substr(BUNDLES.size()), STAMP_SIZE);
    if (path.starts_with(MOVIES)) return GiveFile("/a/cri/" + path.substr(MOVIES.size()), 0);
    if (path.starts_with("/web/")) return GivePage(path);

    LastDeed& last = World::I().Get<LastDeed>();
    const std::string key = IdempotencyKeyOf(sent);
    // Calls without a key are never taken for a repeat, though last.key is empty at first.
    if (!key.empty() && key == last.key) return last.answer;

    request = sent;
    // Has to stay the first header: a refused call cuts the list down to it below.
    headers = {{"content-type", "application/msgpack"}};
    HttpAnswer answer;
    try {
        Undertake([&] { answer = AnswerCall(path, query); });
    } catch (const Refusal& refusal) {
        answer = Refuse(refusal);
    } catch (const std::exception& fault) {
        answer = Refuse({.message = TellFault("answer " + path, fault)});
    }
    if (!answer.IsSuccess()) headers.resize(1);  // a token may be that of a player who was taken back
    // Before the answer is remembered, so a repeat gets the same headers too.
    answer.headers = std::move(headers);
    // A refused call has left none of its own changes, so it isn't remembered and runs anew when
    // it comes again.
    if (answer.IsSuccess()) {
        last.key = key;
        last.answer = answer;
    }
    return answer;
}

// Runs under the same rules as a call from the client, but nobody waits for an answer, so a fault
// is only logged.
void StandIn::Prepare(const std::function<void()>& call) {
    try {
        Undertake(call);
    } catch (const std::exception& fault) {
        TellFault("prepare the game", fault);
    }
}

// The same request again finds all as it was.
static StandIn::Refusal ReasonOf(const RecordFile::Failure& failure) {
    const bool isFull = failure.fault == RecordFile::Fault::NoRoom;
    return {.type = Net::ExceptionType::Retryable,
            .message = isFull ? TextOf(Message::ASSET_BUNDLE_EROR_DISK_FULL) : "暂时无法读写游戏记录，\n请稍后再试",
            .code = Error::SavingFailed};
}

// Whatever comes of it is saved before anybody hears of it, or taken back.
void StandIn::Undertake(const std::function<void()>& call) {
    filesUsed.clear();
    try {
        // The clock comes first, since it can unpack records anew. Settle then makes the work of
        // the time calls the state to fall back on, so a refused call doesn't undo it.
        FollowClock();
        NoteFirstLook();
        for (const auto pass : timeCalls) pass();  // he may have thought about it past midnight
        Settle();
        call();
        SaveKept();
        TellNews();
    } catch (const RecordFile::Failure& failure) {
        LogError(failure.what());
        TakeBackChanges();
        // By then SavedRecords has given the damaged file up, so the records in memory must be
        // written to whichever file is opened next.
        if (failure.fault == RecordFile::Fault::Damage) SaveAllAnew();
        throw ReasonOf(failure);
    } catch (...) {
        TakeBackChanges();
        throw;
    }
}

std::string StandIn::TellFault(std::string_view task, const std::exception& fault) const {
    const std::string message =
        fmt::format("the stand-in can't {}: {}; it used {}", task, fault.what(), fmt::join(filesUsed, ", "));
    LogError(message);
    return message;
}

// ---- Files

// "+90m" and "-7d". None for anything else.
static std::optional<std::int64_t> ReadSeconds(std::string_view text) {
    static const std::map<char, std::int64_t> UNITS = {{'s', 1}, {'m', 60}, {'h', 3600}, {'d', 86400}};
    const auto unit = text.empty() ? UNITS.end() : UNITS.find(text.back());
    if (unit == UNITS.end()) return std::nullopt;
    // "+90m" gives 90 * 60 = 5400 and "-7d" gives -604800. The plus is cut off here, while a minus
    // is left to ReadNumber.
    text.remove_suffix(1);
    if (text.starts_with('+')) text.remove_prefix(1);
    const auto number = ReadNumber<std::int64_t>(text);
    if (!number) return std::nullopt;
    return *number * unit->second;
}

// "now", "now+90m", "now-7d" and "in 10m" are dates, wherever they stand. Tells whether there are any.
static bool SetDates(Json& json, DateTime since) {
    bool hasDates = false;
    // The operator |= still calls SetDates for each part after one has a date; a short-circuiting
    // or would leave the rest as text.
    if (json.is_structured())
        for (Json& part : json) hasDates |= SetDates(part, since);
    if (!json.is_string()) return hasDates;
    std::string_view text = json.get_ref<const std::string&>();
    const bool isFromNow = text == "now" || text.starts_with("in ");
    if (!isFromNow && !text.starts_with("now")) return hasDates;
    // "now" and "in " are both three characters long, so "now-7d" leaves "-7d" and "in 10m" leaves
    // "10m".
    text.remove_prefix(3);
    const auto seconds = text.empty() ? 0 : ReadSeconds(text);
    // A word such as "nowhere" has no unit at its end and stays text.
    if (!seconds) return false;
    // The view in text looks into the string that this overwrites, so it must not be used
    // afterwards. A bare "now" and "in 10m" count from the present; "now+90m" counts from since.
    json = (isFromNow ? DateTime::UtcNow() : since).UnixSeconds() + *seconds;
    return true;
}

struct Sheet {
    Bytes packed;
    bool hasDates = false;  // that count from now
};

static std::optional<Sheet> ReadSheet(const std::string& name, DateTime since) {
    std::ifstream file(name);
    if (!file) return std::nullopt;
    // The flags make a malformed file throw and let sheets have comments.
    Json json = Json::parse(file, nullptr, true, true);
    const bool hasDates = SetDates(json, since);
    return Sheet{Json::to_msgpack(json), hasDates};
}

std::string StandIn::Use(const std::string& path) {
    const std::string name = folder + path + ".json";
    std::erase(filesUsed, name);
    return filesUsed.emplace_back(name);
}

std::optional<Bytes> StandIn::ReadPacked(const std::string& path, std::optional<DateTime> since) {
    // Sheets of answers count from the first look, so an end at "now+3d" stays where it is instead
    // of moving on with each call. NoteFirstLook must have run before.
    if (!since && path.starts_with("/api/")) since = firstLook;
    if (auto sheet = ReadSheet(Use(path), since.value_or(DateTime::UtcNow()))) return std::move(sheet->packed);
    return std::nullopt;
}

struct FirstLook : Net::Model<FirstLook> {
    DateTime At;
};
SERIALIZER(FirstLook, At)

void StandIn::NoteFirstLook() {
    DateTime& at = Kept<FirstLook>("first_look").At;
    const DateTime now = DateTime::UtcNow();
    if (at == DateTime() || at > now) at = now;  // it may be from an earlier version, and a clock that was ahead
    firstLook = at;
}

HttpAnswer StandIn::GiveFile(const std::string& path, std::size_t start) const {
    auto file = Files::Read(Device::I().packagePath + path);
    // A file shorter than the part to skip counts as not found; erasing past its end would be
    // undefined.
    if (!file || file->size() < start) return {.status = 404};
    file->erase(file->begin(), file->begin() + std::ptrdiff_t(start));
    return {.status = 200, .body = std::move(*file)};
}

static HttpAnswer GivePicture(const std::string& name) {
    const std::string file = Device::I().packagePath + "/a/" + name + ".ab";
    if (!Files::Exists(file)) return {.status = 404};
    const auto bundle = Bundle::OpenFile(file, STAMP_SIZE);
    const auto sprite = bundle->Load<Sprite>(name);
    if (!sprite) return {.status = 404};
    const Vec2 corner = sprite->area.min, size = sprite->area.Size();
    const Picture part = CutOut(sprite->texture->Read(), int(corner.x), int(corner.y), int(size.x), int(size.y));
    return {.status = 200, .body = part.ToPng()};
}

HttpAnswer StandIn::GivePage(const std::string& path) const {
    // Both ends come off, with four characters for ".png": "/web/pictures/shop.png" gives "shop".
    if (path.starts_with(PICTURES) && path.ends_with(".png"))
        return GivePicture(path.substr(PICTURES.size(), path.size() - PICTURES.size() - 4));
    std::ifstream file(folder + path + ".html");
    if (!file) return {.status = 404};
    std::string page(std::istreambuf_iterator<char>(file), {});
    if (const auto found = pages.find(path); found != pages.end()) page = found->second(page);
    return {.status = 200, .body = Bytes(page.begin(), page.end())};
}

// ---- Calls

HttpAnswer StandIn::AnswerCall(const std::string& path, std::string_view query) {
    auto body = ReadPacked(path);
    const auto found = scripts.find(path);
    const Script* const script = found != scripts.end() ? &found->second : nullptr;
    // Additions alone aren't enough: they need a sheet or an answer function to add to.
    if (!body && !(script && script->answer))
        throw Refusal{.message = "The stand-in for the server has no " + folder + path + ".json"};
    if (!script) return {.status = 200, .body = std::move(*body)};

    const auto asked = script->request->Create();
    const auto answer = script->response->Create();
    if (!request.body.empty()) script->request->Unpack(asked.get(), request.body);
    script->request->ReadQuery(asked.get(), query);
    // The sheet comes first and the script writes over it; additions see the result of both, and
    // Changes::Tell looks last, at the finished answer.
    if (body) script->response->Unpack(answer.get(), *body);
    if (script->answer) script->answer(asked.get(), answer.get());
    for (const UntypedCall& addition : script->additions) addition(asked.get(), answer.get());
    Changes::Tell(*script->response, answer.get());
    return {.status = 200, .body = script->response->Pack(answer.get())};
}

// ---- Memory

// Records have their dates as the phone tells them, and their files as if nobody had ever set its clock. So all of them
// move along with it.
void StandIn::UnpackKept(const Zelkor::Net::Serializer& serializer, void* record,
                         std::span<const std::uint8_t> bytes) const {
    Zelkor::Net::MsgPackReader reader(bytes, clockSetBy);
    serializer.Unpack(record, reader);
}

Bytes StandIn::PackKept(const Zelkor::Net::Serializer& serializer, const void* record) const {
    Bytes bytes;
    Zelkor::Net::MsgPackWriter writer(bytes, clockSetBy);
    serializer.Pack(record, writer);
    return bytes;
}

void StandIn::FollowClock() {
    const DateTime now = DateTime::UtcNow();
    const TimeSpan zoneNow{now.ToLocal().Ticks() - now.Ticks()};
    if (zoneNow != zone.value_or(zoneNow)) TakeBackChanges();  // local dates would be other ones now
    zone = zoneNow;
    const TimeSpan setBy = ServerClock::Look();
    if (setBy == clockSetBy) return;
    // Still packed with the old setting. Unpacked with the new one below, the same bytes give
    // dates moved by the difference. Records without dates pack alike and are left alone.
    Settle();
    clockSetBy = setBy;
    TakeBackChanges();  // what was settled now has other dates
}

void* StandIn::Kept(const std::string& name, const Zelkor::Net::Serializer& serializer) {
    Use("/records/" + name);
    const auto found = kept.find(name);
    if (found != kept.end()) return found->second.value.get();
    KeptRecord record = Remember(name, serializer);
    // Packed anew rather than taken from the saved bytes, so that later comparisons are between
    // packings of the same serializer.
    record.before = PackKept(serializer, record.value.get());
    return kept.emplace(name, std::move(record)).first->second.value.get();
}

// The saved record goes before the sheet, and the sheet before a blank one as Create makes it.
StandIn::KeptRecord StandIn::Remember(const std::string& name, const Zelkor::Net::Serializer& serializer) {
    KeptRecord record{&serializer, serializer.Create()};
    if (const auto bytes = Saved().Find(name)) {
        record.isPlayers = true;
        try {
            UnpackKept(serializer, record.value.get(), *bytes);
            return record;
        } catch (const std::exception& error) {
            LogError(fmt::format("the record {} is damaged, so it begins anew: {}", name, error.what()));
            // The unreadable bytes stay in the file under another name, before the new record is
            // saved over the old one.
            Saved().Save({{name + ".damaged", *bytes}});
            record.value = serializer.Create();
            record.isSaved = false;
        }
    }
    if (const auto sheet = ReadSheet(Use("/records/" + name), DateTime::UtcNow())) {
        // Not through UnpackKept: the sheet's dates already are as the phone tells them.
        serializer.Unpack(record.value.get(), sheet->packed);
        if (sheet->hasDates) record.isSaved = false;  // else each start would put them off
    }
    return record;
}

SavedRecords& StandIn::Saved() {
    // Opened at first use and again after a reset. A constructor that throws leaves it empty, so
    // the next call tries again.
    if (!saved) saved.emplace();
    return *saved;
}

void StandIn::ClaimFolder() {
    try {
        Saved();
    } catch (const RecordFile::Failure& failure) {
        if (failure.fault == RecordFile::Fault::InUse)
            throw std::runtime_error("another game is playing with what is saved in " + Device::I().dataPath +
                                     ": --data DIR gives this one a folder of its own");
        // The player hears of all else as soon as he asks for something.
    }
}

void StandIn::LeaveFolder() { saved.reset(); }

// Makes the present state the one to go back to, without writing it. isSaved remembers that the
// file still lacks it, since comparing with before no longer tells.
void StandIn::Settle() {
    for (auto& [name, record] : kept) {
        Bytes now = PackKept(*record.serializer, record.value.get());
        if (now == record.before) continue;
        record.before = std::move(now);
        record.isSaved = false;
    }
    TellNews();
}

void StandIn::SaveKept() {
    SavedRecords::Records changed;
    for (const auto& [name, record] : kept) {
        Bytes now = PackKept(*record.serializer, record.value.get());
        // The second case is a record that was settled earlier or has just been made from a sheet
        // with dates.
        if (now != record.before || !record.isSaved) changed[name] = std::move(now);
    }
    if (changed.empty()) return;
    // The old state in before is replaced only after this succeeds. If it throws, TakeBackChanges
    // can still go back to it.
    Saved().Save(changed);
    for (auto& [name, now] : changed) {
        KeptRecord& record = kept.at(name);
        record.before = std::move(now);
        record.isSaved = record.isPlayers = true;
    }
}

// What is in memory is whole, whatever has become of the file. What was never in there still follows its own file.
void StandIn::SaveAllAnew() {
    saved.reset();
    for (auto& [name, record] : kept) record.isSaved = record.isSaved && !record.isPlayers;
}

void StandIn::TellNews() {
    // The list is emptied first, so news that comes up during the telling waits for the next time.
    for (const auto& tell : std::exchange(news, {})) tell();
}

void StandIn::TakeBackChanges() {
    // It tells of changes that are about to be undone.
    news.clear();
    for (auto& [name, record] : kept) {
        if (PackKept(*record.serializer, record.value.get()) == record.before) continue;
        const auto before = record.serializer->Create();
        UnpackKept(*record.serializer, before.get(), record.before);
        // Changes the record in place, since callers may hold references from Kept; replacing it
        // could leave them dangling.
        record.serializer->Update(record.value.get(), before.get());
    }
}

}
