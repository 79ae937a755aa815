/*
 * Builds a panel for each pomm of the deck and plays the window through: slide in, gauges, dialogs
 * for new faces, close. Set has to come before the window opens, because OnOpen starts the routine
 * that walks over the panels and the level-ups that Set has stored. BeginDirection awaits each
 * step before it starts the next.
 */
#include "result/exp/UICharaExpWindow.h"
#include "core/sound/CountUpSound.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "result/exp/UIResultCharaExp.h"

namespace Orbwell {

constexpr Vec3 FIRST_PLACE{800, 260, 0};  // beside the screen
constexpr float ROW_HEIGHT = 130;
constexpr float SLIDE_SECONDS = 0.25f, BETWEEN_SLIDES = 0.1f;
constexpr float BEFORE_GAUGES = 0.5f, BEFORE_CLOSING = 0.5f;

void UICharaExpWindow::Set(const std::vector<int>& deckCharaIds,
                           const Net::List<Net::AttractionUserCharaExp>& results) {
    // The panels of an earlier Set are destroyed before their references are dropped, so a second
    // call starts from an empty list.
    Utility::DestroySceneObjects(charaExps);
    charaExps.clear();
    levelUpData = PommPauseGetDialog::LevelUpData::CreateLevelUpList(results);

    // Walks through the results beside the deck and moves on only when a panel has used one. With
    // deck 11, 12, 13 and own results for 11 and 13, pomm 12 gets DontHaveChara, next stays at 1,
    // and 13 takes result 1.
    std::size_t next = 0;
    for (const int charaId : deckCharaIds) {
        const auto result = next < results.size() ? results.Share(next) : nullptr;
        const bool isFriend = result && result->Friend;
        const bool hasResult =
            std::any_of(results.begin(), results.end(), [=](const auto& any) { return any.CharaId == charaId; });
        UIResultCharaExp& panel =
            (isFriend ? resultFriendCharaExpResource : resultMyCharaExpResource).Instantiate(*charaRoot);
        // The size is read before the panel is added, so the first row is at y 260, the second at
        // 130 and the third at 0.
        panel.Object().Transform().SetLocalPosition(FIRST_PLACE - Vec3(0, ROW_HEIGHT * float(charaExps.size()), 0));
        charaExps.push_back(panel);

        panel.SetCharaImage(charaId);
        if (isFriend || hasResult) panel.Init(result, Data<UserCharaData>().Get(charaId)), ++next;
        else panel.DontHaveChara();
    }
}

void UICharaExpWindow::OnOpen() { StartRoutine(BeginDirection()); }

// BeginDirection gives the sound back after the gauges; this covers a window that closes while
// they still run.
void UICharaExpWindow::OnClose() { countUpAudioObject.GiveBack(); }

// ---- One thing after the other

Routine UICharaExpWindow::BeginDirection() {
    co_await SlideIn();
    countUpAudioObject = PlayCountUpSound();
    co_await Seconds(BEFORE_GAUGES);
    co_await RunGauges();
    countUpAudioObject.GiveBack();
    co_await TellOfNewFaces();
    co_await Seconds(BEFORE_CLOSING);
    Close();
}

Routine UICharaExpWindow::SlideIn() {
    Tween last;
    for (std::size_t i = 0; i < charaExps.size(); ++i) {
        Engine::Transform& place = charaExps[i]->Object().Transform();
        // Only x changes, so each row keeps its height. All slides last equally long and start 0.1
        // s apart: the third runs from 0.2 s to 0.45 s. The last to start is also the last to end,
        // so it is enough to await that one.
        last = LocalMoveTo(place, {0, place.LocalPosition().y, 0}, SLIDE_SECONDS).SetDelay(BETWEEN_SLIDES * float(i));
    }
    co_await last;
}

Routine UICharaExpWindow::RunGauges() {
    // The callbacks share the count and keep it alive. A panel may call back at once, as the base
    // class does, and without panels the count is 0 from the start, so the wait ends either way.
    const auto running = std::make_shared<std::size_t>(charaExps.size());
    for (const auto& panel : charaExps) panel->MoveExpGauge([running] { --*running; });
    co_await Until([&] { return *running == 0; });
}

Routine UICharaExpWindow::TellOfNewFaces() {
    for (const auto [charaId, before, after] : levelUpData) {
        // Made when the first level-up needs it, then used again for the others.
        if (!pommPauseGetDialog) pommPauseGetDialog = Instantiate<PommPauseGetDialog>(Object());
        if (!pommPauseGetDialog->Set(charaId, before, after)) continue;
        pommPauseGetDialog->OpenDialog();
        // Holds the loop until the dialog has closed, so that two pomms never compete for it.
        co_await Until([this] { return !pommPauseGetDialog->IsOpen(); });
    }
}

}
