/*
 * Fills a profile sheet from one server profile. Show writes the plain values at once and starts
 * two routines, for the partner's rarity and the castle title's icon, which finish later. Their
 * handles are kept in the sheet, so that a further Show can take the place of loads still under
 * way. SetName and SetIntroduction also serve alone, when the player has changed his own texts.
 */
#include "outgame/profile/ProfileSheet.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/account/UserProfile.h"
#include "model/ranking/ScoreAttack.h"
#include "ui/widget/CastleTitleIconWidget.h"

namespace Orbwell {

constexpr float NameTextRightOffSet = 29;
constexpr const char* LevelColorFormartText = "<color=#FFE080>Lv</color> {0}";

void ProfileSheet::Show(int userId, const Net::UserProfile& profile, bool hasPencil) {
    SetName(profile.Name);
    nameBG->SetActive(!profile.IsBestFriend);
    nameBGBest->SetActive(profile.IsBestFriend);
    MakeRoomForPencil(hasPencil);
    SetIntroduction(profile.Introduction);
    userIDTxt->text = fmt::format("{} {}", TextOf(Message::USERID_TXT), userId);

    RestartRoutine(rarityLoad, SetRarity(profile.CharaId));
    pommLevelText->text = Format(LevelColorFormartText, profile.CharaLevel);
    clearStarCountText->text = std::to_string(profile.ClearStarCount);
    medalNum->text = std::to_string(profile.HasMedalCount);
    collectionNum->text = std::to_string(profile.HasCharaCount);
    playNum->text = std::to_string(profile.PlayStageCount);
    SetCastleInfo(profile.ScoreAttackProfile);
}

// Both labels get the name, so no caller has to know which of the two backgrounds is on view.
void ProfileSheet::SetName(const std::string& name) { nameText->text = nameTextBest->text = name; }

void ProfileSheet::SetIntroduction(const std::string& text) { introductionText->text = GreetingOf(text); }

// Only an empty greeting is replaced; one of mere spaces is shown as it is.
std::string ProfileSheet::GreetingOf(const std::string& introduction) {
    return introduction.empty() ? std::string(Constant::INTRODUCTION_DEFAULT_TEXT) : introduction;
}

// The width comes from nameTextBest, which is not altered here, so repeated calls don't shrink the
// name further. At a width of 300, a pencil leaves 271 and moves the label to x = -14.5; without
// one it returns to 300 and 0.
void ProfileSheet::MakeRoomForPencil(bool hasPencil) {
    const float room = hasPencil ? NameTextRightOffSet : 0;
    RectTransform& name = nameText->Rectangle();
    name.SetSize({nameTextBest->Rectangle().Size().x - room, name.Size().y});
    name.SetAnchoredPosition({-room / 2, name.AnchoredPosition().y});
}

Routine ProfileSheet::SetRarity(int charaId) {
    // Hidden before the wait, or the former partner's mark would stay on view while the data is
    // fetched. It also stays hidden when no data comes.
    pommRarityImage->SetActive(false);
    const auto chara = co_await Data<CharaData>().GetOrRequest(charaId);
    pommRarityImage->SetActive(chara.value && chara.value->IsSRarity());
}

void ProfileSheet::SetCastleInfo(Shared<Net::ScoreAttackProfile> castle) {
    // No castle profile counts as a score of 0, and so does a negative one.
    castleScoreText->text = Utility::FormatNumber(castle ? std::max(castle->HighScore, 0) : 0);
    RestartRoutine(titleLoad, castleTitleIcon->SetupAsync(castle ? castle->ScoreAttackTitle : nullptr));
}

}
