/*
 * Shows the partner's face, opens the list where he is chosen and sends the choice to the server.
 * OnClickPomm notes the partner before the list opens, and OnCloseOrganizer compares him with the
 * one set afterwards to decide what to send. Both kinds of change go through RequestCharaChange,
 * and confirmedCharaId keeps the last partner that the server accepted, for the way back after a
 * refusal.
 */
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Graphic.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "tutorial/OutgameTutorials.h"
#include "ui/loading/Waiting.h"

// The partner's button: its face, the list that it opens, and what the server is told.
namespace Orbwell {

static Net::User& Player() { return GlobalDataManager::I()->User(); }

void UIFooterControl::UpdatePommButtonImage(int charaId) {
    if (charaId == loadedCharaId || !ResourceManager::IsValid()) return;
    const auto show = [this, charaId](Ref<Sprite> face) {
        // Noted only when the face has arrived, so until then the same id can be asked for again.
        loadedCharaId = charaId;
        myPommButtonImage->sprite = face;
        myPommButtonImage->SetEnabled(true);
    };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

// ---- The list

void UIFooterControl::OnClickPomm() {
    const auto hub = OutGameUI::I();
    const auto organizer = hub->DeckOrganize();
    if (!CanBeTapped() || !organizer || !organizer->IsClosed()) return;
    PlaySE(SE_ID::TAP_FOOTER_MENU);

    confirmedCharaId = Player().CharaId;
    // The id is captured now, because the list may change the player's data before the report
    // runs.
    const Action<> report(this, [this, prevCharaId = Player().CharaId] { OnCloseOrganizer(prevCharaId); });
    // What is hidden here, view and banners, is tied to the closing callback, which brings them
    // back and then reports.
    const Action<> onClosed = GivingBack(OutGameView{.dim = false}.Hide(), GivingBack(hub->HideBanners(), report));
    onOpenMyChara();
    if (organizer->OpenUIDeckOrganizeWindow(onClosed)) OutgameTutorials::OnOpenMyChara();
}

// A new partner may have been sent already, but not the marks that were set after it. A refused one isn't the partner.
void UIFooterControl::OnCloseOrganizer(int prevCharaId) {
    const auto favoriteLog = OutGameUI::I()->GetFavoriteStateChangeLog();
    // Opened with 3 and closed with 8, this sends 8 together with the marks, and a refusal sets
    // the confirmed id again. With the partner unchanged, only marks are sent, and nothing at all
    // if there are none.
    if (Player().CharaId != prevCharaId)
        ChangeMyChara(Player().CharaId, favoriteLog, {this, [this] { Player().CharaId = confirmedCharaId; }});
    else if (!favoriteLog.empty()) ChangeCharaFavorite(favoriteLog);
    onCloseMyChara();
    SelectSubSceneButton();
}

// ---- The change

void UIFooterControl::ChangeMyChara(int charaId, Net::List<Net::CharaFavoriteStateApplier> favoriteLog,
                                    Action<> onRefused) {
    // The button changes before the server has answered; RequestCharaChange sets it right after a
    // refusal.
    UpdatePommButtonImage(charaId);
    const auto onSuccess = [this, charaId] {
        onUpdateMyChara(charaId);
        confirmedCharaId = charaId;
        Player().CharaId = charaId;
        CommonUIManager::I()->InvokeUpdateMyPommIconEvent();
    };
    RequestCharaChange(charaId, std::move(favoriteLog), onSuccess, std::move(onRefused));
}

void UIFooterControl::ChangeCharaFavorite(Net::List<Net::CharaFavoriteStateApplier> favoriteLog) {
    // Marks have no request of their own here: they travel with the current partner's id, so he
    // stays the same.
    RequestCharaChange(Player().CharaId, std::move(favoriteLog), {});
}

void UIFooterControl::RequestCharaChange(int charaId, Net::List<Net::CharaFavoriteStateApplier> favoriteLog,
                                         Action<> onSuccess, Action<> onRefused) {
    const auto chara = Data().UserChara.Get(charaId);
    if (!chara) return;
    Net::CharaChangeApi api;
    api.Param.UserCharaId = chara->Id;
    api.Param.CharaFavoriteStateAppliers = std::move(favoriteLog);
    api.HoldWhileSent(&Waiting::Shielded);  // or a quick tap on play would take the old partner along
    api.onSuccess.Add(this, [onSuccess](Net::CharaChangeResponse&) {
        onSuccess();
        Data().CharaSupportApi();
    });
    // After a refusal the button shows again whom the player really has.
    const auto onEnd = [this, onRefused](Outcome outcome) {
        if (outcome == Outcome::Done) return;
        // Has to run before the face is set, since it may put the confirmed id back into the
        // player's data, which the next line reads.
        onRefused();
        UpdatePommButtonImage(Player().CharaId);
    };
    api.onEnd.Add({this, onEnd});
    Net::NetworkManager::I()->Request(api);
}

}
