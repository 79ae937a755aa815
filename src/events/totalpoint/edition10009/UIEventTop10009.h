#pragma once
#include "events/totalpoint/top/UIEventTop10001.h"

namespace Orbwell {

// The tower's screen. Who only looks at the finished tower keeps the help, the last day, and a key that brings back the
// rest.
class UIEventTop10009 : public UIEventTop10001 {
public:
    void OnClickHideUIButton() override;
    void OnClickShowUIButton();

private:
    void ShowKeys(bool areShown);

    std::vector<Ref<GameObject>> hideGroup;
    Ref<GameObject> showButton;

    std::vector<Ref<GameObject>> hidden;

    REFLECT(UIEventTop10009, UIEventTop10001, hideGroup, showButton)
    METHODS(OnClickShowUIButton)
};

}
