#include "ingame/field/FieldLayers.h"
#include "core/Constant.h"
#include "core/Game.h"
#include "engine/physics/Physics2D.h"

namespace Orbwell {

// Contact ranges, which tie bubbles, know only each other; what has left its bubble knows only the ground. All other
// layers meet.
constexpr std::pair<int, std::uint32_t> MEETING_LAYERS[] = {
    {Constant::LAYER_MASK_UI, LayersOf({})},
    {LAYER_CONTACT_RANGE, LayersOf({LAYER_CONTACT_RANGE})},
    {Constant::LAYER_MASK_GROUND_CHARA, LayersOf({Constant::LAYER_MASK_GROUND})},
    {Constant::LAYER_MASK_DETECT_STUCK, LayersOf({Constant::LAYER_MASK_FIELD})},
};

void SetMeetingLayers() {
    constexpr int LAYERS = 32;
    for (const auto& [layer, others] : MEETING_LAYERS)
        for (int other = 0; other < LAYERS; ++other) Physics2D::I().SetLayersMeet(layer, other, others >> other & 1);
}

}
