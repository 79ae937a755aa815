/*
 * Decodes a MessagePack answer into a JSON tree, changes it in place and encodes it again.
 * Enriched lets in only successful answers of that type, and Enrich walks the tree from its root.
 * A value is handled by the key it stands under, and the items of an array take over the array's
 * key. In a record the numbers change before its fields are visited; in a list the items change
 * before the list is repeated.
 */
#include "journeys/RichServer.h"
#include <nlohmann/json.hpp>
#include "engine/base/Utf8.h"
#include "model/player/Item.h"

using namespace Engine;
using Orbwell::Net::ItemType;
using Json = nlohmann::json;

namespace {

using Text = std::string_view;

// ---- Texts that players read. Names of assets, keys and addresses have no Chinese in them.

constexpr int LENGTH = 20;
// Matched by the end of the key, and the first match wins: "ame" takes in both "name" and
// "userName".
constexpr std::pair<Text, int> OTHER_LENGTHS[] = {{"ame", 10}, {"introduction", 30}, {"comment", 30}};
constexpr Text SIGNS[] = {"expireText", "iconText", "unit", "unitText"};  // short by their nature

// ---- Numbers

constexpr int NUMBER = 12'345'678;
constexpr Text OF_PLACES[] = {"score", "highScore"};  // in rankings
constexpr int PRIZE = 123'456;                        // what a place in a ranking brings
constexpr Text OF_PURSES[] = {"coin", "gold"};
constexpr Text PRICES[] = {"conditionItems", "srcItems"};

// ---- Lists. Besides these, whatever brings several things brings more of them

constexpr std::size_t TIMES = 3;
constexpr Text LISTS[] = {"availableCameraFrames", "eventCharaIds",  "friendRankingUsers", "friends",
                          "friendsInGuide",        "orderedFriends", "rankUsers",          "rankingUsers"};

bool Has(std::span<const Text> keys, Text key) { return std::ranges::find(keys, key) != keys.end(); }

void Lengthen(Json& value, Text key) {
    const std::string text = value;
    if (key == "score") return void(value = "12,345,678分");
    const bool isRead = std::ranges::any_of(text, [](char c) { return (c & 0x80) != 0; });
    // A byte with the high bit set means text beyond ASCII, so plain ASCII stays as it is. So does
    // text with { or <, where a cut could split a placeholder or a tag.
    if (!isRead || text.find_first_of("{<") != text.npos || Has(SIGNS, key)) return;
    const auto other = std::ranges::find_if(OTHER_LENGTHS, [&](const auto& one) { return key.ends_with(one.first); });
    const int length = other == std::end(OTHER_LENGTHS) ? LENGTH : other->second;
    std::string longer = text;
    while (Utf8::Length(longer) < length) longer += text;
    // 8 characters under an ordinary key grow to 16, then 24, and are cut to 20. A text that has
    // its length already is left whole, even if it is longer.
    if (longer != text) value = Utf8::Cut(longer, length);
}

void Enlarge(Json& record, Text key) {
    const auto enlarge = [&](Text number, int to = NUMBER) {
        // Zero, negative and missing numbers stay as they are, so nobody gets what he didn't have.
        if (const auto found = record.find(number); found != record.end() && found->is_number() && *found > 0)
            *found = to;
    };
    if (record.contains("rank") || record.contains("number"))
        for (const Text score : OF_PLACES) enlarge(score);
    if (record.contains("ticketRemaining"))
        for (const Text purse : OF_PURSES) enlarge(purse);
    const int type = record.contains("attribute") ? record.value("type", 0) : 0;
    if ((type == int(ItemType::Coin) || type == int(ItemType::Gold)) && !Has(PRICES, key))
        enlarge("amount", key == "reward" ? PRIZE : NUMBER);
}

// But for coupons, each of which opens a window of its own.
bool IsReward(const Json& item) {
    return item.contains("attribute") && item.contains("amount") && item.value("type", 0) != int(ItemType::GachaCoupon);
}

void Repeat(Json& list) {
    const std::size_t count = list.size();
    for (std::size_t i = count; i < count * TIMES; ++i) {
        // The source lies count places back, so the later round copies copies and adds another
        // 1000: ids 5 and 6 are followed by 1005, 1006, 2005 and 2006.
        Json another = list[i - count];
        if (another.contains("id")) another["id"] = another["id"].get<int>() + 1000;
        list.push_back(another);
    }
}

void Enrich(Json& json, Text key = {}) {
    if (json.is_string()) return Lengthen(json, key);
    if (json.is_object()) {
        Enlarge(json, key);
        for (auto& [name, value] : json.items()) Enrich(value, name);
    }
    if (!json.is_array() || json.empty()) return;
    for (Json& item : json) Enrich(item, key);
    if (Has(LISTS, key) || (IsReward(json[0]) && !Has(PRICES, key))) Repeat(json);
}

}

HttpAnswer Enriched(HttpAnswer answer) {
    if (!answer.IsSuccess() || answer.body.empty() || answer.Header("content-type") != "application/msgpack")
        return answer;
    Json said = Json::from_msgpack(answer.body);
    Enrich(said);
    answer.body = Json::to_msgpack(said);
    return answer;
}
