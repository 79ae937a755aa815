/*
 * Works out what the game's data on a character leaves open: its series, its skill's level and the
 * names of its bundles. Series come from the cached CharaAppearanceData by AppearanceId, levels
 * from the list RequiredExps, and names from AssetSuffix with a mark for quality and face. The
 * names must match the bundles letter by letter, as they are put together here and not sent.
 */
#include "model/chara/Chara.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Log.h"

namespace Orbwell::Net {

SERIALIZER(Chara, Id, Name, DisplayName, AppearanceId, Order, ThemeId, ThemeOrder, ReleaseOrder, Rarity,
           NoPossessionScore, BaseScore, LevelScore, MaxLevelScore, StackScore, RequiredExps, ColorType1, ColorType2,
           AssetSuffix, SpriteLayout, AnimatorPrefix, FacialTypeFlag, StackPlusDiscountEndAt, GoldForStackPlus,
           RegularFlag, CharaSkill)
SERIALIZER(CharaAppearance, Id, Title, Order)

bool Chara::IsDiscountingStackPlus() const { return StackPlusDiscountEndAt >= GlobalDataManager::I()->Now(); }

// ---- The series

static Shared<CharaAppearance> SeriesOf(const Chara& chara) {
    // May be null, so both callers test it before they read the series.
    return Data<CharaAppearanceData>().Get(chara.AppearanceId);
}

std::string Chara::AppearanceTitle() const {
    const auto series = SeriesOf(*this);
    return series ? series->Title : "";
}

int Chara::AppearanceOrder() const {
    const auto series = SeriesOf(*this);
    return series ? series->Order : 0;
}

// ---- The skill's level

int Chara::GetLevel(float exp) const {
    // Goes down from the highest level to the first whose threshold is reached, so RequiredExps
    // must rise. With {0, 100, 300} and exp 150, level 3 needs 300 and falls away, level 2 needs
    // 100 and stays. An empty list, or exp below the first entry, gives 0.
    int level = GetMaxLevel();
    while (level > 0 && float(RequiredExps[std::size_t(level) - 1]) > exp) --level;
    return level;
}

float Chara::GetNextLevelExp(int level) const {
    // Entry n is the threshold of level n + 1, so the level itself is the index of the next one.
    // With {0, 100, 300}, level 2 gives 300 and level 3 gives 0. A level below 0 is taken as 0.
    const int next = std::max(level, 0);
    return next < GetMaxLevel() ? float(RequiredExps[std::size_t(next)]) : 0;
}

// ---- Names of bundles

std::string Chara::GetSpriteAssetName(std::string_view assetSuffix, CharaSpriteFaceType faceType,
                                      SpriteQuality quality) {
    static const std::map<CharaSpriteFaceType, std::string_view> FACES = {{CharaSpriteFaceType::Normal, ""},
                                                                          {CharaSpriteFaceType::Sleep, "_sleep"},
                                                                          {CharaSpriteFaceType::Unique, "_unique"},
                                                                          {CharaSpriteFaceType::Glad, "_glad"}};
    const auto face = FACES.find(faceType);
    // An unknown face is only logged; the name then comes out as that of the normal face.
    if (face == FACES.end()) Engine::LogError(fmt::format("unknown CharaSpriteFaceType: {}", int(faceType)));
    // Only the middle quality is marked here, while model names mark both: suffix "12" asleep
    // gives "chara_sprite_12_sleep" or "chara_sprite_mid_12_sleep".
    return fmt::format("chara_sprite_{}{}{}", quality == SpriteQuality::Middle ? "mid_" : "", assetSuffix,
                       face == FACES.end() ? "" : face->second);
}

std::string Chara::GetModelAssetName(std::string_view assetSuffix, ModelQuality quality) {
    return fmt::format("chara_{}_{}", quality == ModelQuality::Low ? "low" : "mid", assetSuffix);
}

std::string Chara::GetSkillAssetName(std::string_view assetSuffix) { return fmt::format("skill_{}", assetSuffix); }

// A fixed list of ids; CharaLowSpriteArr then leaves out the sleeping and the glad picture, so
// their bundles aren't asked for.
bool Chara::notHasEmoji() const {
    constexpr int IDS[] = {124, 126, 127, 129, 346, 366, 380, 398};
    return std::ranges::find(IDS, Id) != std::end(IDS);
}

std::vector<std::string> Chara::CharaLowSpriteArr() const {
    if (notHasEmoji()) return {SpriteLowAssetName()};
    return {SpriteLowAssetName(), SpriteLowSleepAssetName(), SpriteLowGladAssetName()};
}

}
