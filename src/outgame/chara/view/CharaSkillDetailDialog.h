/*
 * Explains a skill with parts made from templates. Prepare picks a template by the type of each
 * presentation, puts a copy under contentRoot and lets it fill itself through the virtual Set. A
 * new kind of part needs a subclass and a template at the matching place in contentResources.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
enum class SkillPresentationType : int;
struct CharaSkill;
struct CharaSkillPresentation;
}

class LoadingImage;

// A part of the explanation of a skill.
class ICharaSkillDetailContent : public Behaviour {
public:
    virtual void Set(const Net::CharaSkillPresentation& /*presentation*/) {}
    REFLECT(ICharaSkillDetailContent, Behaviour)
};

class CharaSkillDetailContentImage : public ICharaSkillDetailContent {
public:
    void Set(const Net::CharaSkillPresentation& presentation) override;

private:
    Ref<LoadingImage> image;
    REFLECT(CharaSkillDetailContentImage, ICharaSkillDetailContent, image)
};

class CharaSkillDetailContentText : public ICharaSkillDetailContent {
public:
    void Set(const Net::CharaSkillPresentation& presentation) override;

private:
    Ref<Label> text;
    REFLECT(CharaSkillDetailContentText, ICharaSkillDetailContent, text)
};

// Explains a skill with pictures, captions and texts, one below the other.
class CharaSkillDetailDialog : public ClosableDialog {
public:
    void Prepare(const Net::CharaSkill& skill);

protected:
    void OnInit() override;

private:
    Template<ICharaSkillDetailContent> GetResource(Net::SkillPresentationType type) const;

    Ref<Transform> contentRoot;
    // Types count from 1 and places from 0, so type 1 takes the first template. A type beyond the
    // end is left out.
    std::vector<Template<ICharaSkillDetailContent>> contentResources;  // by the type: picture, caption, text
    // The copies of the last Prepare, destroyed when the next one begins.
    std::vector<Ref<ICharaSkillDetailContent>> instances;

    REFLECT(CharaSkillDetailDialog, ClosableDialog, contentRoot, contentResources)
};

}
