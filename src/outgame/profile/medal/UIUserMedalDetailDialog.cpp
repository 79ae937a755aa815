/*
 * Fills the view of a single medal and then opens it. Texts are set directly, while the three
 * images are loaded by names built from the medal's id, event type and rank.
 */
#include "outgame/profile/medal/UIUserMedalDetailDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "engine/ui/Label.h"
#include "model/player/UserMedal.h"

namespace Orbwell {

// Medals of the global ranking look like the rank that won them, from 1 on. Without one, they are only themselves.
constexpr std::string_view RANKS = "sabc";
constexpr const char* RANK_BACKGROUND = "outgame_medal_bg_rank_{}_grandprix";
constexpr const char* RANK_BADGE = "outgame_btn_rank_{}_grandprix";
constexpr const char* COMMON_BACKGROUND = "outgame_medal_bg_common";

void UIUserMedalDetailDialog::OpenDialog(const Net::UserMedal& medal, Action<> onClosed) {
    medalNameText->text = medal.Name;
    medalDescriptionText->text = medal.Description;
    eventRecordText->text = medal.EventRecord;

    const bool isRanked = medal.EventType == Net::GameEventType::FixedTermRanking;
    // Ranks 1 to 4 pick s, a, b and c; 0 or 5 count as no rank and must not reach the index below.
    const bool hasRank = isRanked && medal.Rank >= 1 && medal.Rank <= int(RANKS.size());
    const auto ofRank = [&](const char* format) {
        return hasRank ? fmt::format(fmt::runtime(format), RANKS[std::size_t(medal.Rank) - 1]) : "";
    };
    const auto load = [](LoadingImage& image, const std::string& path) { image.Load(path, {}, {}, false, true); };
    load(*medalImage, Net::UserMedal::GetMediumIconSpriteAssetName(medal.MedalId));
    // A ranking medal without a usable rank gets no background name, not the common one.
    load(*medalBackgroundImage, isRanked ? ofRank(RANK_BACKGROUND) : COMMON_BACKGROUND);
    load(*eventRankImage, ofRank(RANK_BADGE));
    // The base must be named, because this class's own OpenDialog hides it.
    ClosableDialog::OpenDialog(true, {}, std::move(onClosed));
}

}
