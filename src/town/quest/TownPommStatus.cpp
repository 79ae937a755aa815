/*
 * Fills the panel with a pomm's name, level, progress and words. Set does this from a whole record
 * by way of the single setters, which can also be called alone where there is just a name, as for
 * a friend's pomm.
 */
#include "town/quest/TownPommStatus.h"
#include "core/Constant.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "model/player/UserChara.h"
#include "model/town/BuildingLevel.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr const char* ColorCloseTag = "</color>";
constexpr std::size_t MOST_CATEGORIES = 3;

void TownPommStatus::Show(TownPomm& newPomm) { FollowPomm(newPomm, offset); }

void TownPommStatus::ShowInPlace(TownPomm& newPomm) {
    // Read before Show, which ties the panel to the pomm, and restored once it has stopped
    // following him.
    const Vec2 place = Rectangle().AnchoredPosition();
    Show(newPomm);
    StopFollowing();
    Rectangle().SetAnchoredPosition(place);
}

// The scale stops at the constant's x instead of reaching zero, even when a size of 0 is asked
// for.
void TownPommStatus::SetGrowth(float size) { panel->scale = Vec3(std::max(size, Constant::VECTOR3_SMALL_UI.x)); }

void TownPommStatus::Set(const Net::UserChara& chara) {
    const auto known = chara.SelfChara();
    SetName(known ? Utility::ReplaceNewLineTag(known->DisplayName) : "", known && known->IsSRarity());
    SetLevel(chara.Level, chara.IsLevelMax());
    SetExpGauge(chara.ExpProgressRate());
}

void TownPommStatus::SetName(const std::string& name, bool isRare) {
    pommName->text = name;
    rarity->SetActive(isRare);
}

void TownPommStatus::SetLevel(int level, bool isLevelMax) {
    levelText->text = Format("Lv{0}", level);
    gaugeMax->SetActive(isLevelMax);
}

void TownPommStatus::SetExpGauge(float progress) { expGauge->SetFillAmount(progress); }
Vec3 TownPommStatus::ExpGaugePlace() const { return expGauge->Object().Transform().WorldPosition(); }
void TownPommStatus::SetHint(const std::string& text) { hint->text = text; }

// An unknown category, or one without a colour, gives white.
static std::string ColorTag(int category) {
    const auto known = Data().BuildingItemCategory.Get(category);
    return fmt::format("<color=#{}>", known && !known->HexRgb.empty() ? known->HexRgb : "ffffff");
}

void TownPommStatus::SetDescription(const std::string& text, const std::vector<int>& categories) {
    description->text = text;
    if (categories.empty() || categories.size() > MOST_CATEGORIES) return;
    // The closing tag goes in first and so becomes {0}; the categories follow in order. With {7,
    // 9}, {1} takes the colour of 7 and {2} that of 9. Without categories, or with more than
    // three, the text stays unformatted.
    std::vector<FormatValue> tags{ColorCloseTag};
    for (const int category : categories) tags.emplace_back(ColorTag(category));
    description->text = Format(text, std::span<const FormatValue>(tags));
}

}
