/*
 * Runs the window for looking through pomms, from its opening request to the return of all that it
 * has borrowed. Opening goes through OnOpen, which sets up a still invisible window,
 * OnOpenRequest, which fetches the news, and OpenAction, which fades in and takes the stage. Music
 * and view are taken early, stage and light late, and OnClose gives back both sets, also when the
 * opening has failed halfway. ReOpenAdvanced brings the window back without a request or a fade.
 * The pomm last shown is kept in currentSelectCharaId, on which all these paths rely.
 */
#include "outgame/chara/window/UIDeckOrganize.h"
#include "core/resource/ResourceManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "model/chara/CharaTop.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/chara/list/PommSortBar.h"
#include "outgame/chara/plus/UIPommPlusDialog.h"
#include "outgame/chara/plus/UIPommPlusDialogHeader.h"
#include "outgame/chara/view/UICharaInfo.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float PANEL_WIDTH = 0.49f;  // the part of the screen that belongs to the pomm
constexpr float PANEL_HEIGHT = 25;

void UIDeckOrganize::Init() {
    charaPageList->SortBy(*sortBar);
    charaPageList->RegistCharaSelectAction({this, [this](int charaId) { SelectChara(charaId); }});
    charaPageList->shieldAction.Add(charaInfo.Get(), &UICharaInfo::SetFavoriteButtonEnabled);
    charaInfo->onFavoriteChanged.Add(this, &UIDeckOrganize::SetupCharaListOnFavoriteChanged);
    // A new order may move the selected pomm to another page, so the list goes to wherever he is
    // now.
    sortBar->onChange.Add({this, [this] { ShowPommPage(charaPageList->SelectedId()); }});
    Data().onChangeUser.Add(this, &UIDeckOrganize::OnUpdatePommData);
    // Has to come before the first SlideIn, which moves these blocks.
    RememberPlaces(blocks);
    rootObject->SetActive(false);
}

int UIDeckOrganize::OpenedSetupCharaId() const { return GlobalDataManager::I()->User().CharaId; }
int UIDeckOrganize::ChosenCharaId() const { return charaInfo->CharaId(); }

// ---- Opening

bool UIDeckOrganize::OpenUIDeckOrganizeWindow(Action<> onClose) {
    if (!IsClosed()) return false;
    rootObject->SetActive(true);
    // Held across the request: OnOpenRequest gives it back after success and failure alike, and
    // the next lines do so if Open refuses.
    opening = Waiting::Shielded();
    SetInteractiveBackButton(false);
    if (!Open()) return opening.GiveBack(), false;
    SetOnClosedOpenAction({this,
                           [this, onClose] {
                               // Inactive before onClose runs, so whoever is called finds the
                               // window already gone.
                               rootObject->SetActive(false);
                               onClose();
                           }},
                          false);
    return true;
}

void UIDeckOrganize::OnOpen() {
    // Invisible until FadeIn. CloseAction also reads this alpha to tell a window that never
    // appeared from one that has to fade out.
    SetGroupAlpha(0);
    charaInfo->Init(BlueBaseBundleName(), CharaBaseBundleName());
    charaPageList->Init();
    sortBar->Load();
    myPommButton->isInteractable = false;
    currentSelectCharaId = OpenedSetupCharaId();
    charaPageList->SelectCell(currentSelectCharaId);
    TakeMusicAndView();
}

// Without an answer there is no window.
Routine UIDeckOrganize::OnOpenRequest() {
    Net::CharaTopApi api;
    const auto news = co_await Net::WaitForApi(api);
    if (!news) {
        // The shield must go here too, or it would outlast the window. Close then finds alpha 0
        // and ends without a fade.
        opening.GiveBack();
        Close();
        co_return;
    }
    SaveNews(news.value);

    charaPageList->ShowPageOf(currentSelectCharaId);
    SetEnablePommPlusDiscount(currentSelectCharaId);
    co_await NextFrame();
    OpenRequestFinish();
    // The log starts empty with each successful opening, so that KeepFavorites lays only later
    // changes over the server's data.
    OutGameUI::I()->ClearFavoriteStateChangeLog();
    opening.GiveBack();
    SetInteractiveBackButton(true);
}

void UIDeckOrganize::SaveNews(const Net::CharaTopResponse& news) {
    Data<UserCharaPlusTicketData>().Save(news.UserCharaPlusTickets);
    Data<CharaData>().Save(news.StackPlusDiscountCharas);
    GlobalDataManager::I()->PommHandBookBadge = news.YbHandBookHasUnlockOrReceive;
}

void UIDeckOrganize::OpenAction(Action<> onComplete) {
    SlideIn(blocks);
    // The pomm waits for the end of the fade: TakeOver first gets the stage, then ShowChara sets
    // him up there.
    FadeIn({this, [this, onComplete] {
                onComplete();
                TakeOver();
                ShowChara();
            }});
}

// ---- The out-game around it

void UIDeckOrganize::TakeMusicAndView() {
    view = OutGameView{.dim = false}.Hide();  // unless whoever opens it has done so
    // Must be read before PlayBGM, or the window would remember its own music as the one to go
    // back to.
    prevBGMId = SoundManager::I()->CurrentBGMID();
    SoundManager::I()->PlayBGM(BGM_ID::MYPOMMU_MENU);
    hushedPlace = OutGameUI::HushPlace();
}

void UIDeckOrganize::TakeOver() {
    const Ref<Orbwell::CharaStage> charas = OutGameUI::I()->CharaStage();
    stage = charas->Take(
        {.screen = CachedCanvas(), .width = PANEL_WIDTH, .height = PANEL_HEIGHT, .light = SceneLightType::MyPomm});
    SceneManager::I()->DispatchAll("OnOpenTreasure");
    // Its return wakes the scene that the line above has put to rest. By then the SceneManager may
    // be gone, hence the test.
    restingScene = Guard([] {
        if (const auto scenes = SceneManager::I()) scenes->DispatchAll("OnCloseTreasure");
    });
    SoundManager::I()->ChangeMixer(AudioMixerControl::MIXER_TYPE::MYPOMM);
}

// Undoes TakeMusicAndView and TakeOver together. After a failed opening TakeOver has not run, so
// stage and restingScene hold nothing yet.
void UIDeckOrganize::GiveBack() {
    stage.GiveBack();
    restingScene.GiveBack();
    hushedPlace.GiveBack();
    view.GiveBack();
    // -1 stands for no music to return to.
    if (prevBGMId >= 0) SoundManager::I()->PlayBGM(prevBGMId);
    OutGameUI::I()->SetSubSceneAudioMixer();
}

void UIDeckOrganize::ShowChara() {
    pommPlusDialogHeader->UpdateText();
    charaInfo->SetupChara(currentSelectCharaId);
    // Called directly instead of through SelectChara, so that opening and coming back play neither
    // the click nor the change effect.
    OnSelectChara(currentSelectCharaId);
}

// ---- Closing

// One that hasn't been seen has nothing to fade.
void UIDeckOrganize::CloseAction(Action<> onComplete) {
    if (CachedCanvasGroup()->alpha > 0) FadeOut(std::move(onComplete));
    else onComplete();
}

// The button and the escape key are switched together; otherwise the key could still close a
// window whose button is off.
void UIDeckOrganize::SetInteractiveBackButton(bool enabled) { backButton->isInteractable = canEsc = enabled; }

void UIDeckOrganize::EscapeClose() {
    if (canEsc) OnClickBack();
}

void UIDeckOrganize::OnClickBack() { CloseUI(); }
void UIDeckOrganize::CloseUI(Action<> onCompleted) { CloseWindow(std::move(onCompleted)); }

void UIDeckOrganize::CloseWindow(Action<> onCompleted) {
    // While the window is opening or already closing this does nothing, and onCompleted is
    // dropped, not kept for later.
    if (IsOpened()) Close(std::move(onCompleted));
}

void UIDeckOrganize::OnClose() {
    // The model goes before GiveBack returns the stage, and unloading comes last, when the window
    // has let go of what it showed.
    charaInfo->DestroyModel();
    myPommChangeEffects.Stop();
    GiveBack();
    sortBar->Save();
    sortBar->Close();
    ResourceManager::UnloadUnusedAssets();
}

// ---- Coming back

void UIDeckOrganize::ReOpen() {
    SetInteractiveBackButton(true);
    charaInfo->Init();
    ShowChara();
}

// Does by hand what Open would do in steps: it shows the window, marks it as opened, and takes
// music, view and stage again. The pomm is the one from before the closing, since
// currentSelectCharaId isn't reset, and no news is asked for.
void UIDeckOrganize::ReOpenAdvanced() {
    if (!IsClosed()) return;
    rootObject->SetActive(true);
    Active(true);
    SetGroupAlpha(1);
    SetState(UIState::Opened);
    CommonUIManager::I()->AddEscapeUI(this);  // or the back key would close what is behind it
    TakeMusicAndView();
    TakeOver();
    ReOpen();
    charaPageList->ShowPageOf(currentSelectCharaId);
    ReOpened();
}

// ---- The list

void UIDeckOrganize::ShowPommPage(int charaId) { charaPageList->PopPageOf(charaId); }

// A new favourite is followed to its new place. After another one the page stays.
void UIDeckOrganize::SetupCharaListOnFavoriteChanged(int charaId) {
    if (charaId > 0) charaPageList->ShowPageOf(charaId);
    else charaPageList->SetupCharaList({}, charaPageList->CurrentPage());
}

// The server hears of new favourites when the window has closed. What it tells until then doesn't know them.
static void KeepFavorites() {
    // Only pomms with an entry in the log are changed; the others keep what the server has told.
    for (Net::UserChara& chara : Data<UserCharaData>())
        if (const auto state = OutGameUI::I()->GetCharaFavoriteState(chara.Id)) {
            chara.IsFavorite = state->IsFavorite;
            chara.FavoriteAt = DateTime::FromUnixSeconds(state->FavoriteAtTimestamp).ToLocal();
        }
}

// Something that lies over the window has brought it. The player goes on with the page and the pomm that he looks at.
void UIDeckOrganize::OnUpdatePommData() {
    if (!IsOpened()) return;
    // Before the refreshes, so that the list and the info are drawn with the favourites already
    // laid over the new data.
    KeepFavorites();
    charaPageList->Refresh();
    charaInfo->Refresh();
    pommPlusDialogHeader->UpdateText();
}

// ---- Looking at one

void UIDeckOrganize::SelectChara(int charaId) {
    myPommButton->isInteractable = false;  // until it is clear for whom
    charaInfo->SetupChara(charaId, {this, [this, charaId] {
                                        if (charaId == currentSelectCharaId) charaInfo->CharaModel()->PlayClickPomm();
                                        else
                                            myPommChangeEffects.Play(myPommChangeEffectTemplate,
                                                                     OutGameUI::I()->CharaRoot()->Object());
                                        // Set only now, when the pomm is ready: the comparison
                                        // above still needs the old id to tell a tap on the same
                                        // pomm from a change.
                                        currentSelectCharaId = charaId;
                                        OnSelectChara(charaId);
                                    }});
}

// ---- Copies

void UIDeckOrganize::SetEnablePommPlusDiscount(int charaId) {
    const auto master = Data<CharaData>().Get(charaId);
    // A pomm without master data counts as not discounted.
    Utility::SetActiveSceneObject(pommPlusDiscount, master && master->IsDiscountingStackPlus());
}

void UIDeckOrganize::OpenPommPlus(Action<> onGoto) {
    const auto chara = Data<UserCharaData>().Get(ChosenCharaId());
    if (!chara) return;
    // Both limits must be reached. A pomm with all the copies he can take, but at level 40 of 50,
    // still gets the dialog.
    if (chara->StackCnt >= GlobalDataManager::I()->MaxStackConsumable && chara->Level >= chara->MaxLevel) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        CommonUIManager::I()->OpenOKDialog(
            TextOf(Message::POMM_PLUS_UPPER_LIMIT), [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); }, false);
        return;
    }
    const auto master = Data<CharaData>().Get(chara->CharaId);
    UIPommPlusDialog::Show(chara->CharaId, master && master->IsDiscountingStackPlus(),
                           {this, &UIDeckOrganize::OnUpdatePommData}, std::move(onGoto));
}

}
