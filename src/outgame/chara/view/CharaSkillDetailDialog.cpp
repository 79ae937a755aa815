#include "outgame/chara/view/CharaSkillDetailDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/util/Utility.h"
#include "model/chara/CharaSkill.h"
#include "outgame/hub/OutGameUI.h"

namespace Orbwell {

// ---- Its parts

void CharaSkillDetailContentImage::Set(const Net::CharaSkillPresentation& presentation) {
    image->Load(presentation.Attribute, {}, [] {}, false, true);
}

// Line breaks come as they are written in code.
void CharaSkillDetailContentText::Set(const Net::CharaSkillPresentation& presentation) {
    std::string shown = presentation.Attribute;
    for (std::size_t at = 0; (at = shown.find("\\n", at)) != shown.npos;) shown.replace(at, 2, "\n");
    text->text = shown;
}

// ---- The dialog

// Before the pomm that it tells of.
void CharaSkillDetailDialog::OnInit() { CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera(); }

void CharaSkillDetailDialog::Prepare(const Net::CharaSkill& skill) {
    Utility::DestroySceneObjects(instances);
    instances.clear();
    for (const Net::CharaSkillPresentation& presentation : skill.SkillPresentations) {
        const auto resource = GetResource(presentation.Type);
        if (!resource) continue;
        instances.push_back(&resource.Instantiate(contentRoot->Object()));
        instances.back()->Set(presentation);
    }
}

// None for a kind that this version doesn't know.
Template<ICharaSkillDetailContent> CharaSkillDetailDialog::GetResource(Net::SkillPresentationType type) const {
    const std::size_t index = std::size_t(type) - 1;
    return index < contentResources.size() ? contentResources[index] : Template<ICharaSkillDetailContent>();
}

}
