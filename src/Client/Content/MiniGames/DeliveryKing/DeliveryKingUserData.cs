using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using pet_meta;

namespace Ardo.Content;

/// <summary>A player in "delivery king", with his pet.</summary>
public sealed class DeliveryKingUserData(int instanceId) : MiniGameUserData(instanceId, "")
{
    public int nInstanceId => UnitId;

    public int nPetItemMetaId { get; private set; }

    public int nScore { get; set; }

    public int nRank { get; set; }

    /// <summary>Stores name and pet while the player's unit exists, because he may have left before the result is shown.</summary>
    public void Look()
    {
        _ = Name;
        if (UnitManager.Instance?.GetUnit(nInstanceId)?.p_UnitData[SyncVar.PC_PET_META_ID] is not (null or 0) and int pet)
            nPetItemMetaId = MetaTable.Instance.Get<pet_data>(pet)?.Item_meta_link ?? 0;
    }
}
