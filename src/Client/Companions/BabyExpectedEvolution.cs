using Ardo.Data;
using Ardo.Ui;
using item_meta;
using petbaby_meta;

namespace Ardo.Companions;

/// <summary>Lists the pets that a baby pet can evolve into, the most likely pets first.</summary>
public sealed class BabyExpectedEvolution : Component
{
    public RowPool<upgrade_pet_list> m_EvolveSlotList = null!;

    public void SetEvovleList(IReadOnlyList<upgrade_pet_list> outcomes) => m_EvolveSlotList.Fill(
        outcomes.Where(one => PetManager.RowOf(MetaTable.Instance.Get<item_data>(one.Result_item_meta_id)) is not null).OrderBy(one => one.Rate_display));
}
