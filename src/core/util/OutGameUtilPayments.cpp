/*
 * Turns the store's JSON answers into the game's payment structures. Each function pairs field
 * names with small readers that write straight into the structure being filled, and ReadFields
 * runs the reader for each name it meets. A deposit answer is first stripped of its result line,
 * then parsed, and its menus go through the same reader as a single menu. Text that is no JSON, or
 * a value of the wrong kind, throws to the caller.
 */
#include <nlohmann/json.hpp>
#include "core/util/OutGameUtil.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"
#include "model/shop/PaymentsDeposit.h"

namespace Orbwell::OutGameUtil {

using Json = nlohmann::ordered_json;

// Fields of other names are none of our business.
using Readers = std::map<std::string, std::function<void(const Json&)>, std::less<>>;

// Goes by what the JSON holds, not by what the readers expect: a field that is absent or null
// keeps the value the structure was made with.
static void ReadFields(const Json& object, const Readers& readers) {
    for (const auto& [name, value] : object.items())
        if (const auto reader = readers.find(name); reader != readers.end() && !value.is_null()) reader->second(value);
}

// The reader keeps a reference, so the field must outlive it. Numbers pass through double, so 120
// and 120.0 both give 120, and 99.9 gives 99.
template<class T>
static std::function<void(const Json&)> To(T& field) {
    return [&field](const Json& value) {
        if constexpr (std::is_same_v<T, std::string>) field = value.get_ref<const std::string&>();
        else if (value.is_number()) field = T(std::int64_t(value.get<double>()));
        else throw std::invalid_argument("a number was expected, not " + value.dump());
    };
}

// The store's own result stands in a line of its own and is no JSON.
static std::string WithoutResult(const std::string& json) {
    // The lines are joined without their breaks, which JSON doesn't need between its tokens.
    std::string rest;
    std::istringstream lines(json);
    for (std::string line; std::getline(lines, line);)
        if (line.find("\"result\"") == line.npos) rest += line;
    const auto end = rest.find_last_not_of("} \r\t");  // a comma may have stood before it
    // JSON allows no comma before a closing brace. If the result came last, {"gold": 5,} is left,
    // and the search back over braces and blanks finds that comma.
    if (end != rest.npos && rest[end] == ',') rest[end] = ' ';
    return rest;
}

static Net::BillingMenu ReadBillingMenu(const Json& json) {
    Net::BillingMenu menu;
    ReadFields(json, {{"productId", To(menu.ProductId)},
                      {"goldCount", To(menu.GoldCount)},
                      {"freeGoldCount", To(menu.FreeGoldCount)},
                      {"price", To(menu.Price)}});
    return menu;
}

Shared<Net::PaymentsAndroidDepositResponse> DeserializePurchaseDepositResult(const std::string& json) {
    // Made before the readers, which write into it while the JSON is walked.
    auto result = std::make_shared<Net::PaymentsAndroidDepositResponse>();
    ReadFields(Json::parse(WithoutResult(json)), {{"gold", To(result->Gold)},
                                                  {"userPresentCount", To(result->UserPresentCount)},
                                                  {"code", To(result->Code)},
                                                  {"billingMenus", [&](const Json& menus) {
                                                       for (const Json& menu : menus)
                                                           result->BillingMenus.Add(ReadBillingMenu(menu));
                                                   }}});
    return result;
}

Net::BillingMenu SerializeBillingMenu(const std::string& json) { return ReadBillingMenu(Json::parse(json)); }

Net::PaymentPoint SerializePaymentPoint(const std::string& json) {
    Net::PaymentPoint point;
    // The date comes as seconds since 1970 in UTC and is kept in local time, so a plain number
    // reader won't do.
    const auto readDate = [&](const Json& seconds) {
        point.ExpireAt = DateTime::UNIX_EPOCH.AddSeconds(seconds.get<double>()).ToLocal();
    };
    ReadFields(Json::parse(json), {{"id", To(point.Id)},
                                   {"itemName", To(point.ItemName)},
                                   {"iconAssetName", To(point.IconAssetName)},
                                   {"buttonAssetName", To(point.ButtonAssetName)},
                                   {"newsUrl", To(point.NewsUrl)},
                                   {"expireAt", readDate}});
    return point;
}

}
