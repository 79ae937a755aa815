#pragma once
#include "net/Model.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
enum class CharaModelFaceType : int;
struct AttractionUserCharaExp;
}

// Tells that a pomm has learnt a new face for the photo studio.
class PommPauseGetDialog : public DialogBase {
public:
    struct LevelUpData {
        int CharaId = 0;
        int BeforeLevel = 0;
        int AfterLevel = 0;

        // One for each pomm whose level rose.
        static std::vector<LevelUpData> CreateLevelUpList(const Net::List<Net::AttractionUserCharaExp>& results);
    };

    // The faces that the pomm has and reaches on its way between these levels.
    static std::vector<Net::CharaModelFaceType> GetFaceTypes(int charaId, int beforeLevel, int afterLevel);

    // About the first face that the pomm has and reaches on its way between these levels, if any.
    static std::optional<std::string> GetFaceText(int charaId, int beforeLevel, int afterLevel);
    static std::optional<std::string> GetFaceText(int charaId, Net::CharaModelFaceType faceType);

    // False where there is nothing to tell.
    bool Set(int charaId, int beforeLevel, int afterLevel);
    void SetText(const std::string& text);

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

private:
    Ref<Label> description;

    REFLECT(PommPauseGetDialog, DialogBase, description)
    METHODS(OnClickClose)
};

}
