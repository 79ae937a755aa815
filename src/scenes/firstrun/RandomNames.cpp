/*
 * Sorts the rows of a comma-separated table into beginnings and ends, then makes a name from one
 * random pick of each. Draw needs both lists filled, so CanDraw comes first.
 */
#include "scenes/firstrun/RandomNames.h"
#include "assets/AssetBundleLoader.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/content/Bundle.h"

namespace Orbwell {

constexpr const char* TABLE_BUNDLE = "randomname_csv.ab";

void RandomNames::Add(std::string_view table) {
    for (const std::string& row : Split(table, '\n')) {
        const auto fields = Split(row, ',');
        // The row "A,B" adds A to the beginnings and B to the ends, while "C" adds C to the ends.
        // Fields after the second are ignored.
        if (fields.size() > 1) firstNameList.push_back(fields[0]);
        lastNameList.push_back(fields[fields.size() > 1 ? 1 : 0]);
    }
}

Routine RandomNames::Load(Shared<RandomNames> names) {
    const auto table = co_await AssetBundleLoader::I()->LoadSync<TextAsset>(TABLE_BUNDLE);
    if (table.value) names->Add(table.value->text);
}

std::string RandomNames::Draw() const {
    const auto anyOf = [](const std::vector<std::string>& list) {
        return list[GameRandom().Range(0, int(list.size()))];
    };
    // A statement of its own, since the operands of + may be evaluated in either order.
    const std::string first = anyOf(firstNameList);
    return first + anyOf(lastNameList);
}

}
