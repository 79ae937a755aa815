#include "ui/team/NextPlayInfo.h"
#include "engine/ui/Label.h"
#include "model/event/battle/BattleEventResult.h"
#include "ui/text/UITextOmitter.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UINextCharaInfo::Draw(int charaId) { RestartRoutine(face, charaIcon->SetupAsync(charaId)); }

void UINextRivalInfo::Draw(const Net::BattleEventUser& rival) {
    RestartRoutine(face, Icon->SetupAsync(rival.CharaId));
    Name->text = rival.UserName;
    UITextOmitter::Omit(*Name);
    Level->text = std::to_string(rival.CharaLevel);
    if (rival.CharaStackCnt > 0) StackCnt->text = fmt::format("+{}", rival.CharaStackCnt);
}

}
