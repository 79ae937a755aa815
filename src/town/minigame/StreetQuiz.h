#pragma once
#include "town/minigame/StreetGame.h"

namespace Orbwell {

struct CharaFigure;
class StreetMiniGameMobPomm;

// Two come down in bubbles, and one of them looks like the host. The right ones pile up around him.
class StreetQuiz : public StreetGame {
public:
    Routine LoadResource() override;
    void Begin() override;
    void OnPlay() override;
    void End() override;
    void CleanUp() override;

    Ref<StreetMiniGameMobPomm> Correct() const { return correctPomm; }
    Ref<StreetMiniGameMobPomm> Incorrect() const { return incorrectPomm; }

private:
    std::vector<int> IncorrectPommIds() const;
    void CreatePair();
    StreetMiniGameMobPomm& CreateMobPomm(const CharaFigure& figure, float x, bool isUpFirst);
    void CorrectAction();
    void IncorrectAction();
    void NextPair(float wait);
    Vec3 LandingPlace(int number) const;
    float Middle() const;

    Shared<CharaFigure> twin;
    std::vector<Shared<CharaFigure>> others;
    Ref<StreetMiniGameMobPomm> correctPomm, incorrectPomm;  // the present pair
    std::vector<Ref<StreetMiniGameMobPomm>> falledPomms;
    float nextQuizWait = 0;
    float quizWait = 0;

    REFLECT(StreetQuiz, StreetGame)
};

}
