#pragma once
#include "core/Game.h"
#include "engine/draw/Model.h"

namespace Orbwell {

class BubbleChara;

// The soft bridge between two bubbles that are tied.
class PairJointSprite : public Behaviour {
public:
    void Init(Ref<BubbleChara> first, Ref<BubbleChara> second);
    void Rejoint();  // the bubbles have changed their size
    void Release();
    bool IsJointWith(const BubbleChara& chara) const;
    std::vector<Ref<BubbleChara>> JointCharaListCopy() const { return {chara1, chara2}; }

protected:
    void OnWake() override;
    void OnLateFrame() override { Pose(); }

private:
    void Pose();

    float XMaskScale = 0.6f;
    float YMaskScale = 0.55f;
    float XConnectScale = 0.68f;
    float YConnectScale = 0.35f;
    Ref<MeshRenderer> meshRenderer;
    Ref<MeshRenderer> maskRenderer;  // joins the masks of the two bubbles into one shape
    std::unique_ptr<Mesh> mesh = std::make_unique<Mesh>();
    std::unique_ptr<Mesh> maskMesh = std::make_unique<Mesh>();
    Ref<BubbleChara> chara1, chara2;

    REFLECT(PairJointSprite, Behaviour, XMaskScale, YMaskScale, XConnectScale, YConnectScale, Own(meshRenderer),
            maskRenderer)
};

// Fills the triangle between three of them. It keeps the shape that it was made with.
class TripleJointSprite : public Behaviour {
public:
    void Init(Ref<BubbleChara> first, Ref<BubbleChara> second, Ref<BubbleChara> third);
    void Rejoint();
    void Release();
    bool IsJointedWith(const BubbleChara& chara) const;
    std::vector<Ref<BubbleChara>> JointCharaListCopy() const { return jointCharaList; }

protected:
    void OnWake() override;
    void OnLateFrame() override { Pose(); }

private:
    Vec3 Center() const;
    void Pose();

    Ref<MeshRenderer> meshRenderer;
    std::unique_ptr<Mesh> mesh = std::make_unique<Mesh>();
    std::vector<Ref<BubbleChara>> jointCharaList;
    float initAngle = 0;

    REFLECT(TripleJointSprite, Behaviour, Own(meshRenderer))
};

}
