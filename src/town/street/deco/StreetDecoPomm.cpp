/*
 * Chooses who comes to a place in a decoration, and lets a new model go on in the motion of the
 * one before. Choosing gathers candidates by the kind of place, takes out those who don't fit and
 * draws one of the rest. The model and its parts are put in from outside; here they are only
 * carried on from or removed.
 */
#include "town/street/deco/StreetDecoPomm.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/animation/Animator.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPommParts.h"

namespace Orbwell {

static int AnyOf(const std::vector<int>& ids) {
    // The upper end isn't drawn, so 3 ids give an index of 0 to 2. An empty list gives 0, for
    // nobody.
    return ids.empty() ? 0 : ids[std::size_t(GameRandom().Range(0, int(ids.size())))];
}

int StreetDecoPomm::GetCreateCharaId(const std::vector<int>& chosen) const {
    std::vector<int> candidates;
    const auto add = [&](const CharaData::List& charas) {
        for (const Net::Chara& chara : charas) candidates.push_back(chara.Id);
    };
    switch (createType) {
        case CreateType::ID:
            // Without keepInStreet the ids don't count here, and anybody can come.
            if (IsKeepPommInStreet()) return AnyOf(createArgs);
            [[fallthrough]];
        case CreateType::Random: add(Data<CharaData>().GetAllWithoutExtraPomm()); break;
        case CreateType::Appearance:
            for (const int appearance : createArgs)
                add(Data<CharaData>().GetListByAppearanceWithoutExtraPomm(appearance));
            break;
        case CreateType::RandomOrID:
            // With arguments 12 and 30, a draw of 1 to 30 out of 100 gives 12, whoever is there
            // already. Else the candidates stay empty and are filled below with everybody.
            if (createArgs.size() > 1 && GameRandom().Range(1, 101) <= createArgs[1]) return createArgs[0];
            break;
        default: LogError("No supported type.");
    }
    if (createHasOnly) std::erase_if(candidates, [&](int id) { return !Data<UserCharaData>().ContainsKey(id); });
    for (const int id : chosen)
        if (const auto found = std::ranges::find(candidates, id); found != candidates.end()) candidates.erase(found);
    // Rather somebody twice, or one whom the player hasn't got, than an empty place.
    if (candidates.empty()) add(Data<CharaData>().GetAllWithoutExtraPomm());
    return AnyOf(candidates);
}

int StreetDecoPomm::KeptPommIDInCorrection() const { return IsKeepPommInCorrection() ? AnyOf(createArgs) : -1; }

Ref<Animator> StreetDecoPomm::GetAnimator() const {
    return model ? model->Object().FindComponent<Animator>(Inactive::Include) : nullptr;
}

void StreetDecoPomm::GoOnAs(const StreetDecoPomm& before) {
    GameObject& old = before.model->Object();
    GameObject& now = model->Object();
    // The old one may hang on something other than his root just then, so the parent is taken over
    // before the local values that belong to it.
    now.SetParent(*old.Parent(), Keep::LocalValues);
    now.Transform().position = old.Transform().position;
    now.Transform().rotation = old.Transform().rotation;
    now.Transform().scale = old.Transform().scale;

    const auto played = before.GetAnimator(), playing = GetAnimator();
    for (const auto& parameter : played->Parameters()) playing->SetFloat(parameter.name, parameter.value);
    playing->speed = played->speed;
    const Engine::AnimatorState state = played->CurrentState();
    // Starts as far into the same state as the old one was: at 0.5, halfway through.
    playing->Play(state.hash, 0, state.normalizedTime);
    playing->Advance(0);  // else he would be seen in another pose for a frame
}

void StreetDecoPomm::Remove() {
    // comingId stays, so somebody who is on his way still comes.
    charaId = 0;
    Utility::DestroySceneObject(std::exchange(parts, nullptr), true);
    Utility::DestroySceneObject(std::exchange(model, nullptr), true);
}

}
