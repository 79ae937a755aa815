/*
 * Fills the pooled rows of a deck list from the deck entries, the master data and the player's own
 * characters. The score comes from the deck entry, not from the player's data.
 */
#include "events/framework/standby/UIEventSubPommListDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "model/event/team/EventDeckChara.h"
#include "model/player/User.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

bool UIEventSubPommListItem::SetUp(const Net::EventDeckChara& chara) {
    const auto master = Data<CharaData>().Get(chara.CharaId);
    const auto own = Data<UserCharaData>().Get(chara.CharaId);
    pommIconImage->Show(chara.CharaId);
    myPommImage->SetActive(chara.CharaId == GlobalDataManager::I()->User().CharaId);
    pommName->text = master ? master->Name : "";
    pommTitle->text = master ? TextOf(Message::MYPOMM_PHOTO_FROM_SERIES, master->AppearanceTitle()) : "";
    // A StackCnt of 3 gives "+3", while 0 or a character that isn't owned gives nothing.
    pommPlus->text = own && own->StackCnt > 0 ? "+" + std::to_string(own->StackCnt) : "";
    // A character that isn't owned counts as level 1.
    pommLevelText->text = std::to_string(own ? own->Level : 1);
    pommScoreText->text = std::to_string(chara.Score);
    return true;
}

void UIEventSubPommListDialog::SetUp(Net::List<Net::EventDeckChara> charas) {
    // The list is captured by copy, so filling a row doesn't depend on the caller's list still
    // existing.
    subPommListScrollView->Init(int(charas.size()), [charas](int index, UIEventSubPommListItem& row) {
        return row.SetUp(charas[std::size_t(index)]);
    });
    subPommListScrollView->ResetContentPosition();
}

}
