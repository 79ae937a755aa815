#include "outgame/profile/medal/UIUserMedalDetailDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "engine/ui/Label.h"
#include "model/player/UserMedal.h"

namespace Orbwell {

// Medals of the global ranking look like the rank that won them, from 1 on.
constexpr std::string_view RANKS = "sabc";
constexpr const char* RANK_BACKGROUND = "outgame_medal_bg_rank_{}_grandprix";
constexpr const char* RANK_BADGE = "outgame_btn_rank_{}_grandprix";
constexpr const char* COMMON_BACKGROUND = "outgame_medal_bg_common";

void UIUserMedalDetailDialog::OpenDialog(const Net::UserMedal& medal, Action<> onClosed) {
    medalNameText->text = medal.Name;
    medalDescriptionText->text = medal.Description;
    eventRecordText->text = medal.EventRecord;

    const bool isRanked = medal.EventType == Net::GameEventType::FixedTermRanking;
    const bool hasRank = medal.Rank >= 1 && medal.Rank <= int(RANKS.size());
    const std::string_view rank = hasRank ? RANKS.substr(medal.Rank - 1, 1) : "";
    const auto load = [](LoadingImage& image, const std::string& path) { image.Load(path, {}, {}, false, true); };
    load(*medalImage, Net::UserMedal::GetMediumIconSpriteAssetName(medal.MedalId));
    load(*medalBackgroundImage, !isRanked || rank.empty() ? COMMON_BACKGROUND : fmt::format(RANK_BACKGROUND, rank));
    load(*eventRankImage, !isRanked || rank.empty() ? "" : fmt::format(RANK_BADGE, rank));
    ClosableDialog::OpenDialog(true, {}, std::move(onClosed));
}

}
