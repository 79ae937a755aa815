/*
 * Shows the advertised characters of one cabinet, one at a time, and steps through them with the
 * arrows. Setup ties the render model to this widget's image and starts at entry 0, and a step
 * goes through the same AddCharacterChange, so model, name, campaign notice and movie change
 * together. A timer in OnFrame lets the character move when nobody touches it.
 */
#include "outgame/gacha/UIGachaAds.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/gacha/GachaCabinet.h"
#include "net/NetworkManager.h"
#include "outgame/gacha/SE_ID.h"
#include "outgame/gacha/UIGachaCampaignMessage.h"
#include "outgame/gacha/UIGachaRenderModel.h"
#include "outgame/web/UIWebView.h"
#include "ui/effect/EffectControl.h"
#include "ui/movie/UiSkillMovie.h"

namespace Orbwell {

void UIGachaAds::Setup(Ref<UIGachaRenderModel> model, Shared<Net::GachaCabinet> cabinet) {
    renderCharaUI = model;
    gachaCabinet = std::move(cabinet);
    const std::size_t count = gachaCabinet->GachaAds.size();
    // Without ads the whole widget is switched off and Setup ends early, so Current() is not asked
    // for an entry of an empty list. A single ad needs no arrows.
    Object().SetActive(count > 0);
    Utility::SetActiveAllSceneObject(arrows, count > 1);
    if (count == 0) return;
    renderCharaUI->Setup(*charaRenderImage);
    AddCharacterChange(0);
}

const Net::GachaAd& UIGachaAds::Current() const { return gachaCabinet->GachaAds[std::size_t(currentIndex)]; }

void UIGachaAds::AddCharacterChange(int index) {
    currentIndex = index;
    const Net::GachaAd& ad = Current();
    renderCharaUI->SetChara(ad.CharaId);
    characterNameText->text = WithLineBreaks(ad.CharaName);
    campaignMessage->UpdateDisplay(ad.CharaId);
    skillMovie->SetMovie(ad.MovieName, ad.MovieVersion, ad.MovieImage);
}

// Not before the last one is there.
void UIGachaAds::Step(int direction) {
    if (renderCharaUI->IsLoadingCharacter() || skillMovie->Status() == UiSkillMovie::MovieStatus::Loading) return;
    const int count = int(gachaCabinet->GachaAds.size());
    PlaySE(SE_ID::GACHA_CHARA_APPEAR_EFFECT);
    changeEffect->Stop();
    changeEffect->Play();
    // Adding count keeps the remainder from going negative: of 3 entries, left from 0 gives (0 - 1
    // + 3) % 3 = 2, and right from 2 gives 0.
    AddCharacterChange((currentIndex + direction + count) % count);
}

void UIGachaAds::OnFrame() {
    lastActSecond += World::I().clock.Step();
    // Counts as a click, which sets the timer back to 0. A real click therefore also puts off the
    // next motion by a full interval.
    if (lastActSecond > actInterval) OnClickChara();
}

void UIGachaAds::OnClickChara() {
    lastActSecond = 0;
    if (renderCharaUI && !charaAnimationStateNames.empty())
        renderCharaUI->ChangeCharaMotion(
            charaAnimationStateNames[std::size_t(GameRandom().Range(0, int(charaAnimationStateNames.size())))]);
}

void UIGachaAds::OnClickCharaDetail() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(Current().RedirectUrl), {},
                                            TextOf(Message::PREMIUM_WEBVIEW_CAPTION_CHARA));
}

}
