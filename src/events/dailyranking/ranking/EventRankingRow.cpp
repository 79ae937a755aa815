/*
 * Paints what the ranking rows share. SetupUIs gives a row its frames and text styles, and SetUser
 * chooses which look that is, then fills in the name, the arrow and the friend mark. The result of
 * SetUser tells the derived row whether it has to paint its own fields too. OnClick later works on
 * the user that SetUser stored.
 */
#include "events/dailyranking/ranking/EventRankingRow.h"
#include "core/util/SceneObjects.h"
#include "events/framework/people/PlayerCard.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void EventRankingRow::SetupUIs(const CupPointScrollViewElementConfig& look) {
    if (look.mainFrame) backGroundImage->sprite = look.mainFrame;
    if (valueBackGroundImage && look.valueFrame) valueBackGroundImage->sprite = look.valueFrame;
    // The first call notes where the label stood, and later ones put it back there before the
    // style is applied. Rows are painted again and again, so a style that moves its label by 5
    // would otherwise have moved it by 10 after two calls.
    const auto style = [](Label& label, const TextConfig& text, std::optional<Vec3>& place) {
        if (!place) place = label.Rectangle().position;
        label.Rectangle().position = *place;
        text.Apply(label);
    };
    style(*nameText, look.summary, namePlace);
    style(*valueText, look.value, valuePlace);
}

int EventRankingMemberRow::UserId() const { return user ? user->UserId : 0; }

bool EventRankingMemberRow::SetUser(const Shared<Net::DailyRankingEventUser>& newUser) {
    // A row that has no user yet passes this test and is painted. newUser itself must not be null.
    if (user && user->UserId == newUser->UserId && !newUser->IsNpc) return false;
    user = newUser;
    const bool isMe = user->IsMe();
    if (uiResource) {
        // The frames come from CupPointView although this row shows a member. From RankingView it
        // takes just the arrow.
        const CupPointScrollViewConfig& looks = uiResource->CupPointView;
        SetupUIs(isMe ? looks.selfElement : user->IsNpc ? looks.npcElement : looks.otherElement);
        if (uiResource->RankingView.arrow) arrowImage->sprite = uiResource->RankingView.arrow;
    }
    const bool hasCard = !isMe && !user->IsNpc;
    arrowImage->SetEnabled(hasCard);
    button->SetEnabled(hasCard);
    nameText->text = user->FetchedDisplayName;
    SetActiveCheck(koloIcon, user->GetFriendType() == Net::Friend::FriendType::KoloBestFriend);
    return true;
}

void EventRankingMemberRow::OnClick() {
    if (user && !user->IsMe() && !user->IsNpc) OpenPlayerCard(user->UserId, user->Name, !user->IsFriend, user->KoloId);
}

}
