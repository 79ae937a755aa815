/*
 * Merges changes of a record's JSON file into the copy that a player has already changed. It
 * compares the file's text as last followed, its text now, and the player's record, while a record
 * freshly read from the file supplies the values to copy. OfferChange loads both texts; ApplyTo
 * walks through all of them together and then marks the new text as followed.
 */
#include "standin/world/Offers.h"
#include <fstream>
#include <nlohmann/json.hpp>
#include "standin/world/Player.h"

namespace Orbwell {

using Json = nlohmann::json;

void RequireUseFor(const Net::List<Net::Item>& goods) {
    for (const Net::Item& item : goods)
        if (!ThePlayer().HasUseFor(item))
            throw StandIn::Refusal{.message = fmt::format("你的{}已经不能再提升了，\n换点别的吧", item.Name)};
}

// ---- Following the file

constexpr const char* IDS[] = {"id", "productId", "packId", "gachaRefId"};

// The file's text, as it was then.
struct SeenOffer : Net::Model<SeenOffer> {
    std::string Text;
};
SERIALIZER(SeenOffer, Text)

OfferChange::OfferChange(const std::string& name) : seen(StandIn::I().Kept<SeenOffer>(name + "_seen").Text) {
    // An unreadable file leaves this text empty, and then no change is reported. The first time,
    // the present text counts as already followed.
    std::ifstream file(StandIn::I().folder + "/records/" + name + ".json");
    now.assign(std::istreambuf_iterator<char>(file), {});
    if (seen.empty()) seen = now;
}

// ---- What is the same in two lists: what has the same id, or else the same place

static const char* IdOf(const Json& list) {
    for (const char* id : IDS)
        if (!list.empty() && list[0].is_object() && list[0].contains(id)) return id;
    return nullptr;
}

static Json* FindSame(Json& list, const Json& item, std::size_t place, const char* id) {
    if (!id) return place < list.size() ? &list[place] : nullptr;
    const auto found =
        std::ranges::find_if(list, [&](const Json& each) { return each.value(id, Json()) == item.value(id, Json()); });
    return found == list.end() ? nullptr : &*found;
}

// ---- The record has its numbers in fewer digits, and dates in place of "now+5d"

static bool IsAsBefore(const Json& kept, const Json& was) {
    // A float kept as 0.1 differs from the double 0.1 in the text, so both are narrowed before
    // they are compared.
    if (kept.is_number() && was.is_number()) return kept.get<float>() == was.get<float>();
    return kept == was || (was.is_string() && was.get_ref<const std::string&>().starts_with("now"));
}

static void Follow(Json& kept, Json& was, const Json& now, const Json& fresh);

static void FollowList(Json& kept, Json& was, Json now, const Json& fresh) {
    // With ids 1 and 2 before, 1, 2 and 3 now, and only 1 kept, 1 follows its changes, 2 stays
    // away and 3 is added. The fresh list has to match the present one place by place.
    const char* const id = IdOf(now.empty() ? was : now);
    Json list = Json::array();
    for (std::size_t i = 0; i < now.size(); ++i) {
        Json* const before = FindSame(was, now[i], i, id);
        Json* const own = FindSame(kept, now[i], i, id);
        if (own && before) Follow(*own, *before, now[i], fresh[i]);
        if (own) list.push_back(*own);
        else if (!before) list.push_back(fresh[i]);  // else he has used it up
    }
    // Entries that neither text knows stay, at the end; those that only the old text had are
    // dropped.
    for (std::size_t i = 0; i < kept.size(); ++i)
        if (!FindSame(was, kept[i], i, id) && !FindSame(now, kept[i], i, id)) list.push_back(kept[i]);
    kept = list;
}

static void Follow(Json& kept, Json& was, const Json& now, const Json& fresh) {
    if (was == now) return;
    if (kept.is_array() && was.is_array() && now.is_array()) return FollowList(kept, was, now, fresh);
    if (!kept.is_object() || !was.is_object() || !now.is_object()) {
        // A price of 100 that became 80 is taken over where the record still has 100, but not
        // where it has 70.
        if (IsAsBefore(kept, was)) kept = fresh;
        return;
    }
    for (const auto& [key, value] : now.items()) {
        if (!fresh.contains(key)) continue;
        if (!was.contains(key)) kept[key] = fresh[key];
        else if (kept.contains(key)) Follow(kept[key], was[key], value, fresh[key]);
    }
    for (const auto& [key, value] : was.items())
        if (!now.contains(key)) kept.erase(key);
}

std::vector<std::uint8_t> OfferChange::ApplyTo(std::span<const std::uint8_t> record,
                                               std::span<const std::uint8_t> fresh) {
    const auto read = [](const std::string& text) { return Json::parse(text, nullptr, true, true); };
    Json kept = Json::from_msgpack(record), was = read(seen);
    Follow(kept, was, read(now), Json::from_msgpack(fresh));
    // Comes after the parsing, so that broken text throws first and the change is tried again next
    // time.
    seen = now;
    return Json::to_msgpack(kept);
}

}
