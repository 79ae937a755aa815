#pragma once
#include "town/field/TownGrid.h"
#include "town/pomm/TownPomm.h"

namespace Orbwell {

// All who live in a scene of the town, and the cells on which they stand.
class TownPommManager : public Behaviour {
public:
    using Point = StreetField::Point;
    using Pomms = std::vector<Ref<TownPomm>>;

    // With the size that the field has now. Those who stand on a cell that is still there stay on it.
    void InitializeGrid(Shared<StreetField> field);
    const StreetField& Field() const { return *field; }
    TownGrid& Grid() { return grid; }
    const TownGrid& Grid() const { return grid; }
    Ref<TownPomm> GetPommGrid(Point point) const { return Ref<TownPomm>::From(grid.PommAt(point)); }

    virtual float PositionRandomRange() const { return 0.1f; }
    Vec3 PointToRandomPosition(Point point) const;

    // Once a frame: everybody goes on with what he does.
    void Update();

    // ---- Those who are there, in the order in which they came

    const Pomms& GetAllPomm() const { return pommList; }
    int PommCount() const { return int(pommList.size()); }
    Ref<GameObject> PommRoot() const { return pommRoot; }
    Ref<TownPomm> GetPommByIdAndType(int charaId, TownPomm::PommType type) const;
    Pomms GetPommsByType(TownPomm::PommType type) const { return GetPommsByTypes({type}); }
    Pomms GetPommsByTypes(const std::vector<TownPomm::PommType>& types) const;
    Pomms GetPommsByState(TownPommState state) const;
    Pomms GetPommsByTypeAndState(TownPomm::PommType type, TownPommState state) const;

    // Awake and without a model. AddPomm makes him one of them.
    template<class T = TownPomm>
    T& CreatePommObj() {
        return pommTemplate.Instantiate(*pommRoot).Object().template AddComponent<T>();
    }
    void AddPomm(TownPomm& pomm) { pommList.push_back(pomm); }
    void LeavePomm(TownPomm& pomm);

    // All but one, while a screen above the town is about him.
    void SetPommHide(Ref<TownPomm> ignorePomm = {});
    void SetPommShow(Ref<TownPomm> ignorePomm = {});

    // What shines round somebody with that crown. Only the street has that.
    Ref<GameObject> CrownEffect(Net::CharaCrown crown) const;

    // ---- Only other editions call these

    Ref<TownPomm> GetPommById(int charaId) const;

protected:
    virtual void OnUpdate() {}

private:
    Ref<GameObject> pommRoot;
    Template<TownPommParts> pommTemplate;
    Template<GameObject> maxStackCountEffectTemplate, maxSkillLevelEffectTemplate;

    Pomms pommList;
    Shared<StreetField> field;
    TownGrid grid;

    REFLECT(TownPommManager, Behaviour, pommRoot, pommTemplate, Optional(maxStackCountEffectTemplate),
            Optional(maxSkillLevelEffectTemplate))
};

}
