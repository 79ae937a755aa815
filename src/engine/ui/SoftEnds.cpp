/*
 * Fades out the graphics of a list towards an end beyond which it goes on. Draw works out four
 * heights in the world and leaves them in `ends`; Fade then cuts and dims the quads that are drawn
 * below this object; DrawAfterChildren clears `ends`, and without it Fade leaves quads as they
 * are.
 */
#include "engine/ui/SoftEnds.h"
#include "engine/ui/UiScope.h"

namespace Engine {

// ---- The ends, in the world

struct Ends {
    float bottom, fullAbove, fullBelow, top;

    float SeenAt(float y) const {
        const auto share = [](float way, float all) {
            // Where nothing is hidden, `all` is 0: the share is then 1 from the end inwards and 0
            // past it, and nothing is divided by 0.
            return all > 0 ? std::clamp(way / all, 0.f, 1.f) : float(way >= 0);
        };
        return std::min(share(y - bottom, fullAbove - bottom), share(top - y, top - fullBelow));
    }
};
static std::optional<Ends> ends;  // of the list that is being drawn

void SoftEnds::Draw(DrawList& list) {
    const UiScope scope = CanvasPass::I().Of(Object(), list);
    if (!scope.canvas || !scope.isShown) return;
    const Rect view = Rectangle().LocalRect(), all = content->LocalRect();
    const Placement inner = CanvasPass::I().Of(content->Object(), list).place;
    const float bottom = scope.place.At({view.min, 0}).y, top = scope.place.At({view.max, 0}).y;
    const float soft = depth * scope.place.scale.y;
    // Each zone is as deep as what is hidden there, up to `soft`. With the bottom at 0, `soft` at
    // 40 and content down to -10, fullAbove is 10, and a corner at 5 keeps half of its alpha.
    ends = {.bottom = bottom,
            .fullAbove = bottom + std::clamp(bottom - inner.At({all.min, 0}).y, 0.f, soft),
            .fullBelow = top - std::clamp(inner.At({all.max, 0}).y - top, 0.f, soft),
            .top = top};
}

void SoftEnds::DrawAfterChildren(DrawList&) { ends.reset(); }

// ---- What lies there

static Vertex Between(const Vertex& from, const Vertex& to, float share) {
    return {glm::mix(from.position, to.position, share), glm::mix(from.uv, to.uv, share),
            from.color + (to.color - from.color) * share, glm::mix(from.edge, to.edge, share)};
}

// A quad is cut where the fading begins and ends, since its colours only change evenly from corner to corner.
static void AddFaded(std::vector<Vertex>& result, std::span<const Vertex, 4> quad) {
    const float foot = quad[0].position.y, height = quad[1].position.y - foot;
    // Shares of the quad's height, with 0 and 1 for its own ends. A quad from 0 to 100 and lines
    // at 20, 40, 160 and 200 give 0, 0.2, 0.4, 1, 1, 1: three strips, since equal neighbours are
    // skipped.
    std::array<float, 6> cuts{0, 0, 0, 0, 0, 1};
    if (height != 0)
        for (int i = 0; const float line : {ends->bottom, ends->fullAbove, ends->fullBelow, ends->top})
            cuts[std::size_t(++i)] = std::clamp((line - foot) / height, 0.f, 1.f);
    std::ranges::sort(cuts);
    for (std::size_t i = 1; i < cuts.size(); ++i) {
        const float low = cuts[i - 1], high = cuts[i];
        if (low == high) continue;
        for (Vertex corner : {Between(quad[0], quad[1], low), Between(quad[0], quad[1], high),
                              Between(quad[3], quad[2], high), Between(quad[3], quad[2], low)}) {
            corner.color.a *= ends->SeenAt(corner.position.y);
            result.push_back(corner);
        }
    }
}

void SoftEnds::Fade(std::vector<Vertex>& quads) {
    const auto isClear = [](const Vertex& corner) {
        return corner.position.y >= ends->fullAbove && corner.position.y <= ends->fullBelow;
    };
    // `ends` is tested first, because isClear reads it.
    if (!ends || std::ranges::all_of(quads, isClear)) return;
    std::vector<Vertex> result;
    for (std::size_t i = 0; i + 4 <= quads.size(); i += 4) AddFaded(result, std::span<const Vertex, 4>(&quads[i], 4));
    quads = std::move(result);
}

}
