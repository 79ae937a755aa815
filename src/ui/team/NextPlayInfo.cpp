/*
 * Fills the picture and labels that show who plays next or which rival comes.
 */
#include "ui/team/NextPlayInfo.h"
#include "engine/ui/Label.h"
#include "model/event/battle/BattleEventResult.h"
#include "ui/text/UITextOmitter.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UINextCharaInfo::Draw(int charaId) { charaIcon->Show(charaId); }

void UINextRivalInfo::Draw(const Net::BattleEventUser& rival) {
    Icon->Show(rival.CharaId);
    Name->text = rival.UserName;
    // Reads the label's own text, so the name must be set before it.
    UITextOmitter::Omit(*Name);
    Level->text = std::to_string(rival.CharaLevel);
    if (rival.CharaStackCnt > 0) StackCnt->text = fmt::format("+{}", rival.CharaStackCnt);
}

}
