/*
 * Fills the icons with the faces of the first requests, one icon for each, as the sprites arrive,
 * while a routine makes the caption's letters hop one after another.
 */
#include "outgame/hub/footer/PommQuestMark.h"
#include "core/resource/ResourceManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"
#include "model/town/RequestCharaQuest.h"

namespace Orbwell {

constexpr float PommQuestTextCharMoveOffset = 5;
constexpr float PommQuestTextCharMoveTime = 0.3f;

void PommQuestMark::Refresh() {
    const auto& requests = Data<UserRequestCharaQuestData>();
    pommTextMark->SetActive(!requests.empty());
    Object().GetComponent<Image>()->SetEnabled(!requests.empty());
    ++refreshes;
    for (int i = 0; i < int(pommIcon.size()); ++i) {
        pommIcon[i]->SetEnabled(false);
        if (i >= requests.Count()) continue;
        const auto show = [this, icon = pommIcon[i], refresh = refreshes](Ref<Sprite> face) {
            // A face may arrive after a later Refresh has given its icon to another pomm or to
            // none. Only faces asked for by the latest Refresh, as counted in `refreshes`, are
            // shown.
            if (refresh != refreshes) return;
            icon->sprite = face;
            icon->SetEnabled(true);
        };
        ResourceManager::I()->CharaSpriteHolder.LoadAndCache(requests[i].CharaId, {this, show});
    }
}

Routine PommQuestMark::Hop() {
    // The wait between rounds keeps the loop from spinning without end when the caption has no
    // letters.
    for (;; co_await NextFrame())
        for (const Ref<GameObject>& letter : pommTextMark->Children())
            co_await JumpTo(letter->Transform(), {letter->Transform().LocalPosition().x, 0, 0},
                            PommQuestTextCharMoveOffset, 1, PommQuestTextCharMoveTime);
}

}
