/*
 * Fills the near side of the road with watchers in groups of five and gives them the state in
 * which they sway and cheer. CreateStreetPomms settles the five ids once, fetches their figures
 * together, then builds each watcher in turn, puts it on the grid and sets it to PARADE_POMM_IDLE.
 * From then on TownParadePommIdle changes the motion whenever its own clock runs out.
 */
#include "town/parade/ParadePommManager.h"
#include "core/time/Time.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Random.h"
#include "model/player/User.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/state/TownPommState.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

constexpr int PutPommKindLength = 5;  // different ones, who come again in the next group
// Caps the groups: a buildMaxCount of 1 gives min(3, 2) = 2 groups, ten columns, and from 2 on it
// stays at fifteen.
constexpr int MOST_GROUPS = 3;
constexpr int PARTNER = 2;  // his place in each group
constexpr int NEAR_ROW = 2, FAR_ROW = 3;

Routine ParadePommManager::CreateStreetPomms(int buildMaxCount, Zelkor::Net::List<Net::RequestCharaQuest> out) {
    // GetRandomCharaId sees the ids picked so far, so nobody stands twice in a group.
    std::vector<int> charaIds;
    for (int i = 0; i < PutPommKindLength; ++i)
        charaIds.push_back(i == PARTNER ? GlobalDataManager::I()->User().CharaId : GetRandomCharaId(out, charaIds));
    co_await CharaFigure::Fetch(charaIds, CharaManager::TownCharaAnimatorPathById(charaIds[PARTNER]));
    for (int i = 0; i < std::min(MOST_GROUPS, buildMaxCount + 1) * PutPommKindLength; ++i) {
        const int charaId = charaIds[std::size_t(i % PutPommKindLength)];
        // Range leaves out its upper end, hence FAR_ROW + 1: the row is 2 or 3.
        const Point point{i + 1, GameRandom().Range(NEAR_ROW, FAR_ROW + 1)};
        // An id of -1 leaves its column empty in each group, as x comes from i and the others
        // don't close up.
        if (charaId < 0 || Grid().IsOutRange(point)) continue;

        const auto figure = std::make_shared<CharaFigure>();
        co_await CharaFigure::Load(charaId, CharaManager::TownCharaAnimatorPathById(charaId), figure, true);
        if (!figure->charaResource || !figure->charaController) continue;
        TownPomm& watcher = CreatePommObj();
        watcher.SetUp(*this, charaId, *figure->charaResource, figure->charaController, point, false);
        watcher.SetColliderEnable(false);
        AddPomm(watcher);
        Grid().SetPomm(Ref<TownPomm>(watcher), point);
        watcher.Controller().RotationTo({0, 1});
        watcher.Controller().CreateSetState(TownPommState::PARADE_POMM_IDLE);
    }
}

// -1: nobody is left.
int ParadePommManager::GetRandomCharaId(const Zelkor::Net::List<Net::RequestCharaQuest>& out,
                                        const std::vector<int>& chosen) {
    std::vector<int> free;
    for (const int id : Data<UserCharaData>().GetAllUserCharaIds()) {
        const bool isOut = std::any_of(out.begin(), out.end(), [=](const auto& quest) { return quest.CharaId == id; });
        // The partner is ruled out by his own id, since the first two places are drawn before he
        // is in chosen.
        if (!isOut && !std::ranges::count(chosen, id) && id != GlobalDataManager::I()->User().CharaId)
            free.push_back(id);
    }
    return free.empty() ? -1 : free[std::size_t(GameRandom().Range(0, int(free.size())))];
}

// ---- What they do

// Mostly he sways; now and then he is beside himself.
class TownParadePommIdle : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().HideEmotion();
        Play(TownMotion::MotionIdle);
    }
    Shared<IState> Update() override {
        // Drawn each time but used only once endTime has passed: 0.05 gives MotionGladTap, 0.15
        // MotionIdleRotate, 0.2 and above MotionIdleShake. A motion that ends sooner gives way to
        // MotionIdle, which leaves endTime as it is.
        const float chance = GameRandom().Value();
        if (Time::Now() > endTime)
            Play(chance < 0.1f   ? TownMotion::MotionGladTap
                 : chance < 0.2f ? TownMotion::MotionIdleRotate
                                 : TownMotion::MotionIdleShake);
        else if (!Model().IsPlayMotion()) Model().PlayMotion(TownMotion::MotionIdle);
        return TownPommStateBase::Update();
    }

private:
    void Play(const char* motion) {
        Model().PlayMotion(motion);
        endTime = Time::Now() + GameRandom().Range(3.f, 10.f);
    }

    double endTime = 0;
};

static const TownPommStateBase::Entry<TownParadePommIdle> WATCHING_PARADE(TownPommState::PARADE_POMM_IDLE);

}
