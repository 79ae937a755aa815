/*
 * Builds the board of a picture from its loaded config and hands out its pieces by index. Loading
 * remembers each piece together with its placement on the board, and GetPiece uses that record to
 * bring a borrowed piece back, wherever it hangs by then. The looks are materials copied from the
 * first piece's own one when they are first needed and then shared by the pieces that wear them.
 * Loading starts with Delete, so config, pieces and materials belong to one picture at a time.
 */
#include "events/jigsaw/board/JigsawController.h"
#include "core/log/Debug.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/JigsawData.h"
#include "engine/base/Text.h"
#include "engine/draw/Model.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "model/event/jigsaw/Jigsaw.h"
#include "model/player/Item.h"

namespace Orbwell {

float JigsawConfig::GetScale(JigsawScaleType type) const {
    switch (type) {
        case JigsawScaleType::UI: return UIScale;
        case JigsawScaleType::ItemGet: return ItemGetScale;
        case JigsawScaleType::JigsawUI: return JigsawUIScale;
        default: return 1;
    }
}

JigsawController& JigsawController::Create(Ref<GameObject> parent) {
    return Utility::CreateEmptyObject("JigsawControl", parent).AddComponent<JigsawController>();
}

// ---- Making it

Routine JigsawController::LoadJigsaw(Shared<Net::Jigsaw> jigsaw) {
    // Cleared before the wait, so the board is empty while the asset loads and stays so if that
    // fails.
    Delete();
    const auto loaded = co_await EventUtilityBase::LoadAssetRecord<JigsawConfig>(jigsaw->Path);
    if (!loaded.value) co_return LogError(jigsaw->Path + " not found");
    config = loaded.value;
    jigsawId = jigsaw->Id;
    jigsawObj = config->JigsawObject.Instantiate(Object()).Object();
    const auto parts = jigsawObj->Children();
    // Child 0 is the mat, so the pieces start at child 1: GetPiece(0) gives parts[1].
    for (std::size_t i = 1; i < parts.size(); ++i) {
        parts[i]->SetActive(false);
        pieces.push_back({parts[i], parts[i]->Transform().LocalPlacement()});
    }
    // The first piece's material stands for all: SetDefaultMaterial puts it on whichever piece is
    // passed.
    if (!pieces.empty()) defaultMaterial = parts[1]->GetComponent<MeshRenderer>()->sharedMaterials.at(0);
}

Routine JigsawController::Load(UserJigsaw jigsaw, int layer) {
    const auto known = Data<JigsawData>().Get(jigsaw.Id);
    if (!known) co_return LogError("Jigsaw Data Not Found.");
    co_await LoadJigsaw(known);
    // CurrentIndex serves as a count here: with 3, pieces 0, 1 and 2 are shown, and piece 3 is the
    // next to come.
    ShowPiece(jigsaw.CurrentIndex);
    Object().SetLayerOfAll(layer);
}

Routine JigsawController::LoadPiece(Shared<Net::Item> item, JigsawScaleType scale, float ratio) {
    const auto ids = Split(item->Attribute);
    if (ids.size() < 2) co_return LogError("Param Error");
    // "3,12" asks for index 12 of picture 3, which is its thirteenth piece. A part that can't be
    // read as a number counts as 0.
    co_await LoadPiece(ReadNumber<int>(ids[0]).value_or(0), ReadNumber<int>(ids[1]).value_or(0), scale, ratio);
}

Routine JigsawController::LoadPiece(int id, int index, JigsawScaleType scale, float ratio) {
    co_await Load({.Id = id}, Object().layer);
    // After a failed load there is no board; HideFrame then does nothing and GetPiece returns
    // null.
    HideFrame();
    const auto piece = GetPiece(index);
    if (!piece) co_return;
    piece->Object().SetActive(true);
    piece->Object().Transform().SetLocalPosition(Vec3(0));
    piece->SetRatio(ratio);
    piece->SetLocalScale(scale);
}

Routine JigsawController::LoadImage(Shared<Net::Jigsaw> jigsaw, Action<Ref<Sprite>> onLoaded) {
    const auto loaded = co_await EventUtilityBase::LoadAssetRecord<JigsawConfig>(jigsaw->Path);
    // The callback runs after a failed load too, with null, so whoever waits for it gets an
    // answer.
    onLoaded(loaded.value ? loaded.value->CompleteSprite : nullptr);
}

void JigsawController::Delete() {
    Utility::DestroySceneObject(std::exchange(jigsawObj, nullptr));
    pieces.clear();
    config = nullptr;
    defaultMaterial = nullptr;
    // SetMaterial copies only into an empty slot, so a copy left here would carry the old
    // picture's material over to the next.
    for (auto* look : {&grayMaterial, &separateMaterial, &colorMaterial}) look->reset();
}

// ---- Pieces

Ref<UIJigsawPiece> JigsawController::GetPiece(int index) {
    if (!jigsawObj || !HasIndex(pieces, index)) return nullptr;
    const auto& [piece, place] = pieces[std::size_t(index)];
    if (!piece) {
        Debug::LogError("jigsaw:{0} index:{1} not found", jigsawId, index + 1);
        return nullptr;
    }
    // Parent, position, rotation and scale are all put back, which undoes what a borrower did to
    // them. The material and whether the piece is active stay as they are.
    piece->SetParent(*jigsawObj, Keep::LocalValues);
    Transform& transform = piece->Transform();
    transform.SetLocalPosition(place.position);
    transform.rotation = place.rotation;
    transform.scale = place.scale;
    const auto found = AddComponentIfNotExists<UIJigsawPiece>(piece);
    found->SetUp(*this);
    return found;
}

void JigsawController::ShowPiece(int count) {
    // A count above the number of pieces is cut: 30 on a board of 24 shows 24. Pieces from count
    // on are not hidden.
    for (int i = 0; i < std::min(count, PieceCount()); ++i)
        if (const auto piece = GetPiece(i)) piece->Object().SetActive(true);
}

void JigsawController::HideFrame() {
    if (jigsawObj) jigsawObj->Children().front()->SetActive(false);
}

// ---- Looks

void JigsawController::SetDefaultMaterial(MeshRenderer& renderer) const {
    renderer.sharedMaterials = {defaultMaterial};
}

Material& JigsawController::SetMaterial(MeshRenderer& renderer, std::unique_ptr<Material>& look) {
    // Later calls get the same copy, so a value set on it for one piece shows on all that wear
    // this look.
    if (!look) look = defaultMaterial->Copy();
    renderer.sharedMaterials = {Ref<Material>(*look)};
    return *look;
}

}
