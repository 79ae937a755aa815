/*
 * Fills the dialog that lists party members with their scores. SetMembers gives the rows their
 * members and must come before UpdateProgress, which finds a row by its user id; progress of a
 * user without a row is skipped.
 */
#include "ingame/hud/party/PartyMemberProgress.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "ingame/hud/Pictures.h"
#include "ingame/hud/party/CountingLabel.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/User.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "platform/kolo/DisplayName.h"

namespace Orbwell {

constexpr int SelfNameFontSize = 30;
constexpr int OtherNameFontSize = 26;

void UIPartyGameProgressItem::Init(const Net::PartyEventUser& member, const std::string& unitText) {
    userId = member.UserId;
    const bool isSelf = userId == GlobalDataManager::I()->User().Id;
    // The player's own row has a fixed message as its name. Other names arrive through a routine
    // that calls ShowName, so the label may keep its former text until then.
    if (isSelf) ShowName(MessageManager::I()->GetSubMessage("70000_PARTY_SELF_NAME"));
    else StartRoutine(TellDisplayName(member.KoloId, member.Name, {this, &UIPartyGameProgressItem::ShowName}));
    userName->fontSize = userName->largestSize = isSelf ? SelfNameFontSize : OtherNameFontSize;
    score->unitText = unitText;
    score->Show(0);
    StartRoutine(ShowFace(pomm, member.CharaId));
    for (const auto& mark : {statusWaiting, statusPlaying, sweat}) mark->SetActive(false);
}

void UIPartyGameProgressItem::ShowName(std::string name) { userName->text = std::move(name); }

void UIPartyGameProgressItem::UpdateStatus(const Net::InGameMissionProgress& progress, bool isPlayAnimation) {
    // The player's own row counts as waiting even while IsFinish is unset, because this dialog
    // shows once that player's time is over.
    const bool isWaiting = progress.IsFinish || progress.IsMyProgress();
    statusWaiting->SetActive(isWaiting);
    statusPlaying->SetActive(!isWaiting);
    sweat->SetActive(!isWaiting);
    if (isPlayAnimation) score->CountTo(progress.MissionValue);
    else score->Show(progress.MissionValue);
}

void PartyMemberProgress::SetMembers(const Net::List<Net::PartyEventUser>& members, const std::string& unitText) {
    // Rows beyond the members are hidden: with 2 members and 4 rows, the last two. Members beyond
    // the rows get none.
    for (std::size_t i = 0; i < progressItems.size(); ++i) {
        progressItems[i]->Object().SetActive(i < members.size());
        if (i < members.size()) progressItems[i]->Init(members[i], unitText);
    }
}

void PartyMemberProgress::UpdateProgress(const Net::List<Net::InGameMissionProgress>& progresses, bool isPlayAnim) {
    for (const Net::InGameMissionProgress& progress : progresses)
        for (const auto& row : progressItems)
            if (row->UserId() == progress.UserId) row->UpdateStatus(progress, isPlayAnim);
}

}
