/*
 * Lets the player go through the pomms of one series. OpenSeries keeps shares of them, picks the
 * one to start with and opens; the page list reads them through a function given in OnInit and
 * passes taps to OnTapChara. A tap asks for an unlock, does nothing or brings another pomm,
 * depending on its state. `standing` is the id that the next finished model is compared with.
 */
#include "edition/handbook/PommMapDetailDialog.h"
#include "core/resource/ResourceManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/chara/Chara.h"
#include "model/edition/YbIllustrate.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/CharaPageListMapDetail.h"
#include "outgame/chara/view/UICharaModel.h"
#include "ui/movie/UiSkillMovie.h"

namespace Orbwell {

constexpr int SELECTIONS_BETWEEN_UNLOADS = 6;

void PommMapDetailDialog::OnInit() {
    PommDetailDialog::OnInit();
    RememberPlaces(blocks);
    pageList->Init();
    // Reads the member at each call, so this one registration serves every later series.
    pageList->RegistGetCharaListFunc([this] { return ybCharas; });
    pageList->RegistCharaSelectAction({this, &PommMapDetailDialog::OnTapChara});
}

// The first one of his, also one that waits to be unlocked.
void PommMapDetailDialog::OpenSeries(const Net::List<Net::YbIllustrateChara>& charas, Unlock unlock) {
    // front() below needs at least one pomm.
    if (!IsClosed() || charas.empty()) return;
    ybCharas = SharesOf(charas);
    onUnlock = std::move(unlock);
    const auto his =
        std::ranges::find_if(ybCharas, [](const auto& chara) { return chara->IsNeedUnlock || chara->UserHasChara; });
    // If none is his, the first of the list stands there.
    const auto first = his == ybCharas.end() ? ybCharas.front() : *his;
    // Set before any choice, so that choosing this same pomm again counts as a tap on it and not
    // as a change.
    standing = first->Id;
    StartRoutine(Setup(first));
    pageList->SetSelected(first->Id);
    OpenDialog();
    pageList->SetupCharaList();
}

void PommMapDetailDialog::OnOpen() {
    PommDetailDialog::OnOpen();
    SlideIn(blocks);
}

// ---- What is told of the one that stands there

int PommMapDetailDialog::ScoreOf(const Net::Chara& master) const {
    const auto own = Data<UserCharaData>().Get(master.Id);
    // A pomm that the player doesn't have scores 0.
    return own ? own->Score : 0;
}

void PommMapDetailDialog::ShowMovie(const Net::YbIllustrateChara& chara) {
    // Needs both the movie and its image; with one of them missing, `noMovie` is shown.
    const bool hasMovie = !chara.MovieName.value_or("").empty() && !chara.MovieImage.value_or("").empty();
    // Stopped while its object is still active.
    if (!hasMovie) skillMovie->StopMovie(true);
    skillMovie->Object().SetActive(hasMovie);
    noMovie->SetActive(!hasMovie);
    if (hasMovie) PommDetailDialog::ShowMovie(chara);
}

// ---- Choosing another one

void PommMapDetailDialog::OnTapChara(Shared<Net::YbIllustrateChara> chara, const Action<>& onUnlocked) {
    // Only asks for the unlock and selects nothing, so the one that stands there remains.
    if (chara->IsNeedUnlock) return onUnlock(chara->Id, onUnlocked);
    if (!chara->UserHasChara) return;
    pageList->SetSelected(chara->Id);
    SelectChara(chara->Id);
    StartRoutine(Setup(chara));
}

void PommMapDetailDialog::SelectChara(int charaId) {
    // Unloads at the 6th, 12th and 18th choice, so that assets of earlier models don't pile up.
    // The count runs on over several openings.
    if (++selections % SELECTIONS_BETWEEN_UNLOADS == 0) ResourceManager::UnloadUnusedAssets();
    charaModel->CreateMyPommModel(charaId, Net::CharaCrown::NONE, {this, [this, charaId] {
                                                                       // Compared when the model is ready, not at the tap:
                                                                       // the same pomm reacts to the click, another one
                                                                       // comes with the effect, and then `standing` moves
                                                                       // on.
                                                                       if (charaId == standing)
                                                                           charaModel->PlayClickPomm();
                                                                       else PlayPommChangeEffect();
                                                                       standing = charaId;
                                                                   }});
}

}
