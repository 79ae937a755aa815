/*
 * Fills a list with one row per friend and turns a tap on a row into a call with that friend. The
 * window's Set builds the rows anew each time and gives them all the same tap action. A row shows
 * its name, stars and colours at once, but its rarity mark only when the character's data has
 * come.
 */
#include "outgame/map/stage/friends/StageFriendProgressWindow.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/social/Friend.h"
#include "outgame/map/stage/friends/StageFriendProgress.h"

namespace Orbwell {

constexpr Color ROW_NAME = Rgb(0x19326E);

// ---- A row

void StageFriendProgressVista::SetFriend(Shared<Net::Friend> shown, Action<const Net::Friend&> onClick) {
    userNameText->text = shown->Name;
    totalClearStarText->text = std::to_string(shown->ClearStarCount);
    SetUI(shown->IsBestFriend);

    SetCharaImage(*charaImage, shown->CharaId);
    raritySImage->SetEnabled(false);
    Data<CharaData>().GetOrRequest(shown->CharaId, {this, [this](Shared<Net::Chara> chara) {
                                                        raritySImage->SetEnabled(chara && chara->IsSRarity());
                                                    }});

    button->SetEnabled(bool(onClick));
    arrowImage->SetEnabled(bool(onClick));
    // The listener is added to those already there, so a row is meant to be set once. It holds its
    // own share of the friend, who thus lives as long as the row can be tapped.
    button->onClick.Add([shown, onClick] {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        onClick(*shown);
    });
}

void StageFriendProgressVista::SetUI(bool isBestFriend) {
    backgroundImage->sprite = backgroundImages[isBestFriend ? 0 : 1];
    arrowImage->sprite = arrowImages[isBestFriend ? 0 : 1];
    userNameText->color = isBestFriend ? WHITE : ROW_NAME;
}

// ---- The window

void StageFriendProgressWindow::Set(const Net::List<Net::Friend>& friends, Action<const Net::Friend&> onClick,
                                    Action<> newOnClose) {
    onClose = std::move(newOnClose);
    Utility::DestroyChildren(*friendProgressRoot);
    // Two passes keep the given order within each group: with A and C as others and B as best
    // friend, the rows are B, A, C.
    for (const bool best : {true, false})
        for (std::size_t i = 0; i < friends.size(); ++i)
            if (friends[i].IsBestFriend == best)
                friendProgressResource.Instantiate(*friendProgressRoot).SetFriend(friends.Share(i), onClick);
}

void StageFriendProgressWindow::OnClickClose() {
    if (!onClose) return;
    PlayCloseSE();
    // The action is moved out before it runs, so a second tap finds onClose empty and returns
    // above.
    std::exchange(onClose, {})();
}

void StageFriendProgressWindow::OnClose() { Utility::DestroyChildren(*friendProgressRoot); }

}
