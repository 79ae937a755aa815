#pragma once

#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct ScoreAttackTitle;
}

class CastleTitleIconWidget;

class ScoreAttackTitleItem : public Behaviour {
public:
    bool Set(Shared<Net::ScoreAttackTitle> title);  // false where it shows that one already

private:
    Ref<Label> titleText, scoreText;
    Ref<CastleTitleIconWidget> titleIcon;
    int titleID = 0;
    RoutineHandle titleLoad;

    REFLECT(ScoreAttackTitleItem, Behaviour, titleText, scoreText, titleIcon)
};

class ScoreAttackTitleList : public ScrollViewBase<ScoreAttackTitleItem> {
    REFLECT(ScoreAttackTitleList, ScrollViewBase)
};

// All titles of the score attack, with the scores that earn them.
class ScoreAttackTitleDialog : public ClosableDialog {
public:
    Routine OpenRequest();  // it opens when the server has told them

private:
    Ref<ScoreAttackTitleList> scrollView;

    REFLECT(ScoreAttackTitleDialog, ClosableDialog, scrollView)
};

}
