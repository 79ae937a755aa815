/*
 * Fills one dialog with a title, a text and a picture, and waits until the player has closed it.
 * TellCount and TellMission make the texts, and both end in Tell, which opens the dialog. The flag
 * tellsCount is set for the length of a count: it chooses the picture and changes how a click
 * closes the dialog.
 */
#include "events/bingo/show/UIBingoEventNotice.h"
#include "core/text/MessageManager.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "events/bingo/card/UIBingoEventMission.h"
#include "ingame/hud/Pictures.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/social/Friend.h"

namespace Orbwell {

template<class... Values>
static std::string BingoText(std::string_view key, const Values&... values) {
    // The key is only the end of the real one: MISSION_DESCRIPTION looks up
    // 50000_BINGO_MISSION_DESCRIPTION.
    return MessageManager::I()->GetSubMessage(fmt::format("50000_BINGO_{}", key), values...);
}

Routine UIBingoEventNotice::TellCount(int achievedCount) {
    // It must be set before Tell, which reads it for the pictures, and stay set until the dialog
    // is closed, since OnClickClose reads it too.
    tellsCount = true;
    co_await Tell("任务完成！", BingoText("ACHIVED_COUNT_FORMAT", achievedCount), nullptr);
    tellsCount = false;
}

// From the count the show goes on, as after any key that leads there.
void UIBingoEventNotice::OnClickClose() {
    if (!tellsCount) ClosableDialog::OnClickClose();
    else if (TakeTap()) CloseSilently();
}

Routine UIBingoEventNotice::TellMission(Shared<Net::BingoEventAchievedMission> achieved) {
    using enum Net::BingoEventMissionAchievedType;
    // The reference outlives the waits below because the routine holds its own share of the
    // achieved mission.
    const Net::BingoEventMission& mission = *achieved->Mission;
    const auto who = achieved->Friend;
    // The name becomes part of the text, so it is waited for, unlike the face.
    co_await FetchKoloName(who);
    // Tags in a friend's name are escaped, or the label would take them for markup.
    const std::string name = who ? EscapeTags(who->DisplayName()) : "";
    const std::string description = BingoText("MISSION_DESCRIPTION", mission.Name, DescriptionText(mission));
    switch (achieved->MissionAchievedType) {
        case FriendRequest:
            co_await Tell(BingoText("MISSION_FRIEND_REQUEST", name),
                          description + "\n" + BingoText("FRIEND_MISSION_ACHIEVED"), who);
            break;
        case RequestExpired:
            co_await Tell("请求已过期", who ? Format("发送给{0}的请求", name) : "发送给好友的请求", who);
            break;
        default:
            co_await Tell(BingoText("MISSION_ACHIEVED_FRIEND", name),
                          BingoText("MISSION_ACHIEVED_FRIEND_2", mission.ViewNumber) + "\n" + description, who);
    }
}

// The face may come later, or not at all.
Routine UIBingoEventNotice::Tell(std::string title, std::string text, Shared<Net::Friend> who) {
    titleText->text = title;
    descriptionText->text = text;
    // The same dialog tells several missions in turn, so the last friend's face is hidden before
    // the next is fetched.
    friendCharaImage->SetEnabled(false);
    countImage->SetActive(tellsCount);
    allFriendsImage->SetActive(!tellsCount && !who);
    if (who) StartRoutine(ShowFace(friendCharaImage, who->CharaId));
    co_await Ask<>([this](auto closed) { OpenDialog(true, {}, closed); });
}

}
