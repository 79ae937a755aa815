/*
 * Shows the attractions of one difficulty as icons and moves the play to the one that is tapped.
 * SetUp takes the groups from the response, and ShowGroup swaps in another when a tab is chosen.
 * While open, the dialog listens to the hub and its footer, so that the face on the cursor follows
 * the team's turn or the player's pomm. Newly opened attractions are shown in three steps that
 * share openIcons and openSounds: prepare, start, unload. A lesson likewise needs
 * SetUnlockTutorial before UnlockTutorial.
 */
#include "events/guide/choice/EventAttractionSelectDialog.h"
#include "core/sound/HoldSE.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "data/save/SaveData.h"
#include "engine/animation/Animator.h"
#include "events/guide/choice/EventAttractionDifficultyTab.h"
#include "events/guide/choice/EventAttractionSelectIcon.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "model/stage/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "ui/message/MessageBox.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

static void Explain(const std::string& lock) { MessageBox::Tell(lock, {.buttons = Dialog::ButtonType::OK}); }

// ---- Its attractions

int EventAttractionSelectDialog::EventId() const { return cachedEvent ? cachedEvent->Id : -1; }

void EventAttractionSelectDialog::SetUp(Shared<Net::EventTopResponse> top, int groupIndex) {
    cachedEvent = top->Event;
    cachedAttractionGroups = top->GuideEvent->AttractionGroups;
    SetupAttractionIcons(groupIndex);
    if (!tab) return;
    // tab->Setup chooses the tab at once and calls back. With the handlers cleared, that plays no
    // sound and doesn't fill the icons a second time.
    tab->OnSelectOpenedTab = tab->OnSelectUnopenedTab = {};
    tab->Setup(groupIndex, top->GuideEvent->GetOpenedDifficulty(), true);
    tab->OnSelectOpenedTab = {this, &EventAttractionSelectDialog::ShowGroup};
    tab->OnSelectUnopenedTab = {this, [this](int index) {
                                    PlayOpenSE();
                                    Explain(cachedAttractionGroups[std::size_t(index)].UnlockDescription());
                                }};
    // SelectAttraction compares this with the chosen tab to see whether the difficulty must change
    // as well.
    cacheDifficulty = groupIndex;
}

void EventAttractionSelectDialog::OnClickTab(int index) { tab->SetDifficultyOn(index); }

void EventAttractionSelectDialog::ShowGroup(int groupIndex) {
    PlayOpenSE();
    SetupAttractionIcons(groupIndex);
    UpdateChallengingCursor();
}

void EventAttractionSelectDialog::SetupAttractionIcons(int groupIndex) {
    cachedAttractions = cachedAttractionGroups[std::size_t(groupIndex)].Attractions;
    FillIcons(StarCountFormat);
    // A group without pictures of its own leaves the icons with those they have. So does a missing
    // entry below, as SetSprite skips an empty one.
    if (std::size_t(groupIndex) >= diffIcons.size()) return;
    const DifficultyAttractionIcons& look = diffIcons[std::size_t(groupIndex)];
    const auto at = [](const std::vector<Ref<Sprite>>& sprites, std::size_t i) {
        return i < sprites.size() ? sprites[i] : Ref<Sprite>();
    };
    for (std::size_t i = 0; i < attractionIcons.size(); ++i)
        attractionIcons[i]->SetSprite(at(look.Icon, i), at(look.Star, i));
}

void EventAttractionSelectDialog::FillIcons(const std::string& completeFormat) {
    // Pairs them by place up to the shorter list; icons left over keep their former content.
    for (std::size_t i = 0; i < std::min(cachedAttractions.size(), attractionIcons.size()); ++i) {
        const auto attraction = cachedAttractions.Share(i);
        // 9 of 9 stars uses completeFormat, 8 of 9 the usual one. An attraction with 0 of 0 counts
        // as complete, too.
        const bool isComplete = attraction->GetClearStarAmount() == attraction->GetTotalClearStarAmount();
        attractionIcons[i]->SetUp(attraction, isComplete ? completeFormat : StarCountFormat,
                                  {this, &EventAttractionSelectDialog::SelectAttraction});
    }
}

// ---- Choosing one. That of another difficulty changes that, too

void EventAttractionSelectDialog::SelectAttraction(Shared<Net::Attraction> attraction) {
    const auto map = OutGameUI::ShownMap();
    // Taps before the dialog is fully open do nothing.
    if (!IsOpened() || !map) return;
    const int locationId = attraction->LocationId;
    const bool isHere = locationId == map->CurrentEventAttraction()->LocationId;
    // The sound is for a tap that changes nothing on the map: a locked attraction is explained,
    // and the present one just closes the dialog.
    if (!attraction->IsOpen() || isHere) PlayOpenSE();
    if (!attraction->IsOpen()) return Explain(attraction->UnlockDescription);
    if (isHere) return CloseDialog();
    // On another tab than the one from SetUp, the place in the list goes along with the
    // difficulty. Tabs count from 0 and difficulties from 1, so the third attraction of tab 1
    // becomes ChangeEventDifficulty(AttractionDifficulty(2), 2).
    if (tab && tab->CurrentIndex() != cacheDifficulty)
        for (std::size_t i = 0; i < cachedAttractions.size(); ++i)
            if (cachedAttractions[i].LocationId == locationId)
                return map->ChangeEventDifficulty(Net::AttractionDifficulty(tab->CurrentIndex() + 1), int(i));
    map->ChangeEventAttraction(EventId(), locationId);
}

// ---- The cursor

// Among the attractions that are shown, or -1. A team is where it is in the middle of a stage.
int EventAttractionSelectDialog::GetChallengingIdx() const {
    const auto map = OutGameUI::ShownMap();
    const auto current = map ? map->EventCurrentStage() : nullptr;
    const int place = current ? current->StageIdToLocationIndex() : -1;
    const auto team = Data<UserTeamData>().Get(std::uint32_t(EventId()));
    const auto placeOf = [this](int locationId) {
        return FindIndex(SharesOf(cachedAttractions),
                         [=](const auto& attraction) { return attraction->LocationId == locationId; });
    };
    // Without a current stage, or while a team is still at its first member, the location saved
    // for the event decides.
    if (place < 0 || (map->IsTeamEvent() && team && team->CurrentIndex == 0)) return placeOf(currentLocationId);
    // With tabs, the stage's place counts if its location is among those shown; otherwise another
    // difficulty is on show and -1 hides the cursor. The integer division leaves the location id
    // of a stage id.
    return !tab || placeOf(current->StageId / Net::Stage::IDS_OF_A_LOCATION) >= 0 ? place : -1;
}

void EventAttractionSelectDialog::UpdateCursorPosition(int index) {
    const bool isShown = HasIndex(attractionIcons, index);
    cursor->Object().SetActive(isShown);
    if (isShown)
        cursor->SetAnchoredPosition(attractionIcons[std::size_t(index)]->Rectangle().AnchoredPosition() + cursorOffset);
}

void EventAttractionSelectDialog::UpdateChallengingCursor() {
    const int index = GetChallengingIdx();
    UpdateCursorPosition(index);
    for (int i = 0; i < int(attractionIcons.size()); ++i) attractionIcons[i]->SetIsChallenging(i == index);
}

void EventAttractionSelectDialog::UpdateCursorCharaIcon(int charaId) { cursorCharaIcon->Show(charaId); }

void EventAttractionSelectDialog::OnUpdateTeam() {
    const auto team = Data<UserTeamData>().Get(std::uint32_t(EventId()));
    // Once CurrentIndex reaches the number of members, for example 4 of 4, nobody has the turn and
    // the player's own pomm is shown.
    const bool hasTurn = team && team->CurrentIndex < team->Members.size();
    UpdateCursorCharaIcon(hasTurn ? int(team->Members[team->CurrentIndex].CharaId)
                                  : GlobalDataManager::I()->User().CharaId);
}

// ---- Opening and closing

void EventAttractionSelectDialog::OnOpen() {
    if (eventEndRoot) eventEndRoot->SetActive(cachedEvent && cachedEvent->IsExpire());
    // Must be read before UpdateChallengingCursor, since GetChallengingIdx falls back on it.
    currentLocationId = SaveData::GetInt(SaveData::Key::GuideEventSelectedLocation, std::to_string(EventId()));
    UpdateChallengingCursor();
    OnUpdateTeam();
    SetListening(true);
}

void EventAttractionSelectDialog::OnClose() { SetListening(false); }

void EventAttractionSelectDialog::SetListening(bool listens) {
    const auto hub = OutGameUI::I();
    if (!hub) return;
    // Removing first keeps a second call with true from adding the handlers twice.
    hub->onUpdateTeamPomm.Remove(this, &EventAttractionSelectDialog::OnUpdateTeam);
    hub->Footer()->onUpdateMyChara.Remove(this, &EventAttractionSelectDialog::UpdateCursorCharaIcon);
    if (!listens) return;
    hub->onUpdateTeamPomm.Add(this, &EventAttractionSelectDialog::OnUpdateTeam);
    hub->Footer()->onUpdateMyChara.Add(this, &EventAttractionSelectDialog::UpdateCursorCharaIcon);
}

void EventAttractionSelectDialog::OpenAction(Action<> onComplete) {
    DialogBase::OpenAction({this, [this, onComplete] {
                                onComplete();
                                OnCompleteOpen();
                            }});
}

Routine EventAttractionSelectDialog::WaitUntilOpened() {
    if (IsClosed()) OpenDialog();
    // A dialog closed while it opens ends the wait, too; otherwise the routine would hang.
    co_await Until([this] { return IsOpened() || IsClosed(); });
}

void EventAttractionSelectDialog::OnClickClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog();
}

// ---- Attractions that a play has opened

Routine EventAttractionSelectDialog::PrepareOpenLocationSequence(std::vector<int> locationIds) {
    openIcons.clear();
    std::vector<std::uint32_t> sounds;
    for (const int id : locationIds) {
        const auto icon = std::ranges::find_if(attractionIcons, [id](const auto& each) { return each->IsAt(id); });
        // An id that no icon shows is left out. The others get the locked look again, even if
        // SetUp has drawn them open.
        if (icon == attractionIcons.end()) continue;
        (*icon)->SetOpenLook(0);
        openIcons.push_back(*icon);
        sounds.push_back((*icon)->OpenLocationSEId());
    }
    co_await LoadSEsFor(openSounds, sounds);
}

Routine EventAttractionSelectDialog::StartOpenLocationSequence() {
    constexpr float AFTER_OPENING = 0.5f, BEFORE = 0.3f, EFFECT = 0.7f, FADE = 1, AFTER = 2;
    if (IsClosed()) {
        OpenDialog();
        co_await Seconds(AFTER_OPENING);
    }
    co_await WaitUntilOpened();
    co_await Seconds(BEFORE);
    // The fade isn't awaited, so the icons overlap. With two, the effects start at 0 and 0.7
    // seconds and the fades run from 0.7 to 1.7 and from 1.4 to 2.4; AFTER ends at 3.4, past the
    // last fade.
    for (const auto& icon : openIcons) {
        icon->PlayOpenEffect();
        co_await Seconds(EFFECT);
        TweenFromTo(icon, 0.f, 1, FADE, [icon](const float& value) { icon->SetOpenLook(value); });
    }
    co_await Seconds(AFTER);
}

void EventAttractionSelectDialog::UnloadOpenLocationEffects() {
    for (const auto& icon : attractionIcons) icon->DestroyOpenEffect();
    openSounds.GiveBack();
}

// ---- One whose stars are all won

Routine EventAttractionSelectDialog::CompleteLocationSequence(int locationId) {
    constexpr float BEFORE = 0.5f;
    co_await LoadSEsFor(completeSound, {completeSEId});
    const auto icon = std::ranges::find_if(attractionIcons, [=](const auto& each) { return each->IsAt(locationId); });
    // UnloadCompleteEffect is still needed after this, as the sound is already loaded.
    if (icon == attractionIcons.end()) co_return;
    co_await WaitUntilOpened();
    co_await Seconds(BEFORE);
    // Without a template there is neither effect nor sound, but the time is still waited.
    if (completeEffectTemplate) {
        completeEffect = completeEffectTemplate.Instantiate((*icon)->Object()).Object();
        PlaySE(completeSEId);
    }
    co_await Seconds(completeDirectionTime);
}

void EventAttractionSelectDialog::UnloadCompleteEffect() {
    // The member is cleared as it is handed over, so a second call can't destroy the same object
    // again.
    Utility::DestroySceneObject(std::exchange(completeEffect, nullptr));
    completeSound.GiveBack();
}

// ---- The lesson of a difficulty

constexpr const char *TutorialSetStateName = "Set", *TutorialPlayTriggerKey = "isReady", *OVER = "End";

Ref<Animator> EventAttractionSelectDialog::UnlockAnimator(Net::AttractionDifficulty difficulty) const {
    // A negative index would turn into a huge one here and fail the size check, giving none just
    // like one past the end.
    const std::size_t index = std::size_t(GetAttractionGroupIndex(difficulty));
    return index < diffTutorialAnimators.size() ? diffTutorialAnimators[index] : nullptr;
}

void EventAttractionSelectDialog::SetUnlockTutorial(Net::AttractionDifficulty difficulty) {
    const auto animator = UnlockAnimator(difficulty);
    if (!animator) return;
    animator->SetEnabled(true);
    animator->SetBool(TutorialPlayTriggerKey, false);
    animator->Play(TutorialSetStateName);
}

Routine EventAttractionSelectDialog::UnlockTutorial(Net::AttractionDifficulty difficulty) {
    const auto animator = UnlockAnimator(difficulty);
    if (!animator) co_return;
    animator->SetBool(TutorialPlayTriggerKey, true);
    // Ends also when the animator is destroyed or hidden, since it might then not reach its end
    // state.
    co_await Until([=] {
        return !animator || !animator->Object().IsActiveInHierarchy() || animator->CurrentState().IsName(OVER);
    });
    if (animator) animator->SetEnabled(false);
}

}
