#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct TotalPointEventSubChallenge;
}

class SlicedImageFillHorizon;

// What has to be done to free a prisoner of the tower, and how much of it is left.
class UIEventTop10009Submission : public Behaviour {
public:
    void Setup(Shared<Net::TotalPointEventSubChallenge> prisoner);
    void SetProgressValue(int progress);

private:
    void OnEnable() override;
    Routine LoadIcon(std::string name);

    Ref<Label> titleText, remainText;
    Ref<SlicedImageFillHorizon> gauge;
    Ref<Image> icon;

    Shared<Net::TotalPointEventSubChallenge> challenge;
    RoutineHandle loading;

    REFLECT(UIEventTop10009Submission, Behaviour, titleText, remainText, gauge, icon)
};

// The server may leave out any record in it.
void FillInSubmission(Net::TotalPointEventSubChallenge& prisoner);
bool IsCompletedSubmission(const Net::TotalPointEventSubChallenge& prisoner);

}
