using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using pet_meta;

namespace Ardo.Content;

/// <summary>Somebody who carries cakes, and the pet that came along.</summary>
public sealed class DeliveryKingUserData(int instanceId)
{
    public int nInstanceId => instanceId;

    public int nPetItemMetaId { get; } = MetaTable.Instance.Get<pet_data>(UnitManager.Instance?.GetUnit(instanceId)?.p_UnitData[SyncVar.PC_PET_META_ID] ?? 0)?.Item_meta_link ?? 0;

    public int nScore { get; set; }

    public int nRank { get; set; }
}
