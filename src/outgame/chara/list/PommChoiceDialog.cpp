#include "outgame/chara/list/PommChoiceDialog.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/chara/list/PommSortBar.h"

namespace Orbwell {

void PommChoiceDialog::OnInit() {
    charaPageList->Init();
    charaPageList->RegistGetCharaListFunc([this] { return SortedPomms(); });
    charaPageList->RegistCharaSelectAction({this, [this](int charaId) { SelectChara(charaId); }});
    charaPageList->onShowCell = {this, &PommChoiceDialog::OnShowCell};
    sortBar->onChange.Add(this, &PommChoiceDialog::ShowSelectedPage);
}

void PommChoiceDialog::OnClose() {
    ClosableDialog::OnClose();
    sortBar->Save();
}

void PommChoiceDialog::ShowPomms(int charaId) { ShowPomms(charaId, CharaSortType::SCORE); }

void PommChoiceDialog::ShowPomms(int charaId, CharaSortType unsaved) {
    sortBar->Load(unsaved);
    const auto pomms = SortedPomms();
    SelectChara(charaId > 0 || pomms.empty() ? charaId : pomms[0]->CharaId);
    ShowSelectedPage();
}

std::vector<Shared<Net::UserChara>> PommChoiceDialog::SortedPomms() const {
    std::vector<Shared<Net::UserChara>> pomms;
    for (int i = 0; i < Data().UserChara.Count(); ++i) pomms.push_back(Data().UserChara.GetByIndex(i));
    sortBar->Sort(pomms);
    return pomms;
}

void PommChoiceDialog::SelectChara(int charaId) {
    selectedCharaId = charaId;
    charaPageList->SelectCell(charaId);
}

void PommChoiceDialog::ShowSelectedPage() {
    charaPageList->SetSortType(sortBar->SortType());
    const auto pomms = SortedPomms();
    const auto place = std::ranges::find(pomms, selectedCharaId, &Net::UserChara::CharaId);
    charaPageList->SetupCharaList({charaPageList.Get(), &CharaPageListMyPomm::PunchScaleLeftToRight},
                                  charaPageList->PageOf(place == pomms.end() ? 0 : int(place - pomms.begin())));
}

}
