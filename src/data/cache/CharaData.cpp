/*
 * Finds characters in the cache and fetches missing ones from the server. GetOrRequest answers
 * from the cache or hands over to RequestCharaData, which saves the server's answer and then reads
 * the cache again for the caller. The lists are filters over what is cached at the moment, so they
 * don't ask the server for anything.
 */
#include "data/cache/CharaData.h"
#include "data/GlobalDataManager.h"
#include "model/chara/CharaChange.h"
#include "net/NetworkManager.h"

namespace Orbwell {

using Net::Chara;

// The first id that counts as extra: 8999 stays in the lists without extra pomms, 9000 is left
// out.
constexpr int FIRST_EXTRA_POMM = 9000;

void CharaData::GetOrRequest(int charaId, OnLoaded onLoaded) {
    if (const auto chara = Get(charaId)) onLoaded(chara);
    else RequestCharaData(charaId, std::move(onLoaded));
}

void CharaData::RequestCharaData(int charaId, OnLoaded onLoaded) {
    Net::CharaGetsApi api;
    api.Param.CharaIds = {charaId};
    api.onSuccess.Add([](Net::CharaGetsResponse& response) {
        Data<CharaAppearanceData>().Save(response.CharaAppearances);
        Data<CharaData>().Save(response.Charas);
    });
    // Reads the cache and not the response, so this one handler serves success and failure. After
    // a failure the caller gets the character that was cached before, or null. Id and callback are
    // captured by value, since the handler may outlive this call.
    api.onEnd.Add([charaId, onLoaded](Outcome) { onLoaded(Data<CharaData>().Get(charaId)); });
    Net::NetworkManager::I()->Request(api);
}

// Collects the ids of the characters that meet the condition, in the order of the cache.
template<class Condition>
static std::vector<int> IdsOf(const CharaData& charas, Condition condition) {
    std::vector<int> ids;
    for (const Chara& chara : charas)
        if (condition(chara)) ids.push_back(chara.Id);
    return ids;
}

std::vector<int> CharaData::GetAllCharaIds() const {
    return IdsOf(*this, [](const Chara&) { return true; });
}

std::vector<int> CharaData::GetAllRegularCharaIds() const {
    return IdsOf(*this, [](const Chara& chara) { return chara.RegularFlag; });
}

std::vector<int> CharaData::GetAllSCharaIds() const {
    return IdsOf(*this, [](const Chara& chara) { return chara.IsSRarity(); });
}

std::vector<int> CharaData::GetAllSRegularCharaIds() const {
    return IdsOf(*this, [](const Chara& chara) { return chara.IsSRarity() && chara.RegularFlag; });
}

CharaData::List CharaData::GetAllWithoutExtraPomm() const {
    return GetAll([](const Chara& chara) { return chara.Id < FIRST_EXTRA_POMM; });
}

CharaData::List CharaData::GetListByAppearance(int appearanceId) const {
    return GetAll([&](const Chara& chara) { return chara.AppearanceId == appearanceId; });
}

CharaData::List CharaData::GetListByAppearanceWithoutExtraPomm(int appearanceId) const {
    return GetAll(
        [&](const Chara& chara) { return chara.AppearanceId == appearanceId && chara.Id < FIRST_EXTRA_POMM; });
}

}
