#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Asks for a review in the store, or else for an opinion. The server says when, and hears that it has been done.
class AppReviewDialog : public ClosableDialog {
public:
    void OnClickReview();
    void OnClickOpinion();

protected:
    void OnOpen() override;

private:
    REFLECT(AppReviewDialog, ClosableDialog)
    METHODS(OnClickReview, OnClickOpinion)
};

}
