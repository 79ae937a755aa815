/*
 * Pops up the points a team has gained, then lets the text fly to a board and vanish. Setup writes
 * the text and hides it; ShowUpPointText shows and animates it, so Setup comes first.
 */
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"

namespace Orbwell {

// For sceneries that have no screen over them: what a team has gained pops up, and flies onto its board.
class EventTeamMatchResultTextController : public Behaviour {
public:
    void Setup(std::array<int, 2> totalPoints, std::array<int, 2> previousPoints, int team) {
        const std::size_t own = std::size_t(team);
        // A total of 150 after 120 gives "+30". The team must be 0 or 1, as at() throws for other
        // indexes.
        upPointText->text = fmt::format("+{}", totalPoints.at(own) - previousPoints.at(own));
        upPointText->Object().SetActive(false);
    }

    Routine ShowUpPointText() {
        Transform& text = upPointText->Object().Transform();
        text.scale = Vec3(0);
        upPointText->Object().SetActive(true);
        const auto grow = [&](float size, float seconds) {
            return ScaleTo(text, {size, size, 1}, seconds).SetEase(Ease::InOutQuad);
        };
        // The pop and its pauses take 1.23 seconds. Then the flight and the shrinking run together
        // for 0.5, so the text is hidden after about 1.73 seconds.
        co_await Sequence()
            .Append(grow(1.2f, 0.3f))
            .AppendInterval(0.4f)
            .Append(grow(0.8f, 0.08f))
            .AppendInterval(0.08f)
            .Append(grow(1, 0.17f))
            .AppendInterval(0.2f)
            .Append(MoveTo(text, boardTrans->WorldPosition(), 0.5f).SetEase(Ease::InOutQuad))
            .Join(grow(0.2f, 0.5f));
        upPointText->Object().SetActive(false);
    }

private:
    Ref<Label> upPointText;  // in the scenery
    Ref<Transform> boardTrans;

    REFLECT(EventTeamMatchResultTextController, Behaviour, upPointText, boardTrans)
};

}
