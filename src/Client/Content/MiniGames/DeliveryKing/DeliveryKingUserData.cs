using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using pet_meta;

namespace Ardo.Content;

/// <summary>Somebody who carries cakes, and the pet that came along.</summary>
public sealed class DeliveryKingUserData(int instanceId) : MiniGameUserData(instanceId, "")
{
    public int nInstanceId => UnitId;

    public int nPetItemMetaId { get; private set; }

    public int nScore { get; set; }

    public int nRank { get; set; }

    /// <summary>He is named before his figure is there, and the result names him when it may be gone.</summary>
    public void Look()
    {
        _ = Name;
        if (UnitManager.Instance?.GetUnit(nInstanceId)?.p_UnitData[SyncVar.PC_PET_META_ID] is not (null or 0) and int pet)
            nPetItemMetaId = MetaTable.Instance.Get<pet_data>(pet)?.Item_meta_link ?? 0;
    }
}
