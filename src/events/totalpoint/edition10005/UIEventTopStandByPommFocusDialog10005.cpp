/*
 * Shows a list of characters with the bonuses that they bring. Show chooses the background, makes
 * one item for each character and then opens the dialog. Each item writes its bonuses through
 * BonusText, where an empty text means that the row has nothing to say and is hidden.
 */
#include "events/totalpoint/edition10005/UIEventTopStandByPommFocusDialog10005.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/StageData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/map/StandbyBonus.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* HighlightFormat = "<size={0}><color={1}>{2}</color></size>";

// ---- One of them

void UIEventTopStandByPommFocusDialogItem10005::SetUp(const Net::StandbyChara& chara) {
    charaIcon->Show(chara.CharaId);
    SetActiveCheck(holdMark, Data().UserChara.ContainsKey(chara.CharaId));
    const auto& bonuses = chara.StandyBonusParams;
    for (std::size_t i = 0; i < bonusDescription.size(); ++i) {
        const std::string text = i < bonuses.size() ? BonusText(bonuses[i]) : "";
        bonusDescription[i]->text = text;
        // The label's parent is switched, so the whole row goes. With three labels and two bonuses
        // the third row is hidden, and bonuses beyond the last label aren't shown.
        SetActiveCheck(bonusDescription[i]->Object().Parent(), !text.empty());
    }
}

// Of two values the first is the condition, and the second what it brings.
std::string UIEventTopStandByPommFocusDialogItem10005::BonusText(const Net::StandbyBonusParam& bonus) const {
    const auto master = Data().StandbyBonus.Get(bonus.Id);
    // An unknown id or a bonus without values gives an empty text, which makes SetUp hide the row.
    if (!master || bonus.Params.empty()) return "";
    const auto highlighted = [&](const std::string& value) {
        return Format(HighlightFormat, bonusDescriptionHightLightFontSize, bonusDescriptionHightLightColor, value);
    };
    if (bonus.Params.size() == 2) return Format(master->BonusTextFormat, bonus.Params[0], highlighted(bonus.Params[1]));
    // Reached with one value or with more than two; just the first is used then.
    return Format(master->BonusTextFormat, highlighted(bonus.Params[0]));
}

// ---- All of them

Ask<> UIEventTopStandByPommFocusDialog10005::Show(const Net::List<Net::StandbyChara>& charas, bool isSpecialMission) {
    bgImage->sprite = isSpecialMission ? specialBgSprite : normalBgSprite;
    for (const Net::StandbyChara& chara : charas) itemResource.Instantiate(*itemRoot).SetUp(chara);
    return Ask<>([this](Reply<std::monostate> closed) { OpenDialog(true, {}, closed); });
}

}
