/*
 * Runs the quiz: LoadResource fetches the host's twin and up to ten others, and OnPlay sends down
 * one of each whenever no pair is there and the wait is over. A tap on either ends the pair: the
 * right one scores and joins the pile, the wrong one tumbles, and the untouched one drops out.
 * NextPair then forgets both and sets the next wait. End clears away an open pair and later blows
 * the pile off; CleanUp removes whoever is left.
 */
#include "town/minigame/StreetQuiz.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Random.h"
#include "engine/tween/Tween.h"
#include "town/SE_ID.h"
#include "town/minigame/StreetMiniGameMobPomm.h"
#include "town/minigame/StreetMiniGamePomm.h"
#include "town/minigame/UI_StreetMiniGame.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPommManager.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

constexpr std::size_t MaxIncorrectPommIds = 10;
constexpr int LAST_USUAL_CHARA = 13;  // everybody from 1 on can be asked for

constexpr float NextQuizMaxWait = 0.5f;
constexpr float NextQuizWaitSubBonus = 0.1f;  // each right answer makes the next pair come sooner

constexpr float PAIR_X = 1.5f;
constexpr float PAIR_HEIGHT = 3.5f, PAIR_START_HEIGHT = 10;  // below the score
constexpr float PAIR_Z = -1;                                 // before the host

constexpr float PILE_WIDTH = 0.9f;  // of each who lies there
constexpr float PILE_HEIGHT = 0.8f;
constexpr float PILE_TIME = 2.5f;  // until it is blown away

// ---- Whom it needs

static Routine LoadFigure(int charaId, Shared<CharaFigure> figure) {
    return CharaFigure::Load(charaId, CharaManager::TownCharaAnimatorPathById(charaId), figure);
}

// All are there before the first pair comes.
Routine StreetQuiz::LoadResource() {
    std::vector<RoutineHandle> loads;
    const auto load = [&](int charaId) {
        const auto figure = std::make_shared<CharaFigure>();
        // Each load starts at once and is awaited further down, so they run side by side.
        loads.push_back(StartRoutine(LoadFigure(charaId, figure)));
        return figure;
    };
    twin = load(Pomm().CharaId());
    for (const int id : IncorrectPommIds()) others.push_back(load(id));
    for (const RoutineHandle& loaded : loads) co_await loaded;
    // Others whose resource didn't come are dropped. The twin stays even then, which is why OnPlay
    // checks him before each pair.
    std::erase_if(others, [](const auto& figure) { return !figure->charaResource; });
}

// Those who are on the street first, then anybody.
std::vector<int> StreetQuiz::IncorrectPommIds() const {
    std::vector<int> ids;
    for (const auto& pomm : StreetManager::I()->Pomm()->GetAllPomm())
        if (pomm->CharaId() != Pomm().CharaId() && ids.size() < MaxIncorrectPommIds) ids.push_back(pomm->CharaId());

    // The player's own charas and the usual ones form one pool, each usual id added only if it
    // isn't there yet.
    std::vector<int> candidates = Data<UserCharaData>().GetAllUserCharaIds();
    for (int id = 1; id <= LAST_USUAL_CHARA; ++id)
        if (!std::ranges::count(candidates, id)) candidates.push_back(id);
    std::erase_if(candidates, [&](int id) { return id == Pomm().CharaId() || std::ranges::count(ids, id); });
    // Shuffled before the cut, or the same first ones would be chosen every time.
    Utility::ShuffleSelf(candidates);
    // The loop above stops at ten, so the difference can't go below zero. With four from the
    // street, up to six are added.
    candidates.resize(std::min(candidates.size(), MaxIncorrectPommIds - ids.size()));
    ids.insert(ids.end(), candidates.begin(), candidates.end());
    return ids;
}

// ---- Pair after pair

void StreetQuiz::Begin() {
    nextQuizWait = NextQuizMaxWait;
    quizWait = 0;
}

void StreetQuiz::OnPlay() {
    // A present pair stops the clock, so the wait runs only between pairs.
    if (correctPomm) return;
    quizWait -= Time::DeltaTime();
    if (quizWait <= 0 && twin->charaResource && !others.empty()) CreatePair();
}

void StreetQuiz::CreatePair() {
    const float aside = PAIR_X / Utility::GetAspectRatioCoeff();  // a thin screen shows less of the street
    // The upper bound is excluded, so this is 0 or 1: an even chance for either side.
    const float x = GameRandom().Range(0, 2) ? aside : -aside;
    const bool isUpFirst = GameRandom().Range(0, 2) == 0;
    const auto& other = others[std::size_t(GameRandom().Range(0, int(others.size())))];
    correctPomm = CreateMobPomm(*twin, x, isUpFirst);
    correctPomm->onTap = {this, &StreetQuiz::CorrectAction};
    // The opposite side and the opposite bobbing, whatever was drawn for the right one.
    incorrectPomm = CreateMobPomm(*other, -x, !isUpFirst);
    incorrectPomm->onTap = {this, &StreetQuiz::IncorrectAction};
}

StreetMiniGameMobPomm& StreetQuiz::CreateMobPomm(const CharaFigure& figure, float x, bool isUpFirst) {
    const Transform& host = Pomm().Object().Transform();
    auto& mob = StreetManager::I()->Pomm()->CreatePommObj<StreetMiniGameMobPomm>();
    mob.SetUp(figure, Pomm().Object().layer);
    // He starts straight above his place, high over the view, and ComeDown brings him from 10 to
    // 3.5.
    mob.Object().Transform().position = {Middle() + x, PAIR_START_HEIGHT, host.position.z + PAIR_Z};
    mob.ComeDown({Middle() + x, PAIR_HEIGHT, host.position.z + PAIR_Z}, isUpFirst);
    return mob;
}

float StreetQuiz::Middle() const { return Pomm().Object().Transform().position.x; }

void StreetQuiz::CorrectAction() {
    PlaySE(SE_ID::TOWN_MINI_GAME_CORRECT);
    Screen().ShowJudge(true, correctPomm->Object().Transform());
    Screen().AddScore();
    falledPomms.push_back(correctPomm);
    // The score must already be raised, because it is his number in the pile: the first right one
    // is number 1.
    correctPomm->LandOn(LandingPlace(Screen().Score()));
    incorrectPomm->DropOut(Middle());
    // Right answers in a row shorten the wait from 0.5 to 0.4, 0.3 and so on, down to nothing
    // after five. A wrong one sets it back to 0.5.
    NextPair(std::max(nextQuizWait - NextQuizWaitSubBonus, 0.f));
}

void StreetQuiz::IncorrectAction() {
    PlaySE(SE_ID::TOWN_MINI_GAME_INCORRECT);
    Screen().ShowJudge(false, incorrectPomm->Object().Transform());
    incorrectPomm->Tumble(Middle());
    correctPomm->DropOut(Middle());
    NextPair(NextQuizMaxWait);
}

void StreetQuiz::NextPair(float wait) {
    // Both have been sent on their way before this. They finish it by their own routines, and
    // OnPlay sees that there is room for a new pair.
    correctPomm = incorrectPomm = nullptr;
    quizWait = nextQuizWait = wait;
}

// In rows of seven, from the middle to both sides. The host stands in the middle of the first.
Vec3 StreetQuiz::LandingPlace(int number) const {
    // Eight places a row, of which 0 and 1 would both be the middle, so one is skipped each time.
    // Number 1 gets place 2, 0.9 to the left; number 2 gets 3, 0.9 to the right. Number 7 gets 8,
    // the middle of the second row at a height of 0.8, and number 8 jumps to 10.
    const int place = number + (number - 1) / 7 + 1;
    const float x = PILE_WIDTH * float(place / 2 % 4);
    return {Middle() + (number % 2 ? -x : x), PILE_HEIGHT * float(place / 8), Pomm().Object().Transform().position.z};
}

// ---- The end

void StreetQuiz::End() {
    for (const auto& pomm : {correctPomm, incorrectPomm})
        if (pomm) pomm->DropOut(Middle());
    // The pile stays for 2.5 seconds, which is as long as the screen shows its finish sign.
    Engine::CallLater(this, PILE_TIME, {this, [this] {
                                            for (const auto& pomm : falledPomms) pomm->BlowAway(Middle());
                                        }});
}

void StreetQuiz::CleanUp() {
    // Whoever was blown away has already destroyed himself, hence the check. The list is emptied
    // first, so a second call finds nobody.
    for (const auto& pomm : std::exchange(falledPomms, {}))
        if (pomm) pomm->Object().Destroy();
}

}
