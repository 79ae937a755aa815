/*
 * Lets the player choose a place in the event team for a pomm and sends the changed team. OnInit
 * builds a fixed set of rows, Open fills one per member, and a tap leads through Choose to
 * UpdateTeamMember, with a swap question in between if the pomm already is a member. The callback
 * onSuccess is carried along this path and runs after the dialog has been closed.
 */
#include "outgame/chara/team/MemberMediationSettingDialog.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

constexpr const char* HEADER = "设置为成员";
constexpr const char* PLACE = "设置为成员{0}";

void MemberMediationListItem::Setup(const std::string& text, bool interactable, Action<> action) {
    buttonText->text = text;
    button->isInteractable = interactable;
    cachedAction = std::move(action);
}

void MemberMediationSettingDialog::OnInit() {
    // Rows are made once and reused, so a team with more than LengthCapacity members would show
    // only its first five.
    for (int i = 0; i < LengthCapacity; ++i) items.push_back(&listItemResource.Instantiate(*contentRoot));
}

bool MemberMediationSettingDialog::Open(int charaId, Action<> onSuccess) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!IsClosed() || !team) return false;
    headerCaption->text = HEADER;
    const int current = team->CharaIndexInMember(std::uint32_t(charaId));
    for (int i = 0; i < LengthCapacity; ++i) {
        const bool isPlace = i < int(team->Members.size());
        items[std::size_t(i)]->Object().SetActive(isPlace);
        if (!isPlace) continue;
        // A pomm that is no member has current -1, which bars no row; one at index 1 finds the
        // second row disabled. Resting members can't be replaced either.
        items[std::size_t(i)]->Setup(Format(PLACE, i + 1), !team->Members[std::size_t(i)].IsBreaking() && i != current,
                                     {this, [=, this] { Choose(i, charaId, onSuccess); }});
    }
    return OpenDialog();
}

// Two members change places, if the player wants that.
void MemberMediationSettingDialog::Choose(int index, int charaId, Action<> onSuccess) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!IsOpened() || !team) return;
    const int current = team->CharaIndexInMember(std::uint32_t(charaId));
    // A newcomer replaces whoever holds the place, without a question.
    if (current < 0) return UpdateTeamMember(index, charaId, std::move(onSuccess));
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const std::string& format = TeamUIData::Present().MemberFormat;
    const Ref<UIOutGameDialog> hub = OutGameUI::I()->OutgameDialog();
    hub->StartRoutine(hub->OpenSwapMemberDialog(
        charaId, Format(format, current + 1), int(team->Members[std::size_t(index)].CharaId), Format(format, index + 1),
        {this, [=, this] { UpdateTeamMember(index, charaId, onSuccess); }}));
}

void MemberMediationSettingDialog::UpdateTeamMember(int targetIndex, int charaId, Action<> onSuccess) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!team) return;
    PlaySE(SE_ID::SELECT_MYPOMMU);
    // Taken before PutMember changes the team, so that SendTeam gets the old line-up alongside the
    // new one.
    const std::vector<int> before = team->CharaIds();
    team->PutMember(targetIndex, charaId);
    OutGameUI::I()->InvokeUpdateTeamPommEvent();

    const auto onAnswer = [=, this](Net::EventTeamUpdateResponse&) {
        // Until this answer arrives the dialog stays open.
        CloseSilently();
        onSuccess();
    };
    OutGameUI::I()->SendTeam(team, before, {this, onAnswer});
}

}
