/*
 * Lists the members of the event team, one row each, and reports which row the player wants to
 * change. Setup builds the rows with name, level, score and ribbon; OnOpen then sets buttons and
 * break signs by the progress of the round, overriding the sign that Set took from the member.
 * Setup has to come first, since OnOpen only touches rows that exist.
 */
#include "outgame/chara/team/UITeamCharaListDialog.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/chara/CharaStateRenderer.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/team/TeamUIData.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

// ---- A member

void UITeamCharaListItem::Set(const Net::EventTeamMember& member, Action<> onSelect) {
    onClickSetChara = std::move(onSelect);
    const int charaId = int(member.CharaId);
    const auto master = Data<CharaData>().Get(charaId);
    const auto owned = Data<UserCharaData>().Get(charaId);
    charaImage->Show(charaId);
    // An empty place, or a pomm the player doesn't own, has no button at all.
    changeCharaButton->Object().SetActive(charaId > 0 && owned);
    SetMemberBreaking(charaId > 0 && member.IsBreaking());
    charaNameText->text = charaId > 0 && master ? master->Name : "";
    charaAppearanceText->text =
        charaId > 0 && master ? TextOf(Message::MYPOMM_POMM_FROM_SERIES, master->AppearanceTitle()) : "";
    levelText->text = std::to_string(owned ? owned->Level : 0);
    // An owned pomm shows its own score, one known only from the master data its
    // NoPossessionScore, and an empty place 0.
    charaScoreText->text = std::to_string(owned ? owned->Score : charaId > 0 && master ? master->NoPossessionScore : 0);
}

void UITeamCharaListItem::SetRibbon(Ref<Sprite> ribbon, const std::string& caption, const MemberCaptionColor& color) {
    if (ribbon) headerRibbon->sprite = ribbon;
    headerCaption->text = caption;
    headerCaption->color = color.inner;
    headerCaption->outlineColor = color.outline;
    captionShadow->ShadowColor = color.shadow;
}

void UITeamCharaListItem::SetMemberBreaking(bool isBreaking) {
    // Given back first, so that a row that no longer rests ends up without a sign.
    shownLogo.GiveBack();
    if (isBreaking) shownLogo = CharaStateRenderer::ShowOn(*breakLogo, CharaStateSign::Break);
}

void UITeamCharaListItem::SetChangeButtonEnable(bool enable) { changeCharaButton->isInteractable = enable; }

// ---- The team

void UITeamCharaListDialog::Setup(const Net::List<Net::EventTeamMember>& members,
                                  const std::string& ribbonCaptionFormat, Action<int> onSelectChara) {
    if (!members) return;
    Utility::DestroySceneObjects(listItems);
    // Emptied along with the objects, or OnOpen would reach destroyed rows.
    listItems.clear();
    const TeamUIData& look = TeamUIData::Present();
    for (int i = 0; i < int(members.size()); ++i) {
        UITeamCharaListItem& row = listItemResource.Instantiate(*contentRoot);
        // The row reports its index from 0 while its caption counts from 1: the third row is
        // captioned with 3 and calls onSelectChara(2).
        row.Set(members[std::size_t(i)], [onSelectChara, i] { onSelectChara(i); });
        row.SetRibbon(TeamUIData::At(look.CharaListRibbon, i), Format(ribbonCaptionFormat, i + 1),
                      TeamUIData::At(look.CharaListMemberTextColor, i));
        listItems.push_back(&row);
    }
}

// Whoever has played rests, and stays until all have had their turn.
void UITeamCharaListDialog::OnOpen() {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!team) return;
    // The team may have changed its size since Setup built the rows.
    for (std::size_t i = 0; i < std::min(listItems.size(), team->Members.size()); ++i) {
        // With CurrentIndex 2, rows 0 and 1 are barred and marked as resting, and those from 2 on
        // can be changed. An empty place gets a disabled button and no sign.
        const bool isSet = team->Members[i].CharaId != 0, hasPlayed = i < team->CurrentIndex;
        listItems[i]->SetChangeButtonEnable(isSet && !hasPlayed);
        listItems[i]->SetMemberBreaking(isSet && hasPlayed);
    }
}

}
