/*
 * Builds one text for each building correction and lays the texts out as centred rows in a window
 * that grows with their number. OnOpen gathers the texts and SetRows reuses the rows of earlier
 * calls, making new ones only when there are too few.
 */
#include "outgame/building/UIBuildingCorrection.h"
#include "data/GlobalDataManager.h"
#include "data/cache/BuildingCorrectionData.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr float WindowMinSize = 150;  // with one row
constexpr float NoneWindowSize = 210;
constexpr float ListSpaceY = 70;
constexpr int MinFontSize = 10;
constexpr int MaxFontSize = 22;
constexpr float MaxWidth = 440;

void UIBuildingCorrectionListItem::SetDescription(const std::string& text) {
    description->text = text;
    // Starting from the largest size lets a reused row grow back after a long text. At MinFontSize
    // the shrinking ends, even if the text is still wider than MaxWidth.
    description->fontSize = MaxFontSize;
    while (description->fontSize > MinFontSize && description->PreferredWidth() > MaxWidth) --description->fontSize;
}

void UIBuildingCorrection::OnOpen() {
    const BuildingCorrectionData& data = Data<BuildingCorrectionData>();
    std::vector<std::string> texts;
    for (const Net::BuildingCorrectionInfo& info : data.GetCorrections()) {
        const std::string prefix = info.PrefixDescription.empty() ? "" : info.PrefixDescription + "\n";
        // An unknown type still gets a row, with nothing but its prefix.
        const auto kind = data.Get(info.Type);
        texts.push_back(prefix + (kind ? BuildingCorrectionData::GetCorrectionText(*kind, info, true) : ""));
    }
    SetRows(texts);
}

void UIBuildingCorrection::SetRows(const std::vector<std::string>& texts) {
    const std::size_t count = texts.size();
    listItemRoot->Object().SetActive(count > 0);
    noneTextRootObj->SetActive(count == 0);
    // Three rows give 2 * 70 + 150 = 290.
    const float height = count == 0 ? NoneWindowSize : float(count - 1) * ListSpaceY + WindowMinSize;
    correctionRoot->SetSize({correctionRoot->Size().x, height});

    while (list.size() < count) list.push_back(listItemTemplate.Instantiate(listItemRoot->Object()));
    // Runs over all rows ever made, not just count, so that those left from a longer list are
    // switched off.
    for (std::size_t i = 0; i < list.size(); ++i) {
        list[i]->Object().SetActive(i < count);
        if (i >= count) continue;
        list[i]->SetDescription(texts[i]);
        RectTransform& row = list[i]->Rectangle();
        // Centres the rows around zero with the first on top: three rows lie at 70, 0 and -70, two
        // at 35 and -35.
        row.SetAnchoredPosition({row.AnchoredPosition().x, (float(count - 1) / 2 - float(i)) * ListSpaceY});
    }
}

void UIBuildingCorrection::CloseAction(Action<> onComplete) {
    DialogBase::CloseAction(std::move(onComplete));
    PlayCloseSE();
}

}
