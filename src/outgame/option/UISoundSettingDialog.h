#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Slider;
}
namespace Orbwell {

class UISelectButtonGroup;

// Music and sounds, each with a switch and a volume. Changes are heard at once, and saved when it closes.
class UISoundSettingDialog : public ClosableDialog {
public:
    struct Channel {
        Ref<UISelectButtonGroup> group;  // on, off
        Ref<Slider> slider;

        void SetUp(int muteState, float volume) const;
        float Show() const;  // and tells how loud it is

        FIELDS(group, slider)
    };

    void OnSettingChanged();

protected:
    void OnInit() override;
    void OnClose() override;

private:
    void SaveSoundSetting();

    Channel bgm, se;

    REFLECT(UISoundSettingDialog, ClosableDialog, bgm, se)
};

}
